import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { openShopWith } from '../services/testing/openShopWith';
import { networkStatusChanged } from '../state/offline';
import { useShopAnswer } from './useShopAnswer';

test('a refused question is asked again by itself, and its failure seen until then', async () => {
  const { store } = openShopWith({});
  store.dispatch(networkStatusChanged(true));
  jest.useFakeTimers();
  const ask = jest.fn(async (): Promise<string> => {
    throw new Error('no');
  });
  const seen: string[] = [];
  renderHook(
    () => {
      const { loading, result, error } = useShopAnswer('price', ask);
      seen.push(loading ? 'waits' : (result ?? String(error)));
    },
    {
      wrapper: ({ children }: { children: ReactNode }) => (
        <Provider store={store}>{children}</Provider>
      ),
    },
  );
  const wait = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
  await wait(0);
  await wait(9);
  expect(ask).toHaveBeenCalledTimes(1);
  ask.mockResolvedValue('£3');
  await wait(2);
  await wait(1);
  expect([...new Set(seen)]).toEqual(['waits', 'Error: no', '£3']);
  expect(seen.lastIndexOf('waits')).toBeLessThan(seen.indexOf('Error: no'));
  await wait(500);
  expect(ask).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});
