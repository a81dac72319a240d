import { apiRequest } from '../api/apiRequest';
import { endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';

/** Puts a code on the basket in passing; nobody waits for the basket or hears of a failure. */
export const applyVoucher = (code: string) =>
  apiRequest(getFullUrl(endpoints.cartVoucherAdd), JSON.stringify({ code }), 'POST', 'data').catch(
    () => undefined,
  );
