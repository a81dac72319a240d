import { STUDIO_SELECTION } from '../../products/contentProductNames';
import { flattenRowItems } from '../../state/contentfulCreate';
import type { AppThunk } from '../../state/types';
import { isShopAway } from '../api/isShopAway';
import { applyVoucher } from '../cart/applyVoucher';
import { cartGet } from '../cart/cartGet';
import { sameCode } from '../cart/sameCode';
import { forgetPrices } from '../prices/forgetPrices';

export const doVoucherCode = async (code: string | null | undefined) =>
  code ? applyVoucher(code) : undefined;

/**
 * Puts the voucher of the studio selection on the basket, when the Create tab offers one that isn't
 * there. Answers whether the shop was heard on it.
 */
export const doDefaultVoucherCode =
  (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
    const { contentfulCreate, cart } = getState();
    const code = flattenRowItems(contentfulCreate.rows)
      .filter(({ name }) => name?.toLowerCase().startsWith(STUDIO_SELECTION.toLowerCase()))
      .flatMap(({ voucher }) => voucher?.code || [])
      .at(-1);
    if (!code || cart.vouchers.some((voucher) => sameCode(voucher.code, code))) return true;
    const answer = await doVoucherCode(code);
    await forgetPrices();
    // It tells the voucher to whoever shows prices.
    dispatch(cartGet(false));
    return !isShopAway(answer?.error);
  };
