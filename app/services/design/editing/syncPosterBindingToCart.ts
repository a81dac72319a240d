import { cartStateSelector, findCartItemByCustomerDesignId } from '../../../state/cart';
import type { AppThunk } from '../../../state/types';
import type { CartAnswer } from '../../cart/cartRequest';
import { updateFrameBinding } from '../../cart/updateFrameBinding';
import { findCartFrameItem } from '../loading/posterBindings';

/** The open design's frame goes to the basket, when the design lies there with another one. */
export const syncPosterBindingToCart =
  (): AppThunk<Promise<CartAnswer>> => async (dispatch, getState) => {
    const state = getState();
    const { customerDesignId, categoryId, posterBindingProductId, quantity } =
      state.designStructure;
    const item = customerDesignId
      ? findCartItemByCustomerDesignId(cartStateSelector(state), customerDesignId)
      : undefined;
    if (!item?.orderItemId || posterBindingProductId == null) return;
    const bought = findCartFrameItem(customerDesignId)(state)?.productId ?? 0;
    if (bought === posterBindingProductId) return;
    return dispatch(
      updateFrameBinding({
        // The basket knows how many there are; the design may have been changed since.
        quantity: Number(item.quantity) || quantity || 1,
        orderItemId: item.orderItemId,
        frameProductId: posterBindingProductId,
        categoryId,
      }),
    );
  };
