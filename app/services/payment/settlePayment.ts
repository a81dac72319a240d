import { delay } from '../../helpers/delay';
import type { CartState } from '../../state/cart';
import { type PaymentUnderWay, paymentMade, paymentSettled } from '../../state/paymentUnderWay';
import type { AppThunk } from '../../state/types';
import { isShopAway } from '../api/isShopAway';
import { cartRequest } from '../cart/cartRequest';
import { currentCustomerId } from '../login/currentUser';
import { orderListRequest } from '../orders/orderListRequest';
import { correctPaymentUnknown } from './showConnectionIssueAlert';

/** "unknown": the shop could not be asked. */
export type Settled = 'paid' | 'unpaid' | 'unknown';

const ASKED_AGAIN_AFTER = 2000;
const MOST_QUESTIONS = 15;

async function isOrdered({ carts }: CartState): Promise<Settled> {
  const { orders } = await orderListRequest();
  const ordered = orders.find(({ orderId }) => carts.some((cart) => cart.orderId === orderId));
  return ordered && ordered.productionStatus !== 'payment_interrupted' ? 'paid' : 'unpaid';
}

/** Whether the shop has charged a basket. When it says "unpaid", no charge is on its way any more. */
async function wasPaid({ encMerchantReference, cart }: PaymentUnderWay): Promise<Settled> {
  for (let question = 1; ; question++) {
    // Nothing is charged without a lock, also when a lost request arrives late.
    const unlocked = await cartRequest({ encMerchantReference }, 'cartUnlock', { attempts: 1 });
    const answer = await cartRequest<CartState>({}, 'cartGet', { attempts: 2 });
    if (answer?.error) return 'unknown';
    if (answer?.encMerchantReference !== encMerchantReference) return isOrdered(cart);
    if (!unlocked?.error) return 'unpaid';
    // The connection may have come back just after the first of the two was asked.
    const isWorthAsking =
      unlocked.error.code === 'PAYMENT_IN_PROGRESS' || isShopAway(unlocked.error);
    if (!isWorthAsking || question === MOST_QUESTIONS) return 'unknown';
    await delay(ASKED_AGAIN_AFTER);
  }
}

/**
 * Finds out how the last payment ended, where its answer got lost or the app was closed meanwhile.
 * "unpaid" where there was none. What was paid stays in the state until the purchase is dealt with,
 * which ends with `paymentSettled`.
 */
export const settlePayment = (): AppThunk<Promise<Settled>> => async (dispatch, getState) => {
  const { payment } = getState().paymentUnderWay;
  if (!payment || payment.customerId !== currentCustomerId(getState())) return 'unpaid';
  if (payment.isPaid) return 'paid';
  const settled = await wasPaid(payment).catch((): Settled => 'unknown');
  if (settled !== 'unknown') correctPaymentUnknown(settled === 'paid');
  if (settled === 'paid') dispatch(paymentMade());
  if (settled === 'unpaid') dispatch(paymentSettled());
  return settled;
};
