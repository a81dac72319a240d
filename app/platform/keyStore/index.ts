import { Storage } from 'expo-sqlite/kv-store';
import type { KeyStore } from './types';

export type * from './types';

/** SQLite takes each statement in turn, and a statement under way ends even when the app is closed. */
export const keyStore = {
  get: (key) => Storage.getItemAsync(key),
  set: (key, value) => Storage.setItemAsync(key, value),
  async remove(key) {
    await Storage.removeItemAsync(key);
  },
  keys: () => Storage.getAllKeysAsync(),
  getMany: (keys) => Promise.all(keys.map((key) => Storage.getItemAsync(key))),
  // Not `multiRemove`: its transaction has a connection of its own, which other writes lock out.
  async removeMany(keys) {
    await Promise.all(keys.map((key) => Storage.removeItemAsync(key)));
  },
} satisfies KeyStore;
