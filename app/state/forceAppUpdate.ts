/*
 * Stores whether an app update is required or merely suggested, and picks the store address for
 * the platform. The addresses start from the app's settings and can be replaced by a loaded
 * configuration.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import { Platform } from 'react-native';
import { settings } from '../settings';
import type { RootState } from './types';

export interface ForceAppUpdateState {
  updateRequired: boolean;
  /** An update is suggested; the customer may go on without it. */
  updatePopupRequired: boolean;
  iosUrl: string;
  androidUrl: string;
}

export const defaultState: ForceAppUpdateState = {
  updateRequired: false,
  updatePopupRequired: false,
  iosUrl: settings.iosStoreUrl,
  androidUrl: settings.androidStoreUrl,
};

const setConfig = createAction<Partial<ForceAppUpdateState>>('forceAppUpdate/SET_CONFIG');

export const forceAppUpdateActions = { setConfig };

export const forceAppUpdateReducer = createReducer(defaultState, (builder) =>
  builder.addCase(setConfig, (state, { payload }) => {
    // Fields absent from the payload keep their values, so a partial configuration is enough.
    Object.assign(state, payload);
  }),
);

/**
 * Every platform other than iOS gets the Android address.
 */
export const storeUrlSelector = ({ forceAppUpdate }: RootState) =>
  Platform.OS === 'ios' ? forceAppUpdate?.iosUrl : forceAppUpdate?.androidUrl;
