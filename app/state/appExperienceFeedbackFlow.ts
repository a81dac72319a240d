import { createAction, createReducer } from '@reduxjs/toolkit';

export interface AppExperienceFeedbackFlowState {
  /** Once answered, the question is not asked again on this phone. */
  isEnabled: boolean;
  /** When the customer last put off rating the app, in epoch milliseconds. */
  lastShownAt: number | null;
}

export const defaultState: AppExperienceFeedbackFlowState = { isEnabled: true, lastShownAt: null };

export const disable = createAction('appExperienceFeedbackFlow/DISABLE');
export const updateLastShownAt = createAction(
  'appExperienceFeedbackFlow/UPDATE_LAST_SHOWN_AT',
  () => ({ payload: undefined, meta: { now: Date.now() } }),
);

export const appExperienceFeedbackFlowReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(disable, (state) => {
      state.isEnabled = false;
    })
    .addCase(updateLastShownAt, (state, { meta }) => {
      state.lastShownAt = meta.now;
    }),
);
