/*
 * Keeps what the calendar editor is working on: the page, the chosen frame, the mode and what is
 * shown around them. It adds the calendar's own fields to the state shared with the card editor.
 * Parts of it change through `setData`, and `resetState` goes back to the start.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { PageEditorState } from './cardEditor';

export enum CalendarEditorMode {
  DEFAULT = 'DEFAULT',
  TEXT_TYPING = 'TEXT_TYPING',
  TEXT_STYLING = 'TEXT_STYLING',
  CROP = 'CROP',
}

export interface CalendarEditorState extends PageEditorState<CalendarEditorMode> {
  isEventsMode: boolean;
  isFamilyMembersMode: boolean;
  /** Of the calendar that is about to be opened. */
  calendarStartDate?: string;
}

/**
 * `calendarStartDate` is left out, so a reset also removes a date that was set.
 */
export const defaultState: CalendarEditorState = {
  pageIndex: 0,
  textFrameIndex: -1,
  imageFrameIndex: -1,
  mode: CalendarEditorMode.DEFAULT,
  textTypingPageData: undefined,
  textStylingPageData: undefined,
  showPostponedIssues: false,
  isShowingTray: true,
  isPhotosMode: true,
  isEventsMode: false,
  isFamilyMembersMode: false,
};

export const actionTypes = {
  setData: 'calendarEditor/SET_DATA',
  resetState: 'calendarEditor/RESET_STATE',
} as const;

export const setData = createAction<Partial<CalendarEditorState>>(actionTypes.setData);
/** With `true` the state counts as changed even when it was the default one. */
export const resetState = createAction<boolean | undefined>(actionTypes.resetState);

export const calendarEditorReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(setData, (state, { payload }) => {
      // A field given as `undefined` overwrites the old value, while one left out keeps it.
      Object.assign(state, payload);
    })
    .addCase(resetState, (_state, { payload }) => (payload ? { ...defaultState } : defaultState)),
);
