import { getCountry } from '../../localisation/locale';
import {
  type BasketAccountPlusMode,
  configNameForAccountPlusMode,
} from '../../state/BasketAccountPlusMode';
import { isCountryEnabledInRealtimeConfig } from '../configuration/isCountryEnabledInRealtimeConfig';
import { useLiveAnswer } from '../configuration/useLiveAnswer';

/** Whether the customer's country has the membership in that place; false until it is known. */
export function useBmPlusModeEnabled(mode?: BasketAccountPlusMode) {
  const name = mode === undefined ? undefined : configNameForAccountPlusMode(mode);
  const { result } = useLiveAnswer(name ? `${name} ${getCountry()}` : null, () =>
    isCountryEnabledInRealtimeConfig(name!),
  );
  return result ?? false;
}
