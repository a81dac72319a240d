/*
 * Runs the web key store against a database in memory. Each page is a fresh load of the module, so
 * only the database and the copies in localStorage pass from one to the next. Neither is emptied
 * between tests: the first test lists all keys, so it must run before the others.
 */
import 'fake-indexeddb/auto';
import type { KeyStore } from './types';

const realIndexedDB = globalThis.indexedDB;

/** A start of the app: the stored things are there, nothing else is. */
function openPage(): KeyStore {
  let keyStore: KeyStore | undefined;
  jest.isolateModules(() => {
    keyStore = jest.requireActual('./index.web').keyStore;
  });
  return keyStore!;
}

/** A page whose writes never get as far as the database. */
function openPageCutOff() {
  // This request neither succeeds nor fails. The module starts its take-over while it loads, so
  // the fake is needed only until then.
  globalThis.indexedDB = { open: () => ({}) } as unknown as IDBFactory;
  const keyStore = openPage();
  globalThis.indexedDB = realIndexedDB;
  return keyStore;
}

/**
 * Pages opened earlier hear this too; those with nothing in `waiting` copy nothing.
 */
const closePage = () => window.dispatchEvent(new Event('pagehide'));

beforeAll(() => {
  globalThis.structuredClone ??= (value: unknown) => value as never;
});

test('the last of several writes of one key stands, and many keys are read in their order', async () => {
  const keyStore = openPage();
  const writes = ['one', 'two', 'three'].map((value) => keyStore.set('a', value));
  keyStore.set('b', 'B');
  keyStore.remove('b');
  // Nothing was awaited yet: the read sees "three" because its transaction begins after those of
  // the writes.
  expect(await keyStore.get('a')).toBe('three');
  await Promise.all(writes);
  await keyStore.set('c', '');
  expect(await keyStore.getMany(['c', 'b', 'a'])).toEqual(['', null, 'three']);
  expect((await keyStore.keys()).sort()).toEqual(['a', 'c']);
});

test('what a closed page had not stored yet is there at the next start', async () => {
  const before = openPage();
  await before.set('draft', 'old');
  await before.set('gone', 'old');

  const closing = openPageCutOff();
  closing.set('draft', 'older');
  closing.set('draft', 'new');
  closePage();
  // The two drafts were copied by pagehide, the newest alone. From here on each write makes its
  // own copy, and a removal is copied as well, or "old" would return.
  closing.remove('gone');
  closing.set('late', 'written while closing');

  const after = openPage();
  expect(await after.getMany(['draft', 'gone', 'late'])).toEqual([
    'new',
    null,
    'written while closing',
  ]);
  expect(localStorage).toHaveLength(0);
});

test('a value that was stored before the page closed never comes back over a newer one', async () => {
  const first = openPage();
  await first.set('a', 'first');
  closePage();
  await openPage().set('a', 'second');
  expect(await openPage().get('a')).toBe('second');
});

test('a value that no copy has room for stands over the copy of an older one', async () => {
  const closing = openPage();
  await closing.get('a');
  closing.set('a', 'small');
  await null; // it is on its way
  closePage();
  // Too long for localStorage: the failed copy must take "small" away with it, or the next start
  // would put that over the large value.
  const large = 'x'.repeat(6_000_000);
  closing.set('a', large);
  expect(await openPage().get('a')).toBe(large);
});

test('a large value that the browser dropped with the page is there at the next start', async () => {
  const closing = openPage();
  await closing.set('book', 'old');
  // Takes writes and never reports an end, so only the copies can bring them back: the draft's
  // from pagehide, the book's from its own write.
  const dropped = { objectStore: () => ({ put() {} }), commit() {} };
  const begin = jest.spyOn(IDBDatabase.prototype, 'transaction').mockReturnValue(dropped as never);
  const [book, draft] = ['x'.repeat(900_000), 'y'.repeat(200_000)];
  closing.set('draft', draft);
  await null; // it is on its way
  closePage();
  closing.set('book', book);
  begin.mockRestore();
  expect(await openPage().getMany(['book', 'draft'])).toEqual([book, draft]);
});

test('a browser whose store never answers is waited for once, and not for ever', async () => {
  jest.useFakeTimers();
  const keyStore = openPageCutOff();
  const heard = jest.fn();
  for (const key of ['a', 'b']) keyStore.get(key).catch(heard);
  await jest.advanceTimersByTimeAsync(5000);
  expect(heard).toHaveBeenCalledTimes(2);
  // The fake clock stands still from here, so a store that waited anew would hang this test.
  await expect(keyStore.get('c')).rejects.toThrow('The browser opens no database');
  jest.useRealTimers();
});
