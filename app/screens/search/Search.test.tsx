/*
 * Checks that the search screen stops waiting for its opening content and offers to ask again.
 */
import { act, screen } from '@testing-library/react';
import { openLocalShop } from '../../start/testing/openLocalShop';
import { press, renderScreen } from '../../start/testing/renderScreen';

afterEach(() => jest.useRealTimers());

test('who waits too long for a place to begin can ask again', async () => {
  const shop = openLocalShop();
  const answers = { ...shop.answers, searchFallback: () => new Promise<never>(() => {}) };
  // Before the screen is drawn, so that its waiting time runs on these timers.
  jest.useFakeTimers();
  await renderScreen('Search', { answers });
  expect(screen.getByRole('progressbar')).toBeTruthy();
  await act(() => jest.advanceTimersByTimeAsync(11_000));
  expect(screen.queryByRole('progressbar')).toBeNull();
  // Changes the object that renderScreen was given, so the next request gets the local shop's
  // answer.
  answers.searchFallback = shop.answers.searchFallback as typeof answers.searchFallback;
  await press('Try again');
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.getByText('Product Categories')).toBeTruthy();
  expect(screen.queryByText('Try again')).toBeNull();
});
