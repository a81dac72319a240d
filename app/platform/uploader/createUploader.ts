import type { ConnectivityStatus } from '../connectivity';
import type { KeyStore } from '../keyStore';
import { createReports } from './createReports';
import { createSending } from './createSending';
import { keepEntries } from './keepEntries';
import type { PreparePhoto, SendPhoto, Uploader, UploadItem } from './types';
import { type Entries, findLacking, isForeign, isWaiting, newEntry } from './uploadEntry';

interface UploaderParts {
  send: SendPhoto;
  prepare?: PreparePhoto;
  keyStore: KeyStore;
  connectivity: { start(callback: (status: Pick<ConnectivityStatus, 'online'>) => void): unknown };
  pause?: number;
}

/**
 * The uploader in JavaScript, for where the app's shell brings none. It sends the most urgent photo
 * first, and goes on until the shop has every one or refuses it for good: after a lost connection, a
 * late answer, a restart. A photo may thereby be sent twice; the shop keeps it once.
 */
export function createUploader({
  send,
  prepare,
  keyStore,
  connectivity,
  pause = 1000,
}: UploaderParts): Uploader {
  const entries: Entries = new Map();
  const notes = keepEntries(keyStore);
  const reports = createReports(entries);
  const { settings, pump, retryNow } = createSending({
    entries,
    send,
    prepare,
    pause,
    notes,
    reports,
  });
  const restored = notes
    .restore(entries)
    .catch(() => {})
    .then(pump);

  /** A photo that is done, or hopeless, is only reported again, unless another design needs it. */
  function add(item: UploadItem) {
    let entry = entries.get(item.key);
    if (!entry || isForeign(entry, settings.config)) {
      entry?.abort?.abort();
      entry = newEntry(item);
    }
    if (item.customerDesignId) entry.galleries[item.customerDesignId] ??= false;
    const isWorthATry = entry.state === 'failed' && !entry.isHopeless;
    const isMissed = entry.state === 'completed' && findLacking(entry);
    if (isWorthATry || isMissed) entry = newEntry(item, entry.galleries);
    entry.item = item;
    entries.set(item.key, entry);
    if (isWaiting(entry)) notes.store(entry);
    reports.reportEntry(entry);
  }

  /** What is being sent would arrive as the guest's, after the shop gave the others away. */
  function takeOver(guestId: number) {
    for (const entry of [...entries.values()]) {
      if (entry.item.customerId !== guestId) continue;
      entry.item = { ...entry.item, customerId: settings.config.customerId };
      if (entry.state === 'uploading') {
        entries.set(entry.item.key, newEntry(entry.item, entry.galleries));
        entry.abort?.abort();
      }
      // After a restart it would still be the guest's, whom nobody is any more.
      const next = entries.get(entry.item.key)!;
      if (isWaiting(next)) notes.store(next);
    }
  }

  function drop(keys: string[]) {
    for (const key of keys) {
      const entry = entries.get(key);
      entries.delete(key);
      entry?.abort?.abort();
    }
    notes.forget(keys);
  }

  connectivity.start(({ online }) => {
    const isBack = online && !settings.isOnline;
    settings.isOnline = online;
    if (isBack) retryNow();
  });

  return {
    configure(config) {
      const { cookie, customerId, guestId } = config;
      const isNewLogin = cookie !== undefined && cookie !== settings.config.cookie;
      settings.config = { ...settings.config, ...config };
      if (guestId && customerId !== guestId) takeOver(guestId);
      if (isNewLogin) retryNow();
      else pump();
    },
    async uploadMultiFiles(items) {
      await restored;
      for (const item of items) add(item);
      pump();
    },
    cancelUpload(key) {
      const entry = entries.get(key);
      if (!entry || entry.state === 'completed') return;
      drop([key]);
      reports.reportEntry({ ...entry, state: 'cancelled' });
    },
    async clearState() {
      await restored;
      drop([...entries.keys()]);
      reports.reset();
    },
    removeMultiFromState(keys) {
      drop(keys);
      reports.report();
    },
    changeThreadsNumber(number) {
      settings.threads = number;
      pump();
    },
    changeStartDelay(milliseconds) {
      settings.startDelay = milliseconds;
    },
    onStatus: reports.onStatus,
    onAnalytics: reports.onAnalytics,
  };
}
