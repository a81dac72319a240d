import { DAY } from '../../helpers/timeUnits';
import { cookies } from '../../platform/cookies';
import { keyStore } from '../../platform/keyStore';
import { inTurn } from '../../platform/otherTabs';
import { getCookieDomain } from '../api/getFullUrl';
import type { LinkParams } from './DeepLink';

/** The shop refuses requests whose cookies are too long: together these stay shorter. */
const MOST_BYTES = 2000;
/** A browser keeps some 150 of a shop, and forgets the login's for the next one. */
const MOST_COOKIES = 20;
const KEPT = 'abCookies';

/** What would end the cookie or begin another one; ordinary texts stay as they are. */
const escapeForCookie = (text: string) => text.replace(/[\p{Cc}\s;,]/gu, encodeURIComponent);

/** Those that were set, the oldest first, each with its length. */
type Kept = [name: string, bytes: number][];

const bytesOf = (text: string) => text.replace(/[^\0-\x7f]/g, '???').length;
const sumOf = (kept: Kept) => kept.reduce((sum, [, bytes]) => sum + bytes, 0);

const setCookie = (name: string, value: string, days: number) =>
  cookies
    .set(getCookieDomain(), {
      name,
      value,
      expires: new Date(Date.now() + days * DAY).toISOString(),
    })
    .catch(() => {});

async function addCookies(added: readonly (readonly [name: string, value: string])[]) {
  let kept: Kept = JSON.parse((await keyStore.get(KEPT).catch(() => null)) ?? '[]');
  const dropped: string[] = [];
  for (const cookie of added) {
    const bytes = bytesOf(cookie.join('=; '));
    if (bytes > MOST_BYTES) continue;
    kept = [...kept.filter(([name]) => name !== cookie[0]), [cookie[0], bytes]];
    while (sumOf(kept) > MOST_BYTES || kept.length > MOST_COOKIES) dropped.push(kept.shift()![0]);
  }
  // In this order, so that a page closed on the way leaves none of which nobody knows.
  for (const name of dropped) await setCookie(name, '', -1);
  await keyStore.set(KEPT, JSON.stringify(kept)).catch(() => {});
  for (const [name, value] of added) {
    if (kept.some(([each]) => each === name)) await setCookie(name, value, 7);
  }
}

/** A link may put people into a variant of the shop's tests, for a week. */
export async function setAbCookies(query: LinkParams) {
  const added = Object.entries(query)
    .filter(([name]) => name.startsWith('ab_'))
    .map(([name, value]) => [escapeForCookie(name), escapeForCookie(String(value))] as const);
  // A page may open many links at once, each in a tab of its own.
  if (added.length > 0) await inTurn('abCookies', () => addCookies(added));
}
