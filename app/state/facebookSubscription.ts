import { createAction, createReducer } from '@reduxjs/toolkit';

export interface FacebookSubscriptionState {
  /** Says that the customer has connected the network; requests use the current login's own. */
  token: string | null;
}

export const defaultState: FacebookSubscriptionState = { token: null };

export const setToken = createAction<string | null | undefined>('facebookSubscription/SET_TOKEN');
export const reset = createAction('facebookSubscription/RESET');

export const facebookSubscriptionReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(setToken, (state, { payload = null }) => {
      state.token = payload;
    })
    .addCase(reset, () => defaultState),
);
