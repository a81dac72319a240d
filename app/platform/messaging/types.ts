export interface RemoteNotification {
  data?: Record<string, string | undefined>;
}

/** Notifications from the shop. Without a messaging account there are none, and no token. */
export interface Messaging {
  getToken(): Promise<string | null>;
  /** The notification whose press started the app, if one did. */
  getLaunchNotification(): Promise<RemoteNotification | null>;
  /** Notifications pressed while the app ran. Returns what stops it. */
  onNotificationOpened(callback: (notification: RemoteNotification) => void): () => void;
}
