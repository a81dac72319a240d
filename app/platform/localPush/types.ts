/** A field is absent while the customer has not been asked. */
export interface PushPermissions {
  alert?: boolean;
  badge?: boolean;
  sound?: boolean;
}

export interface PushNotification {
  id?: string;
  title?: string;
  message?: string;
  data?: Record<string, unknown>;
}

export interface PushHandlers {
  onNotification(notification: PushNotification): void;
  /** The customer pressed a notification or one of its buttons. */
  onAction(notification: PushNotification): void;
}

export interface LocalPush {
  /** Whether the intro ends with the question: else no notification would ever appear. */
  isAskedInIntro: boolean;
  /** Asks for nothing: see `requestPermissions`. */
  configure(handlers: PushHandlers): void;
  checkPermissions(): Promise<PushPermissions>;
  requestPermissions(): Promise<PushPermissions>;
  /** Shows a notification now. Without permission nothing appears. */
  show(notification: { title: string; message: string }): Promise<void>;
}
