/*
 * Checks that a basket is paid for at most once and that the outcome of `payOnce` fits what the
 * shop did, even when answers go missing. Each test opens its own checkout: a logged-in store, a
 * shop in memory, and between them a handler that counts the requests by path. A test uses
 * `disturb` to decide what becomes of certain requests, calls `pay`, and compares the outcome with
 * the shop's orders or the number of charges. Disturbances begin after the set-up, so they can't
 * spoil it.
 */
import { addAddress } from '../../../shop/accounts/addresses';
import { topics } from '../../../shop/topics';
import { BMAlert } from '../../platform/alert';
import type { CardFields } from '../../platform/cardPayment';
import { paymentSettled } from '../../state/paymentUnderWay';
import { endpoints } from '../api/endpoints';
import { cartGet } from '../cart/cartGet';
import { orderListRequest } from '../orders/orderListRequest';
import { openFakeShop } from '../testing/openFakeShop';
import { openShopInMemory } from '../testing/openShopInMemory';
import { payByCreditCard } from './creditCardRequests';
import { chargeCard, payOnce } from './payOnce';
import { settlePayment } from './settlePayment';

// Resolves at once, so code that pauses through this helper takes no real time here.
jest.mock('../../helpers/delay', () => ({ delay: async () => {} }));
// Presses no button by itself: a test that expects a question has to supply the answer.
jest.mock('../../platform/alert', () => ({ BMAlert: jest.fn() }));

const ANNA = { email: 'anna@example.com', password: 'holiday7', firstName: 'Anna', lastName: 'P' };

const HOME = {
  firstName: 'Anna',
  lastName: 'P',
  countryId: 'IE',
  addressLine1: '1 Main Street',
  city: 'Town',
};

const cardOf = (number: string): CardFields => ({
  holderName: 'Anna Peeters',
  number,
  cvc: '737',
  expiryMonth: '03',
  expiryYear: '2099',
});
const ACCEPTED = cardOf('4111111111111111');
/**
 * The shop makes this charge but its answer never arrives, so tests get a lost answer without
 * disturbing the charge itself.
 */
const LOST = cardOf('4000000000000028');

/** A record is sent in place of the shop's response. */
type Trouble = (path: string, count: number) => 'cut' | 'lost' | object | undefined;

/**
 * The local shop, with a card in Anna's basket that only has to be paid. It encrypts the basket's reference
 * anew for each response, and lists the IDs of orders as texts.
 */
async function openCheckout() {
  const shop = openShopInMemory(topics);
  const counts: Record<string, number> = {};
  let trouble: Trouble = () => undefined;
  const { store, login } = openFakeShop(async ({ url, method, body, headers }) => {
    // Drops whatever stands before the first "/api/", so that the path can be compared with the
    // values in `endpoints`.
    const path = new URL(url).pathname.replace(/^.*?(?=\/api\/)/, '');
    counts[path] = (counts[path] ?? 0) + 1;
    // Asked after counting and before the shop is reached: the first request to a path has count
    // 1, and a 'cut' one counts too.
    const what = trouble(path, counts[path]);
    if (what === 'cut') return 'offline';
    if (typeof what === 'object') return { status: 200, text: JSON.stringify(what) };
    const authorization = headers.Authorization ?? '';
    // Takes off the suffix that a response added, since the shop knows only the bare reference:
    // "abc-3" is sent on as "abc".
    const sent = body.replace(/("encMerchantReference":"\w+)-\d+"/, '$1"');
    const told = await shop
      .ask({ url, method, body: sent, headers: { authorization } })
      .catch(() => 'offline' as const);
    // Comes after the shop was asked: with 'lost' its work is done and only the answer is missing,
    // whereas 'cut' returns before the shop hears anything.
    if (what === 'lost' || told === 'offline') return 'offline';
    // In the third response of a path, "abc" becomes "abc-3", so code that compares references as
    // plain texts would take one basket for two.
    const text = JSON.stringify(told.json)
      .replace(/("encMerchantReference":"\w+)"/, `$1-${counts[path]}"`)
      .replace(/"orderId":(\d+),"productionStatus"/g, '"orderId":"$1","productionStatus"');
    return { status: told.status, text };
  });
  // Goes straight to the shop, past the handler: these requests are neither counted nor disturbed.
  const post = async (path: string, fields: object, token = '') => {
    const headers = { authorization: `Bearer ${token}` };
    const body = JSON.stringify(fields);
    return (await shop.ask({ method: 'POST', url: path, body, headers })).json.data;
  };
  const { customer, accessToken } = await post(endpoints.register, ANNA);
  login(customer, accessToken.token);
  const { firstName, lastName } = ANNA;
  addAddress(shop.db, customer.customerId, { firstName, lastName, countryId: 'GB' });
  const design = {
    encPublicDesignId: 'wedding-arch-portrait-sage',
    productTypeId: 10,
    structure: { 0: { elements: {} } },
    isDesignCompleted: true,
  };
  // Each step needs an ID from an earlier one: the design goes into the basket, and the resulting
  // order item then gets the address and the shipping method.
  const { customerDesignId } = await post(endpoints.customerDesignAdd, design, accessToken.token);
  const { orderItemId: orderId } = await post(
    endpoints.cartDesignAdd,
    { customerDesignId },
    accessToken.token,
  );
  const { shipmentAddressId: shippingAddressId } = await post(
    endpoints.shipmentAddressAdd,
    HOME,
    accessToken.token,
  );
  const carts = [{ orderId, shippingAddressId, shippingMethodId: 1 }];
  await post(endpoints.cartAddressUpdate, { carts }, accessToken.token);
  await post(endpoints.cartShipmentMethodUpdate, { carts }, accessToken.token);
  // The store learns of the basket only here, once it is complete; `pay` takes the cart from the
  // store.
  await store.dispatch(cartGet());

  const press = { left: new AbortController().signal, onCharge() {} };
  const pay = (card: CardFields) => {
    // Read anew for each payment, so a second `pay` starts from the basket as the store has it by
    // then.
    const { cart } = store.getState();
    return store.dispatch(
      payOnce(
        ({ totals, currency, encMerchantReference }) => {
          const order = { amount: totals.total!, currencyId: currency, encMerchantReference };
          return chargeCard(press, () => payByCreditCard(order, card, false));
        },
        cart,
        press,
      ),
    );
  };
  return {
    store,
    pay,
    // Moves the time of the last change without touching the store, as a save on another device
    // would.
    saveElsewhere: () => shop.db.exec('UPDATE customerDesigns SET updatedAt = updatedAt + 10'),
    orderId,
    orders: async () => (await orderListRequest()).orders.map((order) => Number(order.orderId)),
    disturb: (next: Trouble) => {
      trouble = next;
    },
    charges: () => counts[endpoints.paymentCreditCardCharge] ?? 0,
  };
}

const { paymentCreditCardCharge, cartLock, cartGet: cartGetPath } = endpoints;

test('a charge without an answer was made: the customer pays once', async () => {
  const { store, pay, orders, orderId } = await openCheckout();
  const payment = await pay(LOST);
  expect(payment).toMatchObject({ outcome: 'paid', cart: { carts: [{ orderId }] } });
  expect(await orders()).toEqual([orderId]);
  expect(store.getState().paymentUnderWay.payment?.isPaid).toBe(true);
});

test('a paid basket that the shop still shows, now unlocked, is not paid for again', async () => {
  const { store, pay, disturb, charges } = await openCheckout();
  const answers: Record<string, object> = {
    [cartGetPath]: { data: store.getState().cart },
    [endpoints.cartUnlock]: { error: { message: 'The cart is not locked' } },
  };
  // Waits for the charge, because the same answers before it would disturb the way to the payment.
  disturb((path) => (charges() > 0 ? answers[path] : undefined));
  expect((await pay(LOST)).outcome).toBe('paid');
});

test('a charge that never arrived is told as such, and the next one is made', async () => {
  const { pay, disturb, orders, orderId } = await openCheckout();
  // Only the first charge is cut; the second has count 2 and gets through.
  disturb((path, count) => (path === paymentCreditCardCharge && count === 1 ? 'cut' : undefined));
  expect((await pay(ACCEPTED)).outcome).toBe('refused');
  expect((await pay(ACCEPTED)).outcome).toBe('paid');
  expect(await orders()).toEqual([orderId]);
});

test('the connection comes back between two questions: the shop is asked again', async () => {
  const { pay, disturb } = await openCheckout();
  // Counts run per path, so the first charge and the first unlocking both fail, and a second
  // unlocking reaches the shop.
  const paths: string[] = [paymentCreditCardCharge, endpoints.cartUnlock];
  disturb((path, count) => (paths.includes(path) && count === 1 ? 'cut' : undefined));
  expect((await pay(ACCEPTED)).outcome).toBe('refused');
});

test('while the shop can’t be asked, nobody knows; the next try asks before it pays', async () => {
  const { pay, disturb, charges, orders, orderId } = await openCheckout();
  // The basket must still be readable before the charge, or the payment would end without one.
  disturb((path) => (path === cartGetPath && charges() > 0 ? 'cut' : undefined));
  expect((await pay(LOST)).outcome).toBe('unknown');
  expect((await pay(ACCEPTED)).outcome).toBe('unknown');
  disturb(() => undefined);
  // Paid by the first card's charge: this press finds it and sends none of its own, so the count
  // below stays 1.
  expect((await pay(ACCEPTED)).outcome).toBe('paid');
  expect(charges()).toBe(1);
  expect(await orders()).toEqual([orderId]);
});

test.each([
  ['locked', cartLock],
  ['looked at once more', cartGetPath],
])('a basket that could not be %s is not charged', async (_name, request) => {
  const { pay, disturb, charges } = await openCheckout();
  disturb((path) => (path === request ? 'lost' : undefined));
  expect((await pay(ACCEPTED)).outcome).toBe('refused');
  expect(charges()).toBe(0);
});

describe.each([
  ['as the basket was locked', cartLock],
  ['as it was being charged', paymentCreditCardCharge],
])('whoever hears that a design was changed %s', (_name, moment) => {
  // `at` serves twice: as the index of the button pressed and as the number of orders expected
  // afterwards.
  test.each([
    ['looks at it first', 0, 'cancelled'],
    ['orders all the same', 1, 'paid'],
  ])('%s', async (_answer, at, end) => {
    const { pay, disturb, orders, saveElsewhere } = await openCheckout();
    disturb((path, count) => {
      // Runs before the shop handles this request, which therefore already meets the newer design.
      // Count 1 keeps a repeated request from changing it again.
      if (path === moment && count === 1) saveElsewhere();
      return undefined;
    });
    jest
      .mocked(BMAlert)
      .mockImplementation((_title, _message, buttons) => buttons?.[at]?.onPress?.());
    expect((await pay(ACCEPTED)).outcome).toBe(end);
    expect(await orders()).toHaveLength(at);
  });
});

test('the next start learns of a payment that was under way, until its purchase is dealt with', async () => {
  const { store, pay, disturb, charges } = await openCheckout();
  expect(await store.dispatch(settlePayment())).toBe('unpaid');
  disturb((path) => (path === cartGetPath && charges() > 0 ? 'cut' : undefined));
  await pay(LOST);
  disturb(() => undefined);
  expect(await store.dispatch(settlePayment())).toBe('paid');
  // Asking doesn't use the answer up: it stays 'paid' until `paymentSettled` is dispatched.
  expect(await store.dispatch(settlePayment())).toBe('paid');
  store.dispatch(paymentSettled());
  expect(await store.dispatch(settlePayment())).toBe('unpaid');
});

test('of two payments at once only one is made', async () => {
  const { pay, charges } = await openCheckout();
  const outcomes = await Promise.all([pay(ACCEPTED), pay(ACCEPTED)]);
  // Sorted, since it doesn't matter which of the two calls wins.
  expect(outcomes.map(({ outcome }) => outcome).sort()).toEqual(['busy', 'paid']);
  expect(charges()).toBe(1);
});
