/*
 * Renders the studio's screen against a made-up shop answer, and checks that refreshPrices makes
 * it ask again while the second answer brings no second analytics event.
 */
import { act, screen } from '@testing-library/react';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { refreshPrices } from '../../services/prices/forgetPrices';
import { renderScreen } from '../../start/testing/renderScreen';

jest.mock('../../services/analytics/trackAnalyticsEvent', () => ({
  trackAnalyticsEvent: jest.fn(),
}));

test('loads the page with its prices again on return to the app, and reports one visit', async () => {
  // The answer reads this variable at each request, so changing it before the refresh changes what
  // the next request returns.
  let title = 'From £20';
  const { store } = await renderScreen('StudioSelection', {
    answers: { studioGet: () => ({ title, landingPages: [{ title: 'All' }] }) },
  });
  expect(await screen.findAllByText('From £20')).toBeTruthy();
  title = 'From £30';
  await act(() => store.dispatch(refreshPrices()));
  expect(await screen.findAllByText('From £30')).toBeTruthy();
  expect(trackAnalyticsEvent).toHaveBeenCalledTimes(1);
});
