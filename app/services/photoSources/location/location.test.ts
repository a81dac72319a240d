/*
 * Checks what is asked of the geocoding service, how its answer becomes a place, and how look-ups
 * are shared and queued, all with a mocked `http.request`. The queue and the time of the last
 * refusal live in the modules and outlast a test. The test of the pause therefore has to stay
 * last: after it, `getLocation` would reject for the rest of a real minute.
 */
import { http } from '../../../platform/http';
import { openFakeShop } from '../../testing/openFakeShop';
import { checkLocationData, checkLocationDataPromise } from './checkLocationData';
import { getLocation } from './getLocation';

const component = (type: string, short_name: string, long_name = short_name) => ({
  types: [type, 'political'],
  short_name,
  long_name,
});

const answerWith = (json: unknown) =>
  jest.mocked(http.request).mockResolvedValue({ json: async () => json } as Response);

let store: ReturnType<typeof openFakeShop>['store'];
beforeEach(() => {
  // The look-up test counts the places in the store, so each test starts with a new one, and with
  // no calls counted.
  ({ store } = openFakeShop(() => ({})));
  jest.mocked(http.request).mockClear();
});

// The first matching component wins, whichever of the two types it has: Vestland stands before
// Bergen and is taken. " City" and " County" are cut off.
test.each([
  [[[component('locality', 'Oslo City')]], 'Oslo'],
  [[[component('administrative_area_level_1', 'Nordland County')]], 'Nordland'],
  [
    [[component('administrative_area_level_1', 'Vestland')], [component('locality', 'Bergen')]],
    'Vestland',
  ],
])('a town without what it is called by officials', async (results, city) => {
  answerWith({ results: results.map((address_components) => ({ address_components })) });
  // The address is the space that joins street and number, left over when both are missing.
  expect(await getLocation(1, 2, 'no')).toEqual({
    address: ' ',
    city,
    country: '',
    postal_code: '',
  });
});

test('of several answers the last names street and country', async () => {
  const first = [component('route', 'A'), component('country', 'NO', 'Norway')];
  const last = [
    component('route', 'Kaien'),
    component('street_number', '7'),
    component('country', 'SE', 'Sweden'),
    component('postal_code', '123'),
  ];
  // The components of both results are joined before the search, so Kaien replaces A and Sweden
  // replaces Norway.
  answerWith({ results: [{ address_components: first }, { address_components: last }] });
  expect(await getLocation(59.9139, 10.7522, 'en-GB')).toEqual({
    address: 'Kaien 7',
    city: '',
    country: 'Sweden',
    postal_code: '123',
  });
  expect(String(jest.mocked(http.request).mock.calls[0]?.[0])).toMatch(
    /\/maps\/api\/geocode\/json\?latlng=59.9139,10.7522&language=en-GB&sensor=true$/,
  );
});

test('photos of one place share a look-up, and few are made at a time', async () => {
  const waiting: (() => void)[] = [];
  // Each request hangs until its entry in `waiting` is called, so the length of that list is the
  // number of requests open at once.
  jest.mocked(http.request).mockImplementation(async () => {
    await new Promise<void>((go) => waiting.push(go));
    const address_components = [component('locality', 'Ghent'), component('country', 'BE')];
    return { json: async () => ({ results: [{ address_components }] }) } as Response;
  });
  const photo = (latitude: number) => ({ location: { latitude, longitude: 3 } });
  // Thirty photos at ten latitudes, 1 to 10: those at 0, 10 and 20 all get latitude 1 and share
  // one look-up.
  for (let at = 0; at < 30; at++) checkLocationData(photo(1 + (at % 10)));
  let most = 0;
  for (let answered = 0; answered < 10; answered++) {
    // A turn of the timer lets settled promises run on, so that a freed slot has gone to the next
    // look-up before the requests are counted.
    await new Promise((go) => setTimeout(go));
    most = Math.max(most, waiting.length);
    waiting.shift()?.();
  }
  await new Promise((go) => setTimeout(go));
  expect(most).toBe(4);
  expect(http.request).toHaveBeenCalledTimes(10);
  expect(Object.keys(store.getState().location)).toHaveLength(10);

  // The place is known by now, so the number of requests is still ten below.
  expect(await checkLocationDataPromise(photo(2))).toEqual({
    location: { latitude: 2, longitude: 3, city: 'Ghent', country: 'BE', address: ' ' },
  });
  const atEquator = photo(0);
  expect(await checkLocationDataPromise(atEquator)).toBe(atEquator);
  expect(http.request).toHaveBeenCalledTimes(10);
});

test('when the service wants a pause, nobody asks it for a minute', async () => {
  jest.useFakeTimers({ now: Date.now() });
  const refusal = { status: 'OVER_QUERY_LIMIT', results: [] };
  answerWith(refusal);
  await expect(getLocation(1, 1, 'en')).rejects.toEqual(refusal);
  // 59 seconds still lie within the minute, so the rejection comes without a request and without
  // the `results` of the service's own answer. Two more make 61, and the service is asked again.
  jest.advanceTimersByTime(59_000);
  await expect(getLocation(1, 1, 'en')).rejects.toEqual({ status: 'OVER_QUERY_LIMIT' });
  expect(http.request).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(2000);
  answerWith({ status: 'ZERO_RESULTS', results: [] });
  expect(await getLocation(1, 1, 'en')).toBeUndefined();
  jest.useRealTimers();
});
