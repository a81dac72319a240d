import { pass } from '../services/testing/fakeTime';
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

/** What can happen to a request, and to the app meanwhile. */
const TROUBLES = {
  'gets lost': {},
  'gets lost again and again': { isStubborn: true },
  'is done, and its answer gets lost': { isDone: true },
  'arrives after a reload': { isReloaded: true, arrives: 'before the next try' },
  'arrives when all is over': { isReloaded: true, arrives: 'at the end' },
  'is done when the app is closed': { isClosed: true, isDone: true },
  'is done, and then nothing gets through for a minute': { isDone: true, isOffline: true },
} as const;
type Trouble = (typeof TROUBLES)[keyof typeof TROUBLES] & {
  isDone?: boolean;
  isReloaded?: boolean;
  isClosed?: boolean;
  isOffline?: boolean;
  isStubborn?: boolean;
  arrives?: string;
};

beforeEach(() => jest.useFakeTimers({ now: START }));
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/** Orders as a customer does who tries again until the shop says thanks. */
async function order(phone: Phone, at: number, trouble: Trouble) {
  let count = 0;
  let isInterrupted = false;
  let lost: { path: string; until: number } | undefined;
  let arrive: (() => Promise<unknown>) | undefined;
  phone.onRequest(async (path, send) => {
    if (path === lost?.path && Date.now() < lost.until) throw OFFLINE();
    if (count++ !== at) return send();
    if (trouble.isDone) await send();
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

  for (let tries = 0; tries < 6 && !phone.isThanked(); tries++) {
    if (tries > 0) await review(phone);
    let isOver = false;
    const end = () => {
      isOver = true;
    };
    press(phone).then(end, end);
    while (!isOver && !isInterrupted) await pass(250);
    if (isInterrupted) await reload();
    else await pass(20_000);
  }
  await pass(30_000);
  if (isInterrupted) await reload();
  if (trouble.arrives === 'at the end') await arrive?.();
  return count;
}

async function check({ shop, told, reported, end, start, getStore }: Phone) {
  // The next start has nothing more to say.
  await end(false);
  await start();
  // While nobody can know, the connection is to blame, and never the card.
  const news = told.filter((each) => !/^(Temporary connection|ReviewOrder)/.test(each));
  expect(news.filter((each) => each.endsWith('(ordered)'))).toEqual(['Confirmation (ordered)']);
  expect(reported.filter((name) => name === 'af_purchase')).toHaveLength(1);
  expect(shop.db.prepare('SELECT * FROM orders').all()).toHaveLength(1);
  const ordered = shop.db.prepare('SELECT * FROM customerDesigns WHERE orderId IS NOT NULL').all();
  expect(ordered).toMatchObject([{ structure: expect.stringContaining(LAST_WORDS) }]);
  expect(getStore().getState().cart.carts).toEqual([]);
  expect(getStore().getState().draft).toEqual({});
}

/** Resolves with how many requests the way took. */
async function play(at: number, trouble: Trouble) {
  const phone = await openPhone();
  try {
    await fillBasket(phone);
    await review(phone);
    await typeLastWords(phone);
    const requests = await order(phone, at, trouble);
    await check(phone);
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
