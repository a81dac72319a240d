import { getPhotoCaption } from '../../design/structure/pages/captions';
import { createPageFromLayout } from '../../design/structure/pages/createPageFromLayout';
import { getLayoutsByImageCount } from '../../design/structure/pages/layoutLookups';
import { createInnerPageWithPhoto } from '../../design/structure/pages/pageUpdates';
import type { DesignFormat, PageRecord } from '../../design/structure/record/DesignStructure';
import { getRotatedSize, normalizeAngle } from '../../design/structure/record/geometry';
import type { RebuiltLayout } from './workingPage';

/** Lays a photo book's page out anew for its photo, turned by a quarter. */
export function rotateWholePage(
  page: PageRecord,
  format: DesignFormat,
  layoutName: RebuiltLayout,
): PageRecord {
  const [photo] = page.images;
  if (!photo) return page;
  const rotationAngle = normalizeAngle((page.frameImageMap[0]?.position?.rotationAngle ?? 0) + 90);
  const image = { ...photo, rotationAngle };
  if (layoutName === 'normal') return createInnerPageWithPhoto(format, image);

  const size = getRotatedSize(photo, rotationAngle);
  const layout = getLayoutsByImageCount(format.formatObject, 'inner', 1, 1, size ?? {}).find(
    ({ name }) => name === 'Fit',
  );
  return layout
    ? createPageFromLayout('inner', format, layout, [image], getPhotoCaption(image))
    : page;
}
