/*
 * Switches the page first and judges the open tray afterwards.
 */
import {
  shouldShowBackgroundsTrayItemSelector,
  shouldShowPageLayoutsTrayItemSelector,
} from '../../../state/designOptionSelectors';
import { BottomTrayItemKey, resetMode, setCurrentPageIndex } from '../../../state/editor';
import { bottomTrayItemSelector } from '../../../state/editorSelectors';
import type { AppThunk } from '../../../state/types';

/** Shows another page. A tray that it doesn't have closes. */
export const selectEditorPage =
  (pageIndex: number): AppThunk =>
  (dispatch, getState) => {
    // Choosing the current page again leaves its tray open.
    if (getState().editor.currentPageIndex === pageIndex) return;
    dispatch(setCurrentPageIndex(pageIndex));
    // Read anew after the dispatch: the selectors below have to see the new page, not the one that
    // was left.
    const state = getState();
    const tray = bottomTrayItemSelector(state);
    // The text tray closes with each change of page, without asking a selector.
    const isGone =
      tray === BottomTrayItemKey.TEXT ||
      (tray === BottomTrayItemKey.PAGE_LAYOUTS && !shouldShowPageLayoutsTrayItemSelector(state)) ||
      (tray === BottomTrayItemKey.BACKGROUNDS && !shouldShowBackgroundsTrayItemSelector(state));
    if (isGone) dispatch(resetMode());
  };
