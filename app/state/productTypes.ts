import { createAction, createReducer } from '@reduxjs/toolkit';
import type { RootState } from './types';

/** Whether they are on their way; what the shop says of them stands in `products/productTypeTiers.ts`. */
export interface ProductTypesState {
  isLoading: boolean;
}

export const defaultState: ProductTypesState = { isLoading: false };

export const setIsLoading = createAction<ProductTypesState>('productTypes/SET_IS_LOADING');

export const productTypesReducer = createReducer(defaultState, (builder) =>
  builder.addCase(setIsLoading, (state, { payload }) => {
    state.isLoading = payload.isLoading;
  }),
);

export const isLoading = (state: RootState) => state.productTypes.isLoading;
