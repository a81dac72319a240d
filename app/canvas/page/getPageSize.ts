import {
  filterContent,
  filterContentByName,
  WALL_ART_CONTENT_BOX,
} from '../../design/formats/spread/contentBoxes';
import type { PageRecord, Size } from '../../design/structure/record/DesignStructure';
import { DEFAULT_COVER_MARGIN } from '../../design/structure/record/textDefaults';
import { CANVAS_WALL_ART_TYPE_ID } from '../../products/productTypeIds';
import {
  isLayflatTypeId,
  isMugTypeId,
  type ProductTypeIdLike,
} from '../../products/productTypePredicates';

interface Options {
  productTypeId?: ProductTypeIdLike;
  isFoldedAreaVisible?: boolean;
  isFoldedAreaHidden?: boolean;
  isBleedHidden?: boolean;
}

/** The box that the page shows of its sheet. Pages that the shop keeps as spreads have one. */
function getContentSize(
  { format, layout, groups }: PageRecord,
  { productTypeId, isFoldedAreaVisible, isFoldedAreaHidden }: Options,
): Size | undefined {
  if (productTypeId !== CANVAS_WALL_ART_TYPE_ID || isFoldedAreaVisible)
    return filterContent(groups);
  if (!isFoldedAreaHidden) return filterContentByName(groups, [WALL_ART_CONTENT_BOX]);
  const folded = layout?.foldedArea ?? 0;
  return { width: format.visible_width - folded, height: format.visible_height - folded };
}

/**
 * Mugs, canvases, posters and prints that the app has laid out: their format is the whole sheet, bleed and all.
 * In a template of the shop it is not, and the layout or its frames reach beyond it.
 */
function isFormatWholeSheet({ layout, format }: PageRecord, productTypeId: ProductTypeIdLike) {
  if (!isMugTypeId(productTypeId) && !/_(canvas|poster|print)_/.test(layout?.name ?? ''))
    return false;
  const { width = 0, frames = [] } = layout ?? {};
  const right = Math.max(width, ...frames.map((frame) => frame.left + frame.width));
  // Some layouts of mugs reach a millimetre beyond their sheet.
  return right <= format.visible_width + (format.bleed ?? 0) / 2;
}

/** What is seen of the page, in millimetres. */
export function getPageSize(page: PageRecord, options: Options): Size {
  const { productTypeId, isBleedHidden } = options;
  const { visible_width, visible_height, bleed = 0 } = page.format;
  const trimsEdges = !!productTypeId && !isBleedHidden;
  if (trimsEdges && isFormatWholeSheet(page, productTypeId)) {
    return { width: visible_width - 2 * bleed, height: visible_height - 2 * bleed };
  }
  const isLayflat = isLayflatTypeId(productTypeId);
  const content = getContentSize(page, options);
  const height = content?.height ?? visible_height;
  if (trimsEdges && isLayflat && page.type === 'cover') {
    const trim = page.layout?.useBleed ? DEFAULT_COVER_MARGIN : 2 * bleed;
    return { width: visible_width - trim, height };
  }
  // An inner page of a layflat book is a whole spread, and its box one of the two halves.
  return { width: content ? content.width * (isLayflat ? 2 : 1) : visible_width, height };
}
