import { getCountry } from '../../localisation/locale';
import { isCountryEnabledInRealtimeConfig } from '../configuration/isCountryEnabledInRealtimeConfig';
import { useLiveAnswer } from '../configuration/useLiveAnswer';

/** Whether the members' sale runs in the customer's country; nothing until it is known. */
export const useBlackFridayEnabled = () =>
  useLiveAnswer(getCountry(), () =>
    isCountryEnabledInRealtimeConfig('bm_plus_black_friday_enabled_countries', false),
  ).result;
