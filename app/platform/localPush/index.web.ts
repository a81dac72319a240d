import type { LocalPush, PushHandlers, PushPermissions } from './types';

export type * from './types';

const isSupported = () => typeof Notification !== 'undefined';

function toPermissions(permission: NotificationPermission): PushPermissions {
  if (permission === 'default') return {};
  const isAllowed = permission === 'granted';
  return { alert: isAllowed, badge: isAllowed, sound: isAllowed };
}

let handlers: PushHandlers | undefined;

export const localPush = {
  isAskedInIntro: false,
  configure(given) {
    handlers = given;
  },
  checkPermissions: async () => (isSupported() ? toPermissions(Notification.permission) : {}),
  requestPermissions: async () =>
    isSupported() ? toPermissions(await Notification.requestPermission()) : {},
  async show({ title, message }) {
    if (!isSupported() || Notification.permission !== 'granted') return;
    // Some browsers allow the constructor to service workers alone.
    try {
      const notification = new Notification(title, { body: message });
      notification.onclick = () => {
        window.focus();
        handlers?.onAction({ title, message });
      };
    } catch {}
  },
} satisfies LocalPush;
