import type { Cart } from '../cart/getCart.ts';
import { countryOf } from '../countries.ts';
import type { Customer, ShopRequest } from '../types.ts';
import { addMembership, isActive, membershipOf, PLUS_PRODUCTS } from './memberships.ts';

/** Of each order, in per cent, for the next ones. */
export const CREDIT_BACK = 5;

/** An order may hold the membership itself; a member's uses up credit, and earns some. */
export function settleMembership(
  { db, country, customer }: ShopRequest,
  { carts, totals }: Cart,
): void {
  const { customerId } = customer as Customer;
  const plus: number[] = Object.values(PLUS_PRODUCTS);
  if (carts.some(({ items }) => items.some(({ productId }) => plus.includes(productId)))) {
    addMembership(db, customerId, { daysLeft: 365 });
    return;
  }
  const membership = membershipOf(db, customerId);
  if (!isActive(membership)) return;
  const { rate } = countryOf(country);
  const credit = (totals.productTotal * (CREDIT_BACK / 100) - totals.storeCredit) / rate;
  db.prepare(
    `UPDATE memberships SET ordersLeft = max(0, ordersLeft - 1), credit = max(0, credit + ?)
     WHERE customerId = ?`,
  ).run(credit, customerId);
}
