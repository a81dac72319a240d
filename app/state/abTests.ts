import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { RootState } from './types';

/** What the shop switches on for this customer; all off until the first answer. */
export interface AbTestsState {
  isTrimEnabled: boolean;
  isApplePayEnabled: boolean;
  isSpotFinishEnabled: boolean;
  isCardUpsellEnabled: boolean;
  /** A card may have a trim and a foil finish at once. */
  isTrimWithSpotEnabled: boolean;
  /** The shop's own value, read as a switch. */
  isMugServerPreviewEnabled: unknown;
  isFetchingAbTests: boolean;
  fetchAbTestError?: unknown;
}

export const defaultState: AbTestsState = {
  isTrimEnabled: false,
  isApplePayEnabled: false,
  isSpotFinishEnabled: false,
  isCardUpsellEnabled: false,
  isTrimWithSpotEnabled: false,
  isMugServerPreviewEnabled: false,
  isFetchingAbTests: false,
  fetchAbTestError: undefined,
};

const slice = createSlice({
  name: 'abTests',
  initialState: defaultState,
  reducers: {
    setData(state, { payload }: PayloadAction<Partial<AbTestsState>>) {
      Object.assign(state, payload);
    },
    setFetchingAbTests(state, { payload }: PayloadAction<boolean>) {
      state.isFetchingAbTests = payload;
    },
    setAbTestsFetchError(state, { payload }: PayloadAction<unknown>) {
      state.fetchAbTestError = payload;
      state.isFetchingAbTests = false;
    },
  },
});

export const { actions, reducer: abTestsReducer } = slice;
export const { setData, setFetchingAbTests, setAbTestsFetchError } = actions;

export const hasAbTestsFetchErrorSelector = (state: RootState) =>
  state.abTests.fetchAbTestError !== undefined;
export const isFetchingAbTestsSelector = (state: RootState) => state.abTests.isFetchingAbTests;
export const isTrimWithSpotEnabledSelector = (state: RootState) =>
  state.abTests.isTrimWithSpotEnabled;
export const isMugServerPreviewEnabledSelector = (state: RootState) =>
  !!state.abTests.isMugServerPreviewEnabled;
