import { STUDIO_SELECTION } from '../../products/contentProductNames';
import { getState } from '../../runtime';
import { flattenRowItems } from '../../state/contentfulCreate';
import { applyVoucher } from '../cart/applyVoucher';

export async function doVoucherCode(code: string | null | undefined) {
  if (code) await applyVoucher(code);
}

/** Puts the voucher of the studio selection on the basket, when the Create tab offers one. */
export async function doDefaultVoucherCode() {
  const codes = flattenRowItems(getState().contentfulCreate.rows)
    .filter(({ name }) => name?.toLowerCase().startsWith(STUDIO_SELECTION.toLowerCase()))
    .flatMap(({ voucher }) => voucher?.code || []);
  await doVoucherCode(codes.at(-1));
}
