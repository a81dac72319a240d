import { STUDIO_SELECTION } from '../../products/contentProductNames';
import { flattenRowItems } from '../../state/contentfulCreate';
import type { AppThunk } from '../../state/types';
import { applyVoucher } from '../cart/applyVoucher';
import { sameCode } from '../cart/sameCode';
import { forgetPrices } from '../prices/forgetPrices';

export async function doVoucherCode(code: string | null | undefined) {
  if (code) await applyVoucher(code);
}

/**
 * Puts the voucher of the studio selection on the basket, when the Create tab offers one that isn't
 * there. Answers whether prices may be others now.
 */
export const doDefaultVoucherCode =
  (): AppThunk<Promise<boolean>> => async (_dispatch, getState) => {
    const { contentfulCreate, cart } = getState();
    const code = flattenRowItems(contentfulCreate.rows)
      .filter(({ name }) => name?.toLowerCase().startsWith(STUDIO_SELECTION.toLowerCase()))
      .flatMap(({ voucher }) => voucher?.code || [])
      .at(-1);
    if (!code || cart.vouchers.some((voucher) => sameCode(voucher.code, code))) return false;
    await doVoucherCode(code);
    await forgetPrices();
    return true;
  };
