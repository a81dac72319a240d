/*
 * Adds, deletes, writes and styles labels, where each label is a page of the design. The page
 * updates are worked out by pure helpers and stored by one dispatch each. Deleting also keeps the
 * current index and the selection in step, since both are positions in the list.
 */
import {
  applyTextSettingsToAllPages,
  createLabel,
  writeLabel,
} from '../../design/structure/pages/labels';
import type { TextFrameSettings } from '../../design/structure/record/DesignStructure';
import { setPage, setPages } from '../../state/designStructure';
import { pagesSelector } from '../../state/designStructureSelectors';
import { setCurrentPageIndex, setSpecializedState } from '../../state/editor';
import { currentPageIndexSelector, selectedPagesSelector } from '../../state/editorSelectors';
import type { AppThunk } from '../../state/types';

export const addLabel = (): AppThunk => (dispatch, getState) => {
  const pages = pagesSelector(getState());
  // The first label is the model, so an empty design stays empty.
  if (pages[0]) dispatch(setPages([...pages, createLabel(pages[0])]));
};

/** What was behind them moves up; behind the last label there is none to be worked on. */
const deletePages =
  (indexes: readonly number[]): AppThunk =>
  (dispatch, getState) => {
    // All indexes refer to the list before the deletion, so they are filtered in one pass; one by
    // one, the later ones would shift.
    const left = pagesSelector(getState()).filter((_page, index) => !indexes.includes(index));
    dispatch(setPages(left));
    // Of four labels with index 3 current, deleting 0 and 2 leaves two, and index 1 becomes
    // current.
    if (currentPageIndexSelector(getState()) >= left.length) {
      dispatch(setCurrentPageIndex(left.length - 1));
    }
  };

export const deleteCurrentPage = (): AppThunk => (dispatch, getState) => {
  if (pagesSelector(getState()).length === 0) return;
  dispatch(deletePages([currentPageIndexSelector(getState())]));
};

export const deleteSelectedPages = (): AppThunk => (dispatch, getState) => {
  const selected = selectedPagesSelector(getState());
  if (selected.length === 0) return;
  dispatch(deletePages(selected));
  // The old positions would now point at other labels.
  dispatch(setSpecializedState({ selectedPages: [] }));
};

export const writeLabelLines =
  (pageIndex: number, lines: readonly string[]): AppThunk =>
  (dispatch, getState) => {
    const page = pagesSelector(getState())[pageIndex];
    if (page) dispatch(setPage(pageIndex, writeLabel(page, lines)));
  };

/** Labels look alike. */
export const styleLabels =
  (settings: Partial<TextFrameSettings>): AppThunk =>
  (dispatch, getState) => {
    dispatch(setPages(applyTextSettingsToAllPages(pagesSelector(getState()), settings)));
  };
