/*
 * Tests the page editor's copies of pages: that they leave the editor once written back to the
 * design, and that its reducer returns the same state object when an action changes nothing.
 */
import { makeBook } from '../../design/structure/testing/makeBook';
import * as designStructure from '../../state/designStructure';
import { pageEditorReducer, setFrameTextContent, setPageData } from '../../state/pageEditor';
import { openFakeShop } from '../testing/openFakeShop';
import { editPage, savePages } from './pageEditorThunks';

test('a page that was written back is not written again over later changes', () => {
  const { store } = openFakeShop(() => 'offline');
  const book = makeBook([1, 2]);
  store.dispatch(designStructure.setData(book));
  store.dispatch(editPage(2));
  store.dispatch(savePages());
  // The design changes behind the editor's back. Had the first save kept its copy of page 2, the
  // second save would write it over this colour.
  store.dispatch(designStructure.setPage(2, { ...book.pages[2]!, backgroundColor: '#123456' }));
  store.dispatch(editPage(3));
  store.dispatch(savePages());
  expect(store.getState().designStructure.pages[2]!.backgroundColor).toBe('#123456');
});

test('what changes nothing leaves the state as it is', () => {
  const page = makeBook([1]).pages[2]!;
  const state = pageEditorReducer(undefined, setPageData({ pageNumber: 2, pageData: page }));
  const type = 'pageEditor/SET_FRAME_TEXT_HORIZONTAL_ALIGNMENT';
  const payload = { pageNumber: 2, textFrameIndex: 0, horizontalAlignment: '' };
  // Asks for the same object; an equal copy would fail. Below, page 5 was never loaded into the
  // editor.
  expect(pageEditorReducer(state, { type, payload })).toBe(state);
  expect(pageEditorReducer(state, setFrameTextContent(5, 0, 'No such page'))).toBe(state);
});
