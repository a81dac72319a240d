import type { UnknownAction } from '@reduxjs/toolkit';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { isSavedInShop } from '../../../design/structure/record/saveStamps';
import { delay } from '../../../helpers/delay';
import { MINUTE } from '../../../helpers/timeUnits';
import type { requestSaveToBackend } from '../../../state/designStructure';
import { setLastCustomerDesignIdAddedToBasket } from '../../../state/global';
import type { AppThunk } from '../../../state/types';
import { AnalyticsEvent } from '../../analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../analytics/trackAnalyticsEvent';
import { cartGet } from '../../cart/cartGet';
import { saveDraftToBackend } from './saveDraftToBackend';

const LONG_DELAY = MINUTE;
const SHORT_DELAY = 500;

const report = (event: string, params = {}) =>
  trackAnalyticsEvent(event, params, [AnalyticsProvider.FIREBASE]);

/** The watcher's task that a save belongs to: it may end before the design is sent. */
interface SaveTask {
  /** Rejects when the task was ended. */
  delay: (milliseconds: number) => Promise<unknown>;
  signal?: AbortSignal;
}

/**
 * Saves the design being edited in the shop, after a while in which the customer may go on.
 * Resolves with the shop's id of the design, also when it was saved before; with nothing for a
 * design without pages. Rejects when it is not saved. Without an action it is for the basket, which
 * gets the design as the customer sees it.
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
      const options = { isDelayed, isBackground: !!action };
      const saved = await dispatch(saveDraftToBackend(draftId, isNeeded, options));
      if (saved.isSent) dispatch(setLastCustomerDesignIdAddedToBasket(saved.customerDesignId));
      return saved.customerDesignId;
    } finally {
      const { fetchCart } =
        (action as ReturnType<typeof requestSaveToBackend> | undefined)?.payload ?? {};
      if (fetchCart) dispatch(cartGet());
    }
  };
