/*
 * Finds a layout that leaves room for a caption beside count photos. Pages with groups choose
 * among generated layouts with enough image frames and at least one text frame. Other pages look
 * up the padded counterpart of a full layout by its name, and fall back on the layout for that
 * number of photos.
 */
import { generatePhotobookLayouts } from '../../layouts/generatePhotobookLayouts';
import { generateSchemaLayouts } from '../../layouts/generateSchemaLayouts';
import type { FormatObject, PageRecord } from '../record/DesignStructure';
import { getImageFramesCount, getLayoutTextFramesCount, isFullLayout } from '../record/frames';
import { isRealImage } from '../record/images';
import { chooseLayout, getInnerLayoutForPhotoCount } from './layoutLookups';

/** The same arrangement with room for a caption, else what a page for so many photos begins with. */
export function getCaptionFixLayout(
  format: FormatObject,
  page: PageRecord,
  count = Math.max(1, page.images.filter(isRealImage).length),
) {
  const name = page.layout?.name;
  // Where the layout is not full, this holds no name, so the search below finds nothing and the
  // fallback answers.
  const wanted = isFullLayout(page.layout) && name?.replace('full', 'padding');
  if (page.groups) {
    const roomy = generateSchemaLayouts(page.format, page).layouts.filter(
      (layout) => getImageFramesCount(layout) >= count && getLayoutTextFramesCount(layout) > 0,
    );
    return chooseLayout(roomy, page.images, count);
  }
  return (
    generatePhotobookLayouts(format, 'inner').find((layout) => layout.name === wanted) ??
    getInnerLayoutForPhotoCount(format, count)
  );
}
