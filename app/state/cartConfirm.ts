/*
 * Keeps a basket after the purchase, together with a campaign. `copyCart` puts the basket in,
 * while `actionSetData` can carry the basket, the campaign or both.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import { type CartState, defaultState as emptyCart } from './cart';
import { mergeKnownFields } from './mergeKnownFields';

export interface PostPurchaseCampaign {
  bannerImageUrl?: string;
  h1Text?: string;
  h1FontWeight?: string;
  /** HTML. */
  h2Text?: string;
  h2FontWeight?: string;
  buttonText?: string;
  referenceUrl?: string;
  customerSegmentName?: string;
  customerSegmentId?: number | string;
  campaignBannerTemplate?: string;
  campaignVersion?: number | string;
}

/** The basket as it was bought: the confirmation shows it when the basket is long empty. */
export interface CartConfirmState {
  cart: CartState;
  postPurchase: PostPurchaseCampaign | null;
}

/**
 * Starts with an empty basket, not null, so its fields can be read before one was copied.
 */
export const defaultState: CartConfirmState = { cart: emptyCart, postPurchase: null };

export const actionSetData = createAction<Partial<CartConfirmState>>('cartConfirm/SET_DATA');
export const copyCart = createAction<CartState>('cartConfirm/COPY_CART');

export const cartConfirmReducer = createReducer(defaultState, (builder) =>
  builder.addCase(actionSetData, mergeKnownFields).addCase(copyCart, (state, { payload }) => {
    // Keeping the reference is enough, since the cart's reducer makes new records and doesn't
    // change old ones.
    state.cart = payload;
  }),
);
