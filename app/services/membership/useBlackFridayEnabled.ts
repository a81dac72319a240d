import { useAnswer } from '../../common/useAnswer';
import { getCountry } from '../../localisation/locale';
import { isCountryEnabledInRealtimeConfig } from '../configuration/isCountryEnabledInRealtimeConfig';

/** Whether the members' sale runs in the customer's country; nothing until it is known. */
export const useBlackFridayEnabled = () =>
  useAnswer(getCountry(), () =>
    isCountryEnabledInRealtimeConfig('bm_plus_black_friday_enabled_countries', false),
  ).result;
