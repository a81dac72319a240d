import type { Store } from '@reduxjs/toolkit';
import { delay } from '../../delay';
import { crashReports } from '../../platform/crashReports';
import { device } from '../../platform/device';
import type { RootState } from '../types';
import type { PersistStorage } from './persistStorage';
import { restoreState } from './restoreState';
import { migrateOnRestore } from './stateMigrations';
import { blacklist } from './whitelist';

const DEBOUNCE = 250;
const READ_ATTEMPTS = 3;

/**
 * Brings the stored slices back into the store and from then on writes those that changed.
 * `flush` writes at once and resolves when everything is stored.
 */
export function persistState(store: Store<RootState>, storage: PersistStorage) {
  const stateKeys = (Object.keys(store.getState()) as (keyof RootState)[])
    .filter((key) => !blacklist.includes(key))
    // It names the version that wrote the others: were it stored first and the app killed then,
    // the next start would take the others for migrated.
    .sort((a, b) => Number(a === 'global') - Number(b === 'global'));
  /** Each slice as it stands in the storage. */
  const saved: Partial<RootState> = {};
  let isRestored = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  // One write after the other, or an older list of drafts could win. The clean-up stands in the
  // same line, since it would take a draft for unused whose list is still to be written.
  let writing: Promise<unknown> = storage.clearNotUsedDesigns();

  async function writeChanged() {
    const state = store.getState();
    const failures: unknown[] = [];
    for (const key of stateKeys) {
      if (state[key] === saved[key]) continue;
      try {
        await storage.setItem(key, state[key]);
        Object.assign(saved, { [key]: state[key] });
      } catch (failure) {
        crashReports.writeLine(`Storing "${key}" failed: ${failure}`);
        failures.push(failure); // it is tried again with the next change
      }
    }
    if (failures.length > 0) throw failures[0];
  }

  function flush(): Promise<void> {
    clearTimeout(timer);
    timer = undefined;
    if (!isRestored) return Promise.resolve();
    const written = writing.then(writeChanged);
    writing = written.catch(() => {});
    return written;
  }

  function schedule() {
    if (isRestored) timer ??= setTimeout(() => flush().catch(() => {}), DEBOUNCE);
  }

  async function readStored() {
    for (let attempt = 1; ; attempt++) {
      try {
        return await storage.getState();
      } catch (failure) {
        crashReports.captureError(failure);
        if (attempt === READ_ATTEMPTS) return undefined;
        await delay(DEBOUNCE);
      }
    }
  }

  /** Ends when the slices hold what was stored; never fails. */
  async function restore() {
    const stored = await readStored();
    // What could not be read may be whole: this run leaves it alone and starts from the defaults.
    if (!stored) return;
    const migrated = migrateOnRestore(stored, device.readableVersion);
    store.dispatch(restoreState(migrated));
    const state = store.getState();
    for (const key of stateKeys) {
      if (key in stored && migrated[key] === stored[key])
        Object.assign(saved, { [key]: state[key] });
    }
    isRestored = true;
    schedule();
  }

  store.subscribe(schedule);
  return { restore, flush };
}
