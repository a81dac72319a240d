import { createAction, createReducer } from '@reduxjs/toolkit';
import type { RootState } from './types';

export interface FavouriteProduct {
  /** What tells one favourite from another. */
  sku: string;
  productId: number;
  productTypeId: number;
  categoryId: number;
  /** Set for a design. */
  encryptedDesignId?: string;
  /** The shop's own id of the mark; absent while only the phone knows it. */
  favouriteId?: number;
  [field: string]: unknown;
}

export interface FavouritesListState {
  isLoading: boolean;
  products: FavouriteProduct[];
}

export const defaultState: FavouritesListState = { isLoading: false, products: [] };

export const setFavouritesData = createAction<Partial<FavouritesListState>>(
  'favouritesState/SET_DATA',
);

export const favouritesListReducer = createReducer(defaultState, (builder) =>
  builder.addCase(setFavouritesData, (state, { payload }) => {
    Object.assign(state, payload);
  }),
);

export const favouritesSelector = (state: RootState) => state.favouritesList.products;

export const isFavouriteSelector = (sku: string) => (state: RootState) =>
  favouritesSelector(state).some((product) => product.sku === sku);
