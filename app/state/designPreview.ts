/*
 * Holds the rendered previews of a design with the flags of their request. The simple actions set
 * one field each and leave the others alone, so whoever runs the request has to keep flags and
 * pictures in step, or set several at once with `setPartialState`.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { RootState } from './types';

export interface DesignPreview {
  image: string;
  /** The view or scene that it shows. */
  type: string;
}

export interface DesignPreviewState {
  previews: DesignPreview[];
  isFetching: boolean;
  failed: boolean;
  /** Epoch milliseconds of the last success, as text. */
  updatedAt?: string;
}

/**
 * Shared by the start and the reset, which therefore also drops `updatedAt`.
 */
export const defaultState: DesignPreviewState = { previews: [], isFetching: false, failed: false };

export const actions = {
  setPartialState: createAction<Partial<DesignPreviewState>>('designPreview/SET_PARTIAL_STATE'),
  setPreviews: createAction<DesignPreview[]>('designPreview/SET_PREVIEWS'),
  setIsFetching: createAction<boolean>('designPreview/SET_IS_FETCHING'),
  setFailed: createAction<boolean>('designPreview/SET_FAILED'),
  resetState: createAction('designPreview/RESET'),
};
/**
 * The same creators under their own names; both ways of importing them dispatch identical actions.
 */
export const { setPartialState, setPreviews, setIsFetching, setFailed, resetState } = actions;

export const designPreviewReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(setPartialState, (state, { payload }) => {
      // Only the fields present change, but one that is present as `undefined` overwrites, too.
      Object.assign(state, payload);
    })
    .addCase(setPreviews, (state, { payload }) => {
      // Replaces the list; `failed`, `isFetching` and `updatedAt` keep their values.
      state.previews = payload;
    })
    .addCase(setIsFetching, (state, { payload }) => {
      state.isFetching = payload;
    })
    .addCase(setFailed, (state, { payload }) => {
      state.failed = payload;
    })
    .addCase(resetState, () => defaultState),
);

export const isDesignPreviewLoadingSelector = (state: RootState) => state.designPreview.isFetching;
export const designPreviewsSelector = (state: RootState) => state.designPreview.previews;
export const designPreviewUpdatedAtSelector = (state: RootState) => state.designPreview.updatedAt;
