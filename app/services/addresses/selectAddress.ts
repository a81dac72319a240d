import { delay } from '../../helpers/delay';
import { setErrorText } from '../../state/global';
import type { AppThunk } from '../../state/types';
import { cartSetShippingMethods, sendCartTo } from '../cart/cartDeliveryThunks';

const LOOK_AGAIN_AFTER = 500;

/** Sends the whole basket to an address: as soon as something lies in it, if still wanted then. */
export const selectAddress =
  (shipmentAddressId: number, isWanted: () => boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(setErrorText(''));
    while (getState().cart.carts.length === 0) {
      await delay(LOOK_AGAIN_AFTER);
      if (!isWanted()) return;
    }
    await dispatch(sendCartTo(shipmentAddressId));
    await dispatch(cartSetShippingMethods());
  };
