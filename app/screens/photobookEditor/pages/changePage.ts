import { pagesSelector } from '../../../state/designStructureSelectors';
import { PhotobookEditorMode } from '../../../state/photobookEditor';
import { visiblePagesSelector } from '../bookSelectors';
import type { PhotobookEditor } from '../usePhotobookEditor';

/** Goes on with another page; while a text is styled, with that page's last text. */
export function changePage(editor: PhotobookEditor, wanted: number) {
  const state = editor.getState();
  // An undo may want a page that is gone meanwhile.
  const shown = visiblePagesSelector(state).map(({ pageIndex }) => pageIndex);
  const pageIndex = shown.findLast((index) => index <= wanted) ?? shown[0];
  if (pageIndex === undefined) return;
  editor.setState({ currentTextFrameIssue: undefined });
  const isStyling = state.photobookEditor.mode === PhotobookEditorMode.TEXT_STYLING;
  const texts = pagesSelector(state)[pageIndex]?.frameTextMap ?? [];
  editor.edit({
    pageIndex,
    textFrameIndex: isStyling ? texts.length - 1 : -1,
    imageFrameIndex: -1,
    textTypingPageData: null,
  });
}
