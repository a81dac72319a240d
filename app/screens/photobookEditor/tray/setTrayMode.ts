/*
 * Moves the book editor to another tray and keeps the store's editing mode in step with it. The
 * two text trays select a text frame for styling; other trays clear the selection. The tray itself
 * is kept in the screen's state, while mode and frame index go to the store. A cover without text
 * then goes straight on to typing.
 */
import { addTextFrameAction } from '../../../design/structure/pages/textFrames';
import { updatePageFrameText } from '../../../design/structure/pages/updateFrameText';
import { getTextFramesCount } from '../../../design/structure/record/frames';
import { PhotobookEditorMode } from '../../../state/photobookEditor';
import type { RootState } from '../../../state/types';
import { pageDataSelector } from '../bookSelectors';
import type { PhotobookEditor } from '../usePhotobookEditor';
import { BOTTOM_TRAY_MODES, type BottomTrayMode } from './BOTTOM_TRAY_MODES';

/** The title is the cover's first text, the caption an inner page's last. */
function getStyledText(mode: BottomTrayMode, state: RootState) {
  // Zero is a real index here, so callers must compare with undefined.
  if (mode === BOTTOM_TRAY_MODES.titleText) return 0;
  if (mode !== BOTTOM_TRAY_MODES.captionText) return undefined;
  // With three texts on the page the caption has index 2.
  return getTextFramesCount(pageDataSelector(state)) - 1;
}

export function setTrayMode(editor: PhotobookEditor, trayMode: BottomTrayMode) {
  const text = getStyledText(trayMode, editor.getState());
  editor.edit({
    mode: text === undefined ? PhotobookEditorMode.DEFAULT : PhotobookEditorMode.TEXT_STYLING,
    textFrameIndex: text ?? -1,
    isPhotosMode: trayMode === BOTTOM_TRAY_MODES.photos,
  });
  editor.setState({ trayMode });
  const page = pageDataSelector(editor.getState());
  // Layflat books come without a text on their cover. It is stored once something is typed.
  if (trayMode !== BOTTOM_TRAY_MODES.titleText || !page || getTextFramesCount(page) > 0) return;
  // The new frame goes only into the typing data here; nothing in this function writes it to the
  // design.
  const { newPage, newTextFrameIndex } = addTextFrameAction(page, true);
  editor.edit({
    mode: PhotobookEditorMode.TEXT_TYPING,
    textTypingPageData: updatePageFrameText(newPage, newTextFrameIndex, { content: '' }),
  });
}
