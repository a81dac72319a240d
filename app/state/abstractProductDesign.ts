import { createAction, createReducer } from '@reduxjs/toolkit';
import type { AbstractProductItem, ProductPageSelector } from '../products/AbstractProduct';

/** The variants in which a public design is sold, for its product page. */
export interface AbstractProductDesignState {
  isLoading: boolean;
  products?: AbstractProductItem[];
  currentProduct?: AbstractProductItem;
  productPageSelectors?: ProductPageSelector[];
  pageContent?: Record<string, unknown>;
  defaultPreviews?: string[];
}

export const defaultState: AbstractProductDesignState = { isLoading: false };

export const setProducts = createAction<AbstractProductItem[]>(
  'abstractProductDesign/SET_PRODUCTS',
);
export const setIsLoading = createAction<boolean>('abstractProductDesign/SET_IS_LOADING');
export const setProductPageSelectors = createAction<ProductPageSelector[]>(
  'abstractProductDesign/SET_PRODUCT_PAGE_SELECTORS',
);
export const setPageContent = createAction<Record<string, unknown>>(
  'abstractProductDesign/SET_PAGE_CONTENT',
);
export const setDefaultPreviews = createAction<string[]>(
  'abstractProductDesign/SET_DEFAULT_PREVIEWS',
);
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
    .addCase(setProductPageSelectors, (state, { payload }) => {
      state.productPageSelectors = payload;
    })
    .addCase(setPageContent, (state, { payload }) => {
      state.pageContent = payload;
    })
    .addCase(setDefaultPreviews, (state, { payload }) => {
      state.defaultPreviews = payload;
    })
    .addCase(setCurrentProductId, (state, { payload }) => {
      state.currentProduct = state.products?.find(({ productId }) => productId === payload);
    })
    .addCase(reset, () => defaultState),
);
