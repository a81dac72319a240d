import type { NotificationRequest } from 'expo-notifications';

/** What the shop sent with a notification: iOS hands it over with the trigger alone. */
export function dataOf({ trigger, content }: NotificationRequest) {
  const payload = trigger && 'payload' in trigger ? trigger.payload : undefined;
  return payload ?? content.data;
}
