import { MINUTE } from '../../helpers/timeUnits';
import type { KeyStore } from '../../platform/keyStore/types';
import { openOtherTabs } from '../../platform/otherTabs';
import type { SecureStore } from '../../platform/secureStore/types';
import type { DraftRecord, DraftState } from '../draft';
import { withKeptPhotos } from './keptPhotos';
import { mergeDrafts } from './mergeDrafts';
import { holdsPhotoTokens, moveTokensOut, putTokensBack } from './photoTokens';
import type { StoredState } from './restoreState';

const PREFIX = 'reduxPersist:';
const DRAFT_LIST = `${PREFIX}draft`;

/** Tells other tabs which drafts were written or removed, and whose they are: a guest has no id. */
export interface DraftNews {
  names: string[];
  customerId?: number;
}

interface DraftStore {
  getDrafts(): DraftState;
  follow(drafts: DraftState): void;
}

/** Undefined for a text that was cut off or is no JSON. */
function parse(text: string | null | undefined) {
  try {
    return text ? JSON.parse(text) : undefined;
  } catch {
    return undefined;
  }
}

/**
 * Keeps each slice as JSON under "reduxPersist:<state key>". Drafts are large, so each has an
 * entry of its own and "reduxPersist:draft" only lists their keys.
 */
export function createPersistStorage(
  keys: KeyStore,
  secrets: SecureStore,
  otherTabs = openOtherTabs<DraftNews>('drafts'),
) {
  /**
   * The drafts that have an entry, as it stands there: only what differs is written. Undefined
   * while a newer one is on its way.
   */
  const storedDrafts = new Map<string, unknown>();
  /** The photos of the cloud library, which change with each page that is loaded. */
  let storedPhotos: string | undefined;
  let newest: DraftState = {};
  /** Drafts that this run has read or written. Others in the list are of another tab. */
  const ownDrafts = new Set<string>();
  let othersDrafts: string[] = [];
  /** How often the app went out of sight. */
  let closings = 0;

  const readList = (text: string | null | undefined): string[] | undefined => {
    const list = parse(text);
    return Array.isArray(list) ? list.filter((key) => typeof key === 'string') : undefined;
  };

  async function writeDraft(key: string, draft: unknown) {
    if (storedDrafts.has(key)) storedDrafts.set(key, undefined);
    await keys.set(key, JSON.stringify(draft));
    storedDrafts.set(key, draft);
  }

  /**
   * Whoever reads the list must find its drafts: first the drafts, then the list. It is made of the
   * newest slice, since a write that began later may be done by now.
   */
  async function serializeDraft(drafts: DraftState, isClosing: boolean, customerId?: number) {
    newest = drafts;
    if (isClosing) closings += 1;
    const before = closings;
    for (const key of Object.keys(drafts)) ownDrafts.add(key);
    const changed = Object.entries(drafts).filter(
      ([key, draft]) => draft && storedDrafts.get(key) !== draft,
    );
    const written = Promise.allSettled(changed.map(([key, draft]) => writeDraft(key, draft)));
    if (!isClosing) {
      await written;
      const listed = readList(await keys.get(DRAFT_LIST).catch(() => null));
      if (listed) othersDrafts = listed.filter((key) => !ownDrafts.has(key));
    }
    const gone = [...storedDrafts.keys()].filter((key) => !newest[key]);
    for (const key of gone) storedDrafts.delete(key);
    const isListed = (key: string) => newest[key] && (isClosing || storedDrafts.has(key));
    const list = [...othersDrafts, ...Object.keys(newest).filter(isListed)];
    await Promise.all([
      // Before the list is written: on a full phone that may be what makes room for it.
      gone.length > 0 && keys.removeMany(gone),
      // The list of a closing app names drafts that are still being stored. It must stay the last one.
      before === closings && keys.set(DRAFT_LIST, JSON.stringify(list)),
    ]);
    const results = await written;
    const touched = [...changed.map(([key]) => key), ...gone];
    if (touched.length > 0) otherTabs.tell({ names: touched, customerId });
    const failed = results.find((result) => result.status === 'rejected');
    if (failed) throw failed.reason;
  }

  /** A listed draft whose entry is lost or damaged is null. */
  async function deserializeDraft(text: string) {
    const list = parse(text);
    // Earlier versions kept all drafts in this one entry.
    if (list && !Array.isArray(list)) return list;
    // A damaged list must not cost the drafts.
    const names =
      readList(text) ??
      (await keys.keys()).filter((key) => key.startsWith('draft-') || key === 'default');
    for (const name of names) ownDrafts.add(name);
    const drafts = (await keys.getMany(names)).map((entry) => parse(entry) ?? null);
    names.forEach((name, i) => {
      if (drafts[i]) storedDrafts.set(name, drafts[i]);
    });
    newest = Object.fromEntries(names.map((name, i) => [name, drafts[i]]));
    return newest;
  }

  return {
    /** Every stored slice; a damaged one is left out. Rejects when the store can't be read. */
    async getState(): Promise<StoredState> {
      const entries = (await keys.keys()).filter((key) => key.startsWith(PREFIX));
      const texts = await keys.getMany(entries);
      const slices = await Promise.all(
        entries.map(async (entry, i) => {
          const stateKey = entry.slice(PREFIX.length);
          const text = texts[i] ?? '';
          if (entry === DRAFT_LIST) return [stateKey, await deserializeDraft(text)];
          if (!holdsPhotoTokens(stateKey)) return [stateKey, parse(text)];
          return [stateKey, await putTokensBack(secrets, stateKey, text).catch(() => undefined)];
        }),
      );
      return Object.fromEntries(slices.filter(([, slice]) => slice !== undefined));
    },

    /**
     * Resolves once the slice is stored. With `isClosing` every write begins before this returns:
     * the app may have no time to hear that one has ended.
     */
    async setItem(stateKey: string, slice: unknown, isClosing = false, customerId?: number) {
      if (stateKey === 'draft') {
        return serializeDraft(slice as DraftState, isClosing, customerId);
      }
      const text = holdsPhotoTokens(stateKey)
        ? await moveTokensOut(secrets, stateKey, slice)
        : JSON.stringify(withKeptPhotos(stateKey, slice));
      if (stateKey !== 'googlePhotos') return keys.set(PREFIX + stateKey, text);
      if (text === storedPhotos) return;
      storedPhotos = undefined;
      await keys.set(PREFIX + stateKey, text);
      storedPhotos = text;
    },

    /** Hears the names of drafts that another tab has written or removed. */
    onOthersDrafts: otherTabs.listen,

    /**
     * Brings what other tabs have made of the named drafts into this one's `store`, `onlyKnown` ones if
     * new ones are not wanted. Without names it is all drafts, and this tab sees to them from now on.
     */
    async takeOthersDrafts(store: DraftStore, names?: string[], onlyKnown = false) {
      const asked = names ?? readList(await keys.get(DRAFT_LIST)) ?? [];
      const entries = (await keys.getMany(asked)).map(parse);
      const here = store.getDrafts();
      const taken: DraftState = {};
      asked.forEach((key, at) => {
        const own = here[key];
        const theirs: DraftRecord | undefined = entries[at];
        if (!theirs) {
          // What was changed here since goes on.
          if (!names || !own || storedDrafts.get(key) !== own) return;
          taken[key] = null;
          storedDrafts.delete(key);
          return;
        }
        // One that is missing here was deleted here, unless the other tab goes on with it.
        if (!own && (onlyKnown || (!names && ownDrafts.has(key)))) return;
        const merged = mergeDrafts(own, theirs);
        if (merged === own) return;
        taken[key] = merged;
        ownDrafts.add(key);
        storedDrafts.set(key, theirs);
      });
      if (!names) othersDrafts = [];
      if (Object.keys(taken).length === 0) return;
      // Or a write that is under way would take them for deleted.
      newest = { ...newest, ...taken };
      store.follow(taken);
    },

    /** Removes the drafts that the list no longer names. Never fails. */
    async clearNotUsedDesigns() {
      try {
        const stored = (await keys.keys()).filter((key) => key.startsWith('draft-'));
        const listed = stored.length > 0 && parse(await keys.get(DRAFT_LIST));
        if (!Array.isArray(listed)) return;
        // Another tab writes a new draft a moment before it lists it.
        const isNew = (key: string) => Date.now() - Number(key.slice('draft-'.length)) < MINUTE;
        await keys.removeMany(stored.filter((key) => !listed.includes(key) && !isNew(key)));
      } catch {}
    },
  };
}

export type PersistStorage = ReturnType<typeof createPersistStorage>;
