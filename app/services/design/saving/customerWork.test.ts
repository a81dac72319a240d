/*
 * Checks what becomes of a customer's unsaved designs when their login ends and when they or
 * somebody else log in next. The store, listeners and login hooks are the app's own; the shop's
 * answers are faked. A test opens a tab first, since that makes its store the current one for
 * login and logout. What the tabs store in `keyStore` outlives them and carries work from one to
 * the next. Time is faked, so work that waits has to go through `finish`.
 */
import { makeBook } from '../../../design/structure/testing/makeBook';
import { keyStore } from '../../../platform/keyStore';
import { dispatch, setRuntime } from '../../../runtime';
import { type AppStore, createStore } from '../../../state/createStore';
import * as designStructure from '../../../state/designStructure';
import { setTextFieldContent } from '../../../state/designStructure';
import { save } from '../../../state/draft';
import { listenerMiddleware, startAppListening } from '../../../state/listeners';
import { createPersistStorage } from '../../../state/persistence/createPersistStorage';
import { memorySecureStore } from '../../../state/persistence/memoryStores';
import { type Customer, loginUser } from '../../../state/user';
import { createSuccessCallback } from '../../login/createSuccessCallback';
import { forgetCustomer, logout } from '../../login/logout';
import { openFakeShop } from '../../testing/openFakeShop';
import { itemsToUpload } from '../../upload/itemsToUpload';
import { keepWorkOverLogins } from './customerWork';
import { draftWatcher } from './draftWatcher';

const ANNA = { customerId: 42, roleId: 2 } as Customer;
const BEN = { customerId: 43, roleId: 2 } as Customer;
const SECOND = 1000;

// Once for the whole file: each call adds its hooks to shared lists again, and they would run
// twice at a login or logout.
beforeAll(() => keepWorkOverLogins(dispatch));
beforeEach(async () => {
  jest.useFakeTimers({ now: 1_700_000_000_000 });
  await keyStore.removeMany(await keyStore.keys());
});
afterEach(() => {
  listenerMiddleware.clearListeners();
  jest.restoreAllMocks();
  jest.useRealTimers();
});

/** A tab of the app, with what the tabs have stored. */
async function openTab() {
  let store!: AppStore;
  await new Promise((resolve) => {
    const storage = createPersistStorage(keyStore, memorySecureStore());
    store = createStore({ storage, networkDetector() {}, onRestored: resolve });
  });
  // The tabs share one listener middleware. Without this, the watcher of an earlier tab would go
  // on and the new one would be added beside it.
  listenerMiddleware.clearListeners();
  draftWatcher(startAppListening);
  setRuntime(store);
  return store;
}

/**
 * Gives the fake milliseconds until the work settled, also where it failed. The clock moves on by
 * a full minute each time; work that needs longer would leave the test hanging.
 */
async function finish<T>(work: Promise<T>) {
  const start = Date.now();
  let took = 0;
  const end = work
    .catch(() => {})
    .then(() => {
      took = Date.now() - start;
    });
  await jest.advanceTimersByTimeAsync(60 * SECOND);
  await end;
  return took;
}

const logIn = (customer: Customer) =>
  finish(
    createSuccessCallback(() => {}, false)({
      accessToken: { token: 'access' },
      refreshToken: { token: 'refresh' },
      customer,
    }),
  );

function type(store: AppStore, text: string) {
  const { pages, photos } = makeBook([1, 1]);
  const card = { pages: pages.slice(2, 4), photos, productTypeId: 4, categoryId: 620 };
  // Emptied first, so that no draft id stays from a design that was open: the watcher gives the
  // new one its own.
  store.dispatch(designStructure.resetState());
  store.dispatch(designStructure.setData(card));
  store.dispatch(setTextFieldContent(0, 0, text));
}

/**
 * Searches the whole state, so a text counts once for the editor and once for each draft that has
 * it. A single match after a login means a draft without an open design.
 */
const textsIn = (store: AppStore) => JSON.stringify(store.getState()).match(/typed by \w+/g) ?? [];

test('a shop that is silent holds up a logout for ten seconds; the next login has the work', async () => {
  const { asked } = openFakeShop(({ url }) =>
    url.includes('/design/') ? new Promise(() => {}) : { data: {} },
  );
  const store = await openTab();
  await logIn(ANNA);
  type(store, 'typed by Anna');
  const took = await finish(logout(true));
  expect(asked.some(({ url }) => url.includes('/design/v2/add'))).toBe(true);
  expect([took >= 10 * SECOND, took < 11 * SECOND]).toEqual([true, true]);

  expect(textsIn(store)).toEqual([]);
  // Work is put away by customer id: what was kept for 42 must not turn up for 43.
  await logIn(BEN);
  expect(textsIn(store)).toEqual([]);
  await finish(logout());
  await logIn(ANNA);
  expect(textsIn(store)).toEqual(['typed by Anna']);
});

test('what lies open in one tab is gone, with its photos, when the customer logs out in another', async () => {
  openFakeShop(() => 'offline');
  const store = await openTab();
  await logIn(ANNA);
  type(store, 'typed by Anna');
  const countPhotos = () => Object.keys(itemsToUpload(store.getState())).length;
  // Without photos at the start, the zero at the end would prove nothing.
  expect(countPhotos()).toBeGreaterThan(0);
  await finish(forgetCustomer({ isOtherTab: true }));
  expect([textsIn(store), countPhotos()]).toEqual([[], 0]);
});

test('a store that has no room for a second copy keeps the work all the same', async () => {
  openFakeShop(({ url }) => (url.endsWith('/logout') ? { data: {} } : 'offline'));
  const store = await openTab();
  await logIn(ANNA);
  type(store, 'typed by Anna');
  // The draft has to be stored by now, or the store below would not count as full.
  await store.flush();
  const { set } = keyStore;
  jest.spyOn(keyStore, 'set').mockImplementation(async (key, value) => {
    // The copy is refused as long as a draft is stored. The first write of `putWorkAway` fails,
    // the emptied state is flushed, and its second write finds room.
    const isFull = (await keyStore.keys()).some((each) => each.startsWith('draft-'));
    if (key.startsWith('away-') && isFull) throw new Error('The store is full');
    return set(key, value);
  });
  await finish(logout());
  await logIn(ANNA);
  expect(textsIn(store)).toEqual(['typed by Anna']);
});

test('of a deleted account nothing is sent and nothing stays', async () => {
  const { asked } = openFakeShop(() => ({ data: {} }));
  const store = await openTab();
  await logIn(ANNA);
  type(store, 'typed by Anna');
  await finish(logout()); // as the shop ended it
  await logIn(ANNA);
  type(store, 'typed by her');
  asked.length = 0;
  await finish(logout(true, true));
  expect(asked.filter(({ url }) => url.includes('/design/'))).toEqual([]);
  // Looks for the id anywhere in the key, so that a copy put away under a prefix is found too.
  expect((await keyStore.keys()).filter((key) => key.includes('draft-'))).toEqual([]);
  await logIn(ANNA);
  expect(textsIn(store)).toEqual([]);
});

test('the drafts of a tab that was closed are put away with the others', async () => {
  openFakeShop(({ url }) => (url.endsWith('/logout') ? { data: {} } : 'offline'));
  const first = await openTab();
  // Sets the customer without the login hooks, so nothing is sent or brought back yet.
  first.dispatch(loginUser(ANNA));
  type(first, 'typed by Anna');
  await first.flush();
  const left = await openTab();

  // The first tab goes on, and is closed.
  listenerMiddleware.clearListeners();
  const [draft] = Object.values(first.getState().draft);
  const changed = JSON.parse(JSON.stringify(draft).replace('by Anna', 'by her'));
  // Makes the closed tab's version the newer one under the id that both tabs have.
  changed.designStructure.lastModified += 1;
  first.dispatch(save({ draft: changed }));
  const designStructure = { ...draft!.designStructure, draftId: 'draft-2' };
  first.dispatch(save({ draft: { ts: Date.now(), designStructure } }));
  await first.flush();

  expect(textsIn(left)).toEqual(['typed by Anna']);
  await finish(logout());
  expect(textsIn(await openTab())).toEqual([]);
  await logIn(ANNA);
  // Read in a fresh tab, so both were stored. The first id now has "by her" and `draft-2` has "by
  // Anna": the older copy in the remaining tab has given way.
  expect(textsIn(await openTab()).toSorted()).toEqual(['typed by Anna', 'typed by her']);
});
