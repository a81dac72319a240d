/*
 * Tracks two requests about the customer, loading the profile and changing how they may be
 * contacted, each with its own progress and error. A successful change is written into the profile
 * at once, so the selectors see the new level without another load. The opt-out selectors are
 * derived from that one level and nothing else.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { RootState } from './types';

/**
 * The numbers are no bit flags: 5 & 6 is 4, not 0. Test a level by comparing it with whole values,
 * as `agreesTo` does.
 */
export enum CommunicationLevel {
  NOTHING = 1,
  EMAIL = 5,
  SMS = 6,
  EMAIL_SMS = 7,
}

export interface CustomerProfile {
  communicationLevel?: CommunicationLevel;
  [field: string]: unknown;
}

type Progress = 'initial' | 'started' | 'success' | 'failed';

export interface CustomerProfileState {
  profile?: CustomerProfile;
  status: Progress;
  error?: unknown;
  updateCommunicationState: Progress;
  updateCommunicationError?: unknown;
}

export const defaultState: CustomerProfileState = {
  status: 'initial',
  updateCommunicationState: 'initial',
};

export const customerProfileStart = createAction('customerProfile/customerProfileStart');
export const customerProfileSuccess = createAction<CustomerProfile | undefined>(
  'customerProfile/customerProfileSuccess',
);
export const customerProfileFailed = createAction<unknown>('customerProfile/customerProfileFailed');
export const updateCommunicationStart = createAction('customerProfile/updateCommunicationStart');
export const updateCommunicationSuccess = createAction<CommunicationLevel>(
  'customerProfile/updateCommunicationSuccess',
);
export const updateCommunicationFailed = createAction<unknown>(
  'customerProfile/updateCommunicationFailed',
);
export const reset = createAction('customerProfile/RESET');

export const customerProfileReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(customerProfileStart, (state) => {
      // Profile and error of an earlier attempt stay in place while the new one runs.
      state.status = 'started';
    })
    .addCase(customerProfileSuccess, (state, { payload }) => {
      // `error` isn't cleared, so it may still hold an older failure; `status` tells whether it
      // counts.
      state.status = 'success';
      state.profile = payload;
    })
    .addCase(customerProfileFailed, (state, { payload }) => {
      state.status = 'failed';
      state.error = payload;
    })
    .addCase(updateCommunicationStart, (state) => {
      state.updateCommunicationState = 'started';
    })
    .addCase(updateCommunicationSuccess, (state, { payload }) => {
      state.updateCommunicationState = 'success';
      // Spreading a missing profile gives an empty object, so this also works before the profile
      // is loaded. The profile then holds the level alone, while `status` stays as it was.
      state.profile = { ...state.profile, communicationLevel: payload };
    })
    .addCase(updateCommunicationFailed, (state, { payload }) => {
      state.updateCommunicationState = 'failed';
      state.updateCommunicationError = payload;
    })
    .addCase(reset, () => defaultState),
);

/** Nothing while the profile is not known. */
export const communicationLevelSelector = ({ customerProfile }: RootState) =>
  customerProfile.profile?.communicationLevel;

/**
 * `initial` counts as loading, so this is true before the first request and again after a reset.
 */
export const isCustomerProfileLoadingSelector = ({ customerProfile }: RootState) =>
  customerProfile.status === 'initial' || customerProfile.status === 'started';
export const isCommunicationUpdatingSelector = ({ customerProfile }: RootState) =>
  customerProfile.updateCommunicationState === 'started';

/** Without a word of the customer's, nothing is agreed to. */
const agreesTo =
  (...levels: CommunicationLevel[]) =>
  (state: RootState) => {
    const level = communicationLevelSelector(state);
    return level !== undefined && levels.includes(level);
  };
const agreesToEmail = agreesTo(CommunicationLevel.EMAIL, CommunicationLevel.EMAIL_SMS);
const agreesToSms = agreesTo(CommunicationLevel.SMS, CommunicationLevel.EMAIL_SMS);
/**
 * With level 6 (SMS) this is true and the selector for SMS false; with no level known, both are
 * true.
 */
export const isEmailOptOutSelector = (state: RootState) => !agreesToEmail(state);
export const isSmsOptOutSelector = (state: RootState) => !agreesToSms(state);
