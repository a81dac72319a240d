/*
 * Moves a fake clock to check the limit of 10 seconds, and that a new key starts it afresh.
 */
import { act, renderHook } from '@testing-library/react';
import { useIsLate } from './useIsLate';

test('who asks again gets as much patience again; an answer ends the waiting', () => {
  jest.useFakeTimers();
  const { result, rerender } = renderHook(useIsLate, { initialProps: 'price' as string | null });
  const wait = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));
  wait(9);
  expect(result.current).toBe(false);
  wait(2);
  expect(result.current).toBe(true);
  rerender('price, again');
  expect(result.current).toBe(false);
  // By the end 18 seconds have passed since the second question, but the null key has stopped its
  // timer.
  wait(9);
  rerender(null);
  wait(9);
  expect(result.current).toBe(false);
  jest.useRealTimers();
});
