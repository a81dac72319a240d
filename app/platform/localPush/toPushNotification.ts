import type { Notification } from 'expo-notifications';
import { dataOf } from '../messaging/dataOf';
import type { PushNotification } from './types';

/** The id is the shop's, which it puts into the data: the system's own would tell it nothing. */
export function toPushNotification({ request }: Notification): PushNotification {
  const { title, body } = request.content;
  const data = dataOf(request);
  return {
    id: data?.id === undefined ? undefined : String(data.id),
    title: title ?? undefined,
    message: body ?? undefined,
    data,
  };
}
