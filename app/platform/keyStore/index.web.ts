import { indexedStore } from '../indexedStore';
import type { KeyStore } from './types';
import { unwritten } from './unwritten';

export type * from './types';

type Change = readonly [key: string, value: string | null];

const run = indexedStore('brightmoor');

/** The newest change of each key that is not yet known to be stored. */
const waiting = new Map<string, Change>();
let isOpen = false;
let isPageClosing = false;

const apply = (changes: readonly Change[]) =>
  run('readwrite', (table) => {
    for (const [key, value] of changes) {
      if (value === null) table.delete(key);
      else table.put(value, key);
    }
  });

async function takeOverUnwritten() {
  const copies = unwritten.list();
  await apply(copies);
  for (const [key] of copies) unwritten.forget(key);
}

// A failure leaves the copies to the next start; the store's own calls report what is wrong.
let ready = takeOverUnwritten()
  .catch(() => {})
  .then(() => {
    isOpen = true;
  });

// Another tab of the shop was closed: its copies are older than what this one will write from now on.
window.addEventListener('storage', ({ newValue }) => {
  if (newValue !== null) ready = ready.then(takeOverUnwritten).catch(() => {});
});

window.addEventListener('pagehide', () => {
  isPageClosing = true;
  for (const change of waiting.values()) unwritten.keep(...change);
});
window.addEventListener('pageshow', () => {
  isPageClosing = false;
});

async function write(changes: readonly Change[]) {
  for (const change of changes) waiting.set(change[0], change);
  try {
    // What a closing page puts off never happens.
    const stored = isOpen && isPageClosing ? apply(changes) : ready.then(() => apply(changes));
    if (isPageClosing) for (const change of changes) unwritten.keep(...change);
    await stored;
  } finally {
    for (const change of changes) {
      if (waiting.get(change[0]) === change) {
        waiting.delete(change[0]);
        unwritten.forget(change[0]);
      }
    }
  }
}

async function read<T>(work: (table: IDBObjectStore) => T) {
  await ready;
  return run('readonly', work);
}

export const keyStore = {
  async get(key) {
    return (await read((table) => table.get(key))).result ?? null;
  },
  set: (key, value) => write([[key, value]]),
  remove: (key) => write([[key, null]]),
  async keys() {
    return (await read((table) => table.getAllKeys())).result as string[];
  },
  async getMany(keys) {
    const requests = await read((table) => keys.map((key) => table.get(key)));
    return requests.map(({ result }) => result ?? null);
  },
  removeMany: (keys) => write(keys.map((key) => [key, null])),
} satisfies KeyStore;
