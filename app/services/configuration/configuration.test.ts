/*
 * Checks how live switches and the shop's lists behave when values are odd, late, missing or
 * refused. The database and HTTP calls are replaced by spies, while the code between them and the
 * tested functions is the real one. Late answers and fetched lists live in module variables that
 * nothing here resets, so they outlast a test; the slow switch therefore has a key of its own.
 */
import { act, renderHook } from '@testing-library/react';
import { setLocaleCountry, setLocaleLanguage } from '../../localisation/locale';
import { http } from '../../platform/http';
import { realtimeDatabase } from '../../platform/realtimeDatabase';
import { isAbTestOn } from './abTests';
import { getConfigValue, getConfigValueBasedOnCountry } from './backendConfig';
import { getLocalizedRealtimeConfigValue } from './getLocalizedRealtimeConfigValue';
import { getRealtimeConfigValue } from './getRealtimeConfigValue';
import { isCountryEnabledInRealtimeConfig } from './isCountryEnabledInRealtimeConfig';
import { useLiveAnswer } from './useLiveAnswer';

afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/**
 * Answers every path with the same value; the spy is returned so that a test can check which path
 * was read.
 */
const holds = (value: unknown) =>
  jest.spyOn(realtimeDatabase, 'read').mockImplementation(async () => value);

// Only null or undefined gives way to the default, so an empty text and false stay. The default
// passes through the number parsing too, and letters become NaN instead of the default.
test.each([
  ['0', 1, 'int' as const, 0],
  ['letters', 1, 'int' as const, Number.NaN],
  [null, 1, 'int' as const, 1],
  ['', 'default', undefined, ''],
  [false, true, undefined, false],
])('a live switch that holds %p, with the default %p, reads as expected', async (...row) => {
  const [value, defaultValue, type, expected] = row;
  holds(value);
  expect(await getRealtimeConfigValue<unknown>('key', defaultValue, type)).toBe(expected);
});

test('a live switch that always takes 3 s replaces its default, and is not requested for ever', async () => {
  jest.useFakeTimers();
  // Each read outlasts the 2.5 s limit. The first answer is thus the default; at 3 s the late
  // value is stored and the hook asks again, and that second request times out as well but finds
  // the stored value.
  const read = jest
    .spyOn(realtimeDatabase, 'read')
    .mockImplementation(() => new Promise((resolve) => setTimeout(() => resolve('late'), 3000)));
  const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
  const { result } = renderHook(() =>
    useLiveAnswer('key', () => getRealtimeConfigValue('slow', 'default')),
  );
  await wait(10_000);
  expect(result.current.result).toBe('late');
  // A request that finds a stored value doesn't register as late again, so the hook's count stands
  // still and the reads end.
  const { length } = read.mock.calls;
  await wait(60_000);
  expect(read).toHaveBeenCalledTimes(length);
});

test('a live switch that fails or takes longer than 2.5 s has its default', async () => {
  jest.useFakeTimers();
  const read = jest.spyOn(realtimeDatabase, 'read').mockRejectedValue(new Error('refused'));
  expect(await getRealtimeConfigValue('key', 'default')).toBe('default');

  read.mockImplementation(
    () => new Promise((resolve) => setTimeout(() => resolve('too late'), 3000)),
  );
  const onValue = jest.fn();
  getRealtimeConfigValue('key', 'default').then(onValue);
  // One millisecond short of the limit nothing is known yet. The next step passes both 2.5 s and 3
  // s, and the late text must not replace the default already given.
  await jest.advanceTimersByTimeAsync(2499);
  expect(onValue).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1000);
  expect(onValue.mock.calls).toEqual([['default']]);
});

// A locale is looked up in the lists of codes, and the entry's own name goes into the path. One
// that is in no list, such as "ja", puts the word "null" there.
test.each([
  ['de-AT', 'de-DE'],
  ['da', 'dk-DK'],
  ['ja', 'null'],
])('the locale %s reads the texts of %s', async (locale, path) => {
  const read = holds('text');
  setLocaleLanguage(locale);
  await getLocalizedRealtimeConfigValue('title', 'sale', '');
  expect(read).toHaveBeenCalledWith(`/config/sale/${path}/title`);
});

// The text is split at commas and compared exactly, so " DE" with its blank and "de" both miss.
// Caching is off, or a row could get the list of the row before.
test.each([
  ['GB,DE', true],
  ['GB, DE', false],
  ['gb,de', false],
  [true, false],
])('of the country list %p Germany is a part: %p', async (list, expected) => {
  holds(list);
  setLocaleCountry('DE');
  expect(await isCountryEnabledInRealtimeConfig('key', false)).toBe(expected);
});

test("the shop's lists are asked for once at a time, and again only while empty", async () => {
  let data: unknown = { items: [] };
  const request = jest
    .spyOn(http, 'request')
    .mockImplementation(async () => ({ ok: true, json: async () => ({ data }) }) as Response);

  expect(await Promise.all([getConfigValue('a'), getConfigValue('b')])).toEqual([
    undefined,
    undefined,
  ]);
  expect(request).toHaveBeenCalledTimes(1);

  // The first answer was an empty list, so the next question asks again; once filled, the list
  // serves both countries without a third request.
  data = {
    items: [
      { key: 'countries', value: ['DE', 'AT'] },
      { key: 'on', value: true },
    ],
  };
  setLocaleCountry('AT');
  expect(await getConfigValueBasedOnCountry('countries')).toBe(true);
  setLocaleCountry('GB');
  expect(await getConfigValueBasedOnCountry('countries')).toBe(false);
  expect(await getConfigValueBasedOnCountry('on')).toBe(false);
  expect(request).toHaveBeenCalledTimes(2);

  request.mockRejectedValueOnce(new TypeError('Network request failed'));
  expect(await isAbTestOn('trim')).toBe(false);
  // The failed fetch left the list empty, so it is requested again. The first of two entries with
  // one name counts, and "on" is not "On".
  data = {
    abTests: [
      { name: 'trim', value: 'On' },
      { name: 'trim', value: 'Off' },
      { name: 'foil', value: 'on' },
    ],
  };
  expect([await isAbTestOn('trim'), await isAbTestOn('foil')]).toEqual([true, false]);
});
