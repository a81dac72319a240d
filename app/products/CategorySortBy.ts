/** In which order the shop lists the designs of a category. */
export enum CategorySortBy {
  POPULARITY = 1,
  AGE = 2,
  MIX = 3,
  CRT_3YEAR_BETA = 4,
  CRT_BETA_2 = 5,
}

export const SORT_BY_SELLING = 1;
export const SORT_BY_RECENCY = 2;
export const SORT_BY_RELEVANCE = 4;
