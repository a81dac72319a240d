/*
 * Plays a purchase from the first visit to the confirmation against a shop in memory, while fields
 * or whole responses are altered on their way to the page. `findFaults` makes one such journey and
 * returns what looked wrong and whether there is an order. Its first run for each way changes
 * nothing and lets `listChanges` hear the real responses, from which the possible changes are
 * derived. These are dealt into groups, and `tryChanges` halves a group that doesn't pass until
 * single changes are left. Timers are fake, so all waiting goes through `wait`.
 */
import { storeCard } from '../../shop/payments/storedCards';
import { startingStates } from '../../shop/testing/startingStates';
import { topics } from '../../shop/topics';
import { seeds } from '../helpers/testing/plays';
import { SECOND } from '../helpers/timeUnits';
import { pass, settle } from '../services/testing/fakeTime';
import { openShopInMemory } from '../services/testing/openShopInMemory';
import { openBrowser, respond } from './testing/openBrowser';

const START = 1_800_000_000_000;

interface Way {
  product: { categoryId: number; designId: string };
  /** The buttons that lead from the product's page to the basket. */
  steps: string[];
  /** Number of groups into which the changed responses are divided. Each contains all kinds of changes. */
  groups: number;
}

const POSTER: Way = {
  product: { categoryId: 2941, designId: 'art-lake-84-125' },
  steps: ['view_design_family.add_to_basket'],
  groups: 300,
};
/** Has fields in its responses that a poster lacks. */
const NOTEBOOK: Way = {
  product: { categoryId: 1601, designId: 'notebook-coast-97-navy' },
  steps: ['view_design_family.personalize', 'editor.header.preview', 'cardPreview.next'],
  groups: 60,
};

/** Requests whose responses make no difference to customers. */
const REPORTS = /^\/outside\/(analytics|marketing|attribution|crash)/;

type Fields = Record<string, unknown>;

/** What a real shop's response may have in place of a field of the local one's. */
const FIELDS: Record<string, (record: Fields, field: string) => void> = {
  'is missing': (record, field) => {
    delete record[field];
  },
  'is null': (record, field) => {
    record[field] = null;
  },
  'is a text': (record, field) => {
    if (typeof record[field] === 'number') record[field] = String(record[field]);
  },
  'has an extra item': (record, field) => {
    const list = record[field];
    // Texts and numbers repeat the first item: `['a', 'b']` becomes `['a', 'b', 'a']`. A list of
    // records gets an empty record, and an empty list gets undefined, which arrives as `[null]` in
    // JSON.
    if (Array.isArray(list)) list.push(typeof list[0] === 'object' ? {} : list[0]);
  },
};

/** Ways to replace a whole response, once. */
const RESPONSES: Record<string, (send: () => Promise<Response>) => Promise<Response>> = {
  'refuses in a text': async () => respond(200, '{"error":"This is not possible"}'),
  'is an error text': async (send) => respond((await send()) && 200, '{"error":"Try again"}'),
  'is a server’s error text': async (send) =>
    respond((await send()) && 500, '{"error":"Internal Server Error"}'),
  'is empty': async (send) => respond((await send()) && 200, ''),
  'comes a second later': async (send) => {
    // The pause comes before `send`, so the shop, too, hears of the request a second later.
    await new Promise((resolve) => setTimeout(resolve, SECOND));
    return send();
  },
};

interface Change {
  name: string;
  path: string;
  how: string;
  /** Which response, counted from 0; all of them if a field is changed. */
  at?: number;
  /** Path to the changed field. "*" stands for each item of a list. */
  fields: string[];
}

function changeField(value: unknown, [field = '', ...rest]: string[], how: string) {
  // The changes of a group are applied to the same record one after another. One may have removed
  // what the next one looks for, whose path then ends here.
  if (value === null || typeof value !== 'object') return;
  const record = value as Fields;
  // `['items', '*', 'price']` goes into `items`, then into each item, and changes `price` there.
  // An item that lacks the field doesn't gain it, as the last branch asks for `field in record`.
  if (field === '*') for (const each of Object.values(record)) changeField(each, rest, how);
  else if (rest.length > 0) changeField(record[field], rest, how);
  else if (field in record) FIELDS[how]!(record, field);
}

/** All that can be changed of a response. */
function listFields(path: string, value: unknown, above: string[] = []): Change[] {
  if (value === null || typeof value !== 'object') return [];
  return Object.entries(value).flatMap(([key, each]) => {
    // Records whose keys are numbers count as lists, so that ids don't get into the path: `{ "17":
    // { "price": 5 } }` gives `*.price`. Items are not changed themselves, only what is inside
    // them.
    const isItem = Array.isArray(value) || /^\d+$/.test(key);
    const fields = [...above, isItem ? '*' : key];
    // A number can be missing, null or a text, and a list can be missing, null or longer, which
    // makes three changes each. Other fields have two.
    const ways = Object.keys(FIELDS).filter(
      (how) =>
        !isItem &&
        (how !== 'is a text' || typeof each === 'number') &&
        (how !== 'has an extra item' || Array.isArray(each)),
    );
    const own = ways.map((how) => ({
      name: `${path} ${fields.join('.')} ${how}`,
      path,
      how,
      fields,
    }));
    return [...own, ...listFields(path, each, fields)];
  });
}

/** What is true of a way that ends before there is an order. */
const MESSAGES = new RegExp(
  [
    'Something went wrong',
    'Try again',
    'We were not able',
    'Temporary connection issue',
    'No Internet Connection',
    'We can’t tell yet',
    'Your order has changed',
    'Payment failed',
    'Bad request',
    'Please (add|select) shipping',
    // Correct if the changed response contains no item, address or card.
    'Your basket is empty',
    'Add new address',
    'ADD PAYMENT DETAILS',
  ].join('|'),
);
/** Missing values in texts, and the message that replaces a broken screen. */
const FAULTS = /.{0,30}(NaN|undefined|null|\[object|Oh dear!).{0,30}/g;

const find = (name: string) =>
  [...document.querySelectorAll<HTMLElement>('[data-testid], [role="button"]')].findLast(
    (each) =>
      each.dataset.testid === name ||
      (each.getAttribute('aria-label') ?? each.textContent) === name,
  );

/** Requests that the shop is answering. It reads passwords on a clock of its own. */
let underWay = 0;

async function wait(milliseconds: number) {
  // Goes in steps of at most 500 ms, so 1200 becomes 500, 500 and 200. After each step the shop
  // may finish its answers, which fake time doesn't hurry; in one leap, the page's timers would
  // run far ahead of them.
  for (let left = milliseconds; left > 0; left -= 500) {
    await pass(Math.min(left, 500));
    while (underWay > 0) await settle();
  }
}

let taps = 0;
async function tap(element: HTMLElement) {
  const place = { clientX: 100 * ++taps };
  element.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true, ...place }));
  await wait(SECOND);
  for (const sheet of document.querySelectorAll('[aria-modal]')) {
    // No animation runs in the test's document, so its end has to be announced by hand. Each
    // element above the sheet gets an event of its own, since a handler may heed only events whose
    // target is its own element.
    for (let each: Element | null = sheet; each; each = each.parentElement) {
      each.dispatchEvent(new Event('animationend', { bubbles: true }));
    }
  }
  await wait(SECOND);
}

/** Waits for an element as a patient customer does, who closes what is said and tries again. */
async function until(name: string) {
  for (let waited = 0; waited < 40; waited++) {
    const found = find(name);
    if (found) return found;
    // After every tenth look in vain, a message is closed or a retry pressed.
    const again = waited % 10 === 9 && (find('OK') ?? find('Try again'));
    if (again) await tap(again);
    await wait(SECOND);
  }
  throw new Error(`${name} doesn’t come`);
}
const press = async (name: string) => tap(await until(name));

async function type(name: string, text: string) {
  const field = await until(name);
  // React puts a setter of its own on the field to track its value. Going through the prototype's
  // setter bypasses that, so React sees a difference at the `input` event and calls the change
  // handler.
  const setValue = Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')!.set!;
  setValue.call(field, text);
  field.dispatchEvent(new Event('input', { bubbles: true }));
  await wait(500);
}

/** A newcomer puts something into the basket, logs in, and pays with her card. Resolves with what is wrong. */
async function findFaults(
  { product, steps }: Way,
  changes: readonly Change[],
  hear = (_path: string, _json: unknown) => {},
) {
  jest.setSystemTime(START);
  const shop = openShopInMemory(topics);
  const { db } = shop;
  // Replaces the database's own clock, which would give the real time, with the fake one of the
  // page.
  db.function('unixepoch', () => Math.floor(Date.now() / 1000));
  const { customerId } = (await startingStates.customer!(db)) as { customerId: number };
  const card = { cardType: 'visa', behaviour: 'accepted', number: '1111' } as const;
  storeCard(db, customerId, { ...card, expiryMonth: '12', expiryYear: '2099' });

  let cookie = '';
  const browser = openBrowser({
    ...shop,
    async ask(asked) {
      underWay++;
      const told = await shop
        .ask({ ...asked, headers: { ...asked.headers, cookie } })
        .finally(() => underWay--);
      const { token } = told.json.data?.refreshToken ?? {};
      if (token) cookie = `RTC=${token}`;
      return told;
    },
  });
  const counts = new Map<string, number>();
  browser.onRequest(async ({ address, method }, send) => {
    await new Promise((resolve) => setTimeout(resolve, 20));
    // `/us/api/x?y=1` becomes `/api/x`, so that a path is the same with or without the country and
    // query.
    const path = address.replace(/\?.*|^\/us(?=\/api)/g, '');
    if (method === 'HEAD' || REPORTS.test(path)) return send();
    const at = counts.get(path) ?? 0;
    counts.set(path, at + 1);
    const own = changes.filter((change) => change.path === path);
    const whole = own.find((change) => change.at === at);
    // The two error texts and the empty response call `send` first, so the shop has done what was
    // asked although the page hears otherwise. `refuses in a text` never reaches the shop.
    if (whole) return RESPONSES[whole.how]!(send);
    const response = await send();
    const json = await response.json().catch(() => null);
    hear(path, json);
    for (const { fields, how } of own) changeField(json, fields, how);
    return respond(response.status, JSON.stringify(json), response.url);
  });

  const faults = new Set<string>();
  const look = () => {
    const text = document.body.textContent!;
    for (const [fault] of text.matchAll(FAULTS)) faults.add(fault);
    return text;
  };
  const rowsOf = (table: string) => db.prepare(`SELECT * FROM ${table}`).all();
  let total = '';
  try {
    const page = browser.open({ entries: new Map(), secrets: new Map() });
    await wait(5 * SECOND);
    page.store.dispatch(page.update({ name: 'seenIntro', value: true }));
    await wait(5 * SECOND);
    look();
    page.NavigationService.navigate('ViewDesignFamily', product);
    /** Presses a button, and dismisses the warning if something is missing in the design. */
    const goOn = async (step: string) => {
      await press(step);
      for (const answer of ['Add to basket anyway', 'Ignore']) {
        if (find(answer)) await press(answer);
      }
    };
    for (const step of steps.slice(0, -1)) await goOn(step);
    // Asks the shop's table, not the page, whether pressing again is needed: a response may be
    // spoilt after the item was added, and another press would add a second one.
    for (let presses = 0; presses < 3 && rowsOf('cartItems').length === 0; presses++) {
      await goOn(steps.at(-1)!);
      await wait(10 * SECOND);
      look();
    }
    await press('BasketTab');
    await wait(2 * SECOND);
    look();
    await press('basket.order_now_enabled');
    for (let presses = 0; presses < 2 && find('login.enter_email'); presses++) {
      await type('login.enter_email', 'anna@example.com');
      await type('login.enter_password', 'holiday7');
      await press('Log in');
      await wait(5 * SECOND);
      look();
    }
    for (let presses = 0; presses < 3 && rowsOf('orders').length === 0; presses++) {
      await until('common.place_order_enabled');
      const sum = find('cart.totals.total_discounted') ?? find('cart.totals.total_full');
      // Read before the press, as the page may move on after it, and anew each time, as the sum
      // may have changed.
      total = sum?.textContent ?? '';
      await press('common.place_order_enabled');
      look();
      await wait(20 * SECOND);
    }
    await until('confirmation.close');
    look();
  } catch (failure) {
    // Ending without an order is fine if the page says so in one of the `MESSAGES`. Once there is
    // an order, a missing confirmation is a fault whatever the page says.
    const isOrdered = rowsOf('orders').length > 0;
    if (isOrdered || !MESSAGES.test(look())) faults.add((failure as Error).message);
  }
  const charged = rowsOf('orders').map(({ details }) =>
    JSON.parse(String(details)).totals.total.toFixed(2),
  );
  // Catches a wrong sum and a second order alike: two orders of 12.5 give `$12.50,12.50`, which
  // can't equal a total of `$12.50`.
  if (charged.length > 0 && `$${charged.join()}` !== total) faults.add(`${total}, and ${charged}`);
  db.close();
  return { faults: [...faults], isOrdered: charged.length > 0 };
}

/** Tries changes at once, and those of a way that ends otherwise one by one. */
async function tryChanges(way: Way, changes: readonly Change[]): Promise<string[]> {
  const { faults, isOrdered } = await findFaults(way, changes);
  if (isOrdered && faults.length === 0) return [];
  if (changes.length === 1) return faults.map((fault) => `${changes[0]!.name}: ${fault}`);
  // Five changes become two and three, each tried on a new journey. A group that ends without an
  // order is halved even if it has no faults, because the changes to later responses had no chance
  // to show.
  const half = changes.length >> 1;
  return [
    ...(await tryChanges(way, changes.slice(0, half))),
    ...(await tryChanges(way, changes.slice(half))),
  ];
}

beforeEach(() => jest.useFakeTimers({ now: START }));
afterEach(() => jest.useRealTimers());

test('whatever the shop’s responses lack or add, she is thanked for one order, or told the truth', async () => {
  const known = new Set<string>();
  /** All changes that the ways before don't have. */
  async function listChanges(way: Way) {
    const changes: Change[] = [];
    const counts = new Map<string, number>();
    const calm = await findFaults(way, [], (path, json) => {
      const at = counts.get(path) ?? 0;
      counts.set(path, at + 1);
      const whole = Object.keys(RESPONSES).map((how) => {
        const name = `${path}, response ${at}, ${how}`;
        return { name, path, how, at, fields: [] };
      });
      for (const change of [...listFields(path, json), ...whole]) {
        if (!known.has(change.name)) changes.push(change);
        known.add(change.name);
      }
    });
    // Unless the unchanged journey succeeds, faults found later would say nothing about the
    // changes.
    expect(calm).toEqual({ faults: [], isOrdered: true });
    return changes;
  }
  const groups: [Way, Change[]][] = [];
  for (const way of [POSTER, NOTEBOOK]) {
    const changes = await listChanges(way);
    for (let at = 0; at < way.groups; at++) {
      // With 300 groups, the first gets the changes 0, 300, 600 and so on. Neighbours, which often
      // concern the same field, thus land in different groups.
      groups.push([way, changes.filter((_change, index) => index % way.groups === at)]);
    }
  }
  const found: string[] = [];
  for (const seed of seeds(8, POSTER.groups + NOTEBOOK.groups)) {
    // Seeds count from 1: with 300 groups for the poster, seed 301 is the notebook's first.
    const faults = await tryChanges(...groups[seed - 1]!);
    found.push(...faults.map((fault) => `${seed}: ${fault}`));
  }
  expect(found).toEqual([]);
}, 3_600_000);
