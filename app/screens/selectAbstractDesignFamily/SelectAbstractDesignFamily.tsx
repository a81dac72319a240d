/*
 * Shows the design families of a category as a grid of two columns, each family by its first
 * design. The list hook supplies the items, the filters in force and the way to load more, which
 * also serves as the retry after a failure. As items arrive, the price hook asks for their
 * products and gathers the answers in a ref. A press hands the product page the design, its
 * position and the prices gathered by then, so that page can open before they are complete.
 */
import { useCallback, useEffect } from 'react';
import { FlatList, StyleSheet, useWindowDimensions } from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { keepPlace } from '../../common/lists/keepPlace';
import { AbstractFiltersButton } from '../../components/catalogue/AbstractFiltersButton';
import { AbstractListEmpty } from '../../components/catalogue/AbstractListEmpty';
import { AbstractListFooter } from '../../components/catalogue/AbstractListFooter';
import { useAbstractList } from '../../components/catalogue/useAbstractList';
import { useCategoryTitle } from '../../components/catalogue/useCategoryTitle';
import { DeliveryInfoLink } from '../../components/DeliveryInfoLink';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { SearchBar } from '../../components/SearchBar';
import { SearchMode } from '../../components/searchConfig';
import { useScreenFrame } from '../../components/useScreenFrame';
import { getCountry } from '../../localisation/locale';
import type { ScreenProps } from '../../navigation/ScreenProps';
import type { AbstractDesign } from '../../products/AbstractDesign';
import { SpotFinishEnum, TrimIdEnum } from '../../products/finishes';
import { isPublicNonPersonalizedProductType } from '../../products/productTypePredicates';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { isAnyFilterSelected } from '../../state/abstractCategory';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import { useSelector } from '../../state/hooks';
import { AbstractDesignCard, priceOf } from './components/AbstractDesignCard';
import { usePricesOf } from './usePricesOf';

const COLUMNS = 2;
const NARROWEST_CARD = 140;
const VIEW_PADDING = 20;

/** Designs of a category whose filters the shop defines: clothing, phone cases, wall art. */
export default function SelectAbstractDesignFamily({
  navigation,
  route,
}: ScreenProps<'SelectAbstractDesignFamily'>) {
  const { categoryId, categoryName = '', isStudioSelection } = route.params;
  const { list, loadMore, onScroll } = useAbstractList(route.params);
  // One flag drives both the dot on the filter button and the repeated analytics report.
  const isFiltered = isAnyFilterSelected(list.filters);
  const currency = useSelector(cartCurrencySelector);
  const { width } = useWindowDimensions();
  // Two cards, the gap of 10 between them and 20 at either side fill the width: 390 gives (390 -
  // 50) / 2 = 170. On a width of 320 the sum gives 135, so the minimum of 140 applies and the side
  // space shrinks to 15.
  const cardWidth = Math.max((width - 50) / COLUMNS, NARROWEST_CARD);

  useScreenFrame({
    title: useCategoryTitle(categoryId, categoryName),
    right: <AbstractFiltersButton hasDot={isFiltered} />,
    tabBar: 'hidden',
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: reported again with each change of it
  useEffect(() => {
    // Sent on the first render, then whenever filtering goes on or off or the name changes.
    // Swapping one filter for another leaves the flag true and sends nothing.
    trackAnalyticsEvent(AnalyticsEvent.CATEGORY_PAGE, { categoryId: categoryName }, [
      AnalyticsProvider.FIREBASE,
    ]);
  }, [isFiltered, categoryName]);

  // This is a ref, so prices that arrive do not render the grid again. Its content must be read
  // when it is needed, not while rendering.
  const prices = usePricesOf(list.items, categoryId);
  // Reads the prices at the moment of the press; they are undefined if no answer has come yet. The
  // callback itself stays the same when prices arrive, which keeps the memoised cards from
  // rendering again. The page gets only the pressed design, not its whole family, and the
  // encrypted id goes before the plain one.
  const openDesign = useCallback(
    (design: AbstractDesign, position: number) =>
      navigation.navigate('ViewDesignFamily', {
        categoryId: design.categoryId,
        designId: design.designIdEncrypted ?? design.designId,
        designs: [design],
        position,
        prices: prices.current,
        fromPrice: priceOf(design),
        productTypeId: design.productTypeId,
        spotFinishId: SpotFinishEnum.UNDEFINED,
        trimId: TrimIdEnum.UNDEFINED,
        isSelectMyPhotos: false,
        isPublicNonPersonalized:
          isPublicNonPersonalizedProductType(design.productTypeId) && !!design.designId,
      }),
    [navigation, prices],
  );
  // Only the first design of a family is drawn, and an empty family draws nothing but still counts
  // in the index. The function changes only with the card width, the currency or the press
  // handler, so cards already shown are spared when a page is added.
  const renderFamily = useCallback(
    ({ item: [design], index }: { item: AbstractDesign[]; index: number }) =>
      design ? (
        <AbstractDesignCard
          design={design}
          index={index}
          width={cardWidth}
          currency={currency}
          onPress={openDesign}
        />
      ) : null,
    [cardWidth, currency, openDesign],
  );

  // Coming back online loads again only if the last attempt failed. The index is part of each key
  // because a design could lead more than one family, and equal keys would confuse the list. The
  // banner waits for items, so it never stands above the empty or failed state; at a width of 400
  // it is 160 high.
  return (
    <OfflineBannerContainer isBelowHeader onConnect={() => list.hasFailed && loadMore()}>
      <SearchBar mode={isStudioSelection ? SearchMode.gettyImages : SearchMode.global} />
      <FlatList
        data={list.items}
        numColumns={COLUMNS}
        keyExtractor={([design], index) => `${index} ${design?.designId}`}
        renderItem={renderFamily}
        initialNumToRender={3}
        maxToRenderPerBatch={3}
        windowSize={3}
        onScroll={onScroll}
        renderScrollComponent={keepPlace}
        scrollEventThrottle={100}
        testID="select_abstract_design_family.designs"
        columnWrapperStyle={styles.row}
        contentContainerStyle={styles.list}
        ListHeaderComponent={
          list.categoryBannerUrl && list.items.length > 0 ? (
            <PreloadableImage
              source={{ uri: list.categoryBannerUrl }}
              resizeMode="contain"
              style={{ width, height: width / 2.5, marginBottom: VIEW_PADDING }}
            />
          ) : undefined
        }
        ListEmptyComponent={<AbstractListEmpty list={list} onRetry={loadMore} />}
        ListFooterComponent={
          <>
            <AbstractListFooter list={list} onRetry={loadMore} />
            {getCountry() === 'DE' ? (
              <DeliveryInfoLink navigation={navigation} style={styles.delivery} />
            ) : null}
          </>
        }
      />
    </OfflineBannerContainer>
  );
}

/**
 * Rows are centred, which shares out the side space evenly and puts a lone card of the last row in
 * the middle.
 */
const styles = StyleSheet.create({
  // Fills the page, so that what stands in an empty list stands in its middle.
  list: { flexGrow: 1 },
  row: { justifyContent: 'center', gap: 10, marginBottom: VIEW_PADDING },
  delivery: { justifyContent: 'center', marginBottom: VIEW_PADDING },
});
