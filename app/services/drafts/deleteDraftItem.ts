import * as designStructure from '../../state/designStructure';
import { remove, removeByCustomerDesignIds } from '../../state/draft';
import type { DraftItem } from '../../state/draftItems';
import type { AppThunk } from '../../state/types';
import { postShopData } from '../api/shopData';
import { findAddedDesign, isDesignGone } from '../design/saving/customerDesignRequests';
import { saveInTurn } from '../design/saving/saveInTurn';
import { removeDraft } from '../designLists/fetchDesignList';
import { untilCustomerLeaves } from '../login/currentUser';

export const removeCustomerDesign = (customerDesignId: number, signal?: AbortSignal) =>
  postShopData<object>('customerDesignRemove', { customerDesignId }, undefined, signal, true);

/**
 * Deletes a design here and in the shop. Rejects when the shop doesn't do it, and then nothing has
 * changed: a design that only went from the phone would come back with the next list.
 */
export const deleteDraftItem =
  ({
    localDraftId = '',
    customerDesignId,
  }: Pick<DraftItem, 'localDraftId' | 'customerDesignId'>): AppThunk<Promise<void>> =>
  (dispatch, getState) => {
    const checkCustomer = untilCustomerLeaves();
    // After a save that is under way: the shop may just be getting the design.
    return saveInTurn(localDraftId, async (signal) => {
      const draft = getState().draft[localDraftId];
      let id = Number(draft?.designStructure.customerDesignId ?? customerDesignId);
      // The shop may have it all the same.
      if (!id && draft?.unansweredSave) {
        const added = await findAddedDesign(localDraftId, draft.unansweredSave, signal);
        id = Number(added?.customerDesignId);
      }
      if (id) {
        await removeCustomerDesign(id, signal).catch((failure) => {
          if (!isDesignGone(failure)) throw failure;
        });
      }
      // Their drafts were put away, and may be in the shop, too.
      checkCustomer();
      const { designStructure: open } = getState();
      const isOpen =
        (localDraftId && open.draftId === localDraftId) ||
        (id && Number(open.customerDesignId) === id);
      // First: what is open would be written as a draft again.
      if (isOpen) dispatch(designStructure.resetState());
      if (localDraftId) dispatch(remove(localDraftId));
      if (!id) return;
      dispatch(removeByCustomerDesignIds([id]));
      dispatch(removeDraft(id));
    });
  };
