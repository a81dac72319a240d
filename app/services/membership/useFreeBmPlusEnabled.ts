import { sharedWhileRunning } from '../../helpers/sharedWhileRunning';
import { getCountry } from '../../localisation/locale';
import { getRealtimeConfigValue } from '../configuration/getRealtimeConfigValue';
import { isCountryEnabledInRealtimeConfig } from '../configuration/isCountryEnabledInRealtimeConfig';
import { useLiveAnswer } from '../configuration/useLiveAnswer';

// A screen may hold several buttons that ask.
/** Whether the membership is given away in the customer's country. */
export const isFreeBmPlusEnabled = sharedWhileRunning(
  () => isCountryEnabledInRealtimeConfig('is_free_bm_plus_enabled').catch(() => false),
  getCountry,
);

/** The code that makes the membership free, while it is given away. */
export const getFreeBmPlusVoucherCode = async () =>
  (await isFreeBmPlusEnabled())
    ? getRealtimeConfigValue<string | null>('free_bm_plus_voucher_code', null)
    : null;

/** The same for a component; null until it is known. */
export function useFreeBmPlusEnabled() {
  const { loading, result } = useLiveAnswer(getCountry(), isFreeBmPlusEnabled);
  return loading ? null : (result ?? false);
}
