import { sharedWhileRunning } from '../../helpers/sharedWhileRunning';
import { atWork, isAnyAtWork } from '../../platform/otherTabs';
import { type CartState, isCartEmptySelector } from '../../state/cart';
import {
  paymentBegun,
  paymentMade,
  paymentSettled,
  purchaseReported,
} from '../../state/paymentUnderWay';
import { flushState } from '../../state/persistence/persistState';
import type { AppDispatch, AppThunk, RootState } from '../../state/types';
import { isShopAway } from '../api/isShopAway';
import { cartLock } from '../cart/cartLock';
import { currentCustomerId } from '../login/currentUser';
import { completeDesigns } from './confirmAwaitedPhotos';
import { confirmDesigns } from './confirmDesigns';
import type { Charged } from './creditCardRequests';
import { cartGetWithAnalytics } from './paymentAnalytics';
import { isSameBasket, type Settled, settlePayment } from './settlePayment';

export interface PaymentFailure {
  code?: string;
  message?: string;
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

/**
 * The order as the screen showed it when the customer pressed the button that pays. Leave out the card
 * where a new one pays.
 */
export type SeenOrder = Pick<CartState, 'currency' | 'totals' | 'carts'> &
  Partial<Pick<CartState, 'cardReference'>>;

/**
 * Where each item goes, and how. The shop may pack the parcels differently the next time, and send IDs as
 * numbers or as texts.
 */
const listDeliveries = ({ carts }: SeenOrder) =>
  carts.flatMap(({ items, shippingAddressId, shippingMethodId }) =>
    items.map(({ orderItemId }) => [orderItemId, shippingAddressId, shippingMethodId].join()),
  );

/**
 * Whether the order costs more than the customer saw, goes elsewhere, is sent another way or paid with
 * another card. Then nothing may be charged before they have seen the new one and pressed again.
 */
export function isOtherOrder(cart: CartState, seen: SeenOrder) {
  const { cardReference = cart.cardReference } = seen;
  const deliveries = listDeliveries(seen);
  return (
    cart.currency !== seen.currency ||
    (cart.totals.total ?? 0) > (seen.totals.total ?? 0) ||
    cart.cardReference !== cardReference ||
    !listDeliveries(cart).every((delivery) => deliveries.includes(delivery))
  );
}

/** What the button that pays knows of its customer. */
export interface Press {
  /** Aborted as the customer leaves the screen: what is not sent by then is not charged. */
  left: AbortSignal;
  /** From true to false nobody can say whether it is paid, and the customer has to wait. */
  onCharge(isUnderWay: boolean): void;
}

/**
 * Charges a card by a single request. Rejects without a clear yes or no. After a payment, the customer
 * can't leave before the confirmation screen opens.
 */
export async function chargeCard({ onCharge }: Press, send: () => Promise<Charged>) {
  let isPaid = false;
  onCharge(true);
  try {
    const { isSuccessful } = await send();
    if (typeof isSuccessful !== 'boolean') throw new TypeError('Nobody knows whether it is paid');
    isPaid = isSuccessful;
  } finally {
    onCharge(isPaid);
  }
  return isPaid ? 'paid' : 'refused';
}

const PAYMENT = 'payment';

type Charge = (cart: CartState) => Promise<'paid' | 'refused' | 'cancelled'>;

let isAtWork = false;

export const isPaying = () => isAtWork;

/** Lets all browser tabs see it. */
export const whilePaying = <T>(work: () => Promise<T>) => atWork(PAYMENT, work);

/** One payment at a time, and nobody asks how it ended while it is being made. */
async function alone<T>(work: () => Promise<T>): Promise<T | null> {
  if (isAtWork) return null;
  isAtWork = true;
  try {
    return await whilePaying(work);
  } finally {
    isAtWork = false;
  }
}

/** Whether a payment is being made, in whichever browser tab. */
export const isPaidNow = () => isAnyAtWork(PAYMENT);

const settleAlone = sharedWhileRunning((dispatch: AppDispatch) =>
  alone(() => dispatch(settlePayment())),
);

/** How an earlier payment ended; null while one is being made. */
export const settleEarlierPayment = (): AppThunk<Promise<Settled | null>> => (dispatch) =>
  settleAlone(dispatch);

/**
 * Locks the basket and has it charged, by whatever road, but never twice. `charge` answers what the
 * shop said, and rejects without a clear answer; then the shop is asked whether it was paid. The
 * basket stays locked unless it was.
 */
export const payOnce =
  (charge: Charge, seen: SeenOrder, press: Press): AppThunk<Promise<Payment>> =>
  async (dispatch) => {
    await settleAlone.running();
    // A screen that was left and opened again knows nothing of the payment that it began.
    return (await alone(() => dispatch(pay(charge, seen, press)))) ?? { outcome: 'busy' };
  };

const paidCart = (state: RootState): Payment => ({
  outcome: 'paid',
  cart: state.paymentUnderWay.payment!.cart,
});

/** The shop's codes if another charge came first. The tab or device that made it reports the payment. */
const PAID_ELSEWHERE = ['ORDER_IS_PAID', 'PAYMENT_IN_PROGRESS'];

/** Whether the shop itself said no, by a code or in a plain text, and no charge is in progress. */
const isShopsRefusal = (failure: PaymentFailure = {}) =>
  !(failure instanceof Error || isShopAway(failure)) &&
  Boolean(failure.code || failure.message) &&
  !PAID_ELSEWHERE.includes(failure.code ?? '');

/**
 * What became of a basket that can't be had any more: perhaps it was paid meanwhile, in another window or
 * on another phone, which also reports it. `failure` is what the shop said.
 */
const findPaidElsewhere =
  (cart: CartState, failure: PaymentFailure): AppThunk<Promise<Payment>> =>
  async (dispatch, getState) => {
    const customerId = currentCustomerId(getState());
    const basket = { customerId, encMerchantReference: cart.encMerchantReference, cart };
    dispatch(paymentBegun({ ...basket, begunAt: Date.now(), isPaid: false, isReported: true }));
    const settled = await dispatch(settlePayment(isShopsRefusal(failure)));
    if (settled === 'paid') return paidCart(getState());
    dispatch(paymentSettled());
    return settled === 'unknown' ? { outcome: 'unknown' } : { outcome: 'refused', failure };
  };

/** Holds the basket as it is. Answers what speaks against it. */
export const lockCart =
  (): AppThunk<Promise<Payment | undefined>> => async (dispatch, getState) => {
    const { cart } = getState();
    // Ordered or emptied elsewhere, as this window has heard.
    if (isCartEmptySelector({ cart })) {
      return { outcome: 'refused', failure: { code: 'CART_IS_EMPTY' } };
    }
    let locked = await cartLock(cart.encMerchantReference);
    if (locked?.error?.code === 'CART_CONTAINS_INCOMPLETE_DESIGNS') {
      await dispatch(completeDesigns()).catch(() => {});
      locked = await cartLock(cart.encMerchantReference);
    }
    return locked?.error ? dispatch(findPaidElsewhere(cart, locked.error)) : undefined;
  };

const pay =
  (charge: Charge, seen: SeenOrder, press: Press, isAgain = false): AppThunk<Promise<Payment>> =>
  async (dispatch, getState) => {
    const { left } = press;
    const earlier = await dispatch(settlePayment());
    if (earlier === 'paid') return paidCart(getState());
    if (earlier === 'unknown') return { outcome: 'unknown' };

    const { cart } = getState();
    const { encMerchantReference } = cart;
    const refusal = await dispatch(lockCart());
    if (refusal?.outcome === 'paid') return refusal;
    if (left.aborted) return { outcome: 'cancelled' };
    if (refusal) return refusal;
    const { analyticsData, error, ...locked } = await cartGetWithAnalytics();
    if (left.aborted) return { outcome: 'cancelled' };
    // Nobody pays for what can't be looked at.
    if (error || locked.isOutdated) return { outcome: 'refused', failure: {} };
    if (!isSameBasket(locked, cart)) {
      return dispatch(findPaidElsewhere(cart, { code: 'CART_IS_EMPTY' }));
    }
    // Another device may have saved a design since the last look.
    const isAgreed = await dispatch(confirmDesigns(cart, locked));
    if (!isAgreed || left.aborted) return { outcome: 'cancelled' };
    // Another window may have changed the basket a moment ago.
    const order = { ...cart, ...locked };
    if (isOtherOrder(order, seen)) return { outcome: 'refused', failure: { code: 'WRONG_AMOUNT' } };

    // The confirmation shows the delivery dates, which only `cart` has.
    const payable = { ...order, carts: cart.carts };
    const customerId = currentCustomerId(getState());
    const basket = { customerId, encMerchantReference, cart: payable, analyticsData };
    dispatch(paymentBegun({ ...basket, begunAt: Date.now(), isPaid: false, isReported: false }));
    await flushState().catch(() => {});
    if (left.aborted) {
      dispatch(paymentSettled());
      return { outcome: 'cancelled' };
    }
    let failure: PaymentFailure | undefined;
    try {
      const answer = await charge(payable);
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
    const isRefused = isShopsRefusal(failure);
    const settled = await dispatch(settlePayment(isRefused));
    if (settled === 'paid') return paidCart(getState());
    if (settled === 'unknown') return { outcome: 'unknown' };
    // Without a code of its own, a refusal says that the card was declined.
    if (isRefused && /^(HTTP_|$)/.test(failure?.code ?? '')) return { outcome: 'refused' };
    // Something in the basket was changed after that look, which ends the lock.
    if (failure?.code === 'CART_IS_NOT_LOCKED' && !isAgain) {
      return dispatch(pay(charge, seen, press, true));
    }
    return failure ? { outcome: 'refused', failure } : { outcome: 'cancelled' };
  };
