import { BackendSyncStatus } from '../../../design/structure/record/BackendSyncStatus';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { findUploadKeysOfPhoto } from '../../../design/structure/record/findUploadTask';
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import { isSavedInShop } from '../../../design/structure/record/saveStamps';
import { isNetworkFailure } from '../../../platform/http/isNetworkFailure';
import { save } from '../../../state/draft';
import type { AppThunk, RootState } from '../../../state/types';
import { hasItsPhotos } from '../../../state/uploadSelectors';
import { saveAgain } from '../../payment/verifyUploadedPhotos';
import { fillGallery } from '../../upload/fillGallery';
import { forgetMissingUploads } from '../../upload/forgetMissingUploads';
import { fetchLastSave } from './customerDesignRequests';
import { designOfDraft } from './drafts';
import { forgetShopCopy } from './forgetShopCopy';
import { reportFailedSave } from './reportFailedSave';
import { keepCrossed, saveDraftToBackend } from './saveDraftToBackend';
import { saveInTurn } from './saveInTurn';

/** Designs that the shop has in a newer form, or won't take back: they wait for the next change. */
const settled = new WeakSet<DesignStructure>();

/** It was saved while photos were on their way, and they have all arrived since. */
const isWholeByNow = (design: DesignStructure, state: RootState) =>
  design.backendSyncStatus === BackendSyncStatus.INCOMPLETE && hasItsPhotos(design, state);

function findUploaded({ photos = [], pages }: DesignStructure, { backgroundUpload }: RootState) {
  const { tasks } = backgroundUpload;
  const shown = pages.flatMap(({ images }) => images as SourcePhoto[]);
  const keys = new Set([...photos, ...shown].flatMap((each) => findUploadKeysOfPhoto(tasks, each)));
  return [...keys].flatMap((key) => {
    const id = tasks[key]?.result?.id;
    return id ? { key, id } : [];
  });
}

/** Finds out what the shop has handed over of a design that was begun as a guest, and its photos. */
const claim =
  (draftId: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const find = () => getState().draft[draftId];
    if (!find()?.isFromGuest) return;
    // After a save that was begun as the guest's: its design may have come too late to be handed over.
    await saveInTurn(draftId, async (signal) => {
      const { customerDesignId } = find()?.designStructure ?? {};
      const last = customerDesignId && (await fetchLastSave(customerDesignId, signal));
      const before = designOfDraft(find());
      // Photos may have arrived as the guest's since.
      const uploaded = before?.pages ? findUploaded(before, getState()) : [];
      const missing = await dispatch(forgetMissingUploads(uploaded));
      const design = designOfDraft(find());
      if (!design) return;
      if (missing.length > 0) dispatch(saveAgain(design));
      if (last) dispatch(fillGallery(design, customerDesignId));
      else if (customerDesignId) dispatch(forgetShopCopy(draftId));
      const draft = find()!;
      settled.delete(draft.designStructure as DesignStructure);
      dispatch(save({ draft: { ...draft, isFromGuest: undefined } }));
    });
  };

const sendDraft =
  (draftId: string, withOpenDesign: boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const shouldSend = (design: DesignStructure) => {
      const state = getState();
      const isOpen = state.designStructure.draftId === draftId;
      // Whoever is still editing has a save of their own coming.
      if (!isSavedInShop(design)) return withOpenDesign || !isOpen;
      return isWholeByNow(design, state);
    };
    await dispatch(claim(draftId));
    await dispatch(keepCrossed(draftId));
    const design = designOfDraft(getState().draft[draftId]);
    if (!design?.pages?.length || settled.has(design) || !shouldSend(design)) return;
    const save = saveDraftToBackend(draftId, shouldSend, { isBackground: true });
    const { isSent } = await dispatch(save);
    if (!isSent) settled.add(design);
  };

/** The shop lists designs by when it got them: what was changed last has to come last. */
function listByChange({ draft: drafts }: RootState) {
  const changedAt = (draftId: string) => designOfDraft(drafts[draftId])?.lastModified ?? 0;
  return Object.keys(drafts).sort((a, b) => changedAt(a) - changedAt(b));
}

const sendEach =
  (withOpenDesign: boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    for (const draftId of listByChange(getState())) {
      try {
        await dispatch(sendDraft(draftId, withOpenDesign));
      } catch (failure) {
        reportFailedSave(failure);
        // The next one would fare no better, and all are sent once the shop can be reached.
        if (isNetworkFailure(failure)) return;
      }
    }
  };

let line = Promise.resolve();

/**
 * Sends every draft that the shop lacks, one after another. The design being edited is saved by
 * itself a while after the last change, and sent along only `withOpenDesign`.
 */
export const sendDrafts =
  (withOpenDesign = false): AppThunk<Promise<void>> =>
  (dispatch) => {
    line = line.then(() => dispatch(sendEach(withOpenDesign)));
    return line;
  };
