import { locale } from '../../platform/locale';
import { setDetectedCountryId } from '../../state/global';
import type { AppThunk } from '../../state/types';

/** The country of the SIM card, else of the device's locale; found out once. */
export const detectCountryId =
  (): AppThunk<Promise<string | null>> => async (dispatch, getState) => {
    const { detectedCountryId } = getState().global;
    if (detectedCountryId) return detectedCountryId;
    const carrier = await locale.getCarrierCountry().catch(() => '');
    const countryId = carrier?.toUpperCase() || locale.getCountry();
    if (countryId) dispatch(setDetectedCountryId(countryId));
    return countryId;
  };
