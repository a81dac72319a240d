/*
 * Keeps the shared photos of one product as they are fetched page by page, with the page number
 * and whether more follow. The reducer derives none of these from another: whoever fetches
 * dispatches the photos, the page and the flags one by one.
 */
import { createAction, createReducer, createSelector } from '@reduxjs/toolkit';
import type { RootState } from './types';

/** Photos that customers shared of one product. */
export interface PixleeState {
  sku: string;
  currentPage: number;
  isLoading: boolean;
  hasNext: boolean;
  mediaContent: { big_url: string; [field: string]: unknown }[];
}

export const defaultState: PixleeState = {
  sku: '',
  currentPage: 1,
  isLoading: false,
  hasNext: true,
  mediaContent: [],
};

export const reset = createAction('pixlee/RESET');
export const setCurrentSku = createAction<string>('pixlee/SET_SKU');
export const addMoreContent = createAction<PixleeState['mediaContent']>('pixlee/ADD_MORE_CONTENT');
export const setIsLoading = createAction<boolean>('pixlee/SET_IS_LOADING');
export const setHasNext = createAction<boolean>('pixlee/SET_HAS_NEXT');
export const setCurrentPage = createAction<number>('pixlee/SET_CURRENT_PAGE');

export const pixleeReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(reset, () => defaultState)
    .addCase(setCurrentSku, (state, { payload }) => {
      // Changes the name alone. Photos, page and `hasNext` still belong to the former product
      // until `reset` is dispatched, which also empties `sku` and so has to come first.
      state.sku = payload;
    })
    .addCase(addMoreContent, (state, { payload }) => {
      // Appends without comparing: a page dispatched twice stands in the list twice.
      state.mediaContent.push(...payload);
    })
    .addCase(setIsLoading, (state, { payload }) => {
      state.isLoading = payload;
    })
    .addCase(setHasNext, (state, { payload }) => {
      state.hasNext = payload;
    })
    .addCase(setCurrentPage, (state, { payload }) => {
      state.currentPage = payload;
    }),
);

/**
 * Memoized on `mediaContent`, so a change of `isLoading` or `currentPage` gives back the same
 * array.
 */
export const mediaContentImages = createSelector(
  [(state: RootState) => state.pixlee.mediaContent],
  (mediaContent) => mediaContent.map(({ big_url }) => big_url),
);
