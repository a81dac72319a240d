/*
 * Changes single basket items: each thunk sends its request through `changeCart` and then fetches
 * the basket, which brings the shop's own figures. Quantity and duplicate show their result
 * beforehand, while envelope and substrate wait for the shop. Failures come back as an `error`
 * value.
 */
import type { EnvelopeEnum, SubstrateEnum } from '../../products/finishes';
import { type CartItem, type CartOrder, findCartItemByOrderItemId } from '../../state/cart';
import type { AppThunk } from '../../state/types';
import type { EndpointKey } from '../api/endpoints';
import { addOnce } from './addOnce';
import type { AddedItem } from './cartAddRequests';
import { cartGet } from './cartGet';
import { type CartAnswer, type CartFailure, cartRequest } from './cartRequest';
import { changeCart } from './changeCart';

/**
 * `change` returns a list, so one item can become several in the same place: `[item]` replaces it,
 * `[item, copy]` puts the copy right behind it. Only top-level items are matched, not those in
 * `childItems`.
 */
const changeItem = (
  carts: CartOrder[],
  orderItemId: number,
  change: (item: CartItem) => CartItem[],
): CartOrder[] =>
  carts.map((order) => ({
    ...order,
    items: order.items.flatMap((item) => (item.orderItemId === orderItemId ? change(item) : item)),
  }));

/** How many of an item. Its price comes with the basket that is fetched afterwards. */
export const cartItemQuantityUpdate =
  (orderItemId: number, quantity: number): AppThunk<Promise<CartAnswer>> =>
  async (dispatch) => {
    // Until the fetched basket arrives, the item has the new quantity beside its old price;
    // `isChanging` marks that state.
    const change = (item: CartItem) => [{ ...item, quantity, isChanging: true }];
    const answer = await dispatch(
      changeCart(
        () => cartRequest({ orderItemId, quantity }, 'cartItemQuantityUpdate'),
        ({ carts }) => ({ carts: changeItem(carts, orderItemId, change) }),
      ),
    );
    dispatch(cartGet());
    return answer;
  };

/**
 * Nothing is shown in advance here, so the fetch is awaited: when the promise resolves, the basket
 * has been asked for anew, also after a failure.
 */
const changeOption =
  (
    endpoint: EndpointKey,
    body: { orderItemId: number; [option: string]: number },
  ): AppThunk<Promise<CartAnswer>> =>
  async (dispatch) => {
    const answer = await dispatch(changeCart(() => cartRequest(body, endpoint)));
    await dispatch(cartGet());
    return answer;
  };

export const cartItemEnvelopeUpdate = (orderItemId: number, envelope: EnvelopeEnum) =>
  changeOption('cartItemEnvelopeUpdate', { orderItemId, envelope });

export const cartItemSubstrateUpdate = (orderItemId: number, substrate: SubstrateEnum) =>
  changeOption('cartItemSubstrateUpdate', { orderItemId, substrate });

/** One more of the same, as an item of its own. Its copy shows at once, without an `orderItemId`. */
export const cartItemDuplicate =
  (orderItemId: number): AppThunk<Promise<Partial<AddedItem> & Partial<CartFailure>>> =>
  async (dispatch, getState) => {
    // Read before the request, while the state has no copy yet; its `productId` is what a new item
    // is later matched by.
    const original = findCartItemByOrderItemId(getState().cart.carts, orderItemId);
    const copy = (item: CartItem) => [item, { ...item, orderItemId: undefined }];
    const send = async () => {
      const answer = await dispatch(
        changeCart(
          () => cartRequest<AddedItem>({ orderItemId }, 'cartItemDuplicate', { attempts: 1 }),
          ({ carts }) => ({ carts: changeItem(carts, orderItemId, copy) }),
        ),
      );
      // `cartRequest` returns failures as values, but `addOnce` has to see a rejection to treat
      // the order as failed. The `catch` below turns what remains into a value again.
      if (answer?.error) throw answer.error;
      return answer as AddedItem;
    };
    try {
      return await dispatch(addOnce(send, ({ productId }) => productId === original?.productId));
    } catch (error) {
      return { error: error as CartFailure['error'] };
    } finally {
      // Runs on both outcomes, because the copy shown in advance has no `orderItemId` and cannot
      // be changed or removed by id until the shop's basket takes its place.
      dispatch(cartGet());
    }
  };
