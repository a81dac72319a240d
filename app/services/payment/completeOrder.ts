import { tr } from '../../localisation/tr';
import { setErrorText } from '../../state/global';
import type { AppThunk, RootState } from '../../state/types';
import type { TextKey } from '../../translations/en-XX';
import { findOrderAddress } from '../cart/cartDeliveryThunks';
import { cartSetupShippingAddressAndPaymentMethod } from '../cart/proceedToCheckout';
import { sameId } from '../catalogue/sameId';
import { tellNewOrder } from './confirmDesigns';
import type { Press } from './payOnce';

/** The text that asks for what the order lacks. */
function findMissingChoice(state: RootState): TextKey | undefined {
  const { carts } = state.cart;
  const id = findOrderAddress(state)?.shipmentAddressId;
  if (!carts.every(({ shippingAddressId }) => id && sameId(shippingAddressId, id))) {
    return 'review_order.error.shipping_address';
  }
  return carts.every(({ shippingMethodId }) => shippingMethodId)
    ? undefined
    : 'review_order.error.shipping_method';
}

/**
 * Chooses an address and a delivery method if the order lacks one, for example because the address was
 * removed. The customer hasn't seen them yet, so they are told, and this resolves with false.
 */
export const completeOrder =
  ({ left }: Press): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (left.aborted || !findMissingChoice(getState())) return true;
    await dispatch(cartSetupShippingAddressAndPaymentMethod(true));
    if (left.aborted) return false;
    const missing = findMissingChoice(getState());
    // A failed request has already said why.
    if (missing) dispatch(setErrorText(getState().global.errorText || tr(missing)));
    else dispatch(tellNewOrder());
    return false;
  };
