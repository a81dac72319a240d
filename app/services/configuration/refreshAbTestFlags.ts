import * as abTests from '../../state/abTests';
import type { AppThunk } from '../../state/types';
import { initAbTests, isSpotFinishAllowed, isTrimAllowed, isUpsellEnabled } from './abTests';
import { fetchConfig, isMugServerPreviewEnabled, isTrimWithSpotEnabled } from './backendConfig';

/**
 * Copies the switches that screens read at once into the state. Fails without the shop's lists:
 * everything would seem to be off.
 */
export const refreshAbTestFlags = (): AppThunk<Promise<true>> => async (dispatch) => {
  await Promise.all([initAbTests(), fetchConfig()]);
  dispatch(
    abTests.setData({
      isSpotFinishEnabled: await isSpotFinishAllowed(),
      isTrimEnabled: await isTrimAllowed(),
      isCardUpsellEnabled: await isUpsellEnabled(),
      isTrimWithSpotEnabled: await isTrimWithSpotEnabled(),
      isMugServerPreviewEnabled: await isMugServerPreviewEnabled(),
    }),
  );
  return true;
};
