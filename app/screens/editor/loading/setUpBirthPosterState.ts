import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { locale } from '../../../platform/locale';
import {
  BIRTH_POSTER_CATEGORY_ID,
  BIRTH_POSTER_SINGLE_BABY_CATEGORY_ID,
  BIRTH_POSTER_TRIPLET_BABY_CATEGORY_ID,
  BIRTH_POSTER_TWIN_BABY_CATEGORY_ID,
} from '../../../products/categoryIds';
import { ProductType } from '../../../products/ProductType';
import { type BirthPosterState, setSpecializedState } from '../../../state/editor';
import { editedProductTypeSelector } from '../../../state/editorSelectors';
import type { AppThunk } from '../../../state/types';

const BABIES: Record<number, number | undefined> = {
  [BIRTH_POSTER_CATEGORY_ID]: 1,
  [BIRTH_POSTER_SINGLE_BABY_CATEGORY_ID]: 1,
  [BIRTH_POSTER_TWIN_BABY_CATEGORY_ID]: 2,
  [BIRTH_POSTER_TRIPLET_BABY_CATEGORY_ID]: 3,
};

export const babiesForBirthPosterCategory = (categoryId: number | undefined) =>
  categoryId ? (BABIES[categoryId] ?? 0) : 1;

/** Where each baby of a birth poster looks. */
export const babyOrientationsFromDesign = (
  count: number,
  { pages }: Pick<DesignStructure, 'pages'>,
) =>
  Array.from({ length: count }, (_, baby): 'left' | 'right' => {
    const image = pages[0]?.images.find(({ name }) => name === `birthPosterBaby_${baby + 1}`);
    return image?.birthPosterData?.imageFacingRight ? 'right' : 'left';
  });

/** `typed` is what the customer wrote before the poster got another number of babies. */
export const setUpBirthPosterState =
  (typed: BirthPosterState['babyData'] = []): AppThunk =>
  (dispatch, getState) => {
    if (editedProductTypeSelector(getState()) !== ProductType.BirthPoster) return;
    const { designStructure } = getState();
    const numberOfBabies = babiesForBirthPosterCategory(designStructure.categoryId);
    dispatch(
      setSpecializedState({
        type: 'birthPosterState',
        is24hFormat: locale.uses24HourClock(),
        numberOfBabies,
        orientations: babyOrientationsFromDesign(numberOfBabies, designStructure),
        babyData: typed,
        selectedBaby: 0,
      }),
    );
  };
