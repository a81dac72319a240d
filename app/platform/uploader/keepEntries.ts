import type { KeyStore } from '../keyStore';
import { type Entries, type Entry, newEntry } from './uploadEntry';

const PREFIX = 'upload:';

/**
 * Holds what is still to be sent, over a restart. A store that fails costs the restart, not the upload.
 */
export const keepEntries = (keyStore: KeyStore) => ({
  store({ item: { credentials: _, ...item }, galleries, refusals, attempts, result }: Entry) {
    const note = JSON.stringify({ item, galleries, refusals, attempts, result });
    keyStore.set(PREFIX + item.key, note).catch(() => {});
  },
  forget(keys: string[]) {
    keyStore.removeMany(keys.map((key) => PREFIX + key)).catch(() => {});
  },
  async restore(entries: Entries) {
    const keys = (await keyStore.keys()).filter((key) => key.startsWith(PREFIX));
    for (const text of await keyStore.getMany(keys)) {
      if (!text) continue;
      const note = JSON.parse(text);
      entries.set(note.item.key, { ...newEntry(note.item), ...note });
    }
  },
});
