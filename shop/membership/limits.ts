import type { CartItem } from '../cart/cartItems.ts';
import type { Customer, ShopRequest } from '../types.ts';
import {
  COPIES_A_PRODUCT,
  findPlusItem,
  hasPlus,
  isActive,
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

/** Where the basket goes beyond what the membership delivers for free. */
export function limitsOf(request: ShopRequest, items: CartItem[], termsUrl: string) {
  const { db, customer, locale } = request;
  const { customerId } = customer as Customer;
  if (!hasPlus(db, customerId)) return { details: [], items: [] };

  const limit = (type: keyof typeof TYPES) => {
    const [word, count] = TYPES[type];
    return { type, limitMsg: say(word, locale, { count }), termsUrl };
  };
  const beyond = [
    ...items.slice(PRODUCTS_AN_ORDER).map((item) => ({ item, type: 'items' as const })),
    ...items
      .filter(({ quantity }) => quantity > COPIES_A_PRODUCT)
      .map((item) => ({ item, type: 'quantities' as const })),
  ];
  const membership = membershipOf(db, customerId);
  const isUsedUp =
    isActive(membership) && membership.ordersLeft === 0 && !findPlusItem(db, customerId);
  const [first] = isUsedUp ? ['orders' as const] : beyond.map(({ type }) => type);
  return {
    details: first && items.length > 0 ? [limit(first)] : [],
    items: beyond.map(({ item, type }) => ({ ...limit(type), orderItemId: item.orderItemId })),
  };
}
