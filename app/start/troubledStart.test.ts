/*
 * Starts the app in a browser whose requests can be made to fail, hang or come late, and checks
 * that it recovers. `beforeAll` lives through a day once and keeps what a guest and a customer
 * have stored. After that, each comparison starts a page without trouble and one with it, lets a
 * minute of fake time pass, and compares what `look` collects from both. The browser, its shop and
 * its one request handler are shared by all tests, so whoever sets a handler has to clear it
 * again.
 */
import { addCustomer } from '../../shop/accounts/customers';
import { startSession } from '../../shop/accounts/sessions';
import { setValue } from '../../shop/configuration/values';
import { seeds } from '../helpers/testing/plays';
import { HOUR, MINUTE, SECOND } from '../helpers/timeUnits';
import { pass } from '../services/testing/fakeTime';
import { type Fate, openBrowser, respond, type Stored } from './testing/openBrowser';

const YESTERDAY = 1_800_000_000_000;
/**
 * Twenty-five hours later, so more than a full day lies between what was stored and each start.
 */
const TODAY = YESTERDAY + 25 * 60 * 60 * SECOND;

/**
 * The stored settings, as JSON; `open` writes the place into them.
 */
const SETTINGS = 'reduxPersist:global';
/** Nobody sees what becomes of them. */
const REPORTS = /^\/outside\/(analytics|marketing|attribution|crash)/;

/**
 * A fate that comes to undefined leaves the request to the shop, which is how the late answer is
 * still a good one.
 */
const TROUBLES: Record<string, Fate> = {
  'an error': async () => respond(503, '{"message":"Overloaded"}'),
  'a gateway’s page': async () => respond(502, '<html>Bad gateway</html>'),
  // Never settles, so the request stays open.
  nothing: () => new Promise(() => {}),
  'its answer late': () =>
    new Promise((resolve) => setTimeout(() => resolve(undefined), 15 * SECOND)),
};
const LENGTHS = { once: 0, 'for ten seconds': 10 * SECOND };

/** From where to where the customer goes; a start has no way. */
const WAYS = {
  'a start': [['GB', 'en-GB']],
  'a way to another country': [
    ['GB', 'en-GB'],
    ['PL', 'pl-PL'],
  ],
  'a way to another language': [
    ['BE', 'fr-BE'],
    ['BE', 'nl-BE'],
  ],
} as const;
type Place = readonly [country: string, language: string];

const PEOPLE = ['newcomer', 'guest', 'customer'] as const;
type Person = (typeof PEOPLE)[number];

type Browser = ReturnType<typeof openBrowser>;
type Page = ReturnType<Browser['open']>;

/** What home, editor, studio and prices are made of. */
async function look(page: Page) {
  // All are asked before the clock moves. Awaiting them at once would stall, since only `pass`
  // moves the fake time on which the answers may wait.
  const calm = Promise.all([
    page.getPublicDesign('wedding-arch-portrait-sage'),
    page.getPublicDesign('calendar-lora-portrait-stone'),
    page.getDefaultEvents(),
    page.studioGetPageRequest(),
    page.getPriceLists(621, [5]),
  ]);
  await pass(SECOND);
  const [card, calendar, events, studio, prices] = await calm;
  // Read after the answers are in, so the state includes what they changed.
  const { cart, abTests, global, contentfulCreate, paperFormats, bmPlus } = page.store.getState();
  const { bmPlusStatus, bmPlusDetails, bmPlusInfo } = bmPlus;
  return {
    home: document.body.textContent,
    countries: [page.getCountries(), global.country, global.language, global.supportedCountries],
    content: [contentfulCreate.rows, contentfulCreate.promotions],
    basket: [cart.currency, cart.vouchers.map(({ code, title }) => [code, title]), cart.isFetching],
    membership: [bmPlusStatus, bmPlusDetails, bmPlusInfo].map(({ data, isLoading }) => [
      data,
      isLoading,
    ]),
    productTypes: page.productTypeSelectorStatic(96),
    newEditor: page.getRemoteConfig('new_editor_wall_arts'),
    ...{ abTests, paperFormats, card, calendar, events, studio, prices },
  };
}
type Look = Awaited<ReturnType<typeof look>>;

const browser = openBrowser();
const { db } = browser.shop;
const lives: Partial<Record<Person, Stored>> = {};

/** A page of somebody who lives there, and what is kept from yesterday. */
async function open(person: Person, [country, language]: Place, now = TODAY) {
  jest.setSystemTime(now);
  jest.spyOn(navigator, 'language', 'get').mockReturnValue(language);
  jest.spyOn(navigator, 'languages', 'get').mockReturnValue([language]);
  // Copies, so that what this page writes doesn't reach `lives` and each start finds the same
  // yesterday. A newcomer has no entry there and begins with nothing.
  const { entries, secrets } = lives[person] ?? { entries: new Map(), secrets: new Map() };
  const stored = { entries: new Map(entries), secrets: new Map(secrets) };
  const settings = JSON.parse(entries.get(SETTINGS) ?? 'null');
  // The country reaches the page only by way of stored settings. A newcomer has none, so for them
  // only the navigator's language tells the place.
  if (settings) stored.entries.set(SETTINGS, JSON.stringify({ ...settings, country, language }));
  const page = browser.open(stored);
  await pass(SECOND);
  // Whoever is new goes past the intro.
  page.store.dispatch(page.update({ name: 'seenIntro', value: true }));
  return { ...page, stored };
}

async function liveYesterday() {
  const page = await open('newcomer', ['GB', 'en-GB'], YESTERDAY);
  await pass(MINUTE);
  await page.store.flush();
  // Copied after the flush, because the same page now logs in and goes on writing to its own maps.
  lives.guest = { entries: new Map(page.stored.entries), secrets: new Map(page.stored.secrets) };

  const names = { firstName: 'Anna', lastName: 'Peeters', passwordHash: '' };
  const customerId = addCustomer(db, { email: 'anna@example.com', ...names });
  const logIn = page.createSuccessCallback(() => {}, false);
  // Hands a session from the shop straight to the login's callback, without a form.
  logIn({ ...startSession(db, customerId), customer: { customerId, roleId: 2 } } as never);
  await pass(MINUTE);
  await page.store.flush();
  lives.customer = page.stored;
}

const looks = new Map<string, Look>();

/** As it is after a start without trouble. */
async function lookInCalm(person: Person, place: Place) {
  // A place is joined by a comma, as in "guest GB,en-GB".
  const name = `${person} ${place}`;
  // Kept, because each costs a start and a minute. It sets no handler itself and relies on `go`
  // having cleared the last one.
  if (!looks.has(name)) {
    const page = await open(person, place);
    await pass(MINUTE);
    looks.set(name, await look(page));
  }
  return looks.get(name)!;
}

/** One after the other meets the trouble, so that nobody has to meet all of them. */
const takeTurns = (turn: number) => PEOPLE[turn % PEOPLE.length]!;

/** Lets a customer go the way, with trouble from its last step on; then a minute passes. */
async function go(person: Person, [from, to]: readonly [Place, Place?], fate: Fate) {
  // A start meets the trouble from its first request, so the handler has to be there before the
  // page opens. On a longer way the first place is calm.
  browser.onRequest(to ? () => undefined : fate);
  const page = await open(person, from);
  if (to) {
    await pass(5 * SECOND);
    // Loads everything for the first place, so that leftovers of it would show after the change.
    await look(page);
    browser.onRequest(fate);
    // From BE to BE only the language changes. From GB to PL the app is told just the country and
    // has to arrive at pl-PL by itself, as `findFaults` compares with a start there.
    const isNear = from[0] === to[0];
    page.store.dispatch(isNear ? page.changeLanguage(to[1]) : page.changeCountry(to[0]));
  }
  await pass(MINUTE);
  // Cleared before the caller looks, so the requests of that last look go well.
  browser.onRequest(() => undefined);
  return page;
}

/** Begins with the first request that is meant; `length` 0 is that one alone. */
function meet(trouble: Fate, length: number, isMeant = (_address: string) => true): Fate {
  // Belongs to one fate: once its time is over it stays over, so each way needs a new `meet`.
  let end: number | undefined;
  return (asked, send) => {
    // With length 0 the first request sets `end` to the present moment, and the next one is
    // already past it. With ten seconds and a first request at 5 s, one at 14 s still fails and
    // one at 15 s gets through.
    const isOver = end !== undefined && Date.now() >= end;
    if (isOver || REPORTS.test(asked.address) || !isMeant(asked.address)) return undefined;
    end ??= Date.now() + length;
    return trouble(asked, send);
  };
}

/** What is another than after a start without trouble. */
async function findFaults(person: Person, way: readonly [Place, Place?], fate: Fate) {
  // Before `go`, while no trouble is set, and for the place where the way ends.
  const calm = await lookInCalm(person, way[1] ?? way[0]);
  const now = await look(await go(person, way, fate));
  const parts = Object.keys(calm) as (keyof Look)[];
  // Names the parts that differ, so a failing test tells for instance "basket" rather than two
  // whole states.
  return parts.filter((part) => JSON.stringify(calm[part]) !== JSON.stringify(now[part]));
}

jest.setTimeout(3_600_000);

beforeAll(async () => {
  jest.useFakeTimers({ now: YESTERDAY });
  // Otherwise than the app's own defaults.
  setValue(db, 'realtime', 'config/shipment_supported_countries', 'GB,BE,PL');
  setValue(db, 'realtime', 'config/enabled_countries', 'BE,GB,PL');
  setValue(db, 'remote', 'new_editor_wall_arts', 'enabled');
  setValue(db, 'abTest', 'upsell-modal', 'On');
  setValue(db, 'membership', 'isSold', true);
  // Comes last, so that what guest and customer keep was made under these settings.
  await liveYesterday();
});

afterAll(() => jest.useRealTimers());

test.each(Object.entries(WAYS))(
  '%s while the shop is in trouble: a minute later all is as ever',
  async (_name, way) => {
    // The newcomer meets the error and the guest the silence.
    for (const [turn, trouble] of [TROUBLES['an error']!, TROUBLES.nothing!].entries()) {
      const faults = await findFaults(takeTurns(turn), way, meet(trouble, 10 * SECOND));
      expect(faults).toEqual([]);
    }
  },
);

test('what a shop doesn’t have is requested once, and a failing list of switches leaves the other list alone', async () => {
  const counts: Record<string, number> = {};
  // Counts the three kinds by the words that match, and answers them with JSON that holds nothing
  // but an id. The hour that follows would show any repeated request.
  browser.onRequest(async ({ address }) => {
    const [path] = /studio-selection|bm-plus\/v2\/status|paper-format/.exec(address) ?? [];
    if (path) counts[path] = (counts[path] ?? 0) + 1;
    if (address.includes('configuration/v1/list')) return respond(500, '{}');
    return path ? respond(200, '{"requestId":"x"}') : undefined;
  });
  const page = await open('guest', ['GB', 'en-GB']);
  await pass(HOUR);
  browser.onRequest(() => undefined);
  // The formats of seven families, and two requests for the membership.
  expect(counts).toEqual({ 'paper-format': 7, 'bm-plus/v2/status': 2, 'studio-selection': 1 });
  // Holds although the configuration list failed all the while.
  expect(page.store.getState().abTests).toMatchObject({ isCardUpsellEnabled: true });
});

test.each([
  ['select-family?categoryId=621', ['tags', 'categoryIds']],
  ['select-family?categoryId=2941&isAbstract=1', ['options']],
  [
    'view-family?designId=art-lake-173-30&cid=2950&isStudioSelection=1',
    ['previewsDefault', 'content'],
  ],
  ['studio-selection', ['landingPages']],
  ['studio-selection', ['designs', 'items']],
  ['select-category?productType=Cards', ['title']],
])('%s is shown although the shop sends null for its %s', async (link, fields) => {
  // Lets the shop answer, then replaces the named fields by null at whatever depth they stand:
  // with `items`, {"a":{"items":[1]}} becomes {"a":{"items":null}}.
  browser.onRequest(async ({ address }, send) => {
    if (!/\/api\/(category|design|app|content)\//.test(address)) return send();
    const { status, url, text } = await send();
    const json = JSON.parse(await text(), (key, value) => (fields.includes(key) ? null : value));
    return respond(status, JSON.stringify(json), url);
  });
  // A newcomer has nothing stored that could fill in for the missing fields.
  const page = await open('newcomer', ['GB', 'en-GB']);
  await pass(3 * SECOND);
  page.handleDeepLink(`brightmoor://${link}`);
  await pass(8 * SECOND);
  browser.onRequest(() => undefined);
  expect(document.body.textContent).not.toMatch(/Oh dear|Something went wrong/);
});

/** More than any way has. */
const MOST_REQUESTS = 60;
/**
 * Four troubles by two lengths make eight, those of one trouble side by side.
 */
const troubles = Object.entries(TROUBLES).flatMap(([name, trouble]) =>
  Object.entries(LENGTHS).map(([times, length]) => ({ name: `${name} ${times}`, trouble, length })),
);
const ways = Object.entries(WAYS);

test('the same where a single request has the trouble', async () => {
  // A round without trouble notes what each way asks for. On a way of two steps these are the
  // requests after the change. A set keeps the first order and drops repeats, so an index stands
  // for one address.
  const asked = new Map<string, string[]>();
  for (const [name, way] of ways) {
    const addresses = new Set<string>();
    await go('newcomer', way, ({ address }) => {
      addresses.add(address);
      return undefined;
    });
    asked.set(
      name,
      [...addresses].filter((address) => !REPORTS.test(address)),
    );
  }
  // 60 × 8 × 3 = 1440 cases, each with a number of its own.
  const all = MOST_REQUESTS * troubles.length * ways.length;
  const found: string[] = [];
  for (const seed of seeds(5, all)) {
    // Takes the number apart. Seed 100 is way 1, to another country, and turn 33; that gives
    // trouble 1, an error for ten seconds, the address with index 4, and the newcomer.
    const [name, way] = ways[seed % ways.length]!;
    const turn = Math.floor(seed / ways.length);
    const { name: trouble, ...kind } = troubles[turn % troubles.length]!;
    const address = asked.get(name)![Math.floor(turn / troubles.length)];
    // A way with fewer than sixty addresses has no case for this number.
    if (!address) continue;
    const person = takeTurns(turn);
    const fate = meet(kind.trouble, kind.length, (each) => each === address);
    const faults = await findFaults(person, way, fate);
    // The seed goes into the message, so that the case can be found again.
    if (faults.length > 0)
      found.push(`${seed}: ${name}, a ${person}, ${address} gets ${trouble}: ${faults}`);
  }
  expect(found).toEqual([]);
});
