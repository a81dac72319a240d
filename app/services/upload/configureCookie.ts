import { uploader } from '../../platform/uploader';
import { currentGuestId } from '../login/currentUser';
import type { LoginResult } from '../login/LoginResult';

let isConfigured = false;

/** Whether the uploader knows a login, the stored one or a new one, since the app was started. */
export const isCookieConfigured = () => isConfigured;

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
