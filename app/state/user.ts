import { createAction, createReducer } from '@reduxjs/toolkit';

/** The shop's record of a customer, as its login answers deliver it. */
export interface Customer {
  customerId: number;
  /** 1 is a guest account. */
  roleId: number;
  email: string;
  firstName: string;
  lastName: string;
  /** How far the customer agreed to marketing messages, one of `CommunicationLevel`. */
  communicationLevel: number;
  [field: string]: unknown;
}

export interface UserState {
  /** An empty record while nobody is logged in. */
  user: Partial<Customer>;
}

export const defaultState: UserState = { user: {} };

export const loginUser = createAction<Partial<Customer>>('user/LOGIN');
export const logoutUser = createAction('user/LOGOUT');
export const communcationLevelUser = createAction<number>('user/COMMUNICATION_LEVEL');

export const userReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(loginUser, (state, { payload }) => {
      state.user = payload;
    })
    .addCase(logoutUser, () => defaultState)
    .addCase(communcationLevelUser, (state, { payload }) => {
      state.user.communicationLevel = payload;
    }),
);
