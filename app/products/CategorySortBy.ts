/** In which order the shop lists the designs of a category. */
export enum CategorySortBy {
  POPULARITY = 1,
  AGE = 2,
  MIX = 3,
  CRT_3YEAR_BETA = 4,
  CRT_BETA_2 = 5,
}
