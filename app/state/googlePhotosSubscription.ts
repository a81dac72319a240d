/*
 * Holds a user id and an access token as a pair that is written together and dropped together.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';

export interface GooglePhotosSubscriptionState {
  userId: string | null;
  /** The account's last access token; it may have expired. */
  token: string | null;
}

export const defaultState: GooglePhotosSubscriptionState = { userId: null, token: null };

export const reset = createAction('googlePhotosSubscription/RESET');
export const setUserData = createAction<{ userId?: string | null; token?: string | null }>(
  'googlePhotosSubscription/SET_USER_DATA',
);

export const googlePhotosSubscriptionReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(reset, () => defaultState)
    .addCase(setUserData, (state, { payload: { userId = null, token = null } }) => {
      // A field left out of the payload becomes null instead of keeping its value: `setUserData({
      // token: 't' })` also forgets the user id. Send both each time.
      state.userId = userId;
      state.token = token;
    }),
);
