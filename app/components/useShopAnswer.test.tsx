/*
 * Follows useShopAnswer through silence, refusal, retry and refresh, on fake time. Each render
 * adds an entry to `seen`: 'waits', the result, or the error as text, so a test can check the
 * order of what was shown as well as the last state. `wait` moves the clock inside act; a wait of
 * 0 lets settled promises reach the hook without any time passing.
 */
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { openShopWith } from '../services/testing/openShopWith';
import { networkStatusChanged } from '../state/offline';
import { useShopAnswer } from './useShopAnswer';

afterEach(() => jest.useRealTimers());

function renderAnswer(ask: () => Promise<string>) {
  const { store } = openShopWith({});
  store.dispatch(networkStatusChanged(true));
  jest.useFakeTimers();
  const seen: string[] = [];
  const { result: hook, rerender } = renderHook(
    ({ version }) => {
      const { loading, result, error, retry } = useShopAnswer('price', ask, version);
      seen.push(loading ? 'waits' : (result ?? String(error)));
      return retry;
    },
    {
      initialProps: { version: 'first' },
      wrapper: ({ children }: { children: ReactNode }) => (
        <Provider store={store}>{children}</Provider>
      ),
    },
  );
  const wait = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
  const refresh = () => rerender({ version: 'second' });
  return { store, seen, wait, refresh, retry: () => act(() => hook.current()) };
}

test('a silent shop is told of, and asked again when the connection is back', async () => {
  const ask = jest.fn(() => new Promise<string>(() => {}));
  const { store, seen, wait } = renderAnswer(ask);
  await wait(9);
  expect(seen.at(-1)).toBe('waits');
  // The limit lies between 9 and 11 seconds. Silence gives no error from the question itself, so
  // no timer repeats it; here the return of the connection does.
  await wait(2);
  expect(seen.at(-1)).toBe('Error');
  expect(ask).toHaveBeenCalledTimes(1);
  ask.mockResolvedValue('£3');
  act(() => void store.dispatch(networkStatusChanged(false)));
  act(() => void store.dispatch(networkStatusChanged(true)));
  await wait(1);
  expect(seen.at(-1)).toBe('£3');
});

test('a refused question is asked again by itself, and its failure seen until then', async () => {
  const ask = jest.fn(async (): Promise<string> => {
    throw new Error('no');
  });
  const { seen, wait } = renderAnswer(ask);
  await wait(0);
  // The first repeat is due 10 seconds after the failure: not yet at 9, but by 11.
  await wait(9);
  expect(ask).toHaveBeenCalledTimes(1);
  ask.mockResolvedValue('£3');
  await wait(2);
  await wait(1);
  expect([...new Set(seen)]).toEqual(['waits', 'Error: no', '£3']);
  // The repeat runs behind the failure: once the error is shown, 'waits' does not come back.
  expect(seen.lastIndexOf('waits')).toBeLessThan(seen.indexOf('Error: no'));
  await wait(500);
  expect(ask).toHaveBeenCalledTimes(2);
});

test('shows that it loads again after a retry, and ignores the response to the first request', async () => {
  const responses: ((price: string) => void)[] = [];
  const ask = () => new Promise<string>((resolve) => responses.push(resolve));
  const { seen, wait, retry } = renderAnswer(ask);
  await wait(11);
  expect(seen.at(-1)).toBe('Error');
  retry();
  expect(seen.at(-1)).toBe('waits');
  await wait(9);
  // The retry has changed the key, so this answer to the first attempt must not be shown. The
  // second one still counts after it was called late.
  responses[0]?.('£2');
  await wait(0);
  expect(seen.at(-1)).toBe('waits');
  await wait(2);
  expect(seen.at(-1)).toBe('Error');
  responses[1]?.('£3');
  await wait(0);
  expect(seen.at(-1)).toBe('£3');
});

test('keeps the earlier result after a failed refresh, and requests it again by itself', async () => {
  const ask = jest.fn(async () => '£2');
  const { seen, wait, refresh } = renderAnswer(ask);
  await wait(0);
  const failure = new Error('no');
  // Two refusals: one for the refresh, one for its first repeat. The long waits below go one
  // second past the pauses of 10 and 20 seconds.
  ask.mockRejectedValueOnce(failure).mockRejectedValueOnce(failure).mockResolvedValue('£3');
  refresh();
  for (const pause of [0, 11, 0]) await wait(pause);
  expect(ask).toHaveBeenCalledTimes(3);
  expect(seen.at(-1)).toBe('£2');
  for (const pause of [21, 0]) await wait(pause);
  expect([...new Set(seen)]).toEqual(['waits', '£2', '£3']);
});
