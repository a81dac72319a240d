import { atWork, isAnyAtWork } from '../../platform/otherTabs';
import type { CartState } from '../../state/cart';
import {
  paymentBegun,
  paymentMade,
  paymentSettled,
  purchaseReported,
} from '../../state/paymentUnderWay';
import { flushState } from '../../state/persistence/persistState';
import type { AppThunk, RootState } from '../../state/types';
import { cartLock } from '../cart/cartLock';
import { currentCustomerId } from '../login/currentUser';
import { cartGetWithAnalytics } from './paymentAnalytics';
import { type Settled, settlePayment } from './settlePayment';

export interface PaymentFailure {
  code?: string;
  message?: string;
  error?: { code?: string; message?: string };
}

export type Payment =
  /** The basket as it was paid: go on with `completePurchase`. */
  | { outcome: 'paid'; cart: CartState }
  /** Nothing was charged; `failure` is what the shop said, if it was asked. */
  | { outcome: 'refused'; failure?: PaymentFailure }
  | { outcome: 'cancelled' }
  /** No answer, and the shop can't be asked. Never "failed": the next try asks first. */
  | { outcome: 'unknown' }
  /** An earlier call is still paying, and its caller deals with what comes of it. */
  | { outcome: 'busy' };

const PAYMENT = 'payment';

type Charge = (cart: CartState) => Promise<'paid' | 'refused' | 'cancelled'>;

let isAtWork = false;

export const isPaying = () => isAtWork;

/** One payment at a time, and nobody asks how it ended while it is being made. */
async function alone<T>(work: () => Promise<T>): Promise<T | null> {
  if (isAtWork) return null;
  isAtWork = true;
  try {
    return await atWork(PAYMENT, work);
  } finally {
    isAtWork = false;
  }
}

/** Whether a payment is being made, in whichever browser tab. */
export const isPaidNow = () => isAnyAtWork(PAYMENT);

/** How an earlier payment ended; null while one is being made. */
export const settleEarlierPayment = (): AppThunk<Promise<Settled | null>> => (dispatch) =>
  alone(() => dispatch(settlePayment()));

/**
 * Locks the basket and has it charged, by whatever road, but never twice. `charge` answers what the
 * shop said, and rejects without a clear answer; then the shop is asked whether it was paid. The
 * basket stays locked unless it was.
 */
export const payOnce =
  (charge: Charge): AppThunk<Promise<Payment>> =>
  async (dispatch) =>
    // A screen that was left and opened again knows nothing of the payment that it began.
    (await alone(() => dispatch(pay(charge)))) ?? { outcome: 'busy' };

const paidCart = (state: RootState): Payment => ({
  outcome: 'paid',
  cart: state.paymentUnderWay.payment!.cart,
});

/**
 * Holds the basket as it is. Answers what speaks against it: perhaps it was paid meanwhile, in another
 * window or on another phone, which also reports it.
 */
export const lockCart =
  (): AppThunk<Promise<Payment | undefined>> => async (dispatch, getState) => {
    const { cart } = getState();
    const { encMerchantReference } = cart;
    const locked = await cartLock(encMerchantReference);
    if (!locked?.error) return undefined;
    const customerId = currentCustomerId(getState());
    const basket = { customerId, encMerchantReference, cart };
    dispatch(paymentBegun({ ...basket, begunAt: Date.now(), isPaid: false, isReported: true }));
    if ((await dispatch(settlePayment())) === 'paid') return paidCart(getState());
    dispatch(paymentSettled());
    return { outcome: 'refused', failure: locked };
  };

/** Another charge came first, and whoever made it reports it. */
const PAID_ELSEWHERE = ['ORDER_IS_PAID', 'PAYMENT_IN_PROGRESS'];

const pay =
  (charge: Charge): AppThunk<Promise<Payment>> =>
  async (dispatch, getState) => {
    const earlier = await dispatch(settlePayment());
    if (earlier === 'paid') return paidCart(getState());
    if (earlier === 'unknown') return { outcome: 'unknown' };

    const { cart } = getState();
    const { encMerchantReference } = cart;
    const [refusal, { analyticsData }] = await Promise.all([
      dispatch(lockCart()),
      cartGetWithAnalytics(),
    ]);
    if (refusal) return refusal;

    const customerId = currentCustomerId(getState());
    const basket = { customerId, encMerchantReference, cart, analyticsData };
    dispatch(paymentBegun({ ...basket, begunAt: Date.now(), isPaid: false, isReported: false }));
    await flushState().catch(() => {});
    let failure: PaymentFailure | undefined;
    try {
      const answer = await charge(cart);
      if (answer === 'paid') {
        dispatch(paymentMade());
        return paidCart(getState());
      }
      if (answer === 'refused') {
        dispatch(paymentSettled());
        return { outcome: 'refused' };
      }
    } catch (error) {
      failure = error as PaymentFailure;
      if (PAID_ELSEWHERE.includes(failure.code ?? '')) dispatch(purchaseReported());
    }
    // Also a sheet that was closed may have paid before.
    const settled = await dispatch(settlePayment());
    if (settled === 'paid') return paidCart(getState());
    if (settled === 'unknown') return { outcome: 'unknown' };
    return failure ? { outcome: 'refused', failure } : { outcome: 'cancelled' };
  };
