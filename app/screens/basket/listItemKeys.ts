import { isMembershipTypeId } from '../../products/productTypePredicates';
import { type CartItem, type CartState, flattenCartItems } from '../../state/cart';

/** Names an item of the basket: by its id, or as the copy of another that the shop is making. */
export type ItemKey = number | `copy of ${number}`;

/** The items in the order of the basket; without the membership where that has a place of its own. */
export function listItemKeys(cart: Pick<CartState, 'carts'>, isPlusApart = false): ItemKey[] {
  let last = 0;
  return flattenCartItems(cart).flatMap(({ orderItemId, productTypeId }): ItemKey[] => {
    if (isPlusApart && isMembershipTypeId(productTypeId)) return [];
    if (!orderItemId) return [`copy of ${last}`];
    last = orderItemId;
    return [orderItemId];
  });
}

export function findItem(cart: Pick<CartState, 'carts'>, key: ItemKey): CartItem | undefined {
  const items = flattenCartItems(cart);
  if (typeof key === 'number') return items.find(({ orderItemId }) => orderItemId === key);
  return items[items.findIndex(({ orderItemId }) => `copy of ${orderItemId}` === key) + 1];
}
