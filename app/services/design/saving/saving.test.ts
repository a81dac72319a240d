/*
 * Runs the app's store and its save listeners against a shop held in memory, and checks when and
 * how often a design is sent and what the shop holds afterwards. A test changes the state by
 * dispatching, moves the fake clock on, then counts the requests by endpoint or reads the table
 * `customerDesigns`. Other phones are imitated mostly by SQL on that table, other tabs by
 * dispatched draft changes. The listener middleware is one object for all tests, so its listeners
 * have to go after each of them, while the store and the shop are made anew by `openPhone`.
 */
import { configureStore } from '@reduxjs/toolkit';
import { DESIGNS } from '../../../../shop/catalogue/designs/designs';
import { topics } from '../../../../shop/topics';
import { getCoverFitPosition } from '../../../design/structure/record/geometry';
import { isSavedInShop } from '../../../design/structure/record/saveStamps';
import { bookFormat, makeBook } from '../../../design/structure/testing/makeBook';
import { delay } from '../../../helpers/delay';
import { attribution } from '../../../platform/attribution';
import { setRuntime } from '../../../runtime';
import {
  backgroundUploadCheck,
  backgroundUploadStateUpdate,
} from '../../../state/backgroundUpload';
import { type CartState, cartSetData } from '../../../state/cart';
import * as designStructure from '../../../state/designStructure';
import { requestSaveToBackend, setTextFieldContent } from '../../../state/designStructure';
import * as draft from '../../../state/draft';
import { save as saveDraft } from '../../../state/draft';
import { clearGuestUser, loginGuestUser } from '../../../state/guest';
import { listenerMiddleware, startAppListening } from '../../../state/listeners';
import { logWatcherError } from '../../../state/logWatcherError';
import { networkStatusChanged } from '../../../state/offline';
import { rootReducer } from '../../../state/rootReducer';
import { loginUser } from '../../../state/user';
import { endpoints } from '../../api/endpoints';
import { confirmDesigns } from '../../payment/confirmDesigns';
import { openFakeShop } from '../../testing/openFakeShop';
import { openShopInMemory } from '../../testing/openShopInMemory';
import { getPublicDesignV3 } from '../getPublicDesignV3';
import { loadCustomerDesign } from '../loading/loadCustomerDesign';
import { parseSpreadDesignStructure } from '../parseSpreadDesignStructure';
import { updateTextFrameDimensions } from '../updateTextFrameDimensions';
import { takeWorkUp } from './customerWork';
import { designStructureSaga } from './designStructureSaga';
import {
  draftToState,
  getDraft,
  isCurrentDraftUpdated,
  loadDraftToState,
  saveCurrentDraft,
} from './drafts';
import { draftWatcher } from './draftWatcher';
import { forgetShopCopy } from './forgetShopCopy';
import { getBasis, isCrossed } from './lastSave';
import { saveDesignToBackendSaga } from './saveDesignToBackendSaga';
import { sendDesignToBackend } from './sendDesignToBackend';
import { sendDrafts } from './sendDrafts';

// Jest lifts this call above the imports, so the listeners under test get the mock too. The test
// of a save that breaks reads from it which error was reported.
jest.mock('../../../state/logWatcherError', () => ({ logWatcherError: jest.fn() }));

/**
 * In milliseconds, the unit in which the fake clock is moved.
 */
const SECOND = 1000;

/**
 * The one field that a test reads from a shop's answer, whose `data` it casts to this in order to
 * shift the date.
 */
interface Row {
  updatedAt: number;
}

/**
 * Makes a store with the real reducer and listeners, joined to a shop of its own by a line that
 * can be disturbed. The disturbances are plain variables which the line reads at each request, so
 * a test can switch them between two steps without building anything anew.
 */
function openPhone() {
  const shop = openShopInMemory(topics);
  let isOnline = true;
  let isSilent = false;
  let isBroken = false;
  let isDeaf = false;
  let lateness = 0;
  let lost: 'offline' | { status: number; text: string } = 'offline';
  // The order of the checks decides what the shop gets to know. A silent or broken line stops
  // before the shop is asked, so its rows stay as they are. A slow one waits first and asks then.
  // A deaf one lets the shop do the work and loses only the answer, which leaves the phone not
  // knowing that its save went through.
  const phone = openFakeShop(async ({ url, method, body }) => {
    // This promise is never settled, so a request made in silence stays open even after
    // `goSilent(false)`; that call helps later requests only.
    if (isSilent) await new Promise(() => {});
    if (isBroken) return { status: 500, text: '{}' };
    if (lateness) await delay(lateness);
    // Offline, the left side is false and the shop isn't called at all. `isDeaf` is read after the
    // shop has answered, so it counts as it is at that moment, not as it was when the request
    // began.
    const answer = isOnline && (await shop.answer(method, url, body));
    return isDeaf || !answer ? lost : answer;
  });
  const store = configureStore({
    reducer: rootReducer,
    // The payload of `backgroundUploadCheck` holds a function, which the check for serializable
    // values would complain about.
    middleware: (defaults) =>
      defaults({ serializableCheck: false, immutableCheck: false }).concat(
        listenerMiddleware.middleware,
      ),
  });
  // `Object.assign` changes the store itself, so the runtime holds the very object that the test
  // gets back, and both see the same state.
  setRuntime(Object.assign(store, { isReady: Promise.resolve() }));
  // Both register with the shared middleware, which keeps them until `clearListeners` is called in
  // `afterEach`. The first looks after the drafts; the second is needed for requests to save to be
  // heard, as the test of a change during the start shows by adding it late.
  draftWatcher(startAppListening);
  designStructureSaga(startAppListening);
  // Finds the requests by the end of their URL, whatever stands before the path, and parses their
  // bodies; a request without a body counts as an empty object. The list grows over the whole
  // test, so the expected counts are totals and not what came since the last check.
  const bodiesOf = (key: keyof typeof endpoints) =>
    phone.asked
      .filter(({ url }) => url.endsWith(endpoints[key]))
      .map(({ body }) => JSON.parse(body || '{}'));
  return {
    shop,
    store,
    bodiesOf,
    // Reads the state at each call. What it returned before a dispatch is the old state, which
    // some tests keep on purpose.
    design: () => store.getState().designStructure,
    goOffline() {
      isOnline = false;
    },
    goOnline() {
      isOnline = true;
    },
    goSilent(value: boolean) {
      isSilent = value;
    },
    // Without a second argument, or with `undefined`, the kind of loss stays as it was last set,
    // at first `offline`. The same value is also what requests get after `goOffline`.
    loseAnswers(value: boolean, instead = lost) {
      isDeaf = value;
      lost = instead;
    },
    // The wait comes before each request reaches the shop, so requests made one after the other
    // add up: at 1,500 ms, two take 3 seconds.
    slowDown(each: number) {
      lateness = each;
    },
    breakShop(value: boolean) {
      isBroken = value;
    },
  };
}

/**
 * Two pages of a small book, with the ids of a card. It has neither a `draftId` nor a
 * `customerDesignId`, so to the app it is a new design; tests that need one of them add it.
 */
const card = () => {
  const { pages, photos } = makeBook([1, 1]);
  return { pages: pages.slice(2, 4), photos, productTypeId: 4, categoryId: 620 };
};

// The clock starts at a fixed time because ids and dates come from it: the test of new drafts
// expects this number in the draft's id. The timers must be faked before `openPhone` starts
// anything that waits.
beforeEach(() => {
  jest.useFakeTimers({ now: 1_700_000_000_000 });
});
// Clearing the listeners also cancels those still running. Without it, a save waiting at the end
// of one test could go on in the next, and each `openPhone` would add to the listeners of the one
// before.
afterEach(() => {
  listenerMiddleware.clearListeners();
  jest.restoreAllMocks();
  jest.useRealTimers();
});

describe('when the shop gets the design', () => {
  test('soon after the last change of a new one, a minute after that of one it knows', async () => {
    const { store, bodiesOf, design } = openPhone();
    store.dispatch(designStructure.setData(card()));
    // The changes come at 400, 800 and 1,200 ms. Each gap is too short for a save, so none has
    // gone out at 1,200; 600 ms of quiet then bring exactly one.
    for (const text of ['a', 'b', 'c']) {
      await jest.advanceTimersByTimeAsync(400);
      store.dispatch(setTextFieldContent(0, 0, text));
    }
    expect(bodiesOf('customerDesignAdd')).toHaveLength(0);
    await jest.advanceTimersByTimeAsync(600);
    expect(bodiesOf('customerDesignAdd')).toHaveLength(1);
    expect(design().customerDesignId).toBe(1);

    // The changes come at 0, 10 and so on up to 90 seconds. At 100 seconds the last is only 10
    // seconds old, so nothing is sent, although the first is older than a minute. Another 51
    // seconds make it 61 since the last, and one update carries all ten.
    for (let change = 0; change < 10; change++) {
      store.dispatch(setTextFieldContent(0, 0, `change ${change}`));
      await jest.advanceTimersByTimeAsync(10 * SECOND);
    }
    expect(bodiesOf('customerDesignUpdate')).toHaveLength(0);
    await jest.advanceTimersByTimeAsync(51 * SECOND);
    expect(bodiesOf('customerDesignUpdate')).toHaveLength(1);
    expect(bodiesOf('customerDesignAdd')).toHaveLength(1);
  });

  test('within 4 seconds on a line that takes 1.5 for each response', async () => {
    const { store, slowDown, design } = openPhone();
    store.dispatch(designStructure.setData(card()));
    await jest.advanceTimersByTimeAsync(SECOND);
    // Set after the first save, so that only the second is slow. The 4 seconds allowed below hold
    // two responses in a row, 3 seconds, but not three, 4.5 seconds: a further request in the
    // chain would make this fail.
    slowDown(1.5 * SECOND);
    store.dispatch(setTextFieldContent(0, 0, 'changed'));
    expect(isSavedInShop(design())).toBe(false);
    store.dispatch(requestSaveToBackend());
    await jest.advanceTimersByTimeAsync(4 * SECOND);
    expect(isSavedInShop(design())).toBe(true);
  });

  test('at once when asked, unless it has it; the basket is read in any case', async () => {
    const { store, bodiesOf } = openPhone();
    store.dispatch(designStructure.setData({ ...card(), customerDesignId: null }));
    // The expected total is 1 in both rounds: the first adds the design, the second finds nothing
    // to save. Both still have to read the basket, which gives the two requests counted at the
    // end. The plain request right behind must not drop the wish for the basket, and the plain one
    // after the loop must not add a third reading.
    for (const saves of [1, 1]) {
      store.dispatch(requestSaveToBackend({ fetchCart: true }));
      // The next screen may ask once more, for itself.
      store.dispatch(requestSaveToBackend());
      await jest.advanceTimersByTimeAsync(600);
      expect(bodiesOf('customerDesignAdd')).toHaveLength(saves);
    }
    store.dispatch(requestSaveToBackend());
    await jest.advanceTimersByTimeAsync(600);
    expect(bodiesOf('cartGet')).toHaveLength(2);
  });

  test('what was changed in a design of the basket brings its new price, whoever saved it', async () => {
    const { store, bodiesOf, design } = openPhone();
    store.dispatch(designStructure.setData(card()));
    await jest.advanceTimersByTimeAsync(600);
    const items = [{ customerDesignId: design().customerDesignId!, quantity: 1, productTypeId: 5 }];
    // Putting the design into the basket asks the shop for nothing, as the next line checks.
    // Nobody asks for the basket later either: the save that follows the text by a minute has to
    // bring about the reading itself.
    store.dispatch(cartSetData({ carts: [{ orderId: 1, items }] }));
    expect(bodiesOf('cartGet')).toHaveLength(0);
    store.dispatch(setTextFieldContent(0, 0, 'in gold'));
    await jest.advanceTimersByTimeAsync(61 * SECOND);
    expect(bodiesOf('customerDesignUpdate')).toHaveLength(1);
    expect(bodiesOf('cartGet')).toHaveLength(1);
  });

  test('an ordered design is saved as a new one', async () => {
    const { shop, store, design } = openPhone();
    store.dispatch(designStructure.setData(card()));
    await jest.advanceTimersByTimeAsync(600);
    // Done in the shop alone, so the phone still takes the design for an open one and learns
    // otherwise only when it saves. The id 2 below shows that a second row was made.
    shop.db.exec('UPDATE customerDesigns SET orderId = 5');
    store.dispatch(setTextFieldContent(0, 0, 'for next year'));
    store.dispatch(requestSaveToBackend());
    await jest.advanceTimersByTimeAsync(5 * SECOND);
    expect(design().customerDesignId).toBe(2);
  });

  test('not for being looked at, and what another device made of it since is shown', async () => {
    const { store, bodiesOf, design } = openPhone();
    store.dispatch(designStructure.setData(card()));
    await jest.advanceTimersByTimeAsync(600);
    const { customerDesignId, lastSavedToBackendAt } = design();
    store.dispatch(draft.clear()); // as on another device

    // The first round has `reads` 0 and no newer date, but the draft is gone, so the shop must be
    // asked: one reading. In the second the draft is back, yet the date given is 10 later than the
    // last save, so it is read again: two in all. Waiting 62 seconds each time would bring to
    // light an update caused by merely opening it.
    for (const [reads, newest] of [0, Number(lastSavedToBackendAt) + 10].entries()) {
      const opened = store.dispatch(
        loadCustomerDesign({
          customerDesignId: customerDesignId!,
          reorder: false,
          newestTimestamp: newest,
        }),
      );
      // The clock is moved before the promise is awaited. Were it awaited first and waiting for a
      // timer, nothing would move the clock and the test would hang.
      await jest.advanceTimersByTimeAsync(62 * SECOND);
      await opened;
      expect(bodiesOf('customerDesignGet')).toHaveLength(reads + 1);
      expect(design()).toMatchObject({ customerDesignId, pages: [{}, {}] });
      expect(bodiesOf('customerDesignUpdate')).toHaveLength(0);
    }
    store.dispatch(setTextFieldContent(0, 0, 'a'));
    await jest.advanceTimersByTimeAsync(62 * SECOND);
    expect(bodiesOf('customerDesignUpdate')).toHaveLength(1);
    expect(Object.keys(store.getState().draft)).toHaveLength(1);
  });

  test('once, also when a draft is opened as it was before the shop answered', async () => {
    const { store, bodiesOf, design } = openPhone();
    store.dispatch(designStructure.setData(card()));
    // Taken before the first save is answered, so this copy knows no id of the shop. Opening it
    // again below must not lose the link to the saved design, or the next change would be added as
    // a second one.
    const draft = getDraft(design().draftId, store.getState())!;
    await jest.advanceTimersByTimeAsync(600);
    store.dispatch(draftToState(draft));
    store.dispatch(setTextFieldContent(0, 0, 'a'));
    await jest.advanceTimersByTimeAsync(62 * SECOND);
    expect(bodiesOf('customerDesignAdd')).toHaveLength(1);
    expect(bodiesOf('customerDesignUpdate')).toHaveLength(1);
  });

  test('also when it was changed before the start was over', async () => {
    const { store, bodiesOf } = openPhone();
    // Takes away what `openPhone` registered and puts back the draft watcher alone. The design
    // then gets its draft, but the request to save finds no listener; `sendDrafts` has to pick the
    // draft up once the listener is there.
    listenerMiddleware.clearListeners();
    draftWatcher(startAppListening);
    store.dispatch(designStructure.setData(card()));
    store.dispatch(requestSaveToBackend());
    await jest.advanceTimersByTimeAsync(2 * SECOND);
    designStructureSaga(startAppListening);
    store.dispatch(sendDrafts(true)); // as the start does then
    await jest.advanceTimersByTimeAsync(600);
    expect(bodiesOf('customerDesignAdd')).toHaveLength(1);
  });

  test('before a payment, which need not wait for photos of other designs', async () => {
    const { store } = openPhone();
    const resolve = jest.fn();
    store.dispatch(backgroundUploadCheck({ resolve }));
    // Twenty upload events, 100 ms apart, closer than the 500 ms for which a save after uploads
    // waits. The payment's check skips that wait, and with no design in the basket there is
    // nothing that could fail, so it gets `true`, once, and none of the later events answers it
    // again.
    for (let queuedTasks = 20; queuedTasks > 0; queuedTasks--) {
      const counts = { activeTasks: 1, queuedTasks, uncompletedTasks: queuedTasks };
      store.dispatch(backgroundUploadStateUpdate({ ...counts, tasks: {} }));
      await jest.advanceTimersByTimeAsync(100);
    }
    expect(resolve.mock.calls).toEqual([[true]]);
  });

  test('after one that got no answer for two minutes: a payment waits that long, and no longer', async () => {
    const { store, bodiesOf, goSilent } = openPhone();
    // With no photos on its pages, the design has no upload to wait for, and what holds up the
    // payment below can only be the save.
    const pages = card().pages.map((page) => ({ ...page, images: [], frameImageMap: [] }));
    store.dispatch(designStructure.setData({ ...card(), pages }));
    await jest.advanceTimersByTimeAsync(600);
    const item = { customerDesignId: 1, quantity: 1, productTypeId: 4 };
    store.dispatch(cartSetData({ carts: [{ orderId: 1, items: [item] }] }));
    goSilent(true);
    store.dispatch(setTextFieldContent(0, 0, 'a'));
    store.dispatch(requestSaveToBackend());
    await jest.advanceTimersByTimeAsync(SECOND);
    // Whether another phone has changed it.
    expect(bodiesOf('customerDesignGetV3')).toHaveLength(1);

    // New requests get answers again, but the one already sent stays open. The payment's check
    // therefore has to wait for the save in progress instead of passing it.
    goSilent(false);
    const resolve = jest.fn();
    store.dispatch(backgroundUploadCheck({ resolve }));
    // The save was asked for one second earlier, so this is second 119, and the payment still
    // waits. Three seconds later, at 122, the two minutes are over, the save has been made anew
    // and the answer is `true`.
    await jest.advanceTimersByTimeAsync(118 * SECOND);
    expect(resolve).not.toHaveBeenCalled();
    await jest.advanceTimersByTimeAsync(3 * SECOND);
    expect(resolve.mock.calls).toEqual([[true]]);
    expect(bodiesOf('customerDesignUpdate')).toHaveLength(1);
  });

  test.each([
    [
      'another phone has changed',
      "UPDATE customerDesigns SET structure = 'theirs', updatedAt = updatedAt + 9",
      2,
    ],
    ['another phone has deleted', 'DELETE FROM customerDesigns', 1],
    ['another phone has ordered', 'UPDATE customerDesigns SET orderId = 1', 2],
  ])(
    'what is changed here without knowing what %s is kept beside it',
    async (_name, change, count) => {
      const { shop, store, design } = openPhone();
      store.dispatch(designStructure.setData(card()));
      await jest.advanceTimersByTimeAsync(2 * SECOND);
      shop.db.exec(change);
      // The phone knows the design only as it was before the SQL above. Leaving the editor right
      // after the text means that the draft has to be saved without being open, and the last check
      // makes sure that this save doesn't bring it back into the editor.
      store.dispatch(setTextFieldContent(0, 0, 'mine'));
      store.dispatch(designStructure.resetState());
      await jest.advanceTimersByTimeAsync(5 * SECOND);
      const rows = shop.db.prepare('SELECT structure FROM customerDesigns').all();
      expect(rows).toHaveLength(count);
      expect(rows.at(-1)).toMatchObject({ structure: expect.stringContaining('mine') });
      expect(design().draftId).toBeFalsy();
    },
  );

  // Each answer takes 600 ms here. At 4,000 the save is over; at 900 one answer is in, but two in
  // a row would take 1,200, so a save that first asks and then sends is still on its way.
  test.each([
    ['after', 4000],
    ['during', 900],
  ])('a text measured anew %s a save, but not beside another phone’s work', async (_when, wait) => {
    const { shop, store, bodiesOf, design } = openPhone();
    // The original is kept because the spy takes its place on `shop`, and the line looks `answer`
    // up at each request. Calling `shop.answer` inside would call the spy again without end.
    const { answer } = shop;
    jest.spyOn(shop, 'answer').mockImplementation(async (...request) => {
      await delay(600);
      return answer(...request);
    });
    const measure = (height: number) =>
      store.dispatch(updateTextFrameDimensions(0, 0, { width: 30, height }, 1));
    store.dispatch(designStructure.setData(card()));
    store.dispatch(setTextFieldContent(0, 0, 'a'));
    await jest.advanceTimersByTimeAsync(5 * SECOND);
    // Measured anew with nothing else changed: after the usual minute this is sent as the first
    // update. The one further on must therefore be withheld for a reason other than being a
    // measurement.
    measure(30);
    await jest.advanceTimersByTimeAsync(65 * SECOND);
    expect(bodiesOf('customerDesignUpdate')).toHaveLength(1);

    store.dispatch(setTextFieldContent(0, 0, 'mine'));
    store.dispatch(requestSaveToBackend());
    await jest.advanceTimersByTimeAsync(wait);
    measure(40);
    await jest.advanceTimersByTimeAsync(4 * SECOND);
    expect(bodiesOf('customerDesignUpdate')).toHaveLength(2);
    expect(isSavedInShop(design())).toBe(false);
    // Another phone's work, built on the text just saved and dated later. What this phone has left
    // to send is a measurement alone, which isn't worth a second design: one row remains, and the
    // phone counts its own as saved.
    shop.db.exec(`UPDATE customerDesigns SET updatedAt = updatedAt + 9,
      structure = replace(structure, 'mine', 'theirs')`);
    store.dispatch(sendDrafts(true));
    await jest.advanceTimersByTimeAsync(5 * SECOND);
    const rows = shop.db.prepare('SELECT structure FROM customerDesigns').all();
    expect(rows).toEqual([{ structure: expect.stringContaining('theirs') }]);
    expect(isSavedInShop(design())).toBe(true);
  });

  test('in place of what only the app has changed on another phone', async () => {
    const { shop, store, bodiesOf, design } = openPhone();
    const pages = card().pages.map((page) => ({ ...page, images: [], frameImageMap: [] }));
    store.dispatch(designStructure.setData({ ...card(), pages }));
    store.dispatch(setTextFieldContent(0, 0, 'a'));
    await jest.advanceTimersByTimeAsync(SECOND);
    // Kept as it stands after the first save and given another draft id, it plays the other phone
    // within the same store: it knows the shop's design, but not the updates that follow.
    const theirs = { ...design(), draftId: 'draft-of-theirs' };
    // Each height is sent by itself after its minute, so the shop's design is two updates ahead of
    // `theirs`, and measurements are all that differs.
    for (const height of [30, 40]) {
      store.dispatch(updateTextFrameDimensions(0, 0, { width: 30, height }, 1));
      await jest.advanceTimersByTimeAsync(65 * SECOND);
    }
    expect(bodiesOf('customerDesignUpdate')).toHaveLength(2);

    // The second phone's draft is stored, opened and changed by its customer. Its basis is out of
    // date, but what it doesn't know was done by the app and not by a person, so its text may
    // replace the row instead of standing beside it.
    store.dispatch(saveDraft({ draft: { ts: Date.now(), designStructure: theirs } }));
    store.dispatch(loadDraftToState(theirs.draftId));
    store.dispatch(setTextFieldContent(0, 0, 'theirs'));
    store.dispatch(sendDrafts(true));
    await jest.advanceTimersByTimeAsync(5 * SECOND);
    const rows = shop.db.prepare('SELECT structure FROM customerDesigns').all();
    expect(rows).toEqual([{ structure: expect.stringContaining('theirs') }]);
  });

  test('beside what another phone has saved while this one waited for an answer', async () => {
    const { shop, store } = openPhone();
    store.dispatch(designStructure.setData(card()));
    await jest.advanceTimersByTimeAsync(SECOND);
    // The trigger makes the database refuse each update, so the phone's save fails inside the shop
    // and the phone can't tell how it ended.
    const refuse = "BEFORE UPDATE ON customerDesigns BEGIN SELECT RAISE(FAIL, 'busy'); END";
    shop.db.exec(`CREATE TRIGGER busy ${refuse}`);
    store.dispatch(setTextFieldContent(0, 0, 'mine'));
    store.dispatch(requestSaveToBackend());
    await jest.advanceTimersByTimeAsync(5 * SECOND);
    shop.db.exec('DROP TRIGGER busy');
    // While the phone is unsure about its own save, the row gets a later date and another draft's
    // id. The phone must not take that date for a sign that its own save arrived: it would then
    // overwrite this row or drop its text.
    shop.db.exec(`UPDATE customerDesigns SET structure = 'theirs', updatedAt = updatedAt + 2,
      details = json_set(details, '$.extraParams.clientDraftId', 'draft-of-theirs')`);
    store.dispatch(requestSaveToBackend());
    await jest.advanceTimersByTimeAsync(5 * SECOND);
    const rows = shop.db.prepare('SELECT structure FROM customerDesigns').all();
    expect(rows).toMatchObject([
      { structure: 'theirs' },
      { structure: expect.stringContaining('mine') },
    ]);
  });

  test.each([
    ['a while later', 15, false],
    ['at once before it is paid for', 2, true],
  ])(
    'beside another phone’s save that was on its way at the same time, %s',
    async (_name, seconds, isOrdered) => {
      const { shop, store, design } = openPhone();
      store.dispatch(designStructure.setData(card()));
      await jest.advanceTimersByTimeAsync(SECOND);
      // The date is taken before the text is saved. It is the version the other phone had seen,
      // and goes into the row below as its basis.
      const { draftId, lastSavedToBackendAt } = design();
      store.dispatch(setTextFieldContent(0, 0, 'mine'));
      store.dispatch(requestSaveToBackend());
      await jest.advanceTimersByTimeAsync(SECOND);
      // Their save lands one unit of time after this phone's and names the version before it as
      // what it knew of this draft. So the two crossed, and `mine` was overwritten unseen. The
      // phone holds a save that was confirmed and has to notice that it is gone.
      shop.db
        .prepare(
          `UPDATE customerDesigns SET structure = 'theirs', updatedAt = updatedAt + 1, details =
           json_set(details, '$.extraParams.clientDraftId', 'draft-of-theirs', '$.extraParams.clientSaves', json(?))`,
        )
        .run(JSON.stringify({ [draftId!]: lastSavedToBackendAt }));
      // The basket dates the design one later than this phone's own save, which betrays the other
      // one at once. In the other case nothing is dispatched: within 15 seconds the phone has to
      // look again by itself.
      if (isOrdered) {
        const { customerDesignId, lastSavedToBackendAt: own } = design();
        const items = [{ orderItemId: 1, customerDesignId, designUpdatedAt: Number(own) + 1 }];
        const cart = { carts: [{ orderId: 1, items }] } as unknown as CartState;
        store.dispatch(confirmDesigns(store.getState().cart, cart));
      }
      await jest.advanceTimersByTimeAsync(seconds * SECOND);
      const rows = shop.db.prepare('SELECT structure FROM customerDesigns').all();
      expect(rows).toMatchObject([
        { structure: 'theirs' },
        { structure: expect.stringContaining('mine') },
      ]);
    },
  );

  // The other phone built on a version dated 10 and saved at 12; this phone's own save is dated
  // 11. As 11 lies after their basis and before their save, they can't have known it. The version
  // they built on names no draft, so its date is all there is to go by.
  test('beside one that crossed it, also where an earlier version had saved the design last', () => {
    const theirs = getBasis({}, { updatedAt: 10 });
    const last = { updatedAt: 12, extraParams: { clientDraftId: 'theirs', ...theirs } };
    expect(isCrossed({ draftId: 'mine', lastSavedToBackendAt: 11 }, last, 11)).toBe(true);
  });

  // The columns after the name are the text typed once the answer is lost, the updates expected
  // and the answer given in place of the lost one. Where that last is `undefined`, the line stays
  // at `offline`.
  test.each([
    ['with what was changed since', 'changed since', 1, undefined],
    ['and not again as it was', undefined, 0, undefined],
    ['and a gateway answered in its place', undefined, 0, { status: 504, text: '<html>' }],
  ])('once, though the shop’s answer got lost, %s', async (_name, text, updates, instead) => {
    const { shop, store, bodiesOf, loseAnswers } = openPhone();
    const netInfo = { reach: 'WIFI', isConnectionExpensive: null };
    store.dispatch(networkStatusChanged({ online: true, netInfo }));
    // The shop carries out the add, but the phone doesn't learn the new id. It must find the
    // design there before it saves again, or a second one would be added.
    loseAnswers(true, instead);
    store.dispatch(designStructure.setData({ ...card(), photos: [{ pid: 2000 }] }));
    await jest.advanceTimersByTimeAsync(SECOND);
    if (text) store.dispatch(setTextFieldContent(0, 0, text));
    loseAnswers(false);
    await jest.advanceTimersByTimeAsync(62 * SECOND);
    store.dispatch(requestSaveToBackend());
    await jest.advanceTimersByTimeAsync(5 * SECOND);
    expect(bodiesOf('customerDesignAdd')).toHaveLength(1);
    expect(bodiesOf('customerDesignUpdate')).toHaveLength(updates);
    expect(shop.db.prepare('SELECT structure FROM customerDesigns').all()).toEqual([
      { structure: expect.stringContaining(text ?? '') },
    ]);
    // The photos can be attached only once the phone knows the design's id. This request thus
    // proves that it found design 1, though the answer naming it was lost.
    const gallery = expect.objectContaining({ photoIds: [2000], customerDesignId: 1 });
    expect(bodiesOf('photoAttach')).toContainEqual(gallery);
  });

  test('after a time offline, what was changed last comes last: it stands first in the list', async () => {
    const { shop, store, goOffline, goOnline } = openPhone();
    goOffline();
    // `draft-1` is changed in turns 0 and 2, `draft-2` in turn 1. The third round finds the draft
    // of the first and opens it instead of starting a new design. Sent by last change, `draft-2`
    // goes first and `draft-1` gets the higher id, though it was begun earlier.
    for (const [turn, draftId] of ['draft-1', 'draft-2', 'draft-1'].entries()) {
      const known = getDraft(draftId, store.getState());
      store.dispatch(known ? draftToState(known) : designStructure.setData({ ...card(), draftId }));
      store.dispatch(setTextFieldContent(0, 0, `${draftId}, change ${turn}`));
      await jest.advanceTimersByTimeAsync(SECOND);
      store.dispatch(designStructure.resetState());
    }
    await jest.advanceTimersByTimeAsync(60 * SECOND);
    // This mends the line without telling the app, so the drafts are sent by the dispatch that
    // follows.
    goOnline();
    store.dispatch(sendDrafts());
    await jest.advanceTimersByTimeAsync(5 * SECOND);
    const saved = shop.db
      .prepare('SELECT structure FROM customerDesigns ORDER BY customerDesignId')
      .all();
    expect(saved).toMatchObject([
      { structure: expect.stringContaining('draft-2, change 1') },
      { structure: expect.stringContaining('draft-1, change 2') },
    ]);
  });

  // Derived from what the shop in memory returns, so the made-up answers below keep to its type.
  type Answer = Awaited<ReturnType<ReturnType<typeof openPhone>['shop']['answer']>>;
  // Comes from the endpoint for spreads about a design that does exist. Taking it for a deletion
  // would make the phone add the design again.
  const inSpreadsOnly = { error: { code: 'DESIGN_NOT_FOUND', message: 'No such design' } };
  const unknownKind = { error: { code: 'WRONG_TYPE', message: 'No spreads' } };
  test.each<[string, keyof typeof endpoints, (answer: Answer) => object]>([
    [
      'dates a save one second later than its response did',
      'customerDesignGetV3',
      ({ data }) => ({ data: { ...(data as object), updatedAt: (data as Row).updatedAt + 1 } }),
    ],
    ['finds only designs of spreads there', 'customerDesignGetV3', () => inSpreadsOnly],
    ['describes only designs of spreads there', 'customerDesignGetV3', () => unknownKind],
    ['confirms no updates', 'customerDesignUpdate', () => ({ requestId: 'x' })],
  ])('as one design, in its last version, by a shop that %s', async (_, key, respond) => {
    const { shop, store } = openPhone();
    const { answer } = shop;
    // The shop does its work in full and only the answer of the one endpoint is exchanged. The
    // rows are thus what a real save left there, while the phone sees the odd answer.
    jest.spyOn(shop, 'answer').mockImplementation(async (method, url, body) => {
      const given = await answer(method, url, body);
      return url.endsWith(endpoints[key]) ? (respond(given) as Answer) : given;
    });
    store.dispatch(designStructure.setData(card()));
    // Three saves in a row, as a misread answer shows only in the one after it: the phone would
    // take its own last save for another's and put a copy beside it.
    for (const text of ['first', 'second', 'third']) {
      await jest.advanceTimersByTimeAsync(10 * SECOND);
      store.dispatch(setTextFieldContent(0, 0, text));
      store.dispatch(requestSaveToBackend());
    }
    await jest.advanceTimersByTimeAsync(10 * SECOND);
    const rows = shop.db.prepare('SELECT structure FROM customerDesigns').all();
    expect(rows).toEqual([{ structure: expect.stringContaining('third') }]);
  });

  test.each([
    ['a text', { error: 'Design is locked' }],
    ['nothing', {}],
  ])(
    'and is not paid for in its old version if an update is answered by %s',
    async (_, refusal) => {
      const { shop, store, design } = openPhone();
      const { answer } = shop;
      store.dispatch(designStructure.setData(card()));
      await jest.advanceTimersByTimeAsync(5 * SECOND);
      // Updates don't reach the shop at all here, so its row keeps the old text. Other requests
      // still pass.
      jest
        .spyOn(shop, 'answer')
        .mockImplementation(async (method, url, body) =>
          url.endsWith(endpoints.customerDesignUpdate)
            ? (refusal as Answer)
            : answer(method, url, body),
        );
      store.dispatch(setTextFieldContent(0, 0, 'changed'));
      // The rejection comes while the clock is being moved, so it is caught at once; left until
      // the `await` below, it would count as unhandled. The text `not saved` can only come from a
      // rejection, so the check also fails if the save wrongly succeeds.
      const saving = store.dispatch(saveDesignToBackendSaga()).catch(() => 'not saved');
      await jest.advanceTimersByTimeAsync(10 * SECOND);
      expect([await saving, isSavedInShop(design())]).toEqual(['not saved', false]);
    },
  );

  test('again after a broken shop has answered nothing', async () => {
    const { store, bodiesOf, design, breakShop } = openPhone();
    store.dispatch(designStructure.setData(card()));
    await jest.advanceTimersByTimeAsync(600);
    store.dispatch(setTextFieldContent(0, 0, 'changed'));
    // The design isn't changed between the two rounds. The second request saves it only if the
    // failed attempt left it marked as unsaved.
    for (const value of [true, false]) {
      breakShop(value);
      store.dispatch(requestSaveToBackend());
      await jest.advanceTimersByTimeAsync(5 * SECOND);
      expect(isSavedInShop(design())).toBe(!value);
    }
    expect(JSON.stringify(bodiesOf('customerDesignUpdate').at(-1))).toContain('changed');
  });

  test('what breaks a save is reported, and the next change is saved', async () => {
    const { store, bodiesOf } = openPhone();
    // With `null` in place of the list of frames, preparing the save throws a `TypeError`. The
    // single add at the end shows both that nothing was sent for this design and that the listener
    // outlived the error.
    const broken = { ...card().pages[0]!, frameImageMap: null as never };
    store.dispatch(designStructure.setData({ ...card(), pages: [broken] }));
    await jest.advanceTimersByTimeAsync(2 * SECOND);
    expect(logWatcherError).toHaveBeenCalledWith(expect.any(TypeError));
    store.dispatch(designStructure.setData(card()));
    await jest.advanceTimersByTimeAsync(600);
    expect(bodiesOf('customerDesignAdd')).toHaveLength(1);
  });
});

test('each frame is saved with its own photo; one that is still on its way as a sample', async () => {
  const { store, bodiesOf } = openPhone();
  const book = makeBook([2]);
  const page = book.pages[2]!;
  // The page's list of photos need not be in the order of its frames.
  const [first, second] = page.frameImageMap;
  // The first frame shows the second photo and the second frame the first. Code that paired frames
  // and photos by position would swap them.
  const swapped = [
    { ...first!, imageIdx: 1 },
    { ...second!, imageIdx: 0 },
  ];
  const [one, other] = page.images.map((image) => ({ ...image, storageType: 'facebook' }));
  // Uploads are found by address and size together. Only `other` has such an entry, so the photo
  // `one` counts as still on its way.
  const key = `${other!.uri}#${other!.width}x${other!.height}`;
  const result = { id: 2002, url: '/photos/2002.jpg', ow: 4000, oh: 3000 };
  store.dispatch(
    backgroundUploadStateUpdate({
      activeTasks: 0,
      queuedTasks: 0,
      uncompletedTasks: 0,
      tasks: { [key]: { uri: other!.uri!, state: 'completed', result } },
    }),
  );
  const design = {
    ...book,
    draftId: 'draft-1',
    pages: [book.pages[0]!, { ...page, images: [one!, other!], frameImageMap: swapped }],
  };
  await store.dispatch(sendDesignToBackend(design));
  const [{ structure, isDesignCompleted }] = bodiesOf('customerDesignAdd');
  // Takes the photos of the second page sent, each with its id and whether it is a sample. The
  // first frame points to photo 1, which has been uploaded as 2002; the second points to photo 0,
  // which has no id yet.
  const pids = Object.values<{ t: string; pid: number; is?: boolean }>(structure[1].elements)
    .filter(({ t }) => t === 'image')
    .map(({ pid, is }) => [pid, !!is]);
  expect(pids).toEqual([
    [2002, false],
    [null, true],
  ]);
  // One sample is enough to make the design incomplete for the shop.
  expect(isDesignCompleted).toBe(false);
});

describe('a book that opens flat', () => {
  // Reads a public design of this kind of book and fills a few of its pages. The phone is opened
  // first, so that the request for the design meets the shop in memory. The design is returned but
  // not put into the store; tests pass it straight to `sendDesignToBackend`.
  async function openBook() {
    const phone = openPhone();
    const { id, product } = DESIGNS.find(({ product }) => product.productTypeId === 106)!;
    const { designStructure } = await getPublicDesignV3(id);
    const read = (await parseSpreadDesignStructure(designStructure, product.productId))!;
    const [photo] = makeBook([1]).pages[2]!.images;
    // Pages 1 to 4 get the same photo, fitted to cover the frame. The cover, the last page and
    // those from 5 on stay as they were read, which leaves spreads for the save to drop.
    const pages = read.pages.map((page, index) =>
      index === 0 || index > 4 || index === read.pages.length - 1
        ? page
        : {
            ...page,
            images: [photo!],
            frameImageMap: [{ imageIdx: 0, position: getCoverFitPosition(photo!, null) }],
          },
    );
    const design = { ...phone.design(), ...read, pages, encPublicDesignId: id, productTypeId: 106 };
    return { ...phone, design };
  }

  test('is saved without its empty spreads, and keeps them on the phone', async () => {
    const { store, design, bodiesOf } = await openBook();
    await store.dispatch(sendDesignToBackend(design));
    const [{ structure }] = bodiesOf('customerDesignAddV3');
    // The design passed in still has all its pages, so the empty ones are left out of what is
    // sent, not removed from the object. The cover is sent although no photo was put on it here.
    expect(design.pages.length).toBeGreaterThan(10);
    expect(structure.spreads.map(({ name }: { name: string }) => name)).toEqual([
      'Cover',
      'Inside 1',
      'Inside 2',
      'Inside 3',
      'Inside 4',
    ]);
  });

  test('is not saved while its template can’t be had', async () => {
    const { store, design, goOffline, bodiesOf } = await openBook();
    goOffline();
    const other = { ...design, pageCount: 60 };
    const saved = store.dispatch(sendDesignToBackend(other));
    // The expectation is attached before the clock moves, because the save fails during those 10
    // seconds and a rejection without a handler would break the test.
    const failure = expect(saved).rejects.toThrow();
    await jest.advanceTimersByTimeAsync(10 * SECOND);
    await failure;
    expect(bodiesOf('customerDesignAddV3')).toHaveLength(0);
  });
});

describe('drafts', () => {
  test('a new design gets one; the attribution hears of it', async () => {
    const logEvent = jest.spyOn(attribution, 'logEvent').mockReturnValue(undefined as never);
    const { store, design } = openPhone();
    store.dispatch(cartSetData({ currency: 'NOK' }));
    // Data without pages is no design yet and must not leave a draft behind.
    store.dispatch(designStructure.setData({ quantity: 1 }));
    expect(store.getState().draft).toEqual({});
    const format = {
      ...bookFormat,
      formatObject: { ...bookFormat.formatObject, product_id: 2001, category_id: 801 },
    };
    store.dispatch(designStructure.setData({ ...makeBook([1]), format, categoryId: 801 }));
    store.dispatch(setTextFieldContent(0, 0, 'a'));
    expect(Object.keys(store.getState().draft)).toEqual([design().draftId]);
    // The id is made from the time at which the draft begins, here the start of the fake clock.
    // The text typed afterwards stays within the same draft.
    expect(design().draftId).toBe('draft-1700000000000');
    await jest.advanceTimersByTimeAsync(SECOND);
    expect(logEvent).toHaveBeenCalledWith(
      'af_created_draft',
      expect.objectContaining({ af_price: expect.any(Number), af_currency: 'NOK' }),
    );
    store.dispatch(designStructure.resetState());
    expect(Object.keys(store.getState().draft)).toHaveLength(1);
  });

  test('one counts as changed once the customer has changed it', async () => {
    const { store, design } = openPhone();
    const kept = { ...card(), title: 'Us' };
    // Stored without a `draftId`, this draft is the one opened when no id is given, and it goes by
    // `default` from then on.
    store.dispatch(saveDraft({ draft: { ts: 5, designStructure: kept } }));
    store.dispatch(designStructure.setData({ ...card(), customerDesignId: 9, draftId: 'draft-1' }));
    expect(isCurrentDraftUpdated(store.getState())).toBe(false);

    // The design open until now had id 9 in the shop. Opening the draft must clear that id, or
    // saving the draft would overwrite design 9.
    store.dispatch(loadDraftToState());
    expect(design()).toMatchObject({ draftId: 'default', title: 'Us' });
    expect(design().customerDesignId).toBeUndefined();
    // The shop's answer comes, which is no change of the customer's.
    await jest.advanceTimersByTimeAsync(5 * SECOND);
    expect(design().customerDesignId).toBe(1);
    expect(isCurrentDraftUpdated(store.getState())).toBe(false);
    store.dispatch(setTextFieldContent(0, 0, 'a'));
    expect(isCurrentDraftUpdated(store.getState())).toBe(true);
  });
});

test('what another tab has deleted does not come back for lying open here', async () => {
  const { store, design } = openPhone();
  store.dispatch(designStructure.setData(card()));
  await jest.advanceTimersByTimeAsync(SECOND);
  // Tells this tab that the draft was deleted elsewhere, while the design stays open in the
  // editor. A request to save must not write the draft again; a change by the customer may, and it
  // does so under the same id.
  store.dispatch(draft.follow({ [design().draftId!]: null }));
  store.dispatch(requestSaveToBackend());
  expect(store.getState().draft).toEqual({});
  store.dispatch(setTextFieldContent(0, 0, 'still wanted'));
  expect(Object.keys(store.getState().draft)).toEqual([design().draftId]);
});

test.each([
  ['nothing', 'stays deleted', 0],
  ['something', 'is kept', 1],
])('a design in which %s was changed while another phone deleted it %s', async (what, _, left) => {
  const { shop, store } = openPhone();
  const pages = card().pages.map((page) => ({ ...page, images: [], frameImageMap: [] }));
  store.dispatch(designStructure.setData({ ...card(), pages }));
  store.dispatch(setTextFieldContent(0, 0, 'ours'));
  await jest.advanceTimersByTimeAsync(SECOND);
  shop.db.exec('DELETE FROM customerDesigns');
  // The one difference between the two cases. The measurement below happens in both and must not
  // count as a change, or a deleted design would return just for having been shown.
  if (what === 'something') store.dispatch(setTextFieldContent(0, 0, 'mine'));
  // The app measures its texts anew when they show.
  store.dispatch(updateTextFrameDimensions(0, 0, { width: 30, height: 40 }, 1));
  await jest.advanceTimersByTimeAsync(SECOND);
  store.dispatch(requestSaveToBackend());
  await jest.advanceTimersByTimeAsync(5 * SECOND);
  store.dispatch(designStructure.resetState());
  await jest.advanceTimersByTimeAsync(5 * SECOND);
  expect(shop.db.prepare('SELECT * FROM customerDesigns').all()).toHaveLength(left);
});

test('what is ordered although another tab has deleted it is in the shop once, also when an answer got lost', async () => {
  const { shop, store, design, loseAnswers } = openPhone();
  const netInfo = { reach: 'WIFI', isConnectionExpensive: null };
  store.dispatch(networkStatusChanged({ online: true, netInfo }));
  store.dispatch(designStructure.setData(card()));
  await jest.advanceTimersByTimeAsync(SECOND);
  shop.db.exec('DELETE FROM customerDesigns');
  store.dispatch(draft.follow({ [design().draftId!]: null }));
  // After this the phone has no id of the shop for the design and has to add it. The first round
  // does so but loses the answer; the second must find that row instead of adding another.
  store.dispatch(forgetShopCopy(design().draftId!));
  for (const isLost of [true, false]) {
    loseAnswers(isLost);
    store.dispatch(saveDesignToBackendSaga()).catch(() => {});
    await jest.advanceTimersByTimeAsync(10 * SECOND);
  }
  expect(shop.db.prepare('SELECT customerDesignId FROM customerDesigns').all()).toHaveLength(1);
});

test('a guest’s design that a login has taken along, though its answer got lost, is there once after the next', async () => {
  const { shop, store } = openPhone();
  store.dispatch(loginGuestUser({ customerId: 1, roleId: 1 }));
  store.dispatch(designStructure.setData(card()));
  await jest.advanceTimersByTimeAsync(2 * SECOND);
  const { customerId } = shop.db.prepare('SELECT customerId FROM customerDesigns').get()!;
  // Moves the row to another customer, as a login does, while the phone goes on as a guest. The
  // text typed next thus belongs to a design that is no longer the guest's.
  shop.db.exec('UPDATE customerDesigns SET customerId = 99');
  store.dispatch(setTextFieldContent(0, 0, 'mine'));
  store.dispatch(designStructure.resetState());
  await jest.advanceTimersByTimeAsync(5 * SECOND);

  // All rows go back to the customer number they were made with, so that the next login finds
  // them. Had the guest's save put a copy beside the moved design, it would show now as a second
  // row.
  shop.db.prepare('UPDATE customerDesigns SET customerId = ?').run(customerId!);
  store.dispatch(loginUser({ customerId: 2, roleId: 2 }));
  store.dispatch(clearGuestUser());
  store.dispatch(takeWorkUp({ isNewLogin: true }));
  await jest.advanceTimersByTimeAsync(5 * SECOND);
  expect(shop.db.prepare('SELECT structure FROM customerDesigns').all()).toEqual([
    { structure: expect.stringContaining('mine') },
  ]);
});

test('a draft keeps its pages when the editor is left before they show', () => {
  const { store, design } = openPhone();
  store.dispatch(designStructure.setData(card()));
  const { draftId } = design();
  // Empties the pages in the editor's state but not in the draft, as when the editor is left
  // early. Saving the draft at that moment must keep its two pages rather than write the empty
  // list over them.
  store.dispatch(designStructure.setSagaData({ pages: [] }));
  store.dispatch(saveCurrentDraft());
  expect(getDraft(draftId, store.getState())?.designStructure.pages).toHaveLength(2);
});
