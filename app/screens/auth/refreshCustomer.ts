import { refreshAddresses } from '../../services/addresses/refreshAddresses';
import { detectCountryId } from '../../services/global/detectCountryId';
import { refreshCardsList } from '../../services/payment/refreshCardsList';
import type { ShipmentAddress } from '../../state/shipmentAddresses';
import type { AppThunk } from '../../state/types';

/**
 * What the next screens need of a customer who has just logged in. Gives their addresses, or nothing
 * when the shop could not be asked: they are logged in all the same.
 */
export const refreshCustomer =
  (): AppThunk<Promise<ShipmentAddress[] | undefined>> => async (dispatch) => {
    const [addresses] = await Promise.all([
      dispatch(refreshAddresses()).catch(() => undefined),
      dispatch(refreshCardsList()),
      dispatch(detectCountryId()),
    ]);
    return addresses;
  };
