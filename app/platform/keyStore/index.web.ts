import { indexedStore } from '../indexedStore';
import type { KeyStore } from './types';
import { unwritten } from './unwritten';

export type * from './types';

type Changes = readonly (readonly [key: string, value: string | null])[];

const run = indexedStore('brightmoor');

/** The newest change of each key that is not yet known to be stored. */
const waiting = new Map<string, Changes[number]>();
let isPageClosing = false;

const apply = (changes: Changes) =>
  run('readwrite', (table) => {
    for (const [key, value] of changes) {
      if (value === null) table.delete(key);
      else table.put(value, key);
    }
  });

async function takeOverUnwritten() {
  const copies = unwritten.list();
  if (copies.length === 0) return;
  await apply(copies);
  for (const [key] of copies) unwritten.forget(key);
}

// A failure leaves the copies to the next start; the store's own calls report what is wrong.
let isReady = takeOverUnwritten().catch(() => {});

// Another tab of the shop was closed: its copies are newer than what this one will write from now on.
window.addEventListener('storage', ({ newValue }) => {
  if (newValue !== null) isReady = isReady.then(takeOverUnwritten).catch(() => {});
});

window.addEventListener('pagehide', () => {
  isPageClosing = true;
  for (const change of waiting.values()) unwritten.keep(...change);
});
window.addEventListener('pageshow', () => {
  isPageClosing = false;
});

async function write(changes: Changes) {
  for (const change of changes) {
    waiting.set(change[0], change);
    if (isPageClosing) unwritten.keep(...change);
  }
  try {
    await isReady;
    await apply(changes);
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
  await isReady;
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
