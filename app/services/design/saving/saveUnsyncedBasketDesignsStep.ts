import type { UnknownAction } from '@reduxjs/toolkit';
import { BackendSyncStatus } from '../../../design/structure/record/BackendSyncStatus';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { isSavedInShop } from '../../../design/structure/record/saveStamps';
import { backgroundUploadCheck } from '../../../state/backgroundUpload';
import type { AppThunk } from '../../../state/types';
import { getUnsyncedBasketDesigns } from '../../../state/uploadSelectors';
import { reportFailedSave } from './reportFailedSave';
import { saveDraftToBackend } from './saveDesignToBackendSaga';

const UPLOAD_EVENT_DELAY = 500;

const isIncomplete = (design: DesignStructure) =>
  design.backendSyncStatus !== BackendSyncStatus.COMPLETE || !isSavedInShop(design);

/** The payment waits for them. A newer upload event takes over those that have no answer yet. */
let unanswered: ((isSaved: boolean) => void)[] = [];

/** Saves the designs in the basket whose photos have all arrived by now. */
export const saveUnsyncedBasketDesignsStep =
  (
    action: UnknownAction,
    task: { delay: (milliseconds: number) => Promise<unknown>; signal: AbortSignal },
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (backgroundUploadCheck.match(action) && action.payload?.resolve) {
      unanswered.push(action.payload.resolve);
    }
    await task.delay(UPLOAD_EVENT_DELAY);
    const draftIds = getUnsyncedBasketDesigns(getState(), true).map(({ draftId }) => draftId);
    const saves = await Promise.all(
      [...new Set(draftIds)].map((id) =>
        dispatch(saveDraftToBackend(id || 'default', isIncomplete)).then(
          () => true,
          (failure) => {
            reportFailedSave(failure);
            return false;
          },
        ),
      ),
    );
    if (task.signal.aborted) return;
    const answers = unanswered;
    unanswered = [];
    for (const answer of answers) answer(saves.every((isSaved) => isSaved));
  };
