/*
 * Plays the other tab by calling the listener that `followOtherTabs` registers, then checks whose
 * account the state holds. The steps build on each other: each starts with the customer or guest
 * that the one before left.
 */
import { tr } from '../../localisation/tr';
import { alertStack } from '../../platform/alert/alertStack';
import { uploader } from '../../platform/uploader';
import { loginGuestUser } from '../../state/guest';
import { openFakeShop } from '../testing/openFakeShop';
import { followOtherTabs } from './followOtherTabs';
import type { LoginResult } from './LoginResult';
import { loginNews } from './loginNews';
import { logout } from './logout';

const loginOf = (customerId: number, roleId: number) =>
  ({
    customer: { customerId, roleId },
    refreshToken: { token: `of ${customerId}` },
  }) as LoginResult;

test('a login, a renewal and a logout in another tab are followed here', async () => {
  const shop = openFakeShop(() => ({ data: {} }));
  const configure = jest.spyOn(uploader, 'configure').mockImplementation(() => {});
  const listen = jest.spyOn(loginNews, 'listen');
  const tell = jest.spyOn(loginNews, 'tell');
  followOtherTabs();
  const hear = listen.mock.lastCall![0] as (news: unknown) => Promise<void>;
  const who = () => {
    const { user, guest } = shop.store.getState();
    return [user.user.customerId, guest.user.customerId];
  };

  shop.store.dispatch(loginGuestUser({ customerId: 1, roleId: 1 }));
  // Guest 1 is already here, so the other tab's guest 9 is ignored.
  await hear(loginOf(9, 1));
  expect(who()).toEqual([undefined, 1]);
  const description = tr('error_user_guest.description');
  for (const message of [description, 'Other news']) {
    alertStack.push({ title: '', message, buttons: [], options: {} });
  }
  await hear(loginOf(2, 2));
  expect(alertStack.get().map(({ message }) => message)).toEqual(['Other news']);
  expect(who()).toEqual([2, undefined]);
  // `guestId` is still 1 because the uploader is configured before the state drops the guest.
  expect(configure).toHaveBeenLastCalledWith({ cookie: 'RTC=of 2', customerId: 2, guestId: 1 });

  // Set before the logout, so that timers started by it can be run through below.
  jest.useFakeTimers();
  await hear('logout');
  shop.tokens.set('accessToken', 'of 3'); // which the tabs share
  expect(who()).toEqual([undefined, undefined]);
  // With no account left, the same kind of news that was ignored for guest 9 is now taken over.
  await hear(loginOf(3, 1));
  expect(who()).toEqual([undefined, 3]);
  await jest.advanceTimersByTimeAsync(60_000);
  jest.useRealTimers();
  // Following asks the shop nothing and tells no news, or tabs would keep answering each other.
  expect([shop.asked, tell.mock.calls]).toEqual([[], []]);

  await logout();
  expect(tell.mock.calls).toEqual([['logout']]);
});
