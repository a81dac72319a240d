/*
 * Tries the basket's thunks against fake shops: changes, fetches, delivery, vouchers, and logins
 * that come in between. A test prepares the store, dispatches a thunk, and then looks at its
 * answer, the state or the requests that the shop has noted. Failures are expected as an `error`
 * in the answer, not as a rejection, so awaiting a refused change doesn't throw. Where a test uses
 * fake timers, they are switched on before the dispatch and run down before the answer is awaited.
 */
import { setLocaleCountry } from '../../localisation/locale';
import * as cart from '../../state/cart';
import { cartSetData } from '../../state/cart';
import { setVoucher } from '../../state/global';
import * as shipmentAddresses from '../../state/shipmentAddresses';
import { loginUser } from '../../state/user';
import { openFakeShop } from '../testing/openFakeShop';
import { openShopWith } from '../testing/openShopWith';
import { cartAddressUpdate, cartShipmentMethodUpdate } from './cartDeliveryThunks';
import { cartGet, leaveCart } from './cartGet';
import { cartItemDuplicate, cartItemQuantityUpdate } from './cartItemThunks';
import { cartVoucherAdd, cartVoucherRemove, isVoucherAdded } from './cartVoucherAdd';
import { cartVoucherAddUnasked } from './cartVoucherAddUnasked';
import { reloadDesignForCart } from './reloadDesignForCart';
import { updateFrameBinding } from './updateFrameBinding';
import { updateStationery } from './updateStationery';

const carts = [{ orderId: 1, items: [] }];

const card = { orderItemId: 3, productTypeId: 5, quantity: 1 };
// The thunks are made with the table but do nothing until a test dispatches them to its own store.
test.each([
  ['a code that was added before', cartVoucherAdd('SPRING')],
  ['a frame', updateFrameBinding({ orderItemId: 3, quantity: 1, frameProductId: 501 })],
  ['no frame', updateFrameBinding({ orderItemId: 3, quantity: 1, bindingOrderItemId: 4 })],
  ['another paper', updateStationery('substrate', card, 2)],
  ['one more', cartItemDuplicate(3)],
  ['another delivery', cartShipmentMethodUpdate([{ orderId: 1, shippingMethodId: 2 }])],
  ['the design of an item', reloadDesignForCart({ customerDesignId: 7 })],
])('who wants %s gets the reason why not', async (_, change) => {
  // No request has an answer prepared here, so whatever a change asks for first fails.
  const { store } = openShopWith({});
  // Makes the code of the first row one that was added before; the other rows don't depend on it.
  store.dispatch(setVoucher(['SPRING']));
  jest.useFakeTimers();
  const answer = store.dispatch(change);
  await jest.runAllTimersAsync();
  jest.useRealTimers();
  expect(await answer).toHaveProperty('error.code', 'UNKNOWN');
});

test('what a customer did not see happen is not done in the next one’s basket', async () => {
  const { store, login, asked } = openShopWith({ cartItemQuantityUpdate: () => ({}) });
  login({ customerId: 42 });
  const change = store.dispatch(cartItemQuantityUpdate(3, 2));
  // The other customer comes before the change has left the phone. It must then end unsent, which
  // the empty list of requests shows.
  login({ customerId: 43 });
  expect(await change).toHaveProperty('error.code', 'CUSTOMER_HAS_LEFT');
  expect(asked('cartItemQuantityUpdate')).toEqual([]);
});

test('an empty answer empties the basket but keeps its currency; an error leaves it, without a sum', async () => {
  // The shop reads this variable at each request, so a later assignment changes its next answer.
  let answer: object = { error: { code: 'BAD_REQUEST' } };
  const { store } = openFakeShop(() => answer as never);
  store.dispatch(loginUser({ customerId: 42 }));
  store.dispatch(cartSetData({ currency: 'EUR', carts }));

  jest.useFakeTimers();
  const refused = store.dispatch(cartGet());
  expect(store.getState().cart.isFetching).toBe(true);
  await jest.runAllTimersAsync();
  jest.useRealTimers();
  expect(await refused).toHaveProperty('error.code', 'BAD_REQUEST');
  // The items stay for the customer to see, but marked as outdated, since their sum may no longer
  // hold.
  expect(store.getState().cart).toMatchObject({ carts, isFetching: false, isOutdated: true });

  answer = {};
  await store.dispatch(cartGet());
  // Only the currency survives; the old `carts` give way to the default.
  expect(store.getState().cart).toEqual({ ...cart.defaultState, currency: 'EUR' });
});

// Nulls must count like missing fields: taken over as they are, they would replace the defaults
// and the country's currency.
test.each([undefined, { currency: null, carts: null, vouchers: null, totals: null }])(
  'until the shop names a currency, prices have the country’s: %j',
  async (data) => {
    const { store } = openFakeShop(() => ({ data }));
    setLocaleCountry('PL');
    await store.dispatch(cartGet());
    expect(store.getState().cart).toEqual({ ...cart.defaultState, currency: 'PLN' });
  },
);

test('a present goes to its address, and the bill to the customer’s own', async () => {
  const { store, asked } = openShopWith({
    cartAddressUpdate: () => ({}),
    cartGet: () => ({ carts }),
  });
  // The default address comes last, so that simply taking the first for the bill would fail: 2 is
  // where the present goes, 1 is the default and gets the bill.
  const list = [2, 1].map((id) => ({
    shipmentAddressId: id,
    isDefault: id === 1,
    countryId: 'GB',
  }));
  store.dispatch(shipmentAddresses.setData({ list }));
  store.dispatch(cartSetData({ carts }));
  await store.dispatch(cartAddressUpdate(2));
  expect(asked('cartAddressUpdate')[0]?.json.carts).toEqual([
    { orderId: 1, shippingAddressId: 2, billingAddressId: 1 },
  ]);
});

test('who needs the basket alone leaves a reviewed order its ways to be sent', async () => {
  const shippingMethods = [{ id: 1 }];
  // Ways to be sent are in the answer only if the body asks for them; spreading `false` adds no
  // key.
  const { store } = openFakeShop(({ body }) => ({
    data: { carts: [{ ...carts[0], ...(/Methods":true/.test(body) && { shippingMethods }) }] },
  }));
  store.dispatch(loginUser({ customerId: 42 }));
  await store.dispatch(cartGet());
  // An answer without `shippingMethods` must not wipe out those that the fetch before has brought.
  await store.dispatch(cartGet(false));
  expect(store.getState().cart.carts[0]).toHaveProperty('shippingMethods', shippingMethods);
});

test('a basket does not wait for the last customer’s, who waits for this very login', async () => {
  let answer = () => {};
  // The promise hands its `resolve` out, so the test decides when the change is answered. Until
  // then that request stays open.
  const loginAfterThis = new Promise<void>((resolve) => {
    answer = resolve;
  });
  const { store } = openShopWith({
    cartShipmentMethodUpdate: () => loginAfterThis,
    cartGet: () => ({ carts }),
  });
  store.dispatch(loginUser({ customerId: 42 }));
  const change = store.dispatch(cartShipmentMethodUpdate([{ orderId: 1, shippingMethodId: 2 }]));
  store.dispatch(cartGet());
  await new Promise((resolve) => setTimeout(resolve)); // the change is on its way
  // From here on the open change belongs to a customer who has left. If the next fetch queued
  // behind it, the `await` below would never end, because `answer` is called only after it.
  store.dispatch(leaveCart());
  store.dispatch(loginUser({ customerId: 43 }));
  await store.dispatch(cartGet());
  expect(store.getState().cart.carts).toEqual(carts);
  answer();
  await change;
  // The late answer to the former customer's change must neither block this fetch nor leave the
  // basket marked as outdated.
  await store.dispatch(cartGet());
  expect(store.getState().cart).toMatchObject({ carts, isFetching: false, isOutdated: false });
});

test('a code that was added before is taken off first and then applied anew; others stay', async () => {
  // The ids are 8 for SPRING and 9 for CARDS25, which shows below that the right one was taken
  // off.
  const vouchers = ['SPRING', 'CARDS25'].map((code, i) => ({ id: i + 8, code }));
  const { store, asked } = openFakeShop(({ url }) => ({
    data: url.includes('voucher') ? { status: 1 } : { vouchers },
  }));
  const added = [];
  // The first time the store has no note of the code, so it is just added, though the basket lists
  // it. The second time it is noted, and is removed before it is added.
  for (let time = 1; time <= 2; time++) added.push(await store.dispatch(cartVoucherAdd('SPRING')));
  expect(added).toEqual([{ status: 1 }, { status: 1 }]);
  expect(store.getState().global.voucher).toEqual(['SPRING']);
  const calls = asked.map(({ url }) => url.split('/v1/')[1]);
  expect(calls.filter((call) => call !== 'get')).toEqual([
    'voucher/add',
    'voucher/remove',
    'voucher/add',
  ]);
  const { body } = asked.find(({ url }) => url.includes('remove'))!;
  expect(JSON.parse(body)).toMatchObject({ voucherId: 8 });
});

test.each([
  ['a new code', { code: 'CARDS25', sends: true }],
  ['no code', { code: null, sends: false }],
  ['one that the basket has, however it was typed', { inCart: ['cards25 '], sends: false }],
  [
    'one sent before, beside a code of the customer',
    { before: true, inCart: ['MINE'], sends: false },
  ],
  ['one sent before that is gone', { before: true, sends: true }],
  ['one sent before, with no basket to look at', { before: true, offline: true, sends: false }],
])('a screen brings %s', async (_, given) => {
  // The default stands in for a missing code only: `null` stays `null`, which is the case of no
  // code.
  const {
    code = 'CARDS25',
    before = false,
    inCart = [],
    offline = false,
    sends,
  } = given as {
    code?: string | null;
    before?: boolean;
    inCart?: string[];
    offline?: boolean;
    sends: boolean;
  };
  const vouchers = inCart.map((each, i) => ({ id: i + 1, code: each }));
  const { store, asked } = openFakeShop(({ url }) => {
    if (offline) return 'offline';
    return { data: url.includes('voucher') ? { status: 1 } : { vouchers } };
  });
  // A code sent before is noted in the store, but the basket is not there yet and has to be
  // fetched for a look. Otherwise the basket is there from the start.
  if (before) store.dispatch(setVoucher(['CARDS25']));
  else store.dispatch(cartSetData({ vouchers }));

  jest.useFakeTimers();
  const sent = store.dispatch(cartVoucherAddUnasked(code));
  // Its page brings it once more while it is being sent.
  store.dispatch(cartVoucherAddUnasked(code));
  await jest.runAllTimersAsync();
  jest.useRealTimers();
  // Where nothing is sent, the answer must not pass for an added code either.
  expect(isVoucherAdded(await sent)).toBe(sends);
  // One request for two dispatches: the second must notice that the same code is already on its
  // way.
  expect(asked.filter(({ url }) => url.includes('voucher'))).toHaveLength(sends ? 1 : 0);
});

test('a code whose answer got lost counts once the basket has it', async () => {
  const vouchers: object[] = [];
  const { store } = openShopWith({
    cartGet: () => ({ vouchers }),
    cartVoucherAdd: ({ json }) => {
      // Both codes fail alike for the app; only SPRING has reached the basket, and a look there
      // tells them apart.
      if (json.code === 'SPRING') vouchers.push({ id: 1, code: 'SPRING' });
      throw new TypeError('Network request failed');
    },
    plusAccountLimits: () => ({}),
  });
  expect(isVoucherAdded(await store.dispatch(cartVoucherAdd('SPRING')))).toBe(true);
  expect(isVoucherAdded(await store.dispatch(cartVoucherAdd('AUTUMN')))).toBe(false);
  // The code that never arrived must not be noted, or a screen that brings it later would treat it
  // as sent before.
  expect(store.getState().global.voucher).toEqual(['SPRING']);
});

test('a code that another phone took out is gone, and nobody is told of a failure', async () => {
  const { store } = openShopWith({
    cartGet: () => ({ vouchers: [{ id: 2, code: 'SPRING' }] }),
    cartVoucherRemove: () => {
      throw { code: 'VOUCHER_NOT_FOUND' };
    },
    plusAccountLimits: () => ({}),
  });
  // The shop refuses both removals in the same words. Voucher 1 is not in the basket, so the wish
  // is fulfilled; voucher 2 still lies there, so its failure is passed on.
  expect(await store.dispatch(cartVoucherRemove(1))).toEqual({});
  expect(await store.dispatch(cartVoucherRemove(2))).toMatchObject({ error: {} });
});
