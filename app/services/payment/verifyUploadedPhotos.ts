import { BackendSyncStatus } from '../../design/structure/record/BackendSyncStatus';
import type { DesignStructure, PageRecord } from '../../design/structure/record/DesignStructure';
import { getUploadItemsFromPages } from '../../design/structure/record/getUploadItemsFromPages';
import { type CartState, flattenCartItems } from '../../state/cart';
import { setSagaData } from '../../state/designStructure';
import { type DraftState, save } from '../../state/draft';
import { draftOfCustomerDesign } from '../../state/draftsByCustomerDesign';
import type { AppThunk } from '../../state/types';
import { getNotUploadedKeys } from '../../state/uploadSelectors';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { designOfDraft } from '../design/saving/drafts';
import {
  countPhotos,
  forgetMissingUploads,
  type UploadedPhoto,
} from '../upload/forgetMissingUploads';

/** The basket's designs that are on this phone. */
const designsInCart = (drafts: DraftState, cart: Pick<CartState, 'carts'>) =>
  flattenCartItems(cart).flatMap(
    ({ customerDesignId }) => designOfDraft(draftOfCustomerDesign(drafts, customerDesignId)) ?? [],
  );

/** Their pages. All others came from the shop, and their photos lie in its gallery: none can be on its way. */
export const getCartDesignPages = (
  drafts: DraftState,
  cart: Pick<CartState, 'carts'>,
): PageRecord[] => designsInCart(drafts, cart).flatMap(({ pages }) => pages ?? []);

/**
 * Whether the shop really has the photos of these pages. What it lost is uploaded anew. Rejects when
 * it can't be asked.
 */
export const verifyUploadedPhotos =
  (pages: readonly PageRecord[]): AppThunk<Promise<[isOk: boolean, missing: UploadedPhoto[]]>> =>
  async (dispatch, getState) => {
    const items = getUploadItemsFromPages(pages);
    const keys = Object.keys(items);
    const running = getNotUploadedKeys(items, getState());
    if (running.length > 0) {
      trackAnalyticsEvent(AnalyticsEvent.REVIEW_ORDER_UPLOADED_FAILED_1, {
        pagesTasksCount: keys.length - running.length,
        pagesKeysCount: keys.length,
      });
      return [false, []];
    }
    const { tasks } = getState().backgroundUpload;
    const uploaded = keys.map((key) => ({ key, id: tasks[key]!.result!.id! }));
    if (uploaded.length === 0) return [true, []];

    let missing: UploadedPhoto[];
    try {
      missing = await dispatch(forgetMissingUploads(uploaded));
    } catch (failure) {
      const { message, stack } = failure as Error;
      trackAnalyticsEvent(AnalyticsEvent.REVIEW_ORDER_UPLOADED_FAILED_3, { message, stack });
      throw failure;
    }
    if (missing.length === 0) return [true, []];
    trackAnalyticsEvent(AnalyticsEvent.REVIEW_ORDER_UPLOADED_FAILED_2, {
      uploadedPhotosCount: uploaded.length,
      photosCount: countPhotos(uploaded) - countPhotos(missing),
    });
    return [false, missing];
  };

/** Keeps a design as one that the shop still has to get, as it is here. */
export const saveAgain =
  (design: DesignStructure): AppThunk =>
  (dispatch, getState) => {
    const designStructure = { ...design, backendSyncStatus: BackendSyncStatus.INCOMPLETE };
    if (design.draftId && design.draftId === getState().designStructure.draftId) {
      dispatch(setSagaData(designStructure));
    }
    const ts = getState().draft[design.draftId ?? '']?.ts ?? Date.now();
    dispatch(save({ draft: { ts, designStructure } }));
  };

/** The designs with these photos are saved again once they have been uploaded again. */
export const markDraftsIncomplete =
  (missing: readonly UploadedPhoto[]): AppThunk =>
  (dispatch, getState) => {
    const { draft: drafts, cart } = getState();
    for (const design of designsInCart(drafts, cart)) {
      const items = getUploadItemsFromPages(design.pages);
      if (missing.some(({ key }) => key in items)) dispatch(saveAgain(design));
    }
  };
