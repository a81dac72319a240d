import { setTimeout as pause } from 'node:timers/promises';
import { GUEST_ROLE } from '../accounts/customers.ts';
import { type Cart, getCart } from '../cart/getCart.ts';
import { placeOrders } from '../orders/orders.ts';
import { requiredText } from '../server/input.ts';
import { transaction } from '../server/transaction.ts';
import { type Customer, ShopError, type ShopRequest } from '../types.ts';
import type { Behaviour } from './cards.ts';
import { findReference, lock } from './references.ts';

const SLOW = 8000;

/** References that are being charged right now. */
const underWay = new Set<string>();

/** What a lock holds: another basket is not the one that the customer agreed to pay. */
const contentsOf = ({ carts }: Cart) =>
  JSON.stringify(
    carts.map(({ items, shippingAddressId, shippingMethodId }) => [
      shippingAddressId,
      shippingMethodId,
      items.map((item) => [
        item.orderItemId,
        item.quantity,
        'designUpdatedAt' in item && item.designUpdatedAt,
        item.childItems.map((child) => child.orderItemId),
      ]),
    ]),
  );

/** The customer's basket, if it is the one with this reference and nobody pays it yet. */
function unpaidCart(request: ShopRequest) {
  const { customerId } = request.customer as Customer;
  const reference = requiredText(request.body, 'encMerchantReference', 100);
  const found = findReference(request.db, customerId, reference);
  if (!found) throw new ShopError('CART_NOT_FOUND', 'This customer has no such basket');
  if (found.isPaid) throw new ShopError('ORDER_IS_PAID', 'This basket is paid already');
  if (underWay.has(reference)) {
    throw new ShopError('PAYMENT_IN_PROGRESS', 'This basket is being paid right now');
  }
  return { reference, locked: found.locked, cart: getCart(request) };
}

/** Holds the basket until it is paid, or unlocked. Changing it ends the lock, too. */
export function lockCart(request: ShopRequest) {
  const { db } = request;
  if ((request.customer as Customer).roleId === GUEST_ROLE) {
    throw new ShopError('USER_IS_A_GUEST', 'Only customers with an account can order');
  }
  const { reference, cart } = unpaidCart(request);
  if (cart.carts.length === 0) throw new ShopError('CART_IS_EMPTY', 'There is nothing to order');
  const isIncomplete = db.prepare(
    'SELECT 1 FROM customerDesigns WHERE customerDesignId = ? AND isComplete = 0',
  );
  for (const { items, shippingAddressId, shippingMethodId } of cart.carts) {
    if (items.some(({ customerDesignId }) => isIncomplete.get(customerDesignId))) {
      throw new ShopError('CART_CONTAINS_INCOMPLETE_DESIGNS', 'A design lacks some of its photos');
    }
    if (!shippingAddressId) {
      throw new ShopError('ORDER_MISSING_SHIPMENT_ADDRESS_ID', 'The order has no address');
    }
    if (!shippingMethodId) {
      throw new ShopError('ORDER_MISSING_SHIPMENT_METHOD_ID', 'The order has no way of delivery');
    }
  }
  lock(db, reference, contentsOf(cart));
  return { data: {} };
}

export function unlockCart(request: ShopRequest) {
  const { reference } = unpaidCart(request);
  lock(request.db, reference, null);
  return { data: {} };
}

/** The basket as it may be charged now: locked, unchanged, and for just this amount. */
export function payableCart(request: ShopRequest) {
  const { body } = request;
  const { reference, locked, cart } = unpaidCart(request);
  if (locked !== contentsOf(cart)) {
    throw new ShopError('CART_IS_NOT_LOCKED', 'The basket is not locked, or changed since');
  }
  if (body.amount !== cart.totals.total || body.currencyId !== cart.currency) {
    throw new ShopError('WRONG_AMOUNT', `The basket costs ${cart.totals.total} ${cart.currency}`);
  }
  return { reference, cart };
}

/**
 * Charges a card, and makes an order of the basket. The answer says whether the money was taken; on
 * the way back it may get lost.
 */
export async function charge(
  request: ShopRequest,
  readCard: () => { cardType: string; behaviour: Behaviour },
  keep?: () => unknown,
) {
  const { reference, cart } = payableCart(request);
  const { behaviour, cardType } = readCard();
  underWay.add(reference);
  try {
    if (behaviour === 'slow') await pause(SLOW);
    const isSuccessful = behaviour !== 'refused';
    if (isSuccessful) {
      transaction(request.db, () => {
        placeOrders(request, cart, { reference, paymentMethod: cardType });
        keep?.();
      });
    }
    return { data: { isSuccessful }, isLost: behaviour === 'lost' };
  } finally {
    underWay.delete(reference);
  }
}
