import { currentCustomerId } from '../login/currentUser';
import { getToken } from '../login/tokens';
import { configureCookie, isCookieConfigured } from './configureCookie';

/** The stored login, for a start at which nobody logs in. */
export async function configureCookieOnce() {
  if (isCookieConfigured()) return;
  const customerId = currentCustomerId();
  const token = await getToken('refreshToken');
  // A login may have come meanwhile, and its token is newer.
  if (isCookieConfigured()) return;
  configureCookie({ refreshToken: { token: token ?? '' }, customer: { customerId } });
}
