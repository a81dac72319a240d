import type { DatabaseSync } from 'node:sqlite';
import type { CartItem } from '../cart/cartItems.ts';
import type { Customer, ShopRequest } from '../types.ts';
import {
  COPIES_A_PRODUCT,
  findPlusItem,
  hasPlus,
  isActive,
  isPlus,
  membershipOf,
  ORDERS_A_YEAR,
  PRODUCTS_AN_ORDER,
} from './memberships.ts';
import { type MembershipWord, say } from './words.ts';

const TYPES = {
  orders: ['tooManyOrders', ORDERS_A_YEAR],
  items: ['tooManyItems', PRODUCTS_AN_ORDER],
  quantities: ['tooManyCopies', COPIES_A_PRODUCT],
} as const satisfies Record<string, [MembershipWord, number]>;

interface Sold {
  productId: number;
  quantity: number;
}

/** The items that are too many, or that there are too many copies of. */
function itemsBeyond<Item extends Sold>(all: Item[]) {
  const items = all.filter((item) => !isPlus(item));
  return [
    ...items.slice(PRODUCTS_AN_ORDER).map((item) => ({ item, type: 'items' as const })),
    ...items
      .filter(({ quantity }) => quantity > COPIES_A_PRODUCT)
      .map((item) => ({ item, type: 'quantities' as const })),
  ];
}

/** Whether the membership covers a delivery of this size. */
export const isWithinLimits = (items: Sold[]): boolean => itemsBeyond(items).length === 0;

/** All deliveries of the membership are gone, and no new one is being bought. */
function isUsedUp(db: DatabaseSync, customerId: number): boolean {
  const membership = membershipOf(db, customerId);
  return isActive(membership) && membership.ordersLeft === 0 && !findPlusItem(db, customerId);
}

/** Whether the membership pays for the delivery of all this. */
export const isDeliveredFree = (db: DatabaseSync, customerId: number, items: Sold[]): boolean =>
  hasPlus(db, customerId) && !isUsedUp(db, customerId) && isWithinLimits(items);

/** Where the basket goes beyond what the membership delivers for free. */
export function limitsOf(request: ShopRequest, items: CartItem[], termsUrl: string) {
  const { db, customer, locale } = request;
  const { customerId } = customer as Customer;
  if (!hasPlus(db, customerId)) return { details: [], items: [] };

  const limit = (type: keyof typeof TYPES) => {
    const [word, count] = TYPES[type];
    return { type, limitMsg: say(word, locale, { count }), termsUrl };
  };
  const beyond = itemsBeyond(items);
  const [first] = isUsedUp(db, customerId) ? ['orders' as const] : beyond.map(({ type }) => type);
  return {
    details: first && items.length > 0 ? [limit(first)] : [],
    items: beyond.map(({ item, type }) => ({ ...limit(type), orderItemId: item.orderItemId })),
  };
}
