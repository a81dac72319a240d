import { DAY } from '../../helpers/timeUnits';
import { cookies } from '../../platform/cookies';
import { getCookieDomain } from '../api/getFullUrl';
import type { LinkParams } from './DeepLink';

/** What would end the cookie or begin another one; ordinary texts stay as they are. */
const escapeForCookie = (text: string) => text.replace(/[\p{Cc}\s;,]/gu, encodeURIComponent);

/** A link may put people into a variant of the shop's tests, for a week. */
export async function setAbCookies(query: LinkParams) {
  for (const [name, value] of Object.entries(query)) {
    if (!name.startsWith('ab_')) continue;
    await cookies
      .set(getCookieDomain(), {
        name: escapeForCookie(name),
        value: escapeForCookie(String(value)),
        expires: new Date(Date.now() + 7 * DAY).toISOString(),
      })
      .catch(() => {});
  }
}
