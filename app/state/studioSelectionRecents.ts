import { createAction, createReducer } from '@reduxjs/toolkit';
import type { AbstractDesign } from '../products/AbstractDesign';
import type { RootState } from './types';

/** A design as the page that opened it knew it. */
export type RecentStudioProduct = AbstractDesign;

/** Studio products that the customer opened, the newest first. The product pages keep it short. */
export interface StudioSelectionRecentsState {
  products: RecentStudioProduct[];
}

export const defaultState: StudioSelectionRecentsState = { products: [] };

// Misspelt, as the type stands in states that are stored already.
export const setRecents = createAction<RecentStudioProduct[]>('studio_seleection/SET_RECENTS');

export const studioSelectionRecentsReducer = createReducer(defaultState, (builder) =>
  builder.addCase(setRecents, (state, { payload }) => {
    state.products = payload;
  }),
);

export const recentStudioProductsSelector = (state: RootState) =>
  state.studioSelectionRecents.products;
