import type { Messaging } from './types';

export type * from './types';

/** The shop sends its notifications to phones only. */
export const messaging = {
  getToken: async () => null,
  getLaunchNotification: async () => null,
  onNotificationOpened: () => () => {},
} satisfies Messaging;
