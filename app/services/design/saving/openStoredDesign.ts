import isEqual from 'fast-deep-equal';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { isSavedInShop, nextStamp } from '../../../design/structure/record/saveStamps';
import { resetState, setData, setSagaData } from '../../../state/designStructure';
import type { AppThunk } from '../../../state/types';

type Changes = Partial<DesignStructure> & Record<string, unknown>;

/** The shop does not keep them with a design. */
const NOT_KEPT = ['quantity', 'skipGetStarted'];

/**
 * Puts a design as it was kept into the editor. Nothing of the one that was open before may stay:
 * with its id in the shop, the next save would overwrite it there.
 */
export const openStoredDesign =
  (design: Partial<DesignStructure>, changes: Changes = {}): AppThunk =>
  (dispatch, getState) => {
    dispatch(resetState());
    dispatch(setData({ ...design, ...changes }));
    const isUnchanged = Object.entries(changes).every(
      ([field, value]) =>
        NOT_KEPT.includes(field) || isEqual(value, design[field as keyof DesignStructure]),
    );
    if (!isUnchanged || !isSavedInShop(design)) return;
    // The shop has it still.
    dispatch(setSagaData({ lastSavedToBackendAtLocal: nextStamp(getState().designStructure) }));
  };
