/*
 * Stores the open landing as one object that the actions change piece by piece. Each case hands
 * its changes to one merging helper, so fields that an action doesn't name survive it. Opening a
 * landing or a product page also clears what belonged to the one before.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { AbstractProduct } from '../products/AbstractProduct';
import type { AppLanding, ProductPage } from '../products/AppLanding';

/** The product landing that is open, with the product chosen on it; none before the first. */
export type AppLandingState = AppLanding | null;

export const defaultState = null as AppLandingState;

export const setLanding = createAction<AppLanding>('appLanding/SET_LANDING');
export const storeAbstractProduct = createAction<AbstractProduct>(
  'appLanding/SET_ABSTRACT_PRODUCT',
);
/** Chooses a variant by its `internalUid`. */
export const setProductUid = createAction<string>('appLanding/SET_PRODUCT_UID');
export const setProductPage = createAction<ProductPage>('appLanding/SET_PRODUCT_PAGE');

const change = (state: AppLandingState, changes: AppLanding) => {
  // There is no object to merge into before the first action, so the changes themselves become the
  // state.
  if (!state) return changes;
  // Keys whose value is undefined are copied too, which is how the cases below clear a field. In
  // `setLanding` the payload is spread last, so a product that it brings wins over the clearing.
  Object.assign(state, changes);
};

export const appLandingReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(setLanding, (state, { payload }) =>
      change(state, { productUid: undefined, abstractProduct: undefined, ...payload }),
    )
    .addCase(storeAbstractProduct, (state, { payload }) =>
      change(state, { abstractProduct: payload, internalUid: payload.baseInternalUid }),
    )
    .addCase(setProductUid, (state, { payload }) => change(state, { internalUid: payload }))
    .addCase(setProductPage, (state, { payload }) =>
      change(state, { productPage: payload, contentItems: undefined, productItems: undefined }),
    ),
);
