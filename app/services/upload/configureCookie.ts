import { uploader } from '../../platform/uploader';
import { currentCustomerId, currentGuestId } from '../login/currentUser';
import type { LoginResult } from '../login/LoginResult';
import { getToken } from '../login/tokens';

/** Whether the uploader knows a login, the stored one or a new one, since the app was started. */
let isConfigured = false;

/** Stops uploads until the next login: the old one's cookie would bring photos into its gallery. */
export function forgetCookie() {
  uploader.configure({ cookie: '' });
  isConfigured = true;
}

/** Lets the uploader, which sends requests of its own, do so as this customer. */
export function configureCookie({
  refreshToken,
  customer,
}: {
  refreshToken: LoginResult['refreshToken'];
  customer: { customerId?: number };
}) {
  uploader.configure({
    cookie: `RTC=${refreshToken.token}`,
    customerId: customer.customerId,
    guestId: currentGuestId(),
  });
  isConfigured = true;
}

/** Gives the uploader the stored login, unless it already has one. */
export async function configureCookieOnce() {
  if (isConfigured) return;
  const customerId = currentCustomerId();
  const token = await getToken('refreshToken');
  // A login may have come meanwhile, and its token is newer.
  if (isConfigured) return;
  configureCookie({ refreshToken: { token: token ?? '' }, customer: { customerId } });
}
