// Orders in which the shop lists the designs of a category
export const SORT_BY_SELLING = 1;
export const SORT_BY_RECENCY = 2;
export const SORT_BY_RELEVANCE = 4;

/** Categories, or parents of categories, that start in the order of sales. */
export const SORT_BY_SELLING_CATEGORIES: readonly number[] = [312, 318];

export const WALL_CALLENDAR_CATEGORY_IDS: readonly number[] = [312, 603, 604, 605, 606];

export const isWallCalendar = (categoryId: unknown) =>
  WALL_CALLENDAR_CATEGORY_IDS.includes(categoryId as number);
