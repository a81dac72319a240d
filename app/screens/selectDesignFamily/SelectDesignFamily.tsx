import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { VirtualRowsHandle } from '../../common/lists/VirtualRows';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { useLetterScale } from '../../common/useLetterScale';
import {
  designFamilyCardHeight,
  designFamilyCardStyles,
} from '../../components/catalogue/designFamilyCardStyles';
import { EmptyListView } from '../../components/catalogue/EmptyListView';
import { useCategoryTitle } from '../../components/catalogue/useCategoryTitle';
import { DeliveryInfoLink } from '../../components/DeliveryInfoLink';
import { ConnectedHeaderIcon } from '../../components/HeaderIcon';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { useScreenFrame } from '../../components/useScreenFrame';
import { SECOND } from '../../helpers/timeUnits';
import { getCountry } from '../../localisation/locale';
import { tr } from '../../localisation/tr';
import { trCount } from '../../localisation/trCount';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { BMAlert } from '../../platform/alert';
import type { DesignFamily } from '../../products/CatalogueDesign';
import { getCategoryDetails } from '../../products/categoriesOfLanding';
import {
  isDesignNameShownForProductType,
  isFilterHiddenForProductType,
} from '../../products/productTypePredicates';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { describeFailure } from '../../services/api/describeFailure';
import { isTrimWithSpotEnabledSelector } from '../../state/abTests';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import { useSelector, useStore } from '../../state/hooks';
import { CategoryDesignCell } from './components/CategoryDesignCell';
import { CategoryDesignList } from './components/CategoryDesignList';
import { CategoryFiltersModal } from './components/CategoryFiltersModal';
import { CategoryVoucherHeader } from './components/CategoryVoucherHeader';
import { countPriceLines } from './countPriceLines';
import { useCategoryDesigns } from './useCategoryDesigns';
import { useCategoryVoucher } from './useCategoryVoucher';
import { useDesignPage } from './useDesignPage';
import { usePrices } from './usePrices';

type Screen = ScreenProps<'SelectDesignFamily'>;

/** The designs of a category, to be filtered and sorted. */
export default function SelectDesignFamily(screen: Screen) {
  const categoryId = Number(screen.route.params.categoryId) || 0;
  // A link may show another category in the same screen: it begins without the filters of this one.
  return <CategoryDesigns key={categoryId} {...screen} categoryId={categoryId} />;
}

function CategoryDesigns({ navigation, route, categoryId }: Screen & { categoryId: number }) {
  const { designs, isSelectMyPhotos = false } = route.params;
  const { getState } = useStore();
  const { width } = useWindowDimensions();
  const letterScale = useLetterScale();
  const currency = useSelector(cartCurrencySelector);
  const isTrimWithSpotEnabled = useSelector(isTrimWithSpotEnabledSelector);
  const list = useRef<VirtualRowsHandle>(null);

  const [details] = useState(() => getCategoryDetails(categoryId, getState().appLanding));
  const title = useCategoryTitle(categoryId, details?.title);
  const shown = useCategoryDesigns(categoryId, designs);
  const { families, isLoading, hasFailed, reload, showsFoil, selectedFinishes } = shown;
  const {
    prices,
    hasFailed: hasNoPrices,
    refresh,
  } = usePrices(shown.allFamilies, categoryId, currency);
  const voucher = useCategoryVoucher(details?.voucher, refresh);

  const [showFilters, setShowFilters] = useState(false);
  const [showSpinner, setShowSpinner] = useState(false);
  const [headerHeight, setHeaderHeight] = useState(0);

  useEffect(() => {
    trackAnalyticsEvent(AnalyticsEvent.CATEGORY_PAGE, { categoryId }, [AnalyticsProvider.FIREBASE]);
  }, [categoryId]);

  useEffect(() => {
    if (hasFailed) setShowFilters(false);
  }, [hasFailed]);

  // The new order gets a moment to arrive before the old one is seen again.
  const isWaiting = showSpinner && shown.isSorting;
  useEffect(() => {
    if (!showSpinner) return;
    const timer = setTimeout(() => setShowSpinner(false), SECOND);
    return () => clearTimeout(timer);
  }, [showSpinner]);

  function hideFiltersModal() {
    setShowSpinner(shown.isSorting);
    setShowFilters(false);
    list.current?.scrollToTop();
  }

  async function setSortBy(value: number) {
    const failure = await shown.changeOrder(value);
    if (failure) BMAlert(describeFailure(failure));
  }

  const { goToViewFamily, reportSeen } = useDesignPage({
    navigation,
    categoryId,
    categoryName: title,
    categoryAnalyticsName: shown.analyticsName,
    prices,
    isSelectMyPhotos,
  });

  const productTypeId = families[0]?.[0]?.productTypeId;
  const isSpinning = isWaiting || (isLoading && families.length === 0);
  const hasFilters = !isSpinning && !hasFailed && !isFilterHiddenForProductType(productTypeId);
  useScreenFrame({
    title,
    tabBar: 'hidden',
    right: hasFilters ? (
      <View>
        <ConnectedHeaderIcon
          isRight
          iconName="tune"
          accessibilityLabel={tr('filters.title')}
          onPress={() => setShowFilters(true)}
          testID="select_design.filters"
        />
        {shown.isFiltered ? <View style={styles.dot} testID="select_design.filtered" /> : null}
      </View>
    ) : null,
  });

  const isGermany = getCountry() === 'DE';
  const showDesignName = isDesignNameShownForProductType(productTypeId);
  const { side } = designFamilyCardStyles(width);
  const cardHeight = designFamilyCardHeight(
    {
      showDesignName,
      showSpotFinish: showsFoil,
      showColors: !showDesignName,
      priceLines: useMemo(
        () => countPriceLines(prices, currency, side / letterScale, isGermany ? ' *' : ''),
        [prices, currency, side, letterScale, isGermany],
      ),
    },
    side,
    letterScale,
  );
  const renderItem = useCallback(
    (family: DesignFamily, index: number) => (
      <CategoryDesignCell
        key={family[0]!.designId}
        family={family}
        index={index}
        prices={prices}
        hasNoPrices={hasNoPrices}
        currency={currency}
        showSpotFinish={showsFoil}
        selectedFinishes={selectedFinishes}
        onPress={goToViewFamily}
      />
    ),
    [prices, hasNoPrices, currency, showsFoil, selectedFinishes, goToViewFamily],
  );

  function reconnect() {
    if (hasFailed || isLoading) reload();
    if (hasNoPrices) refresh();
  }

  const failure = hasFailed ? (
    <EmptyListView
      infoText={tr('crosssell.error_alert.description')}
      buttonText={tr('common.try_again')}
      onButtonPress={reload}
      testID="select_design.failed"
    />
  ) : null;

  function renderBody() {
    if (isSpinning) return <LoadingScreen />;
    if (families.length === 0) {
      return (
        failure ?? (
          <EmptyListView
            infoText={tr('select_design.no_designs')}
            buttonText={tr('common.back')}
            onButtonPress={() => navigation.goBack()}
            testID="select_design"
          />
        )
      );
    }
    return (
      <CategoryDesignList
        ref={list}
        isFiltered
        categoryId={categoryId}
        data={families}
        rowHeight={cardHeight + ROW_GAP}
        renderItem={renderItem}
        onViewableItemsChanged={(first, last) => reportSeen(families, first, last)}
        ListHeaderComponent={
          <CategoryVoucherHeader
            voucher={details?.voucher}
            isBusy={voucher.isBusy}
            onHeaderPress={voucher.take}
            measureHeaderView={({ height }) => setHeaderHeight(height)}
          />
        }
        ListFooterComponent={
          <View style={styles.footer}>
            {failure}
            {isGermany ? <DeliveryInfoLink navigation={navigation} /> : null}
          </View>
        }
      />
    );
  }

  return (
    <OfflineBannerContainer isBelowHeader onConnect={reconnect}>
      {renderBody()}
      {voucher.isAdded ? (
        <View role="status" style={[styles.message, { top: Math.max(0, headerHeight - 10) }]}>
          <ThemeText small white>
            {tr('select_design.voucher_added')}
          </ThemeText>
        </View>
      ) : null}
      <CategoryFiltersModal
        categoryId={categoryId}
        isShown={showFilters && hasFilters}
        onClose={hideFiltersModal}
        filters={shown.filters}
        isLoadingFilters={isLoading}
        filterByTag={shown.toggleTag}
        subcategories={shown.subcategories}
        filterBySubcategory={shown.toggleSubcategory}
        resetFilters={shown.resetFilters}
        selectedTags={shown.selectedTags}
        selectedSubcategoriesIds={shown.selectedSubcategoriesIds}
        enabledTags={shown.enabledTags}
        sortBy={shown.sortBy}
        setSortBy={setSortBy}
        showClose={families.length > 0}
        isTrimWithSpotEnabled={isTrimWithSpotEnabled}
      >
        <View style={styles.bottom}>
          <ThemeButton
            disabled={families.length === 0}
            onPress={hideFiltersModal}
            title={
              families.length > 0
                ? trCount('filters.show_button', families.length, { number: families.length })
                : tr('filters.no_designs_button')
            }
            testID="filters.show"
          />
        </View>
      </CategoryFiltersModal>
    </OfflineBannerContainer>
  );
}

const ROW_GAP = 10;

const styles = StyleSheet.create({
  dot: {
    position: 'absolute',
    top: 6,
    right: 8,
    width: 14,
    height: 14,
    borderRadius: 7,
    borderWidth: 2,
    borderColor: colors.white,
    backgroundColor: colors.tertiary,
    pointerEvents: 'none',
  },
  message: {
    position: 'absolute',
    alignSelf: 'center',
    height: 28,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderRadius: 14,
    backgroundColor: colors.lowTransparentGrey,
    pointerEvents: 'none',
  },
  footer: { paddingBottom: 200, alignItems: 'center' },
  bottom: { padding: 16, backgroundColor: colors.white },
});
