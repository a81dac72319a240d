/*
 * Draws the studio's catalogue page: a banner behind the header, tabs for its landing pages and
 * the sections of the selected one. The page comes from the shop in one request, asked for
 * together with the price terms, and the screen goes from loading to the list or to an offer to
 * retry. Which tab is selected is held here alone, as an index into landingPages that picks the
 * sections handed to the list. The first tab is reported when the page appears, later ones when
 * they are pressed.
 */
import { useEffect, useState } from 'react';
import { type ScrollViewProps, StyleSheet, Text, View } from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { ParallaxScrollView } from '../../common/lists/ParallaxScrollView';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { colors } from '../../common/theme/colors';
import { textStyles } from '../../common/theme/textStyles';
import {
  StudioHeaderForeground,
  useStudioHeaderHeight,
} from '../../components/catalogue/StudioHeaderForeground';
import { StudioStickyHeader } from '../../components/catalogue/StudioStickyHeader';
import { LoadFailed } from '../../components/LoadFailed';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { usePriceTerms } from '../../components/usePriceAnswer';
import { useScreenFrame } from '../../components/useScreenFrame';
import { useShopAnswer } from '../../components/useShopAnswer';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { studioGetPageRequest } from '../../services/studio/studioRequests';
import { doDefaultVoucherCode } from '../../services/studio/studioVoucher';
import { useDispatch } from '../../state/hooks';
import { StudioPageTabs } from './components/StudioPageTabs';
import { StudioSectionList } from './components/StudioSectionList';

/**
 * Matched to the tabs by position: index 1 reports SS_LANDING_WALLART, while a fourth tab, index
 * 3, finds no event and reports nothing.
 */
const TAB_EVENTS = [
  AnalyticsEvent.SS_LANDING_MADE_FOR_YOU,
  AnalyticsEvent.SS_LANDING_WALLART,
  AnalyticsEvent.SS_LANDING_WALLPAPER,
];

function trackTab(index: number) {
  const event = TAB_EVENTS[index];
  if (event) trackAnalyticsEvent(event, {}, [AnalyticsProvider.FIREBASE]);
}

/**
 * Throws on an empty answer so that it counts as a failure. With neither an error nor a page,
 * drawPage would go on showing the loading screen.
 */
async function loadPage() {
  const page = await studioGetPageRequest();
  if (!page) throw new Error('The studio has no page');
  return page;
}

const StudioDescription = ({ description }: { description?: string }) => (
  <Text style={[textStyles.body2, styles.description]}>{description}</Text>
);

export default function StudioSelection() {
  const dispatch = useDispatch();
  const headerHeight = useStudioHeaderHeight();
  const { result: page, error, retry } = useShopAnswer('studio', loadPage, usePriceTerms());
  const [selectedPage, setSelectedPage] = useState(0);
  // A boolean, so that the effect below depends on whether there is a page and not on which one.
  // New prices bring another page object, yet this stays true and the visit is reported once.
  const isShown = Boolean(page);
  useScreenFrame({ isHeaderHidden: isShown, tabBar: 'hidden' });
  useEffect(() => {
    if (isShown) trackTab(0);
  }, [isShown]);

  useEffect(() => {
    dispatch(doDefaultVoucherCode());
  }, [dispatch]);

  function drawPage() {
    // Checked before the page, so a failure is shown even if an earlier page is still held.
    if (error) {
      return <LoadFailed onRetry={retry} testID="studio_selection" />;
    }
    if (!page) return <LoadingScreen />;
    const { title = '', description, topBanner, landingPages = [] } = page;
    // The list calls this with its own scroll props, which must be passed on for its scrolling to
    // work. The banner gets the same headerHeight as the scroll view, so that the two agree.
    const underBanner = (props: ScrollViewProps) => (
      <ParallaxScrollView
        {...props}
        headerHeight={headerHeight}
        backgroundColor={colors.grayf2}
        background={
          <PreloadableImage
            source={{ uri: topBanner?.url }}
            style={[styles.banner, { height: headerHeight }]}
          />
        }
        foreground={<StudioHeaderForeground title={title} />}
        stickyHeader={<StudioStickyHeader title={title} />}
      />
    );
    // An index without a landing page gives an empty list of sections instead of an error.
    return (
      <StudioSectionList
        renderScrollComponent={underBanner}
        sections={landingPages[selectedPage]?.sections ?? []}
        testID="studio_selection.sections"
        ListHeaderComponent={
          landingPages.length > 0 ? (
            <View style={styles.intro}>
              <StudioDescription description={description} />
              <StudioPageTabs
                items={landingPages}
                selectedPage={selectedPage}
                pageSelectionHandler={(index) => {
                  trackTab(index);
                  setSelectedPage(index);
                }}
              />
            </View>
          ) : undefined
        }
      />
    );
  }

  return <OfflineBannerContainer isBelowHeader={!page}>{drawPage()}</OfflineBannerContainer>;
}

const styles = StyleSheet.create({
  // Dark enough for the white arrow while the picture is on its way.
  banner: { width: '100%', backgroundColor: colors.greyAD },
  intro: { gap: 20, paddingBottom: 24 },
  description: { paddingHorizontal: 24, textAlign: 'center' },
});
