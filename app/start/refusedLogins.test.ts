/*
 * Runs pages of the app against a test shop under a fake clock, and checks how they cope when the
 * shop drops the logins that it gave out. `open` brings a page past the intro; a test then deletes
 * rows from `tokens` and looks at the requests that follow and at whether the basket is up to date
 * again. A `stored` object outlives its page, so a second page opened with it starts from what the
 * first one left there.
 */
import { HOUR, MINUTE, SECOND } from '../helpers/timeUnits';
import { pass } from '../services/testing/fakeTime';
import { openBrowser, type Stored } from './testing/openBrowser';

/** Nobody sees what becomes of them. */
const REPORTS = /^\/outside\//;
const GUESTS = '/api/auth/v1/register-guest';

const browser = openBrowser();
const { db } = browser.shop;

beforeAll(() => jest.useFakeTimers({ now: 1_800_000_000_000 }));
afterAll(() => jest.useRealTimers());

async function open(stored: Stored) {
  const page = browser.open(stored);
  await pass(SECOND);
  page.store.dispatch(page.update({ name: 'seenIntro', value: true }));
  await pass(MINUTE);
  return page;
}

const REFUSES = {
  everything: 'DELETE FROM tokens',
  access: "DELETE FROM tokens WHERE kind = 'access'",
};

test.each([
  ['a page that is open', REFUSES.everything, false],
  ['a page that is open, whose login it renews,', REFUSES.access, false],
  ['a page that is opened then', REFUSES.everything, true],
  ['a page that is opened then, whose login it renews,', REFUSES.access, true],
])(
  'a shop that refuses its own logins hears little of %s, and serves it afterwards',
  async (_, refuse, isNew) => {
    const stored: Stored = { entries: new Map(), secrets: new Map() };
    let page = await open(stored);
    await pass(HOUR);
    await page.store.flush();

    const asked: string[] = [];
    browser.onRequest(({ address }) => {
      if (!REPORTS.test(address)) asked.push(address.split('?')[0]!);
      // The rows go at every request, reports included, so a login given out in answer to one
      // request is gone by the next.
      db.exec(refuse);
      return undefined;
    });
    if (isNew) page = await open(stored);
    // The customer looks at the app now and then.
    for (let look = 0; look < 6; look++) {
      page.store.dispatch(page.cartGet());
      await pass(10 * MINUTE);
    }
    expect(asked.filter((address) => address.endsWith(GUESTS)).length).toBeLessThanOrEqual(1);
    // Six looks ten minutes apart make an hour, so fewer than 60 requests is less than one a
    // minute. A page that renewed its login and asked again without pause would go far beyond
    // that.
    expect(asked.length).toBeLessThan(60);

    browser.onRequest(() => undefined);
    await pass(15 * MINUTE);
    page.store.dispatch(page.cartGet());
    await pass(MINUTE);
    expect(page.store.getState().cart.isOutdated).toBe(false);
  },
);

test('a guest whose login the shop forgets six minutes later has a basket within a minute', async () => {
  const page = await open({ entries: new Map(), secrets: new Map() });
  await pass(6 * MINUTE);
  db.exec('DELETE FROM tokens');
  page.store.dispatch(page.cartGet());
  await pass(MINUTE);
  expect(page.store.getState().cart.isOutdated).toBe(false);
});
