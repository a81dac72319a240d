/*
 * Opens the typing dialog for the selected text while the editor is in typing mode, in one form
 * for the cover and another for inner pages. Both send each change to a draft page in the editor's
 * state, and cancelling goes through the same function. They differ in how they finish: the cover
 * stores the draft, while a caption is cleaned and then written by setCaption.
 */
import { EditTextModal } from '../../../canvas/text/EditTextModal';
import type { TextFrameSettings } from '../../../design/structure/record/DesignStructure';
import { getTextFramesCount } from '../../../design/structure/record/frames';
import { tr } from '../../../localisation/tr';
import { MAX_TITLE_LENGTH_SINGLE } from '../../../services/photobook/addTitleForCover';
import { isLayflatDesignStructure } from '../../../state/designStructureSelectors';
import { useSelector } from '../../../state/hooks';
import { PhotobookEditorMode } from '../../../state/photobookEditor';
import { isCoverSelector, pageDataSelector } from '../bookSelectors';
import type { PhotobookEditor } from '../usePhotobookEditor';
import {
  applyTextTypingChanges,
  cancelTextTypingChanges,
  cleanCaption,
  setCaption,
  updateTextTypingFrameTextMap,
} from './textOperations';
import { isTextPlacementValid } from './textPlacement';

/** Under a photo. */
export const MAX_CAPTION_LENGTH_BELOW_IMAGE = 100;

/** Where the cover's title or a page's caption is typed. */
export function TextModals({ editor }: { editor: PhotobookEditor }) {
  const page = useSelector(pageDataSelector);
  const textFrameIndex = useSelector(({ photobookEditor }) => photobookEditor.textFrameIndex);
  const isTyping = useSelector(
    ({ photobookEditor }) => photobookEditor.mode === PhotobookEditorMode.TEXT_TYPING,
  );
  const isCover = useSelector(isCoverSelector);
  const isLayflat = useSelector(isLayflatDesignStructure);

  // Undefined if the page has no text at this index yet; the limit then falls back to 100 and the
  // dialog gets no settings.
  const text = page?.frameTextMap[textFrameIndex];
  // Those of several photos may already be longer together.
  const maxCaptionLength = Math.max(MAX_CAPTION_LENGTH_BELOW_IMAGE, text?.content?.length ?? 0);
  // A caption of 40 characters may grow to 100, while one that already has 130 gets a limit of
  // 130, so that opening and applying it doesn't cut off its end. The cover's title has a fixed
  // limit.
  const maxLength = isCover ? MAX_TITLE_LENGTH_SINGLE : maxCaptionLength;
  const shared = {
    visible: isTyping,
    hideClear: true,
    frameTextMap: text,
    textFrameIndex,
    textFramesCount: getTextFramesCount(page),
    maxTextLength: isLayflat ? undefined : maxLength,
    // Reaches only the draft. The stored page stays as it was until the dialog's apply button is
    // pressed.
    updateFrameTextMap: (change: Partial<TextFrameSettings>) =>
      updateTextTypingFrameTextMap(editor, change),
    onCancelButtonPress: () => cancelTextTypingChanges(editor),
  };
  // The caption's handler passes the same limit on to cleanCaption. For layflat books it is
  // undefined, and slice then keeps the whole text.
  return isCover ? (
    <EditTextModal
      {...shared}
      showTextPlacementWarning={!isTextPlacementValid(page, textFrameIndex)}
      onApplyButtonPress={() => applyTextTypingChanges(editor)}
    />
  ) : (
    <EditTextModal
      {...shared}
      title={tr('page_preview.caption_settings_modal.edit_caption_title')}
      placeholder={tr('page_preview.caption_settings_modal.no_caption')}
      onApplyButtonPress={({ content }) =>
        setCaption(editor, cleanCaption(content ?? '', shared.maxTextLength))
      }
    />
  );
}
