import { whenIdle } from '../../helpers/whenIdle';
import { localPush } from '../../platform/localPush';
import type { PushNotification } from '../../platform/localPush/types';
import { settings } from '../../settings';
import { apiRequest } from '../api/apiRequest';
import { getFullUrl } from '../api/getFullUrl';
import { currentCustomerId } from '../login/currentUser';
import { reportCurrentPushStatus } from './reportPushNotificationStatus';

const reportTo =
  (path: string) =>
  ({ id }: PushNotification) => {
    if (!id || !path) return;
    apiRequest(getFullUrl(path), JSON.stringify({ notificationID: id }), { method: 'POST' }).catch(
      () => {},
    );
  };

/** Once per start: listens to notifications and tells the shop whether they are allowed. */
export function configurePushNotifications(store: { isReady: Promise<unknown> }) {
  localPush.configure({
    onNotification: reportTo(settings.pushNotificationsDeliveredPath),
    onAction: reportTo(settings.pushNotificationsOpenedPath),
  });
  // A browser needs 30 ms to tell the permission, just when the first screen is to be drawn.
  store.isReady.then(() =>
    whenIdle(() => {
      // The shop knows nobody yet: the first login reports it, too.
      if (currentCustomerId()) reportCurrentPushStatus();
    }),
  );
}
