/*
 * Holds the variants of a product for a design and the one that is chosen now. Choosing goes by id
 * and looks the variant up in the stored list, so the list has to be dispatched before the id. The
 * loading flag changes independently of both, and a reset brings back the first state.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { AbstractProductItem } from '../products/AbstractProduct';

export interface AbstractProductDesignState {
  isLoading: boolean;
  products?: AbstractProductItem[];
  currentProduct?: AbstractProductItem;
}

export const defaultState: AbstractProductDesignState = { isLoading: false };

export const setProducts = createAction<AbstractProductItem[]>(
  'abstractProductDesign/SET_PRODUCTS',
);
export const setIsLoading = createAction<boolean>('abstractProductDesign/SET_IS_LOADING');
export const setCurrentProductId = createAction<number>(
  'abstractProductDesign/SET_CURRENT_PRODUCT_ID',
);
export const reset = createAction('abstractProductDesign/RESET_DATA');

export const abstractProductDesignReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(setProducts, (state, { payload }) => {
      state.products = payload;
    })
    .addCase(setIsLoading, (state, { payload }) => {
      state.isLoading = payload;
    })
    .addCase(setCurrentProductId, (state, { payload }) => {
      // Undefined when no list is stored or no variant has this id; the earlier choice isn't kept
      // then.
      state.currentProduct = state.products?.find(({ productId }) => productId === payload);
    })
    .addCase(reset, () => defaultState),
);
