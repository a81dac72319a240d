/*
 * Tells whether a page's product counts as wall decoration. One matching product type is enough;
 * failing that, the category decides, so a birth poster category or the artistic posters category
 * passes even when no type test accepts the product.
 */
import type { DesignPage } from '../../components/designPage/useDesignPage';
import { ARTISTIC_POSTERS_CATEGORY_ID, isBirthPosterCategoryId } from '../../products/categoryIds';
import {
  isActivityPosterTypeId,
  isBirthPosterTypeId,
  isCanvasTypeId,
  isPosterTypeId,
  isStudioSelectionTypeId,
  isWallArtTypeId,
  isWallpaperTypeId,
} from '../../products/productTypePredicates';

const FOR_WALLS = [
  isPosterTypeId,
  isWallArtTypeId,
  isWallpaperTypeId,
  isBirthPosterTypeId,
  isActivityPosterTypeId,
  isStudioSelectionTypeId,
  isCanvasTypeId,
];

/** What hangs on walls, the studio shows again. */
export const isForWalls = ({ categoryId, productTypeId }: DesignPage) =>
  FOR_WALLS.some((test) => test(productTypeId)) ||
  isBirthPosterCategoryId(categoryId) ||
  categoryId === ARTISTIC_POSTERS_CATEGORY_ID;
