/*
 * Turns a product type id into what the native designer is told about it: a product name and a
 * comma separated list of tools. The two answers are found independently, so a change to one table
 * or branch leaves the other as it was.
 */
import {
  FOAM_PRINT_WALL_ART_TYPE_ID,
  POSTER_PRINT_WALL_ART_TYPE_ID,
  WOOD_PRINT_WALL_ART_TYPE_ID,
} from '../../../products/productTypeIds';
import {
  isAcrylicPrintTypeId,
  isApparelTypeId,
  isCanvasTypeId,
  isMetallicPrintTypeId,
  isMugTypeId,
  isPhoneCaseTypeId,
  isWallArtTypeId,
  type ProductTypeIdLike,
} from '../../../products/productTypePredicates';

/** Those of the wall art, which can have a frame or a hanger. */
export const isPosterProductTypeId = (id: ProductTypeIdLike) =>
  Number(id) === POSTER_PRINT_WALL_ART_TYPE_ID;
/**
 * Number() makes '12' and 12 the same id.
 */
const isFoamWallArtTypeId = (id: ProductTypeIdLike) => Number(id) === FOAM_PRINT_WALL_ART_TYPE_ID;
const isWoodWallArtTypeId = (id: ProductTypeIdLike) => Number(id) === WOOD_PRINT_WALL_ART_TYPE_ID;

const KINDS: [(id: ProductTypeIdLike) => boolean, string][] = [
  [isMugTypeId, 'mug'],
  [isPhoneCaseTypeId, 'phoneCase'],
  [isApparelTypeId, 'apparel'],
  [isCanvasTypeId, 'canvas'],
  [isAcrylicPrintTypeId, 'acrylicWallArt'],
  [isMetallicPrintTypeId, 'aluminumWallArt'],
  [isFoamWallArtTypeId, 'foamWallArt'],
  [isPosterProductTypeId, 'posterWallArt'],
  [isWoodWallArtTypeId, 'woodWallArt'],
];

/**
 * The first match wins, so the order of KINDS counts for an id that two predicates accept. Without
 * a match it is 'mug'.
 */
export const designerProductType = (productTypeId: ProductTypeIdLike) =>
  KINDS.find(([isKind]) => isKind(productTypeId))?.[1] ?? 'mug';

export function designerTools(productTypeId: ProductTypeIdLike) {
  if (isWallArtTypeId(productTypeId)) return 'layout,format';
  return isApparelTypeId(productTypeId)
    ? 'image,text,sticker,format'
    : 'image,text,sticker,layout,format';
}
