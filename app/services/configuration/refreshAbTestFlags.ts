import * as abTests from '../../state/abTests';
import {
  hasAbTestsFetchErrorSelector,
  isFetchingAbTestsSelector,
  setAbTestsFetchError,
} from '../../state/abTests';
import type { AppThunk } from '../../state/types';
import { isApplePayEnabled, isSpotFinishAllowed, isTrimAllowed, isUpsellEnabled } from './abTests';
import { isMugServerPreviewEnabled, isTrimWithSpotEnabled } from './backendConfig';

/** Copies the switches that screens read at once into the state; unforced, only after a failure. */
export const refreshAbTestFlags =
  (force = false): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const state = getState();
    if (!force && (isFetchingAbTestsSelector(state) || !hasAbTestsFetchErrorSelector(state)))
      return;
    try {
      dispatch(
        abTests.setData({
          isSpotFinishEnabled: await isSpotFinishAllowed(),
          isTrimEnabled: await isTrimAllowed(),
          isApplePayEnabled: await isApplePayEnabled(),
          isCardUpsellEnabled: await isUpsellEnabled(),
          isTrimWithSpotEnabled: await isTrimWithSpotEnabled(),
          isMugServerPreviewEnabled: await isMugServerPreviewEnabled(),
          isFetchingAbTests: false,
          fetchAbTestError: undefined,
        }),
      );
    } catch (error) {
      dispatch(setAbTestsFetchError(error));
    }
  };
