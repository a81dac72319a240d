import { setValue } from '../../shop/configuration/values';
import { seeds } from '../helpers/testing/plays';
import { MINUTE } from '../helpers/timeUnits';
import { getLeafRouteName } from '../navigation/NavigationService';
import { BMAlert } from '../platform/alert';
import { encryptText } from '../platform/cardPayment/encryptCard';
import { paymentSheet } from '../platform/cardPayment/paymentSheet';
import { ProductType } from '../products/ProductType';
import { endpoints } from '../services/api/endpoints';
import { cartGet } from '../services/cart/cartGet';
import { openCanvasEditor } from '../services/design/opening/openLaidOutEditor';
import { changeDesignFormat } from '../services/design/variants/changeDesignFormat';
import { getPaperFormatForProductType } from '../services/paperFormats/getPaperFormat';
import { paymentPublicKey } from '../services/payment/creditCardRequests';
import { payByNewCard } from '../services/payment/payByNewCard';
import { finish, pass } from '../services/testing/fakeTime';
import * as designStructure from '../state/designStructure';
import { requestSaveToBackend } from '../state/designStructure';
import * as draft from '../state/draft';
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
}

const WAYS: Record<string, Way> = {
  'a card that the shop has': {},
  'a code that pays for everything': {
    prepare: (phone) => ask(phone, endpoints.cartVoucherAdd, { code: 'GIFT100' }),
  },
  'the payment sheet': { isTyped: true },
  'the screen for cards': {
    isTyped: true,
    prepare: ({ shop }) => setValue(shop.db, 'realtime', 'config/adyen_sdk_enabled', 0),
  },
};

const encryptedCard = () => encryptText(JSON.stringify(CARD), paymentPublicKey.key);

/** Asks the shop for something without the app's knowledge. */
function ask({ shop, secrets }: Phone, path: string, body: object) {
  const headers = { authorization: `Bearer ${secrets.get('accessToken')}` };
  return shop.ask({ method: 'POST', url: path, body: JSON.stringify(body), headers });
}

async function payElsewhere(phone: Phone) {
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

/** What can happen to a request, and to the app meanwhile. */
const TROUBLES: Record<string, Trouble> = {
  'gets lost': {},
  'gets lost again and again': { isStubborn: true },
  'is done, and its answer gets lost': { isDone: true },
  'arrives after a reload': { isReloaded: true, arrives: 'before the next try' },
  'arrives when all is over': { isReloaded: true, arrives: 'at the end' },
  'is done when the app is closed': { isClosed: true, isDone: true },
  'is done, and then nothing gets through for a minute': { isDone: true, isOffline: true },
};

const MORE_TROUBLES: Record<string, Trouble> = {
  ...TROUBLES,
  'is answered late': { isDone: true, isLate: true },
  'arrives twice': { isDone: true, isTwice: true },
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

/** Presses the button that pays, and types her card where she is asked for one. */
async function pay(phone: Phone, isInterrupted: () => boolean) {
  const { dispatch, getState } = phone.getStore();
  const { totals, currency } = getState().cart;
  const seen = { total: totals.total!, currency };
  const isTyping = getLeafRouteName() === 'PayByCreditCard';
  const work = isTyping
    ? dispatch(payByNewCard(CARD, false, seen, phone.beginPress()))
    : press(phone);
  let isOver = false;
  const end = () => {
    isOver = true;
  };
  work.then(end, end);
  let typed: unknown;
  const longest = Date.now() + 5 * MINUTE;
  while (!isOver && !isInterrupted()) {
    if (Date.now() > longest) throw new Error('The press never ends');
    const sheet = paymentSheet.get();
    if (sheet && sheet !== typed) sheet.pay(encryptedCard(), false, null);
    typed = sheet;
    await pass(250);
  }
}

/** Orders as a customer does who tries again until the shop says thanks. */
async function order(phone: Phone, at: number, trouble: Trouble) {
  let count = 0;
  let isInterrupted = false;
  let hasLeft = false;
  let lost: { path: string; until: number } | undefined;
  let arrive: (() => Promise<unknown>) | undefined;
  phone.onRequest(async (path, send) => {
    if (path === lost?.path && Date.now() < lost.until) throw OFFLINE();
    if (count++ !== at) return send();
    if (trouble.act === 'pay in another tab') await payElsewhere(phone);
    if (trouble.act === 'press') press(phone);
    // What is sent to be charged is charged, wherever the customer goes.
    const isCharged = phone.isOrdered() || /charge|\/pay$/.test(path);
    if (trouble.act === 'back') hasLeft = phone.goBack() && !isCharged;
    const answer = trouble.isDone ? await send() : undefined;
    if (trouble.isTwice) await send().catch(() => {});
    if (trouble.isLate) await pass(8000);
    if (trouble.status) return page(trouble.status);
    if (answer && (trouble.isLate || trouble.isTwice || trouble.act)) return answer;
    if (trouble.arrives) arrive = send;
    if (trouble.isStubborn) lost = { path, until: Date.now() + 15_000 };
    if (trouble.isOffline) phone.goOffline(60_000);
    if (!trouble.isClosed && !trouble.isReloaded) throw OFFLINE();
    isInterrupted = true;
    return new Promise((_resolve, reject) => phone.onEnd(() => reject(OFFLINE())));
  });
  async function reload() {
    isInterrupted = false;
    await phone.end(trouble.isClosed ?? false);
    await phone.start();
    // Nobody has to try again to hear of an order.
    if (phone.isOrdered() && !phone.isThanked()) throw new Error('The start says nothing');
    if (trouble.arrives === 'before the next try') await arrive?.();
  }

  const isDone = () =>
    trouble.act === 'pay in another tab' ? phone.isOrdered() : phone.isThanked();
  for (let tries = 0; tries < 6 && !isDone(); tries++) {
    if (tries > 0 && getLeafRouteName() !== 'PayByCreditCard') await review(phone);
    const heard = phone.told.length;
    await pay(phone, () => isInterrupted);
    if (isInterrupted) {
      await reload();
      continue;
    }
    await pass(20_000);
    if (hasLeft) {
      const words = phone.told.slice(heard);
      if (phone.isOrdered() || paymentSheet.get() || words.length > 0) {
        throw new Error(`Whoever has left is told ${words}`);
      }
      hasLeft = false;
    } else if (phone.told.length === heard && !phone.isOrdered()) {
      throw new Error('The press says nothing');
    }
  }
  await pass(30_000);
  if (isInterrupted) await reload();
  if (trouble.arrives === 'at the end') await arrive?.();
  return count;
}

async function check({ shop, told, reported, end, start, getStore }: Phone, trouble: Trouble) {
  // The next start has nothing more to say.
  await end(false);
  await start();
  expect(shop.db.prepare('SELECT * FROM orders').all()).toHaveLength(1);
  expect(told.join()).not.toContain('failed');
  // While nobody can know, the connection is to blame, and never the card.
  const news = told.filter((each) => !/^(Temporary connection|ReviewOrder)/.test(each));
  const thanks = news.filter((each) => each.endsWith('(ordered)'));
  if (trouble.act === 'pay in another tab') {
    // There she was thanked, too.
    expect(['', 'Confirmation (ordered)']).toContain(thanks.join());
    return;
  }
  expect(thanks).toEqual(['Confirmation (ordered)']);
  expect(reported.filter((name) => name === 'af_purchase')).toHaveLength(1);
  const ordered = shop.db.prepare('SELECT * FROM customerDesigns WHERE orderId IS NOT NULL').all();
  expect(ordered).toMatchObject([{ structure: expect.stringContaining(LAST_WORDS) }]);
  expect(getStore().getState().cart.carts).toEqual([]);
  expect(getStore().getState().draft).toEqual({});
}

/** Resolves with how many requests the way took. */
async function play(at: number, trouble: Trouble, { isTyped, prepare }: Way = {}) {
  const phone = await openPhone();
  try {
    await fillBasket(phone);
    if (isTyped) phone.shop.db.exec('DELETE FROM storedCards');
    await prepare?.(phone);
    await review(phone);
    await typeLastWords(phone);
    const requests = await order(phone, at, trouble);
    await check(phone, trouble);
    return requests;
  } catch (failure) {
    throw new Error(`${phone.told}: ${(failure as Error).message}`, { cause: failure });
  } finally {
    await phone.end(false);
    phone.shop.db.close();
  }
}

let requests: number;
test('an order is placed', async () => {
  requests = await play(Number.POSITIVE_INFINITY, {});
  expect(requests).toBeGreaterThan(9);
});

test.each(Object.entries(TROUBLES))(
  'one order, as last seen, and the customer knows, where any request on the way %s',
  async (_name, trouble) => {
    for (let at = 0; at < requests; at++) {
      await play(at, trouble).catch((failure) => {
        throw new Error(`Request ${at}: ${failure.message}`, { cause: failure });
      });
    }
  },
  60_000,
);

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
  expect(told.at(-1)).toBe('Please check your basket');
  const [basket] = jest.mocked(BMAlert).mock.lastCall![2]!;
  basket!.onPress!();
  await finish(placing);
  expect(phone.isOrdered()).toBe(false);
  expect(price()).toBeGreaterThan(before);
  await phone.end(false);
});

const ALL = 1200;

test('the same however she pays, and whatever she does meanwhile', async () => {
  const cases: [string, () => Promise<unknown>][] = [];
  for (const [way, road] of Object.entries(WAYS)) {
    const count = await play(Number.POSITIVE_INFINITY, {}, road);
    for (const [name, trouble] of Object.entries(MORE_TROUBLES)) {
      for (let at = 0; at < count; at++) {
        cases.push([`${way}, request ${at} ${name}`, () => play(at, trouble, road)]);
      }
    }
  }
  expect(cases.length).toBeLessThanOrEqual(ALL);
  const found: string[] = [];
  for (const seed of seeds(50, ALL)) {
    const [name, begin] = cases[seed - 1] ?? [];
    await begin?.().catch((failure) => found.push(`${seed}: ${name}: ${failure.message}`));
  }
  expect(found).toEqual([]);
}, 3_600_000);
