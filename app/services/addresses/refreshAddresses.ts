import { latestOnly } from '../../helpers/latestOnly';
import * as shipmentAddresses from '../../state/shipmentAddresses';
import { filterSupported, type ShipmentAddress } from '../../state/shipmentAddresses';
import type { AppThunk } from '../../state/types';
import { postShopData } from '../api/shopData';
import { currentCustomerId } from '../login/currentUser';

const beginRefresh = latestOnly();

/**
 * Fetches the customer's addresses, and resolves with all of them; the store gets those to which the
 * shop delivers. Until the answer is there, and without one, the known ones stay: an order that is
 * just being paid needs its address.
 */
export const refreshAddresses =
  (): AppThunk<Promise<ShipmentAddress[]>> => async (dispatch, getState) => {
    const owner = currentCustomerId(getState());
    const isLatest = beginRefresh();
    const isWanted = () => isLatest() && owner === currentCustomerId(getState());
    dispatch(shipmentAddresses.setData({ isLoading: true }));
    try {
      const answer = await postShopData<{ addresses?: ShipmentAddress[] }>(
        'shipmentAddressList',
        '',
        1,
        undefined,
        true,
      );
      const addresses = answer?.addresses ?? [];
      if (isWanted()) {
        const list = filterSupported(addresses, getState().global.supportedCountries);
        dispatch(shipmentAddresses.setData({ isLoading: false, list }));
      }
      return addresses;
    } catch (error) {
      if (isWanted()) dispatch(shipmentAddresses.setData({ isLoading: false }));
      throw error;
    }
  };
