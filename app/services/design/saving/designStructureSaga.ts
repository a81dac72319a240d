import { isAnyOf } from '@reduxjs/toolkit';
import {
  backgroundUploadCheck,
  backgroundUploadRemove,
  backgroundUploadStateUpdate,
} from '../../../state/backgroundUpload';
import * as designStructure from '../../../state/designStructure';
import { requestSaveToBackend } from '../../../state/designStructure';
import type { StartAppListening } from '../../../state/listeners';
import type { RootState } from '../../../state/types';
import { isDesignAction } from './draftWatcher';
import { reportFailedSave } from './reportFailedSave';
import { saveDesignToBackendSaga } from './saveDesignToBackendSaga';
import { saveUnsyncedBasketDesignsStep } from './saveUnsyncedBasketDesignsStep';
import { sendDrafts } from './sendDrafts';

/** They save the design at once, or are themselves the result of a save. */
const notDelayed: readonly string[] = [
  designStructure.actionTypes.requestSaveToBackend,
  designStructure.actionTypes.requestAddToCart,
  designStructure.actionTypes.setSagaData,
];

const UPLOAD_EVENT_DELAY = 500;

const isDesignLeft = (_action: unknown, now: RootState, before: RootState) =>
  !!before.designStructure.draftId &&
  before.designStructure.draftId !== now.designStructure.draftId;

const isShopBack = (_action: unknown, now: RootState, before: RootState) =>
  now.offline.online && !before.offline.online;

/** Keeps the customer's designs in the shop. Relies on `draftWatcher`, which gives them their ids. */
export function designStructureSaga(startListening: StartAppListening) {
  startListening({
    predicate: (action) => isDesignAction(action) && !notDelayed.includes(action.type),
    effect: async (action, api) => {
      api.cancelActiveListeners();
      await api.dispatch(saveDesignToBackendSaga(true, action, api)).catch(reportFailedSave);
    },
  });
  // The basket is wanted after the save, also by a request whose place a newer one took.
  let fetchCart = false;
  startListening({
    actionCreator: requestSaveToBackend,
    effect: async ({ payload }, api) => {
      api.cancelActiveListeners();
      fetchCart ||= !!payload?.fetchCart;
      const action = requestSaveToBackend({ fetchCart });
      await api.dispatch(saveDesignToBackendSaga(false, action, api)).catch(reportFailedSave);
      if (!api.signal.aborted) fetchCart = false;
    },
  });
  startListening({
    matcher: isAnyOf(backgroundUploadStateUpdate, backgroundUploadRemove),
    effect: (action, api) => {
      api.cancelActiveListeners();
      return api.dispatch(saveUnsyncedBasketDesignsStep(action, api));
    },
  });
  // On its own: while many photos are on their way, their reports would put it off again and again.
  startListening({
    actionCreator: backgroundUploadCheck,
    effect: (action, api) => api.dispatch(saveUnsyncedBasketDesignsStep(action, api)),
  });
  startListening({
    predicate: isDesignLeft,
    effect: (_action, { dispatch }) => dispatch(sendDrafts()),
  });
  startListening({
    predicate: isShopBack,
    effect: (_action, { dispatch }) => dispatch(sendDrafts(true)),
  });
  // The last photo of a design may have arrived.
  startListening({
    matcher: isAnyOf(backgroundUploadStateUpdate, backgroundUploadRemove),
    effect: async (_action, { cancelActiveListeners, delay, dispatch }) => {
      cancelActiveListeners();
      await delay(UPLOAD_EVENT_DELAY);
      await dispatch(sendDrafts());
    },
  });
}
