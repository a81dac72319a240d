import { createAction, type UnknownAction } from '@reduxjs/toolkit';
import type { PageRecord } from '../design/structure/record/DesignStructure';
import { mergeChanged } from './mergeChanged';

export enum PhotobookEditorMode {
  DEFAULT = 'DEFAULT',
  TEXT_TYPING = 'TEXT_TYPING',
  TEXT_STYLING = 'TEXT_STYLING',
  CROP = 'CROP',
}

export enum PhotobookEditorPageMode {
  COVER = 'COVER',
  INNER = 'INNER',
}

/** The photo book's editor: one page at a time, with a tray of photos or captions under it. */
export interface PhotobookEditorState {
  pageIndex: number;
  /** -1 for none, like the next. */
  textFrameIndex: number;
  imageFrameIndex: number;
  mode: PhotobookEditorMode;
  pageMode: PhotobookEditorPageMode;
  /** The page as it was when typing began. */
  textTypingPageData?: PageRecord | null;
  showPostponedIssues: boolean;
  /** The tray shows photos, else captions. */
  isPhotosMode: boolean;
  hideUsedPhotos: boolean;
}

export const defaultState: PhotobookEditorState = {
  pageIndex: 0,
  textFrameIndex: -1,
  imageFrameIndex: -1,
  mode: PhotobookEditorMode.DEFAULT,
  pageMode: PhotobookEditorPageMode.INNER,
  textTypingPageData: undefined,
  showPostponedIssues: false,
  isPhotosMode: true,
  hideUsedPhotos: false,
};

/** What the editor begins with at a page. */
export const startAt = (pageIndex: number) => ({
  pageIndex,
  pageMode: pageIndex === 0 ? PhotobookEditorPageMode.COVER : PhotobookEditorPageMode.INNER,
  mode: PhotobookEditorMode.DEFAULT,
});

export const setData = createAction<Partial<PhotobookEditorState>>('photobookEditor/SET_DATA');
export const resetState = createAction('photobookEditor/RESET_STATE');

export function photobookEditorReducer(
  state = defaultState,
  action: UnknownAction,
): PhotobookEditorState {
  if (setData.match(action)) return mergeChanged(state, action.payload);
  return resetState.match(action) ? defaultState : state;
}

export const photobookEditorStateSelector = (state: { photobookEditor: PhotobookEditorState }) =>
  state.photobookEditor;
export const currentPhotobookPageIndexSelector = (state: {
  photobookEditor: PhotobookEditorState;
}) => state.photobookEditor.pageIndex;
