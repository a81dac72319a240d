import { cacheRemoveByPrefix } from '../../helpers/expiringCache';
import { cartSetData } from '../../state/cart';
import type { AppThunk } from '../../state/types';

/** Another voucher in the basket, or another customer: other prices. */
export const forgetPrices = () =>
  cacheRemoveByPrefix(
    'getPriceList-',
    'getProductUpsellList-',
    'getDesignPublicUpsellList-',
    'getShipmentPriceList',
    'studio_selection_key',
  ).catch(() => {});

/** Lets the open screens request their prices again: a sale may have ended while the customer was away. */
export const refreshPrices = (): AppThunk<Promise<void>> => async (dispatch) => {
  await forgetPrices();
  dispatch(cartSetData({ pricedAt: Date.now() }));
};
