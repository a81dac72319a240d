import { findCartItemByOrderItemId } from '../../state/cart';
import type { AppThunk } from '../../state/types';
import { customerDesignGetRequest } from '../design/loading/customerDesigns';
import { withSaveNote } from '../design/saving/lastSave';
import { addOnce } from './addOnce';
import {
  type AddedItem,
  addProductToCart,
  addPublicDesignToCart,
  type ProductToAdd,
  type PublicDesignToAdd,
} from './cartAddRequests';
import { cartGet } from './cartGet';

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
    const { carts = [] } = await dispatch(cartGet());
    const item = findCartItemByOrderItemId(carts, orderItemId);
    return {
      ...answer,
      customerDesignId: item?.customerDesignId ?? added.customerDesignId,
      encPublicDesignId: item?.encPublicDesignId ?? added.encPublicDesignId,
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

/** Orders an earlier design of the customer's once more, as it was made then. */
export const cartReorderCustomerDesign =
  (customerDesignId: number, quantity: number): AppThunk<Promise<AddedItem>> =>
  async (dispatch) => {
    const design = await customerDesignGetRequest(customerDesignId);
    const { encPublicDesignId, categoryId, spotFinishId, trimId, extraParams } = design;
    if (!encPublicDesignId) throw new Error('A design without a template can not be reordered');
    const added = await dispatch(
      addOnce(
        () =>
          addPublicDesignToCart({
            encPublicDesignId,
            categoryId,
            quantity,
            spotFinishId,
            trimId,
            extraParams: extraParams && withSaveNote({ extraParams }),
          }),
        (item) => item.encPublicDesignId === encPublicDesignId,
      ),
    );
    // It opens next, and would be called empty.
    await dispatch(cartGet());
    return added;
  };
