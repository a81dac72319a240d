import { isSavedInShop } from '../../design/structure/record/saveStamps';
import { SECOND } from '../../helpers/timeUnits';
import { DesignListType } from '../../products/DesignListType';
import { remove } from '../../state/draft';
import type { AppThunk } from '../../state/types';
import { fetchLastSave } from '../design/saving/customerDesignRequests';
import { saveInTurn } from '../design/saving/saveInTurn';
import { lostLogin } from '../login/lostLogin';

/** Designs that the shop has although its list lacks them: ordered ones. */
const known = new WeakSet<object>();

/**
 * Removes drafts that were deleted on another device, once the shop says so. Drafts with unsaved changes stay, the
 * open one, and those of a guest that a login whose response was lost may have taken along.
 */
export const dropDeletedDrafts = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { items, pagination } = getState().library[DesignListType.DRAFTS];
  const listed = new Set(items.map(({ customerDesignId }) => customerDesignId));
  // The shop lists the latest first: of what is older than its last item, nothing is known yet.
  const since = pagination.hasNext ? Number(items.at(-1)?.updatedAt) : 0;
  const lostLoginAt = (await lostLogin.read()) / SECOND;
  for (const draftId of Object.keys(getState().draft)) {
    const find = () => {
      const { draft: drafts, designStructure: open, guest } = getState();
      const { designStructure: design, isFromGuest } = drafts[draftId] ?? {};
      const isWithCustomer =
        !!guest.user.customerId && Number(design?.lastSavedToBackendAt) <= lostLoginAt;
      const isKept = isFromGuest || isWithCustomer || open.draftId === draftId;
      return design && !isKept && isSavedInShop(design) ? design : undefined;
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
