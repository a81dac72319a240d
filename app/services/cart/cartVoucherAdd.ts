import { type CartState, cartSetData } from '../../state/cart';
import { type AddedVoucher, setVoucher } from '../../state/global';
import type { AppThunk } from '../../state/types';
import { forgetPrices } from '../prices/forgetPrices';
import { cartGet } from './cartGet';
import { cartRequest } from './cartRequest';

export interface VoucherAnswer {
  status?: unknown;
  appVoucher?: AddedVoucher;
  error?: { code?: string };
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
    dispatch(cartSetData({ isFetching: true }));
    const isKnown = () => getState().global.voucher.includes(code);
    const forget = () =>
      dispatch(setVoucher(getState().global.voucher.filter((known) => known !== code)));

    const cart = (await cartRequest<CartState>({}, 'cartGet', { includeShipmentMethods: true })) as
      | Partial<CartState>
      | undefined;
    if (isKnown() && cart?.vouchers) {
      const voucherId = cart.vouchers.findLast(({ id }) => id)?.id;
      const removal = voucherId
        ? await cartRequest<VoucherAnswer>({ voucherId }, 'cartVoucherRemove')
        : undefined;
      if (!removal?.error) forget();
    }

    let answer: VoucherAnswer | undefined;
    if (!isKnown()) {
      answer = (await cartRequest<VoucherAnswer>({ code }, 'cartVoucherAdd', {
        attempts: 1,
      })) as VoucherAnswer;
      if (isVoucherAdded(answer)) dispatch(setVoucher([...getState().global.voucher, code]));
      await forgetPrices();
    }
    dispatch(cartGet());
    return answer;
  };
