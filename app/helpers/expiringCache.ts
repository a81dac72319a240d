import { keyStore } from '../platform/keyStore';

const EXPIRY = '-expTime';

/** Numbers and truth values count as empty too, so they are never served from the cache. */
const isEmpty = (value: unknown) =>
  typeof value === 'string'
    ? value === ''
    : typeof value !== 'object' || value === null || Object.keys(value).length === 0;

/** Keeps `data` for `lifetime` milliseconds, also across restarts. */
export async function cacheSet(key: string, data: unknown, lifetime = 0) {
  await keyStore.set(key + EXPIRY, String(Date.now() + lifetime));
  await keyStore.set(key, JSON.stringify({ data }));
}

let removals = 0;

/**
 * Called before something is asked for, it gives the way to keep the answer. One during which entries
 * were removed is not kept: it may tell of what was before.
 */
export function cacheAnswer() {
  const asked = removals;
  return async (key: string, answer: unknown, lifetime: number) => {
    if (!answer || asked !== removals) return;
    // A full phone keeps nothing more, and still has to show what the shop answers.
    await cacheSet(key, answer, lifetime).catch(() => {});
    if (asked !== removals) await keyStore.removeMany([key + EXPIRY, key]).catch(() => {});
  };
}

const isAhead = (time: string | null | undefined) => Number.parseInt(time ?? '', 10) > Date.now();

export const cacheValid = async (key: string) => isAhead(await keyStore.get(key + EXPIRY));

async function readCached(key: string) {
  // Screens wait for it: one way to the store is shorter than two.
  const [expiry, text] = await keyStore.getMany([key + EXPIRY, key]);
  if (!isAhead(expiry)) return undefined;
  let data: unknown;
  try {
    data = text ? JSON.parse(text)?.data : undefined;
  } catch {
    return undefined;
  }
  return isEmpty(data) || !isEmpty((data as { error?: unknown }).error) ? undefined : data;
}

/**
 * Answers from the cache; on a miss, or with `forceRefresh`, from the fetcher, whose answer is
 * then kept. Two reads of the same missing key both fetch.
 */
export function cacheGet<T>(
  key: string,
  lifetime: number,
  fetcher: () => T | Promise<T>,
  forceRefresh?: boolean,
): Promise<T>;
export function cacheGet<T>(key: string): Promise<T | undefined>;
export async function cacheGet<T>(
  key: string,
  lifetime = 0,
  fetcher?: () => T | Promise<T>,
  forceRefresh = false,
) {
  const cached = forceRefresh ? undefined : await readCached(key).catch(() => undefined);
  if (cached !== undefined || !fetcher) return cached as T | undefined;
  const keep = cacheAnswer();
  const fetched = await fetcher();
  await keep(key, fetched, lifetime);
  return fetched;
}

export async function invalidateExpiredCache() {
  const now = Date.now();
  const expiryKeys = (await keyStore.keys()).filter((key) => key.includes(EXPIRY));
  const times = await keyStore.getMany(expiryKeys);
  const expired = expiryKeys.filter((_key, i) => Number.parseInt(times[i] ?? '', 10) < now);
  await keyStore.removeMany(expired.flatMap((key) => [key, key.replace(EXPIRY, '')]));
}

export async function cacheRemoveByPrefix(...prefixes: string[]) {
  removals += 1;
  const keys = await keyStore.keys();
  await keyStore.removeMany(keys.filter((key) => prefixes.some((p) => key.startsWith(p))));
}
