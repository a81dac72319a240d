/*
 * Adds or removes the first order's voucher, depending on what the basket's subscription data says
 * about earlier purchases in the app.
 */
import type { BmPlusSubscriptionData } from '../../state/bmPlusRecords';
import type { AppThunk } from '../../state/types';
import { cartVoucherRemove } from '../cart/cartVoucherAdd';
import { cartVoucherAddUnasked } from '../cart/cartVoucherAddUnasked';
import { getLocalizedRealtimeConfigValue } from '../configuration/getLocalizedRealtimeConfigValue';
import { isCountryEnabledInRealtimeConfig } from '../configuration/isCountryEnabledInRealtimeConfig';

const readCode = () =>
  getLocalizedRealtimeConfigValue('first_app_order_code', 'first_app_order', '');

/** Whoever buys in the app for the first time has its welcome code in the basket, nobody else. */
export const syncFirstAppOrderVoucher =
  ({ customerDetails }: BmPlusSubscriptionData): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // Only an explicit false counts as a first purchase. If the detail is missing, the code is
    // treated as not due and taken out.
    if (customerDetails?.hasPreviousAppPurchase === false) {
      if (await isCountryEnabledInRealtimeConfig('first_app_order_countries', false)) {
        await dispatch(cartVoucherAddUnasked(await readCode()));
      }
      return;
    }
    if (getState().cart.vouchers.length === 0) return;
    const code = await readCode();
    // Read anew, since the vouchers may have changed while the code was awaited.
    for (const voucher of getState().cart.vouchers) {
      if (code && voucher.code === code) dispatch(cartVoucherRemove(voucher.id));
    }
  };
