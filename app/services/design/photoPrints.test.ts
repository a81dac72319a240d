/*
 * Runs the photo print thunks on a store and checks the pages they leave behind. The tests share a
 * helper that opens four prints, one photo on each, and returns functions that read the state anew
 * at every call.
 */
import { makeBook, makePhoto } from '../../design/structure/testing/makeBook';
import * as designStructure from '../../state/designStructure';
import { currentPageIndexSelector } from '../../state/editorSelectors';
import { openShopWith } from '../testing/openShopWith';
import {
  applyPhotosToPrints,
  duplicatePage,
  setUpPhotoPrints,
  stepPrintLayout,
} from './photoPrints';

/** As a template comes: without a format, and its first and last pages taken for covers. */
function openPrints() {
  const { store } = openShopWith({});
  const book = makeBook([1, 1, 1, 1]);
  // These four pages carry photo-0 to photo-3, so at the start the index of a print is also the
  // number of its photo.
  const pages = book.pages.slice(2, 6).map((page) => ({ ...page, type: 'cover' as const }));
  // With no format in the state, the set-up has to take one from the first page. Stepping and
  // applying photos both return early while there is none.
  store.dispatch(designStructure.setData({ ...book, pages, format: null }));
  store.dispatch(setUpPhotoPrints());
  const design = () => store.getState().designStructure;
  const shown = () => design().pages.map(({ images }) => images.map(({ uri }) => uri).join());
  return { store, design, shown };
}

test('each print steps through the layouts by itself, and is then the current one', () => {
  const { store, design } = openPrints();
  const names = () => design().pages.map(({ layout }) => layout?.name);
  const before = names();
  store.dispatch(stepPrintLayout(3, 1));
  expect(names()).not.toEqual(before);
  expect(names().slice(0, 3)).toEqual(before.slice(0, 3));
  expect(currentPageIndexSelector(store.getState())).toBe(3);
  store.dispatch(stepPrintLayout(3, -1));
  expect(names()[3]).toBe(before[3]);
});

test('a print is had once more, right after it', () => {
  const { store, design, shown } = openPrints();
  store.dispatch(duplicatePage(3));
  // No page stands at index 9, so this changes nothing: four prints and one copy make five.
  store.dispatch(duplicatePage(9));
  expect(shown()).toEqual(['photo-0', 'photo-1', 'photo-2', 'photo-3', 'photo-3']);
  expect(new Set(design().pages.map(({ uuid }) => uuid)).size).toBe(5);
});

test('prints follow the choice of photos, and the others stay as they were made', () => {
  const { store, design, shown } = openPrints();
  store.dispatch(stepPrintLayout(2, 1));
  const kept = design().pages[2];
  // Photo 1 is excluded and loses its print, photos 0, 2 and 3 have theirs already, and photo 7
  // gets a new one at the end. The print of photo 2 thereby moves from index 2 to 1 and must still
  // be the same object.
  const photos = [0, 1, 2, 3, 7].map((index) => ({ ...makePhoto(index), excluded: index === 1 }));
  store.dispatch(applyPhotosToPrints(photos));
  expect(shown()).toEqual(['photo-0', 'photo-2', 'photo-3', 'photo-7']);
  expect(design().pages[1]).toBe(kept);
});
