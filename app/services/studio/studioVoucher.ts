import { STUDIO_SELECTION } from '../../products/contentProductNames';
import { flattenRowItems } from '../../state/contentfulCreate';
import type { AppThunk } from '../../state/types';
import { applyVoucher } from '../cart/applyVoucher';

export async function doVoucherCode(code: string | null | undefined) {
  if (code) await applyVoucher(code);
}

/** Puts the voucher of the studio selection on the basket, when the Create tab offers one. */
export const doDefaultVoucherCode = (): AppThunk<Promise<void>> => async (_dispatch, getState) => {
  const codes = flattenRowItems(getState().contentfulCreate.rows)
    .filter(({ name }) => name?.toLowerCase().startsWith(STUDIO_SELECTION.toLowerCase()))
    .flatMap(({ voucher }) => voucher?.code || []);
  await doVoucherCode(codes.at(-1));
};
