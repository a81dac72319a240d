import type { Cart } from '../cart/getCart.ts';
import { countryOf } from '../countries.ts';
import type { Order } from '../orders/orders.ts';
import { productTotalOf, savedOnDelivery, sumOf } from '../orders/savings.ts';
import type { Customer, ShopRequest } from '../types.ts';
import {
  emptyMembership,
  isActive,
  isPlus,
  membershipOf,
  ORDERS_A_YEAR,
  PLUS_PRODUCTS,
  storeMembership,
  YEAR,
} from './memberships.ts';

/** Of each order, in per cent, for the next ones. */
export const CREDIT_BACK = 5;
/** For a renewal that is made up for; in euros. */
export const RENEWAL_GIFT = 10;

/** Also on what store credit paid for: that is what the basket announced. */
const creditFor = (deliveries: Parameters<typeof productTotalOf>[0]) =>
  productTotalOf(deliveries) * (CREDIT_BACK / 100);

/** An order may hold the membership itself; a member's uses up credit, and earns some. */
export function settleMembership(request: ShopRequest, { carts, totals }: Cart): void {
  const { db, country, customer } = request;
  const { customerId } = customer as Customer;
  const plus = carts.flatMap(({ items }) => items).find(isPlus);
  const before = membershipOf(db, customerId);
  const gift = before?.renewalFailedAt ? RENEWAL_GIFT : 0;
  if (!plus && !isActive(before)) return;

  const membership = isActive(before) ? before : { ...emptyMembership(), credit: gift };
  const { endsAt, ordersLeft, savings, credit } = membership;
  const { rate } = countryOf(country);
  storeMembership(db, customerId, {
    ...membership,
    savings: savings + savedOnDelivery(request, carts, true) / rate,
    credit: Math.max(0, credit + (creditFor(carts) - totals.storeCredit) / rate),
    ...(plus
      ? {
          isLegacy: false,
          endsAt: endsAt + YEAR,
          ordersLeft: ORDERS_A_YEAR,
          cancelledAt: plus.productId === PLUS_PRODUCTS.once ? Date.now() : null,
        }
      : { ordersLeft: Math.max(0, ordersLeft - 1) }),
  });
}

/** Returns the store credit that a cancelled order used up, and takes back what it earned. */
export function returnCredit({ db, customer }: ShopRequest, order: Order): void {
  const { customerId } = customer as Customer;
  const membership = membershipOf(db, customerId);
  // An order from before the membership earned nothing. Its time is stored in seconds.
  if (!membership || order.placedAt < Math.floor(membership.joinedAt / 1000)) return;
  const { items, totals, country } = order;
  const used = sumOf(items) - (totals.productInitial - totals.productDiscount);
  const change = (used - creditFor([order])) / countryOf(country).rate;
  storeMembership(db, customerId, {
    ...membership,
    credit: Math.max(0, membership.credit + change),
  });
}
