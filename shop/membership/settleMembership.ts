import type { Cart } from '../cart/getCart.ts';
import { countryOf } from '../countries.ts';
import type { Customer, ShopRequest } from '../types.ts';
import { addMembership, DAY, isActive, isPlus, membershipOf, YEAR } from './memberships.ts';

/** Of each order, in per cent, for the next ones. */
export const CREDIT_BACK = 5;
/** For a renewal that is made up for; in euros. */
export const RENEWAL_GIFT = 10;

/** An order may hold the membership itself; a member's uses up credit, and earns some. */
export function settleMembership(
  { db, country, customer }: ShopRequest,
  { carts, totals }: Cart,
): void {
  const { customerId } = customer as Customer;
  const items = carts.flatMap((cart) => cart.items);
  const plus = items.find(isPlus);
  const before = membershipOf(db, customerId);
  const gift = before?.renewalFailedAt ? RENEWAL_GIFT : 0;
  const isMember = isActive(before);
  if (!plus && !isMember) return;

  // Also what the credit paid for: that is what the basket announced.
  const products = items
    .filter((item) => !isPlus(item))
    .flatMap((item) => [item, ...item.childItems])
    .reduce((sum, { price }) => sum + price.price, 0);
  const change = (products * (CREDIT_BACK / 100) - totals.storeCredit) / countryOf(country).rate;
  if (plus) {
    const credit = isMember ? before.credit : gift;
    const left = isMember ? before.endsAt - Date.now() : 0;
    addMembership(db, customerId, {
      daysLeft: (left + YEAR) / DAY,
      credit: Math.max(0, credit + change),
      savings: isMember ? before.savings : 0,
    });
    return;
  }
  db.prepare(
    `UPDATE memberships SET ordersLeft = max(0, ordersLeft - 1), credit = max(0, credit + ?)
     WHERE customerId = ?`,
  ).run(change, customerId);
}
