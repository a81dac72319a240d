import type { UnknownAction } from '@reduxjs/toolkit';
import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import { getChangedFields } from '../../design/structure/record/records';
import * as designStructure from '../../state/designStructure';
import type { AppThunk } from '../../state/types';

export type StoreDesign = (data: Partial<DesignStructure>) => UnknownAction;
type Change = (design: DesignStructure) => Promise<DesignStructure | undefined>;

/** A design gets its draft id soon after it was begun; until then its pages tell which one it is. */
function isSameDesign(before: DesignStructure, now: DesignStructure) {
  if (before.draftId) return before.draftId === now.draftId;
  const ids = new Set(before.pages.map(({ uuid }) => uuid));
  return now.pages.some(({ uuid }) => ids.has(uuid));
}

/**
 * Stores what a change that takes its time makes of the design. When the customer went on editing
 * meanwhile, the change is made again on the design as it is now; when another design was opened,
 * it is dropped. A change that no longer applies answers nothing, or the design that it was given.
 * Resolves with whether anything changed.
 */
export const changeDesign =
  (change: Change, store: StoreDesign = designStructure.setData): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    let design = getState().designStructure;
    for (;;) {
      const changed = await change(design);
      const now = getState().designStructure;
      if (!changed || changed === design || !isSameDesign(design, now)) return false;
      if (now.pages === design.pages && now.photos === design.photos) {
        dispatch(store(getChangedFields(design, changed)));
        return getState().designStructure !== now;
      }
      design = now;
    }
  };
