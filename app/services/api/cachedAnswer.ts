import { cacheAnswer, cacheGet } from '../../helpers/expiringCache';
import { getCountry, getLocale } from '../../localisation/locale';

/** The key of what only this country's shop says, in this language and currency. */
export const keyOfShop = (key: string) => `${key} (${getCountry()}, ${getLocale()})`;

/**
 * What the shop says, at most so old. Another country or language has an answer of its own, and one
 * that came after the customer had gone there is not kept: nobody knows whose it is.
 */
export async function cachedAnswer<T>(
  name: string,
  lifetime: number,
  ask: () => Promise<T>,
  force = false,
): Promise<T> {
  const key = keyOfShop(name);
  const cached = force ? undefined : await cacheGet<T>(key).catch(() => undefined);
  if (cached !== undefined) return cached;
  const keep = cacheAnswer();
  const answer = await ask();
  if (key === keyOfShop(name)) await keep(key, answer, lifetime);
  return answer;
}
