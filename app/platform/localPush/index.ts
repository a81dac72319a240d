import {
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  getPermissionsAsync,
  type NotificationPermissionsStatus,
  requestPermissionsAsync,
  scheduleNotificationAsync,
  setNotificationHandler,
} from 'expo-notifications';
import { Platform } from 'react-native';
import { toPushNotification } from './toPushNotification';
import type { LocalPush, PushPermissions } from './types';

export type * from './types';

function toPermissions({ status, granted, ios }: NotificationPermissionsStatus): PushPermissions {
  if (status === 'undetermined') return {};
  if (!ios) return { alert: granted, badge: granted, sound: granted };
  return {
    alert: ios.allowsAlert ?? granted,
    badge: ios.allowsBadge ?? granted,
    sound: ios.allowsSound ?? granted,
  };
}

const FIRST_ANDROID_THAT_ASKS = 33;

export const localPush = {
  isAskedInIntro: Platform.OS === 'ios' || Number(Platform.Version) >= FIRST_ANDROID_THAT_ASKS,
  configure({ onNotification, onAction }) {
    setNotificationHandler({
      handleNotification: async () => ({
        shouldShowBanner: true,
        shouldShowList: true,
        shouldPlaySound: true,
        shouldSetBadge: true,
      }),
    });
    addNotificationReceivedListener((notification) =>
      onNotification(toPushNotification(notification)),
    );
    addNotificationResponseReceivedListener(({ notification }) =>
      onAction(toPushNotification(notification)),
    );
  },
  checkPermissions: async () => toPermissions(await getPermissionsAsync()),
  requestPermissions: async () =>
    toPermissions(
      await requestPermissionsAsync({
        ios: { allowAlert: true, allowBadge: true, allowSound: true },
      }),
    ),
  async show({ title, message }) {
    await scheduleNotificationAsync({ content: { title, body: message }, trigger: null });
  },
} satisfies LocalPush;
