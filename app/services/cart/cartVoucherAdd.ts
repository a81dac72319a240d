import { type AddedVoucher, setVoucher } from '../../state/global';
import type { AppThunk } from '../../state/types';
import { upsellReset } from '../../state/upsell';
import { isShopAway } from '../api/isShopAway';
import { forgetPrices } from '../prices/forgetPrices';
import { cartGet } from './cartGet';
import { type CartAnswer, cartGetRequest, cartRequest } from './cartRequest';
import { changeCart } from './changeCart';
import { sameCode } from './sameCode';

export type VoucherAnswer = CartAnswer<{ status?: unknown; appVoucher?: AddedVoucher }>;

/** Whether the shop took the code. A refusal and a lost connection are answers, too. */
export const isVoucherAdded = (answer: VoucherAnswer) => Boolean(answer && !answer.error);

/**
 * Puts a code on the basket. One that this app added before comes off first and is then applied
 * anew.
 */
export const cartVoucherAdd =
  (code: string): AppThunk<Promise<VoucherAnswer>> =>
  async (dispatch, getState) => {
    const isKnown = () => getState().global.voucher.includes(code);

    let isSent = false;
    async function add(): Promise<VoucherAnswer> {
      if (isKnown()) {
        const cart = await cartGetRequest();
        if (cart.error) return { error: cart.error };
        const before = cart.vouchers?.find((voucher) => sameCode(voucher.code, code));
        // Whether it came off or not, the shop says next whether it counts.
        if (before) await cartRequest({ voucherId: before.id }, 'cartVoucherRemove');
        dispatch(setVoucher(getState().global.voucher.filter((known) => known !== code)));
      }
      isSent = true;
      const answer = await cartRequest({ code }, 'cartVoucherAdd', { attempts: 1 });
      if (isVoucherAdded(answer)) dispatch(setVoucher([...getState().global.voucher, code]));
      // Some ask for them before the basket is there.
      await forgetPrices();
      return answer;
    }

    dispatch(upsellReset());
    const answer = await dispatch(changeCart(add));
    const fetched = dispatch(cartGet());
    if (!isSent || !isShopAway(answer?.error)) return answer;
    // Only the answer may have got lost.
    const { vouchers } = await fetched;
    if (!vouchers?.some((voucher) => sameCode(voucher.code, code))) return answer;
    if (!isKnown()) dispatch(setVoucher([...getState().global.voucher, code]));
    return {};
  };

export const cartVoucherRemove =
  (voucherId: number): AppThunk<Promise<VoucherAnswer>> =>
  async (dispatch) => {
    dispatch(upsellReset());
    const answer = await dispatch(
      changeCart(
        () => cartRequest({ voucherId }, 'cartVoucherRemove'),
        ({ vouchers }) => ({
          vouchers: vouchers.map((each) =>
            each.id === voucherId ? { ...each, isHidden: true } : each,
          ),
        }),
      ),
    );
    const fetched = dispatch(cartGet());
    if (!answer?.error) return answer;
    // It may have gone on another phone, or only the answer got lost.
    const { vouchers, error } = await fetched;
    return !error && !vouchers?.some(({ id }) => id === voucherId) ? {} : answer;
  };
