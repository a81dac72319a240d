/*
 * Runs the app's store on key and secure stores held in memory and checks what reaches the next
 * start. A `Map` of entries plays the device: a second `start` on the same `Map` is the next run
 * of the app, or another browser tab. The tests dispatch changes, await `flush` and then look at
 * the entries or at the state of a further start. Some key stores delay, refuse or never finish a
 * write, to stand for slow, full or suddenly ended devices.
 */
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { delay } from '../../helpers/delay';
import type { OtherTabs } from '../../platform/otherTabs';
import { createStore } from '../createStore';
import { setData as setDesign } from '../designStructure';
import { remove, save } from '../draft';
import { setCountry } from '../global';
import { setData as setPhotoData } from '../googlePhotos';
import { loginUser } from '../user';
import { createPersistStorage, type DraftNews } from './createPersistStorage';
import { memoryKeyStore, memorySecureStore } from './memoryStores';

// Failed reads and writes are reported here, and several tests provoke them.
jest.mock('../../platform/crashReports', () => ({
  crashReports: { writeLine() {}, captureError() {} },
}));
// The version that the migrations take for the running one. Fixtures without an `appVersion` count
// as written by it, so no migration changes them.
jest.mock('../../platform/device', () => ({ device: { readableVersion: '5.4.0.1' } }));

type Entries = Map<string, string>;

/** Starts the app's store on what an earlier run left in `entries`. */
async function start(
  entries: Entries = new Map(),
  keyStore = memoryKeyStore(entries),
  otherTabs?: OtherTabs<DraftNews>,
) {
  // The promise's executor runs at once, so `onRestored` is already the resolver when
  // `createStore` receives it.
  let onRestored = () => {};
  const restored = new Promise<void>((resolve) => {
    onRestored = resolve;
  });
  const storage = createPersistStorage(keyStore, memorySecureStore(), otherTabs);
  const store = createStore({ storage, networkDetector() {}, onRestored });
  // Until the restore has ended, `flush` returns without writing, so a test that dispatched
  // earlier would find nothing stored.
  await restored;
  return store;
}

/**
 * Strings go in as they are, which lets a test store cut-off JSON; everything else is stringified.
 */
const stored = (entries: Record<string, unknown>): Entries =>
  new Map(
    Object.entries(entries).map(([key, value]) => [
      key,
      typeof value === 'string' ? value : JSON.stringify(value),
    ]),
  );

const page = (uuid: string) => ({ uuid }) as PageRecord;
/**
 * `ts` doubles as the page's uuid: `draft('draft-1', 3)` holds the page `3`. Comparing whole
 * drafts thus also shows which edit has survived.
 */
const draft = (draftId: string, ts: number) => ({
  ts,
  designStructure: { draftId, pages: [page(`${ts}`)] },
});

test('what was stored comes back; fields that it lacks keep their defaults', async () => {
  const entries: Entries = new Map();
  const before = await start(entries);
  before.dispatch(loginUser({ customerId: 42, email: 'a@example.com' }));
  before.dispatch(setCountry('BE'));
  before.dispatch(save({ draft: draft('draft-1', 1) }));
  // A draft with an empty id is kept under the name `default`.
  before.dispatch(save({ draft: draft('', 2) }));
  await before.flush();

  // The slice's own entry holds only names; each draft lies in an entry under its name.
  expect(JSON.parse(entries.get('reduxPersist:draft')!)).toEqual(['draft-1', 'default']);
  const global = JSON.parse(entries.get('reduxPersist:global')!);
  // Without `voucher` the text looks like one from before that field existed; the restore lays it
  // over the defaults, so `voucher` is `[]` again.
  delete global.voucher;
  entries.set('reduxPersist:global', JSON.stringify(global));

  const { user, global: restored, draft: drafts, offline } = (await start(entries)).getState();
  expect(user.user.customerId).toBe(42);
  expect(restored).toMatchObject({ country: 'BE', voucher: [] });
  expect(drafts).toEqual({ 'draft-1': draft('draft-1', 1), default: draft('', 2) });
  expect(offline.online).toBe(false);
});

test('a damaged entry costs that entry alone', async () => {
  const whole = JSON.stringify(draft('draft-1', 1));
  const { getState } = await start(
    stored({
      'reduxPersist:global': '{"country":"BE","lang',
      'reduxPersist:favouritesList': 'not JSON',
      'reduxPersist:guest': { user: { customerId: 7 } },
      'reduxPersist:draft': ['draft-1', 'draft-2', 'draft-3'],
      'draft-1': whole,
      'draft-2': whole.slice(0, -9),
    }),
  );
  const { global, favouritesList, guest, draft: drafts } = getState();
  expect(global.country).toBe('');
  expect(favouritesList.products).toEqual([]);
  expect(guest.user.customerId).toBe(7);
  // `draft-2` is damaged and `draft-3` has no entry. Both names stay in the state with null, so
  // whoever reads drafts must expect null.
  expect(drafts).toEqual({ 'draft-1': draft('draft-1', 1), 'draft-2': null, 'draft-3': null });

  // Here the list itself is cut off, and the draft has to be found without it.
  const listCutOff = stored({ 'reduxPersist:draft': '["draft-1","dra', 'draft-1': whole });
  expect((await start(listCutOff)).getState().draft).toEqual({ 'draft-1': draft('draft-1', 1) });
  // The clean-up at the start removes drafts that the list doesn't name. A list that can't be read
  // must not make it take every draft for unused.
  expect(listCutOff.has('draft-1')).toBe(true);
});

test('drafts of the older layout come back, and move to entries of their own', async () => {
  const drafts = { 'draft-1': draft('draft-1', 1), default: draft('', 2) };
  const entries = stored({ 'reduxPersist:draft': drafts });
  const store = await start(entries);
  expect(store.getState().draft).toEqual(drafts);

  // After the restore the slice counts as saved, so it takes a change before `flush` writes it.
  // The two old drafts must then be stored along with the new one.
  store.dispatch(save({ draft: draft('draft-3', 3) }));
  await store.flush();
  expect((await start(entries)).getState().draft).toEqual({
    ...drafts,
    'draft-3': draft('draft-3', 3),
  });
});

test('wherever the storage stops, no draft is lost that was reported as stored', async () => {
  /** Edits drafts until the storage stops before write number `last`; counts the writes. */
  async function editUntil(last: number, entries: Entries) {
    let writes = 0;
    let stop = () => {};
    const stopped = new Promise<void>((resolve) => {
      stop = resolve;
    });
    // From write number `last` on, every write gets a promise that never settles. The store that
    // is left behind can therefore not touch `entries` while the next start reads them. With
    // `Infinity` nothing stops, and the run just counts.
    const keyStore = memoryKeyStore(entries, () => {
      writes += 1;
      if (writes < last) return;
      stop();
      return new Promise(() => {});
    });
    const reported: Record<string, number> = {};

    async function edit() {
      const store = await start(entries, keyStore);
      const change = (draftId: string, ts: number) => {
        store.dispatch(save({ draft: draft(draftId, ts) }));
        // Noted only once `flush` has resolved, since that is the promise under test: what it
        // reported must be there after any later stop.
        return store.flush().then(() => {
          reported[draftId] = ts;
        });
      };
      await change('draft-1', 1);
      await change('draft-2', 2);
      // Three flushes overlap here, so stops also fall between the writes of different flushes.
      await Promise.all([change('draft-1', 3), change('draft-3', 4), change('draft-2', 5)]);
      // Forgotten before the removal begins: from then on the draft may be present or gone,
      // depending on where the storage stops.
      delete reported['draft-2'];
      store.dispatch(remove('draft-2'));
      await change('draft-4', 6);
      await change('draft-1', 7);
    }
    // Once a write hangs, `edit` never ends; `stopped` ends the wait instead.
    await Promise.race([edit(), stopped]);
    return { writes, reported };
  }

  // Each run needs a new `Map`, as the runs change it. No list names `draft-0`, so the clean-up
  // has something to remove too.
  const left = () => stored({ 'reduxPersist:draft': [], 'draft-0': draft('draft-0', 0) });
  const { writes, reported: all } = await editUntil(Number.POSITIVE_INFINITY, left());
  expect(all).toEqual({ 'draft-1': 7, 'draft-3': 4, 'draft-4': 6 });

  for (let last = 1; last <= writes; last++) {
    const entries = left();
    const { reported } = await editUntil(last, entries);
    const drafts = (await start(entries)).getState().draft;
    for (const [draftId, ts] of Object.entries(reported)) {
      // `last` and `draftId` are compared only so that a failure shows at which write which draft
      // was lost.
      expect([last, draftId, drafts[draftId]?.ts]).toEqual([last, draftId, expect.any(Number)]);
      // A later edit may have been stored before its `flush` could report it: with `ts` 1
      // reported, finding 3 is fine, finding nothing is not.
      expect(drafts[draftId]!.ts).toBeGreaterThanOrEqual(ts);
    }
  }
});

test('on a full phone a deleted draft makes room for what comes after it', async () => {
  const entries: Entries = new Map();
  let isFull = false;
  const keyStore = memoryKeyStore(entries);
  const { set } = keyStore;
  // While `draft-1` has its entry, every write fails, even one that replaces an existing entry.
  // Only removing that entry makes room.
  keyStore.set = async (key, value) => {
    if (isFull && entries.has('draft-1')) throw new Error('No space left');
    await set(key, value);
  };
  const store = await start(entries, keyStore);
  for (const at of [1, 2]) store.dispatch(save({ draft: draft(`draft-${at}`, at) }));
  await store.flush();
  isFull = true;
  store.dispatch(save({ draft: draft('draft-2', 3) }));
  await expect(store.flush()).rejects.toThrow('No space left');
  store.dispatch(remove('draft-1'));
  // The first attempt may still fail if something is written before the entry is gone. A failed
  // slice isn't noted as saved, so the second `flush` writes it again and must succeed.
  await store.flush().catch(() => store.flush());
  // The edit with `ts` 3 was refused at first, and still has to arrive.
  expect((await start(entries)).getState().draft).toEqual({ 'draft-2': draft('draft-2', 3) });
});

test('two tabs keep the drafts of each other', async () => {
  const entries = stored({ 'reduxPersist:draft': ['draft-1'], 'draft-1': draft('draft-1', 1) });
  const [one, other] = [await start(entries), await start(entries)];
  const change = async (
    store: typeof one,
    ...actions: ReturnType<typeof save | typeof remove>[]
  ) => {
    actions.forEach(store.dispatch);
    await store.flush();
  };
  // Sorted, because the tabs may add their names in any order.
  const listed = () => JSON.parse(entries.get('reduxPersist:draft')!).toSorted();

  await change(one, save({ draft: draft('draft-2', 2) }));
  await change(other, save({ draft: draft('draft-3', 3) }));
  // `draft-3` was begun in the other tab. Were the list written from this tab's state alone, its
  // name could drop out, and the next clean-up would delete the draft.
  await change(one, save({ draft: draft('draft-4', 4) }));
  expect(listed()).toEqual(['draft-1', 'draft-2', 'draft-3', 'draft-4']);

  await change(one, remove('draft-1'), remove('draft-4'));
  expect(listed()).toEqual(['draft-2', 'draft-3']);
  one.dispatch(save({ draft: draft('draft-5', 5) }));
  one.flush(true); // the tab closes
  // A closing page waits for nothing, so the new start follows after a single microtask.
  await Promise.resolve();
  expect(Object.keys((await start(entries)).getState().draft).toSorted()).toEqual([
    'draft-2',
    'draft-3',
    'draft-5',
  ]);
});

/** Two that hear of each other's drafts. */
async function openTabs(entries: Entries, beforeWrite?: (key: string) => Promise<void> | void) {
  // Indexed by tab. `1 - at` is the other one: tab 0 tells `hearers[1]`, tab 1 tells `hearers[0]`.
  // While tab 0 starts, nobody listens yet, hence the `?.`.
  const hearers: ((news: DraftNews) => void)[] = [];
  const openTab = (at: number) =>
    start(entries, memoryKeyStore(entries, beforeWrite), {
      tell: (names) => hearers[1 - at]?.(names),
      listen: (callback) => {
        hearers[at] = callback;
      },
    });
  // The elements are awaited in order, so the first tab is restored before the second one starts.
  return [await openTab(0), await openTab(1)] as const;
}

test('a write that is under way leaves alone what another tab has begun since', async () => {
  const entries: Entries = new Map();
  // Holds the first tab's write open for 30 ms, long enough for the other tab to save `draft-2` in
  // the middle of it.
  const [one, other] = await openTabs(entries, async (key) => {
    if (key === 'draft-1') await delay(30);
  });
  one.dispatch(save({ draft: draft('draft-1', 1) }));
  const writing = one.flush();
  other.dispatch(save({ draft: draft('draft-2', 2) }));
  await Promise.all([other.flush(), writing]);
  await delay(10);
  for (const { getState } of [one, other]) {
    expect(Object.keys(getState().draft).toSorted()).toEqual(['draft-1', 'draft-2']);
  }
});

test('what one tab makes of a draft, the other goes on with', async () => {
  const entries: Entries = new Map();
  const [one, other] = await openTabs(entries);
  // Switched on only after both tabs have started, as their start may wait on real timers.
  jest.useFakeTimers();
  const now = Date.now();
  // `words` become the page's uuid, `after` orders the edits in time, and `customerDesignId` is
  // what the shop's answer adds.
  const design = (words: string, after: number, customerDesignId?: number) => ({
    draftId: 'draft-1',
    pages: [page(words)],
    lastModified: now + after,
    customerDesignId,
  });
  const write = async (store: typeof one, designStructure: ReturnType<typeof design>) => {
    store.dispatch(save({ draft: { ts: 1, designStructure } }));
    await store.flush();
    // Outlasts the 250 ms debounce, so writes that the news sets off in the other tab are done as
    // well.
    await jest.advanceTimersByTimeAsync(600);
  };
  const expectBoth = (expected: object | undefined) => {
    for (const { getState } of [one, other]) {
      // `toEqual` treats an undefined `customerDesignId` like a missing one, which matters because
      // JSON drops it on the way through the storage.
      expect(getState().draft['draft-1']?.designStructure).toEqual(expected);
    }
  };

  await write(one, design('Anna', 1));
  expectBoth(design('Anna', 1));
  other.dispatch(setDesign(design('Anna', 1)));

  // The shop answers one of them while the other is further on.
  one.dispatch(save({ draft: { designStructure: design('Anna and Ben', 3) } }));
  // This write carries the new id 7 but older pages (1 against 3). Both tabs must end up with the
  // later pages and the id.
  await write(other, design('Anna', 1, 7));
  expectBoth(expect.objectContaining(design('Anna and Ben', 3, 7)));
  expect(other.getState().designStructure.pages).toEqual([page('Anna and Ben')]);
  expect(JSON.parse(entries.get('draft-1')!).designStructure.pages).toEqual([page('Anna and Ben')]);

  // A save of it is under way, and then refused.
  const { designStructure } = one.getState().draft['draft-1']!;
  // `entries()` yields the index first, so the save is noted at 1 and its absence at 2. The later
  // note has to win even though it only takes a field away.
  for (const [notedAt, unansweredSave] of [{ from: 1, to: 2 }, undefined].entries()) {
    one.dispatch(save({ draft: { designStructure, unansweredSave, notedAt: notedAt + 1 } }));
    await one.flush();
    await jest.advanceTimersByTimeAsync(10);
    expect(other.getState().draft['draft-1']?.unansweredSave).toEqual(unansweredSave);
  }

  one.dispatch(remove('draft-1'));
  await one.flush(true); // whoever deletes it leaves the page at once
  await jest.advanceTimersByTimeAsync(600);
  jest.useRealTimers();
  expectBoth(undefined);
  expect(entries.has('draft-1')).toBe(false);
});

test('of two writes at a time, the slower one does not bring back an older list', async () => {
  const entries: Entries = new Map();
  const keyStore = memoryKeyStore(entries, async (key) => {
    if (key === 'draft-1') await delay(30);
  });
  const store = await start(entries, keyStore);
  store.dispatch(save({ draft: draft('draft-1', 1) }));
  // Not awaited: its write of `draft-1` takes 30 ms, while the next flush, which no longer has
  // that draft, overtakes it. A list still naming `draft-1` must not be written last.
  const first = store.flush();
  store.dispatch(save({ draft: draft('draft-2', 2) }));
  store.dispatch(remove('draft-1'));
  store.dispatch(save({ draft: draft('draft-3', 3) }));
  await Promise.all([store.flush(), first]);
  expect(JSON.parse(entries.get('reduxPersist:draft')!)).toEqual(['draft-2', 'draft-3']);
});

test('when the page closes, every write has begun before the next event', async () => {
  const written: string[] = [];
  const entries: Entries = new Map();
  const store = await start(
    entries,
    memoryKeyStore(entries, (key) => {
      written.push(key);
      // No write ever finishes, so a key that waits for an earlier write would never appear in
      // `written`.
      return new Promise(() => {});
    }),
  );
  store.dispatch(save({ draft: draft('draft-1', 1) }));
  store.dispatch(setCountry('BE'));
  store.flush(true);
  // Nothing is awaited after `flush(true)`: all three writes must have begun synchronously,
  // including the list, which otherwise follows its drafts.
  expect(written).toEqual(
    expect.arrayContaining(['draft-1', 'reduxPersist:draft', 'reduxPersist:global']),
  );
});

test('only what changed is written, a while after the first change', async () => {
  const entries = stored({
    'reduxPersist:draft': ['draft-1', 'draft-2'],
    'draft-1': draft('draft-1', 1),
    'draft-2': draft('draft-2', 2),
    'draft-9': draft('draft-9', 9),
    'reduxPersist:user': { user: {} },
  });
  const written: string[] = [];
  const store = await start(
    entries,
    memoryKeyStore(entries, (key) => void written.push(key)),
  );
  // Slices that the storage lacked are written now; those just restored count as saved.
  await store.flush();
  expect(written).not.toContain('draft-1');
  expect(written).not.toContain('reduxPersist:user');
  expect(entries.has('draft-9')).toBe(false); // the list doesn't name it

  // Emptied in place, as the key store's callback holds on to this very array.
  written.length = 0;
  jest.useFakeTimers();
  store.dispatch(save({ draft: draft('draft-2', 3) }));
  store.dispatch(save({ draft: draft('draft-2', 4) }));
  // After 200 ms nothing may be written; at 300 ms the 250 ms since the first change are over. The
  // second change doesn't start the wait anew, and both end in one write.
  await jest.advanceTimersByTimeAsync(200);
  expect(written).toEqual([]);
  await jest.advanceTimersByTimeAsync(100);
  jest.useRealTimers();
  expect(written).toEqual(['draft-2', 'reduxPersist:draft']);
});

test('of a huge cloud album only the first photos are stored, once', async () => {
  const entries: Entries = new Map();
  const writes: string[] = [];
  const store = await start(
    entries,
    memoryKeyStore(entries, (key) => {
      writes.push(key);
    }),
  );
  const photos = Array.from({ length: 1000 }, (_, id) => ({ pictureId: String(id) }));
  // Both rounds begin with the same 800 photos, so the second has nothing new to store, although
  // the slice and its `nextPageToken` differ.
  for (const length of [900, 1000]) {
    const currentAlbumItems = photos.slice(0, length);
    store.dispatch(setPhotoData({ currentAlbumItems, nextPageToken: `after ${length}` }));
    await store.flush();
  }
  expect(writes.filter((key) => key === 'reduxPersist:googlePhotos')).toHaveLength(1);
  const stored = JSON.parse(entries.get('reduxPersist:googlePhotos')!);
  expect(stored.currentAlbumItems).toEqual(photos.slice(0, 800));
});

test('a store that cannot be read is not overwritten', async () => {
  const entries = stored({ 'reduxPersist:user': { user: { customerId: 42 } } });
  const keyStore = memoryKeyStore(entries);
  // Each of the three attempts to read fails, so the store starts from its defaults and this run
  // writes nothing at all.
  keyStore.getMany = () => Promise.reject(new Error('disk'));
  const store = await start(entries, keyStore);
  store.dispatch(loginUser({ customerId: 1 }));
  await store.flush();
  expect((await start(entries)).getState().user.user.customerId).toBe(42);
});

test('records in the state are frozen, those that came from the storage too', async () => {
  const { dispatch, getState } = await start(
    stored({ 'reduxPersist:draft': ['draft-1'], 'draft-1': draft('draft-1', 1) }),
  );
  dispatch(save({ draft: draft('draft-2', 2) }));
  const drafts = Object.values(getState().draft);
  // `draft-1` comes from parsed JSON and `draft-2` through the reducer, so the two are frozen on
  // different paths.
  expect(drafts.map((each) => Object.isFrozen(each?.designStructure.pages))).toEqual([true, true]);
});

test('tokens of the photo services lie in the secure store alone', async () => {
  // An entry from before tokens were moved out: it holds no reference, so it is read back as it
  // stands.
  const entries: Entries = stored({
    'reduxPersist:instagramSubscription': { token: 'in-clear', expiresTimestamp: 5 },
  });
  const secrets = new Map<string, string>();
  // Each call is a new storage on the same two maps, so nothing can be remembered in between.
  const open = () => createPersistStorage(memoryKeyStore(entries), memorySecureStore(secrets));
  // `photoSource` has two tokens, each needing a reference of its own; a null token is no secret
  // and stays in the text.
  const slices = {
    facebookSubscription: { token: 'secret-1' },
    photoSource: {
      list: [{ externalSourceToken: 'secret-2' }, { externalSourceToken: 'secret-3' }],
    },
    googlePhotosSubscription: { userId: 'u', token: null },
  };
  for (const [key, slice] of Object.entries(slices)) await open().setItem(key, slice);

  expect([...entries.values()].join()).not.toContain('secret-');
  expect(await open().getState()).toEqual({
    ...slices,
    instagramSubscription: { token: 'in-clear', expiresTimestamp: 5 },
  });
  // The references remain in the plain entries, but what they point to is gone: the token becomes
  // null and the rest of the slice survives.
  secrets.clear();
  expect(await open().getState()).toMatchObject({ facebookSubscription: { token: null } });
});

test('whoever works on a full device hears of it', async () => {
  let isFull = false;
  const keyStore = memoryKeyStore(new Map(), async (key) => {
    // Matches the entries of the drafts, not their list, whose key begins with `reduxPersist:`.
    if (isFull && key.startsWith('draft')) throw new Error('QuotaExceededError');
  });
  const store = await start(new Map(), keyStore);
  isFull = true;
  store.dispatch(save({ draft: draft('draft-1', 1) }));
  await expect(store.flush()).rejects.toThrow();
  // The toast is dispatched before the failure is passed on, so it is there as soon as `flush` has
  // rejected.
  expect(store.getState().globalTemporary.toastParams?.text).toContain('no room left');
});
