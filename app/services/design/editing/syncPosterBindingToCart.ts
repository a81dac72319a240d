import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { cartStateSelector, findCartItemByCustomerDesignId } from '../../../state/cart';
import type { AppThunk } from '../../../state/types';
import type { CartAnswer } from '../../cart/cartRequest';
import { updateFrameBinding } from '../../cart/updateFrameBinding';
import { findCartFrameItem } from '../loading/posterBindings';

const bindFrame =
  (design: DesignStructure): AppThunk<Promise<CartAnswer>> =>
  async (dispatch, getState) => {
    const { customerDesignId, categoryId, posterBindingProductId, quantity } = design;
    const item = customerDesignId
      ? findCartItemByCustomerDesignId(cartStateSelector(getState()), customerDesignId)
      : undefined;
    if (!item?.orderItemId || posterBindingProductId == null) return;
    const bought = findCartFrameItem(customerDesignId)(getState())?.productId ?? 0;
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

let last: Promise<CartAnswer> = Promise.resolve(undefined);

/**
 * The open design's frame goes to the basket, when the design lies there with another one. Whoever tries
 * several gets the last: the shop hears of one after the other.
 */
export const syncPosterBindingToCart =
  (): AppThunk<Promise<CartAnswer>> => (dispatch, getState) => {
    const { designStructure } = getState();
    last = last.catch(() => undefined).then(() => dispatch(bindFrame(designStructure)));
    return last;
  };
