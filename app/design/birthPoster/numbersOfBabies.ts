import {
  BIRTH_POSTER_SINGLE_BABY_CATEGORY_ID,
  BIRTH_POSTER_TRIPLET_BABY_CATEGORY_ID,
  BIRTH_POSTER_TWIN_BABY_CATEGORY_ID,
} from '../../products/categoryIds';

/** Each number of babies has its own designs, in a category of their own. */
export const NUMBERS_OF_BABIES = [
  {
    title: 'common_single',
    numberOfBabies: 1,
    categoryId: BIRTH_POSTER_SINGLE_BABY_CATEGORY_ID,
  },
  { title: 'common_duo', numberOfBabies: 2, categoryId: BIRTH_POSTER_TWIN_BABY_CATEGORY_ID },
  { title: 'common_trio', numberOfBabies: 3, categoryId: BIRTH_POSTER_TRIPLET_BABY_CATEGORY_ID },
] as const;

export const getBirthPosterCategoryId = (numberOfBabies: number): number | undefined =>
  NUMBERS_OF_BABIES.find((each) => each.numberOfBabies === numberOfBabies)?.categoryId;
