import { analytics } from '../../platform/analytics';
import { secureStore } from '../../platform/secureStore';
import { getToken, readToken, storeToken } from './tokens';

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(analytics, 'logEvent').mockReturnValue();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/** The secure store, which fails the given number of times before it works. */
function failing(times: number) {
  const entries = new Map([['accessToken', 'earlier']]);
  const attempt = async (work: () => unknown) => {
    if (times-- > 0) throw new Error('locked');
    return work() as never;
  };
  jest.spyOn(secureStore, 'get').mockImplementation((k) => attempt(() => entries.get(k) ?? null));
  jest.spyOn(secureStore, 'set').mockImplementation((k, v) => attempt(() => entries.set(k, v)));
  jest.spyOn(secureStore, 'remove').mockImplementation((k) => attempt(() => entries.delete(k)));
  return entries;
}

async function timed<T>(work: Promise<T>) {
  const start = Date.now();
  let took = 0;
  const done = work.then((result) => {
    took = Date.now() - start;
    return result;
  });
  await jest.runAllTimersAsync();
  return { result: await done, took };
}

test('a token that can be stored at the fifth attempt is stored, a later one leaves no old one', async () => {
  const entries = failing(4);
  expect((await timed(storeToken('accessToken', 'new'))).took).toBe(1000);
  expect(entries.get('accessToken')).toBe('new');

  const others = failing(5);
  await timed(storeToken('accessToken', 'new'));
  expect(others.has('accessToken')).toBe(false);
});

test('only a customer is worth further attempts to read, and a failure is told from no entry', async () => {
  failing(9);
  expect(await timed(getToken('accessToken'))).toEqual({ result: null, took: 0 });
  expect(analytics.logEvent).not.toHaveBeenCalled();

  expect(await timed(readToken('accessToken', 42))).toEqual({ result: undefined, took: 1000 });
  expect(jest.mocked(analytics.logEvent).mock.calls.map(([, params]) => params.attempt)).toEqual([
    1, 2, 3, 4, 5,
  ]);

  failing(0);
  expect((await timed(readToken('refreshToken'))).result).toBeNull();
});
