import { createAction, createReducer, createSelector } from '@reduxjs/toolkit';
import type { CatalogueDesign } from '../products/CatalogueDesign';
import type { TextKey } from '../translations/en-XX';
import type { RootState } from './types';

/**
 * Rows of designs that go with the one on a product page. The value is also the name of the entry
 * in the shop's configuration that says which recommendations to ask for.
 */
export const OTHERS_ALSO_BOUGHT_SLOT = 'BLUESHIFT_OTHERS_ALSO_BOUGHT_SLOT';
export const POPULAR_IN_THE_SAME_CATEGORY_PRODUCTS_SLOT =
  'BLUESHIFT_POPULAR_IN_THE_SAME_CATEGORY_PRODUCTS_SLOT';
export const ALSO_AVAILABLE_ON_PRODUCTS_SLOT = 'BLUESHIFT_ALSO_AVAILABLE_ON_PRODUCTS_SLOT';

const TITLES: Record<string, TextKey | undefined> = {
  [OTHERS_ALSO_BOUGHT_SLOT]: 'others_also_bought',
  [POPULAR_IN_THE_SAME_CATEGORY_PRODUCTS_SLOT]: 'popular_in_the_same_category',
  [ALSO_AVAILABLE_ON_PRODUCTS_SLOT]: 'also_available_on',
};

export const titleKeyByRelatedProductType = (slot: string) => TITLES[slot];

export interface RelatedProductItem extends CatalogueDesign {
  categoryId: number;
  name?: string;
  thumbnail?: string;
  /** The design's page in the web shop; ends with its encrypted id. */
  url?: string;
}

export interface RelatedProductsState {
  isLoading: boolean;
  /** By slot. */
  items: Record<string, RelatedProductItem[]>;
  error?: unknown;
}

export const defaultState: RelatedProductsState = { isLoading: false, items: {} };

export const setIsLoading = createAction<boolean>('relatedProducts/SET_IS_LOADING');
export const setItems = createAction<{ productType: string; items: RelatedProductItem[] }>(
  'relatedProducts/SET_ITEMS',
);
export const setError = createAction<unknown>('relatedProducts/SET_ERROR');
export const reset = createAction('relatedProducts/RESET');

export const relatedProductsReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(setIsLoading, (state, { payload }) => {
      state.isLoading = payload;
    })
    .addCase(setItems, (state, { payload }) => {
      state.items[payload.productType] = payload.items;
    })
    .addCase(setError, (state, { payload }) => {
      state.error = payload;
    })
    .addCase(reset, () => defaultState),
);

/** The slot's designs as the design lists take them: families of one. */
export const relatedProductsByTypeSelector = (slot: string) =>
  createSelector([(state: RootState) => state.relatedProducts.items[slot]], (items) =>
    items?.map((item) => [item]),
  );
