import { Platform } from 'react-native';
import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';
import { appSettings } from '../../platform/appSettings';
import { localPush } from '../../platform/localPush';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import {
  PushNotificationStatus,
  pushNotificationsStatusUpdate,
} from '../../services/push/reportPushNotificationStatus';
import { update } from '../../state/global';
import type { AppThunk } from '../../state/types';
import { finishIntro } from './finishIntro';

/** Keeps the answer, tells the shop, and ends the intro. */
const answer =
  (isAllowed: boolean): AppThunk =>
  (dispatch) => {
    dispatch(finishIntro());
    dispatch(update({ name: 'pushNotificationsPermissionsUserResponse', value: isAllowed }));
    const status = isAllowed ? PushNotificationStatus.OPT_IN : PushNotificationStatus.OPT_OUT;
    pushNotificationsStatusUpdate({ status }).catch(() => {});
  };

/** The system asks only once or twice; after a refusal its settings are the way. */
const offerSettings = (): AppThunk => (dispatch) => {
  const way =
    Platform.OS === 'android' ? 'photo_permission.android' : 'notification_permission.ios';
  BMAlert(
    tr('notification_permission.ios.title'),
    [
      tr(`${way}.description.1`),
      tr(`${way}.description.2`),
      tr('notification_permission.ios.description.3'),
    ].join('\n'),
    [
      { text: tr('photo_permission.change_settings'), onPress: () => appSettings.open() },
      { text: tr('common.cancel'), style: 'cancel', onPress: () => dispatch(answer(false)) },
    ],
    { cancelable: false },
  );
};

export const allowPush = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  trackAnalyticsEvent(AnalyticsEvent.INTRO_NOTIFICATION, { button: 'allow_push' });
  try {
    const hasRefused = getState().global.pushNotificationsPermissionsUserResponse === false;
    // Whoever comes back from the settings may have allowed them there.
    if (hasRefused && !(await localPush.checkPermissions()).alert) {
      dispatch(offerSettings());
      return;
    }
    const isAllowed = Boolean((await localPush.requestPermissions()).alert);
    trackAnalyticsEvent(
      isAllowed
        ? AnalyticsEvent.PUSH_NOTIFICATIONS_POPUP_ALLOW
        : AnalyticsEvent.PUSH_NOTIFICATIONS_POPUP_DONT_ALLOW,
    );
    dispatch(answer(isAllowed));
  } catch {
    // The question could not be put; the screen stays for another try.
  }
};

/** Nothing is kept, so the system may still be asked later. */
export const skipPush = (): AppThunk => (dispatch) => {
  trackAnalyticsEvent(AnalyticsEvent.INTRO_NOTIFICATION, { button: 'skip' });
  dispatch(finishIntro());
};
