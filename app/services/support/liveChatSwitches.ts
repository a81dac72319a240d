/*
 * Looks up three realtime switches and puts each into the live chat state as soon as its own
 * answer is there.
 */
import {
  actionSetIsContentfulSupportEnabled,
  actionSetLiveChatEnabled,
  actionSetWebLiveChatEnabled,
} from '../../state/liveChat';
import type { AppThunk } from '../../state/types';
import { getRealtimeConfigValue } from '../configuration/getRealtimeConfigValue';
import { isCountryEnabledInRealtimeConfig } from '../configuration/isCountryEnabledInRealtimeConfig';

/** Asks anew which chat the customer's country has, and who writes the menu of the help. */
export const actionCheckLiveChatState = (): AppThunk<Promise<void>> => async (dispatch) => {
  // Only the two chat switches are looked up by country; the one for the support menu is read
  // directly.
  const isEnabled = (key: string) => isCountryEnabledInRealtimeConfig(key, false);
  // The lookups run side by side. If one fails the whole thunk rejects, but the others still store
  // their answers.
  await Promise.all([
    isEnabled('live_chat_enabled_countries').then((isOn) => {
      dispatch(actionSetLiveChatEnabled(isOn));
    }),
    isEnabled('web_live_chat_enabled_countries').then((isOn) => {
      dispatch(actionSetWebLiveChatEnabled(isOn));
    }),
    getRealtimeConfigValue('isContentfulSupportEnabled', true).then((isOn) => {
      dispatch(actionSetIsContentfulSupportEnabled(isOn));
    }),
  ]);
};
