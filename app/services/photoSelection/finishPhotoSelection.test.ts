/*
 * Runs the end of photo picking against a real store and checks the design, the book's pool and
 * the navigation that come out of it. Each test opens a design with a selection, finishes for one
 * purpose and compares the result. Navigation is replaced by spies that write to a shared list,
 * reset before each test. Finishing resolves before the photos are necessarily in place, which is
 * why many expectations wait.
 */
import type { NavigationAction } from '@react-navigation/native';
import { waitFor } from '@testing-library/react';
import { Image, Platform } from 'react-native';
import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import { defaultState } from '../../design/structure/record/defaultState';
import { createSampleImage } from '../../design/structure/record/images';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { makeBook, makePhoto } from '../../design/structure/testing/makeBook';
import { openEmptyDesign } from '../../design/structure/testing/openEmptyDesign';
import * as navigation from '../../navigation/NavigationService';
import type { RouteName } from '../../navigation/RouteParams';
import * as alerts from '../../platform/alert';
import { exif } from '../../platform/exif';
import type { PaperFormatRecord } from '../../products/paperFormats';
import * as bookPhotoSelection from '../../state/bookPhotoSelection';
import * as designStructure from '../../state/designStructure';
import { selectPaperFormat, setPaperFormats } from '../../state/paperFormats';
import * as storagePhotoSelection from '../../state/storagePhotoSelection';
import { expectTemplate } from '../design/loading/templateArrival';
import { AddMode } from '../photobook/AddMode';
import { addTitleForCover } from '../photobook/addTitleForCover';
import { settle } from '../testing/fakeTime';
import { openFakeShop } from '../testing/openFakeShop';
import { type FinishOptions, finishPhotoSelection } from './finishPhotoSelection';
import { leavePicker } from './leavePicker';
import type { PickerParams } from './PickerParams';

/**
 * A photo as the picker holds it: no time of selection yet, which the code under test has to set.
 */
const shot = (index: number, fields: Partial<SourcePhoto> = {}): SourcePhoto => ({
  ...makePhoto(index),
  addedToSelectionAt: null,
  ...fields,
});
const urisOf = (photos: SourcePhoto[]) => photos.map(({ image }) => image?.uri);

/**
 * The screens from bottom to top. The spies read it at each call, so a test may change it after
 * the setup.
 */
let stack: RouteName[];
/**
 * Steps in the order they were taken: a screen's name, `back 2` for going back two screens, or the
 * type of an action such as `RESET`.
 */
let went: (string | undefined)[];

function open(design: DesignStructure, selection: SourcePhoto[]) {
  const { store } = openFakeShop(() => 'offline');
  store.dispatch(designStructure.setData(design));
  store.dispatch(storagePhotoSelection.setPhotos(selection));
  const finish = (options: FinishOptions) =>
    store.dispatch(
      finishPhotoSelection(options, (action: NavigationAction) => {
        // Going back carries a count and no name, hence the two forms of entry.
        const { name, count } = (action.payload ?? {}) as { name?: string; count?: number };
        went.push(name ?? `back ${count}`);
      }),
    );
  // A function, because the store replaces its state: an object taken here would miss later
  // changes.
  return { store, finish, design: () => store.getState().designStructure };
}

beforeEach(() => {
  openEmptyDesign();
  stack = ['Home', 'SelectPhotoAlbum', 'SelectPhotos'];
  went = [];
  const routes = () => stack.map((name) => ({ name, key: name }));
  jest.spyOn(navigation, 'getStackRoutes').mockImplementation(routes);
  jest.spyOn(navigation, 'getPrevRouteName').mockImplementation(() => stack.at(-2) ?? '');
  jest.spyOn(navigation, 'getRootRouteName').mockImplementation(() => stack[0] ?? null);
  jest.spyOn(navigation.NavigationService, 'dispatch').mockImplementation((action) => {
    went.push(action?.type);
  });
  jest.spyOn(navigation.NavigationService, 'navigate').mockImplementation((name) => {
    went.push(name);
  });
});
// Also puts back the platform that one of the tests replaces; the tests after it would otherwise
// run as Android.
afterEach(() => jest.restoreAllMocks());

test('one photo for one frame: the page that was there takes it, and keeps what was changed meanwhile', async () => {
  const book = makeBook([1, 2, 1]);
  const { finish, design, store } = open(book, [shot(50)]);
  // The stack is now Home, Editor, SelectPhotoAlbum, SelectPhotos, so the way back to the editor
  // is two screens.
  stack.splice(1, 0, 'Editor');
  await finish({
    params: { purpose: 'framePhoto', returnRoute: 'Editor', pageIndex: 3, photoFrameIndex: 1 },
  });
  // Finishing doesn't wait for the photo to be placed, so this change can fall in between.
  store.dispatch(designStructure.setData({ title: 'Later' }));
  await waitFor(() =>
    expect(design().pages[3]!.images.map(({ uri }) => uri)).toEqual(['photo-1', 'photo-50']),
  );
  // The same object, not an equal one: pages that take no photo must not be rebuilt.
  expect(design().pages[2]).toBe(book.pages[2]);
  expect(design().photos.at(-1)).toMatchObject({
    image: { uri: 'photo-50' },
    addedFromCoverPageEditor: true,
  });
  expect(went).toEqual(['back 2']);

  // With -1 for the page, the design's list has to end up as the selection alone.
  await finish({
    params: { purpose: 'framePhoto', returnRoute: 'Editor', pageIndex: -1, photoFrameIndex: 0 },
  });
  expect(urisOf(design().photos)).toEqual(['photo-50']);
});

test('empty frames are filled with the oldest photos first, and crops stay as they are', async () => {
  const book = makeBook([2, 3]);
  const cropped = { width: 500, height: 375, left: -40, top: -30, rotationAngle: 90 };
  const [first, second] = [book.pages[2]!, book.pages[3]!];
  const empty = createSampleImage();
  // Page 2 has two empty frames. Page 3 has a cropped photo between two empty ones, so that the
  // photo's index has to change when the page is filled.
  const pages = book.pages.with(2, { ...first, images: [empty, empty] }).with(3, {
    ...second,
    images: [empty, second.images[1]!, empty],
    frameImageMap: second.frameImageMap.with(1, { imageIdx: 1, position: cropped }),
  });
  // Chosen as 12, 10, 11, to show that the frames are filled by age even though the mode below
  // asks for the order of selection.
  const { finish, design } = open({ ...book, pages }, [
    ...book.photos,
    ...[12, 10, 11].map((index) => shot(index, { caption: `Day ${index}` })),
  ]);
  await finish({
    addmode: AddMode.SELECTION,
    params: { purpose: 'designPhotos', returnRoute: 'Editor', shouldFillEmptyPages: true },
  });
  // Follows the placements to their images, so a wrong index shows up as a wrong picture.
  const shown = (index: number) => {
    const page = design().pages[index]!;
    return page.frameImageMap.map(({ imageIdx }) => page.images[imageIdx!]!.uri);
  };
  // Three photos for four empty frames: 10 and 11 fill page 2, and 12 goes to page 3, whose last
  // frame keeps a sample.
  expect(shown(2)).toEqual(['photo-10', 'photo-11']);
  expect(design().pages[2]!.frameTextMap[0]!.content).toBe('Day 10 · Day 11');
  expect(shown(3)).toEqual([second.images[1]!.uri, 'photo-12', '']);
  // The crop has moved to the front together with its photo.
  expect(design().pages[3]!.frameImageMap[0]!.position).toEqual(cropped);
  expect(design().pages[0]).toBe(book.pages[0]);
});

test.each<[string, PickerParams]>([
  ['a frame', { purpose: 'framePhoto', returnRoute: 'Editor', pageIndex: 2, photoFrameIndex: 0 }],
  [
    'the empty places',
    { purpose: 'designPhotos', returnRoute: 'Editor', shouldFillEmptyPages: true },
  ],
  ['a new page', { purpose: 'bookPages' }],
])('a photo that Android measured lying down stands upright in %s', async (_place, params) => {
  jest.replaceProperty(Platform, 'OS', 'android');
  // The sides are swapped against what the photo says of itself, as for a picture whose
  // orientation is kept in its EXIF data.
  jest.spyOn(exif, 'getOrientedSize').mockResolvedValue({ width: 3000, height: 4000 });
  const book = makeBook([1, 1]);
  // Gives the first two cases a frame without a photo on page 2.
  const pages = book.pages.with(2, { ...book.pages[2]!, images: [createSampleImage()] });
  const { finish, design } = open({ ...book, pages }, [shot(51), ...book.photos]);
  await finish({ params });
  // Looks through all the pages, as the place of the photo differs from case to case.
  const find = () =>
    design()
      .pages.flatMap(({ images }) => images)
      .find(({ uri }) => uri === 'photo-51');
  await waitFor(() => expect(find()).toMatchObject({ width: 3000, height: 4000 }));
});

test('a book’s pool takes what is chosen, leaves out what is not, and reaches the pages at once if wanted', async () => {
  const book = makeBook([1, 1]);
  // The book holds photos 0 and 1, and the choice is 1 and 2: one stays, one is new and one is
  // given up.
  const { finish, store, design } = open(book, [shot(1), shot(2)]);
  store.dispatch(bookPhotoSelection.setPhotos(book.photos));
  await finish({ params: { purpose: 'bookPhotos' } });
  const pool = () => store.getState().bookPhotoSelection.photos;
  await waitFor(() => expect(urisOf(pool())).toEqual(['photo-1', 'photo-2', 'photo-0']));
  // Photo 0 is kept at the end and marked, not dropped, so the customer can take it in again.
  expect(pool().map(({ excluded }) => excluded)).toEqual([false, false, true]);
  // For `bookPhotos` the pages must stay the very same array; `bookPages`, below, changes them.
  expect(design().pages).toBe(book.pages);

  store.dispatch(storagePhotoSelection.setPhotos([shot(2)]));
  await finish({ params: { purpose: 'bookPages' } });
  const shown = () =>
    design()
      .pages.filter(({ type }) => type === 'inner')
      .flatMap(({ images }) => images.map(({ uri }) => uri));
  await waitFor(() => expect(shown()).toEqual(['photo-2']));
  // Once the pages have followed, the separate pool is emptied.
  expect(pool()).toEqual([]);
});

test('a new book is made from the photos; a design that was opened meanwhile is left alone', async () => {
  const size = { visibleWidth: 203, visibleHeight: 203, bleed: 3 };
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
  // Out of order on purpose: the chronological mode has to bring them to 4, 6, 8.
  const { finish, store, design } = open(makeBook([1]), [shot(8), shot(4), shot(6)]);
  store.dispatch(setPaperFormats({ 7: format }));
  store.dispatch(selectPaperFormat({ productTypeId: 80, paperFormatId: 110 }));
  await finish({ params: { purpose: 'newBook' }, addmode: AddMode.CHRONOLOGICALLY });
  // The title screen is reached while the book has no pages yet.
  expect(design().pages).toEqual([]);
  expect(went).toEqual(['SelectBookTitle']);
  await waitFor(() => expect(design().pages.length).toBeGreaterThan(0));
  expect(design().productTypeId).toBe(80);
  const title = () => design().pages[0]?.frameTextMap[0]?.content;
  // Waits for the finished book. The leading blanks, the flag and one of the two line breaks are
  // expected to go.
  await store.dispatch(addTitleForCover('  Sweden🇸🇪\n\n'));
  expect(title()).toBe('Sweden\n');
  const inner = design().pages.filter(({ type }) => type === 'inner');
  // Three photos make four inner pages here, the last of them without a picture.
  expect(inner.map(({ images }) => images[0]?.uri)).toEqual([
    'photo-4',
    'photo-6',
    'photo-8',
    undefined,
  ]);

  went = [];
  await finish({ params: { purpose: 'newBook', bookTitle: 'Norway' } });
  // With a title known beforehand the title screen is skipped, and the stack is reset before the
  // book opens.
  expect(went).toEqual(['RESET', 'ViewPhotobook']);
  await waitFor(() => expect(title()).toBe('Norway'));

  await finish({ params: { purpose: 'newBook' } });
  // Called while the pages are still being made; the title must not be lost when they arrive.
  await store.dispatch(addTitleForCover('Written while the book is made'));
  expect(title()).toBe('Written while the book is made');

  await finish({ params: { purpose: 'newBook' } });
  // Not awaited yet, so that another design can take the place of the one this title was meant
  // for.
  const naming = store.dispatch(addTitleForCover('Too late'));
  const other = makeBook([3]);
  store.dispatch(designStructure.resetState());
  store.dispatch(designStructure.setData(other));
  await naming;
  expect(design().pages).toEqual(other.pages);
});

test.each([
  ['that comes later', true, ['photo-8']],
  ['that was given up for another design', false, []],
])('photos wait for their template: one %s', async (_, isThere, uris) => {
  const { finish, store, design } = open({ ...makeBook([1]), pages: [], photos: [] }, [shot(8)]);
  // Announces a template on its way; `tell` later says whether it came.
  const tell = expectTemplate();
  // Resolves although the template is still awaited, since placing the photos is not part of the
  // wait.
  await finish({ params: { purpose: 'newDesign' } });
  const { pages } = makeBook([1]);
  const empty = pages.map((page) => ({ ...page, images: [], frameImageMap: [] }));
  store.dispatch(designStructure.setData({ pages: empty, photos: [] }));
  tell(isThere);
  const shown = () => design().pages.flatMap(({ images }) => images.map(({ uri }) => uri));
  // Lets pending work run out first: the empty result of the second case would otherwise hold
  // before anything had happened.
  await settle();
  expect(shown()).toEqual(uris);
});

test('photos whose source doesn’t tell their size are measured, a few at a time', async () => {
  const photos = Array.from({ length: 20 }, (_, index) =>
    shot(index, {
      storageType: 'instagram',
      image: { uri: `i${index}`, originalUri: `i${index}`, width: 1024, height: 1024 },
    }),
  );
  let running = 0;
  let most = 0;
  jest.spyOn(Image, 'getSize').mockImplementation(((
    uri: string,
    done: (width: number, height: number) => void,
    fail: (reason: unknown) => void,
  ) => {
    // Counted up before the comparison, so `most` is the highest number of measurements that ran
    // side by side.
    most = Math.max(most, ++running);
    setTimeout(() => {
      running--;
      if (uri === 'i3') fail(new Error('gone'));
      else done(600, 800);
    }, 1);
  }) as typeof Image.getSize);
  const { finish, store } = open(makeBook([1]), [shot(99), ...photos]);
  await finish({ params: { purpose: 'designPhotos', returnRoute: 'Editor' } });
  const sizes = store.getState().storagePhotoSelection.photos.map(({ image }) => image?.width);
  // Photo 99 is not from Instagram and keeps its 4000, and `i3`, whose picture fails to load,
  // keeps 1024. The other 19 get the measured width.
  expect(sizes).toEqual([4000, 600, 600, 600, 1024, ...Array(16).fill(600)]);
  expect(most).toBeLessThanOrEqual(8);
});

// The last column is the number of new photos that still fit: 102 includes two for the cover, and
// a book of 198 pages has room for 2 more.
test.each([
  ['a new book', () => ({ ...defaultState, productTypeId: 80 }), 'newBook', 200],
  ['a new book that lies flat', () => ({ ...defaultState, productTypeId: 106 }), 'newBook', 102],
  ['a book of 198 pages', () => makeBook(Array(198).fill(1)), 'bookPages', 2],
] as const)('%s: who chose too many photos is told how many fit', (_name, make, purpose, room) => {
  const alert = jest.spyOn(alerts, 'BMAlert').mockImplementation(() => {});
  const design = make();
  // The design's own photos stay chosen, so `added` counts just the new ones.
  const leaveWith = (added: number) => {
    const chosen = Array.from({ length: added }, (_, index) => shot(500 + index));
    const { store } = open(design, [...design.photos, ...chosen]);
    const source = { storageType: 'local', album: null };
    store.dispatch(leavePicker({ params: { purpose }, source, dispatchNavigation: () => {} }));
    return alert.mock.lastCall!;
  };
  // At the limit the question about the order comes up; one photo more brings the alert instead.
  expect(leaveWith(room)[0]).toContain('sort your photos');
  expect(leaveWith(room + 1)[1]).toContain(`more than ${room} photos`);
});
