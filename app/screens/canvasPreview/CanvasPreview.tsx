/*
 * Shows the cropped first page of the current design hanging in a room that suits its size. The
 * format picks the room, and the room in turn fixes how many millimetres of wall the screen's
 * width stands for, so picture and scale must be chosen by the same `type`. Pressing the hung page
 * goes back.
 */
import { useMemo } from 'react';
import { DesignPageView } from '../../canvas/page/DesignPageView';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { HUNG_PAGE, HungPage } from '../../components/preview/HungPage';
import { PreviewFooter } from '../../components/preview/PreviewFooter';
import { useScreenFrame } from '../../components/useScreenFrame';
import { cropDesignStructure } from '../../design/structure/pages/cropPage';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { productTypeIdSelector } from '../../state/designStructureSelectors';
import { useSelector } from '../../state/hooks';
import { getPreviewBackgroundType, getPreviewScale, PREVIEW_BACKGROUND_TYPE } from './previewScale';

/**
 * Each background type needs an entry here as well as a wall width in `previewScale`.
 */
const ROOMS = {
  [PREVIEW_BACKGROUND_TYPE.LARGE]: require('../../../image/canvas/preview_background/large_formats.png'),
  [PREVIEW_BACKGROUND_TYPE.SMALL]: require('../../../image/canvas/preview_background/small_formats.png'),
};
/** Points by which it hangs higher than its wall begins. */
const RAISED = 26;

export default function CanvasPreview({ navigation, route }: ScreenProps<'CanvasPreview'>) {
  const design = useSelector(({ designStructure }) => designStructure);
  const productTypeId = useSelector(productTypeIdSelector) ?? undefined;
  // Cropping is repeated only when the design in the store changes, not on every render.
  const [page] = useMemo(() => cropDesignStructure(design).pages, [design]);
  useScreenFrame({ title: tr('common.preview'), tabBar: 'hidden' });
  // No hook may follow this return, or their number would change once a page is there.
  if (!page) return <LoadingScreen />;

  // Prefers the format of the whole design to that of the page. Both sides must be under 400 for
  // the small room: 300 by 400 already gets the large one.
  const type = getPreviewBackgroundType(design.format?.formatObject ?? page.format);
  // Measures come from the layout where it has them. A width of 300 in the small room takes 300 /
  // 1200 = 0.25 of the screen.
  const size = {
    width: page.layout?.width ?? page.format.visible_width,
    height: page.layout?.height ?? page.format.visible_height,
  };
  return (
    <PreviewFooter navigation={navigation} route={route} testID="canvasPreview">
      <HungPage
        room={ROOMS[type]}
        size={size}
        share={getPreviewScale(size.width, type)}
        raised={RAISED}
        onPress={navigation.goBack}
      >
        {(shown) => (
          <DesignPageView {...HUNG_PAGE} {...shown} pageData={page} productTypeId={productTypeId} />
        )}
      </HungPage>
    </PreviewFooter>
  );
}
