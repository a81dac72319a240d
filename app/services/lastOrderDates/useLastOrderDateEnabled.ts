import { getCountry } from '../../localisation/locale';
import { isLastOrderDateEnabled } from '../configuration/backendConfig';
import { isCountryEnabledInRealtimeConfig } from '../configuration/isCountryEnabledInRealtimeConfig';
import { useLiveAnswer } from '../configuration/useLiveAnswer';

/** Whether the shop speaks of Christmas in the customer's country now; false until it is known. */
export function useLastOrderDateEnabled() {
  const country = getCountry();
  const { result } = useLiveAnswer(country, async () => {
    const setting = await isLastOrderDateEnabled();
    return (
      !!setting?.enabled &&
      !!setting.countries?.includes(country) &&
      isCountryEnabledInRealtimeConfig('is_last_order_date_enabled')
    );
  });
  return result ?? false;
}
