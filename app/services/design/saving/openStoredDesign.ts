import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { isSavedInShop, nextStamp } from '../../../design/structure/record/saveStamps';
import { resetState, setData, setSagaData } from '../../../state/designStructure';
import type { AppThunk } from '../../../state/types';

/**
 * Puts a design as it was kept into the editor. Nothing of the one that was open before may stay:
 * with its id in the shop, the next save would overwrite it there.
 */
export const openStoredDesign =
  (design: Partial<DesignStructure>, changes: Partial<DesignStructure> = {}): AppThunk =>
  (dispatch, getState) => {
    dispatch(resetState());
    dispatch(setData({ ...design, ...changes }));
    if (!isSavedInShop(design)) return;
    // To open it is no change: the shop has it still.
    dispatch(setSagaData({ lastSavedToBackendAtLocal: nextStamp(getState().designStructure) }));
  };
