import { useAnswer } from '../../common/useAnswer';
import { delay } from '../../helpers/delay';
import { SECOND } from '../../helpers/timeUnits';
import { getCountry } from '../../localisation/locale';
import {
  type BasketAccountPlusMode,
  configNameForAccountPlusMode,
} from '../../state/BasketAccountPlusMode';
import { isCountryEnabledInRealtimeConfig } from '../configuration/isCountryEnabledInRealtimeConfig';

/** An answer that takes long counts as none, and would hide the membership until the next start. */
async function askAgain(name: string) {
  for (const pause of [0, 3 * SECOND, 10 * SECOND]) {
    if (pause) await delay(pause);
    if (await isCountryEnabledInRealtimeConfig(name)) return true;
  }
  return false;
}

/** Whether the customer's country has the membership in that place; false until it is known. */
export function useBmPlusModeEnabled(mode?: BasketAccountPlusMode) {
  const name = mode === undefined ? undefined : configNameForAccountPlusMode(mode);
  const { result } = useAnswer(name ? `${name} ${getCountry()}` : null, () => askAgain(name!));
  return result ?? false;
}
