import { HOUR } from '../../helpers/timeUnits';
import { getCountry } from '../../localisation/locale';
import { cachedAnswer } from '../api/cachedAnswer';
import { getRealtimeConfigValue } from './getRealtimeConfigValue';

/**
 * Whether the customer's country is in a list of the live switches ("GB,DE", without blanks).
 * `cached` takes an answer of up to an hour ago.
 */
export async function isCountryEnabledInRealtimeConfig(key: string, cached = true) {
  const country = getCountry();
  if (!country) return false;
  const read = () => getRealtimeConfigValue<unknown>(key, '');
  const list = cached
    ? await cachedAnswer(`get-firebase-config-${key}-live`, HOUR, read)
    : await read();
  return typeof list === 'string' && list.split(',').includes(country);
}
