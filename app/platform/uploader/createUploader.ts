import { delay } from '../../helpers/delay';
import type { ConnectivityStatus } from '../connectivity';
import type { KeyStore } from '../keyStore';
import { ShopRefusal } from './askGallery';
import type {
  ImageUploadStatus,
  UploadAnalytics,
  Uploader,
  UploaderConfig,
  UploadItem,
  UploadResult,
  UploadTask,
} from './types';

/** Sends one photo; an answer of the shop that is no picture must come as a `ShopRefusal`. */
export type SendPhoto = (
  item: UploadItem,
  config: UploaderConfig,
  signal: AbortSignal,
) => Promise<UploadResult>;

interface UploaderParts {
  send: SendPhoto;
  /** Holds what is still to be sent, over a restart. */
  keyStore: KeyStore;
  connectivity: { start(callback: (status: Pick<ConnectivityStatus, 'online'>) => void): unknown };
  /** Milliseconds before a second attempt; each further one waits twice as long. */
  pause?: number;
}

interface Entry {
  item: UploadItem;
  state: UploadTask['state'];
  result?: UploadResult;
  error?: { code: string; message: string };
  /** Failed for good: the shop will never take it. */
  isHopeless?: boolean;
  /** Answers of the shop that were no picture. */
  refusals: number;
  attempts: number;
  /** Not before this time. */
  readyAt: number;
  abort?: AbortController;
}

const PREFIX = 'upload:';
const MOST_REFUSALS = 6;
const LONGEST_PAUSE = 60_000;
/** So many requests in a row without an answer: the shop is away, not the photos at fault. */
const SILENCE = 3;
const REPORT_TIME = 100;
/** So long after it the listeners have stored what a report told them. */
const STORED_TIME = 5000;

const isWaiting = ({ state }: Entry) => state === 'queued' || state === 'retry';

const newEntry = (item: UploadItem): Entry => ({
  item,
  state: 'queued',
  refusals: 0,
  attempts: 0,
  readyAt: 0,
});

/**
 * The uploader in JavaScript, for where the app's shell brings none. It sends the most urgent photo
 * first, and goes on until the shop has every one or refuses it for good: after a lost connection, a
 * late answer, a restart. A photo may thereby be sent twice; the shop keeps it once.
 */
export function createUploader({
  send,
  keyStore,
  connectivity,
  pause = 1000,
}: UploaderParts): Uploader {
  const entries = new Map<string, Entry>();
  const statusListeners = new Set<(status: ImageUploadStatus) => void>();
  const analyticsListeners = new Set<(event: UploadAnalytics) => void>();
  let config: Partial<UploaderConfig> = {};
  let threads = 2;
  let startDelay = 0;
  let isOnline = true;
  /** Threads at work, the ones that wait for their start delay included. */
  let busy = 0;
  let silence = 0;
  let silentUntil = 0;
  let wakeUp: ReturnType<typeof setTimeout> | undefined;
  let reports: Record<string, UploadTask> | undefined;

  /** What an earlier version of the app began has no customer. */
  const isForeign = ({ item }: Entry) =>
    item.customerId !== undefined && item.customerId !== config.customerId;
  const isNext = (entry: Entry) => isWaiting(entry) && !isForeign(entry);
  const count = (test: (entry: Entry) => boolean) => [...entries.values()].filter(test).length;
  const pauseAfter = (failures: number) => Math.min(LONGEST_PAUSE, pause * 2 ** (failures - 1));

  function sendReports() {
    const tasks = reports ?? {};
    reports = undefined;
    const status: ImageUploadStatus = {
      activeTasks: count(({ state }) => state === 'uploading'),
      queuedTasks: count(isWaiting),
      uncompletedTasks: count(({ state }) => state !== 'completed'),
      tasks,
    };
    for (const listener of statusListeners) listener(status);
  }

  function report(tasks: Record<string, UploadTask>) {
    if (!reports) setTimeout(sendReports, REPORT_TIME);
    reports = { ...reports, ...tasks };
  }

  const reportEntry = ({ item, state, result, error }: Entry) =>
    report({
      [item.key]: {
        state,
        uri: item.uri,
        customerDesignId: item.customerDesignId,
        ...(result && { result }),
        ...(error && { error }),
      },
    });

  // A failing store costs the restart, not the upload.
  function store({ item: { credentials: _, ...item }, refusals, attempts, result }: Entry) {
    const note = JSON.stringify({ item, refusals, attempts, result });
    keyStore.set(PREFIX + item.key, note).catch(() => {});
  }
  const forget = (keys: string[]) =>
    keyStore.removeMany(keys.map((key) => PREFIX + key)).catch(() => {});

  async function restore() {
    const keys = (await keyStore.keys()).filter((key) => key.startsWith(PREFIX));
    for (const text of await keyStore.getMany(keys)) {
      if (!text) continue;
      const note = JSON.parse(text);
      entries.set(note.item.key, { ...note, state: 'queued', readyAt: 0 });
    }
  }
  const restored = restore()
    .catch(() => {})
    .then(() => pump());

  function takeNext() {
    let next: Entry | undefined;
    const now = Date.now();
    for (const entry of entries.values()) {
      if (!isNext(entry) || entry.readyAt > now) continue;
      if (!next || entry.item.priority > next.item.priority) next = entry;
    }
    return next;
  }

  /** The most urgent photo is chosen after the delay: a more urgent one may have come meanwhile. */
  async function work() {
    if (startDelay > 0) await delay(startDelay);
    const entry = busy <= threads && isOnline ? takeNext() : undefined;
    if (entry) await attempt(entry);
    busy--;
    pump();
  }

  function pump() {
    clearTimeout(wakeUp);
    if (!config.uploadEndpoint || config.cookie === undefined || !isOnline) return;
    const now = Date.now();
    const times = [...entries.values()].filter(isNext).map(({ readyAt }) => readyAt);
    const ready = silentUntil > now ? 0 : times.filter((time) => time <= now).length;
    const starts = Math.min(ready, threads - busy);
    busy += Math.max(0, starts);
    for (let start = 0; start < starts; start++) work();
    if (ready > 0 || times.length === 0) return;
    const next = Math.max(silentUntil, Math.min(...times));
    wakeUp = setTimeout(pump, Math.max(0, next - now));
  }

  async function attempt(entry: Entry) {
    const { key } = entry.item;
    const startedAt = Date.now();
    entry.state = 'uploading';
    entry.attempts++;
    entry.abort = new AbortController();
    reportEntry(entry);
    let failure: unknown;
    try {
      // A photo that arrived just before the last run ended only has to be reported.
      entry.result ??= await send(entry.item, config as UploaderConfig, entry.abort.signal);
    } catch (thrown) {
      failure = thrown;
    }
    // Cancelled or forgotten meanwhile, and perhaps queued anew.
    if (entries.get(key) !== entry) return;
    if (entry.result) {
      entry.state = 'completed';
      entry.error = undefined;
      if (silence >= SILENCE) retryNow();
      silence = 0;
    } else handleFailure(entry, failure);
    reportEntry(entry);
    store(entry);
    if (isWaiting(entry)) return;
    setTimeout(() => {
      if (entries.get(key) === entry) forget([key]);
    }, STORED_TIME);
    const { uri, width, height } = entry.item;
    for (const listener of analyticsListeners) {
      listener({
        status: entry.state,
        timestamp: startedAt,
        width,
        height,
        uri,
        errorMessage: entry.error?.message,
      });
    }
  }

  function handleFailure(entry: Entry, failure: unknown) {
    const message = String((failure as Error)?.message ?? failure);
    entry.state = 'retry';
    if (!(failure instanceof ShopRefusal)) {
      silence++;
      if (silence >= SILENCE) silentUntil = Date.now() + pauseAfter(silence - SILENCE + 1);
      entry.error = { code: 'NO_ANSWER', message };
    } else {
      silence = 0;
      entry.error = { code: failure.code, message };
      // Who is not logged in will be, and then there is another cookie.
      if (!failure.isAboutLogin) entry.refusals++;
      entry.isHopeless = failure.isFinal;
      if (failure.isFinal || entry.refusals >= MOST_REFUSALS) entry.state = 'failed';
    }
    entry.readyAt = Date.now() + pauseAfter(entry.attempts);
  }

  function retryNow() {
    silence = 0;
    silentUntil = 0;
    for (const entry of entries.values()) entry.readyAt = 0;
    pump();
  }

  /** A photo that is done, or hopeless, is only reported again. */
  function add(item: UploadItem) {
    let entry = entries.get(item.key);
    if (!entry || isForeign(entry) || (entry.state === 'failed' && !entry.isHopeless)) {
      entry?.abort?.abort();
      entry = newEntry(item);
      entries.set(item.key, entry);
    }
    entry.item = item;
    if (isWaiting(entry)) store(entry);
    reportEntry(entry);
  }

  /** What is being sent would arrive as the guest's, after the shop gave the others away. */
  function takeOver(guestId: number) {
    for (const entry of [...entries.values()]) {
      if (entry.item.customerId !== guestId) continue;
      entry.item = { ...entry.item, customerId: config.customerId };
      if (entry.state === 'uploading') {
        entries.set(entry.item.key, newEntry(entry.item));
        entry.abort?.abort();
      }
      // After a restart it would still be the guest's, whom nobody is any more.
      const next = entries.get(entry.item.key)!;
      if (isWaiting(next)) store(next);
    }
  }

  function drop(keys: string[]) {
    for (const key of keys) {
      const entry = entries.get(key);
      entries.delete(key);
      entry?.abort?.abort();
    }
    forget(keys);
  }

  connectivity.start(({ online }) => {
    const isBack = online && !isOnline;
    isOnline = online;
    if (isBack) retryNow();
  });

  return {
    configure(settings) {
      const isNewLogin = settings.cookie !== undefined && settings.cookie !== config.cookie;
      config = { ...config, ...settings };
      const { guestId, customerId } = settings;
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
      reportEntry({ ...entry, state: 'cancelled' });
    },
    async clearState() {
      await restored;
      drop([...entries.keys()]);
      reports = undefined;
      report({});
    },
    removeMultiFromState(keys) {
      drop(keys);
      report({});
    },
    changeThreadsNumber(number) {
      threads = number;
      pump();
    },
    changeStartDelay(milliseconds) {
      startDelay = milliseconds;
    },
    onStatus(callback) {
      statusListeners.add(callback);
      return () => statusListeners.delete(callback);
    },
    onAnalytics(callback) {
      analyticsListeners.add(callback);
      return () => analyticsListeners.delete(callback);
    },
  };
}
