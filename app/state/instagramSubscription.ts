/*
 * Remembers the access token of a connected account and the moment it expires. `setToken` replaces
 * both values at once, and the selectors return them unchecked: comparing the expiry with the
 * clock is up to the reader.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { RootState } from './types';

export interface InstagramTokenRecord {
  accessToken: string;
  /** Milliseconds since the epoch. */
  expiresTimestamp: number;
}

export interface InstagramSubscriptionState {
  token?: string | null;
  expiresTimestamp?: number;
}

export const defaultState: InstagramSubscriptionState = {
  token: null,
  expiresTimestamp: undefined,
};

/** Without a record, the account is not connected any more. */
export const setToken = createAction<Partial<InstagramTokenRecord> | undefined>(
  'instagramSubscription/SET_TOKEN',
);
export const reset = createAction('instagramSubscription/RESET');

export const instagramSubscriptionReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(setToken, (state, { payload }) => {
      // Without a payload both fields become undefined, while `reset` brings back a null token.
      // Test the token for truthiness, not against null.
      state.token = payload?.accessToken;
      state.expiresTimestamp = payload?.expiresTimestamp;
    })
    .addCase(reset, () => defaultState),
);

export const getInstagramToken = (state: RootState) => state.instagramSubscription.token;
/**
 * In milliseconds, so it can be compared directly with `Date.now()`; undefined while no expiry is
 * stored.
 */
export const getInstagramExpiresTimetstamp = (state: RootState) =>
  state.instagramSubscription.expiresTimestamp;
