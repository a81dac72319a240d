import { md5 } from 'js-md5';
import { settings } from '../../settings';
import { toShopTime } from '../api/shopClock';
import { currentCustomerId } from './currentUser';
import { getToken } from './tokens';

const LIFETIME = 300;

/**
 * By it the shop's web pages know the customer. It holds the refresh token: only an address of
 * `toShopPage` may get it, and it is neither kept nor logged. Fails for somebody without a login.
 */
export async function getCustomerWebToken() {
  const customerId = currentCustomerId();
  const refreshToken = customerId && (await getToken('refreshToken', customerId));
  if (!refreshToken) throw new Error('There is no login for a web page');
  return `${md5(String(customerId))}${refreshToken}`;
}

/** "YYYY", "MM", "DD", "HH", "mm" and "ss" of the pattern, in Greenwich. */
function writeTime(time: Date, pattern: string) {
  const [YYYY, MM, DD, HH, mm, ss] = time.toISOString().split(/\D/);
  const parts: Record<string, string | undefined> = { YYYY, MM, DD, HH, mm, ss };
  return pattern.replace(/YYYY|MM|DD|HH|mm|ss/g, (part) => parts[part]!);
}

/** The same for a link that the shop takes for five minutes only. */
export async function getWebTokensWithExpiration() {
  const token = await getCustomerWebToken();
  const expiration = Math.floor(toShopTime(Date.now()) / 1000) + LIFETIME;
  const written = writeTime(new Date(expiration * 1000), settings.webTokenTimePattern);
  return { extToken: `${token}${md5(written)}`, extTokenExpirationTs: expiration };
}
