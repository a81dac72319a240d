import { createAction, createReducer } from '@reduxjs/toolkit';
import { mergeKnownFields } from './mergeKnownFields';

/** A way to pay that the shop keeps for the customer. */
export interface PaymentCard {
  cardReference: string;
  /** "visa", "mc_applepay", "paypal" … */
  cardType: string;
  /** The last four digits. */
  number: string;
  expiryMonth?: string;
  expiryYear?: string;
}

export interface CreditCardState {
  isLoading: boolean;
  list: PaymentCard[];
  /** What the customer chose to pay with as a rule; only this phone knows. */
  defaultReference: string | null;
}

export const defaultState: CreditCardState = { isLoading: false, list: [], defaultReference: null };

export const setData = createAction<Partial<CreditCardState>>('creditCard/SET_DATA');
export const reset = createAction('creditCard/RESET');

export const creditCardReducer = createReducer(defaultState, (builder) =>
  builder.addCase(setData, mergeKnownFields).addCase(reset, (state) => {
    if (state.list.length > 0) state.list = [];
  }),
);
