/*
 * Tests the line about delivery costs and the block of last order dates against a pretended shop.
 * Two helpers, one for each component, open the shop with chosen answers, render inside its store
 * and wait for the first answers; the tests then read the text of the whole page. As answers are
 * kept beyond a single test, those that need a fresh question use a product id of their own.
 */
import { act, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { setLocaleCountry } from '../../localisation/locale';
import { realtimeDatabase } from '../../platform/realtimeDatabase';
import { fetchConfig } from '../../services/configuration/backendConfig';
import { settle as goOn } from '../../services/testing/fakeTime';
import { openShopWith } from '../../services/testing/openShopWith';
import * as bmPlus from '../../state/bmPlus';
import { networkStatusChanged } from '../../state/offline';
import { LastOrderDateBlock } from './LastOrderDateBlock';
import { ShipmentPriceInfo } from './ShipmentPriceInfo';

// There is no navigation container around the rendered components, so the hook they call is
// replaced.
jest.mock('@react-navigation/native', () => ({ useNavigation: () => ({ navigate: jest.fn() }) }));

type Answers = Parameters<typeof openShopWith>[0];

beforeEach(() => {
  setLocaleCountry('GB');
  // Every country has every switch.
  jest.spyOn(realtimeDatabase, 'read').mockResolvedValue('GB,DE,XX');
});
afterEach(() => jest.restoreAllMocks());

const shown = () => document.body.textContent;
/**
 * Wrapped in act, so that the state changes caused by arriving answers are in the DOM before the
 * next expectation.
 */
const settle = () => act(goOn);

const shipment = { categoryId: 1, currency: 'EUR' };
/**
 * One piece costs 4 and two cost 6. There is no entry for three, which the first test relies on.
 */
const priceList = {
  products: [
    {
      prices: [
        { q: 1, p: 4 },
        { q: 2, p: 6 },
      ],
    },
  ],
};

/**
 * The given answers are spread last and so replace the default price list. The returned order
 * function draws the same tree with another quantity, which updates the mounted component instead
 * of mounting a new one.
 */
async function openShipment(
  answers: Answers,
  countryId = 'GB',
  productId = 2,
  productTypeId?: number,
) {
  const shop = openShopWith({ categoryShipmentPriceList: () => priceList, ...answers });
  const draw = (quantity: number) => (
    <Provider store={shop.store}>
      <ShipmentPriceInfo data={{ ...shipment, productId, productTypeId, countryId, quantity }} />
    </Provider>
  );
  const { rerender } = render(draw(1));
  await settle();
  return { ...shop, order: (quantity: number) => rerender(draw(quantity)) };
}

test('the price of delivery follows the quantity, and no late answer replaces it', async () => {
  const { order } = await openShipment({});
  expect(shown()).toMatch(/Estimated shipping:.*4,00/);
  // Three changes without a pause: whatever comes in for one piece must not stand when the last
  // order is for two, hence 6,00.
  order(2);
  order(1);
  order(2);
  await settle();
  expect(shown()).toMatch(/6,00/);
  // Without a price for three pieces, and without a membership, the row renders null and the page
  // is empty.
  order(3);
  await settle();
  expect(shown()).toBe('');
});

test('what is cut to a wall names no price of delivery: it is free for most walls', async () => {
  // Type 177 counts as wallpaper, so the estimate is left out while the VAT note beside it stays.
  await openShipment({}, 'GB', 2, 177);
  expect(shown()).toBe('incl. VAT');
});

test('a price of delivery that the shop refused is asked for again', async () => {
  // With advanceTimers the fake clock also moves along with real time, so awaited work doesn't
  // hang.
  jest.useFakeTimers({ advanceTimers: true });
  let answer = (): object => {
    throw new Error('busy');
  };
  // The shop gets a wrapper and not the function itself, so that the assignment further down
  // reaches questions asked later.
  await openShipment({ categoryShipmentPriceList: () => answer() }, 'GB', 3);
  await act(() => jest.advanceTimersByTimeAsync(9000));
  expect(shown()).toBe('');
  answer = () => priceList;
  // Together with the 9 seconds before, 20 have passed, within which the question must have been
  // put again.
  await act(() => jest.advanceTimersByTimeAsync(11_000));
  await settle();
  jest.useRealTimers();
  expect(shown()).toMatch(/4,00/);
});

// The caret in two patterns proves that no figure stands before the text: a member's price row is
// skipped, and a German gets the link instead.
test.each([
  ['Germans read that it comes on top', 'DE', {}, /^Free with/],
  ['others read the price', 'GB', {}, /4,00/],
  ['members pay nothing', 'GB', { isSubscribed: true }, /^Free shipping available at checkout/],
])('%s', async (_name, country, status, text) => {
  const plusAccountStatus = () => ({ isBmPlusFeatureEnabled: true, ...status });
  await openShipment({ plusAccountStatus }, country);
  expect(shown()).toMatch(text);
  expect(screen.getByLabelText('Brightmoor Plus')).toBeTruthy();
});

test('a member of the earlier scheme reads how long it lasts', async () => {
  const plusAccountStatus = () => ({ isBmPlusFeatureEnabled: true, isSubscribed: true });
  const { store } = await openShipment({ plusAccountStatus });
  // Dispatches the days left straight to the store: 5 must be announced, while 0 falls back to the
  // general sentence.
  const say = (expirationDays: number) =>
    act(async () => {
      const notification = { info: { expirationDays } };
      store.dispatch(
        bmPlus.bmPlusInfoSetData({
          contentType: 'legacyMember',
          legacyMemberNotification: notification,
        }),
      );
    });
  await say(5);
  expect(shown()).toMatch(/will end in 5 days/);
  await say(0);
  expect(shown()).toMatch(/^Free shipping available/);
});

/** Answers are kept for an hour. */
let product = 100;

test('once the connection is back, the price comes by itself', async () => {
  jest.useFakeTimers();
  let isReached = false;
  const answer = () => (isReached ? priceList : Promise.reject(new TypeError('No network')));
  const { store } = await openShipment({ categoryShipmentPriceList: answer }, 'GB', 77);
  await act(() => jest.advanceTimersByTimeAsync(5000));
  // Timers set on the fake clock don't fire any more after this, so a retry still waiting there
  // can't be what brings the price.
  jest.useRealTimers();
  expect(shown()).toBe('');
  isReached = true;
  // Nothing is rendered anew by hand: this dispatch alone must lead to another question.
  act(() => {
    store.dispatch(networkStatusChanged(true));
  });
  await settle();
  expect(shown()).toMatch(/4,00/);
});

/**
 * Makes one product in the price list for each status given, so [2, 1] stands for two products and
 * [0] for one.
 */
async function openDates(lastOrderDateStatus: (number | null)[], isEnabled = true) {
  // In seconds, like the timestamps it is used for; the other date, at 0, lies far in the past.
  const today = Date.now() / 1000;
  const shop = openShopWith({
    getConfig: () => ({
      items: [{ key: 'LAST_ORDER_DATE', value: { enabled: isEnabled, countries: ['GB'] } }],
    }),
    categoryShipmentPriceList: () => ({
      products: lastOrderDateStatus.map((status) => ({ lastOrderDateStatus: status })),
    }),
    lastOrderDateProduct: () => ({
      dates: [
        { type: 'normal', lastOrderDate: 'earlier', lastOrderDateTimestamp: 0 },
        { type: 'express', lastOrderDate: 'today', lastOrderDateTimestamp: today },
      ],
    }),
  });
  // Awaited before rendering, so that the block finds its switch at the first draw.
  await fetchConfig();
  // The counter goes up before use, so each call has a new product (101, 102 and so on) and no
  // answer kept from an earlier one is used.
  render(
    <Provider store={shop.store}>
      <LastOrderDateBlock productId={++product} categoryId={1} />
    </Provider>,
  );
  await settle();
  return shop;
}

test('before Christmas: until when to order, by each way of delivery', async () => {
  await openDates([2, 1]);
  expect(shown()).toMatch(/Standard deliveryWill not arrive.*Express deliverytoday/);
});

test('too late by every way: one sentence', async () => {
  await openDates([0]);
  expect(shown()).toMatch(/Will not arrive before 24th December$/);
  expect(shown()).not.toMatch(/Express/);
});

test('while the shop says nothing of Christmas, nobody asks', async () => {
  const { asked } = await openDates([1], false);
  expect(shown()).toBe('');
  // Both lists of recorded questions are joined, so one comparison shows that neither was asked.
  expect([...asked('lastOrderDateProduct'), ...asked('categoryShipmentPriceList')]).toEqual([]);
});
