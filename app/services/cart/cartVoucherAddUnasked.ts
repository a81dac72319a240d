import type { AppThunk } from '../../state/types';
import { cartGet } from './cartGet';
import { cartVoucherAdd, type VoucherAnswer } from './cartVoucherAdd';
import { sameCode } from './sameCode';

/**
 * Puts a code on the basket that a screen brings along, without anybody having tapped it. Answers
 * nothing when the code was not sent.
 */
export const cartVoucherAddUnasked =
  (code: string | null | undefined): AppThunk<Promise<VoucherAnswer | undefined>> =>
  async (dispatch, getState) => {
    if (!code || getState().cart.vouchers.some((voucher) => sameCode(voucher.code, code))) return;
    if (getState().global.voucher.includes(code)) {
      // Sent again, it would take the basket's last voucher off, which the customer may have typed.
      const cart = await dispatch(cartGet());
      if ('error' in cart || cart.vouchers?.length) return;
    }
    return dispatch(cartVoucherAdd(code));
  };
