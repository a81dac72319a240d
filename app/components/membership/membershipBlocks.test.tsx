/*
 * Tests what the membership blocks show and do, mainly against a fake shop whose answers can be
 * adjusted. `show` opens that shop, logs a customer in, fills the cart and the membership state
 * and only then renders the block, with an AlertHost beside it. The first table runs through kinds
 * of customer and checks one text that must appear and one that must not. The other tests cover
 * prices, express delivery, removal from the basket and the countdown's format.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { DAY } from '../../helpers/timeUnits';
import { setLocaleCountry } from '../../localisation/locale';
import { realtimeDatabase } from '../../platform/realtimeDatabase';
import { fetchBmPlusDetails } from '../../services/membership/fetchBmPlusDetails';
import { openShopWith } from '../../services/testing/openShopWith';
import { AlertHost } from '../../start/overlays/AlertHost';
import { BasketAccountPlusMode } from '../../state/BasketAccountPlusMode';
import { bmPlusInfoSetData } from '../../state/bmPlus';
import { cartSetData } from '../../state/cart';
import { AccountPlusProductPage } from './AccountPlusProductPage';
import { BasketAccountPlus } from './BasketAccountPlus';
import { OrderBarMembership } from './OrderBarMembership';
import { formatCountdown } from './useCountdown';

const mockNavigate = jest.fn();
// Jest hoists this call above the imports and lets the factory use an outer variable only if its
// name begins with `mock`. The variable is read when a component calls useNavigation, by which
// time it has its value.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ navigate: mockNavigate, dispatch: jest.fn() }),
}));

beforeEach(() => {
  localStorage.clear();
  setLocaleCountry('GB');
  jest
    .spyOn(realtimeDatabase, 'read')
    .mockImplementation(async (path) => (path.includes('_visible') ? 'GB' : null));
});
// The spy on the database is set anew before each test; mockNavigate lives as long as the file, so
// its calls are cleared here.
afterEach(() => {
  jest.restoreAllMocks();
  mockNavigate.mockClear();
});

const { basket, review, basket_item } = BasketAccountPlusMode;

const book = { productTypeId: 79, quantity: 1 };
/**
 * Method 1, the normal one, is chosen; the express test switches the same order to method 2.
 */
const cart = {
  currency: 'GBP',
  carts: [
    {
      orderId: 1,
      items: [book],
      shippingMethodId: 1,
      shippingMethods: [
        { id: 1, serviceType: 'normal' },
        { id: 2, serviceType: 'express' },
      ],
    },
  ],
} as never as ReturnType<ReturnType<typeof openShopWith>['store']['getState']>['cart'];

/** A shop with the membership for 20 pounds, and this customer. */
async function show(block: React.ReactNode, { isBmPlusInCart = false, status = {}, info = {} }) {
  // What the shop remembers of the basket: bmPlusCartGet reads it at each request, so once
  // cartItemRemove has run, the next answer is without the membership.
  let isThere = isBmPlusInCart;
  const shop = openShopWith({
    plusAccountStatus: () => ({
      isBmPlusFeatureEnabled: true,
      isBmPlusSubscription: true,
      canSubscribe: true,
      ...status,
    }),
    bmPlusCartGet: () => ({
      isBmPlusInCart: isThere,
      isPlusSubscriptionVisible: true,
      orderItemId: 12,
      subscriptionTitle: 'One year of {logo}',
      subscriptionDuration: '2027',
      termsConsent: 'See the {terms_conditions}, {bmplus_price} a year, or ask {customer_service}.',
      bmPlusPrice: { price: 20, storeCreditRenewalAmountFormatted: '&pound;9' },
      bmPlusStoreCreditOnGoingDetails: { onGoingEarnAmount: { formatted: '&pound;3' } },
    }),
    cartItemRemove: () => {
      isThere = false;
      return {};
    },
    plusAccountDetails: () => ({}),
    bmPlusModal: () => ({ bmPlusPrice: { price: 20 } }),
    cartGet: () => cart,
    plusAccountLimits: () => ({}),
  });
  shop.login({ customerId: 1 });
  shop.store.dispatch(cartSetData(cart));
  shop.store.dispatch(bmPlusInfoSetData(info));
  await act(async () => {
    render(
      <Provider store={shop.store}>
        {block}
        <AlertHost />
      </Provider>,
    );
  });
  return shop;
}

/**
 * The same date goes into the status and into the membership info. With 6 days the gift is still
 * expected, with 8 it is gone, so the limit lies between them.
 */
const failed = (days: number) => {
  const renewalFailedDate = new Date(Date.now() - days * DAY).toISOString();
  return {
    status: { status: 'failed-payment-paused', renewalFailedDate },
    info: { subscriptionInfo: { renewalFailedDate } },
  };
};
/**
 * The 12 replaces the placeholder in line1, and each line is expected to gain a full stop: "Ends
 * in 12 days. Go on."
 */
const legacy = {
  status: { isSubscribed: true },
  info: {
    contentType: 'legacyMember',
    legacyMemberNotification: {
      info: { expirationDays: 12 },
      reminder: { line1: 'Ends in {expiration_days} days', line2: 'Go on', learnMore: 'More' },
    },
  },
};
const OFFER = /^Add Plus to get/;

test.each([
  ['an offer', basket, {}, OFFER, 'Customer Service'],
  ['what a member earns', basket, { status: { isSubscribed: true } }, /£3 store credits/, OFFER],
  ['the gift of a renewal in place of the offer', basket, failed(6), 'Get £9 store credits', OFFER],
  ['the offer again once the gift is gone', review, failed(8), OFFER, 'Get £9 store credits'],
  ['the end of an earlier membership', basket, legacy, /Ends in 12 days\. Go on\./, OFFER],
  ['the terms of what is ordered', review, { isBmPlusInCart: true }, 'Customer Service', OFFER],
])('below the order stands %s', async (_, mode, customer, shown, missing) => {
  await show(<OrderBarMembership mode={mode} />, customer);
  // This waits for the block to load; only then does the absence of the other text mean anything,
  // as before that both are missing.
  expect(await screen.findByText(shown)).toBeTruthy();
  expect(screen.queryByText(missing)).toBeNull();
});

test.each([
  [true, '£20.00/year! Cancel anytime.'],
  [false, '£20.00/year'],
])(
  'beside a product, a membership (a subscription: %s) costs %s',
  async (isBmPlusSubscription, says) => {
    const status = { isBmPlusSubscription };
    const { store } = await show(<AccountPlusProductPage onClose={() => {}} />, { status });
    await act(() => store.dispatch(fetchBmPlusDetails()));
    expect(await screen.findByText(says)).toBeTruthy();
  },
);

test('express delivery silences the offer of free delivery', async () => {
  const { store } = await show(<OrderBarMembership mode={basket} />, {});
  await screen.findByText(OFFER);
  await act(async () => {
    store.dispatch(cartSetData({ carts: [{ ...cart.carts[0]!, shippingMethodId: 2 }] }));
  });
  expect(screen.queryByText(OFFER)).toBeNull();
});

test('the membership leaves the basket when the shop has taken it out', async () => {
  const { asked } = await show(<BasketAccountPlus mode={basket_item} />, { isBmPlusInCart: true });
  expect(await screen.findByText('£20.00')).toBeTruthy();
  fireEvent.click(screen.getByTestId('basket.plus_more'));
  // No question is expected after this press, so the test confirms nothing before it waits for the
  // price to go.
  await act(async () => fireEvent.click(screen.getByText('Remove from cart')));
  await waitFor(() => expect(screen.queryByText('£20.00')).toBeNull());
  // 12 is the orderItemId that bmPlusCartGet gave for the membership.
  expect(asked('cartItemRemove')[0]?.json.orderItemId).toBe(12);
});

// 90,061 is 86,400 + 3600 + 60 + 1, so one of each unit.
test.each([
  [59, '0d 0h 0m 59s'],
  [3600, '0d 1h 0m 0s'],
  [90_061, '1d 1h 1m 1s'],
])('%i seconds are %s', (seconds, text) => expect(formatCountdown(seconds)).toBe(text));
