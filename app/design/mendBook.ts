import { isPhotobookTypeId } from '../products/productTypePredicates';
import { getPhotoCaption } from './structure/pages/captions';
import { mendTitles } from './structure/pages/coverTitles';
import { updatePageFrameText } from './structure/pages/updateFrameText';
import type { DesignStructure, PageRecord } from './structure/record/DesignStructure';
import { isRealImage } from './structure/record/images';
import { mapChanged } from './structure/record/records';

/** What the page says and what its photo knows, where there is one of both. */
function readCaption({ type, groups, images, frameTextMap }: PageRecord) {
  const [photo, ...others] = images.filter(isRealImage);
  const [text, ...more] = frameTextMap;
  if (type !== 'inner' || groups || !photo || others.length > 0 || !text || more.length > 0) {
    return undefined;
  }
  return { written: text.content?.trim() ?? '', own: getPhotoCaption(photo) };
}

/**
 * Captions stayed behind when photos changed places, went to other photos with a layout for all pages, or
 * were lost with it; the photos still know theirs. A long title was cut off on covers that lie flat.
 */
export function mendBook<D extends Partial<DesignStructure>>(design: D): D {
  const { pages, productTypeId, format } = design;
  const typeId = format?.formatObject?.product_type_id ?? productTypeId;
  if (!pages || !isPhotobookTypeId(typeId)) return design;
  const captions = new Set(pages.flatMap((page) => readCaption(page)?.own || []));
  const mended = mapChanged(pages, (page) => {
    if (page.type === 'cover') return page.groups ? mendTitles(page) : page;
    const { written = '', own = '' } = readCaption(page) ?? {};
    const isLost = written !== own && (!written || captions.has(written));
    return isLost ? updatePageFrameText(page, 0, { content: own }) : page;
  });
  return mended === pages ? design : { ...design, pages: mended };
}
