import { isFrameTypeId } from '../../products/productTypePredicates';
import { type CartItem, findCartItemByOrderItemId, setCartRefreshing } from '../../state/cart';
import type { AppThunk } from '../../state/types';
import { addProductToCart } from './cartAddRequests';
import { cartGet } from './cartGet';
import { cartItemRemove } from './cartItemRemove';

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

const findFrameOf = (item: CartItem | undefined) =>
  item?.childItems?.find(({ productTypeId }) => isFrameTypeId(productTypeId))?.orderItemId;

/** Gives an item of the basket another frame, or takes it away. Rejects when the shop refuses. */
export const updateFrameBinding =
  ({
    quantity,
    orderItemId,
    frameProductId,
    categoryId,
    bindingOrderItemId,
  }: FrameBinding): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(setCartRefreshing(true));
    try {
      if (frameProductId) {
        await addProductToCart({
          productId: frameProductId,
          categoryId,
          quantity,
          bundleOwnerOrderItemId: orderItemId,
        });
      } else {
        const item = findCartItemByOrderItemId(getState().cart.carts, orderItemId);
        const removed = frameProductId === 0 ? findFrameOf(item) : bindingOrderItemId;
        if (!removed) return;
        const answer = await dispatch(cartItemRemove(removed));
        if (answer?.error) throw answer.error;
      }
      await dispatch(cartGet());
    } finally {
      dispatch(setCartRefreshing(false));
    }
  };
