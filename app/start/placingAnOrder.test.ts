/*
 * Plays whole orders against a shop with its own database, in fake time, and disturbs the requests
 * on the way. `play` lets `order` act as a persistent customer, strikes the requests with the
 * given numbers, and has `check` compare the shop's records with what she saw and was told. `buy`
 * does the like for an address, delivery or card that changes while the order is on the screen. An
 * undisturbed run comes first for each way of paying, because its number of requests tells where
 * trouble can strike.
 */
import { addAddress } from '../../shop/accounts/addresses';
import { DESIGNS } from '../../shop/catalogue/designs/designs';
import { setValue } from '../../shop/configuration/values';
import { storeCard } from '../../shop/payments/storedCards';
import { makeDice, seeds } from '../helpers/testing/plays';
import { MINUTE } from '../helpers/timeUnits';
import { getLeafRouteName } from '../navigation/NavigationService';
import { alertStack } from '../platform/alert/alertStack';
import { encryptText } from '../platform/cardPayment/encryptCard';
import { paymentSheet } from '../platform/cardPayment/paymentSheet';
import { removeAddress } from '../services/addresses/removeAddress';
import { selectAddress } from '../services/addresses/selectAddress';
import { endpoints } from '../services/api/endpoints';
import { cartShipmentMethodUpdate, findOrderAddress } from '../services/cart/cartDeliveryThunks';
import { cartGet } from '../services/cart/cartGet';
import { addCrossSellItemToBasket } from '../services/crossSell/crossSellItemThunks';
import { paymentPublicKey } from '../services/payment/creditCardRequests';
import { payByNewCard } from '../services/payment/payByNewCard';
import { renewToken } from '../services/payment/renewToken';
import { finish, pass } from '../services/testing/fakeTime';
import { type CartOrder, flattenCartItems } from '../state/cart';
import type { CrossSellItem } from '../state/crossSell';
import { isOrderNotReady } from '../state/isOrderNotReady';
import {
  fillBasket,
  LAST_WORDS,
  OFFLINE,
  openPhone,
  type Phone,
  press,
  review,
  typeLastWords,
} from './testing/openPhone';

// Only `BMAlert` is replaced. `alertStack` comes from a module of its own, and a test below reads
// it.
jest.mock('../platform/alert', () => ({ BMAlert: jest.fn() }));

const START = 1_800_000_000_000;

const CARD = {
  holderName: 'Anna Peeters',
  number: '4111111111111111',
  cvc: '737',
  expiryMonth: '03',
  expiryYear: '2099',
};

interface Way {
  /**
   * Runs once the basket is filled and before the customer goes on to the order.
   */
  prepare?(phone: Phone): unknown;
  /** She has to type her card. */
  isTyped?: boolean;
  /**
   * Switches the payment sheet off in the shop's configuration, so that the card is typed on the
   * `PayByCreditCard` screen.
   */
  hasNoSheet?: boolean;
}

const WAYS: Record<string, Way> = {
  'a card that the shop has': {},
  'a code that pays for everything': {
    prepare: (phone) => ask(phone, endpoints.cartVoucherAdd, { code: 'GIFT100' }),
  },
  'the payment sheet': { isTyped: true },
  'the screen for cards': { isTyped: true, hasNoSheet: true },
};

/**
 * A function, so that the key is read when a card is paid with and not when the module loads.
 */
const encryptedCard = () => encryptText(JSON.stringify(CARD), paymentPublicKey.key);

/** Asks the shop for something without the app's knowledge. */
function ask({ shop, secrets }: Phone, path: string, body: object) {
  // Signed with the phone's own access token, so to the shop it is the same customer, as on
  // another device of hers.
  const headers = { authorization: `Bearer ${secrets.get('accessToken')}` };
  return shop.ask({ method: 'POST', url: path, body: JSON.stringify(body), headers });
}

const itemsOf = ({ getStore }: Phone) =>
  flattenCartItems(getStore().getState().cart).map(({ orderItemId }) => orderItemId);

/** In a tab that has got as far as the order, wherever this one is. */
async function payElsewhere(phone: Phone) {
  const { cart, shipmentAddresses } = phone.getStore().getState();
  const id = shipmentAddresses.list[0]!.shipmentAddressId;
  const choose = (path: string, choice: object) =>
    ask(phone, path, { carts: cart.carts.map(({ orderId }) => ({ orderId, ...choice })) });
  await choose(endpoints.cartAddressUpdate, { shippingAddressId: id, billingAddressId: id });
  await choose(endpoints.cartShipmentMethodUpdate, { shippingMethodId: 1 });
  // Read only after address and delivery are chosen, so that the amount locked and charged below
  // is the total that includes them.
  const { json } = await ask(phone, endpoints.cartGet, {});
  // Without data there is nothing to pay for, and the other tab gives up.
  if (!json.data) return;
  const { encMerchantReference, currency: currencyId, totals } = json.data;
  const order = { encMerchantReference, currencyId, amount: totals.total };
  await ask(phone, endpoints.cartLock, order);
  const card = { encryptedCreditCardData: encryptedCard() };
  await ask(phone, endpoints.paymentCreditCardCharge, { ...order, ...card });
}

const page = (status: number) =>
  ({
    status,
    ok: false,
    headers: new Headers(),
    text: async () => '<html>Bad gateway</html>',
    // Parsing fails inside the async function, so the caller gets a rejected promise, as with a
    // real body that is not JSON.
    json: async () => JSON.parse('<html>'),
  }) as unknown as Response;

interface Trouble {
  /** The shop has done what it was asked, whatever becomes of the answer. */
  isDone?: boolean;
  /**
   * The request is sent a second time, and what becomes of the second is ignored.
   */
  isTwice?: boolean;
  /**
   * The answer is held back for eight seconds.
   */
  isLate?: boolean;
  /**
   * The access tokens expire in the shop's database just before the request is sent.
   */
  isLoginOver?: boolean;
  /**
   * After the first loss, requests to the same path fail for another 15 seconds.
   */
  isStubborn?: boolean;
  isOffline?: boolean;
  isReloaded?: boolean;
  isClosed?: boolean;
  /**
   * When a request held back by a reload reaches the shop: right after the new start, or once the
   * ordering is over.
   */
  arrives?: string;
  /** An answer that is none. */
  status?: number;
  /** What the customer does at that moment. */
  act?: 'back' | 'press' | 'pay in another tab';
}

/**
 * Tells the troubles in which the app still gets a proper answer. `order` uses it to pass that
 * answer on, and `check` to allow no complaint about the connection: a late answer is no excuse
 * for one, a lost answer is.
 */
const isNetworkWell = ({ isLate, isTwice, isLoginOver, act }: Trouble) =>
  Boolean(isLate || isTwice || isLoginOver || act);

/** What can happen to a request, and what the customer may do meanwhile. */
const TROUBLES: Record<string, Trouble> = {
  'gets lost': {},
  'gets lost again and again': { isStubborn: true },
  'is done, and its answer gets lost': { isDone: true },
  'arrives after a reload': { isReloaded: true, arrives: 'before the next try' },
  'arrives when all is over': { isReloaded: true, arrives: 'at the end' },
  'is done when the app is closed': { isClosed: true, isDone: true },
  'is done, and then nothing gets through for a minute': { isDone: true, isOffline: true },
  'is answered late': { isDone: true, isLate: true },
  'arrives twice': { isDone: true, isTwice: true },
  'finds that the login has ended': { isDone: true, isLoginOver: true },
  'gets a gateway’s page': { status: 502 },
  'is done, and gets a gateway’s page': { isDone: true, status: 502 },
  'gets an error': { status: 500 },
  'is answered to somebody who goes back': { act: 'back', isLate: true, isDone: true },
  'is answered to somebody who presses again': { act: 'press', isLate: true, isDone: true },
  'finds the basket paid in another tab': { act: 'pay in another tab', isDone: true },
};

beforeEach(() => jest.useFakeTimers({ now: START }));
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

type Test = () => boolean;

/** Lets time pass until the work has ended, or the app was. */
async function wait(work: Promise<unknown>, isInterrupted: Test, look = () => {}) {
  let isOver = false;
  const end = () => {
    isOver = true;
  };
  // A failure counts as an end too. It is not rethrown, since the tests judge by what the customer
  // is told and what the shop has stored.
  work.then(end, end);
  // Measured on the fake clock, which `pass` moves on by 250 ms a turn, so the loop gives up after
  // about 1200 turns.
  const longest = Date.now() + 5 * MINUTE;
  while (!isOver && !isInterrupted()) {
    if (Date.now() > longest) throw new Error('It never ends');
    look();
    await pass(250);
  }
}

/** Presses the button that pays, and types her card where she is asked for one. */
async function pay(phone: Phone, isInterrupted: Test) {
  // On the screen for cards the payment is dispatched directly. Elsewhere the button is pressed,
  // and a sheet may open while `wait` is running.
  const { dispatch, getState } = phone.getStore();
  const isTyping = getLeafRouteName() === 'PayByCreditCard';
  const work = isTyping
    ? dispatch(payByNewCard(CARD, false, getState().cart, phone.beginPress()))
    : press(phone);
  let typed: unknown;
  await wait(work, isInterrupted, () => {
    const sheet = paymentSheet.get();
    // Each sheet is answered once: `typed` remembers the last one seen, and only a different
    // object gets the card again.
    if (sheet && sheet !== typed) sheet.pay(encryptedCard(), false, renewToken);
    typed = sheet;
  });
}

/** Takes what the shop proposes before an order. */
async function addProposal(phone: Phone, isInterrupted: Test) {
  const { json } = await ask(phone, endpoints.crossSellList, { context: 1 });
  const items: CrossSellItem[] = json.data.items;
  // Other proposals cannot be put into the basket in one step, which is all this helper does.
  const item = items.find(({ canBeAddedToBasketDirectly }) => canBeAddedToBasketDirectly)!;
  await wait(phone.getStore().dispatch(addCrossSellItemToBasket(item)), isInterrupted);
  if (!isInterrupted()) await pass(5000);
}

/** By the number of the request, on the way from the basket to the thanks. */
type Troubles = Map<number, Trouble>;

/** Orders as a customer does who tries again until the shop says thanks. */
async function order(phone: Phone, troubles: Troubles) {
  // The number of the next request. Its final value is returned, and the tests spread their
  // troubles over that many places.
  let count = 0;
  let interruption: Trouble | undefined;
  let isPressed = false;
  let hasLeft = false;
  /** How many messages the customer had seen when she pressed or left. */
  let heard = 0;
  let lost: { path: string; until: number } | undefined;
  let arrive: (() => Promise<unknown>) | undefined;
  /** What lay in the basket as she pressed. */
  let seen: unknown[] = [];
  phone.onRequest(async (path, send) => {
    // Stands before the counting, so the repeats that fail during these seconds use up no numbers.
    if (path === lost?.path && Date.now() < lost.until) throw OFFLINE();
    const trouble = troubles.get(count++);
    if (!trouble) return send();
    if (trouble.act === 'pay in another tab') await payElsewhere(phone);
    if (trouble.act === 'press' && isPressed && !hasLeft) press(phone);
    // What is sent to be charged is charged, wherever the customer goes.
    const isCharged = phone.isOrdered() || /charge|\/pay$/.test(path);
    // She counts as having left only if the app did go back and no charge was under way.
    // `tryToOrder` then expects silence, whereas a payment already sent may still end in thanks.
    if (trouble.act === 'back') {
      hasLeft = phone.goBack() && !isCharged;
      if (hasLeft) heard = phone.told.length;
    }
    if (trouble.isLoginOver)
      phone.shop.db.exec("UPDATE tokens SET expiresAt = 0 WHERE kind = 'access'");
    // The shop does its work before any delay or loss, so those strike the answer alone. Without
    // `isDone` the shop has not heard of the request at this point.
    const answer = trouble.isDone ? await send() : undefined;
    if (trouble.isTwice) await send().catch(() => {});
    if (trouble.isLate) await pass(8000);
    if (trouble.status) return page(trouble.status);
    if (answer && isNetworkWell(trouble)) return answer;
    // Kept to be sent later, by `reload` or at the very end.
    if (trouble.arrives) arrive = send;
    if (trouble.isStubborn) lost = { path, until: Date.now() + 15_000 };
    if (trouble.isOffline) phone.goOffline(60_000);
    if (!trouble.isClosed && !trouble.isReloaded) throw OFFLINE();
    // Lets the loops in `wait` stop. The request itself stays pending until the phone ends, since
    // a page that is gone hears no answer.
    interruption = trouble;
    return new Promise((_resolve, reject) => phone.onEnd(() => reject(OFFLINE())));
  });
  const isInterrupted = () => Boolean(interruption);
  async function reload({ isClosed = false, arrives }: Trouble) {
    // Cleared before the new start, or else `isInterrupted` would stop the next try at once.
    interruption = undefined;
    await phone.end(isClosed);
    await phone.start();
    // Nobody has to try again to hear of an order.
    if (troubles.size === 1 && phone.isOrdered() && !phone.isThanked()) {
      // Demanded only when there is a single trouble, as a second one may strike the start itself.
      throw new Error('The start says nothing');
    }
    if (arrives !== 'before the next try') return;
    await arrive?.();
    // Forgotten once sent, so the call at the end of `order` does not send it again. A request due
    // at the end never gets here and is still kept.
    arrive = undefined;
  }
  const isPaidElsewhere = [...troubles.values()].some(({ act }) => act === 'pay in another tab');
  // If the basket was paid in another tab, this phone may never show the thanks, so the order
  // itself is enough.
  const isDone = () => (isPaidElsewhere ? phone.isOrdered() : phone.isThanked());

  async function tryToOrder() {
    const isTyping = () => getLeafRouteName() === 'PayByCreditCard';
    const isReady = () =>
      getLeafRouteName() === 'ReviewOrder' && !isOrderNotReady(phone.getStore().getState());
    const canPay = () => !isInterrupted() && !isDone() && (isTyping() || isReady());
    if (!isTyping()) await review(phone, isInterrupted);
    // Two items are wanted, because `check` expects more than one in the order. An addition that
    // fails is tried again, five times at most for each try to order.
    for (let turn = 0; turn < 5 && canPay() && itemsOf(phone).length < 2; turn++) {
      await addProposal(phone, isInterrupted);
    }
    if (!canPay()) return;
    hasLeft = false;
    // Taken right before the press: the order must hold these items, and only messages after this
    // point count as its outcome.
    seen = itemsOf(phone);
    heard = phone.told.length;
    isPressed = true;
    await pay(phone, isInterrupted);
    isPressed = false;
    if (isInterrupted()) return;
    // Gives the app 20 seconds to say something before its silence is held against it.
    await pass(20_000);
    if (hasLeft) {
      const words = phone.told.slice(heard);
      // After going back there may be no order, no open sheet and no new message.
      if (phone.isOrdered() || paymentSheet.get() || words.length > 0) {
        throw new Error(`Whoever has left is told ${words}`);
      }
    } else if (phone.told.length === heard && !phone.isOrdered()) {
      throw new Error('The press says nothing');
    }
  }
  for (let tries = 0; tries < 8 && !isDone(); tries++) {
    await tryToOrder();
    if (interruption) await reload(interruption);
  }
  // Leaves time for work still under way. A trouble may strike even now, hence one more reload
  // below if it does.
  await pass(30_000);
  if (interruption) await reload(interruption);
  await arrive?.();
  return { count, seen, isPaidElsewhere };
}

/** What is said of a connection that fails. */
const CONNECTION = /^(Temporary connection|No Internet Connection|Can not add to basket)/;

async function check(
  { shop, told, reported, end, start, getStore }: Phone,
  troubles: Troubles,
  { seen, isPaidElsewhere }: Awaited<ReturnType<typeof order>>,
) {
  // The next start has nothing more to say.
  await end(false);
  await start();
  const orders = shop.db.prepare('SELECT details FROM orders').all();
  expect(orders).toHaveLength(1);
  // While nobody can know, the connection is to blame, and never the card.
  const isWell = [...troubles.values()].every(isNetworkWell);
  // Arriving at the screens for review and for cards is no message about the outcome.
  const news = told.filter((each) => !/^(ReviewOrder|PayByCreditCard)/.test(each));
  // A complaint about the connection is allowed only if some trouble really broke it, and not if
  // it speaks of a saved basket when the order is already placed.
  const isTrue = (each: string) =>
    !isWell && CONNECTION.test(each) && !/saved in your basket.*\(ordered\)$/.test(each);
  const words = news.filter((each) => !isTrue(each));
  if (isPaidElsewhere) {
    // There she was thanked, too.
    expect(['', 'Confirmation (ordered)']).toContain(words.join());
    return;
  }
  // Nothing else may remain: one thanks, neither missing nor repeated.
  expect(words).toEqual(['Confirmation (ordered)']);
  expect(reported.filter((name) => name === 'af_purchase')).toHaveLength(1);
  const { items } = JSON.parse(String(orders[0]!.details)) as CartOrder;
  expect(items.map(({ orderItemId }) => orderItemId)).toEqual(seen);
  // What the network has doubled lies there twice, for her to see.
  expect(seen.length).toBeGreaterThan(1);
  const ordered = shop.db.prepare('SELECT * FROM customerDesigns WHERE orderId IS NOT NULL').all();
  // The text typed last, just before ordering, must be in the design that was ordered.
  expect(ordered[0]).toMatchObject({ structure: expect.stringContaining(LAST_WORDS) });
  const made = shop.db.prepare('SELECT * FROM customerDesigns WHERE instr(structure, ?)');
  // A save that is repeated must not leave a second design with the same text.
  expect(made.all(LAST_WORDS)).toHaveLength(1);
  // What came later is for the next order.
  const isLate = [...troubles.values()].some(({ arrives }) => arrives === 'at the end');
  if (!isLate) expect(getStore().getState().cart.carts).toEqual([]);
  const ids = ordered.map(({ customerDesignId }) => customerDesignId);
  const drafts = Object.values(getStore().getState().draft).map((draft) => draft?.designStructure);
  // Begun once more after a reload, the proposal may have left one.
  expect(drafts.filter((design) => ids.includes(design?.customerDesignId ?? 0))).toEqual([]);
}

/** Resolves with how many requests the way took. */
async function play(troubles: Troubles, { isTyped, hasNoSheet, prepare }: Way = {}) {
  const phone = await openPhone();
  try {
    if (hasNoSheet) setValue(phone.shop.db, 'realtime', 'config/adyen_sdk_enabled', 0);
    await fillBasket(phone);
    // With no stored card left, she has to type one.
    if (isTyped) phone.shop.db.exec('DELETE FROM storedCards');
    await prepare?.(phone);
    await typeLastWords(phone);
    const result = await order(phone, troubles);
    await check(phone, troubles, result);
    return result.count;
  } catch (failure) {
    // Puts all she was told in front of the failure, and keeps the original as its cause.
    throw new Error(`${phone.told}: ${(failure as Error).message}`, { cause: failure });
  } finally {
    await phone.end(false);
    phone.shop.db.close();
    // They remember whatever they were called with: thousands of designs.
    jest.clearAllMocks();
    jest.clearAllTimers();
  }
}

const NO_TROUBLE: Troubles = new Map();

test('who pays, and hears nothing of it, is thanked once the shop can say so', async () => {
  const phone = await openPhone();
  await fillBasket(phone);
  await review(phone);
  let isAway = false;
  phone.onRequest(async (path, send) => {
    // The shop carries out the charge, but the line below switches the network off before its
    // answer is returned. So that answer and all later ones become a gateway's page.
    const answer = isAway ? undefined : await send();
    isAway ||= path === endpoints.paymentCreditCardChargeStoredCard;
    return isAway || !answer ? page(502) : answer;
  });
  await finish(press(phone));
  await pass(10_000);
  expect(phone.told.at(-1)).toMatch('We can’t tell yet');
  expect(alertStack.get()).toHaveLength(1);
  // From here the shop can be reached again. She does not press anything, yet the thanks must come
  // and the alert must go.
  isAway = false;
  await pass(30_000);
  expect(phone.told.at(-1)).toBe('Confirmation (ordered)');
  expect(alertStack.get()).toEqual([]);
  await phone.end(false);
});

const ALL = 2900;

test('one order, as last seen, and true words: whatever befalls a request, however she pays', async () => {
  const cases: [string, () => Promise<unknown>][] = [];
  for (const [way, road] of Object.entries(WAYS)) {
    // If this way took 30 requests, the 16 troubles would give 30 × 16 = 480 cases for it.
    const count = await play(NO_TROUBLE, road);
    for (const [name, trouble] of Object.entries(TROUBLES)) {
      for (let at = 0; at < count; at++) {
        cases.push([`${way}, request ${at} ${name}`, () => play(new Map([[at, trouble]]), road)]);
      }
    }
  }
  expect(cases.length).toBeLessThanOrEqual(ALL);
  const found: string[] = [];
  for (const seed of seeds(22, ALL)) {
    // A seed serves as the number of a case, counted from one. One beyond the end of the list
    // finds nothing and is passed over.
    const [name, begin] = cases[seed - 1] ?? [];
    // Failures are gathered rather than thrown, so one run names them all.
    await begin?.().catch((failure) => found.push(`${seed}: ${name}: ${failure.message}`));
  }
  expect(found).toEqual([]);
}, 3_600_000);

/** In requests. */
const LONGEST_WAY = 45;

test('two troubles on one way', async () => {
  const found: string[] = [];
  for (const seed of seeds(4, 600)) {
    const roll = makeDice(seed);
    const pick = <Item>(record: Record<string, Item>) => {
      const entries = Object.entries(record);
      return entries[roll(entries.length)]!;
    };
    const [way, road] = pick(WAYS);
    const met = [pick(TROUBLES), pick(TROUBLES)].map(
      ([name, trouble]) => [roll(LONGEST_WAY), name, trouble] as const,
    );
    // If both troubles roll the same number, the later replaces the earlier and only one is
    // played.
    const troubles: Troubles = new Map(met.map(([at, , trouble]) => [at, trouble]));
    const names = met.map(([at, name]) => `request ${at} ${name}`);
    await play(troubles, road).catch((failure) =>
      found.push(`${seed}: ${way}, ${names.join(', ')}: ${failure.message}`),
    );
  }
  expect(found).toEqual([]);
}, 3_600_000);

/** What "Review order" shows, and what the shop charges and sends. */
interface Look {
  address?: string | null;
  /** The delivery method of each parcel. */
  delivery?: unknown[];
  card?: string;
  total?: number;
}

function lookAt({ getStore }: Phone): Look {
  const state = getStore().getState();
  // The basket holds only a reference to its card. If that card is no longer in the list, `card`
  // is undefined.
  const { carts, totals, cardReference } = state.cart;
  return {
    address: findOrderAddress(state)?.addressLine1,
    delivery: carts.map(({ shippingMethodId }) => shippingMethodId),
    card: state.creditCard.list.find((card) => card.cardReference === cardReference)?.cardType,
    total: totals.total,
  };
}

function addHome({ shop, getStore }: Phone, addressLine1: string) {
  const { customerId } = getStore().getState().user.user;
  const phone = { phonePrefix: '+44', phoneNumber: '7700900123' };
  // Goes straight into the shop's database, and the result serves `sendTo` as the id of the new
  // address.
  return addAddress(shop.db, customerId!, { countryId: 'GB', addressLine1, ...phone });
}

const addressesOf = ({ getStore }: Phone) => getStore().getState().shipmentAddresses.list;

/** Changes the order as another device does. */
const change = (phone: Phone, path: string, choice: object) => {
  const { carts } = phone.getStore().getState().cart;
  return ask(phone, path, { carts: carts.map(({ orderId }) => ({ orderId, ...choice })) });
};
const sendTo = (phone: Phone, shippingAddressId: number) =>
  change(phone, endpoints.cartAddressUpdate, { shippingAddressId });
const sendBy = (phone: Phone, shippingMethodId: number) =>
  change(phone, endpoints.cartShipmentMethodUpdate, { shippingMethodId });

type Change = (phone: Phone) => unknown;

/**
 * Changes that the app is not told of. `buy` begins with the second address and with delivery
 * method 2 for both parcels, so index 0 is the other address and index 1 the one in use.
 */
const ELSEWHERE: Record<string, Change> = {
  'another address': (phone) => sendTo(phone, addressesOf(phone)[0]!.shipmentAddressId),
  'a new address': (phone) => sendTo(phone, addHome(phone, '3 New Road')),
  'no address': (phone) => ask(phone, endpoints.shipmentAddressRemove, addressesOf(phone)[1]!),
  'a cheaper delivery': (phone) => sendBy(phone, 1),
  'another delivery of the second parcel': (phone) => {
    // Only this parcel changes, so the methods go from [2, 2] to [2, 1].
    const { orderId } = phone.getStore().getState().cart.carts[1]!;
    const choice = { carts: [{ orderId, shippingMethodId: 1 }] };
    return ask(phone, endpoints.cartShipmentMethodUpdate, choice);
  },
  'no such card': ({ shop }) => shop.db.exec("DELETE FROM storedCards WHERE cardType = 'visa'"),
};

/**
 * The same kinds of change made through the app's own thunks, whose requests can be lost or
 * answered late.
 */
const HERE: Record<string, Change> = {
  'another address': (phone) =>
    phone.getStore().dispatch(selectAddress(addressesOf(phone)[0]!.shipmentAddressId, () => true)),
  'no address': (phone) => phone.getStore().dispatch(removeAddress(addressesOf(phone)[1]!)),
  'a cheaper delivery': ({ getStore }) => {
    const [order] = getStore().getState().cart.carts;
    const choice = { orderId: order!.orderId, shippingMethodId: 1 };
    return getStore().dispatch(cartShipmentMethodUpdate([choice]));
  },
};

/** Handles each request once the order is on the screen. */
type Network = (phone: Phone, request: number, send: () => Promise<Response>) => Promise<Response>;

const CANVAS = DESIGNS.find(({ product }) => product.productTypeId === 88)!.id;

/** Orders two parcels by express, to the second of two addresses. Resolves with the number of requests. */
async function buy(
  { isTyped, hasNoSheet, prepare }: Way,
  network: Network = (_phone, _request, send) => send(),
  begin: Change = () => {},
) {
  const phone = await openPhone();
  const { shop, getStore, told } = phone;
  try {
    if (hasNoSheet) setValue(shop.db, 'realtime', 'config/adyen_sdk_enabled', 0);
    // Together with the public design added below, this splits the basket into two carts, as the
    // [2, 2] expected further down confirms.
    setValue(shop.db, 'delivery', 'inParcels', true);
    await fillBasket(phone);
    await ask(phone, endpoints.cartPublicDesignAdd, { encPublicDesignId: CANVAS, quantity: 1 });
    const { customerId } = getStore().getState().user.user;
    storeCard(shop.db, customerId!, {
      cardType: 'mc',
      behaviour: 'accepted',
      number: '4444',
      expiryMonth: '12',
      expiryYear: '2099',
    });
    if (isTyped) shop.db.exec('DELETE FROM storedCards');
    shop.db.exec('DELETE FROM shipmentAddresses');
    addHome(phone, '1 Old Street');
    addHome(phone, '2 High Street');
    await prepare?.(phone);
    await review(phone);
    await sendTo(phone, addressesOf(phone)[1]!.shipmentAddressId);
    await sendBy(phone, 2);
    // Address and delivery were set behind the app's back, so the basket is fetched again to bring
    // them onto the screen.
    await finish(getStore().dispatch(cartGet()));
    expect(lookAt(phone)).toMatchObject({ address: '2 High Street', delivery: [2, 2] });

    // Counting starts after the preparation, so request 0 is the first one with the order in
    // sight. The hook also stands before `begin`, whose requests are therefore counted.
    let count = 0;
    phone.onRequest((_path, send) => network(phone, count++, send));
    const isReady = () => !isOrderNotReady(getStore().getState());
    begin(phone);
    let seen: Look = {};
    for (let presses = 0; !phone.isOrdered(); presses++) {
      // Waits up to a minute for the order to become payable before pressing.
      for (let second = 0; second < 60 && !isReady(); second++) {
        await pass(1000);
        // "Try again"
        if (getStore().getState().cart.isOutdated) getStore().dispatch(cartGet());
      }
      // A new card takes one press on each of two screens.
      if (presses === (hasNoSheet ? 4 : 2)) throw new Error('A second press does not suffice');
      const { total, ...others } = lookAt(phone);
      // On the screen for cards, address, delivery and card stay as last seen during the review;
      // only the total is read again.
      seen = { ...(getLeafRouteName() === 'PayByCreditCard' ? seen : others), total };
      await pay(phone, () => false);
      await pass(2000);
    }
    const rows = shop.db.prepare('SELECT details FROM orders ORDER BY orderId').all();
    const orders = rows.map(({ details }) => JSON.parse(String(details)));
    // Added up in whole cents, because sums of decimal fractions drift: 0.1 + 0.2 is not exactly
    // 0.3, but 10 + 20 cents make 30.
    const cents = orders.reduce((sum, { totals }) => sum + Math.round(100 * totals.total), 0);
    const [{ shipmentAddress, paymentMethod }] = orders;
    expect({
      address: shipmentAddress.addressLine1,
      delivery: orders.map(({ shippingMethodId }) => shippingMethodId),
      card: isTyped ? undefined : paymentMethod,
      total: cents / 100,
    }).toEqual(seen);
    return count;
  } catch (failure) {
    throw new Error(`${told}: ${(failure as Error).message}`, { cause: failure });
  } finally {
    await phone.end(false);
    shop.db.close();
    jest.clearAllMocks();
    jest.clearAllTimers();
  }
}

const MOST_CHANGES = 400;

test('the order is charged and sent as the screen showed it, whatever changes meanwhile', async () => {
  const cases: [string, () => Promise<unknown>][] = [];
  for (const [way, road] of Object.entries(WAYS)) {
    const count = await buy(road);
    for (const [name, happen] of Object.entries(ELSEWHERE)) {
      for (let at = 0; at < count; at++) {
        const network: Network = async (phone, request, send) => {
          // The change is complete before this request goes out, so its answer is the first that
          // can show it.
          if (request === at) await happen(phone);
          return send();
        };
        cases.push([`${way}, ${name} elsewhere at request ${at}`, () => buy(road, network)]);
      }
    }
  }
  for (const [name, happen] of Object.entries(HERE)) {
    for (const trouble of ['gets lost', 'is done, and its answer gets lost', 'is answered late']) {
      const { isDone, isLate } = TROUBLES[trouble]!;
      // Only the first five requests are struck here, which gives 3 changes × 3 troubles × 5 = 45
      // cases.
      for (let at = 0; at < 5; at++) {
        const network: Network = async (_phone, request, send) => {
          if (request !== at) return send();
          const answer = isDone ? await send() : undefined;
          if (isLate) await pass(8000);
          // Only a late answer gets past this line. A request that was lost, or done with its
          // answer lost, ends as a broken connection.
          if (!answer || !isLate) throw OFFLINE();
          return answer;
        };
        cases.push([`${name} here, request ${at} ${trouble}`, () => buy({}, network, happen)]);
      }
    }
  }
  // The list may not outgrow the number handed to `seeds`, since seeds are used as places in it.
  expect(cases.length).toBeLessThanOrEqual(MOST_CHANGES);
  const found: string[] = [];
  for (const seed of seeds(44, MOST_CHANGES)) {
    const [name, begin] = cases[seed - 1] ?? [];
    await begin?.().catch((failure) => found.push(`${seed}: ${name}: ${failure.message}`));
  }
  expect(found).toEqual([]);
}, 3_600_000);
