/*
 * Checks the page editor's operations on text, captions, layouts and photo removal against a real
 * store, without drawing a screen. `open` builds a book, puts the editor on one page and returns
 * readers for the state; each test then calls the operations as the screen would and looks at the
 * state they leave. Only the callbacks towards the screen are mocks, so a test can tell whether
 * the customer was told of a removal.
 */
import { getCaptionFixLayout } from '../../design/structure/pages/getCaptionFixLayout';
import { getImageFrames, getTextFrames } from '../../design/structure/record/frames';
import { makeBook } from '../../design/structure/testing/makeBook';
import { openShopWith } from '../../services/testing/openShopWith';
import * as designStructure from '../../state/designStructure';
import { setPage } from '../../state/designStructure';
import * as photobookEditor from '../../state/photobookEditor';
import { PhotobookEditorMode, PhotobookEditorPageMode } from '../../state/photobookEditor';
import { visiblePagesSelector } from './bookSelectors';
import { onUndone, removePhotoFrameFromPage } from './drag/dragOperations';
import { changePage } from './pages/changePage';
import {
  applyTextTypingChanges,
  cleanCaption,
  onTextFramePress,
  setCaption,
  updateTextStylingFrameTextMap,
  updateTextTypingFrameTextMap,
} from './text/textOperations';
import { isTextFrameOverlapping } from './text/textPlacement';
import { BOTTOM_TRAY_MODES } from './tray/BOTTOM_TRAY_MODES';
import { setTrayMode } from './tray/setTrayMode';
import type { PhotobookEditor } from './usePhotobookEditor';

/** Before the first page that is shown. */
const FIRST = 2;

/**
 * `photosOfPages` has one count for each inner page: [1, 1, 1] fills the indices 2, 3 and 4. Index
 * 0 is the cover.
 */
function open(photosOfPages: number[], pageIndex = FIRST) {
  const { store } = openShopWith({});
  const { dispatch, getState } = store;
  dispatch(designStructure.resetState());
  dispatch(designStructure.setData(makeBook(photosOfPages)));
  const editor: PhotobookEditor = {
    dispatch,
    getState,
    // Edits go to the real store, so operations that read the state back see them at once.
    edit: (change) => dispatch(photobookEditor.setData(change)),
    setState: jest.fn(),
    showBadge: jest.fn(),
    tellRemoved: jest.fn(),
  };
  // Index 0 is falsy and so picks the cover mode.
  const pageMode = pageIndex ? PhotobookEditorPageMode.INNER : PhotobookEditorPageMode.COVER;
  // No text is chosen at first; tests that style a caption set the index to 0 themselves.
  editor.edit({ pageIndex, pageMode, mode: PhotobookEditorMode.DEFAULT, textFrameIndex: -1 });
  // `pageAt` reads the state anew on each call. A page kept in a variable stays as it was, which
  // makes before-and-after comparisons possible.
  return { editor, getState, pageAt: (index: number) => getState().designStructure.pages[index]! };
}

test('the text that was tapped is typed, whichever its tray begins with', () => {
  const { editor, getState, pageAt } = open([1]);
  const page = pageAt(FIRST);
  const frame = page.layout!.frames.find(({ type }) => type === 'text')!;
  // The text frame and its entry are doubled together, as the two lists are matched by index. With
  // two texts on the page, index 0 is a real choice.
  const two = {
    ...page,
    layout: { ...page.layout!, frames: [...page.layout!.frames, frame] },
    frameTextMap: [...page.frameTextMap, ...page.frameTextMap],
  };
  onTextFramePress(editor, two, 0);
  expect(getState().photobookEditor).toMatchObject({
    mode: PhotobookEditorMode.TEXT_TYPING,
    textFrameIndex: 0,
    isPhotosMode: false,
    textTypingPageData: two,
  });
});

test('a cover without a text gets one with the first title, and none when nothing is typed', () => {
  const { editor, getState, pageAt } = open([1], 0);
  const { dispatch } = editor;
  const cover = pageAt(0);
  const frames = getImageFrames(cover);
  // Both the text frames and their entries go; leaving one of them would still count as a text on
  // the cover.
  dispatch(setPage(0, { ...cover, frameTextMap: [], layout: { ...cover.layout, frames } }));
  const untitled = pageAt(0);
  const type = (content: string) => {
    setTrayMode(editor, BOTTOM_TRAY_MODES.titleText);
    expect(getState().photobookEditor.mode).toBe(PhotobookEditorMode.TEXT_TYPING);
    // Empty content skips the update, like a customer who opens the tray and closes it without
    // typing.
    if (content) updateTextTypingFrameTextMap(editor, { content });
    applyTextTypingChanges(editor);
  };
  type('');
  // Compares identity: the cover must not be written at all, not even with equal content. The
  // second round therefore starts from the same untitled cover.
  expect(pageAt(0)).toBe(untitled);
  type('Our summer');
  expect(pageAt(0).frameTextMap).toMatchObject([{ content: 'Our summer' }]);
  expect(getTextFrames(pageAt(0))).toHaveLength(1);
});

test('a caption has the size that was chosen, also when it is one that the page once gave it', () => {
  const { editor, pageAt } = open([1]);
  editor.edit({ textFrameIndex: 0 });
  const getSize = () => pageAt(FIRST).frameTextMap[0]!.fontSize!;
  updateTextStylingFrameTextMap(editor, { fontSize: 40 });
  // Too long for size 40, so the page itself picks a smaller one.
  setCaption(editor, 'A long day at the lake with Anna, Ben, Clara and all the children');
  const given = getSize();
  expect(given).toBeLessThan(40);
  // Another size is chosen in between, so that choosing `given` again is a real change. It must
  // then hold as the customer's choice, though the page once came to the same number by itself.
  updateTextStylingFrameTextMap(editor, { fontSize: given - 1 });
  setCaption(editor, 'The lake');
  updateTextStylingFrameTextMap(editor, { fontSize: given });
  expect(getSize()).toBe(given);
});

test('an untouched caption begins with the look of the one before, and not with its words', () => {
  const { editor, pageAt } = open([1, 1]);
  editor.edit({ textFrameIndex: 0 });
  setCaption(editor, 'At the lake');
  updateTextStylingFrameTextMap(editor, { color: '#123456' });
  // The words are kept with the photo, too, and not just in the text frame.
  expect(pageAt(FIRST).images[0]?.caption).toBe('At the lake');

  changePage(editor, FIRST + 1);
  editor.edit({ textFrameIndex: 0 });
  // Styling comes first here, before any typing. The colour has to come from the page before, the
  // size from this call, and the content has to stay empty.
  updateTextStylingFrameTextMap(editor, { fontSize: 30 });
  expect(pageAt(FIRST + 1).frameTextMap[0]).toMatchObject({
    content: '',
    color: '#123456',
    fontSize: 30,
  });
});

// Ends are trimmed and a line break becomes a space. The emoji goes but the spaces on both sides
// stay, hence the double space; Æ, ø and ™ are kept. Of 120 letters the first 100 remain.
test.each([
  ['  two\nlines ', 'two lines'],
  ['Sommer 🎉 auf Ærø™', 'Sommer  auf Ærø™'],
  ['a'.repeat(120), 'a'.repeat(100)],
])('a caption has one line of a hundred letters: %j', (typed, caption) => {
  expect(cleanCaption(typed, 100)).toBe(caption);
});

// The first text covers 0 to 60 across and 0 to 10 down. At left 61 the other begins past its
// edge; at 50 and 5 they share an area of 10 by 5. A top of 9.5 cuts in by 0.5 and is still let
// pass. The last row has the overlap of the second, but neither text was changed from its default
// settings, so it does not count.
test.each([
  ['beside', { left: 61, top: 0 }, false, false],
  ['across its corner', { left: 50, top: 5 }, false, true],
  ['right below', { left: 0, top: 9.5 }, false, false],
  ['across its corner, both as the layout brought them', { left: 50, top: 5 }, true, false],
])('another text %s', (_name, place, defaultSettings, isOverlapping) => {
  const frame = { type: 'text', left: 0, top: 0, width: 60, height: 10 } as const;
  const { pageAt } = open([1]);
  const page = {
    ...pageAt(FIRST),
    layout: { frames: [frame, { ...frame, ...place }] },
    frameTextMap: [{ defaultSettings: true }, { defaultSettings }],
  };
  expect(isTextFrameOverlapping(page, 0)).toBe(isOverlapping);
});

test.each([
  ['1-full', 1, 'inner-static-layout-1-padding'],
  ['4-full-grid', 4, 'inner-static-layout-4-padding-grid'],
  ['2-full-bars-vertical', 2, 'inner-static-layout-2-padding-bars-vertical'],
  ['fit', 1, 'Normal'],
])('a caption that %s does not show gets its room', (name, photos, fixed) => {
  const { getState, pageAt } = open([photos]);
  // Without frames there is no place for a caption. A "full" layout leads to the "padding" one of
  // the same kind, so 4-full-grid gives 4-padding-grid, while "fit" leads to "Normal".
  const page = { ...pageAt(FIRST), layout: { name: `inner-static-layout-${name}`, frames: [] } };
  const format = getState().designStructure.format!.formatObject;
  expect(getCaptionFixLayout(format, page)?.name).toBe(fixed);
});

test('with its only photo the last page goes, and an undo leads back to it, once', async () => {
  const { editor, getState } = open([1, 1, 1], FIRST + 2);
  const shown = () => visiblePagesSelector(getState()).length;
  await removePhotoFrameFromPage(editor, 0);
  // Three inner pages were there; the emptied one is gone, not just blank.
  expect(shown()).toBe(2);
  expect(editor.tellRemoved).toHaveBeenCalledTimes(1);
  // Index 4 no longer exists, so the editor lands on 3, the last page left.
  changePage(editor, FIRST + 2);
  expect(getState().photobookEditor.pageIndex).toBe(FIRST + 1);

  editor.dispatch(designStructure.undo());
  onUndone(editor);
  expect(getState().photobookEditor.pageIndex).toBe(FIRST + 2);
  // The page to return to is used up by the first undo. A second one must leave the customer on
  // the page chosen since.
  changePage(editor, FIRST);
  onUndone(editor);
  expect(getState().photobookEditor.pageIndex).toBe(FIRST);
});

test.each([
  ['a cover', [1, 1], 0],
  ['a book with a single photo', [1], FIRST],
])('%s keeps its photo, and no undo is offered', async (_name, photosOfPages, pageIndex) => {
  const { editor, getState } = open(photosOfPages, pageIndex);
  const before = getState().designStructure;
  await removePhotoFrameFromPage(editor, 0);
  // The same object, so nothing was written and there is no step to undo.
  expect(getState().designStructure).toBe(before);
  expect(editor.tellRemoved).not.toHaveBeenCalled();
});
