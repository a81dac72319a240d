import { createAction, createReducer } from '@reduxjs/toolkit';
import type { ProductTypeEntry } from '../products/productTypeTiers';
import type { RootState } from './types';

export interface ProductTypesState {
  productTypes: ProductTypeEntry[];
  isLoading: boolean;
}

export const defaultState: ProductTypesState = { productTypes: [], isLoading: false };

/** The shop's answer, with the list in its field. */
export const setProductTypes =
  createAction<Pick<ProductTypesState, 'productTypes'>>('productTypes/SET_DATA');
export const setIsLoading = createAction<Pick<ProductTypesState, 'isLoading'>>(
  'productTypes/SET_IS_LOADING',
);

export const productTypesReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(setProductTypes, (state, { payload }) => {
      state.productTypes = payload.productTypes;
    })
    .addCase(setIsLoading, (state, { payload }) => {
      state.isLoading = payload.isLoading;
    }),
);

export const isLoading = (state: RootState) => state.productTypes.isLoading;
