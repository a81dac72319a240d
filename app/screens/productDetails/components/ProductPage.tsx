/*
 * Composes the product page from the state that useProductPage returns: pictures, picker buttons,
 * price, shipping, main button and description in one scroll view, with the choice modals and a
 * loading veil beside it. The components here keep no state of their own. Presses go back through
 * the page object, as setModal, goOn or retry, and the next render shows the outcome. Price,
 * sold-out and waiting flags together decide between the price, a failure text and the button's
 * title.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { ICONS } from '../../../common/images/ICONS';
import { LoadingScreen } from '../../../common/loading/LoadingScreen';
import { colors } from '../../../common/theme/colors';
import { ThemeButton } from '../../../common/theme/ThemeButton';
import { ThemeText } from '../../../common/theme/ThemeText';
import { useInsets } from '../../../common/useInsets';
import { OfflineBannerContainer } from '../../../components/OfflineBannerContainer';
import { OptionSelectorButton } from '../../../components/product/OptionSelectorButton';
import { productPageStyles } from '../../../components/product/productPageStyles';
import { ShipmentPriceInfo } from '../../../components/product/ShipmentPriceInfo';
import { tr, withColon } from '../../../localisation/tr';
import type { ScreenProps } from '../../../navigation/ScreenProps';
import type { ProductPicker } from '../../../products/abstractProductItems';
import { countryIdSelector } from '../../../state/globalSelectors';
import { useSelector } from '../../../state/hooks';
import { THICKNESS_NAMES } from '../canvasThickness';
import { arrangePickers } from '../readProduct';
import { type ProductPageState, useProductPage } from '../useProductPage';
import { ChoiceModals } from './ChoiceModals';
import { ProductImageCarousel } from './ProductImageCarousel';
import { ProductInfoBlock } from './ProductInfoBlock';
import { ProductPriceBlock } from './ProductPriceBlock';

/** The buttons with what is chosen of a product's colours and sizes. */
function PickerButtons({ page: { product, setModal } }: { page: ProductPageState }) {
  // The sides are worked out anew from the product at each render, so the buttons follow when its
  // pickers change.
  const { left, right } = arrangePickers(product);
  // A press merely records the picker's type as the open modal; the choosing happens in
  // ChoiceModals. The option is undefined while nothing is chosen for that type, and the button
  // then gets no item or picture address.
  const renderButton = ({ type, name, icon }: ProductPicker) => {
    const option = product.chosenOptions?.[type];
    return (
      <OptionSelectorButton
        key={type}
        item={option}
        title={name}
        source={ICONS[icon as 'colour'] as number | undefined}
        uri={option?.iconUrl}
        onPress={() => setModal(type)}
        testID={`product_details.selector.${type}`}
      />
    );
  };
  // An empty row must not be rendered: its top margin of -30 would still pull the offer below up
  // over the pictures.
  if (left.length + right.length === 0) return null;
  return (
    <View style={styles.pickers}>
      <View style={productPageStyles.changeButtonsLeft}>{left.map(renderButton)}</View>
      <View style={productPageStyles.changeButtonsRight}>{right.map(renderButton)}</View>
    </View>
  );
}

export function ProductPage(screen: ScreenProps<'ProductDetails'>) {
  // The whole page object is also passed down to PickerButtons and ChoiceModals, so they act on
  // the same state as the page itself.
  const page = useProductPage(screen);
  const { product, price, productId, categoryId, currency, isSoldOut, isPriceAwaited } = page;
  const countryId = useSelector(countryIdSelector);
  const { bottom } = useInsets();
  // Stays false while no thickness is known, and filter(Boolean) then drops it when the subtitle
  // is joined. With both parts present the result reads like "subtitle, thickness: name"; with one
  // there is no stray comma.
  const thickness =
    page.thickness !== undefined &&
    `${withColon(tr('common.thickness'))} ${tr(THICKNESS_NAMES[page.thickness])}`;
  // A missing price is a failure only once nobody waits for it any more. While it is awaited, the
  // price block keeps its room empty instead; a price already there is shown in either case.
  const hasFailed = !price && !isPriceAwaited;

  // The order matters: sold out comes before a failed price, since the button is disabled then and
  // an offer to try again would mislead. An empty buttonLabel falls through to the general label
  // because of "||".
  function buttonTitle() {
    if (isSoldOut) return tr('out_of_stock');
    return hasFailed ? tr('common.try_again') : product.buttonLabel || tr('common.next');
  }

  // Regaining the connection retries only after a failure, so a page that has its price is left
  // alone. The button calls page.goOn whatever its title says, so what a press means after a
  // failure is settled in the hook. Shipping gets null until both ids and the currency are there.
  // Of the price record, p and pi go to the price block, while app and appi fill the line about an
  // additional page.
  return (
    <OfflineBannerContainer isBelowHeader onConnect={hasFailed ? page.retry : undefined}>
      <ScrollView contentContainerStyle={{ paddingBottom: bottom + 32 }}>
        <ProductImageCarousel banners={product.images} name={page.name} />
        <PickerButtons page={page} />
        <View style={styles.offer}>
          {hasFailed ? (
            <ThemeText small center color={colors.fontPrimaryLight3} style={styles.failure}>
              {tr('crosssell.error_alert.description')}
            </ThemeText>
          ) : (
            <ProductPriceBlock
              pricesLoaded={!isPriceAwaited}
              price={price?.p}
              priceInitial={price?.pi}
              currency={currency}
              productTypeId={product.productTypeId}
              bmPlusHigherDiscount={page.higherDiscount}
              testID="product_details.price"
            />
          )}
          <ShipmentPriceInfo
            center
            data={
              productId && categoryId && currency
                ? {
                    categoryId,
                    productId,
                    productTypeId: product.productTypeId,
                    quantity: 1,
                    countryId,
                    currency,
                  }
                : null
            }
          />
          <ThemeButton
            title={buttonTitle()}
            onPress={page.goOn}
            disabled={isSoldOut}
            isLoading={!isSoldOut && page.isBlocked}
            buttonStyle={styles.button}
            testID="product_details.create_single_book"
          />
        </View>
        <ProductInfoBlock
          productId={productId}
          categoryId={categoryId}
          name={page.name}
          subtitle={[product.subtitle, thickness].filter(Boolean).join(', ')}
          description={product.description}
          details={product.details}
          currency={currency}
          price={price?.app}
          priceInitial={price?.appi}
          testID="productPriceInitial"
        />
      </ScrollView>
      <ChoiceModals page={page} />
      {page.isOpening && <LoadingScreen veil={colors.white} />}
    </OfflineBannerContainer>
  );
}

/**
 * The negative margin lifts the picker buttons over the lower edge of the pictures, which come
 * just before them in the scroll view.
 */
const styles = StyleSheet.create({
  pickers: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: -30,
    paddingHorizontal: 12,
  },
  offer: { paddingTop: 20, gap: 10 },
  failure: { minHeight: 36, paddingHorizontal: 20 },
  button: { minWidth: '50%', alignSelf: 'center', paddingHorizontal: 24 },
});
