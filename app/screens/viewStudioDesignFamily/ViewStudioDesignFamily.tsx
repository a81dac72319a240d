/*
 * Shows a studio design under a header of pictures that scrolls with the page, and lets the
 * customer choose options and buy. `useStudioPage` turns the route's parameters into one page
 * object, which feeds the pictures, the title, the sections and the rows of other designs.
 * `DesignPageScreen` joins these parts and calls back through `renderPage`, `onOpen` and `onBuy`,
 * for which this screen supplies the scroll view and the analytics events. The product design
 * state in the store is shared with other pages, so it is reset on entering and on leaving.
 */
import { useNavigation } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { ParallaxScrollView } from '../../common/lists/ParallaxScrollView';
import { colors } from '../../common/theme/colors';
import { useInsets } from '../../common/useInsets';
import { BackArrow } from '../../components/catalogue/BackArrow';
import { StudioDesignsCarousel } from '../../components/catalogue/StudioDesignsCarousel';
import { DesignPageScreen } from '../../components/designPage/DesignPageScreen';
import type { ModalFlag } from '../../components/designPage/OptionModals';
import type { DesignPage } from '../../components/designPage/useDesignPage';
import { usePagePictures } from '../../components/designPage/usePagePictures';
import { useRecentlyViewed } from '../../components/designPage/useRecentlyViewed';
import { useViewReport } from '../../components/designPage/useViewReport';
import { DesignTitleBlock } from '../../components/product/DesignTitleBlock';
import { VIEW_PADDING } from '../../components/product/productPageStyles';
import { UspIconList } from '../../components/product/UspIconList';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import {
  isDesignNameShownForProductType,
  isWallpaperTypeId,
} from '../../products/productTypePredicates';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import * as abstractProductDesign from '../../state/abstractProductDesign';
import { useDispatch, useSelector } from '../../state/hooks';
import { recentStudioProductsSelector } from '../../state/studioSelectionRecents';
import { InformationSections } from './components/InformationSections';
import { ProductPreviewSwiper } from './components/ProductPreviewSwiper';
import { StudioBackHeader } from './components/StudioBackHeader';
import { useStudioPage } from './useStudioPage';
import { useSuggestedDesigns } from './useSuggestedDesigns';

/**
 * Suggestions are asked for with a flag that turns true once the page has prices, and their row is
 * left out while there are none. The recents need at least two entries, since the design now open
 * can be one of them.
 */
function OtherDesigns({ page: { categoryId, currency, openedId, prices } }: { page: DesignPage }) {
  const navigation = useNavigation();
  const recents = useSelector(recentStudioProductsSelector);
  const suggested = useSuggestedDesigns(!!prices, categoryId, openedId, currency);

  // Hands over the recents themselves as the collection, with -1 where a category id would stand,
  // because they can belong to different categories. `desingsCollection` has to stay spelt like
  // this unless the receiving route changes with it.
  const showRecents = () =>
    navigation.navigate('SelectStudioAbstractDesignFamily', {
      categoryId: -1,
      desingsCollection: recents,
      categoryName: tr('recently_viewed_items'),
      isStudioSelection: true,
    });
  return (
    <View style={styles.rows}>
      {suggested?.length ? (
        <StudioDesignsCarousel
          title={tr('suggested_for_you')}
          viewAllText={tr('view_all')}
          designs={suggested}
        />
      ) : null}
      {recents.length > 1 && (
        <StudioDesignsCarousel
          title={tr('recently_viewed_items')}
          viewAllText={tr('view_all')}
          viewAllAction={showRecents}
          designs={recents}
        />
      )}
    </View>
  );
}

/**
 * Shared by the scroll view's header, its background and the pictures, so they change together.
 * Outside iOS the pictures take 0.9 of it, about 410.
 */
const HEADER_HEIGHT = 456;

const {
  SS_SELECT_PRODUCT_FORMAT,
  SS_SELECT_PRODUCT_FRAME,
  SS_ADD_TO_BASKET,
  SS_WALLPAPER_FIT_TO_WALL,
} = AnalyticsEvent;

/**
 * Modals without an entry here are opened without a report.
 */
const EVENTS: Partial<Record<ModalFlag, string>> = {
  showFormatsModal: SS_SELECT_PRODUCT_FORMAT,
  showFramesModal: SS_SELECT_PRODUCT_FRAME,
};

/** A design of the studio, which is bought as it is. */
export default function ViewStudioDesignFamily({
  route: { params },
}: ScreenProps<'ViewStudioDesignFamily'>) {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const { top, bottom } = useInsets();
  const page = useStudioPage(params);
  const { author, choices, content, designName, productId, productTypeId } = page;
  const { defaultPreviews } = page.page;
  const own = usePagePictures(page);
  // The shop's own pictures, until something was chosen; then those of what was chosen.
  const hasOwn =
    page.state === 'shown' && own.length > 0 && (choices.isTouched || defaultPreviews.length === 0);
  // With two default pictures and nothing chosen, those two stay; after a choice, the page's own
  // replace them. Without defaults, the page's own appear as soon as its state is 'shown'. If it
  // has none of its own, the defaults stay even after a choice.
  const pictures = hasOwn ? own : defaultPreviews;
  useViewReport(page);
  // With another size or a frame it is the same design.
  useRecentlyViewed(page, !choices.isTouched && designName !== '');
  useScreenFrame({ isHeaderHidden: true, tabBar: 'hidden' });

  // The frames' page fills it, and the page of the next design must not find this one's variants.
  useEffect(() => {
    // Depends on `dispatch` alone, so ordinary renders don't repeat the reset and wipe variants
    // that were loaded in the meantime.
    dispatch(abstractProductDesign.reset());
    return () => {
      dispatch(abstractProductDesign.reset());
    };
  }, [dispatch]);

  // The default value catches a flag that `EVENTS` doesn't list: undefined becomes an empty
  // string, and `&&` then stops before anything is sent.
  const report = (event = '') =>
    event && trackAnalyticsEvent(event, { productId }, [AnalyticsProvider.FIREBASE]);
  // Goes back first, so the results open in place of this page and leaving them doesn't lead here
  // again. `from` is set only for a tap on the author's name; words from the information sections
  // come without it.
  const search = (searchKeyword: string, from?: 'artist_name') => {
    navigation.goBack();
    navigation.navigate('SearchResults', { searchKeyword, from });
  };
  // Other products are called by their category, which this page doesn't know.
  const isNameShown = page.isStudio || isDesignNameShownForProductType(productTypeId);

  // The bottom padding is the inset but at least 20: an inset of 34 gives 34, and 0 gives 20. For
  // a product whose name isn't to be shown, the title block gets the design's name as category
  // name too. Buying wallpaper is reported as a different event from buying other products.
  return (
    <DesignPageScreen
      page={page}
      target="ViewStudioDesignFamily"
      pictures={pictures}
      fromPrice={params.fromPrice}
      carousel={
        <View style={styles.pictures}>
          <ProductPreviewSwiper
            previews={pictures}
            name={page.designName}
            spotFinishes={page.spotFinishes}
            currentBinding={page.frames.chosenOption}
            resetPosition={choices.frameChanges}
            placeholder={params.thumbnail}
          />
          <LinearGradient colors={['#00000032', 'transparent']} style={styles.gradient} />
          <View style={[styles.back, { top }]}>
            <BackArrow color="#F2F2F2" />
          </View>
        </View>
      }
      renderPage={(header, children) => (
        <ParallaxScrollView
          headerHeight={HEADER_HEIGHT}
          background={<View style={styles.background} />}
          foreground={<View style={styles.foreground}>{header}</View>}
          stickyHeader={<StudioBackHeader />}
          stickyHeaderHeight={Platform.OS === 'ios' ? 35 : 45}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={{ paddingBottom: Math.max(20, bottom) }}
          testID="view_design_family.page"
        >
          {children}
        </ParallaxScrollView>
      )}
      title={
        <DesignTitleBlock
          {...author}
          productTypeId={productTypeId}
          categoryName={isNameShown ? undefined : designName}
          designName={designName}
          isStudioSelectionDesign={page.isStudio}
          onAuthorNamePress={() => search(author.designAuthorName ?? '', 'artist_name')}
        />
      }
      onOpen={(flag) => report(EVENTS[flag])}
      onBuy={() =>
        report(isWallpaperTypeId(productTypeId) ? SS_WALLPAPER_FIT_TO_WALL : SS_ADD_TO_BASKET)
      }
    >
      <View style={styles.points}>
        <UspIconList usps={content?.usps} />
      </View>
      <InformationSections page={page} onSearch={search} />
      <OtherDesigns page={page} />
    </DesignPageScreen>
  );
}

/**
 * The gradient covers the top 90 of the pictures, so it has to let touches through, or swipes that
 * begin there wouldn't reach the swiper. The back arrow follows it in the markup and is therefore
 * drawn above it; its `top` is added while rendering, from the inset.
 */
const styles = StyleSheet.create({
  background: { height: HEADER_HEIGHT, backgroundColor: colors.white },
  foreground: { flexGrow: 1 },
  pictures: {
    height: HEADER_HEIGHT * (Platform.OS === 'ios' ? 1 : 0.9),
    backgroundColor: Platform.OS === 'ios' ? colors.white : colors.grayf7,
  },
  gradient: { position: 'absolute', top: 0, right: 0, left: 0, height: 90, pointerEvents: 'none' },
  back: { position: 'absolute', left: 8 },
  points: { paddingHorizontal: VIEW_PADDING, paddingVertical: 8 },
  rows: { gap: 24, marginTop: 24 },
});
