import { createAction, createReducer } from '@reduxjs/toolkit';
import type { RootState } from './types';

/** What the shop switches on for this customer; all off until the first answer. */
export interface AbTestsState {
  isTrimEnabled: boolean;
  isSpotFinishEnabled: boolean;
  isCardUpsellEnabled: boolean;
  /** A card may have a trim and a foil finish at once. */
  isTrimWithSpotEnabled: boolean;
  /** The shop's own value, read as a switch. */
  isMugServerPreviewEnabled: unknown;
}

export const defaultState: AbTestsState = {
  isTrimEnabled: false,
  isSpotFinishEnabled: false,
  isCardUpsellEnabled: false,
  isTrimWithSpotEnabled: false,
  isMugServerPreviewEnabled: false,
};

export const setData = createAction<Partial<AbTestsState>>('abTests/setData');

export const abTestsReducer = createReducer(defaultState, (builder) =>
  builder.addCase(setData, (state, { payload }) => {
    Object.assign(state, payload);
  }),
);

export const isTrimWithSpotEnabledSelector = (state: RootState) =>
  state.abTests.isTrimWithSpotEnabled;
export const isMugServerPreviewEnabledSelector = (state: RootState) =>
  !!state.abTests.isMugServerPreviewEnabled;
