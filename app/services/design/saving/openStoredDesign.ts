import isEqual from 'fast-deep-equal';
import { mendPrint } from '../../../design/mendPrint';
import { BackendSyncStatus } from '../../../design/structure/record/BackendSyncStatus';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { isSavedInShop, nextStamp } from '../../../design/structure/record/saveStamps';
import * as designStructure from '../../../state/designStructure';
import { adjustDesign, setSagaData } from '../../../state/designStructure';
import type { AppThunk } from '../../../state/types';

type Design = Partial<DesignStructure>;
type Changes = Design & Record<string, unknown>;

/** The shop does not keep them with a design. */
const NOT_KEPT = ['quantity', 'skipGetStarted'];

/** What the shop's answer to a save changes. */
const SAVE_FIELDS = [
  'customerDesignId',
  'encryptedDesignId',
  'backendSyncStatus',
  'lastSavedToBackendAt',
  'lastSavedToBackendAtLocal',
  'lastModified',
];

/**
 * Puts a design into the editor. Nothing of the one that was open before may stay: with its id in
 * the shop, the next save would overwrite it there. With `isInShop` the shop has the design as it is
 * without the changes, and need not get it again.
 */
export const replaceDesign =
  (design: Design, changes: Changes = {}, isInShop = false): AppThunk =>
  (dispatch, getState) => {
    const isUnchanged = Object.entries(changes).every(
      ([field, value]) =>
        NOT_KEPT.includes(field) || isEqual(value, design[field as keyof DesignStructure]),
    );
    const lastModified = isUnchanged ? design.lastModified : undefined;
    dispatch(designStructure.resetState());
    dispatch(designStructure.setData({ ...design, ...changes, lastModified }));
    if (isInShop && isUnchanged) {
      // Without the status, it would be sent again before it is paid for.
      const backendSyncStatus = design.backendSyncStatus || BackendSyncStatus.COMPLETE;
      const lastSavedToBackendAtLocal = nextStamp(getState().designStructure);
      dispatch(setSagaData({ backendSyncStatus, lastSavedToBackendAtLocal }));
    }
    // The shop gets it as well, or it would be printed as it was.
    const opened = getState().designStructure;
    const mended = mendPrint(opened);
    if (mended !== opened) dispatch(adjustDesign(mended));
  };

/** Puts a draft's design into the editor. Whoever does so beside a load ends that first: `setLastLoadUUID`. */
export const openStoredDesign =
  (design: Design, changes: Changes = {}): AppThunk =>
  (dispatch, getState) => {
    // The shop may have answered since the draft was read: without the id from that answer, the
    // design would be added once more.
    const kept = getState().draft[design.draftId ?? '']?.designStructure ?? {};
    const answered = Object.entries(kept).filter(([field]) => SAVE_FIELDS.includes(field));
    const latest: Design = { ...design, ...Object.fromEntries(answered) };
    dispatch(replaceDesign(latest, changes, isSavedInShop(latest)));
  };
