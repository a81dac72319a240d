import { isNetworkFailure } from '../../platform/http/isNetworkFailure';
import { type CartItem, flattenCartItems } from '../../state/cart';
import type { AppThunk } from '../../state/types';
import {
  type AddedItem,
  addProductToCart,
  addPublicDesignToCart,
  type ProductToAdd,
  type PublicDesignToAdd,
} from './cartAddRequests';
import { cartGet } from './cartGet';

/** When only the answer got lost, the item lies in the basket all the same. */
const addOnce =
  (
    send: () => Promise<AddedItem>,
    isIt: (item: CartItem) => boolean,
  ): AppThunk<Promise<AddedItem>> =>
  async (dispatch, getState) => {
    const known = new Set(flattenCartItems(getState().cart).map(({ orderItemId }) => orderItemId));
    try {
      return await send();
    } catch (failure) {
      if (!isNetworkFailure(failure)) throw failure;
      const cart = await dispatch(cartGet());
      const items = 'error' in cart ? [] : flattenCartItems(cart);
      const added = items.find((item) => !known.has(item.orderItemId) && isIt(item));
      if (!added?.orderItemId) throw failure;
      return { orderItemId: added.orderItemId };
    }
  };

interface DesignInBasket extends AddedItem {
  /** The frame that was to come along could not be added. */
  isBundleMissing: boolean;
}

/**
 * Puts a design that is bought as it is into the basket, with its frame. `withIds` waits for the
 * basket, which knows the copy that became the customer's own.
 */
export const cartAddPublicDesign =
  ({
    bundleProductId,
    withIds = false,
    ...design
  }: PublicDesignToAdd & { bundleProductId?: number | null; withIds?: boolean }): AppThunk<
    Promise<DesignInBasket>
  > =>
  async (dispatch) => {
    const { encPublicDesignId, categoryId, quantity, productId } = design;
    const added = await dispatch(
      addOnce(
        () => addPublicDesignToCart(design),
        (item) => item.encPublicDesignId === encPublicDesignId || item.productId === productId,
      ),
    );
    const { orderItemId } = added;
    const isBundleMissing = bundleProductId
      ? await addProductToCart({
          productId: bundleProductId,
          categoryId,
          quantity,
          bundleOwnerOrderItemId: orderItemId,
        }).then(
          () => false,
          () => true,
        )
      : false;
    const answer = { ...added, isBundleMissing };
    if (!withIds) {
      dispatch(cartGet());
      return answer;
    }
    const cart = await dispatch(cartGet());
    const item =
      'error' in cart
        ? undefined
        : flattenCartItems(cart).find((each) => each.orderItemId === orderItemId);
    return {
      ...answer,
      customerDesignId: item?.customerDesignId ?? added.customerDesignId,
      encPublicDesignId: (item?.encPublicDesignId as string) ?? added.encPublicDesignId,
    };
  };

/** Puts a product without a design into the basket. */
export const cartProductAdd =
  (product: ProductToAdd): AppThunk<Promise<AddedItem>> =>
  async (dispatch) => {
    const added = await dispatch(
      addOnce(
        () => addProductToCart(product),
        (item) => item.productId === product.productId,
      ),
    );
    dispatch(cartGet());
    return added;
  };
