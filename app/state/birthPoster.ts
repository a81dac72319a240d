/*
 * Holds the illustrations and the related designs loaded for a birth poster, and works out from
 * them what can be offered for the poster now open. The two halves of the state have the same
 * shape but share nothing, and each action writes a single field, so whoever loads reports
 * progress, result and error separately. The selectors at the end join these lists with the open
 * design, which lives in another part of the store.
 */
import { createSelector, createSlice, type PayloadAction } from '@reduxjs/toolkit';
import {
  type BirthPosterIllustration,
  pickIllustrationImage,
} from '../design/birthPoster/babiesOnPage';
import { NUMBERS_OF_BABIES } from '../design/birthPoster/numbersOfBabies';
import type { CatalogueDesign } from '../products/CatalogueDesign';
import { ProductType } from '../products/ProductType';
import type { RootState } from './types';

/** A design of the same kind, for another number of babies. */
export type BirthPosterDesign = Pick<
  CatalogueDesign,
  'designId' | 'designIdEncrypted' | 'categoryId'
> & { orientationId?: number };

export interface BirthPosterEditorState {
  illustrationsState: {
    /**
     * Undefined until a first list is stored, so an empty list means an answer without
     * illustrations.
     */
    illustrations?: BirthPosterIllustration[];
    isLoading: boolean;
    error?: unknown;
  };
  designFamilyState: { designs?: BirthPosterDesign[]; isLoading: boolean; error?: unknown };
}

export const defaultState: BirthPosterEditorState = {
  illustrationsState: { isLoading: false },
  designFamilyState: { isLoading: false },
};

const slice = createSlice({
  name: 'birthPoster',
  initialState: defaultState,
  reducers: {
    // The destructured argument is an Immer draft: writing to its field reaches the store, while
    // assigning a new object to the argument itself would be lost.
    setIllustrationsLoading({ illustrationsState }, { payload }: PayloadAction<boolean>) {
      illustrationsState.isLoading = payload;
    },
    setIllustrations(
      { illustrationsState },
      { payload }: PayloadAction<BirthPosterIllustration[]>,
    ) {
      // Replaces the whole list and leaves `isLoading` and `error` as they were.
      illustrationsState.illustrations = payload;
    },
    setIllustrationError({ illustrationsState }, { payload }: PayloadAction<unknown>) {
      illustrationsState.error = payload;
    },
    setDesignsLoading({ designFamilyState }, { payload }: PayloadAction<boolean>) {
      designFamilyState.isLoading = payload;
    },
    setDesigns({ designFamilyState }, { payload }: PayloadAction<BirthPosterDesign[]>) {
      designFamilyState.designs = payload;
    },
    setDesignError({ designFamilyState }, { payload }: PayloadAction<unknown>) {
      designFamilyState.error = payload;
    },
  },
});

export const birthPosterReducer = slice.reducer;
export const {
  setIllustrationsLoading,
  setIllustrations,
  setIllustrationError,
  setDesignsLoading,
  setDesigns,
  setDesignError,
} = slice.actions;

export const areIllustrationsLoadingSelector = ({ birthPoster }: RootState) =>
  birthPoster.illustrationsState.isLoading;
export const illustrationsSelector = ({ birthPoster }: RootState) =>
  birthPoster.illustrationsState.illustrations;
export const designsSelector = ({ birthPoster }: RootState) =>
  birthPoster.designFamilyState.designs;

/** The first drawing speaks for the poster. */
export const currentBirthPosterData = ({ designStructure }: RootState) =>
  designStructure.pages[0]?.images[0]?.birthPosterData;
/**
 * Undefined when the design has no page, no image on its first page, or no poster data on that
 * image.
 */
export const currentSketchKeySelector = (state: RootState) =>
  currentBirthPosterData(state)?.sketchKey;
export const currentBirthPosterImageOrientationSelector = (state: RootState) =>
  currentBirthPosterData(state)?.orientation;

/** Whether the babies can look to either side, as they are drawn now. */
export function shouldShowBirthPosterOrientationTrayItemSelector(state: RootState) {
  if (state.editor.productType !== ProductType.BirthPoster) return false;
  const key = currentSketchKeySelector(state);
  const orientation = currentBirthPosterImageOrientationSelector(state);
  // Undefined while no illustrations are stored or none has the key; the check below then fails at
  // its first side and the answer is false.
  const illustration = illustrationsSelector(state)?.find((each) => each.key === key);
  // Both sides must yield an image for the current orientation: with one for left and none for
  // right the result is false.
  return (['left', 'right'] as const).every(
    (side) => illustration && pickIllustrationImage(illustration, side, orientation),
  );
}

/** Which numbers of babies have a design like the open one. */
export const numberOfBabiesOptionsSelector = createSelector(
  [designsSelector, ({ designStructure }: RootState) => designStructure.orientationId],
  (designs, orientationId) =>
    NUMBERS_OF_BABIES.filter(({ categoryId }) =>
      designs?.some(
        (design) =>
          Number(design.categoryId) === categoryId && design.orientationId === orientationId,
      ),
    ),
);
