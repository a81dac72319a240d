import { type CartItem, type CartState, flattenCartItems } from '../../state/cart';

/** Names an item of the basket: by its id, or as the copy of another that the shop is making. */
export type ItemKey = number | `copy of ${number}`;

/** The items in the order in which they stand in the basket. */
export function listItemKeys(cart: Pick<CartState, 'carts'>): ItemKey[] {
  let last = 0;
  return flattenCartItems(cart).map(({ orderItemId }): ItemKey => {
    if (!orderItemId) return `copy of ${last}`;
    last = orderItemId;
    return orderItemId;
  });
}

export function findItem(cart: Pick<CartState, 'carts'>, key: ItemKey): CartItem | undefined {
  const items = flattenCartItems(cart);
  if (typeof key === 'number') return items.find(({ orderItemId }) => orderItemId === key);
  return items[items.findIndex(({ orderItemId }) => `copy of ${orderItemId}` === key) + 1];
}
