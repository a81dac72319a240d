import { delay } from '../../helpers/delay';
import { ShopRefusal } from './askGallery';
import type { createReports } from './createReports';
import type { keepEntries } from './keepEntries';
import type { PreparePhoto, SendPhoto, UploaderConfig } from './types';
import {
  type Entries,
  type Entry,
  findLacking,
  isForeign,
  isWaiting,
  noteFailure,
} from './uploadEntry';

interface SendingParts {
  entries: Entries;
  send: SendPhoto;
  /** Begins while others are on their way, so that none waits for it when its turn has come. */
  prepare?: PreparePhoto;
  /** Milliseconds before a second attempt; each further one waits twice as long. */
  pause: number;
  notes: ReturnType<typeof keepEntries>;
  reports: ReturnType<typeof createReports>;
}

interface Settings {
  config: Partial<UploaderConfig>;
  /** So many photos at a time. */
  threads: number;
  startDelay: number;
  isOnline: boolean;
}

const LONGEST_PAUSE = 60_000;
/** So many photos are prepared before their turn. */
const AHEAD = 4;
/** So many requests in a row without an answer: the shop is away, not the photos at fault. */
const SILENCE = 3;
/** So long after it the listeners have stored what a report told them. */
const STORED_TIME = 5000;

/**
 * Sends what waits, the most urgent photo first and a few at a time. Who changes the settings or the entries
 * calls `pump`.
 */
export function createSending({ entries, send, prepare, pause, notes, reports }: SendingParts) {
  const settings: Settings = { config: {}, threads: 2, startDelay: 0, isOnline: true };
  /** Threads at work, the ones that wait for their start delay included. */
  let busy = 0;
  let silence = 0;
  let silentUntil = 0;
  let wakeUp: ReturnType<typeof setTimeout> | undefined;

  const isNext = (entry: Entry) => isWaiting(entry) && !isForeign(entry, settings.config);
  const pauseAfter = (failures: number) => Math.min(LONGEST_PAUSE, pause * 2 ** (failures - 1));

  /** The most urgent first. */
  function findNext(count: number) {
    const now = Date.now();
    const ready = [...entries.values()].filter((entry) => isNext(entry) && entry.readyAt <= now);
    return ready.sort((a, b) => b.item.priority - a.item.priority).slice(0, count);
  }

  function prepareNext() {
    if (!prepare || settings.threads === 0) return;
    for (const entry of findNext(AHEAD)) {
      if (entry.prepared) continue;
      entry.prepared = prepare(entry.item, settings.config as UploaderConfig);
      // Who sends it hears of it.
      entry.prepared.catch(() => {});
    }
  }

  /** The most urgent photo is chosen after the delay: a more urgent one may have come meanwhile. */
  async function work() {
    if (settings.startDelay > 0) await delay(settings.startDelay);
    const entry = busy <= settings.threads && settings.isOnline ? findNext(1)[0] : undefined;
    if (entry) await attempt(entry);
    busy--;
    pump();
  }

  function pump() {
    clearTimeout(wakeUp);
    const { config, threads, isOnline } = settings;
    if (!config.uploadEndpoint || !config.cookie || !isOnline) return;
    const now = Date.now();
    const times = [...entries.values()].filter(isNext).map(({ readyAt }) => readyAt);
    const ready = silentUntil > now ? 0 : times.filter((time) => time <= now).length;
    const starts = Math.min(ready, threads - busy);
    busy += Math.max(0, starts);
    for (let start = 0; start < starts; start++) work();
    if (ready > 0) prepareNext();
    if (ready > 0 || times.length === 0) return;
    const next = Math.max(silentUntil, Math.min(...times));
    wakeUp = setTimeout(pump, Math.max(0, next - now));
  }

  async function attempt(entry: Entry) {
    const { item } = entry;
    const customerDesignId = findLacking(entry);
    const startedAt = Date.now();
    entry.state = 'uploading';
    entry.attempts++;
    entry.abort = new AbortController();
    reports.reportEntry(entry);
    let failure: unknown;
    try {
      // A photo that arrived just before the last run ended only has to be reported.
      if (customerDesignId || !entry.result) {
        entry.result = await send(
          { ...item, customerDesignId },
          settings.config as UploaderConfig,
          entry.abort.signal,
          entry.prepared,
        );
      }
    } catch (thrown) {
      failure = thrown;
    }
    entry.prepared = undefined;
    // Cancelled or forgotten meanwhile, and perhaps queued anew.
    if (entries.get(item.key) !== entry) return;
    const hasArrived = !failure;
    if (hasArrived) {
      entry.error = undefined;
      if (customerDesignId) entry.galleries[customerDesignId] = true;
      // Another design may need it, or its own was saved for the first time meanwhile: it goes once more.
      entry.state = findLacking(entry) ? 'queued' : 'completed';
    } else {
      noteFailure(entry, failure);
      entry.readyAt = Date.now() + pauseAfter(entry.attempts);
    }
    listen(hasArrived, failure);
    reports.reportEntry(entry);
    notes.store(entry);
    if (isWaiting(entry)) return;
    setTimeout(() => {
      if (entries.get(item.key) === entry) notes.forget([item.key]);
    }, STORED_TIME);
    reports.reportEnd(entry, startedAt);
  }

  /** Who gets no answer stops asking for a while, and goes on with all at the first picture. */
  function listen(hasArrived: boolean, failure: unknown) {
    if (hasArrived || failure instanceof ShopRefusal) {
      if (hasArrived && silence >= SILENCE) retryNow();
      silence = 0;
      return;
    }
    silence++;
    if (silence >= SILENCE) silentUntil = Date.now() + pauseAfter(silence - SILENCE + 1);
  }

  function retryNow() {
    silence = 0;
    silentUntil = 0;
    for (const entry of entries.values()) entry.readyAt = 0;
    pump();
  }

  return { settings, pump, retryNow };
}
