/*
 * Carries a text from the tap on its frame to the stored design. Typing works on a draft,
 * textTypingPageData, which is either stored by applyTextTypingChanges or dropped by
 * cancelTextTypingChanges; captions skip that last step and are written by setCaption. Styling has
 * no draft and goes straight to the stored page. Both ways build the new page in changeText, and a
 * styled caption also leaves its look behind for captions that are still untouched.
 */
import isEqual from 'fast-deep-equal';
import { getPageDesignIssues } from '../../../design/structure/issues/getPageDesignIssues';
import { carryText } from '../../../design/structure/pages/carryTexts';
import { fitTitles } from '../../../design/structure/pages/coverTitles';
import { fitCaption } from '../../../design/structure/pages/fitCaption';
import { hasPhotoCaptions, tellCaptions } from '../../../design/structure/pages/photoCaptions';
import { removeEmojis } from '../../../design/structure/pages/removeEmojis';
import { updatePageFrameText } from '../../../design/structure/pages/updateFrameText';
import type {
  PageRecord,
  TextFrameSettings,
} from '../../../design/structure/record/DesignStructure';
import { isSamePhoto } from '../../../design/structure/record/photoIdentity';
import { getChosen, mapChanged, withFields } from '../../../design/structure/record/records';
import { tr } from '../../../localisation/tr';
import { BMAlert } from '../../../platform/alert';
import { adjustDesign, setPage } from '../../../state/designStructure';
import { photosSelector } from '../../../state/designStructureSelectors';
import { setTapToAddCaptionHintDismissed } from '../../../state/global';
import { PhotobookEditorMode } from '../../../state/photobookEditor';
import type { RootState } from '../../../state/types';
import { isCoverSelector, pageDataSelector, stalePageDataSelector } from '../bookSelectors';
import { BOTTOM_TRAY_MODES } from '../tray/BOTTOM_TRAY_MODES';
import { setTrayMode } from '../tray/setTrayMode';
import type { PhotobookEditor } from '../usePhotobookEditor';

/** Begins typing. The tray that opens with it chooses a text itself, so the tapped one is chosen last. */
export function onTextFramePress(editor: PhotobookEditor, page: PageRecord, frameIndex: number) {
  const { edit, getState } = editor;
  edit({ mode: PhotobookEditorMode.TEXT_STYLING, textFrameIndex: frameIndex });
  // The draft starts as the page itself. As long as its texts equal the stored ones, findTypedPage
  // reports that nothing was typed.
  edit({ textTypingPageData: page });
  const { photobookEditor, backgroundUpload } = getState();
  // If the tapped text has no issue, find returns undefined, which also removes the issue of the
  // text tapped before.
  editor.setState({
    currentTextFrameIssue: getPageDesignIssues(
      page,
      photobookEditor.showPostponedIssues,
      backgroundUpload,
    ).find((issue) => issue.frameType === 'text' && issue.frameIndex === frameIndex),
  });
  const { titleText, captionText } = BOTTOM_TRAY_MODES;
  setTrayMode(editor, isCoverSelector(getState()) ? titleText : captionText);
  edit({ mode: PhotobookEditorMode.TEXT_TYPING, textFrameIndex: frameIndex });
}

export const onEditSelectedTextFramePress = ({ edit }: PhotobookEditor) =>
  edit({ mode: PhotobookEditorMode.TEXT_TYPING });

/**
 * A caption that nobody has touched yet begins with the look of the one styled last, but not with its
 * words. The cover's title has a look of its own.
 */
export function applyLastTextFrameSettings(state: RootState, text: TextFrameSettings) {
  const last = state.designStructure.lastTextFrameSettings;
  if (!last || !text.defaultSettings || text.content || isCoverSelector(state)) return text;
  // The words and the mark for default settings are taken off, so that only the rest of the last
  // caption's settings is handed on.
  const { content, defaultContent, defaultSettings, ...look } = last;
  return carryText(text, look);
}

/** The current page with a change of its selected text. Captions stay on the page, and off its photos. */
function changeText(state: RootState, change: Partial<TextFrameSettings>) {
  const { textFrameIndex } = state.photobookEditor;
  const page = pageDataSelector(state);
  // May be missing, when the page has no text at this index yet. Spreading undefined below adds
  // nothing, so the new text then consists of the change alone.
  const text = page?.frameTextMap[textFrameIndex];
  const styled = text && applyLastTextFrameSettings(state, text);
  // The change is spread last and so wins over the remembered look: a new colour replaces the last
  // one, while the other settings stay.
  const changed = updatePageFrameText(page, textFrameIndex, { ...styled, ...change });
  return changed && fitCaption(changed, textFrameIndex);
}

export function updateTextTypingFrameTextMap(
  { edit, getState }: PhotobookEditor,
  change: Partial<TextFrameSettings>,
) {
  // Replaces the whole draft with each change; nothing is dispatched to the design here.
  edit({ textTypingPageData: changeText(getState(), change) });
}

/**
 * Leaving typing and dropping the draft belong together, so that an old draft can't be taken for
 * new typing later.
 */
const endTyping = { mode: PhotobookEditorMode.TEXT_STYLING, textTypingPageData: null };

/** Returns the page with what was typed, or undefined if nothing was. */
function findTypedPage(state: RootState) {
  const { textTypingPageData: typed } = state.photobookEditor;
  const stored = stalePageDataSelector(state);
  // The texts are compared by value, so typing a letter and deleting it again counts as no change.
  if (!typed || !stored || isEqual(typed.frameTextMap, stored.frameTextMap)) return undefined;
  const { frameTextMap, layout } = typed;
  // The first index past the stored texts. With one stored text this is index 1, which is filled
  // only if the draft has gained a text.
  const added = frameTextMap[stored.frameTextMap.length];
  // Only the texts are taken from the draft; everything else comes from the stored page.
  if (!added) return withFields(stored, { frameTextMap });
  // An added text needs the draft's layout too, as that holds its frame. If it is blank or only
  // spaces, the page is left as it was, without an empty frame.
  return added.content?.trim() ? withFields(stored, { frameTextMap, layout }) : undefined;
}

export function applyTextTypingChanges({ dispatch, edit, getState }: PhotobookEditor) {
  // The page has to be read before endTyping clears the draft it is made from.
  const page = findTypedPage(getState());
  const { pageIndex } = getState().photobookEditor;
  if (page) dispatch(setPage(pageIndex, page.type === 'cover' ? fitTitles(page) : page));
  edit(endTyping);
}

export function cancelTextTypingChanges({ edit, getState }: PhotobookEditor) {
  const cancel = () => edit(endTyping);
  // Without changes there is nothing to lose, so typing ends without a question. Otherwise
  // answering no has no handler: the draft stays and typing goes on.
  if (!findTypedPage(getState())) return cancel();
  BMAlert(
    '',
    tr('card_editor.text_editor.cancel_changes_confirmation'),
    [{ text: tr('common.no') }, { text: tr('common.yes'), onPress: cancel }],
    { cancelable: false },
  );
}

/**
 * Null and undefined become an empty string, so callers can pass content that was never set.
 */
export const replaceNewlinesWithSpaces = (text?: string | null) =>
  (text ?? '').replaceAll('\n', ' ');

/** Captions have one line. */
export const cleanCaption = (text: string, maxLength?: number) =>
  replaceNewlinesWithSpaces(removeEmojis(text)).trim().slice(0, maxLength);

export function setCaption({ dispatch, edit, getState }: PhotobookEditor, caption: string) {
  // The draft is dropped before the state is read, so the caption is written onto the page as that
  // later state gives it.
  edit(endTyping);
  const state = getState();
  const { pageIndex } = state.photobookEditor;
  const written = changeText(state, { content: caption });
  // Without a changed page nothing is stored, though typing has ended already.
  if (!written) return;
  const page = tellCaptions(state.designStructure, written, true);
  dispatch(setPage(pageIndex, page));
  // Clearing a caption doesn't dismiss the hint; only one with words does.
  if (caption) dispatch(setTapToAddCaptionHintDismissed());
  if (!hasPhotoCaptions(state.designStructure, page)) return;
  // Where captions belong to photos, the design's own photo list has to follow the page. Photos
  // that aren't on this page are returned unchanged.
  const photos = mapChanged(photosSelector(state), (photo) => {
    const image = page.images.find((shown) => isSamePhoto(shown, photo));
    return image ? withFields(photo, { caption: image.caption }) : photo;
  });
  dispatch(adjustDesign({ photos }));
}

export function updateTextStylingFrameTextMap(
  { dispatch, getState }: PhotobookEditor,
  change: Partial<TextFrameSettings>,
) {
  const { pageIndex, textFrameIndex } = getState().photobookEditor;
  const page = changeText(getState(), change);
  if (!page) return;
  dispatch(setPage(pageIndex, page));
  // The cover's look isn't remembered, just as applyLastTextFrameSettings never gives a remembered
  // look to the cover.
  if (isCoverSelector(getState())) return;
  const text = page.frameTextMap[textFrameIndex]!;
  const fontSize = getChosen(text.adapted?.fontSize, text.fontSize);
  // The whole text is remembered, words included, with its size replaced by the one chosen above.
  // The words are left out when the look is used.
  dispatch(adjustDesign({ lastTextFrameSettings: { ...text, fontSize } }));
}
