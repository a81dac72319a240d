/*
 * Taps the slides of a banner that runs on a store with a pretended shop, and checks which opener
 * is called, which events are tracked and when the notice appears. `open` sets all of this up and
 * returns the list of tracked names, which fills as slides are tapped.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { links } from '../../../platform/links';
import * as analytics from '../../../services/analytics/trackAnalyticsEvent';
import { openWebPage } from '../../../services/links/openWebPage';
import { settle } from '../../../services/testing/fakeTime';
import { openShopWith } from '../../../services/testing/openShopWith';
import type { CreatePromotion } from '../../../state/contentfulCreate';
import * as contentfulCreate from '../../../state/contentfulCreate';
import { RotatingPromotionsBanner } from './RotatingPromotionsBanner';

// The banner is rendered without a navigator, so the focus is given here; true keeps the carousel
// running.
jest.mock('@react-navigation/native', () => ({ useIsFocused: () => true }));
jest.mock('../../../services/links/openWebPage', () => ({ openWebPage: jest.fn() }));

const web = 'https://shop.example/sale';
/**
 * Two promotions are named 'app' so that the lookup by name shows: "Old" stands fourth but is
 * tracked as 2.
 */
const promotions: CreatePromotion[] = [
  { name: 'web', text: 'Web', referenceUrl: web },
  { name: 'app', text: 'App', referenceUrl: `brightmoor://web?link=${web}` },
  { name: 'good', text: 'Good', voucher: { code: 'GOOD', discount: 20 } },
  { name: 'app', text: 'Old', voucher: { code: 'OLD', discount: 20 } },
];

/** The first of a slide's copies is as good as the slide. */
const tap = (text: string) => act(async () => fireEvent.click(screen.getAllByText(text)[0]!));

/**
 * `vouchers` maps a code to the shop's answer. A code that isn't in it, such as OLD, gets
 * undefined.
 */
function open(vouchers: Record<string, unknown> = {}) {
  const { store, login } = openShopWith({
    cartGet: () => ({}),
    cartVoucherAdd: ({ json }) => vouchers[String(json.code)],
  });
  login({ customerId: 42 });
  store.dispatch(contentfulCreate.setData({ promotions }));
  const events: string[] = [];
  jest.spyOn(analytics, 'trackAnalyticsEvent').mockImplementation((name) => {
    events.push(name);
  });
  render(
    <Provider store={store}>
      <RotatingPromotionsBanner />
    </Provider>,
  );
  return events;
}

// Puts the real functions back, so that spies from one test don't reach into the next.
afterEach(() => jest.restoreAllMocks());

test('a web address opens in the app, and an app link that carries one opens as a link', async () => {
  const follow = jest.spyOn(links, 'open').mockResolvedValue();
  const events = open();
  await tap('Web');
  expect(openWebPage).toHaveBeenCalledWith(web);
  await tap('App');
  expect(follow.mock.calls).toEqual([[`brightmoor://web?link=${web}`]]);
  await tap('Old');
  expect(events).toEqual(['rotating_banner_1', 'rotating_banner_2', 'rotating_banner_2']);
});

test('says that a discount was added only when the shop took it', async () => {
  open({ GOOD: { status: true } });
  const added = () => screen.queryAllByText('Discount added to your account').length > 0;
  await tap('Old');
  // Lets the request finish first. Without it the notice could be absent merely because no answer
  // had come yet.
  await act(settle);
  expect(added()).toBe(false);
  await tap('Good');
  await screen.findAllByText('Discount added to your account');
});
