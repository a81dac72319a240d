import * as global from '../../state/global';
import { actionGlobalSetData } from '../../state/global';
import type { AppThunk } from '../../state/types';
import { getRealtimeConfigValue } from '../configuration/getRealtimeConfigValue';

/** Asks to which countries the shop delivers; without an answer the known list stays. */
export const refreshSupportedCountries = (): AppThunk<Promise<void>> => async (dispatch) => {
  try {
    const codes: unknown = await getRealtimeConfigValue(
      'shipment_supported_countries',
      global.defaultState.supportedCountries,
    );
    if (typeof codes !== 'string') return;
    const supportedCountries = codes.split(',').map((code) => code.trim().toUpperCase());
    dispatch(actionGlobalSetData({ supportedCountries }));
  } catch {}
};
