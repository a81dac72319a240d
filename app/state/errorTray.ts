/*
 * Holds whether the error tray is open and whether the back button should open it first. Each flag
 * has its own action, and starting another design closes the tray.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import { resetState } from './designStructure';

export interface ErrorTrayState {
  /** The back button opens the tray first when there are issues. */
  shouldShowErrorTrayOnBack: boolean;
  /**
   * True while the tray is on screen.
   */
  errorTrayShown: boolean;
}

export const defaultState: ErrorTrayState = {
  shouldShowErrorTrayOnBack: false,
  errorTrayShown: false,
};

/**
 * The payload is the new visibility, so false closes the tray.
 */
export const showErrorTray = createAction<boolean>('errorTray.SHOW');
export const setShouldShowErrorTrayOnBack = createAction<boolean>(
  'errorTray.SET_SHOULD_SHOW_ON_BACK',
);

export const errorTrayReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(showErrorTray, (state, { payload }) => {
      state.errorTrayShown = payload;
    })
    .addCase(setShouldShowErrorTrayOnBack, (state, { payload }) => {
      state.shouldShowErrorTrayOnBack = payload;
    })
    // Another design has issues of its own.
    .addCase(resetState, (state) => {
      // Only the visibility is cleared here; the back button's flag keeps its value.
      state.errorTrayShown = false;
    }),
);

export const errorTrayShownSelector = (state: { errorTray: ErrorTrayState }) =>
  state.errorTray.errorTrayShown;
