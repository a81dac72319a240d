import { isNetworkFailure } from '../../platform/http/isNetworkFailure';
import type { CartState } from '../../state/cart';
import { type AddedVoucher, setVoucher } from '../../state/global';
import type { AppThunk } from '../../state/types';
import { upsellReset } from '../../state/upsell';
import { forgetPrices } from '../prices/forgetPrices';
import { cartGet } from './cartGet';
import { cartRequest } from './cartRequest';
import { changeCart } from './changeCart';
import { sameCode } from './sameCode';

export interface VoucherAnswer {
  status?: unknown;
  appVoucher?: AddedVoucher;
  error?: { code?: string; message?: string };
}

/** Whether the shop took the code. A refusal and a lost connection are answers, too. */
export const isVoucherAdded = (answer: VoucherAnswer | undefined) =>
  Boolean(answer && !answer.error);

/**
 * Puts a code on the basket. One that this app added before comes off first and is then applied
 * anew. Answers nothing when the code was not sent.
 */
export const cartVoucherAdd =
  (code: string): AppThunk<Promise<VoucherAnswer | undefined>> =>
  async (dispatch, getState) => {
    const isKnown = () => getState().global.voucher.includes(code);
    const forget = () =>
      dispatch(setVoucher(getState().global.voucher.filter((known) => known !== code)));

    async function add(): Promise<VoucherAnswer | undefined> {
      const cart = await cartRequest<CartState>({}, 'cartGet', { includeShipmentMethods: true });
      if (isKnown() && cart?.vouchers) {
        const voucherId = cart.vouchers.findLast(({ id }) => id)?.id;
        const removal = voucherId
          ? await cartRequest({ voucherId }, 'cartVoucherRemove')
          : undefined;
        if (!removal?.error) forget();
      }
      if (isKnown()) return undefined;
      const answer = await cartRequest<VoucherAnswer>({ code }, 'cartVoucherAdd', { attempts: 1 });
      if (isVoucherAdded(answer)) dispatch(setVoucher([...getState().global.voucher, code]));
      await forgetPrices();
      return answer;
    }

    dispatch(upsellReset());
    const answer = await dispatch(changeCart(add));
    const fetched = dispatch(cartGet());
    if (!isNetworkFailure(answer?.error)) return answer;
    // Only the answer may have got lost.
    const { vouchers } = await fetched;
    if (!vouchers?.some((voucher) => sameCode(voucher.code, code))) return answer;
    if (!isKnown()) dispatch(setVoucher([...getState().global.voucher, code]));
    return {};
  };

/** Takes a code off the basket. */
export const cartVoucherRemove =
  (voucherId: number): AppThunk<Promise<VoucherAnswer | undefined>> =>
  async (dispatch) => {
    dispatch(upsellReset());
    const answer = await dispatch(
      changeCart(
        () => cartRequest<VoucherAnswer>({ voucherId }, 'cartVoucherRemove'),
        ({ vouchers }) => ({ vouchers: vouchers.filter(({ id }) => id !== voucherId) }),
      ),
    );
    await forgetPrices();
    dispatch(cartGet());
    return answer;
  };
