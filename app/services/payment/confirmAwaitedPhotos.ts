import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import { awaitsPhotos } from '../../design/structure/record/images';
import { isWorkInShop } from '../../design/structure/record/saveStamps';
import { sharedWhileRunning } from '../../helpers/sharedWhileRunning';
import { type CartItem, flattenCartItems } from '../../state/cart';
import { draftOfCustomerDesign } from '../../state/draftsByCustomerDesign';
import type { AppDispatch, AppThunk } from '../../state/types';
import type { TextKey } from '../../translations/en-XX';
import { readCustomerDesign } from '../design/loading/readCustomerDesign';
import { findDesign } from '../design/saving/saveDraftToBackend';
import { askOrderer, SAME_SAVE } from './confirmDesigns';

/** This device's copy of an item's design, unless the shop has newer work. */
const findOwnDesign =
  ({ customerDesignId, designUpdatedAt = 0 }: CartItem): AppThunk<DesignStructure | undefined> =>
  (_dispatch, getState) => {
    const draft = draftOfCustomerDesign(getState().draft, customerDesignId)?.designStructure;
    const design = draft && findDesign(getState(), draft.draftId ?? 'default');
    const isOlder = Number(design?.lastSavedToBackendAt ?? 0) + SAME_SAVE < designUpdatedAt;
    return design && isOlder && isWorkInShop(design) ? undefined : design;
  };

/** Whether the shop still waits for photos of an item that are on another device. */
const isAwaited =
  (item: CartItem): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const { customerDesignId, productTypeId } = item;
    const own = dispatch(findOwnDesign(item));
    if (!customerDesignId || (own && !awaitsPhotos(own))) return false;
    try {
      return awaitsPhotos(await dispatch(readCustomerDesign(customerDesignId, productTypeId)));
    } catch {
      // The shop refuses an incomplete design itself.
      return false;
    }
  };

const confirm = sharedWhileRunning(
  async (dispatch: AppDispatch, items: CartItem[], goOn: TextKey) => {
    const areAwaited = await Promise.all(items.map((item) => dispatch(isAwaited(item))));
    const waiting = items.filter((_item, index) => areAwaited[index]);
    return dispatch(askOrderer(waiting, 'photos_elsewhere', goOn));
  },
);

/**
 * Tells the customer which designs in the basket lack photos that another device has yet to send.
 * Resolves with whether to continue; `goOn` is the text of the button for it.
 */
export const confirmAwaitedPhotos =
  (goOn: TextKey): AppThunk<Promise<boolean>> =>
  (dispatch, getState) =>
    confirm(dispatch, flattenCartItems(getState().cart), goOn);
