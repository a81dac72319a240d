/*
 * Keeps entries in a `Map` behind the asynchronous interface of the real stores. The hook runs
 * before each write or removal touches the map, so when it fails the entry stays as it was.
 */
import type { KeyStore } from '../../platform/keyStore/types';
import type { SecureStore } from '../../platform/secureStore/types';

/** A key-value store for tests and measurements. `beforeWrite` may wait, fail or never end. */
export function memoryKeyStore(
  entries = new Map<string, string>(),
  beforeWrite: (key: string) => Promise<void> | void = () => {},
): KeyStore {
  return {
    get: async (key) => entries.get(key) ?? null,
    getMany: async (keys) => keys.map((key) => entries.get(key) ?? null),
    keys: async () => [...entries.keys()],
    async set(key, value) {
      await beforeWrite(key);
      entries.set(key, value);
    },
    async remove(key) {
      await beforeWrite(key);
      entries.delete(key);
    },
    async removeMany(keys) {
      for (const key of keys) {
        // One key after the other: if the second fails, the first is already gone.
        await beforeWrite(key);
        entries.delete(key);
      }
    },
  };
}

export const memorySecureStore = (entries = new Map<string, string>()): SecureStore =>
  memoryKeyStore(entries);
