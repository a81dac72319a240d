import { postShopData } from '../api/shopData';
import type { VoucherAnswer } from './cartVoucherAdd';

/** Puts a code on the basket in passing; nobody waits for the basket. */
export const applyVoucher = (code: string): Promise<VoucherAnswer> =>
  postShopData<VoucherAnswer>('cartVoucherAdd', { code }).catch((error) => ({ error }));
