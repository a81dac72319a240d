import { postShopData } from '../api/shopData';

/** Puts a code on the basket in passing; nobody waits for the basket or hears of a failure. */
export const applyVoucher = (code: string) =>
  postShopData('cartVoucherAdd', { code }).catch(() => undefined);
