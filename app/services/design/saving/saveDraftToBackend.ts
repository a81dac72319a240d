import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { isSavedInShop } from '../../../design/structure/record/saveStamps';
import { delay } from '../../../helpers/delay';
import { SECOND } from '../../../helpers/timeUnits';
import { type DraftRecord, save } from '../../../state/draft';
import { flushState } from '../../../state/persistence/persistState';
import type { AppThunk, RootState } from '../../../state/types';
import { AnalyticsEvent } from '../../analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../analytics/trackAnalyticsEvent';
import { readSavingTime, toShopTime } from '../../api/shopClock';
import { fetchLastSave } from './customerDesignRequests';
import { designOfDraft } from './drafts';
import { forgetShopCopy } from './forgetShopCopy';
import { isOvertaken, isOwnSave } from './isOvertaken';
import { recordSave } from './recordSave';
import type { SavedDesign } from './saveDesign';
import { LONGEST_SAVE, saveInTurn } from './saveInTurn';
import { sendDesignToBackend } from './sendDesignToBackend';

/** Another phone may save in between: the shorter that is, the better. */
const FRESH = SECOND;
const ATTEMPTS = 5;

interface DraftSaveOptions {
  isDelayed?: boolean;
  /** Nobody looks at the design: one that was deleted or ordered meanwhile is not added once more. */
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
const noteUnansweredSave =
  (draftId: string, unansweredSave: DraftRecord['unansweredSave']): AppThunk =>
  (dispatch, getState) => {
    const draft = getState().draft[draftId];
    if (draft) dispatch(save({ draft: { ...draft, unansweredSave } }));
  };

/** The shop's last save of the design; asked again while the answer is an old one by the time it comes. */
async function askLastSave(customerDesignId: number, signal: AbortSignal) {
  for (let attempt = 1; ; attempt++) {
    const askedAt = Date.now();
    const save = await fetchLastSave(customerDesignId, signal);
    if (Date.now() - askedAt < FRESH || attempt === ATTEMPTS) return save;
  }
}

/** Sends the design, and keeps the answer wherever the design is by then. */
const sendDraft =
  (
    draftId: string,
    design: DesignStructure,
    from: number,
    { isDelayed, isBackground }: DraftSaveOptions,
    signal: AbortSignal,
    isRetry: boolean,
  ): AppThunk<Promise<DraftSave>> =>
  async (dispatch, getState) => {
    let isAnswered = false;
    let stored: Promise<void> | undefined;
    const note = (to?: number) =>
      dispatch(noteUnansweredSave(draftId, to ? { from, to } : undefined));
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
      note();
      dispatch(recordSave(design, result));
      // Were the app ended before the id is stored, the design would be added once more. Another
      // browser tab, whose turn it is then, reads it there.
      stored = flushState().catch(() => {});
    }

    if (design.customerDesignId) {
      note(toShopTime(Date.now() + LONGEST_SAVE));
      // Another tab may have to go on from here.
      await flushState().catch(() => {});
    }
    try {
      // Whatever was changed here is kept, as a new design.
      const isMeant = !isBackground || !isSavedInShop(design);
      // A guest's design may just be on its way to the customer: it is gone when it is so twice.
      const addsAgain = () => isRetry && isMeant && !!findDesign(getState(), draftId);
      // Another phone may save before the next attempt, which begins with asking the shop.
      const options = { isDelayed, addsAgain, signal, onSaved, maxUpdates: 1 };
      const saved = await dispatch(sendDesignToBackend(design, options));
      await stored;
      return { customerDesignId: saved?.customerDesignId, isSent: true };
    } finally {
      if (design.customerDesignId && !isAnswered) {
        note(toShopTime(Date.now()));
        await flushState().catch(() => {});
      }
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
    saveInTurn(draftId, async function run(signal, isRetry = false): Promise<DraftSave> {
      let design = findDesign(getState(), draftId);
      const customerDesignId = design?.customerDesignId;
      if (!design || !isNeeded(design)) return { customerDesignId, isSent: false };

      // Since when saves have been without an answer. Only the shop's copy tells whether they arrived.
      let from = getState().draft[draftId]?.unansweredSave?.from;
      if (customerDesignId) {
        const last = await askLastSave(customerDesignId, signal);
        const savedAt = last && (last.updatedAt ?? 0);
        // By its time alone, another phone's save would pass for one of this phone's without an answer.
        if (last?.clientDraftId && last.clientDraftId !== draftId) {
          dispatch(noteUnansweredSave(draftId, undefined));
        }
        // It may have been changed, saved or deleted meanwhile.
        design = findDesign(getState(), draftId);
        const unanswered = getState().draft[draftId]?.unansweredSave;
        const isNewer = design && savedAt && isOvertaken(design, savedAt, unanswered);
        // What was changed without knowing of that stays, beside what the others have made of it.
        const isUnwanted =
          design &&
          isSavedInShop(design) &&
          (isNewer || (savedAt === undefined && options.isBackground));
        if (!design || isUnwanted) return { customerDesignId, isSent: false };
        if (isNewer || savedAt === undefined) {
          dispatch(forgetShopCopy(draftId));
          design = findDesign(getState(), draftId)!;
        }
        if (!savedAt || !isOwnSave(unanswered, savedAt)) from = undefined;
      }
      const start = from ?? toShopTime(Date.now());
      try {
        return await dispatch(sendDraft(draftId, design, start, options, signal, isRetry));
      } catch (failure) {
        if (isRetry || !design.customerDesignId || signal.aborted) throw failure;
        await delay(SECOND);
        return run(signal, true);
      }
    });
