import { createAction, createReducer } from '@reduxjs/toolkit';
import type { CartState } from './cart';

/**
 * Stored before a card is charged, so that a lost answer or a closed app leaves no doubt whether an
 * order was paid.
 */
export interface PaymentUnderWay {
  customerId: number | undefined;
  encMerchantReference: string;
  /** The basket as it is being paid. */
  cart: CartState;
  /** The shop has charged it; what follows a purchase is still to be done. */
  isPaid: boolean;
}

export interface PaymentUnderWayState {
  payment: PaymentUnderWay | null;
}

export const defaultState: PaymentUnderWayState = { payment: null };

export const paymentBegun = createAction<PaymentUnderWay>('paymentUnderWay/BEGUN');
export const paymentMade = createAction('paymentUnderWay/MADE');
/** It was not made, or all that follows a purchase is done. */
export const paymentSettled = createAction('paymentUnderWay/SETTLED');

export const paymentUnderWayReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(paymentBegun, (state, { payload }) => {
      state.payment = payload;
    })
    .addCase(paymentMade, ({ payment }) => {
      if (payment) payment.isPaid = true;
    })
    .addCase(paymentSettled, (state) => {
      state.payment = null;
    }),
);
