import { setValue } from '../../shop/configuration/values';
import { makeDice, seeds } from '../helpers/testing/plays';
import { MINUTE } from '../helpers/timeUnits';
import { getLeafRouteName } from '../navigation/NavigationService';
import { BMAlert } from '../platform/alert';
import { alertStack } from '../platform/alert/alertStack';
import { encryptText } from '../platform/cardPayment/encryptCard';
import { paymentSheet } from '../platform/cardPayment/paymentSheet';
import { ProductType } from '../products/ProductType';
import { endpoints } from '../services/api/endpoints';
import { cartGet } from '../services/cart/cartGet';
import { addCrossSellItemToBasket } from '../services/crossSell/crossSellItemThunks';
import { openCanvasEditor } from '../services/design/opening/openLaidOutEditor';
import { changeDesignFormat } from '../services/design/variants/changeDesignFormat';
import { getPaperFormatForProductType } from '../services/paperFormats/getPaperFormat';
import { paymentPublicKey } from '../services/payment/creditCardRequests';
import { payByNewCard } from '../services/payment/payByNewCard';
import { renewToken } from '../services/payment/renewToken';
import { finish, pass } from '../services/testing/fakeTime';
import { type CartOrder, flattenCartItems } from '../state/cart';
import type { CrossSellItem } from '../state/crossSell';
import * as designStructure from '../state/designStructure';
import { requestSaveToBackend } from '../state/designStructure';
import * as draft from '../state/draft';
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
  prepare?(phone: Phone): unknown;
  /** She has to type her card. */
  isTyped?: boolean;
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

const encryptedCard = () => encryptText(JSON.stringify(CARD), paymentPublicKey.key);

/** Asks the shop for something without the app's knowledge. */
function ask({ shop, secrets }: Phone, path: string, body: object) {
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
  const { json } = await ask(phone, endpoints.cartGet, {});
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
    json: async () => JSON.parse('<html>'),
  }) as unknown as Response;

interface Trouble {
  /** The shop has done what it was asked, whatever becomes of the answer. */
  isDone?: boolean;
  isTwice?: boolean;
  isLate?: boolean;
  isLoginOver?: boolean;
  isStubborn?: boolean;
  isOffline?: boolean;
  isReloaded?: boolean;
  isClosed?: boolean;
  arrives?: string;
  /** An answer that is none. */
  status?: number;
  /** What the customer does at that moment. */
  act?: 'back' | 'press' | 'pay in another tab';
}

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
  work.then(end, end);
  const longest = Date.now() + 5 * MINUTE;
  while (!isOver && !isInterrupted()) {
    if (Date.now() > longest) throw new Error('It never ends');
    look();
    await pass(250);
  }
}

/** Presses the button that pays, and types her card where she is asked for one. */
async function pay(phone: Phone, isInterrupted: Test) {
  const { dispatch, getState } = phone.getStore();
  const { totals, currency } = getState().cart;
  const seen = { total: totals.total!, currency };
  const isTyping = getLeafRouteName() === 'PayByCreditCard';
  const work = isTyping
    ? dispatch(payByNewCard(CARD, false, seen, phone.beginPress()))
    : press(phone);
  let typed: unknown;
  await wait(work, isInterrupted, () => {
    const sheet = paymentSheet.get();
    if (sheet && sheet !== typed) sheet.pay(encryptedCard(), false, renewToken);
    typed = sheet;
  });
}

/** Takes what the shop proposes before an order. */
async function addProposal(phone: Phone, isInterrupted: Test) {
  const { json } = await ask(phone, endpoints.crossSellList, { context: 1 });
  const items: CrossSellItem[] = json.data.items;
  const item = items.find(({ canBeAddedToBasketDirectly }) => canBeAddedToBasketDirectly)!;
  await wait(phone.getStore().dispatch(addCrossSellItemToBasket(item)), isInterrupted);
  if (!isInterrupted()) await pass(5000);
}

/** By the number of the request, on the way from the basket to the thanks. */
type Troubles = Map<number, Trouble>;

/** Orders as a customer does who tries again until the shop says thanks. */
async function order(phone: Phone, troubles: Troubles) {
  let count = 0;
  let interruption: Trouble | undefined;
  let isPressed = false;
  let hasLeft = false;
  let lost: { path: string; until: number } | undefined;
  let arrive: (() => Promise<unknown>) | undefined;
  /** What lay in the basket as she pressed. */
  let seen: unknown[] = [];
  phone.onRequest(async (path, send) => {
    if (path === lost?.path && Date.now() < lost.until) throw OFFLINE();
    const trouble = troubles.get(count++);
    if (!trouble) return send();
    if (trouble.act === 'pay in another tab') await payElsewhere(phone);
    if (trouble.act === 'press' && isPressed && !hasLeft) press(phone);
    // What is sent to be charged is charged, wherever the customer goes.
    const isCharged = phone.isOrdered() || /charge|\/pay$/.test(path);
    if (trouble.act === 'back') hasLeft = phone.goBack() && !isCharged;
    if (trouble.isLoginOver)
      phone.shop.db.exec("UPDATE tokens SET expiresAt = 0 WHERE kind = 'access'");
    const answer = trouble.isDone ? await send() : undefined;
    if (trouble.isTwice) await send().catch(() => {});
    if (trouble.isLate) await pass(8000);
    if (trouble.status) return page(trouble.status);
    if (answer && isNetworkWell(trouble)) return answer;
    if (trouble.arrives) arrive = send;
    if (trouble.isStubborn) lost = { path, until: Date.now() + 15_000 };
    if (trouble.isOffline) phone.goOffline(60_000);
    if (!trouble.isClosed && !trouble.isReloaded) throw OFFLINE();
    interruption = trouble;
    return new Promise((_resolve, reject) => phone.onEnd(() => reject(OFFLINE())));
  });
  const isInterrupted = () => Boolean(interruption);
  async function reload({ isClosed = false, arrives }: Trouble) {
    interruption = undefined;
    await phone.end(isClosed);
    await phone.start();
    // Nobody has to try again to hear of an order.
    if (troubles.size === 1 && phone.isOrdered() && !phone.isThanked()) {
      throw new Error('The start says nothing');
    }
    if (arrives !== 'before the next try') return;
    await arrive?.();
    arrive = undefined;
  }
  const isPaidElsewhere = [...troubles.values()].some(({ act }) => act === 'pay in another tab');
  const isDone = () => (isPaidElsewhere ? phone.isOrdered() : phone.isThanked());

  async function tryToOrder() {
    const isOnOrder = () => ['ReviewOrder', 'PayByCreditCard'].includes(getLeafRouteName() ?? '');
    const canPay = () =>
      !isInterrupted() && !isDone() && isOnOrder() && !isOrderNotReady(phone.getStore().getState());
    if (getLeafRouteName() !== 'PayByCreditCard') await review(phone, isInterrupted);
    for (let turn = 0; turn < 5 && canPay() && itemsOf(phone).length < 2; turn++) {
      await addProposal(phone, isInterrupted);
    }
    if (!canPay()) return;
    hasLeft = false;
    seen = itemsOf(phone);
    const heard = phone.told.length;
    isPressed = true;
    await pay(phone, isInterrupted);
    isPressed = false;
    if (isInterrupted()) return;
    await pass(20_000);
    if (hasLeft) {
      const words = phone.told.slice(heard);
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
  const news = told.filter((each) => !/^(ReviewOrder|PayByCreditCard)/.test(each));
  const isTrue = (each: string) =>
    !isWell && CONNECTION.test(each) && !/saved in your basket.*\(ordered\)$/.test(each);
  const words = news.filter((each) => !isTrue(each));
  if (isPaidElsewhere) {
    // There she was thanked, too.
    expect(['', 'Confirmation (ordered)']).toContain(words.join());
    return;
  }
  expect(words).toEqual(['Confirmation (ordered)']);
  expect(reported.filter((name) => name === 'af_purchase')).toHaveLength(1);
  const { items } = JSON.parse(String(orders[0]!.details)) as CartOrder;
  expect(items.map(({ orderItemId }) => orderItemId)).toEqual(seen);
  // What the network has doubled lies there twice, for her to see.
  expect(seen.length).toBeGreaterThan(1);
  const ordered = shop.db.prepare('SELECT * FROM customerDesigns WHERE orderId IS NOT NULL').all();
  expect(ordered[0]).toMatchObject({ structure: expect.stringContaining(LAST_WORDS) });
  const made = shop.db.prepare('SELECT * FROM customerDesigns WHERE instr(structure, ?)');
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
    if (isTyped) phone.shop.db.exec('DELETE FROM storedCards');
    await prepare?.(phone);
    await typeLastWords(phone);
    const result = await order(phone, troubles);
    await check(phone, troubles, result);
    return result.count;
  } catch (failure) {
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

test('a canvas that an earlier version saved without its product: the size and its price are seen before it is paid for', async () => {
  const phone = await openPhone();
  await fillBasket(phone);
  const { shop, getStore, told } = phone;
  const { dispatch, getState } = getStore();
  const design = () => getState().designStructure;
  const opening = dispatch(openCanvasEditor({ productId: 2101 }));
  await finish(opening);
  dispatch(requestSaveToBackend());
  await pass(2000);
  const { customerDesignId } = design();
  await ask(phone, endpoints.cartDesignAdd, { customerDesignId, quantity: 1 });
  const formats = getPaperFormatForProductType(ProductType.Canva)!;
  await finish(formats);
  const [larger] = Object.values((await formats)!).filter(({ productId }) => productId === 2105);
  dispatch(changeDesignFormat(larger!));
  await pass(2000);
  // Nothing of it is on this phone.
  dispatch(designStructure.resetState());
  dispatch(draft.clear());
  const withoutProduct = `UPDATE customerDesigns SET structure = json_remove(structure, '$.product_uid')
    WHERE customerDesignId = ?`;
  shop.db.prepare(withoutProduct).run(customerDesignId!);
  await finish(dispatch(cartGet()));
  const price = () => getState().cart.carts[0]!.items[1]!.price!.price;
  const before = price();

  const placing = press(phone);
  await pass(5000);
  expect(told.at(-1)).toMatch('Please check your basket');
  const [basket] = jest.mocked(BMAlert).mock.lastCall![2]!;
  basket!.onPress!();
  await finish(placing);
  expect(phone.isOrdered()).toBe(false);
  expect(price()).toBeGreaterThan(before);
  await phone.end(false);
});

test('who pays, and hears nothing of it, is thanked once the shop can say so', async () => {
  const phone = await openPhone();
  await fillBasket(phone);
  await review(phone);
  let isAway = false;
  phone.onRequest(async (path, send) => {
    const answer = isAway ? undefined : await send();
    isAway ||= path === endpoints.paymentCreditCardChargeStoredCard;
    return isAway || !answer ? page(502) : answer;
  });
  await finish(press(phone));
  await pass(10_000);
  expect(phone.told.at(-1)).toMatch('We can’t tell yet');
  expect(alertStack.get()).toHaveLength(1);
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
    const [name, begin] = cases[seed - 1] ?? [];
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
    const troubles: Troubles = new Map(met.map(([at, , trouble]) => [at, trouble]));
    const names = met.map(([at, name]) => `request ${at} ${name}`);
    await play(troubles, road).catch((failure) =>
      found.push(`${seed}: ${way}, ${names.join(', ')}: ${failure.message}`),
    );
  }
  expect(found).toEqual([]);
}, 3_600_000);
