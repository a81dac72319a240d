import { delay } from '../../helpers/delay';
import type { CartState } from '../../state/cart';
import { type PaymentUnderWay, paymentMade, paymentSettled } from '../../state/paymentUnderWay';
import type { AppThunk } from '../../state/types';
import { cartGetRequest, cartRequest } from '../cart/cartRequest';
import { sameId } from '../catalogue/sameId';
import { currentCustomerId } from '../login/currentUser';
import { orderListRequest } from '../orders/orderListRequest';
import { correctPaymentUnknown } from './showConnectionIssueAlert';

/** "unknown": the shop could not be asked. */
export type Settled = 'paid' | 'unpaid' | 'unknown';

const ASKED_AGAIN_AFTER = 2000;
const MOST_QUESTIONS = 15;

/** Whether a response is about this basket. The shop may encrypt its reference anew each time. */
export const isSameBasket = (
  { encMerchantReference, carts = [] }: Partial<CartState>,
  basket: CartState,
) =>
  encMerchantReference === basket.encMerchantReference ||
  carts.some(({ orderId }) => basket.carts.some((order) => sameId(order.orderId, orderId)));

async function isOrdered({ carts }: CartState): Promise<Settled> {
  const { orders } = await orderListRequest();
  const ordered = orders.find(({ orderId }) => carts.some((cart) => sameId(cart.orderId, orderId)));
  return ordered && ordered.productionStatus !== 'payment_interrupted' ? 'paid' : 'unpaid';
}

/**
 * Whether the shop has charged a basket. "unpaid" means that no charge is in progress any more: the shop
 * has refused it, or the basket isn't locked, without which even a late request charges nothing.
 */
async function wasPaid(
  { encMerchantReference, cart }: PaymentUnderWay,
  isRefused: boolean,
): Promise<Settled> {
  if (isRefused) return isOrdered(cart).catch(() => 'unpaid');
  for (let question = 1; ; question++) {
    const body = { encMerchantReference };
    const { error } = (await cartRequest(body, 'cartUnlock', { attempts: 1 })) ?? {};
    const basket = await cartGetRequest();
    if (basket.error) return 'unknown';
    // Said by a code, or in a plain text.
    const isUnlocked = !error || /not.locked/i.test(`${error.code} ${error.message}`);
    // The basket may still show what was just ordered.
    const settled = await isOrdered(cart);
    if (settled === 'paid' || isUnlocked || !isSameBasket(basket, cart)) return settled;
    if (question === MOST_QUESTIONS) return 'unknown';
    await delay(ASKED_AGAIN_AFTER);
  }
}

/**
 * Finds out how the last payment ended, if its response got lost, the app was closed meanwhile, or the
 * shop refused it. Resolves with "unpaid" if there was none. What was paid stays in the state until the
 * purchase is dealt with, which ends with `paymentSettled`.
 */
export const settlePayment =
  (isRefused = false): AppThunk<Promise<Settled>> =>
  async (dispatch, getState) => {
    const { payment } = getState().paymentUnderWay;
    const isOwn = () => payment?.customerId === currentCustomerId(getState());
    if (!payment || !isOwn()) return 'unpaid';
    if (payment.isPaid) return 'paid';
    const settled = await wasPaid(payment, isRefused).catch((): Settled => 'unknown');
    // After a logout, the shop has described somebody else's basket and orders.
    if (settled === 'unknown' || !isOwn()) return 'unknown';
    correctPaymentUnknown(settled === 'paid');
    dispatch(settled === 'paid' ? paymentMade() : paymentSettled());
    return settled;
  };
