import * as abTests from '../../state/abTests';
import type { AppThunk } from '../../state/types';
import { initAbTests, isSpotFinishAllowed, isTrimAllowed, isUpsellEnabled } from './abTests';
import { fetchConfig, isMugServerPreviewEnabled, isTrimWithSpotEnabled } from './backendConfig';

/**
 * Copies the switches that screens read at once from the shop's two lists into the state. Rejects if one of
 * them can't be loaded; its switches stay as they are.
 */
export const refreshAbTestFlags = (): AppThunk<Promise<unknown>> => (dispatch) =>
  Promise.all([
    initAbTests().then(async () =>
      dispatch(
        abTests.setData({
          isSpotFinishEnabled: await isSpotFinishAllowed(),
          isTrimEnabled: await isTrimAllowed(),
          isCardUpsellEnabled: await isUpsellEnabled(),
        }),
      ),
    ),
    fetchConfig().then(async () =>
      dispatch(
        abTests.setData({
          isTrimWithSpotEnabled: await isTrimWithSpotEnabled(),
          isMugServerPreviewEnabled: await isMugServerPreviewEnabled(),
        }),
      ),
    ),
  ]);
