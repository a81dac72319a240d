import { DesignListType } from '../../products/DesignListType';
import { remove } from '../../state/draft';
import type { AppThunk } from '../../state/types';
import { fetchLastSave } from '../design/saving/customerDesignRequests';
import { hasUnsavedWork } from '../design/saving/customerWork';
import { saveInTurn } from '../design/saving/saveInTurn';

/** Designs that the shop has although its list lacks them: ordered ones. */
const known = new WeakSet<object>();

/**
 * What was deleted on another phone goes from this one, too, once the shop says so. What was changed here
 * without knowing of that stays, and so does what is open.
 */
export const dropDeletedDrafts = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { items, pagination } = getState().library[DesignListType.DRAFTS];
  const listed = new Set(items.map(({ customerDesignId }) => customerDesignId));
  // The shop lists the latest first: of what is older than its last item, nothing is known yet.
  const since = pagination.hasNext ? Number(items.at(-1)?.updatedAt) : 0;
  for (const draftId of Object.keys(getState().draft)) {
    const find = () => {
      const { draft: drafts, designStructure: open } = getState();
      const design = drafts[draftId]?.designStructure;
      return hasUnsavedWork(drafts[draftId] ?? null) || open.draftId === draftId
        ? undefined
        : design;
    };
    const design = find();
    const id = design?.customerDesignId;
    const isMissing = id && !listed.has(id) && Number(design.lastSavedToBackendAt) >= since;
    if (!isMissing || known.has(design)) continue;
    await saveInTurn(draftId, async (signal) => {
      if (await fetchLastSave(id, signal)) known.add(design);
      else if (find() === design) dispatch(remove(draftId));
    });
  }
};
