/*
 * Plays through the loss and return of the shop, and the life of a named lock, on fake timers.
 * Requests are mocked, so each test decides what the shop answers and how much time passes.
 */
import { http } from '../../platform/http';
import { getNamedLock } from '../locks/getNamedLock';
import { checkState, extendReduxOfflineNetworkDetector } from './networkDetector';

jest.mock('../../platform/http', () => ({ http: { request: jest.fn() } }));
jest.mock('../api/getFullUrl', () => ({ getFullUrl: (path: string) => path }));

const request = jest.mocked(http.request);

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('while the shop is away it is asked every 10 seconds, in one series', async () => {
  const reported: unknown[] = [];
  // Filled by the callback below, which lets the test report as the platform does.
  let platform: (status: never) => void = () => {};
  extendReduxOfflineNetworkDetector((report) => {
    platform = report;
  })((status) => reported.push(status));

  platform({ online: false } as never);
  await jest.advanceTimersByTimeAsync(20_000);
  expect(request).not.toHaveBeenCalled();

  request.mockRejectedValue(new TypeError('Network request failed'));
  const heard = jest.fn();
  // Two checks at once make two requests but start one series: ten seconds later there are three
  // requests, not four.
  await Promise.all([checkState(heard), checkState(heard)]);
  expect(heard.mock.calls).toEqual([[false], [false]]);
  await jest.advanceTimersByTimeAsync(10_000);
  expect(request).toHaveBeenCalledTimes(3);

  request.mockResolvedValue({ status: 503 } as Response); // any answer will do
  // The fourth request gets an answer, and even a 503 ends the series, so the remaining 20 seconds
  // add none.
  await jest.advanceTimersByTimeAsync(30_000);
  expect(request).toHaveBeenCalledTimes(4);
  expect(reported).toEqual([{ online: false }, false, false, false, true]);
});

test('a lock keeps others out until it is freed or its time is over', () => {
  const lock = getNamedLock('test');
  expect(lock.lock(5000)).toBe(true);
  jest.advanceTimersByTime(4000);
  // The name leads to the same lock, still held after 4 of its 5 seconds.
  expect(getNamedLock('test').lock(5000)).toBe(false);
  jest.advanceTimersByTime(1000);
  expect(lock.isLocked()).toBe(false);

  lock.lock(5000);
  lock.unlock();
  // Taken without a time, the lock outlasts the 5 seconds of the one freed before it.
  lock.lock();
  jest.advanceTimersByTime(5000);
  expect(lock.isLocked()).toBe(true);
});
