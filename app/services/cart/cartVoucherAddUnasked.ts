import type { AppThunk } from '../../state/types';
import { cartGet } from './cartGet';
import { cartVoucherAdd, type VoucherAnswer } from './cartVoucherAdd';
import { sameCode } from './sameCode';

/** The codes that are being sent. A page whose prices change may bring its own once more meanwhile. */
const underWay = new Map<string, Promise<VoucherAnswer>>();

const sendUnasked =
  (code: string): AppThunk<Promise<VoucherAnswer>> =>
  async (dispatch, getState) => {
    if (getState().global.voucher.includes(code)) {
      // Sent again, it would take the basket's last voucher off, which the customer may have typed.
      const cart = await dispatch(cartGet());
      if ('error' in cart || cart.vouchers?.length) return;
    }
    return dispatch(cartVoucherAdd(code));
  };

/**
 * Puts a code on the basket that a screen brings along, without anybody having tapped it. Answers
 * nothing when the code was not sent.
 */
export const cartVoucherAddUnasked =
  (code: string | null | undefined): AppThunk<Promise<VoucherAnswer>> =>
  async (dispatch, getState) => {
    if (!code || getState().cart.vouchers.some((voucher) => sameCode(voucher.code, code))) return;
    const known = underWay.get(code);
    if (known) return known;
    const sent = dispatch(sendUnasked(code)).finally(() => underWay.delete(code));
    underWay.set(code, sent);
    return sent;
  };
