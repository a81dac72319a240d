import {
  addNotificationResponseReceivedListener,
  clearLastNotificationResponse,
  getDevicePushTokenAsync,
  getLastNotificationResponse,
  type NotificationResponse,
} from 'expo-notifications';
import { dataOf } from './dataOf';
import type { Messaging, RemoteNotification } from './types';

export type * from './types';

const toRemote = ({ notification }: NotificationResponse): RemoteNotification => ({
  data: dataOf(notification.request) as RemoteNotification['data'],
});

export const messaging = {
  async getToken() {
    // It fails for an app that was built without a messaging account.
    const token = await getDevicePushTokenAsync().catch(() => null);
    return token ? String(token.data) : null;
  },
  async getLaunchNotification() {
    const response = getLastNotificationResponse();
    if (!response) return null;
    // Else the next start by hand would find it again.
    clearLastNotificationResponse();
    return toRemote(response);
  },
  onNotificationOpened(callback) {
    const subscription = addNotificationResponseReceivedListener((response) =>
      callback(toRemote(response)),
    );
    return () => subscription.remove();
  },
} satisfies Messaging;
