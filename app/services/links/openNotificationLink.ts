import { links } from '../../platform/links';
import type { RemoteNotification } from '../../platform/messaging/types';

/** The system gives the shop's own links back to the app, where `handleDeepLink` gets them. */
export async function openNotificationLink(notification: RemoteNotification | null) {
  const data = notification?.data;
  const link =
    data?.['carousel_elements[0].deep_link_url'] ?? data?.deeplink ?? data?.deep_link_url;
  if (link && (await links.canOpen(link))) await links.open(link);
}
