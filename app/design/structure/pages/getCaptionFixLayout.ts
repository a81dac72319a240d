import { generatePhotobookLayouts } from '../../layouts/generatePhotobookLayouts';
import type { FormatObject, PageRecord } from '../record/DesignStructure';
import { isFullLayout } from '../record/frames';
import { isRealImage } from '../record/images';
import { getInnerLayoutForPhotoCount } from './layoutLookups';

/** The same arrangement with room for a caption, else what a page for so many photos begins with. */
export function getCaptionFixLayout(
  format: FormatObject,
  page: PageRecord,
  count = Math.max(1, page.images.filter(isRealImage).length),
) {
  const name = page.layout?.name;
  const wanted = isFullLayout(page.layout) && name?.replace('full', 'padding');
  const options = { useSchema: !!page.groups, page };
  return (
    generatePhotobookLayouts(format, 'inner', options).find((layout) => layout.name === wanted) ??
    getInnerLayoutForPhotoCount(format, count)
  );
}
