import { STUDIO_SELECTION } from '../../products/contentProductNames';
import { getState } from '../../runtime';
import { applyVoucher } from '../cart/applyVoucher';

export async function doVoucherCode(code: string | null | undefined) {
  if (code) await applyVoucher(code);
}

/** Puts the voucher of the studio selection on the basket, when the Create tab offers one. */
export async function doDefaultVoucherCode() {
  const codes = getState()
    .contentfulCreate.rows.flatMap(({ items }) => items)
    .filter(({ name }) => name?.toLowerCase().startsWith(STUDIO_SELECTION.toLowerCase()))
    .flatMap(({ voucher }) => voucher?.code || []);
  await doVoucherCode(codes.at(-1));
}
