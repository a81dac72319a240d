import { postShopData } from '../api/shopData';

/** Puts a voucher on the customer's basket, without asking for the new basket. Never fails. */
export const applyVoucher = (code: string) =>
  postShopData<Record<string, unknown>>('cartVoucherAdd', { code }).catch(() => undefined);
