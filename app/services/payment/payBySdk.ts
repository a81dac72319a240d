import { getLocale } from '../../localisation/locale';
import { cardPayment, type PaymentParams, type PaymentResult } from '../../platform/cardPayment';
import { endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';
import { getRealtimeConfigValue } from '../configuration/getRealtimeConfigValue';
import { getToken } from '../login/tokens';
import { renewToken } from './renewToken';

export const ADYEN_SUCCESS_STATUSES: readonly string[] = ['received', 'authorised', 'authorized'];
/** The customer closed the sheet. Every other status is a failure. */
export const ADYEN_CANCELLED_STATUSES: readonly string[] = ['cancelled'];

export const isSdkEnabled = async () =>
  (await getRealtimeConfigValue('adyen_sdk_enabled', 1, 'int')) > 0;

/** Pays on the payment service's own sheet. Never rejects: what goes wrong is the status "error". */
export async function payBySdk(params: Omit<PaymentParams, 'locale'>): Promise<PaymentResult> {
  async function open(accessToken: string | null) {
    const url = getFullUrl(endpoints.createPaymentSession);
    await cardPayment.configure({ accessToken: accessToken ?? '', url });
    return cardPayment.pay({ locale: getLocale(), ...params }, {});
  }
  try {
    const result = await open(await getToken('accessToken'));
    const isLoginOver = result.response?.error?.code === 'NOT_LOGGED_IN';
    return isLoginOver ? await open(await renewToken()) : result;
  } catch {
    return { status: 'error' };
  }
}
