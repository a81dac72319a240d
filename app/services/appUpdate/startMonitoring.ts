import { device } from '../../platform/device';
import { newVersion } from '../../platform/newVersion';
import * as forceAppUpdate from '../../state/forceAppUpdate';
import { forceAppUpdateActions } from '../../state/forceAppUpdate';
import { setPopUpDisplayCounter } from '../../state/global';
import { popupDisplayCounterSelector } from '../../state/globalSelectors';
import type { AppDispatch, AppThunk, RootState } from '../../state/types';
import { isAppOutdated, isGreaterVersion } from '../../state/versions';
import { getRealtimeConfigValue } from '../configuration/getRealtimeConfigValue';

/** On so many runs the customer is asked to install one and the same version. */
const SUGGESTIONS = 3;

export interface UpdateValues {
  isRequired: unknown;
  iosUrl: string;
  androidUrl: string;
  /** The lowest version that may run when an update is required. */
  lowestVersion: string;
  advertisedVersion: string;
}

/** Decides whether the customer must, or should, install a newer version. */
export function interpretResult(
  dispatch: AppDispatch,
  getState: () => RootState,
  values?: UpdateValues,
) {
  if (!values) return;
  // Whoever has done what they can is not kept out.
  if (newVersion.isHere()) return;
  const { isRequired, iosUrl, androidUrl, lowestVersion, advertisedVersion } = values;
  const running = device.readableVersion;
  const counter = popupDisplayCounterSelector(getState());
  const count = counter?.[advertisedVersion] ?? 0;

  const updateRequired = Boolean(isRequired) && isGreaterVersion(lowestVersion, running);
  const updatePopupRequired =
    !updateRequired && isAppOutdated(advertisedVersion, running) && count < SUGGESTIONS;

  dispatch(
    forceAppUpdateActions.setConfig({ updateRequired, updatePopupRequired, iosUrl, androidUrl }),
  );
  dispatch(setPopUpDisplayCounter({ ...counter, [advertisedVersion]: count + 1 }));
}

/** Once per run. A version that can't be read ends the check: nothing is asked of the customer. */
export const startMonitoring = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  try {
    interpretResult(dispatch, getState, {
      isRequired: await getRealtimeConfigValue('force_update_required', false),
      iosUrl: await getRealtimeConfigValue(
        'force_update_url_ios',
        forceAppUpdate.defaultState.iosUrl,
      ),
      androidUrl: await getRealtimeConfigValue(
        'force_update_url_android',
        forceAppUpdate.defaultState.androidUrl,
      ),
      lowestVersion: await getRealtimeConfigValue(
        'force_update_current_version',
        device.readableVersion,
      ),
      advertisedVersion: await getRealtimeConfigValue(
        'update_current_version',
        device.readableVersion,
      ),
    });
  } catch {}
};
