/*
 * Gives a basket item a frame or takes one away, then fetches the basket again. A call makes one
 * change at most: a frame product is added with the item as its bundle owner, or a frame is
 * removed by its own order item id.
 */
import { isFrameTypeId } from '../../products/productTypePredicates';
import { findCartItemByOrderItemId, setCartRefreshing } from '../../state/cart';
import type { AppThunk } from '../../state/types';
import { addProductToCart } from './cartAddRequests';
import { cartGet } from './cartGet';
import { cartItemRemove } from './cartItemRemove';
import type { CartAnswer } from './cartRequest';

interface FrameBinding {
  quantity: number;
  /** The item that gets the frame. */
  orderItemId: number;
  /** Its frame from now on; 0 takes away the one that it has. */
  frameProductId?: number | null;
  categoryId?: number;
  /** Without `frameProductId`: the frame to take away. */
  bindingOrderItemId?: number;
}

export const updateFrameBinding =
  ({
    quantity,
    orderItemId,
    frameProductId,
    categoryId,
    bindingOrderItemId,
  }: FrameBinding): AppThunk<Promise<CartAnswer>> =>
  async (dispatch, getState) => {
    const item = findCartItemByOrderItemId(getState().cart.carts, orderItemId);
    const frame = item?.childItems?.find(({ productTypeId }) => isFrameTypeId(productTypeId));
    // With 0 the frame is looked up among the item's children; with null or undefined the caller
    // has to name it.
    const removed = frameProductId === 0 ? frame?.orderItemId : bindingOrderItemId;
    // With nothing to add or remove, it ends before the refreshing flag is set.
    if (!frameProductId && !removed) return;
    const change = async (): Promise<CartAnswer> => {
      if (!frameProductId) return dispatch(cartItemRemove(removed!));
      // A rejection becomes an answer, so the steps below still run and clear the flag.
      return addProductToCart({
        productId: frameProductId,
        categoryId,
        quantity,
        bundleOwnerOrderItemId: orderItemId,
      }).catch((error) => ({ error }));
    };

    dispatch(setCartRefreshing(true));
    const answer = await change();
    // Fetched after a failure, too, but only a success waits for it: an error is returned at once.
    const fetched = dispatch(cartGet());
    if (!answer?.error) await fetched;
    dispatch(setCartRefreshing(false));
    return answer;
  };
