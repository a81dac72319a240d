import type { Store } from '@reduxjs/toolkit';
import { delay } from '../../helpers/delay';
import { MINUTE } from '../../helpers/timeUnits';
import { tr } from '../../localisation/tr';
import { crashReports } from '../../platform/crashReports';
import { device } from '../../platform/device';
import { type DraftState, follow } from '../draft';
import { setToastParams } from '../globalTemporary';
import type { RootState } from '../types';
import type { PersistStorage } from './createPersistStorage';
import { restoreState } from './restoreState';
import { migrateOnRestore } from './stateMigrations';
import { blacklist } from './whitelist';

const DEBOUNCE = 250;
const READ_ATTEMPTS = 3;
const LOGIN_NEWS = 2000;
/** A full device is mentioned again after that time. */
const WARNING_PAUSE = 5 * MINUTE;

/** Of the one store. */
let running = {
  flush: async () => {},
  takeOverDrafts: async () => {},
  isKept: () => true,
  hearOtherTabs: async (_draftId: string) => {},
};

/** Stores at once what has changed; resolves when it is stored. */
export const flushState = () => running.flush();

/** Whether this run stores anything: not after a start that could not read what is stored. */
export const isStateKept = () => running.isKept();

/** Brings the drafts of other browser tabs into this one's state. */
export const takeOverDrafts = () => running.takeOverDrafts();

/** Takes over what another browser tab has made of a draft, if it has not been heard yet. */
export const hearOtherTabs = (draftId: string) => running.hearOtherTabs(draftId);

/**
 * Brings the stored slices back into the store and from then on writes those that changed.
 * `flush` writes at once and resolves when everything is stored; with `isClosing` for an app that
 * may be ended any moment.
 */
export function persistState(store: Store<RootState>, storage: PersistStorage) {
  const stateKeys = (Object.keys(store.getState()) as (keyof RootState)[]).filter(
    (key) => !blacklist.includes(key),
  );
  /** Each slice as it stands in the storage. */
  const saved: Partial<RootState> = {};
  const owner = () => store.getState().user.user.customerId;
  let isRestored = false;
  let nextWarning = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;

  async function write(key: keyof RootState, isClosing: boolean) {
    const slice = store.getState()[key];
    try {
      await storage.setItem(key, slice, isClosing, owner());
      Object.assign(saved, { [key]: slice });
    } catch (failure) {
      crashReports.writeLine(`Storing "${key}" failed: ${failure}`);
      if (key === 'draft' && Date.now() > nextWarning) {
        nextWarning = Date.now() + WARNING_PAUSE;
        const text = tr('storage_full');
        store.dispatch(
          setToastParams({ text, type: 'error', duration: 10_000, dismissable: true }),
        );
      }
      throw failure; // the slice is written again with the next change
    }
  }

  async function flush(isClosing = false) {
    clearTimeout(timer);
    timer = undefined;
    if (!isRestored) return;
    const state = store.getState();
    const changed = stateKeys.filter((key) => state[key] !== saved[key]);
    await Promise.all(changed.map((key) => write(key, isClosing)));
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

  /** Ends when the slices hold what was stored, false when it can't be read; never fails. */
  async function restore() {
    // Nothing is written before the clean-up has ended: it would take a new draft for unused.
    const [stored] = await Promise.all([readStored(), storage.clearNotUsedDesigns()]);
    // What could not be read may be whole: this run leaves it alone and starts from the defaults.
    if (!stored) return false;
    const migrated = migrateOnRestore(stored, device.readableVersion);
    store.dispatch(restoreState(migrated));
    const state = store.getState();
    const [same, changed] = [true, false].map((isSame) =>
      Object.keys(stored).filter((key) => (migrated[key] === stored[key]) === isSame),
    );
    for (const key of same!) Object.assign(saved, { [key]: state[key as keyof RootState] });
    isRestored = true;
    // `global` still names the old version. Once it names the new one, all else must be stored, or
    // the next start would take it for migrated.
    if (changed!.some((key) => key !== 'global')) await flush().catch(() => {});
    schedule();
    return true;
  }

  const draftStore = {
    getDrafts: () => store.getState().draft,
    follow: (drafts: DraftState) => void store.dispatch(follow(drafts)),
  };
  async function takeOver(names?: string[], onlyKnown = false) {
    if (isRestored) await storage.takeOthersDrafts(draftStore, names, onlyKnown);
  }

  running = {
    flush,
    takeOverDrafts: () => takeOver(),
    isKept: () => isRestored,
    // What a logout has taken away meanwhile stays away.
    hearOtherTabs: (draftId) => takeOver([draftId], true).catch(() => {}),
  };
  storage.onOthersDrafts(async ({ names, customerId }) => {
    // This tab may not have heard yet that somebody has logged in or out.
    if (customerId !== owner()) await delay(LOGIN_NEWS);
    if (customerId === owner()) await takeOver(names).catch(() => {});
  });
  store.subscribe(schedule);
  return { restore, flush };
}
