import type { UnknownAction } from '@reduxjs/toolkit';
import { MINUTE } from '../../../cache/timeUnits';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { isSavedInShop } from '../../../design/structure/record/saveStamps';
import { delay } from '../../../helpers/delay';
import { flushState } from '../../../runtime';
import type { requestSaveToBackend } from '../../../state/designStructure';
import { setLastCustomerDesignIdAddedToBasket } from '../../../state/global';
import type { AppThunk, RootState } from '../../../state/types';
import { AnalyticsEvent } from '../../analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../analytics/trackAnalyticsEvent';
import { cartGet } from '../../cart/cartGet';
import { designOfDraft } from './drafts';
import { recordSave } from './recordSave';
import { saveInTurn } from './saveInTurn';
import { sendDesignToBackend } from './sendDesignToBackend';

const LONG_DELAY = MINUTE;
const SHORT_DELAY = 500;

const report = (event: string, params = {}) =>
  trackAnalyticsEvent(event, params, [AnalyticsProvider.FIREBASE]);

/** The newest copy of a design: the one in the editor, else its draft. */
function findDesign({ designStructure, draft }: RootState, draftId: string) {
  const isOpen = designStructure.draftId === draftId && designStructure.pages?.length > 0;
  return isOpen ? designStructure : designOfDraft(draft[draftId]);
}

/**
 * Saves a draft in the shop as it is when its turn has come, unless it need not be any more.
 * Resolves with the shop's id of the design and whether it was sent; rejects when it is not saved.
 */
export const saveDraftToBackend =
  (
    draftId: string,
    isNeeded: (design: DesignStructure) => boolean,
    isDelayed = false,
  ): AppThunk<Promise<{ customerDesignId?: number | null; isSent: boolean }>> =>
  (dispatch, getState) =>
    saveInTurn(draftId, async () => {
      const design = findDesign(getState(), draftId);
      if (!design?.pages?.length) return { isSent: false };
      if (!isNeeded(design)) return { customerDesignId: design.customerDesignId, isSent: false };
      const saved = await dispatch(
        sendDesignToBackend(design, isDelayed, (result) => {
          report(AnalyticsEvent.SAVE_DESIGN_STRUCTURE_TO_BACKEND_CALLBACK, {
            customerDesignId: result.customerDesignId,
            backendSyncStatus: result.backendSyncStatus,
            lastSavedToBackendAt: result.updatedAt,
          });
          dispatch(recordSave(design, result));
          // Were the app ended before the id is stored, the design would be added once more.
          flushState().catch(() => {});
        }),
      );
      return { customerDesignId: saved?.customerDesignId, isSent: true };
    });

/** The watcher's task that a save belongs to: it may end before the design is sent. */
interface SaveTask {
  /** Rejects when the task was ended. */
  delay: (milliseconds: number) => Promise<unknown>;
  signal?: AbortSignal;
}

/**
 * Saves the design being edited in the shop, after a while in which the customer may go on.
 * Resolves with the shop's id of the design, also when it was saved before; with nothing for a
 * design without pages. Rejects when it is not saved.
 */
export const saveDesignToBackendSaga =
  (
    isDelayed = false,
    action?: UnknownAction,
    task: SaveTask = { delay },
  ): AppThunk<Promise<number | null | undefined>> =>
  async (dispatch, getState) => {
    const { customerDesignId, draftId } = getState().designStructure;
    const isKnown = customerDesignId !== undefined;
    try {
      await task.delay(isDelayed && isKnown ? LONG_DELAY : SHORT_DELAY);
    } catch (ended) {
      report(AnalyticsEvent.SAVE_SINGLE_DESIGN_TO_BACKEND_PREVENTED);
      throw ended;
    }
    report(AnalyticsEvent.SAVE_SINGLE_DESIGN_TO_BACKEND, {
      delayed: isDelayed,
      action: action?.type,
    });
    try {
      if (!draftId) return undefined;
      // A later change has a save of its own, which finds all that this one would send.
      const isNeeded = (design: DesignStructure) => !task.signal?.aborted && !isSavedInShop(design);
      const saved = await dispatch(saveDraftToBackend(draftId, isNeeded, isDelayed));
      if (saved.isSent) dispatch(setLastCustomerDesignIdAddedToBasket(saved.customerDesignId));
      return saved.customerDesignId;
    } finally {
      const { fetchCart } =
        (action as ReturnType<typeof requestSaveToBackend> | undefined)?.payload ?? {};
      if (fetchCart) dispatch(cartGet());
    }
  };
