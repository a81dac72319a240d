import type { ShipmentAddress } from '../../state/shipmentAddresses';
import type { AppThunk } from '../../state/types';
import { postShopData } from '../api/shopData';

/** Refresh the addresses afterwards. */
export const removeAddress =
  (address: ShipmentAddress): AppThunk<Promise<unknown>> =>
  () =>
    postShopData('shipmentAddressRemove', address);
