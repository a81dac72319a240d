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

/** What is seen of the page, in millimetres. */
export function getPageSize(page: PageRecord, options: Options): Size {
  const { productTypeId, isBleedHidden } = options;
  const { type, format, layout } = page;
  const { visible_width, visible_height, bleed = 0 } = format;
  const content = getContentSize(page, options);
  const isLayflat = isLayflatTypeId(productTypeId);
  const isLayflatCover = isLayflat && type === 'cover';
  const isTrimmed = isMugTypeId(productTypeId) || /_(poster|print)_/.test(layout?.name ?? '');
  const trimsEdges = !isBleedHidden && !!productTypeId;

  const trim = isLayflatCover && layout?.useBleed ? DEFAULT_COVER_MARGIN : 2 * bleed;
  const width = content ? content.width * (isLayflat ? 2 : 1) : visible_width;
  return {
    width: trimsEdges && (isLayflatCover || isTrimmed) ? visible_width - trim : width,
    height:
      trimsEdges && isTrimmed ? visible_height - 2 * bleed : (content?.height ?? visible_height),
  };
}
