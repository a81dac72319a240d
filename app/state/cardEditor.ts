/*
 * Keeps where the user is in the card editor: the page, the chosen frames, the mode and what is
 * visible around them. `PageEditorState` takes the mode as a type parameter, so that the calendar
 * editor can build on the same fields. `setData` changes parts of the state, and `resetState` goes
 * back to `defaultState`.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { PageRecord } from '../design/structure/record/DesignStructure';

export enum CardEditorMode {
  DEFAULT = 'DEFAULT',
  TEXT_FIELDS = 'TEXT_FIELDS',
  TEXT_TYPING = 'TEXT_TYPING',
  TEXT_STYLING = 'TEXT_STYLING',
  CROP = 'CROP',
}

/** What the card's and the calendar's editor have in common. */
export interface PageEditorState<Mode> {
  /**
   * Counted from 0, so the first page is open at the start.
   */
  pageIndex: number;
  /** -1 for none, like the next. */
  textFrameIndex: number;
  imageFrameIndex: number;
  mode: Mode;
  /** The page being typed into, and the page being styled. */
  textTypingPageData?: PageRecord | null;
  textStylingPageData?: PageRecord | null;
  showPostponedIssues: boolean;
  isShowingTray: boolean;
  isPhotosMode: boolean;
}

export type CardEditorState = PageEditorState<CardEditorMode>;

export const defaultState: CardEditorState = {
  pageIndex: 0,
  textFrameIndex: -1,
  imageFrameIndex: -1,
  mode: CardEditorMode.DEFAULT,
  textTypingPageData: undefined,
  textStylingPageData: undefined,
  showPostponedIssues: false,
  isShowingTray: true,
  isPhotosMode: true,
};

export const actionTypes = {
  setData: 'cardEditor/SET_DATA',
  resetState: 'cardEditor/RESET_STATE',
} as const;

export const setData = createAction<Partial<CardEditorState>>(actionTypes.setData);
export const resetState = createAction(actionTypes.resetState);

export const cardEditorReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(setData, (state, { payload }) => {
      // Fields left out of the payload keep their values.
      Object.assign(state, payload);
    })
    .addCase(resetState, () => defaultState),
);
