import type { AppThunk } from '../../../state/types';
import { fetchLastSave } from '../saving/customerDesignRequests';
import { isOutdated } from '../saving/lastSave';
import { loadCustomerDesign } from './loadCustomerDesign';

/**
 * Replaces the open draft with the shop's copy if another device has saved newer work, unless the customer
 * has changed it here. With `isReadAnew` also if it lacks another device's photos, which may have arrived since.
 * Resolves with whether it was replaced.
 */
export const replaceOvertakenDraft =
  (isReadAnew = false): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { customerDesignId, draftId, quantity } = getState().designStructure;
    if (!customerDesignId || !draftId) return false;
    const last = await fetchLastSave(customerDesignId).catch(() => undefined);
    const { designStructure: design, draft: drafts } = getState();
    if (!last || design.draftId !== draftId) return false;
    if (!isOutdated(design, last, drafts[draftId] ?? undefined, isReadAnew)) return false;
    const { productTypeId } = design;
    await dispatch(
      loadCustomerDesign({ customerDesignId, reorder: false, productTypeId, quantity }),
    );
    return true;
  };
