/*
 * Reacts to screen actions in two stages, within one effect per action. First the screen goes to
 * analytics, marketing and the crash log, and a saved or failed action tells the store how that
 * went. Then, if the address list was reached other than by going back and holds nothing yet, the
 * effect waits for the addresses to load and may move on to the form.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { getLeafRouteName, NavigationService } from '../../navigation/NavigationService';
import { analytics } from '../../platform/analytics';
import { crashReports } from '../../platform/crashReports';
import type { StartAppListening } from '../../state/listeners';
import * as shipmentAddresses from '../../state/shipmentAddresses';
import { trackScreenView } from '../marketing/marketing';
import { isScreenAction, type ScreenAction } from './screenShown';

const crashLogLine = ({ type, routeName }: ScreenAction) =>
  ({
    'Navigation/NAVIGATE': `Screen: ${routeName}`,
    'Navigation/BACK': 'Back to previous screen',
    'Navigation/RESTORE': 'Screen history restored',
  })[type];

function recordScreen(action: ScreenAction) {
  const { routeName } = action;
  analytics.logEvent('screen_view', { screen_name: routeName, screen_class: routeName });
  // A screen without a name still goes to analytics and the crash log; only the marketing call is
  // left out.
  if (routeName) trackScreenView(routeName, false);
  crashReports.writeLine(crashLogLine(action));
}

/**
 * The comparison is strict: a `setData` that doesn't mention `isLoading` does not end the wait.
 */
const hasLoaded = (action: UnknownAction): action is ReturnType<typeof shipmentAddresses.setData> =>
  shipmentAddresses.setData.match(action) && action.payload.isLoading === false;

/** Records each screen, and leads from an empty address list straight to the address form. */
export function screenTrackingWatcher(startListening: StartAppListening) {
  startListening({
    matcher: isScreenAction,
    effect: async (action, { dispatch, getState, take }) => {
      const screenName = action.routeName;
      try {
        recordScreen(action);
        dispatch({ type: 'SAGA_SCREEN_STATUS_SAVED', screenName });
      } catch {
        // A failure to record ends here, so the address check below still runs.
        dispatch({ type: 'SAGA_SCREEN_STATUS_FAILED', screenName });
      }

      // A function and not a value, because the route is asked for twice: before the wait and
      // again after it.
      const isListShown = () => getLeafRouteName() === 'ListAddresses';
      if (!isListShown() || action.type === 'Navigation/BACK') return;
      if (getState().shipmentAddresses.list.length > 0) return;
      // The screen asks for them. When none come it says so, and nobody writes theirs once more.
      const [{ payload }] = await take(hasLoaded);
      // They may have gone elsewhere meanwhile.
      if (payload.list?.length === 0 && isListShown()) NavigationService.navigate('EditAddress');
    },
  });
}
