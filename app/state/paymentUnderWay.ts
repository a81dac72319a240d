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
  /** Its products as the reports know them: JSON, by order. */
  analyticsData?: string;
  /** In epoch milliseconds. */
  begunAt: number;
  /** The shop has charged it; what follows a purchase is still to be done. */
  isPaid: boolean;
  isReported: boolean;
  /** The customer has seen the thanks, and may still look at them. */
  isThanked?: boolean;
}

export interface PaymentUnderWayState {
  payment: PaymentUnderWay | null;
}

export const defaultState: PaymentUnderWayState = { payment: null };

export const paymentBegun = createAction<PaymentUnderWay>('paymentUnderWay/BEGUN');
export const paymentMade = createAction('paymentUnderWay/MADE');
export const purchaseReported = createAction('paymentUnderWay/REPORTED');
export const thanksSeen = createAction('paymentUnderWay/THANKS_SEEN');
/** It was not made, or all that follows a purchase is done, and the thanks were seen. */
export const paymentSettled = createAction('paymentUnderWay/SETTLED');

export const paymentUnderWayReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(paymentBegun, (state, { payload }) => {
      state.payment = payload;
    })
    .addCase(paymentMade, ({ payment }) => {
      if (payment) payment.isPaid = true;
    })
    .addCase(purchaseReported, ({ payment }) => {
      if (payment) payment.isReported = true;
    })
    .addCase(thanksSeen, ({ payment }) => {
      if (payment) payment.isThanked = true;
    })
    .addCase(paymentSettled, (state) => {
      state.payment = null;
    }),
);
