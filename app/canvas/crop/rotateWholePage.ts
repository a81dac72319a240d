/*
 * Turns the photo of a one-photo page by a quarter, together with its frame, and builds a new page
 * around it. The turned photo, frame and placement are first gathered as `turned`, which
 * `keepCrops` then gets beside the newly built page. A page that lacks photo, frame or position
 * comes back as it was.
 */
import { getPhotoCaption } from '../../design/structure/pages/captions';
import { createPageFromLayout } from '../../design/structure/pages/createPageFromLayout';
import { keepCrops } from '../../design/structure/pages/keepCrops';
import { getLayoutsByImageCount } from '../../design/structure/pages/layoutLookups';
import { createInnerPageWithPhoto } from '../../design/structure/pages/pageUpdates';
import type { DesignFormat, PageRecord } from '../../design/structure/record/DesignStructure';
import { getImageFrames } from '../../design/structure/record/frames';
import { getRotatedSize, normalizeAngle } from '../../design/structure/record/geometry';
import type { RebuiltLayout } from './workingPage';

/** Lays a photo book's page out anew for its photo, turned by a quarter. */
export function rotateWholePage(
  page: PageRecord,
  format: DesignFormat,
  layoutName: RebuiltLayout,
): PageRecord {
  const [photo] = page.images;
  const [frame] = getImageFrames(page);
  const position = page.frameImageMap[0]?.position;
  if (!photo || !frame || !position) return page;
  // The angle on the placement counts, not one on the photo; a missing one is 0.
  const rotationAngle = normalizeAngle((position.rotationAngle || 0) + 90);
  const image = { ...photo, rotationAngle };
  // The photo turns together with its frame.
  const { left, top, width, height } = position;
  // In a frame of 120 by 80, a photo of 150 by 100 at -15, -10 comes to -10, -15 with 100 by 150,
  // in a frame of 80 by 120.
  const shown = { left: frame.height - top - height, top: left, width: height, height: width };
  const turned = {
    images: [image],
    frames: [{ ...frame, width: frame.height, height: frame.width }],
    frameImageMap: [{ imageIdx: 0, position: { ...shown, rotationAngle } }],
  };
  if (layoutName === 'normal') return keepCrops(createInnerPageWithPhoto(format, image), [turned]);

  const size = getRotatedSize(photo, rotationAngle);
  const layout = getLayoutsByImageCount(format.formatObject, 'inner', 1, 1, size ?? {}).find(
    ({ name }) => name === 'Fit',
  );
  // Without a layout of that name the page stays unturned.
  if (!layout) return page;
  const next = createPageFromLayout('inner', format, layout, [image], getPhotoCaption(image));
  return keepCrops(next, [turned]);
}
