/*
 * Connects the typing modal to the selected text frame of the current page. Settings reach the
 * store when the user applies them or moves to another frame, while cancelling goes through
 * `cancelTextTyping`. Adding a new box and editing an existing one share the modal, with
 * `isAdding` telling them apart.
 */
import { EditTextModal } from '../../../canvas/text/EditTextModal';
import { updatePageFrameText } from '../../../design/structure/pages/updateFrameText';
import type { TextFrameSettings } from '../../../design/structure/record/DesignStructure';
import { cancelTextTyping } from '../../../services/design/cancelTextTyping';
import { setPage } from '../../../state/designStructure';
import {
  applyTextTypingChangesButtonPressed,
  setEditedTextFrameIndex,
} from '../../../state/editor';
import {
  currentPageIndexSelector,
  currentPageSelector,
  textFrameIndexSelector,
} from '../../../state/editorSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';
import {
  isAddingTextBoxSelector,
  textFrameCountSelector,
} from '../../../state/textEditingSelectors';
import { useEditor } from '../EditorContext';

export default function TextTypingModal({ isOpen }: { isOpen: boolean }) {
  const dispatch = useDispatch();
  const { resetZoom } = useEditor();
  const page = useSelector(currentPageSelector);
  const pageIndex = useSelector(currentPageIndexSelector);
  const textFrameIndex = useSelector(textFrameIndexSelector);
  const textFramesCount = useSelector(textFrameCountSelector);
  const isAdding = useSelector(isAddingTextBoxSelector);

  // Writes to the frame selected at this render, and does nothing without a page.
  const change = (settings: Partial<TextFrameSettings>) => {
    if (page) dispatch(setPage(pageIndex, updatePageFrameText(page, textFrameIndex, settings)));
  };
  const cancel = () => {
    dispatch(cancelTextTyping());
    if (isAdding) resetZoom();
  };
  return (
    <EditTextModal
      visible={isOpen}
      frameTextMap={page?.frameTextMap?.[textFrameIndex]}
      textFrameIndex={textFrameIndex}
      textFramesCount={textFramesCount}
      showTextFrameSelector={!isAdding}
      showAsHint={isAdding}
      onSelectTextFrame={(index, settings) => {
        // The settings belong to the frame being left, so they are stored under the old
        // `textFrameIndex` and not under `index`.
        change(settings);
        dispatch(setEditedTextFrameIndex(index));
        resetZoom();
      }}
      onApplyButtonPress={(settings) => {
        // The sample of an empty new text box would be printed.
        if (isAdding && !settings.content?.trim()) return cancel();
        // An existing box may be saved empty, since the check above concerns new boxes alone; a
        // new one holding just spaces has been cancelled by now.
        change(settings);
        dispatch(applyTextTypingChangesButtonPressed());
      }}
      onCancelButtonPress={cancel}
    />
  );
}
