import { indexedStore } from '../indexedStore';
import type { SecureStore } from './types';

export type * from './types';

interface Entry {
  iv: Uint8Array<ArrayBuffer>;
  cipher: ArrayBuffer;
}

/** Not a name that an entry can have: entries get a prefix. */
const KEY = 'key';
const ENTRY = 'entry:';
const ALGORITHM = 'AES-GCM';

const run = indexedStore('brightmoor-secrets');
let secretKey: Promise<CryptoKey> | undefined;

async function findOrMakeKey(): Promise<CryptoKey> {
  const stored = await run('readonly', (table) => table.get(KEY));
  if (stored.result) return stored.result;
  const made = await crypto.subtle.generateKey({ name: ALGORITHM, length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  // Another tab may have stored its key meanwhile: the first one counts, for both.
  await run('readwrite', (table) => table.add(made, KEY)).catch(() => {});
  return (await run('readonly', (table) => table.get(KEY))).result;
}

function getKey() {
  secretKey ??= findOrMakeKey();
  secretKey.catch(() => {
    secretKey = undefined;
  });
  return secretKey;
}

const encrypted = {
  async get(key) {
    const entry: Entry | undefined = (await run('readonly', (table) => table.get(ENTRY + key)))
      .result;
    if (!entry) return null;
    const plain = await crypto.subtle.decrypt(
      { name: ALGORITHM, iv: entry.iv },
      await getKey(),
      entry.cipher,
    );
    return new TextDecoder().decode(plain);
  },
  async set(key, value) {
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const text = new TextEncoder().encode(value);
    const cipher = await crypto.subtle.encrypt({ name: ALGORITHM, iv }, await getKey(), text);
    await run('readwrite', (table) => table.put({ iv, cipher } satisfies Entry, ENTRY + key));
  },
  async remove(key) {
    await run('readwrite', (table) => table.delete(ENTRY + key));
  },
} satisfies SecureStore;

const secrets = new Map<string, string>();

/** Browsers encrypt only on pages that came over https or from this machine; others keep nothing. */
const untilReload = {
  get: async (key) => secrets.get(key) ?? null,
  async set(key, value) {
    secrets.set(key, value);
  },
  async remove(key) {
    secrets.delete(key);
  },
} satisfies SecureStore;

export const secureStore: SecureStore = globalThis.crypto?.subtle ? encrypted : untilReload;
