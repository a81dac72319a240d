import type { ProductTypeIdLike } from './productTypePredicates';

/** Categories of the catalogue that the app treats in a way of their own. */
export const CANVAS_CATEGORY_ID = 805;
export const MUG_CATEGORY_ID = 806;
export const BIRTH_POSTER_CATEGORY_ID = 1421;
export const BIRTH_POSTER_SINGLE_BABY_CATEGORY_ID = 1422;
export const BIRTH_POSTER_TWIN_BABY_CATEGORY_ID = 1423;
export const BIRTH_POSTER_TRIPLET_BABY_CATEGORY_ID = 1424;

const BIRTH_POSTER_CATEGORY_IDS = [
  BIRTH_POSTER_CATEGORY_ID,
  BIRTH_POSTER_SINGLE_BABY_CATEGORY_ID,
  BIRTH_POSTER_TWIN_BABY_CATEGORY_ID,
  BIRTH_POSTER_TRIPLET_BABY_CATEGORY_ID,
];

export const isBirthPosterCategoryId = (categoryId: ProductTypeIdLike) =>
  BIRTH_POSTER_CATEGORY_IDS.includes(Number(categoryId));

/** Posters by artists, which are sold as they are. */
export const ARTISTIC_POSTERS_CATEGORY_ID = 2941;

/** Categories, or parents of categories, that start in the order of sales. */
export const SORT_BY_SELLING_CATEGORIES: readonly number[] = [312, 318];

export const WALL_CALLENDAR_CATEGORY_IDS: readonly number[] = [312, 603, 604, 605, 606];

export const isWallCalendar = (categoryId: unknown) =>
  WALL_CALLENDAR_CATEGORY_IDS.includes(categoryId as number);
