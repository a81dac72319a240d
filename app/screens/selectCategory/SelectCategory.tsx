/*
 * Lists the categories of a product's landing and leads on from the one that is pressed. The
 * landing is looked up in the params, the state and the reference data, then held on to; without
 * one, the screen loads the catalogue and shows a loading view, a retry or, for a deep link, goes
 * back. An entry with others below it pushes this same screen with a narrowed landing, while a
 * leaf goes to openCategory, which picks the next screen. Until that is done, an overlay covers
 * the list and further presses are ignored.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { colors } from '../../common/theme/colors';
import { CategoryAccordionItem } from '../../components/catalogue/CategoryAccordionItem';
import { getProductTypeColor } from '../../components/catalogue/categoryColors';
import { OVERLAP_HEADER_VALUE } from '../../components/catalogue/categoryListStyles';
import { EmptyListView } from '../../components/catalogue/EmptyListView';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { SearchBar } from '../../components/SearchBar';
import { SearchMode } from '../../components/searchConfig';
import { useScreenFrame } from '../../components/useScreenFrame';
import { useKept } from '../../helpers/useKept';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { isMotionReduced } from '../../platform/isMotionReduced';
import type { AppLanding, ProductItem } from '../../products/AppLanding';
import { STUDIO_SELECTION_POSTERS } from '../../products/contentProductNames';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { describeFailure } from '../../services/api/describeFailure';
import { refreshContentfulCreate } from '../../services/catalogue/contentfulCreate';
import { getContentfulRow, getReferenceAppLanding } from '../../services/links/createTabItems';
import { setToastParams } from '../../state/globalTemporary';
import { useDispatch, useSelector } from '../../state/hooks';
import type { RootState } from '../../state/types';
import { openCategory } from './openCategory';

type Screen = ScreenProps<'SelectCategory'>;
type Params = Screen['route']['params'];

/**
 * A branch pushed by goToCategory brings its landing in the params, so that comes first. A deep
 * link passes over the state's landing, which may belong to another product, and goes by
 * productType.
 */
const findLanding = ({ landing, productType, isFromDeepLink }: Params, state: RootState) =>
  landing ??
  (isFromDeepLink ? null : state.appLanding) ??
  getReferenceAppLanding(productType, state);

/**
 * The same landing until a link asks this screen for another one: products that are opened from it
 * replace the state's.
 */
function useLanding(params: Params) {
  const found = useSelector((state) => findLanding(params, state));
  const now = { params, landing: found };
  // Looked up anew if the params are another object, or as long as nothing has been found. Without
  // this, opening a product, which writes its page into the state, would change the list the
  // customer comes back to.
  return useKept(now, (kept) => kept.params !== params || !kept.landing).landing;
}

/** The branch below an entry, with the entry itself as its first choice. */
function branchOf(entry: ProductItem, landing: AppLanding): AppLanding {
  // Has the entry's own reference but nothing below it, so that pressing it opens the category
  // instead of pushing another branch. An entry of category 5 with "Deeper" (6) below it thus
  // becomes two rows: all of 5, then 6.
  const all = { ...entry, title: tr('drafts.products_status_all'), productItems: [] };
  const branch = {
    ...entry,
    imageUrl: entry.imageUrl || landing.productItems?.[0]?.imageUrl,
    productItems: [all, ...(entry.productItems ?? [])],
  };
  // As the only entry, the branch begins expanded on the pushed screen. The landing's name is
  // carried along because openCategory chooses the screen by it.
  return { ...landing, productItems: [branch] };
}

export default function SelectCategory({ navigation, route }: Screen) {
  const { productType, isSelectMyPhotos = false, isHeaderHidden, isFromDeepLink } = route.params;
  const dispatch = useDispatch();
  // In a window 1000 wide and 800 high, the limit of 40% keeps the picture below to at most 320.
  const { width, height } = useWindowDimensions();
  // In a wide window the first categories are in sight, too.
  const pictureHeight = Math.min(width - OVERLAP_HEADER_VALUE, 0.4 * height);
  const landing = useLanding(route.params);
  const isMissing = !landing;
  const backgroundColor = getProductTypeColor(productType);
  const picture = useSelector((state) => getContentfulRow(landing?.name, state)?.imageUrl);
  // A pushed branch is handed the colour of the screen it came from; otherwise the product type's
  // own is used.
  const { productColor = backgroundColor } = route.params;
  const list = useRef<FlatList<ProductItem>>(null);
  const [hasFailed, setHasFailed] = useState(false);
  const [isOpening, setIsOpening] = useState(false);

  useScreenFrame({ title: landing?.title, tabBar: 'hidden' });

  useEffect(() => {
    trackAnalyticsEvent(AnalyticsEvent.CATEGORY_PAGE, { categoryName: productType }, [
      AnalyticsProvider.FIREBASE,
    ]);
  }, [productType]);

  // Clearing the failure first brings the loading view back during a retry. The button passes true
  // to force the refresh, the effect below doesn't.
  const load = useCallback(
    async (force = false) => {
      setHasFailed(false);
      await dispatch(refreshContentfulCreate(force));
      // Set after a load that worked, too. That does no harm, as it is looked at only while the
      // landing is missing.
      setHasFailed(true);
    },
    [dispatch],
  );
  useEffect(() => {
    if (isMissing) load();
  }, [isMissing, load]);
  // A deep link isn't offered a retry: once the load has ended without a landing, the screen
  // leaves, and shows the loading view until then.
  useEffect(() => {
    if (isMissing && hasFailed && isFromDeepLink) navigation.goBack();
  }, [isMissing, hasFailed, isFromDeepLink, navigation]);

  async function goToCategory(category: ProductItem, parent: ProductItem) {
    // A second press while the first is still waiting for its answer would otherwise open two
    // screens.
    if (!landing || isOpening) return;
    // Entries below win over a reference of the category's own; that one stays reachable through
    // the "all" row of the branch.
    if (category.productItems?.length) {
      // Pushed, not navigated to, since this is the same screen under the same name and has to
      // stay below the new one. The old params are spread first so that the new landing replaces
      // any they hold.
      navigation.push('SelectCategory', {
        ...route.params,
        landing: branchOf(category, landing),
        productColor,
        isSelectMyPhotos,
        isHeaderHidden: true,
      });
      return;
    }
    setIsOpening(true);
    try {
      const screen = { navigation, route };
      await dispatch(openCategory({ category, parent, landing, backgroundColor, screen }));
    } catch (failure) {
      // Caught here so that the reset below is reached after a failure as well.
      dispatch(setToastParams({ text: describeFailure(failure), type: 'error' }));
    }
    // This screen stays mounted below the one that was opened. Were the flag left on, the overlay
    // would still be there when the customer comes back.
    setIsOpening(false);
  }

  // Has to stay below the hooks, which must run in the same order on every render.
  if (!landing) {
    return hasFailed && !isFromDeepLink ? (
      <EmptyListView
        infoText={tr('crosssell.error_alert.description')}
        buttonText={tr('common.try_again')}
        onButtonPress={() => load(true)}
      />
    ) : (
      <LoadingScreen />
    );
  }
  const entries = landing.productItems ?? [];
  return (
    <OfflineBannerContainer isBelowHeader>
      {landing.name === STUDIO_SELECTION_POSTERS ? (
        <View style={styles.search}>
          <SearchBar mode={SearchMode.gettyImages} />
        </View>
      ) : null}
      <FlatList
        ref={list}
        data={entries}
        keyExtractor={({ name }, index) => `${index} ${name}`}
        initialNumToRender={3}
        // A row that isn't measured yet has only just come into view.
        onScrollToIndexFailed={() => {}}
        maxToRenderPerBatch={3}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.list}
        ListHeaderComponent={
          picture && !isHeaderHidden ? (
            <View style={[styles.header, { height: pictureHeight }]}>
              <View style={[styles.tint, { backgroundColor: productColor }]} />
              <PreloadableImage
                source={{ uri: picture }}
                resizeMode="cover"
                style={styles.headerPicture}
              />
            </View>
          ) : (
            <View style={styles.spacer} />
          )
        }
        ListEmptyComponent={
          <EmptyListView
            infoText={tr('select_design.no_designs')}
            buttonText={tr('common.back')}
            onButtonPress={() => navigation.goBack()}
          />
        }
        renderItem={({ item, index }) => (
          <CategoryAccordionItem
            item={item}
            isExpanded={entries.length === 1}
            goToCategory={goToCategory}
            doRedirectForParentCategory={(category) => {
              const isLeaf = !category.productItems?.length;
              // A top entry with nothing below it opens directly and counts as its own parent.
              // Without a reference, pressing it does nothing.
              if (isLeaf && category.reference) goToCategory(category, category);
            }}
            onExpandSubcategories={() =>
              list.current?.scrollToIndex({ index, viewPosition: 0, animated: !isMotionReduced() })
            }
          />
        )}
      />
      {isOpening ? (
        <View style={styles.opening}>
          <LoadingScreen transparent />
        </View>
      ) : null}
    </OfflineBannerContainer>
  );
}

/**
 * The overlay fills the screen and lies above the list, so it takes the presses while a category
 * is opening.
 */
const styles = StyleSheet.create({
  search: { height: 80, justifyContent: 'center', backgroundColor: colors.white },
  list: { paddingBottom: 32 },
  header: { marginBottom: 16, overflow: 'hidden' },
  tint: { ...StyleSheet.absoluteFill, opacity: 0.45 },
  headerPicture: { width: '100%', height: '100%' },
  spacer: { height: 16 },
  opening: { ...StyleSheet.absoluteFill, zIndex: 1 },
});
