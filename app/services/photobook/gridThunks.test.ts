/*
 * Runs the thunks that change a book's pages against a real store with a shop that is offline. The
 * tests move photos between pages, run into the limits on the number of pages, put one layout on
 * all pages, and start a failed book again. They mostly compare a short string of photo numbers
 * for each inner page, and where a change is refused they check that the state is still the very
 * same object.
 */
import { waitFor } from '@testing-library/react';
import { generatePhotobookLayouts } from '../../design/layouts/generatePhotobookLayouts';
import { getCaption } from '../../design/structure/pages/carryTexts';
import type { DesignStructure, Size } from '../../design/structure/record/DesignStructure';
import { getImageFrames, getImageFramesCount } from '../../design/structure/record/frames';
import { createSampleImage } from '../../design/structure/record/images';
import { replaceAt } from '../../design/structure/record/records';
import { bookFormat, makeBook, makePhoto } from '../../design/structure/testing/makeBook';
import { openEmptyDesign } from '../../design/structure/testing/openEmptyDesign';
import * as alerts from '../../platform/alert';
import type { PaperFormatRecord } from '../../products/paperFormats';
import * as designStructure from '../../state/designStructure';
import { selectPaperFormat, setPaperFormats } from '../../state/paperFormats';
import * as photobookEditor from '../../state/photobookEditor';
import * as storagePhotoSelection from '../../state/storagePhotoSelection';
import { applyLayoutToPage } from '../design/layoutThunks';
import { openFakeShop } from '../testing/openFakeShop';
import { addTitleForCover } from './addTitleForCover';
import { applyLayoutToAllExistingPagesAction } from './applyLayoutToAllPages';
import { addBookPage, movePhotoBetweenPages, movePhotoToPage, removeFromBook } from './gridThunks';
import { isLatestBookOpened, startBook, startLatestBookAgain } from './startBook';

beforeEach(openEmptyDesign);
afterEach(() => jest.restoreAllMocks());

/**
 * Puts the design into a fresh store and silences the alerts, so that their texts can be checked.
 * In the string from shown, "01 2" means photos 0 and 1 on one page and photo 2 on the next; pages
 * without a layout don't appear.
 */
function open(design: DesignStructure) {
  const { store } = openFakeShop(() => 'offline');
  store.dispatch(designStructure.setData(design));
  const alert = jest.spyOn(alerts, 'BMAlert').mockImplementation(() => {});
  /** The photos of each inner page; "-" for a page that waits for some. */
  const shown = () =>
    store
      .getState()
      .designStructure.pages.filter(({ type, layout }) => type === 'inner' && layout)
      .map(({ images }) => images.map(({ uri }) => uri?.replace('photo-', '') || '-').join(''))
      .join(' ');
  return { store, alert, shown };
}

// Columns: the page the photo leaves, the page it goes in front of, and the outcome. Two covers
// come first, so photo 0 is on page 2 and photo 3 on page 5. The target counts in the old book:
// photo 0 moved to 5 lands in front of photo 3. A number past the end, such as 99, means the last
// place.
test.each([
  ['before all others', 5, 1, '3 0 1 2 4 5'],
  ['between two rows', 2, 5, '1 2 0 3 4 5'],
  ['after the last one', 2, 99, '1 2 3 4 5 0'],
  ['after the last one, where it is', 7, 99, '0 1 2 3 4 5'],
])('a photo gets a page %s', async (_, from, next, expected) => {
  const { store, shown } = open(makeBook([1, 1, 1, 1, 1, 1]));
  await store.dispatch(movePhotoBetweenPages(from, 0, next));
  expect(shown()).toBe(expected);
});

test('a full book says so, and one that needs the shop says when there is none', async () => {
  const full = open(makeBook(Array.from({ length: 200 }, () => 1)));
  expect(await full.store.dispatch(addBookPage(5))).toBe(false);
  expect(full.alert.mock.calls[0]![0]).toContain('200');
  // Without this the second spy would still hold the alert of the full book, and the count below
  // would be 4 instead of 3.
  jest.restoreAllMocks();

  // This book needs a page from the shop for each of the three changes, and the shop is offline.
  const flat = open({ ...makeBook([2, 1]), productTypeId: 106, encPublicDesignId: 'flat' });
  const before = flat.store.getState().designStructure;
  expect(await flat.store.dispatch(addBookPage(3))).toBe(false);
  expect(await flat.store.dispatch(removeFromBook(2, -1))).toBe(false);
  expect(await flat.store.dispatch(movePhotoToPage(3, 0, 2))).toBe(false);
  expect(flat.alert).toHaveBeenCalledTimes(3);
  // Identity, not equality: a failed change must not even put an equal copy into the state.
  expect(flat.store.getState().designStructure).toBe(before);
});

test('an empty spread that a layflat book needs stays, and the customer is told why', async () => {
  const book = makeBook(Array(16).fill(2));
  // Drops the covers and any blank inner page, which leaves the 16 spreads with two photos each.
  const filled = book.pages.filter(({ layout, type }) => layout && type === 'inner');
  const empty = { ...filled[0]!, images: [createSampleImage()], frameTextMap: [] };
  // One cover and 16 filled spreads come first, so the empty spread has index 17.
  const pages = [book.pages[0]!, ...filled, empty, book.pages.at(-1)!];
  // 17 spreads count as 2 × 16 = 32 pages. Without the empty one there would be 30, which is no
  // multiple of 4.
  const pageCountLimit = { min: 26, max: 130, increment: 4 };
  const { store, alert } = open({ ...book, pages, productTypeId: 106, pageCountLimit });
  const before = store.getState().designStructure;
  expect(await store.dispatch(removeFromBook(17, -1))).toBe(false);
  expect(alert.mock.lastCall![0]).toContain('32 pages. You can add 2 more pages');
  expect(store.getState().designStructure).toBe(before);
});

test('one layout for all pages: photos in their order, turned as they were, with the first caption', () => {
  const book = makeBook([1, 1, 2, 1, 1, 1, 1, 1, 1]);
  const [turned, written] = [book.pages[2]!, book.pages[3]!];
  // Larger than the frame needs and turned, so that a position merely reset to its default would
  // show up below.
  const position = { left: -40, top: -20, width: 400, height: 300, rotationAngle: 90 };
  const caption = written.frameTextMap.map((text) => ({ ...text, content: 'At the lake' }));
  const withTurn = { ...turned, frameImageMap: [{ ...turned.frameImageMap[0]!, position }] };
  // Page 2 holds photo 0 with its turn and page 3 holds photo 1 with its caption; both photos end
  // up on the same new page.
  const pages = replaceAt(replaceAt(book.pages, 2, withTurn), 3, {
    ...written,
    frameTextMap: caption,
  });
  const { store, shown } = open({ ...book, pages });
  const layout = generatePhotobookLayouts(bookFormat.formatObject, 'inner').find(
    (each) => getImageFramesCount(each) === 4,
  )!;
  store.dispatch(applyLayoutToAllExistingPagesAction(layout));
  // Ten photos at four to a page: 4 + 4 + 2.
  expect(shown()).toBe('0123 4567 89');
  const { pages: changed, defaultLayout } = store.getState().designStructure;
  // Three of these eight pages hold photos; the others are covers or have no layout.
  expect(changed).toHaveLength(8);
  expect([changed[0], changed[1]]).toEqual([pages[0], pages[1]]);
  // Also zoomed in as it was.
  const [frame] = getImageFrames(changed[2]);
  const shownNow = changed[2]!.frameImageMap[0]!.position!;
  expect(shownNow.rotationAngle).toBe(90);
  // How far the photo exceeds its frame, on the tighter side: 400 × 300 in a frame of 200 × 200
  // gives the smaller of 2 and 1.5. As the new frame has another size, comparing plain widths
  // would not work.
  const zoomOf = (photo: Size, { width, height }: Size) =>
    Math.min(photo.width / width, photo.height / height);
  expect(zoomOf(shownNow, frame!)).toBeCloseTo(zoomOf(position, getImageFrames(turned)[0]!));
  // The caption was written for photo 1, on the old page 3, and has moved along with it.
  expect(getCaption(changed[2]!)).toBe('At the lake');
  expect(defaultLayout).toEqual(layout);
});

// Photos 0 to 3 start on page 2, photo 4 on page 3 and photo 5 on page 4.
test('a layout for all pages keeps what its own page held, its captions and pages of words', () => {
  const { store, alert, shown } = open(makeBook([4, 1, 1]));
  const { dispatch, getState } = store;
  const layouts = generatePhotobookLayouts(bookFormat.formatObject, 'inner');
  const layoutFor = (photos: number) =>
    layouts.find((layout) => getImageFramesCount(layout) === photos)!;
  dispatch(designStructure.setTextFieldContent(3, 0, 'Anna'));
  dispatch(designStructure.setTextFieldContent(4, 0, 'Ben'));
  dispatch(photobookEditor.setData({ pageIndex: 2 }));
  dispatch(applyLayoutToPage(2, layoutFor(1)));
  // The layout for one photo hides photos 1 to 3, but the page must not forget them.
  expect(shown()).toBe('0 4 5');
  expect(dispatch(applyLayoutToAllExistingPagesAction(layoutFor(2)))).toBe(true);
  // The hidden photos are back: six photos, two to a page.
  expect(shown()).toBe('01 23 45');
  // Page 4 now shows photos 4 and 5, so it carries the captions of both.
  expect(getCaption(getState().designStructure.pages[4]!)).toBe('Anna · Ben');
  // A single undo goes back beyond both layouts, to the page with its four photos.
  dispatch(designStructure.undo());
  expect(shown()).toBe('0123 4 5');

  dispatch(applyLayoutToAllExistingPagesAction(layoutFor(2)));
  dispatch(applyLayoutToAllExistingPagesAction(layoutFor(1)));
  const captions = getState()
    .designStructure.pages.slice(2, 8)
    .map((page) => getCaption(page));
  // With one photo a page again, the joined caption is split, and both names return to the pages
  // of photos 4 and 5, the last two of six.
  expect(captions.map((caption) => caption ?? '')).toEqual(['', '', '', '', 'Anna', 'Ben']);
  expect(alert).not.toHaveBeenCalled();
});

// 120 pages with two photos make 240 photos, while a book has room for 200 pages; at one photo a
// page 40 would be left over.
test('a layout that would make the book too long changes nothing, and says for how many it has room', () => {
  const { store, alert } = open(makeBook(Array.from({ length: 120 }, () => 2)));
  const [layout] = generatePhotobookLayouts(bookFormat.formatObject, 'inner');
  const { pages } = store.getState().designStructure;
  expect(store.dispatch(applyLayoutToAllExistingPagesAction(layout!))).toBe(false);
  expect(alert.mock.calls[0]![0]).toContain('200 of 240');
  // The same array as before, so the refusal came before any page was written.
  expect(store.getState().designStructure.pages).toBe(pages);
});

// The first attempt fails for want of a format. The title is written after that start, so the
// second attempt has to pick it up rather than repeat the old options.
test('a book that could not be made is made once more, with the title that was written meanwhile', async () => {
  const { store } = openFakeShop(() => 'offline');
  store.dispatch(storagePhotoSelection.setPhotos([makePhoto(1)]));
  // No format is chosen yet.
  store.dispatch(startBook({})).catch(() => {});
  await store.dispatch(addTitleForCover('Norway'));
  // Waits for the failed attempt to end; otherwise the retry below could overlap with it.
  expect(await isLatestBookOpened()).toBe(false);

  const size = { visibleWidth: 200, visibleHeight: 200, bleed: 3 };
  const format = {
    ...size,
    coverPage: size,
    innerPage: size,
    name: 'Medium',
    productId: 7,
    productTypeId: 80,
    paperFormatId: 110,
    categoryId: 55,
    encPublicDesignId: 'template',
  } as PaperFormatRecord;
  // The record is stored under its product id, but chosen by product type and paper format.
  store.dispatch(setPaperFormats({ 7: format }));
  store.dispatch(selectPaperFormat({ productTypeId: 80, paperFormatId: 110 }));
  store.dispatch(startLatestBookAgain());
  // Reads the state anew at each call, as the book has no pages until the second attempt is done.
  // Nothing awaits that attempt directly, hence the waitFor.
  const cover = () => store.getState().designStructure.pages[0];
  await waitFor(() => expect(cover()?.frameTextMap[0]?.content).toBe('Norway'));
});
