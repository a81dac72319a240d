import { BackendSyncStatus } from '../../../design/structure/record/BackendSyncStatus';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { isSavedInShop, isWorkInShop } from '../../../design/structure/record/saveStamps';
import { delay } from '../../../helpers/delay';
import { SECOND } from '../../../helpers/timeUnits';
import { type DraftRecord, save } from '../../../state/draft';
import { flushState } from '../../../state/persistence/persistState';
import type { AppThunk, RootState } from '../../../state/types';
import { hasItsPhotos } from '../../../state/uploadSelectors';
import { AnalyticsEvent } from '../../analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../analytics/trackAnalyticsEvent';
import { isShopAway } from '../../api/isShopAway';
import { readSavingTime, toShopTime } from '../../api/shopClock';
import { inLoginTurn } from '../../login/loginTurn';
import { lostLogin } from '../../login/lostLogin';
import { fillGallery } from '../../upload/fillGallery';
import { fetchLastSave, findAddedDesign, isDesignOrdered } from './customerDesignRequests';
import { designOfDraft, saveCurrentDraft } from './drafts';
import { forgetShopCopy } from './forgetShopCopy';
import {
  findArrival,
  getBasis,
  isCrossed,
  isOvertaken,
  type LastSave,
  mayBeCrossed,
} from './lastSave';
import { recordSave } from './recordSave';
import { reportFailedSave } from './reportFailedSave';
import type { SavedDesign, SaveOptions } from './saveDesign';
import { LONGEST_SAVE, saveInTurn } from './saveInTurn';
import { sendDesignToBackend } from './sendDesignToBackend';

/** Until it is known whether another phone's save was on its way at the same time. */
const CROSSING = 12 * SECOND;

interface DraftSaveOptions {
  isDelayed?: boolean;
  /**
   * The basket has no need of it yet: where the customer changed nothing, one that was deleted or
   * ordered meanwhile is not added once more.
   */
  isBackground?: boolean;
}

interface DraftSave {
  customerDesignId?: number | null;
  isSent: boolean;
}

/** The newest copy of a design: the one in the editor, else its draft. */
export function findDesign({ designStructure, draft }: RootState, draftId: string) {
  const isOpen = designStructure.draftId === draftId && designStructure.pages?.length > 0;
  const design = isOpen ? designStructure : designOfDraft(draft[draftId]);
  return design?.pages?.length ? design : undefined;
}

/** An app that is closed meanwhile never hears the answer, so this is noted before it is asked for. */
const noteSave =
  (draftId: string, known: Pick<DraftRecord, 'unansweredSave' | 'ownSave'>): AppThunk =>
  (dispatch, getState) => {
    const draft = getState().draft[draftId];
    if (!draft) return;
    // A clock may be set back.
    const notedAt = Math.max(Date.now(), (draft.notedAt ?? 0) + 1);
    dispatch(save({ draft: { ...draft, ...known, notedAt } }));
  };

/**
 * The shop's last save of the design; nothing when it has none. A save of this phone's that has arrived
 * without an answer gets it now.
 */
const askShop =
  (draftId: string, signal: AbortSignal): AppThunk<Promise<LastSave | undefined>> =>
  async (dispatch, getState) => {
    const findUnanswered = () => getState().draft[draftId]?.unansweredSave;
    let id = findDesign(getState(), draftId)?.customerDesignId;
    if (!id && !findUnanswered()) return undefined;
    async function ask(): Promise<LastSave | undefined> {
      if (id) return fetchLastSave(id, signal);
      const added = await findAddedDesign(draftId, findUnanswered(), signal);
      id = added?.customerDesignId;
      return added;
    }
    let last = await ask();
    if (!last) {
      // A guest's design may just be on its way to the customer who logs in.
      await inLoginTurn(async () => {});
      last = await ask();
    }
    const unanswered = findUnanswered();
    const design = findDesign(getState(), draftId);
    const updatedAt = design && last && findArrival(design, last, unanswered);
    if (id && updatedAt) {
      if (!design.customerDesignId) dispatch(fillGallery(design, id));
      const sent = { draftId, lastModified: unanswered?.lastModified };
      const { INCOMPLETE, COMPLETE } = BackendSyncStatus;
      // What is to be saved again still is.
      const isWhole = unanswered?.isWhole && design.backendSyncStatus !== INCOMPLETE;
      const backendSyncStatus = isWhole ? COMPLETE : INCOMPLETE;
      dispatch(noteSave(draftId, { unansweredSave: undefined, ownSave: updatedAt }));
      dispatch(recordSave(sent, { customerDesignId: id, updatedAt, backendSyncStatus }));
    }
    return last;
  };

/** Sends the design, and keeps the answer wherever the design is by then. */
const sendDraft =
  (
    draftId: string,
    design: DesignStructure,
    options: SaveOptions & { isDelayed?: boolean },
  ): AppThunk<Promise<DraftSave>> =>
  async (dispatch, getState) => {
    const { lastModified } = design;
    const isWhole = hasItsPhotos(design, getState());
    const from = toShopTime(Date.now());
    let isAnswered = false;
    const note = (to: number) => {
      const unansweredSave = { from, to, lastModified, isWhole };
      dispatch(noteSave(draftId, { unansweredSave }));
    };
    function onSaved(result: SavedDesign) {
      isAnswered = true;
      readSavingTime(result.updatedAt);
      trackAnalyticsEvent(
        AnalyticsEvent.SAVE_DESIGN_STRUCTURE_TO_BACKEND_CALLBACK,
        {
          customerDesignId: result.customerDesignId,
          backendSyncStatus: result.backendSyncStatus,
          lastSavedToBackendAt: result.updatedAt,
        },
        [AnalyticsProvider.FIREBASE],
      );
      dispatch(noteSave(draftId, { unansweredSave: undefined, ownSave: result.updatedAt }));
      dispatch(recordSave(design, result));
    }

    // Another tab has deleted it, and it is wanted here all the same.
    if (!getState().draft[draftId]) dispatch(saveCurrentDraft());
    // Without a network nothing leaves: a new design stays one of which the shop can't know.
    const mayArrive = !!design.customerDesignId || getState().offline.netInfo.reach !== 'NONE';
    const earlier = getState().draft[draftId]?.unansweredSave;
    if (mayArrive) note(toShopTime(Date.now() + LONGEST_SAVE));
    // Another tab may have to go on from here.
    await flushState().catch(() => {});
    try {
      const saved = await dispatch(sendDesignToBackend(design, { ...options, onSaved }));
      return { customerDesignId: saved?.customerDesignId, isSent: true };
    } catch (failure) {
      if (!isAnswered && mayArrive) {
        if (isShopAway(failure)) note(toShopTime(Date.now()));
        // The shop has refused it.
        else dispatch(noteSave(draftId, { unansweredSave: earlier }));
      }
      throw failure;
    }
  };

/**
 * Saves a draft in the shop as it is when its turn has come, unless it need not be any more, or
 * another phone has saved newer work. Resolves with the shop's id of the design and whether it was
 * sent; rejects when it is not saved.
 */
export const saveDraftToBackend =
  (
    draftId: string,
    isNeeded: (design: DesignStructure) => boolean,
    options: DraftSaveOptions = {},
  ): AppThunk<Promise<DraftSave>> =>
  (dispatch, getState) =>
    saveInTurn(draftId, async function run(signal, refusal?: unknown): Promise<DraftSave> {
      const before = findDesign(getState(), draftId);
      const customerDesignId = before?.customerDesignId;
      if (!before || !isNeeded(before)) return { customerDesignId, isSent: false };

      const isGuest = !!getState().guest.user.customerId;
      // The shop tells of ordered designs as of others, until they are to be changed.
      const isOrdered = isDesignOrdered(refusal);
      const last = isOrdered ? undefined : await dispatch(askShop(draftId, signal));
      const lostLoginAt = await lostLogin.read();
      // It may have been changed, saved or deleted meanwhile.
      let design = findDesign(getState(), draftId);
      if (!design) return { customerDesignId, isSent: false };
      // The last save has arrived, though its answer had not.
      if (!isNeeded(design)) return { customerDesignId: design.customerDesignId, isSent: true };
      const isGone = !!customerDesignId && !last;
      const { unansweredSave } = getState().draft[draftId] ?? {};
      const mayBeGone = isGone || (!last && !!unansweredSave && unansweredSave.from < lostLoginAt);
      // A login whose answer got lost has taken a guest's design along. After the next, it is there again.
      const isWithCustomer = mayBeGone && !isOrdered && isGuest;
      if (isWithCustomer && options.isBackground) return { customerDesignId, isSent: false };
      const isNewer = !!last && isOvertaken(design, last);
      // What was changed without knowing of that stays, beside what the others have made of it.
      const isUnwanted = isNewer || (isGone && options.isBackground);
      if (isUnwanted && isWorkInShop(design)) {
        const { backendSyncStatus, lastSavedToBackendAt } = design;
        const updatedAt = Number(lastSavedToBackendAt ?? 0);
        const known = { customerDesignId: customerDesignId!, backendSyncStatus, updatedAt };
        // Or what only the app has changed would seem to wait for a save.
        if (!isSavedInShop(design)) dispatch(recordSave(design, known));
        return { customerDesignId, isSent: false };
      }
      if (isNewer || isGone) {
        // The others may still wait for photos of an earlier version.
        if (isNewer) dispatch(fillGallery(design, customerDesignId!));
        dispatch(forgetShopCopy(draftId));
        design = findDesign(getState(), draftId)!;
      }
      try {
        const { isDelayed } = options;
        const basis = isNewer || isGone ? undefined : getBasis(design, last);
        const sent = await dispatch(sendDraft(draftId, design, { isDelayed, signal, basis }));
        if (design.customerDesignId) {
          const check = () => dispatch(keepCrossed(draftId));
          delay(CROSSING).then(check).catch(reportFailedSave);
        }
        return sent;
      } catch (failure) {
        if (refusal || signal.aborted) throw failure;
        await delay(SECOND);
        return run(signal, failure);
      }
    });

/**
 * Keeps this phone's work where another one's save has replaced it in the shop unseen. That may still
 * happen for a while: until then the shop is asked only by whoever must know `now`.
 */
export const keepCrossed =
  (draftId: string, now = false): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { ownSave } = getState().draft[draftId] ?? {};
    if (!ownSave || (!now && mayBeCrossed(ownSave))) return;
    const isKept = await saveInTurn(draftId, async (signal) => {
      const customerDesignId = findDesign(getState(), draftId)?.customerDesignId;
      const last = customerDesignId && (await fetchLastSave(customerDesignId, signal));
      const design = findDesign(getState(), draftId);
      const known = getState().draft[draftId]?.ownSave;
      const isLost = !!last && !!design && isCrossed(design, last, known);
      if (isLost) dispatch(forgetShopCopy(draftId));
      // An app that was just started learns the shop's time only with this answer.
      const isSettled = isLost || !mayBeCrossed(ownSave);
      if (isSettled && known === ownSave) dispatch(noteSave(draftId, { ownSave: undefined }));
      return isLost;
    });
    if (!isKept) return;
    dispatch(saveDraftToBackend(draftId, (design) => !isSavedInShop(design))).catch(
      reportFailedSave,
    );
  };
