import type { AppThunk } from '../../../state/types';
import { fetchLastSave } from '../saving/customerDesignRequests';
import { isOutdated } from '../saving/lastSave';
import { loadCustomerDesign } from './loadCustomerDesign';

/**
 * After a draft was opened at once: puts what another phone has made of the design since in its place,
 * unless the customer has gone on with it already. Resolves with whether it did.
 */
export const replaceOvertakenDraft =
  (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
    const { customerDesignId, draftId, quantity } = getState().designStructure;
    if (!customerDesignId || !draftId) return false;
    const last = await fetchLastSave(customerDesignId).catch(() => undefined);
    const { designStructure: design, draft: drafts } = getState();
    if (!last || design.draftId !== draftId) return false;
    if (!isOutdated(design, last, drafts[draftId] ?? undefined)) return false;
    const { productTypeId } = design;
    await dispatch(
      loadCustomerDesign({ customerDesignId, reorder: false, productTypeId, quantity }),
    );
    return true;
  };
