/*
 * Clears the shop's ids and save stamps from a design, both in the editor, if it is open there,
 * and in its draft, so that the next save adds it anew. `putWorkAway` does this to each draft when
 * a guest's session ends.
 */
import { BackendSyncStatus } from '../../../design/structure/record/BackendSyncStatus';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { setSagaData } from '../../../state/designStructure';
import { save } from '../../../state/draft';
import type { AppThunk } from '../../../state/types';
import { rememberGallery } from '../../upload/awaitedPhotos';

/** Makes a design a new one for the shop. */
export const forgetShopCopy =
  (draftId: string): AppThunk =>
  (dispatch, getState) => {
    const unknown = {
      customerDesignId: null,
      encryptedDesignId: undefined,
      backendSyncStatus: BackendSyncStatus.NOT_SAVED,
      lastSavedToBackendAt: undefined,
      lastSavedToBackendAtLocal: null,
    } satisfies Partial<DesignStructure>;
    // Read before the dispatch below: the draft watcher may then write the cleared id into the
    // draft, and `leftDesignId` would miss the old one.
    const { designStructure, draft: drafts } = getState();
    if (designStructure.draftId === draftId) {
      dispatch(setSagaData({ ...unknown, extraParams: rememberGallery(designStructure) }));
    }
    const draft = drafts[draftId];
    if (!draft) return;
    // A second run finds null here and keeps the earlier value: 7 stays 7.
    const leftDesignId = draft.designStructure.customerDesignId ?? draft.leftDesignId;
    const extraParams = rememberGallery(draft.designStructure);
    const design = { ...draft.designStructure, ...unknown, extraParams };
    dispatch(save({ draft: { designStructure: design, leftDesignId, unansweredSave: undefined } }));
  };
