/*
 * Checks when the proposals may cover the order screen and when they have to give way. The modal
 * is rendered with a real store on a fake shop, offers are simulated by dispatching the loading
 * flag, and time is moved by fake timers. Each test looks both at what is on the screen and at the
 * flag in the store, as these two can differ.
 */
import { NavigationContainer } from '@react-navigation/native';
import type { UnknownAction } from '@reduxjs/toolkit';
import { act, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { DAY } from '../../../../helpers/timeUnits';
import { openFakeShop } from '../../../../services/testing/openFakeShop';
import { type CartState, cartSetData } from '../../../../state/cart';
import { setIsCrossSellCheckoutLoading } from '../../../../state/crossSell';
import { isOrderNotReady } from '../../../../state/isOrderNotReady';
import { BeforeYouGoModal } from './BeforeYouGoModal';

/**
 * Each call makes a new store, so no state of the shop passes from one test to the next.
 */
function open() {
  const { store } = openFakeShop(() => 'offline');
  render(
    <Provider store={store}>
      <NavigationContainer>
        <BeforeYouGoModal />
      </NavigationContainer>
    </Provider>,
  );
  /** Whether they are shown by then. */
  async function after(milliseconds: number) {
    // The async variant also lets promises settle between timers, and act applies the renders they
    // cause before the query looks.
    await act(() => jest.advanceTimersByTimeAsync(milliseconds));
    return Boolean(screen.queryByTestId('before_you_go'));
  }
  const change = (action: UnknownAction) => act(() => store.dispatch(action));
  return { store, after, change };
}

let today = Date.now();
// What the last test has closed was gone long ago.
beforeEach(() => {
  // The clock starts one day later for each test, so times noted outside the store by an earlier
  // test lie far back.
  today += DAY;
  jest.useFakeTimers({ now: today });
});
afterEach(() => jest.useRealTimers());

// The loading flag is never taken back here. The sheet is still there after 5 seconds, and after
// 15 in all the wait has been given up.
test('offers that don’t come make way for the order', async () => {
  const { store, after, change } = open();
  change(setIsCrossSellCheckoutLoading(true));
  expect(await after(5000)).toBe(true);
  await after(10_000);
  expect(store.getState().crossSell.isVisible).toBe(false);
});

/**
 * Holds just enough of a cart for isOrderNotReady to turn false, hence the cast. The test below
 * asserts this first, since otherwise the timer under test would never start.
 */
const ready = cartSetData({
  carts: [{ items: [{ orderItemId: 1, productTypeId: 5 }] }],
} as unknown as Partial<CartState>);

// The two delays lie on either side of the 400 ms of REACTION_TIME: at 100 the offers still open
// the sheet, at 1000 they are too late.
test.each([
  ['with', 100, true],
  ['long after', 1000, false],
])('offers that come %s the order’s button', async (_when, later, isShown) => {
  const { store, after, change } = open();
  change(ready);
  expect(isOrderNotReady(store.getState())).toBe(false);
  await after(later);
  change(setIsCrossSellCheckoutLoading(true));
  expect(await after(1000)).toBe(isShown);
  // The next order is another chance.
  expect(store.getState().crossSell.isVisible).toBe(true);
});
