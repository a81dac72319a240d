import * as abTests from '../../state/abTests';
import type { AppThunk } from '../../state/types';
import { isSpotFinishAllowed, isTrimAllowed, isUpsellEnabled } from './abTests';
import { isMugServerPreviewEnabled, isTrimWithSpotEnabled } from './backendConfig';

/** Copies the switches that screens read at once into the state. */
export const refreshAbTestFlags = (): AppThunk<Promise<void>> => async (dispatch) => {
  dispatch(
    abTests.setData({
      isSpotFinishEnabled: await isSpotFinishAllowed(),
      isTrimEnabled: await isTrimAllowed(),
      isCardUpsellEnabled: await isUpsellEnabled(),
      isTrimWithSpotEnabled: await isTrimWithSpotEnabled(),
      isMugServerPreviewEnabled: await isMugServerPreviewEnabled(),
    }),
  );
};
