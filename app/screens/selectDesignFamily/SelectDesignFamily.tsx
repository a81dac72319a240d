/*
 * Shows the designs of one category together with its filters, sort order, prices and voucher. The
 * route supplies the category id, useCategoryDesigns turns it into families plus filter state, and
 * that one result feeds both the grid and the filters modal, so a choice in the modal acts on the
 * list that the grid draws. Prices, voucher and page actions come from hooks of their own.
 * Loading, failure and emptiness are settled here, which leaves one of spinner, grid or message as
 * the body, with the voucher notice and the modal beside it.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { VirtualRowsHandle } from '../../common/lists/VirtualRows';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { EmptyListView } from '../../components/catalogue/EmptyListView';
import { useCategoryTitle } from '../../components/catalogue/useCategoryTitle';
import { VoucherAddedNotice } from '../../components/catalogue/VoucherAddedNotice';
import { ConnectedHeaderIcon } from '../../components/HeaderIcon';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import { trCount } from '../../localisation/trCount';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { BMAlert } from '../../platform/alert';
import { getCategoryDetails } from '../../products/categoriesOfLanding';
import { isFilterHiddenForProductType } from '../../products/productTypePredicates';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { describeFailure } from '../../services/api/describeFailure';
import { isTrimWithSpotEnabledSelector } from '../../state/abTests';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import { useSelector, useStore } from '../../state/hooks';
import { CategoryDesignGrid } from './components/CategoryDesignGrid';
import { CategoryFiltersModal } from './components/CategoryFiltersModal';
import { CategoryVoucherHeader } from './components/CategoryVoucherHeader';
import { useCategoryDesigns } from './useCategoryDesigns';
import { useCategoryVoucher } from './useCategoryVoucher';
import { useDesignPage } from './useDesignPage';
import { usePrices } from './usePrices';

type Screen = ScreenProps<'SelectDesignFamily'>;

export default function SelectDesignFamily(screen: Screen) {
  // A missing or non-numeric id becomes NaN, which falls back to 0, so the key and the prop below
  // get a plain number.
  const categoryId = Number(screen.route.params.categoryId) || 0;
  // A link may show another category in the same screen: it begins without the filters of this one.
  return <CategoryDesigns key={categoryId} {...screen} categoryId={categoryId} />;
}

function useFiltersModal({ isSorting, hasFailed }: ReturnType<typeof useCategoryDesigns>) {
  const [isOpen, setIsOpen] = useState(false);
  // A failure already hides the modal, since the screen shows it only while filters are offered.
  // Clearing the flag as well keeps the modal from springing open again by itself once a retry
  // succeeds.
  useEffect(() => {
    if (hasFailed) setIsOpen(false);
  }, [hasFailed]);
  return {
    isOpen,
    open: () => setIsOpen(true),
    close: () => setIsOpen(false),
    /** The old order is not seen again while the new one is on its way. */
    isWaiting: isSorting && !isOpen,
  };
}

function CategoryDesigns({ navigation, route, categoryId }: Screen & { categoryId: number }) {
  const { designs, isSelectMyPhotos = false } = route.params;
  const { getState } = useStore();
  const currency = useSelector(cartCurrencySelector);
  const list = useRef<VirtualRowsHandle>(null);

  // Read once, without subscribing to the store: a later change of the landing data leaves these
  // details as they are. Another category mounts this component anew through its key and so reads
  // its own.
  const [details] = useState(() => getCategoryDetails(categoryId, getState().appLanding));
  const title = useCategoryTitle(categoryId, details?.title);
  const shown = useCategoryDesigns(categoryId, designs);
  const { families, isLoading, hasFailed, retry } = shown;
  // The price hook gets allFamilies, whereas the grid, the count on the button and the check for
  // emptiness go by families.
  const pricing = usePrices(shown.allFamilies, categoryId, currency);
  const voucher = useCategoryVoucher(details?.voucher);
  // Stays 0 until the voucher header reports its size. The notice is placed 10 above this height:
  // 60 gives a top of 50, while 0 is held at 0 instead of becoming -10.
  const [headerHeight, setHeaderHeight] = useState(0);
  const filters = useFiltersModal(shown);
  const page = useDesignPage({
    navigation,
    categoryId,
    categoryName: title,
    categoryAnalyticsName: shown.analyticsName,
    prices: pricing.prices,
    isSelectMyPhotos,
  });

  // The key keeps categoryId fixed for the life of this component, so the page view is tracked on
  // mounting and not again on each render.
  useEffect(() => {
    trackAnalyticsEvent(AnalyticsEvent.CATEGORY_PAGE, { categoryId }, [AnalyticsProvider.FIREBASE]);
  }, [categoryId]);

  // Loading hides the list only while it is empty; with families present the grid stays up. A new
  // sort order brings the spinner only while the modal is closed, because spinning also switches
  // hasFilters off and would shut the modal under the customer's finger.
  const isSpinning = filters.isWaiting || (isLoading && families.length === 0);
  // The first design of the first family stands for the whole category. With no families the
  // predicate receives undefined.
  const isFilterHidden = isFilterHiddenForProductType(families[0]?.[0]?.productTypeId);
  // Governs both the header button and the modal, so the modal cannot be shown in a state where
  // its button is gone.
  const hasFilters = !isSpinning && !hasFailed && !isFilterHidden;
  useScreenFrame({
    title,
    tabBar: 'hidden',
    right: hasFilters ? (
      <FiltersButton isFiltered={shown.isFiltered} onPress={filters.open} />
    ) : null,
  });

  // Used in two places: below the cards when some families are already there, or alone when there
  // are none. Being null without a failure, it lets the `??` further down fall through to the
  // message that there are no designs.
  const failure = hasFailed ? (
    <EmptyListView
      infoText={tr('crosssell.error_alert.description')}
      buttonText={tr('common.try_again')}
      onButtonPress={retry}
      testID="select_design.failed"
    />
  ) : null;

  return (
    <OfflineBannerContainer isBelowHeader>
      {isSpinning ? (
        <LoadingScreen />
      ) : families.length > 0 ? (
        <CategoryDesignGrid
          ref={list}
          categoryId={categoryId}
          shown={shown}
          pricing={pricing}
          page={page}
          header={
            <CategoryVoucherHeader
              voucher={details?.voucher}
              isBusy={voucher.isBusy}
              onHeaderPress={voucher.take}
              measureHeaderView={({ height }) => setHeaderHeight(height)}
            />
          }
        >
          {failure}
        </CategoryDesignGrid>
      ) : (
        (failure ?? (
          <EmptyListView
            infoText={tr('select_design.no_designs')}
            buttonText={tr('common.back')}
            onButtonPress={() => navigation.goBack()}
            testID="select_design"
          />
        ))
      )}
      {voucher.isAdded ? (
        <VoucherAddedNotice style={[styles.message, { top: Math.max(0, headerHeight - 10) }]} />
      ) : null}
      <Filters
        categoryId={categoryId}
        isShown={filters.isOpen && hasFilters}
        onClose={() => {
          // Runs for the show button, the close button and the system's request to close. The list
          // is null while a spinner or message replaces the grid, hence the optional call.
          filters.close();
          list.current?.scrollToTop();
        }}
        shown={shown}
      />
    </OfflineBannerContainer>
  );
}

interface FiltersProps {
  categoryId: number;
  isShown: boolean;
  onClose: () => void;
  shown: ReturnType<typeof useCategoryDesigns>;
}

/**
 * Connects the list state to the modal and adds the button at its foot, which closes the modal:
 * the filters have already been applied by then, at each tap.
 */
function Filters({ categoryId, isShown, onClose, shown }: FiltersProps) {
  const isTrimWithSpotEnabled = useSelector(isTrimWithSpotEnabledSelector);
  // With 0 families the button is disabled and says so, and the modal's close button disappears
  // too, which leaves the customer to change or reset the filters.
  const number = shown.families.length;

  // changeOrder resolves to the failure instead of throwing it, so the result has to be checked; a
  // falsy result means there is nothing to report.
  async function setSortBy(value: number) {
    const failure = await shown.changeOrder(value);
    if (failure) BMAlert(describeFailure(failure));
  }

  return (
    <CategoryFiltersModal
      categoryId={categoryId}
      isShown={isShown}
      onClose={onClose}
      filters={shown.filters}
      isLoadingFilters={shown.isLoading}
      filterByTag={shown.toggleTag}
      subcategories={shown.subcategories}
      filterBySubcategory={shown.toggleSubcategory}
      resetFilters={shown.resetFilters}
      selectedTags={shown.selectedTags}
      selectedSubcategoriesIds={shown.selectedSubcategoriesIds}
      enabledTags={shown.enabledTags}
      sortBy={shown.sortBy}
      setSortBy={setSortBy}
      showClose={number > 0}
      isTrimWithSpotEnabled={isTrimWithSpotEnabled}
    >
      <View style={styles.bottom}>
        <ThemeButton
          disabled={number === 0}
          onPress={onClose}
          title={
            number > 0
              ? trCount('filters.show_button', number, { number })
              : tr('filters.no_designs_button')
          }
          testID="filters.show"
        />
      </View>
    </CategoryFiltersModal>
  );
}

/**
 * The dot lies over the icon as a sibling. Its style turns pointer events off, so a tap on the dot
 * still reaches the button.
 */
const FiltersButton = ({ isFiltered, onPress }: { isFiltered: boolean; onPress: () => void }) => (
  <View>
    <ConnectedHeaderIcon
      isRight
      iconName="tune"
      accessibilityLabel={tr('filters.title')}
      onPress={onPress}
      testID="select_design.filters"
    />
    {isFiltered ? <View style={styles.dot} testID="select_design.filtered" /> : null}
  </View>
);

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
  message: { alignSelf: 'center' },
  bottom: { padding: 16, backgroundColor: colors.white },
});
