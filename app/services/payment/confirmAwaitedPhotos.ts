import { awaitsPhotos } from '../../design/structure/record/images';
import { isWorkInShop } from '../../design/structure/record/saveStamps';
import { sharedWhileRunning } from '../../helpers/sharedWhileRunning';
import { type CartItem, flattenCartItems } from '../../state/cart';
import { draftOfCustomerDesign } from '../../state/draftsByCustomerDesign';
import type { AppDispatch, AppThunk, RootState } from '../../state/types';
import { loadCustomerDesign } from '../design/loading/loadCustomerDesign';
import { readCustomerDesign } from '../design/loading/readCustomerDesign';
import { fetchLastSave } from '../design/saving/customerDesignRequests';
import { saveCurrentDraft } from '../design/saving/drafts';
import { isOwnSave, SAME_SAVE } from '../design/saving/lastSave';
import { openStoredDesign } from '../design/saving/openStoredDesign';
import { findDesign } from '../design/saving/saveDraftToBackend';
import { saveUnsyncedBasketDesigns } from '../design/saving/saveUnsyncedBasketDesignsStep';
import { askOrderer } from './confirmDesigns';
import { saveAgain } from './verifyUploadedPhotos';

/** This device's copy of an item's design, and whether the shop has a later save. */
function findCopy({ customerDesignId, designUpdatedAt = 0 }: CartItem, state: RootState) {
  const draft = draftOfCustomerDesign(state.draft, customerDesignId)?.designStructure;
  const design = draft && findDesign(state, draft.draftId ?? 'default');
  const savedAt = Number(design?.lastSavedToBackendAt ?? 0);
  return { design, savedAt, isOlder: savedAt + SAME_SAVE < designUpdatedAt };
}

/** Whether the shop still waits for photos of an item that are on another device. */
const isAwaited =
  (item: CartItem): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { customerDesignId, productTypeId } = item;
    const { design, isOlder } = findCopy(item, getState());
    const isCurrent = design && !(isOlder && isWorkInShop(design));
    if (!customerDesignId || (isCurrent && !awaitsPhotos(design))) return false;
    try {
      return awaitsPhotos(await dispatch(readCustomerDesign(customerDesignId, productTypeId)));
    } catch {
      // The shop refuses an incomplete design itself.
      return false;
    }
  };

const confirm = sharedWhileRunning(async (dispatch: AppDispatch, items: CartItem[]) => {
  const areAwaited = await Promise.all(items.map((item) => dispatch(isAwaited(item))));
  const waiting = items.filter((_item, index) => areAwaited[index]);
  return dispatch(askOrderer(waiting, 'photos_elsewhere'));
});

/**
 * Tells the customer which designs in the basket lack photos that another device has yet to send.
 * Resolves with whether there are none.
 */
export const confirmAwaitedPhotos = (): AppThunk<Promise<boolean>> => (dispatch, getState) =>
  confirm(dispatch, flattenCartItems(getState().cart));

/**
 * Marks designs to be saved again if an older save of this device has replaced a newer one: sent just
 * before a reload, it may arrive after the next save.
 */
export const replaceLateSaves = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  for (const item of flattenCartItems(getState().cart)) {
    const { design, savedAt, isOlder } = findCopy(item, getState());
    if (!design || !isOlder) continue;
    const last = (await fetchLastSave(item.customerDesignId!)) ?? {};
    const basis = last.extraParams?.clientSaves?.[design.draftId!] ?? 0;
    if (isOwnSave(design, last) && basis < savedAt) {
      dispatch(saveAgain({ ...design, lastSavedToBackendAt: last.updatedAt }));
    }
  }
};

/**
 * Saves the basket's designs again, as complete ones: a device that was closed too early may have sent
 * their last photos, but not said so.
 */
export const completeDesigns = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { designStructure: open } = getState();
  try {
    for (const { customerDesignId, productTypeId } of flattenCartItems(getState().cart)) {
      if (!customerDesignId) continue;
      await dispatch(loadCustomerDesign({ customerDesignId, productTypeId, reorder: false }));
      dispatch(saveCurrentDraft());
      const { designStructure: design } = getState();
      if (!awaitsPhotos(design)) dispatch(saveAgain(design));
    }
  } finally {
    // An editor in another tab may show it.
    dispatch(openStoredDesign(open));
  }
  return dispatch(saveUnsyncedBasketDesigns());
};
