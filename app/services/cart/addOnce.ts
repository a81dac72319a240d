import { type CartItem, flattenCartItems } from '../../state/cart';
import type { AppThunk } from '../../state/types';
import { isShopAway } from '../api/isShopAway';
import type { AddedItem } from './cartAddRequests';
import { cartGet } from './cartGet';
import { cartNews } from './cartNews';

/** The basket may not list them yet. */
const justAdded = new Set<number>();

/**
 * Sends something into the basket, once. When only the answer got lost, it lies there all the same:
 * an item like it that was not there before.
 */
export const addOnce =
  (
    send: () => Promise<AddedItem>,
    isIt: (item: CartItem) => boolean,
  ): AppThunk<Promise<AddedItem>> =>
  async (dispatch, getState) => {
    const { cart } = getState();
    const known = new Set(flattenCartItems(cart).map(({ orderItemId }) => orderItemId));
    // Without a basket to compare with, an old item could pass for the new one.
    const isBasketKnown = Boolean(cart.currency);
    try {
      const added = await send();
      justAdded.add(added.orderItemId);
      cartNews.tell({});
      return added;
    } catch (failure) {
      if (!isShopAway(failure) || !isBasketKnown) throw failure;
      const isNew = ({ orderItemId }: CartItem) =>
        orderItemId && !known.has(orderItemId) && !justAdded.has(orderItemId);
      const added = flattenCartItems(await dispatch(cartGet())).find(
        (item) => isNew(item) && isIt(item),
      );
      if (!added?.orderItemId) throw failure;
      justAdded.add(added.orderItemId);
      return { ...added, orderItemId: added.orderItemId } as AddedItem;
    }
  };
