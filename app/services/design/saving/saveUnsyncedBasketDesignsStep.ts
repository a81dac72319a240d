import type { UnknownAction } from '@reduxjs/toolkit';
import { BackendSyncStatus } from '../../../design/structure/record/BackendSyncStatus';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { isSavedInShop } from '../../../design/structure/record/saveStamps';
import { backgroundUploadCheck } from '../../../state/backgroundUpload';
import type { AppThunk } from '../../../state/types';
import { getUnsyncedBasketDesigns } from '../../../state/uploadSelectors';
import { reportFailedSave } from './reportFailedSave';
import { saveDraftToBackend } from './saveDraftToBackend';

const UPLOAD_EVENT_DELAY = 500;

/** Whether the shop lacks photos or changes of the design. */
export const needsSave = (design: DesignStructure) =>
  design.backendSyncStatus !== BackendSyncStatus.COMPLETE || !isSavedInShop(design);

/** Saves the designs in the basket whose photos have all arrived by now; whether the shop has them. */
export const saveUnsyncedBasketDesigns =
  (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
    const draftIds = getUnsyncedBasketDesigns(getState(), true).map(({ draftId }) => draftId);
    const saves = await Promise.all(
      [...new Set(draftIds)].map((id) =>
        dispatch(saveDraftToBackend(id || 'default', needsSave)).then(
          () => true,
          (failure) => {
            reportFailedSave(failure);
            return false;
          },
        ),
      ),
    );
    return saves.every(Boolean);
  };

/** The payment waits for the answer to its check, whatever happens here. */
export const saveUnsyncedBasketDesignsStep =
  (
    action: UnknownAction,
    task: { delay: (milliseconds: number) => Promise<unknown> },
  ): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const resolve = backgroundUploadCheck.match(action) ? action.payload?.resolve : undefined;
    let isSaved = false;
    try {
      // Several uploads mostly end together. A payment doesn't wait for others.
      if (!resolve) await task.delay(UPLOAD_EVENT_DELAY);
      isSaved = await dispatch(saveUnsyncedBasketDesigns());
    } finally {
      resolve?.(isSaved);
    }
  };
