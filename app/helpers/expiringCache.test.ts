/*
 * Checks the cache against the app's key store: how long entries live, which values are refused,
 * and what happens when storage fails or entries are removed during a fetch. An entry takes two
 * keys, its data and its expiry time, which explains the key counts below. The store is shared by
 * the tests, so it is emptied before each one.
 */
import { keyStore } from '../platform/keyStore';
import {
  cacheGet,
  cacheRemoveByPrefix,
  cacheSet,
  cacheValid,
  invalidateExpiredCache,
} from './expiringCache';
import { HOUR } from './timeUnits';

beforeEach(async () => keyStore.removeMany(await keyStore.keys()));
afterEach(() => jest.useRealTimers());

test('an answer is kept for its lifetime, then fetched again', async () => {
  jest.useFakeTimers({ now: 1_000_000 });
  const fetcher = jest.fn(async () => ({ items: [1] }));
  await cacheGet('key', HOUR, fetcher);
  jest.setSystemTime(1_000_000 + HOUR - 1);
  expect(await cacheGet('key', HOUR, fetcher)).toEqual({ items: [1] });
  expect(await cacheGet('key')).toEqual({ items: [1] });
  expect(fetcher).toHaveBeenCalledTimes(1);

  // Forcing a fetch also renews the lifetime, which now ends one millisecond before the time set
  // next.
  await cacheGet('key', HOUR, fetcher, true);
  expect(fetcher).toHaveBeenCalledTimes(2);
  jest.setSystemTime(1_000_000 + 2 * HOUR);
  expect(await cacheValid('key')).toBe(false);
  expect(await cacheGet('key')).toBeUndefined();
});

// Writing succeeds for these values; it is the read that turns them down.
test.each([[[]], [5], [true], [{ error: { code: 'X' } }]])('%j is never served', async (value) => {
  await cacheSet('key', value, HOUR);
  expect(await cacheGet('key')).toBeUndefined();
});

test('a damaged entry is a miss', async () => {
  await cacheSet('key', 'text', HOUR);
  // The expiry stays valid, so the read gets as far as parsing the cut-off text.
  await keyStore.set('key', '{"data":"te');
  expect(await cacheGet('key', HOUR, () => 'new')).toBe('new');
});

test('an empty answer is given back but not kept, a failure reaches the caller', async () => {
  expect(await cacheGet('key', HOUR, () => null)).toBeNull();
  await expect(cacheGet('key', HOUR, () => Promise.reject(new Error('no')))).rejects.toThrow('no');
  expect(await keyStore.keys()).toEqual([]);
});

test('an answer arrives although the storage fails', async () => {
  const failure = async () => Promise.reject(new Error('full'));
  const failing = [jest.spyOn(keyStore, 'get'), jest.spyOn(keyStore, 'set')];
  for (const call of failing) call.mockImplementation(failure);
  // The failed read counts as a miss, and the failed write is swallowed.
  expect(await cacheGet('key', HOUR, () => 'answer')).toBe('answer');
  for (const call of failing) call.mockRestore();
});

test('what was asked for before entries were removed is not kept', async () => {
  let answer = (_price: object) => {};
  const price = new Promise<object>((resolve) => {
    answer = resolve;
  });
  const asked = cacheGet('getPrices', HOUR, () => price);
  // Lets the cache read finish and the fetch begin. Without this pause the removal would come
  // before the fetch notes its starting point, and the old answer would be kept.
  await new Promise((resolve) => setTimeout(resolve));
  await cacheRemoveByPrefix('getPrices');
  answer({ of: 'before the voucher' });
  expect(await asked).toEqual({ of: 'before the voucher' });
  expect(await cacheGet('getPrices')).toBeUndefined();
});

test('the purge removes what has expired, the prefix what it names', async () => {
  // A negative lifetime stores an entry that has already expired.
  await cacheSet('old', 'a', -1);
  await cacheSet('getDesigns-1', 'b', HOUR);
  await cacheSet('getDesignsLimited-1', 'c', HOUR);
  await cacheSet('getFilters', 'd', HOUR);
  await invalidateExpiredCache();
  // Four entries make eight keys, and the purge takes the two of the expired one.
  expect(await keyStore.keys()).toHaveLength(6);
  await cacheRemoveByPrefix('getDesigns');
  // The prefix also catches the longer name getDesignsLimited, and the expiry keys go along
  // because they start with the same text.
  expect(await keyStore.keys()).toEqual(['getFilters-expTime', 'getFilters']);
});
