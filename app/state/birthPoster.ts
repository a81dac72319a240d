import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

type Records = Record<string, unknown>[];

/** What the birth-poster editor offers: illustrations, and designs of the same family. */
export interface BirthPosterEditorState {
  illustrationsState: { illustrations?: Records; isLoading: boolean; error?: unknown };
  designFamilyState: { designs?: Records; isLoading: boolean; error?: unknown };
}

export const defaultState: BirthPosterEditorState = {
  illustrationsState: { isLoading: false },
  designFamilyState: { isLoading: false },
};

const slice = createSlice({
  name: 'birthPoster',
  initialState: defaultState,
  reducers: {
    setIllustrationsLoading({ illustrationsState }, { payload }: PayloadAction<boolean>) {
      illustrationsState.isLoading = payload;
    },
    setIllustrations({ illustrationsState }, { payload }: PayloadAction<Records>) {
      illustrationsState.illustrations = payload;
    },
    setIllustrationError({ illustrationsState }, { payload }: PayloadAction<unknown>) {
      illustrationsState.error = payload;
    },
    setDesignsLoading({ designFamilyState }, { payload }: PayloadAction<boolean>) {
      designFamilyState.isLoading = payload;
    },
    setDesigns({ designFamilyState }, { payload }: PayloadAction<Records>) {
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
