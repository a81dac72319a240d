/*
 * Checks how a notification permission becomes a status, and which reports reach the shop. The
 * second test catches the handlers that configurePushNotifications registers and calls them by
 * hand, before and after a login deciding whether the status is sent.
 */
import { Platform } from 'react-native';
import { localPush } from '../../platform/localPush';
import type { PushHandlers } from '../../platform/localPush/types';
import { settings } from '../../settings';
import { loginGuestUser } from '../../state/guest';
import { pass } from '../testing/fakeTime';
import { openFakeShop } from '../testing/openFakeShop';
import { configurePushNotifications } from './configurePushNotifications';
import { pushNotificationStatus } from './reportPushNotificationStatus';

afterEach(() => jest.restoreAllMocks());

// A missing alert counts as undecided on iOS, whereas false is a refusal there; on Android false
// stays undecided.
test.each([
  ['ios', { alert: true }, 1],
  ['ios', { alert: false }, 2],
  ['ios', {}, 0],
  ['android', { alert: true }, 1],
  ['android', { alert: false }, 0],
])('on %s the permission %p counts as status %p', (os, permissions, status) => {
  jest.replaceProperty(Platform, 'OS', os as 'ios');
  expect(pushNotificationStatus(permissions)).toBe(status);
});

test('a notification is reported where a path for it is set, and only with an id', async () => {
  jest.useFakeTimers();
  const { asked, store } = openFakeShop(() => ({ data: {} }));
  let handlers: PushHandlers | undefined;
  // Keeps the handlers instead of registering them, so that the test can play the platform's part.
  jest.spyOn(localPush, 'configure').mockImplementation((given) => {
    handlers = given;
  });
  jest.spyOn(localPush, 'checkPermissions').mockResolvedValue({ alert: true });
  jest.replaceProperty(settings, 'pushNotificationsOpenedPath', '/opened');
  configurePushNotifications({ isReady: Promise.resolve() });
  await pass(1000);
  expect(asked).toEqual([]); // the shop refuses who has no account yet
  store.dispatch(loginGuestUser({ customerId: 1, roleId: 1 }));
  // Configured again because the customer is looked up once per call, when the app is ready and
  // idle.
  configurePushNotifications({ isReady: Promise.resolve() });

  // Of these four calls one sends a request: the opened report with an id. No path is set here for
  // delivered ones, and a missing id stops the others. It precedes the status, which still waits
  // for the idle moment.
  for (const id of ['n1', undefined]) {
    handlers?.onNotification({ id });
    handlers?.onAction({ id });
  }
  await pass(1000);
  jest.useRealTimers();
  expect(
    asked.map(({ url, body }) => [new URL(url).pathname.match(/[^/]+$/)?.[0], JSON.parse(body)]),
  ).toEqual([
    ['opened', expect.objectContaining({ notificationID: 'n1' })],
    ['update', expect.objectContaining({ status: 1 })],
  ]);
});
