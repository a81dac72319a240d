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

const isEncrypting = !!globalThis.crypto?.subtle;
const untilReload = new Map<string, string>();
/** As they were read or stored last: once a disk is full, browsers close their stores, and read nothing from then on. */
const lastKnown = new Map<string, string | null>();

/**
 * Until the page is left, secrets are also kept where the browser can't store them: it encrypts only on
 * pages that came over https or from this machine, may be full, or stores nothing for anybody.
 */
export const secureStore = {
  async get(key) {
    const kept = untilReload.get(key);
    if (kept !== undefined || !isEncrypting) return kept ?? null;
    try {
      const value = await encrypted.get(key);
      lastKnown.set(key, value);
      return value;
    } catch (failure) {
      const known = lastKnown.get(key);
      if (!known) throw failure;
      return known;
    }
  },
  async set(key, value) {
    lastKnown.set(key, value);
    try {
      if (!isEncrypting) throw new Error('This page may not encrypt');
      await encrypted.set(key, value);
      untilReload.delete(key);
    } catch {
      untilReload.set(key, value);
      // Or the next page would find the one before it.
      if (isEncrypting) await encrypted.remove(key).catch(() => {});
    }
  },
  async remove(key) {
    untilReload.delete(key);
    lastKnown.delete(key);
    if (isEncrypting) await encrypted.remove(key);
  },
} satisfies SecureStore;
