/*
 * Shows the first page of the current design as a poster hanging on a photographed wall, in
 * proportion to that wall. The page and its mask come from the store; `HungPage` turns the
 * poster's measures into a size on screen and hands it to the function that draws the page. The
 * issue markers are scaled from that same size, so they match the page beneath them. Pressing the
 * hung page goes back.
 */
import { DesignPageView } from '../../canvas/page/DesignPageView';
import { getAutoScale } from '../../canvas/page/getAutoScale';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { DesignIssueMarkers } from '../../components/DesignIssueMarkers';
import { HUNG_PAGE, HungPage } from '../../components/preview/HungPage';
import { PreviewFooter } from '../../components/preview/PreviewFooter';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { maskPositionSelector, maskUrlSelector } from '../../state/designOptionSelectors';
import { pagesSelector, productTypeIdSelector } from '../../state/designStructureSelectors';
import { useSelector } from '../../state/hooks';

/** Millimetres of wall from one side of the screen to the other. */
const WALL = 1500;
/**
 * The share of the screen's width that the poster takes: one 300 mm wide gets 300 / 1500 = 0.2.
 */
const getPreviewScale = (width: number) => width / WALL;

export default function BirthPosterPreview({
  navigation,
  route,
}: ScreenProps<'BirthPosterPreview'>) {
  const page = useSelector((state) => pagesSelector(state)[0]);
  // The selector may give null, while the markers are passed undefined for an unknown type.
  const productTypeId = useSelector(productTypeIdSelector) ?? undefined;
  const maskUrl = useSelector(maskUrlSelector);
  const maskPosition = useSelector(maskPositionSelector);
  useScreenFrame({ title: tr('common.preview'), tabBar: 'hidden' });
  // Stays below all the hooks: React needs the same hooks in the same order on each render, also
  // once the page has arrived.
  if (!page) return <LoadingScreen />;

  // The visible measures give both the proportions of the poster and its share of the wall.
  const { visible_width: width, visible_height: height } = page.format;
  return (
    <PreviewFooter navigation={navigation} route={route} testID="birthPosterPreview">
      <HungPage
        room={require('../../../image/birthPoster/previewBackground/bg_preview.png')}
        size={{ width, height }}
        share={getPreviewScale(width)}
        onPress={navigation.goBack}
      >
        {(size) => (
          <DesignPageView
            {...HUNG_PAGE}
            {...size}
            pageData={page}
            hideTextFrameBorder
            maskUrl={maskUrl}
            maskPosition={maskPosition}
          >
            <DesignIssueMarkers
              pageData={page}
              scale={getAutoScale(page, 0, size.width, size.height)}
              productTypeId={productTypeId}
              showPostponedIssues
            />
          </DesignPageView>
        )}
      </HungPage>
    </PreviewFooter>
  );
}
