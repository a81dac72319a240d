/*
 * Tests how books are made from photos and changed afterwards, mostly for layflat books, with a
 * fake shop that serves designs from the real catalogue. Most checks read the pages through
 * shownIn, which reduces a book to the photo addresses on each inner page. The later tests use
 * flipbooks from makeBook for merging and for the limit of pages, and the last one follows a
 * failing change through the store.
 */
import { DESIGNS } from '../../../shop/catalogue/designs/designs';
import { getPublicSpreadDesign } from '../../../shop/catalogue/getPublicDesign';
import { filterInnerPages } from '../../design/formats/shortKey/photoDates';
import { isTextFrameOutsidePrintSafetyArea } from '../../design/structure/issues/frameIssues';
import { countInnerPages } from '../../design/structure/pages/countInnerPages';
import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import { getTextFrames } from '../../design/structure/record/frames';
import { makeBook, makePhoto } from '../../design/structure/testing/makeBook';
import { openEmptyDesign } from '../../design/structure/testing/openEmptyDesign';
import * as alerts from '../../platform/alert';
import type { PaperFormatRecord } from '../../products/paperFormats';
import * as bookPhotoSelection from '../../state/bookPhotoSelection';
import * as designStructure from '../../state/designStructure';
import { openShopWith } from '../testing/openShopWith';
import { addTitleForCover } from './addTitleForCover';
import { applyPhotos } from './bookPhotoThunks';
import { createLayflatBookFromPhotos, fitPageCountToLimit } from './createLayflatBookFromPhotos';
import { mergePhotosIntoBookPages } from './mergePhotosIntoBookPages';

const layflat = DESIGNS.find(({ product }) => product.productTypeId === 106)!;
const format = {
  ...layflat.product,
  encPublicDesignId: layflat.id,
  name: 'Layflat',
} as unknown as PaperFormatRecord;

const openShop = () =>
  openShopWith({
    // The page count of the request decides the size of the design, 28 if none is given. An
    // unknown design gets an empty reply.
    publicDesignGetV3: ({ query }) =>
      getPublicSpreadDesign(
        query.encPublicDesignId!,
        { origin: 'http://localhost', locale: 'en-XX' },
        Number(query.pageCount ?? 28),
      ) ?? {},
    paperFormat: () => ({ items: [format] }),
  });

beforeEach(openEmptyDesign);
// Spies on the alert must go, or calls from one test would count in the next.
afterEach(() => jest.restoreAllMocks());

/**
 * Sample pictures and images without an address are dropped, so a page to be filled later shows up
 * as an empty list.
 */
const shownIn = ({ pages }: Pick<DesignStructure, 'pages'>) =>
  filterInnerPages(pages).map(({ images }) =>
    images.flatMap(({ uri, isSample }) => (isSample || !uri ? [] : uri)),
  );

const shotsFrom = (first: number, count: number) =>
  Array.from({ length: count }, (_, index) => makePhoto(first + index));

test('a book that lies flat has two photos a page, and as many pages as can be printed', async () => {
  openShop();
  // Out of order on purpose: the pages are expected sorted, from photo-0 on, while the book's own
  // list keeps this order.
  const photos = [6, 2, 0, 5, 1, 4, 3].map(makePhoto);
  const book = await createLayflatBookFromPhotos(photos, format, { coverTitle: '  Norway\n\n\n' });
  expect(book.pages[0]!.images.map(({ uri }) => uri)).toContain('photo-0');
  // The spaces in front go, and of three line breaks one stays.
  expect(book.pages[0]!.frameTextMap.at(-1)!.content).toBe('Norway\n');
  expect(shownIn(book).slice(0, 4)).toEqual([
    ['photo-0', 'photo-1'],
    ['photo-2', 'photo-3'],
    ['photo-4', 'photo-5'],
    ['photo-6'],
  ]);
  expect(book.photos.map(({ image }) => image?.uri)).toEqual(photos.map(({ image }) => image?.uri));
  expect(countInnerPages(book.pages)).toBe(8);

  // Without sorting, the first spread takes the first two as given, 6 and 2.
  const chosen = await createLayflatBookFromPhotos(photos, format, { sortPhotos: false });
  expect(shownIn(chosen)[0]).toEqual(['photo-6', 'photo-2']);
  const limit = { min: 28, max: 100, increment: 4 };
  // 10 is raised to the minimum of 28; 44 is 28 plus four steps of 4 and stays; 45 goes up to the
  // next step, 48; 150 is cut to 100.
  expect([10, 44, 45, 150].map((count) => fitPageCountToLimit(count, limit))).toEqual([
    28, 44, 48, 100,
  ]);

  // makeBook supplies the fields of a design that the new book may lack; the book's own fields
  // win.
  const design = { ...makeBook([1]), ...book, productTypeId: 106 } as DesignStructure;
  const changed = await mergePhotosIntoBookPages(design, [
    { ...photos[2]!, excluded: true },
    ...photos.filter((_photo, index) => index !== 2),
    makePhoto(7),
  ]);
  // The photo at index 2 is photo-0. Its neighbour stays alone on the spread, and photo-7 gets a
  // new one although photo-6 has space beside it: spreads with photos are not rearranged.
  expect(shownIn(changed).slice(0, 5)).toEqual([
    ['photo-1'],
    ['photo-2', 'photo-3'],
    ['photo-4', 'photo-5'],
    ['photo-6'],
    ['photo-7'],
  ]);
});

test('the cover of a book that lies flat gets one text for its title', async () => {
  const { store } = openShop();
  const book = await createLayflatBookFromPhotos([makePhoto(0)], format);
  store.dispatch(designStructure.setData({ ...book, productTypeId: 106 }));
  // The second title must replace the first, not add another text frame.
  for (const title of ['Norway', 'Sweden']) {
    await store.dispatch(addTitleForCover(title));
    const [cover] = store.getState().designStructure.pages;
    expect(cover!.frameTextMap.map(({ content }) => content)).toEqual([title]);
  }
});

test('a long title of a book that lies flat stands on its cover as a whole', async () => {
  const { store } = openShop();
  const title = 'Our summer in Norway with Grandma and Grandpa';
  const book = await createLayflatBookFromPhotos([makePhoto(0)], format, { coverTitle: title });
  store.dispatch(designStructure.setData({ ...book, productTypeId: 106 }));
  await store.dispatch(addTitleForCover(title));
  // The title can come in while the book is made or be added later; both covers have to pass.
  for (const cover of [book.pages[0]!, store.getState().designStructure.pages[0]!]) {
    const [frame] = getTextFrames(cover);
    // Three lines of 45 points.
    expect(frame!.height).toBeGreaterThan(64);
    expect(frame!.height).toBeLessThan(68);
    expect(isTextFrameOutsidePrintSafetyArea(cover, 0)).toBe(false);
  }
});

test('photos leave all their pages, and new ones come after the others', async () => {
  // Photo 0 stands alone, 1 and 2 share a page, and 3 stands alone.
  const book = makeBook([1, 2, 1]);
  const [first, second, ...rest] = book.photos;
  const changed = await mergePhotosIntoBookPages(book, [
    { ...first!, excluded: true },
    { ...second!, excluded: true },
    ...rest,
    makePhoto(10),
  ]);
  // The page of photo-0 goes, while photo-2 keeps the page it shared. A blank page brings the
  // three filled ones to four.
  expect(shownIn(changed)).toEqual([['photo-2'], ['photo-3'], ['photo-10'], []]);
  expect(changed.pages[0]).toBe(book.pages[0]);
  expect(changed.photos.map(({ image, excluded }) => [image?.uri, excluded])).toEqual([
    ['photo-2', false],
    ['photo-3', false],
    ['photo-10', false],
    ['photo-0', true],
    ['photo-1', true],
  ]);
  // The excluded photos are known and shown nowhere, and the others have their pages, so the same
  // object comes back.
  expect(await mergePhotosIntoBookPages(changed, changed.photos)).toBe(changed);
});

test('a book that is full says how many photos found a page', async () => {
  const alert = jest.spyOn(alerts, 'BMAlert').mockImplementation(() => {});
  const book = makeBook(Array(194).fill(1));
  // Numbers from 300 on can't coincide with the book's own photos, which would count as included
  // already.
  const add = (count: number) =>
    mergePhotosIntoBookPages(book, [...book.photos, ...shotsFrom(300, count)]);
  // 194 and 6 make exactly 200, which fits without a word. With 10 the book stays at 200, and four
  // photos are left over.
  expect(shownIn(await add(6))).toHaveLength(200);
  expect(alert).not.toHaveBeenCalled();
  expect(shownIn(await add(10))).toHaveLength(200);
  // The alert's first argument is its title; the text is the second.
  expect(alert.mock.calls[0]![1]).toContain('only 6 photos');
});

test('when the change fails, pages that were cleared come back, and the choice stays', async () => {
  const alert = jest.spyOn(alerts, 'BMAlert').mockImplementation(() => {});
  const { store } = openShopWith({});
  // The fake shop has no answers set up, so the template for this layflat book can't be had and
  // the change fails.
  const book = { ...makeBook([1, 1]), productTypeId: 106, encPublicDesignId: 'gone' };
  store.dispatch(designStructure.setData(book));
  const [first, ...rest] = book.photos;
  const chosen = [{ ...first!, excluded: true }, ...rest];
  store.dispatch(bookPhotoSelection.setPhotos(chosen));
  // Not awaited at once, so that the next line can see the pages cleared while the change is under
  // way.
  const change = store.dispatch(applyPhotos());
  expect(store.getState().designStructure.pages).toEqual([]);
  expect(await change).toBe(false);
  expect(store.getState().designStructure.pages).toEqual(book.pages);
  // The choice is kept as it was, so the customer can try again without choosing anew.
  expect(store.getState().bookPhotoSelection.photos).toEqual(chosen);
  expect(alert).toHaveBeenCalledTimes(1);
});
