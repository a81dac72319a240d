import { useAnswer } from '../../common/useAnswer';
import { getCountry } from '../../localisation/locale';
import { isCountryEnabledInRealtimeConfig } from '../configuration/isCountryEnabledInRealtimeConfig';

/** Whether the membership is offered for free in the customer's country; null until it is known. */
export function useFreeBmPlusEnabled() {
  const { loading, result } = useAnswer(getCountry(), () =>
    isCountryEnabledInRealtimeConfig('is_free_bm_plus_enabled').catch(() => false),
  );
  return loading ? null : (result ?? false);
}
