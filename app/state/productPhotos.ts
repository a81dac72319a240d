/*
 * Collects chosen photos under the product type, not the type id, so all ids that
 * `productTypeFromTypeId` maps to one type share a list. Setting adds to that list; only clearing
 * or `reset` shortens it.
 */
import { createSlice, original, type PayloadAction } from '@reduxjs/toolkit';
import { uniquePhotos } from '../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../design/structure/record/SourcePhoto';
import type { ProductType } from '../products/ProductType';
import { type ProductTypeIdLike, productTypeFromTypeId } from '../products/productTypePredicates';
import type { RootState } from './types';

/** The photos last chosen for each kind of product; its next design offers them again. */
export interface ProductPhotosState {
  data: Partial<Record<ProductType, SourcePhoto[]>>;
}

export const defaultState: ProductPhotosState = { data: {} };

/**
 * One shared array, so that a type without photos gives the same reference at each call and does
 * not look changed to a subscriber.
 */
const NO_PHOTOS: SourcePhoto[] = [];

const slice = createSlice({
  name: 'productPhotos',
  initialState: defaultState,
  reducers: {
    SET_PHOTOS(
      state,
      { payload }: PayloadAction<{ productTypeId: ProductTypeIdLike; photos: SourcePhoto[] }>,
    ) {
      const productType = productTypeFromTypeId(payload.productTypeId);
      // Not by way of the draft, which would wrap each of hundreds of photos at every tap.
      const kept = original(state)?.data[productType] ?? [];
      const all = uniquePhotos([...kept, ...payload.photos]);
      // The length is enough to tell whether something new came, as kept photos are never dropped
      // here. With 3 kept and 2 chosen, one of them known, 4 > 3 and the list is stored; with both
      // known the state object stays the same.
      if (all.length > kept.length) state.data[productType] = all;
    },
    CLEAR_PHOTOS(state, { payload }: PayloadAction<ProductTypeIdLike>) {
      const productType = productTypeFromTypeId(payload);
      // Without the test, clearing an empty or absent list would store a new array and wake
      // subscribers for nothing.
      if (state.data[productType]?.length) state.data[productType] = [];
    },
    reset: () => defaultState,
  },
});

export const productPhotosReducer = slice.reducer;
export const { SET_PHOTOS: setPhotos, CLEAR_PHOTOS: clearPhotos, reset } = slice.actions;

export const getProductPhotosData = (state: RootState) => state.productPhotos.data;
export const getProductPhotos = (state: RootState) => (productTypeId: ProductTypeIdLike) =>
  getProductPhotosData(state)[productTypeFromTypeId(productTypeId)] ?? NO_PHOTOS;
