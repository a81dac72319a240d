/*
 * Checks the membership's state in a shop whose answers come from the handlers given to
 * `openShopWith`. The first two tables put records straight into the store and read them back
 * through selectors. The later tests run the thunks and control when or whether an answer arrives,
 * so that late, overtaken, lost and failed answers are judged by what the store holds at the end.
 */
import { setImmediate } from 'node:timers';
import { BasketAccountPlusMode } from '../../state/BasketAccountPlusMode';
import { BmPlusType, bmPlusDetailsSetData, bmPlusStatusSetData } from '../../state/bmPlus';
import {
  bmPlusIsInTheCart,
  isBmPlusComponentHiddenSelector,
  isBmPlusStatusFailedPaymentPausedSelector,
  isBmPlusSubscribedSelector,
} from '../../state/bmPlusSelectors';
import { cartSetData } from '../../state/cart';
import { openShopWith } from '../testing/openShopWith';
import { addBmPlusToCart } from './addBmPlusToCart';
import { fetchBmPlusDetails } from './fetchBmPlusDetails';

const { basket, review, learn_more, basket_item, review_item } = BasketAccountPlusMode;
const { ONE_TIME_PAYMENT, SUBSCRIPTION } = BmPlusType;
const PLUS = { productTypeId: 145, quantity: 1 };
const BOOK = { productTypeId: 58, quantity: 1 };

// A subscription is known from `isBmPlusInCart` alone, while a one-time payment in the basket is
// also an item, PLUS. So the third row has no items and still expects basket_item; review_item
// joins it only once a book lies beside the subscription.
test.each([
  ['the bar of a basket without it', SUBSCRIPTION, [BOOK], false, [basket, review]],
  ['an empty basket', SUBSCRIPTION, [], false, []],
  ['a subscription alone in the basket', SUBSCRIPTION, [], true, [basket_item]],
  ['a subscription beside a book', SUBSCRIPTION, [BOOK], true, [basket_item, review_item]],
  [
    'one payment, not in the basket',
    ONE_TIME_PAYMENT,
    [BOOK],
    false,
    [basket, review, basket_item, review_item],
  ],
  ['one payment, in the basket', ONE_TIME_PAYMENT, [BOOK, PLUS], true, []],
])('%s: where the membership has a word', (_, type, items, isBmPlusInCart, shown) => {
  const { store } = openShopWith({});
  store.dispatch(bmPlusStatusSetData({ isBmPlusFeatureEnabled: true, canSubscribe: true }));
  store.dispatch(
    bmPlusDetailsSetData({ data: { isVisible: true }, subscriptionData: { isBmPlusInCart }, type }),
  );
  // No items means no cart at all, rather than a cart with an empty list.
  store.dispatch(cartSetData({ carts: items.length ? [{ orderId: 1, items }] : [] }));
  const modes = [basket, review, basket_item, review_item];
  const isHidden = (mode: BasketAccountPlusMode, isEnabled = true) =>
    isBmPlusComponentHiddenSelector(isEnabled, mode)(store.getState());
  // The filter keeps the order of `modes`, so the expected lists have to follow it too.
  expect(modes.filter((mode) => !isHidden(mode))).toEqual(shown);
  expect([isHidden(basket, false), isHidden(learn_more, false)]).toEqual([true, true]);
});

test.each([
  [30, true],
  [31, false],
])('a renewal that failed %i days ago can be made up for: %s', (days, expected) => {
  const { store } = openShopWith({});
  // The extra hour keeps both cases clear of a day's edge. 30 days and 1 hour must still count and
  // 31 days and 1 hour must not, so a limit of exactly 30 times 24 hours would fail the first row.
  const renewalFailedDate = new Date(Date.now() - days * 86_400_000 - 3_600_000).toISOString();
  store.dispatch(bmPlusStatusSetData({ status: 'failed-payment-paused', renewalFailedDate }));
  expect(isBmPlusStatusFailedPaymentPausedSelector(store.getState())).toBe(expected);
});

/**
 * Lets the promise callbacks that are already queued run before the test goes on, so a request
 * just dispatched has reached its handler.
 */
const settle = () => new Promise((resolve) => setImmediate(resolve));

/** A shop that waits with its answers about the status until `answer` is called. */
function openSlowShop() {
  const waiting: ((isSubscribed: boolean) => void)[] = [];
  let isBmPlusInCart = false;
  const shop = openShopWith({
    plusAccountStatus: () =>
      new Promise((resolve) => {
        // Resolvers are kept in the order of the requests: `waiting[0]` answers the first one,
        // `waiting[1]` the second, and a test may call them in any order.
        waiting.push((isSubscribed) => resolve({ isSubscribed, isBmPlusSubscription: true }));
      }),
    bmPlusCartGet: () => ({ isBmPlusInCart }),
    bmPlusCartAdd: () => {
      isBmPlusInCart = true;
    },
    cartGet: () => ({}),
    plusAccountLimits: () => ({}),
  });
  shop.login({ customerId: 1 });
  return { ...shop, waiting };
}

// The answers come in reverse: customer 2 hears "not subscribed" first, then customer 1's
// "subscribed" arrives late. It must neither overwrite the state nor leave the loading flag up.
test('what the shop said of the customer before is not stored for the next', async () => {
  const { store, login, waiting } = openSlowShop();
  const first = store.dispatch(fetchBmPlusDetails());
  await settle();
  login({ customerId: 2 });
  const second = store.dispatch(fetchBmPlusDetails());
  await settle();
  waiting[1]!(false);
  waiting[0]!(true);
  await Promise.all([first, second]);
  expect(isBmPlusSubscribedSelector(store.getState())).toBe(false);
  expect(store.getState().bmPlus.bmPlusDetails).toMatchObject({ isLoading: false, type: 1 });
});

// Two plain fetches share one status request, but adding must ask anew, as an answer from before
// the add knows nothing of it. That older answer comes last here and must not hide the membership.
test('a membership that was added shows, whatever was asked before', async () => {
  const { store, asked, waiting } = openSlowShop();
  const before = store.dispatch(fetchBmPlusDetails());
  store.dispatch(fetchBmPlusDetails());
  await settle();
  expect(asked('plusAccountStatus')).toHaveLength(1);
  const adding = store.dispatch(addBmPlusToCart());
  await settle();
  waiting[1]!(false);
  expect(await adding).toEqual({});
  waiting[0]!(false);
  await before;
  expect(bmPlusIsInTheCart(store.getState())).toBe(true);
});

// The handler marks the membership as added and then throws, as when the connection breaks after
// the shop has done its work. The add has to find this out from `bmPlusCartGet`, since sending it
// again could add twice.
test('an add whose answer got lost is there all the same, and not sent again', async () => {
  let isBmPlusInCart = false;
  const { store, login, asked } = openShopWith({
    plusAccountStatus: () => ({ isBmPlusSubscription: true }),
    bmPlusCartAdd: () => {
      isBmPlusInCart = true;
      throw new TypeError('Network request failed');
    },
    bmPlusCartGet: () => ({ isBmPlusInCart }),
    cartGet: () => ({}),
    plusAccountLimits: () => ({}),
  });
  login({ customerId: 1 });
  expect(await store.dispatch(addBmPlusToCart())).toEqual({});
  expect(asked('bmPlusCartAdd')).toHaveLength(1);
});

test('a failed add says so and leaves the basket usable', async () => {
  const { store } = openShopWith({
    bmPlusCartAdd: () => {
      throw new TypeError('Network request failed');
    },
  });
  // Any waiting between attempts passes at once on the fake clock; real timers return before the
  // checks.
  jest.useFakeTimers();
  const adding = store.dispatch(addBmPlusToCart());
  await jest.runAllTimersAsync();
  jest.useRealTimers();
  expect(await adding).toHaveProperty('error');
  const { bmPlus, cart } = store.getState();
  expect([bmPlus.bmPlusAdd.isLoading, cart.isRefreshing]).toEqual([false, false]);
});
