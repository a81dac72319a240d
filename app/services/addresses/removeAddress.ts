import { BMAlert } from '../../platform/alert';
import type { ShipmentAddress } from '../../state/shipmentAddresses';
import * as shipmentAddresses from '../../state/shipmentAddresses';
import type { AppThunk } from '../../state/types';
import { describeFailure } from '../api/describeFailure';
import { postShopData } from '../api/shopData';
import { refreshAddresses } from './refreshAddresses';

/** Takes an address away and reads the others again. What the shop did not do is said. */
export const removeAddress =
  (address: ShipmentAddress): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isOther = ({ shipmentAddressId }: ShipmentAddress) =>
      shipmentAddressId !== address.shipmentAddressId;
    try {
      await postShopData('shipmentAddressRemove', address, undefined, undefined, true);
      // Also where the others don't come.
      const list = getState().shipmentAddresses.list.filter(isOther);
      dispatch(shipmentAddresses.setData({ list }));
      await dispatch(refreshAddresses()).catch(() => {});
    } catch (failure) {
      // Where only the answer got lost, it is gone all the same.
      const addresses = await dispatch(refreshAddresses()).catch(() => [address]);
      if (!addresses.every(isOther)) BMAlert(describeFailure(failure));
    }
  };
