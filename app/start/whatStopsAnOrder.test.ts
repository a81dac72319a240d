/*
 * Drives one phone against a shop with its own database, from a reviewed basket to the press that
 * pays, and checks what the customer is told when something stands in the way. The set-up before
 * each test leaves the phone ready to order; a test then changes the network through
 * `phone.onRequest`, the shop's tables, or the app's state, and calls `order()`. Many tests call
 * it twice: the first press meets the trouble, the second shows that the way is clear again. Time
 * is faked, so timers move on only while `pass` is awaited.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { startSession } from '../../shop/accounts/sessions';
import { mapPages } from '../../shop/designs/showPhotos';
import { storeCard } from '../../shop/payments/storedCards';
import { BackendSyncStatus } from '../design/structure/record/BackendSyncStatus';
import { tr } from '../localisation/tr';
import { getLeafRouteName } from '../navigation/NavigationService';
import { BMAlert } from '../platform/alert';
import { cardPayment } from '../platform/cardPayment';
import { endpoints } from '../services/api/endpoints';
import { getFullUrl } from '../services/api/getFullUrl';
import { cartAddPublicDesign } from '../services/cart/cartAdd';
import { cartShipmentMethodUpdate } from '../services/cart/cartDeliveryThunks';
import { proceedToCheckout } from '../services/cart/proceedToCheckout';
import { designOfDraft } from '../services/design/saving/drafts';
import { createSuccessCallback } from '../services/login/createSuccessCallback';
import { getCartCustomerDesignIds } from '../services/payment/processSuccessfulPurchase';
import { pass } from '../services/testing/fakeTime';
import { backgroundUploadStateUpdate } from '../state/backgroundUpload';
import { cartSetData } from '../state/cart';
import { removeByCustomerDesignIds } from '../state/draft';
import { isOrderNotReady } from '../state/isOrderNotReady';
import * as shipmentAddresses from '../state/shipmentAddresses';
import type { AppDispatch } from '../state/types';
import { registerLoginHooks } from './loginHooks';
import {
  fillBasket,
  OFFLINE,
  openPhone,
  type Phone,
  press,
  review,
  typeLastWords,
} from './testing/openPhone';

// The alert is a mock, so nothing answers it: a test that needs a button pressed has to take it
// from the mock's calls and call its `onPress` itself.
jest.mock('../platform/alert', () => ({ BMAlert: jest.fn() }));

let phone: Phone;
// Time is faked before the phone opens, so that timers which the app sets while starting are under
// the tests' control as well.
beforeEach(async () => {
  jest.useFakeTimers({ now: 1_800_000_000_000 });
  phone = await openPhone();
  await fillBasket(phone);
  await review(phone);
  // Some tests read `phone.told` without `order()`, so what the set-up caused must be gone by
  // then.
  phone.told.length = 0;
});
afterEach(async () => {
  await phone.end(false);
  phone.shop.db.close();
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/** What the customer is told, from a press until all is quiet. */
async function order() {
  // The list is emptied in place and returned as it is, not copied. A second `order()` therefore
  // empties the result of the first: compare one before asking for the next.
  phone.told.length = 0;
  press(phone);
  // What is told later than these 20 seconds is not in the result yet; a test of something slower
  // has to pass more time itself.
  await pass(20_000);
  return phone.told;
}
const state = () => phone.getStore().getState();
const dispatch = ((action: UnknownAction) => phone.getStore().dispatch(action)) as AppDispatch;

/** Charges the basket without the app's knowledge. */
async function payBySomethingElse() {
  // The app's state is read here but nothing is dispatched, so the app goes on believing that its
  // basket is unpaid. The amount is the total that the app knows.
  const { encMerchantReference, currency: currencyId, totals } = state().cart;
  // The card comes from the shop's table and not from the app's state, so this still pays after a
  // test has cleared the app's `cardReference`.
  const [card] = phone.shop.db.prepare('SELECT * FROM storedCards').all();
  const order = { encMerchantReference, currencyId, amount: totals.total };
  const headers = { authorization: `Bearer ${phone.secrets.get('accessToken')}` };
  const ask = (path: string, body: object) =>
    phone.shop.ask({ method: 'POST', url: getFullUrl(path), body: JSON.stringify(body), headers });
  // The cart is locked before the charge, with the same reference, currency and amount.
  await ask(endpoints.cartLock, order);
  const { json } = await ask(endpoints.paymentCreditCardChargeStoredCard, {
    ...order,
    reference: card!.cardReference,
  });
  return json.data.isSuccessful as boolean;
}

const FAILED = 'Payment failed. Please check your card data';
const CHANGED =
  'Your order has changed, and nothing was charged yet. Please check it before you pay.';
const TROUBLE =
  'Temporary connection issue: Don’t worry, your order is saved in your basket. Please try again later when our payment connection is back up so you can complete your order.';

// Each row is an endpoint, the code it refuses with, and the texts expected in order. No code
// means that the request itself fails; an empty list means that nothing may be told. A plain
// string need only be part of the message.
test.each([
  ['cartLock', 'CART_CONTAINS_INCOMPLETE_DESIGNS', [/incomplete|photos|design/i]],
  ['cartLock', 'ORDER_MISSING_SHIPMENT_METHOD_ID', [/select shipping method/]],
  ['cartLock', 'ORDER_MISSING_SHIPMENT_ADDRESS_ID', [/add shipping address/]],
  ['cartLock', 'INTERNAL_SERVER_ERROR', [TROUBLE]],
  ['cartLock', 'CART_IS_EMPTY', []],
  ['cartLock', 'ANYTHING_ELSE', [FAILED]],
  ['cartLock', 'USER_IS_A_GUEST', ['Something went wrong']],
  ['cartLock', undefined, [TROUBLE]],
  ['paymentCreditCardChargeStoredCard', 'CARD_NOT_FOUND', [FAILED]],
  ['cartGet', 'ANYTHING_ELSE', [TROUBLE]],
  ['galleryList', 'ANYTHING_ELSE', [TROUBLE]],
] as const)('%s refuses with %s', async (endpoint, code, texts) => {
  // The refusal comes with status 200, so only the code in the body tells the app that something
  // is wrong.
  phone.onRequest(async (path, send) => {
    if (path !== endpoints[endpoint]) return send();
    if (!code) throw new TypeError('Network request failed');
    const answer = { error: { code, message: 'No' } };
    return { status: 200, ok: true, json: async () => answer } as Response;
  });
  const told = await order();
  // The loop looks only at the expected texts; the length is what catches a message too many.
  expect(told).toHaveLength(texts.length);
  for (const [index, text] of texts.entries()) expect(told[index]).toMatch(text);
  expect(phone.isOrdered()).toBe(false);
  if (code === 'USER_IS_A_GUEST') return;

  // The next press does it, and nothing of the trouble is left.
  phone.onRequest((_path, send) => send());
  // The handler that passes everything on has replaced the refusing one, so this press reaches the
  // shop.
  expect(await order()).toEqual(['Confirmation (ordered)']);
  expect(state().global.errorText).toBe('');
});

test.each([
  ['refuses in plain text', () => ({ error: 'Too many requests' }), TROUBLE],
  [
    'sends its IDs as texts',
    (text: string) => JSON.parse(text.replace(/"id":(\d+)/g, '"id":"$1"')),
    'Confirmation (ordered)',
  ],
])('a gallery that %s lacks no photos', async (_name, change, told) => {
  // The shop's real answer is fetched first and then changed. In the second row `"id":12` becomes
  // `"id":"12"`, while a key that merely ends in "id" stays as it is, since the pattern begins
  // with the quotation mark.
  phone.onRequest(async (path, send) => {
    const response = await send();
    if (path !== endpoints.galleryList) return response;
    const answer = change(JSON.stringify(await response.json()));
    return { status: 200, ok: true, json: async () => answer } as Response;
  });
  expect(await order()).toEqual([told]);
});

test('a price that rose since it was seen is shown first, and paid with the next press', async () => {
  // Changed in the shop alone: 2 pieces become 6 there, while the app still shows the total for 2.
  phone.shop.db.exec('UPDATE cartItems SET quantity = 3 * quantity');
  const { total } = state().cart.totals;
  expect(await order()).toEqual([CHANGED]);
  expect(state().cart.totals.total).toBeGreaterThan(total!);
  expect(phone.isOrdered()).toBe(false);
  expect(await order()).toEqual(['Confirmation (ordered)']);
});

test('a design that the shop learns of only now may cost more: that, too, is shown first', async () => {
  phone.onRequest(async (path, send) => {
    if (path === endpoints.customerDesignUpdate) {
      // A fixed quantity, not a multiple: if the design is saved more than once, the price doesn't
      // rise again after the customer has seen it.
      phone.shop.db.exec('UPDATE cartItems SET quantity = 3');
    }
    return send();
  });
  const { total } = state().cart.totals;
  // Leaves a change that is not saved yet, so that the order has to send the design, which is when
  // the price rises.
  await typeLastWords(phone);
  expect(await order()).toEqual([CHANGED]);
  expect(state().cart.totals.total).toBeGreaterThan(total!);
  expect(await order()).toEqual(['Confirmation (ordered)']);
});

test('photos that another device has yet to send: the orderer is told before they pay', async () => {
  const { db } = phone.shop;
  // As that device has saved it.
  const [design] = db.prepare('SELECT structure FROM customerDesigns').all();
  const structure = mapPages(JSON.parse(String(design!.structure)), (element) =>
    element.cpi ? { ...element, cpi: null, pid: null, v: null, is: true, spi: 'late' } : element,
  );
  // The time of the update moves on along with the structure, which makes the shop's design newer
  // than the one the phone knows.
  db.prepare('UPDATE customerDesigns SET structure = ?, updatedAt = updatedAt + 9').run(
    JSON.stringify(structure),
  );
  expect(await order()).toEqual([expect.stringContaining(tr('photos_elsewhere.title'))]);
  expect(phone.isOrdered()).toBe(false);
  // The third argument of the alert is its list of buttons. The only one leads back to the basket,
  // and pressing it must not order.
  const buttons = jest.mocked(BMAlert).mock.lastCall![2]!;
  expect(buttons.map(({ text }) => text)).toEqual([tr('basket.title')]);
  buttons[0]!.onPress!();
  await pass(20_000);
  expect(getLeafRouteName()).toBe('Basket');
  expect(phone.isOrdered()).toBe(false);
});

test.each(['has a copy of', 'has never seen'])(
  'photos that another device sent just before it was closed are ordered by one that %s the design',
  async (knowledge) => {
    phone.shop.db.exec('UPDATE customerDesigns SET isComplete = 0');
    const ids = getCartCustomerDesignIds(state().cart);
    // Without its draft the phone has no copy of the design left, and has to order with what the
    // shop knows.
    if (knowledge === 'has never seen') dispatch(removeByCustomerDesignIds(ids));
    expect(await order()).toEqual(['Confirmation (ordered)']);
  },
);

const answer = (status: number, json: object) => async () =>
  ({ status, ok: status < 300, headers: new Headers(), json: async () => json }) as Response;

/** How a shop may say that it didn't charge a card. */
const REFUSALS = {
  'a clear no': answer(200, { data: { isSuccessful: false } }),
  'a code': answer(200, { error: { code: 'CARD_REFUSED', message: 'No' } }),
  'a text': answer(200, { error: 'Card refused' }),
  'a text with a status': answer(402, { error: 'Card refused' }),
};
const UNLOCKS = {
  'an error text': answer(200, { error: 'Cart is not locked' }),
  'a code': answer(200, { error: { code: 'ANYTHING_ELSE', message: 'No' } }),
  'a status': answer(500, {}),
  // This promise never settles, so an app that waited for the unlock would never get to the second
  // card.
  nothing: () => new Promise<Response>(() => {}),
};

// Four refusals times four answers to the unlock make 16 cases.
test.each(
  Object.entries(REFUSALS).flatMap(([refusal, refuse]) =>
    Object.entries(UNLOCKS).map(([unlock, answerUnlock]) => ({
      ...{ refusal, refuse, unlock, answerUnlock },
    })),
  ),
)(
  'a card that is declined by $refusal: another one pays 3 seconds later, even if the unlock gets $unlock',
  async ({ refuse, answerUnlock }) => {
    let isDeclined = false;
    phone.onRequest((path, send) => {
      // The unlock is answered here and never reaches the shop, so the second payment has to
      // succeed with a cart that the shop was not asked to unlock.
      if (path === endpoints.cartUnlock) return answerUnlock();
      if (isDeclined || path !== endpoints.paymentCreditCardChargeStoredCard) return send();
      // Only the first charge is declined; later ones go to the shop.
      isDeclined = true;
      return refuse();
    });
    press(phone);
    await pass(3000);
    expect(phone.told).toEqual([FAILED]);
    expect(await order()).toEqual(['Confirmation (ordered)']);
  },
);

test.each(['shipmentAddressList', 'paymentCreditCardList'] as const)(
  'the order can be placed after 15 seconds, though %s gets no response',
  async (endpoint) => {
    phone.onRequest((path, send) =>
      path === endpoints[endpoint] ? new Promise(() => {}) : send(),
    );
    dispatch(proceedToCheckout());
    // The limit lies between the two checks: not ready after 10 seconds, ready after 16.
    await pass(10_000);
    expect(isOrderNotReady(state())).toBe(true);
    await pass(6000);
    expect(isOrderNotReady(state())).toBe(false);
    expect(await order()).toEqual(['Confirmation (ordered)']);
  },
);

test('who is logged out before anybody knows that she has paid is thanked after her next login', async () => {
  registerLoginHooks();
  const { db } = phone.shop;
  const { customerId } = state().user.user;
  phone.onRequest(async (path, send) => {
    const response = await send();
    if (path !== endpoints.paymentCreditCardChargeStoredCard) return response;
    // The charge has gone through by now. Its response is lost and the login is void, so the phone
    // can't learn of the payment until she logs in again.
    db.exec('DELETE FROM tokens');
    throw OFFLINE();
  });
  // That text says the order is saved in the basket, which would be wrong for one that is paid.
  expect(await order()).not.toContain(TROUBLE);
  await pass(60_000);
  expect(state().user.user.customerId).toBeUndefined();
  expect(phone.told.filter((each) => /saved in your basket|Confirmation/.test(each))).toEqual([]);

  const logIn = createSuccessCallback(() => {}, false);
  // The number was read before the logout, as the state no longer has it. The new session brings
  // tokens that the shop accepts.
  logIn({ ...startSession(db, customerId!), customer: { customerId, roleId: 2 } } as never);
  await pass(20_000);
  expect(phone.told.at(-1)).toBe('Confirmation (ordered)');
});

test('a card that was removed on another phone is not charged; the next one is offered', async () => {
  const { customerId } = state().user.user;
  phone.shop.db.exec('DELETE FROM storedCards');
  // The app still holds the reference of the deleted card. The failed press has to replace it with
  // this one, without charging it yet.
  const cardReference = storeCard(phone.shop.db, customerId!, {
    cardType: 'mc',
    behaviour: 'accepted',
    number: '4444',
    expiryMonth: '12',
    expiryYear: '2099',
  });
  expect(await order()).toEqual([FAILED]);
  expect(state().cart.cardReference).toBe(cardReference);
  expect(await order()).toEqual(['Confirmation (ordered)']);
});

test('a step back that was meant for the order, just as the thanks appear, does not close them', async () => {
  press(phone);
  // Small steps, so that the step back comes within 50 ms of the thanks appearing.
  while (getLeafRouteName() !== 'Confirmation') await pass(50);
  phone.goBack();
  expect(getLeafRouteName()).toBe('Basket');
  await pass(5000);
  expect(phone.told).toEqual(['Confirmation (ordered)']);
});

test.each(['cartLock', 'cartGet', 'paymentCreditCardChargeStoredCard'] as const)(
  'an order that another window pays just before %s is thanked for, and reported there',
  async (endpoint) => {
    let isBeingLocked = false;
    phone.onRequest(async (path, send) => {
      // The cart may also be fetched before the lock; such a request doesn't count. For `cartLock`
      // itself the flag turns true with the very request that is checked next.
      isBeingLocked ||= path === endpoints.cartLock;
      if (isBeingLocked && path === endpoints[endpoint] && !phone.isOrdered()) {
        await payBySomethingElse();
      }
      return send();
    });
    expect(await order()).toEqual(['Confirmation (ordered)']);
    // The window that paid reports the purchase; a report from here would count it twice.
    expect(phone.reported).not.toContain('af_purchase');
  },
);

test('who pays in another window while a last change is saved is told of no other device', async () => {
  phone.onRequest(async (path, send) => {
    const answer = await send();
    // The design is saved and the order paid before the app gets the response to its save.
    if (path === endpoints.customerDesignUpdate) await payBySomethingElse();
    return answer;
  });
  await typeLastWords(phone);
  expect(await order()).toEqual([]);
  expect(phone.isOrdered()).toBe(true);
  expect(getLeafRouteName()).toBe('Basket');
});

test('the next order, which an editor has opened, says nothing of what was ordered before', async () => {
  await review(phone);
  await order();
  phone.goBack();
  const encPublicDesignId = 'wedding-arch-portrait-sage';
  dispatch(cartAddPublicDesign({ encPublicDesignId, categoryId: 621, quantity: 10 }));
  await pass(2000);
  dispatch(proceedToCheckout(false));
  await pass(5000);
  // The list holds one confirmation and nothing else, so a message about the earlier order would
  // fail here.
  expect(await order()).toEqual(['Confirmation (ordered)']);
});

test('express delivery needs a phone number', async () => {
  const [cart] = state().cart.carts;
  await dispatch(cartShipmentMethodUpdate([{ orderId: cart!.orderId, shippingMethodId: 2 }]));
  await pass(3000);
  expect(await order()).toEqual(['AddPhoneForExpress']);
  const list = state().shipmentAddresses.list.map((address) => ({
    ...address,
    phonePrefix: '44',
    phoneNumber: '7700900123',
  }));
  // The phone number is set in the app's state alone; the test doesn't send it to the shop.
  dispatch(shipmentAddresses.setData({ list }));
  expect(await order()).toEqual(['Confirmation (ordered)']);
});

test('a photo that the shop has lost is uploaded again, and its design saved again', async () => {
  // Kept before the order, which removes the task from the state; it is needed again below.
  const [key, task] = Object.entries(state().backgroundUpload.tasks)[0]!;
  // The photos stay in the table but belong to another customer number, so the shop no longer
  // finds them among hers.
  phone.shop.db.exec('UPDATE photos SET customerId = 0');
  expect(await order()).toEqual([]);
  expect(state().backgroundUpload.tasks[key]).toBeUndefined();
  const [draft] = Object.values(state().draft);
  expect(designOfDraft(draft)?.backendSyncStatus).toBe(BackendSyncStatus.INCOMPLETE);

  phone.shop.db.exec(`UPDATE photos SET customerId = ${state().user.user.customerId}`);
  const quiet = { activeTasks: 0, queuedTasks: 0, uncompletedTasks: 0 };
  // Stands in for the new upload: the shop has the photos again, and the task is back with nothing
  // left to do.
  dispatch(backgroundUploadStateUpdate({ ...quiet, tasks: { [key]: task } }));
  expect(await order()).toEqual(['Confirmation (ordered)']);
});

test.each([
  ['authorised', ['Confirmation (ordered)']],
  ['cancelled', []],
  ['refused', [FAILED]],
  ['error', [TROUBLE]],
])('without a stored card the payment sheet pays, and says "%s"', async (status, texts) => {
  // Only the app forgets the card. The shop keeps it, and the mocked sheet charges it.
  dispatch(cartSetData({ cardReference: '' }));
  jest.spyOn(cardPayment, 'pay').mockImplementation(async () => {
    if (status !== 'authorised') return { status };
    // "authorised" is returned only if the shop really took the payment, so the thanks can't come
    // from the sheet's word alone.
    return { status: (await payBySomethingElse()) ? status : 'error' };
  });
  expect(await order()).toEqual(texts);
  expect(phone.isOrdered()).toBe(status === 'authorised');
});
