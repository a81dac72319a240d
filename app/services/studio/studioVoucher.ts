import { STUDIO_SELECTION } from '../../products/contentProductNames';
import { cartSetData } from '../../state/cart';
import { flattenRowItems } from '../../state/contentfulCreate';
import type { AppThunk } from '../../state/types';
import { isShopAway } from '../api/isShopAway';
import { applyVoucher } from '../cart/applyVoucher';
import { cartGet } from '../cart/cartGet';
import { isVoucherAdded } from '../cart/cartVoucherAdd';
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
    // For whoever shows prices: another phone may take the code out before the basket tells of it.
    if (isVoucherAdded(answer)) {
      const { vouchers } = getState().cart;
      dispatch(cartSetData({ vouchers: [...vouchers, { id: 0, code, isHidden: true }] }));
    }
    dispatch(cartGet(false));
    return !isShopAway(answer?.error);
  };
