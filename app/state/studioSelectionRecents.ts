import { createAction, createReducer, createSelector } from '@reduxjs/toolkit';
import type { AbstractDesign } from '../products/AbstractDesign';
import type { RootState } from './types';

/** A design as its page knew it, without its price. */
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

/** Leaves out the prices that version 5.4 stored, which may have changed since. */
export const recentStudioProductsSelector = createSelector(
  [(state: RootState) => state.studioSelectionRecents.products],
  (products) =>
    products.map(({ initialPrice: _, finalPrice: __, ...design }): RecentStudioProduct => design),
);
