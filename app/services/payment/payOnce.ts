import type { CartState } from '../../state/cart';
import { paymentBegun, paymentMade, paymentSettled } from '../../state/paymentUnderWay';
import { flushState } from '../../state/persistence/persistState';
import type { AppThunk } from '../../state/types';
import { cartLock } from '../cart/cartLock';
import { currentCustomerId } from '../login/currentUser';
import { settlePayment } from './settlePayment';

export interface PaymentFailure {
  code?: string;
  message?: string;
  error?: { code?: string; message?: string };
}

export type Payment =
  /** The basket as it was paid. Deal with the purchase, and end with `paymentSettled`. */
  | { outcome: 'paid'; cart: CartState }
  /** Nothing was charged; `failure` is what the shop said, if it was asked. */
  | { outcome: 'refused'; failure?: PaymentFailure }
  | { outcome: 'cancelled' }
  /** No answer, and the shop can't be asked. Never "failed": the next try asks first. */
  | { outcome: 'unknown' }
  /** An earlier call is still paying, and its caller deals with what comes of it. */
  | { outcome: 'busy' };

type Charge = (cart: CartState) => Promise<'paid' | 'refused' | 'cancelled'>;

let isPaying = false;

/**
 * Locks the basket and has it charged, by whatever road, but never twice. `charge` answers what the
 * shop said, and rejects without a clear answer; then the shop is asked whether it was paid. The
 * basket stays locked unless it was.
 */
export const payOnce =
  (charge: Charge): AppThunk<Promise<Payment>> =>
  async (dispatch) => {
    // A screen that was left and opened again knows nothing of the payment that it began.
    if (isPaying) return { outcome: 'busy' };
    isPaying = true;
    try {
      return await dispatch(pay(charge));
    } finally {
      isPaying = false;
    }
  };

const pay =
  (charge: Charge): AppThunk<Promise<Payment>> =>
  async (dispatch, getState) => {
    const paidCart = () => ({
      outcome: 'paid' as const,
      cart: getState().paymentUnderWay.payment!.cart,
    });
    const earlier = await dispatch(settlePayment());
    if (earlier === 'paid') return paidCart();
    if (earlier === 'unknown') return { outcome: 'unknown' };

    const { cart } = getState();
    const { encMerchantReference } = cart;
    const locked = await cartLock(encMerchantReference);
    if (locked?.error) return { outcome: 'refused', failure: locked };

    const customerId = currentCustomerId(getState());
    dispatch(paymentBegun({ customerId, encMerchantReference, cart, isPaid: false }));
    await flushState().catch(() => {});
    let failure: PaymentFailure;
    try {
      const answer = await charge(cart);
      if (answer === 'paid') {
        dispatch(paymentMade());
        return paidCart();
      }
      dispatch(paymentSettled());
      return { outcome: answer };
    } catch (error) {
      failure = error as PaymentFailure;
    }
    const settled = await dispatch(settlePayment());
    if (settled === 'paid') return paidCart();
    return settled === 'unpaid' ? { outcome: 'refused', failure } : { outcome: 'unknown' };
  };
