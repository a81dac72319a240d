import { createAction, createReducer } from '@reduxjs/toolkit';
import type { Customer, UserState } from './user';

/** The account that the app registered for itself while nobody is logged in. */
export const defaultState: UserState = { user: {} };

export const loginGuestUser = createAction<Partial<Customer>>('guest/LOGIN');
export const clearGuestUser = createAction('guest/CLEAR');

export const guestReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(loginGuestUser, (state, { payload }) => {
      state.user = payload;
    })
    .addCase(clearGuestUser, () => defaultState),
);
