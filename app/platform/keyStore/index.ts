import { SQLiteStorage, Storage } from 'expo-sqlite/kv-store';
import type { KeyStore } from './types';

export type * from './types';

/**
 * Who and where the customer is: in a folder of its own, which Android's backups leave out (`phone/backupRules.cjs`).
 * All else stays in them, since drafts may be nowhere else yet.
 */
const personal = new SQLiteStorage('personal/state');
const PERSONAL =
  /^reduxPersist:(user|guest|creditCard|paymentUnderWay|liveChat|shipmentAddresses|location)$/;

const storeOf = (key: string) => (PERSONAL.test(key) ? personal : Storage);

/** SQLite takes each statement in turn, and a statement under way ends even when the app is closed. */
export const keyStore = {
  get: (key) => storeOf(key).getItemAsync(key),
  set: (key, value) => storeOf(key).setItemAsync(key, value),
  async remove(key) {
    await storeOf(key).removeItemAsync(key);
  },
  async keys() {
    const keys = await Promise.all([Storage.getAllKeysAsync(), personal.getAllKeysAsync()]);
    return keys.flat();
  },
  getMany: (keys) => Promise.all(keys.map((key) => storeOf(key).getItemAsync(key))),
  // Not `multiRemove`: its transaction has a connection of its own, which other writes lock out.
  async removeMany(keys) {
    await Promise.all(keys.map((key) => storeOf(key).removeItemAsync(key)));
  },
} satisfies KeyStore;
