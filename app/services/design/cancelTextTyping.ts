import * as editor from '../../state/editor';
import { BottomTrayItemKey, EditorMode, resetMode, setBottomTrayItem } from '../../state/editor';
import { currentPageIndexSelector } from '../../state/editorSelectors';
import type { AppThunk } from '../../state/types';
import { removeTextFrame } from './removeTextFrame';

/** Back from typing to styling. A text that was only just added goes again. */
export const cancelTextTyping = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { addedTextFrameIndex } = getState().editor;
  if (addedTextFrameIndex !== -1) {
    dispatch(removeTextFrame(currentPageIndexSelector(getState()), addedTextFrameIndex));
    dispatch(resetMode());
    // The next text must not count as just added.
    dispatch(editor.setPartialState({ addedTextFrameIndex: -1 }));
    return;
  }
  dispatch(setBottomTrayItem(BottomTrayItemKey.TEXT));
  dispatch(editor.setPartialState({ mode: EditorMode.TEXT_STYLING, addedTextFrameIndex: -1 }));
};
