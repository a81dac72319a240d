/*
 * Puts a new text frame on a page and switches the editor to typing in it. The page is stored
 * first and the editor is pointed at the frame's index afterwards, so the index refers to a frame
 * that is already there. An index without a page changes nothing.
 */
import { addTextFrameAction } from '../../design/structure/pages/textFrames';
import { defaultFontSize } from '../../design/structure/record/textDefaults';
import { letterColorSelector } from '../../state/appLandingSelectors';
import { setPage } from '../../state/designStructure';
import * as editor from '../../state/editor';
import { BottomTrayItemKey, EditorMode, setBottomTrayItem } from '../../state/editor';
import type { AppThunk } from '../../state/types';

/** Adds a text to a page and opens it for typing. */
export const addTextFrame =
  (pageIndex: number, isCover = false, fontSize = defaultFontSize): AppThunk =>
  (dispatch, getState) => {
    const page = getState().designStructure.pages[pageIndex];
    if (!page) return;
    // The letter colour is chosen for the background of this page, so it is worked out anew for
    // each text.
    const color = letterColorSelector(getState(), page.backgroundColor);
    const { newPage, newTextFrameIndex } = addTextFrameAction(page, isCover, fontSize, color);
    dispatch(setPage(pageIndex, newPage));
    dispatch(setBottomTrayItem(BottomTrayItemKey.TEXT));
    dispatch(
      editor.setPartialState({
        textFrameIndex: newTextFrameIndex,
        addedTextFrameIndex: newTextFrameIndex,
        mode: EditorMode.TEXT_TYPING,
      }),
    );
  };
