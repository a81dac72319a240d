/*
 * Offers an upgrade before the editor opens: the customer swipes through suggestions, then accepts
 * the offer or stays with their own choice. The suggestions come with the route params, and those
 * without products get no page. The index of the page in view and the chosen product are the
 * shared state: swiping sets both, and picking an option in SuggestedProduct sets the product.
 * Accepting goes through openOffer, declining through openOwnChoice, and a spinner replaces both
 * buttons while an editor is opening.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { Spinner } from '../../common/loading/Spinner';
import { Price } from '../../common/price/Price';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { PreviewPager } from '../../components/product/PreviewPager';
import { useEditorOpening } from '../../components/useEditorOpening';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import type { UpsellProduct } from '../../products/PersonalizedUpsell';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import { useSelector } from '../../state/hooks';
import { SuggestedProduct } from './components/SuggestedProduct';
import { openOffer, openOwnChoice } from './openOffer';
import { preselectUpsellProduct } from './preselectUpsellProduct';

/**
 * Marks where the price goes in the translated line: "Only {price} more" is split into "Only " and
 * " more".
 */
const PLACE_OF_PRICE = '{price}';

export default function ProductPageUpsell({ route }: ScreenProps<'ProductPageUpsell'>) {
  const { params } = route;
  const { config, selectedProduct, suggestions = [] } = params.upsellData;
  const currency = useSelector(cartCurrencySelector);
  const { width } = useWindowDimensions();
  const { bottom } = useInsets();
  // Filtered before anything is counted, so index, the pager and the label of the accepted offer
  // all refer to the same list.
  const pages = suggestions.filter(({ products }) => products.length > 0);
  const [index, setIndex] = useState(0);
  // Worked out on the first render alone. Without pages it stays undefined, and the accept button
  // is disabled.
  const [chosen, setChosen] = useState<UpsellProduct | undefined>(
    () => pages[0] && preselectUpsellProduct(pages[0], selectedProduct, undefined),
  );
  const { isOpening, open } = useEditorOpening();
  useScreenFrame({ tabBar: 'hidden' });

  const texts = config.translations ?? {};
  // An offer of this type shows the picture from the config on its pages, without options to pick,
  // and has its price in the line of text above. Other types show the price with the suggested
  // product.
  const isPicture = config.type === 'attribute';

  // The current choice is handed to the preselection, so the next page can take it into account.
  // An index without a page leaves the choice as it is.
  function showPage(next: number) {
    setIndex(next);
    const page = pages[next];
    if (page) setChosen(preselectUpsellProduct(page, selectedProduct, chosen));
  }

  function renderPriceLine() {
    const { upgradePrice, upgradeInitialPrice } = chosen ?? {};
    // The line is left out unless text, price and currency are all there; half a sentence would be
    // worse than none.
    if (!isPicture || !texts.rawPriceLine || !upgradePrice || !currency) return null;
    // If the text has no placeholder, after is undefined and the price simply follows the text.
    // Anything behind a second placeholder is dropped.
    const [before, after] = texts.rawPriceLine.split(PLACE_OF_PRICE);
    // Without an initial price both amounts are the same: an upgrade price of 5 is passed as 5 and
    // 5.
    const initial = upgradeInitialPrice?.value ?? upgradePrice.value;
    return (
      <ThemeText base center>
        {before}
        <Price
          isContainerHidden
          hidePrefix
          size="base"
          price={initial}
          discountPrice={upgradePrice.value}
          currency={currency}
        />
        {after}
      </ThemeText>
    );
  }

  return (
    <OfflineBannerContainer isBelowHeader>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.words}>
        <ThemeText h5 bold center role="heading" aria-level={1}>
          {texts.header}
        </ThemeText>
        <ThemeText base center color={colors.fontPrimaryLight3}>
          {texts.subHeader}
        </ThemeText>
        {renderPriceLine()}
      </ScrollView>
      <PreviewPager resetPosition={pages.length} onIndexChanged={showPage} style={styles.pager}>
        {pages.map((suggestion, place) => {
          // The page in view shows the choice itself. Its neighbours are worked out with the same
          // arguments that showPage uses, so a page already shows during the swipe what will be
          // chosen on arrival.
          const shown =
            place === index ? chosen : preselectUpsellProduct(suggestion, selectedProduct, chosen);
          return isPicture ? (
            <View key={place} style={styles.page}>
              <PreloadableImage
                source={{ uri: config.imageUrl }}
                resizeMode="contain"
                style={{ width: width / 1.25, height: width / 1.25 }}
              />
            </View>
          ) : (
            <SuggestedProduct
              key={place}
              suggestion={suggestion}
              product={shown}
              onChoose={setChosen}
              currency={currency}
            />
          );
        })}
      </PreviewPager>
      <View style={[styles.buttons, { paddingBottom: Math.max(bottom, 16) }]}>
        {isOpening ? (
          <Spinner size="large" color={colors.primary} />
        ) : (
          <>
            <ThemeButton
              title={texts.primaryActionButton || tr('common.next')}
              disabled={!chosen}
              onPress={() =>
                chosen &&
                open((isAwaited) =>
                  openOffer(chosen, pages[index]?.translations?.label, params, isAwaited),
                )
              }
              testID="product_page_upsell.accept"
            />
            <ThemeButton
              secondary
              title={texts.secondaryActionButton || tr('common.cancel')}
              onPress={() => open((isAwaited) => openOwnChoice(params, isAwaited))}
              testID="product_page_upsell.decline"
            />
          </>
        )}
      </View>
    </OfflineBannerContainer>
  );
}

/**
 * The button area keeps a height of at least 132, also while the spinner stands in for the two
 * buttons, which limits how far the pager above it moves.
 */
const styles = StyleSheet.create({
  // With large letters, the buttons below stay in view.
  scroll: { flexGrow: 0, flexShrink: 1 },
  words: { paddingHorizontal: 20, paddingTop: 8, paddingBottom: 16, gap: 6 },
  pager: { flex: 1, height: undefined },
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  buttons: {
    minHeight: 132,
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 20,
    paddingTop: 12,
  },
});
