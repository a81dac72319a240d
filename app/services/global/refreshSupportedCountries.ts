import { realtimeDatabase } from '../../platform/realtimeDatabase';
import { actionGlobalSetData } from '../../state/global';
import type { AppThunk } from '../../state/types';

/** Asks to which countries the shop delivers; where it doesn't say, the known list stays. */
export const refreshSupportedCountries = (): AppThunk<Promise<true>> => async (dispatch) => {
  const codes = await realtimeDatabase.read('/config/shipment_supported_countries');
  if (typeof codes === 'string') {
    const supportedCountries = codes.split(',').map((code) => code.trim().toUpperCase());
    dispatch(actionGlobalSetData({ supportedCountries }));
  }
  return true;
};
