/*
 * Builds photobooks from generated photos and checks the order of the pages, the choice of cover
 * photo, the title, the logo on the back and the sharing of layouts. The last test covers the way
 * back, where newly supplied photos are merged into pages that already hold images. Several
 * expectations compare object identity, because pages share layouts and untouched pages are passed
 * on as they are.
 */
import type { DesignFormat, DesignImage, PageRecord } from '../structure/record/DesignStructure';
import { photosToDesignImages } from '../structure/record/images';
import { bookFormat, makePhoto } from '../structure/testing/makeBook';
import { openEmptyDesign } from '../structure/testing/openEmptyDesign';
import { buildPhotobookPages, pickCoverPhoto, sortPhotosByDate } from './buildPhotobookPages';
import { mergeInputPhotosIntoPages } from './mergeInputPhotosIntoPages';

// Runs while the module loads, before the first test.
openEmptyDesign();

const imagesOf = (count: number) =>
  photosToDesignImages(Array.from({ length: count }, (_, index) => makePhoto(index)));
const innerPagesOf = (pages: PageRecord[]) => pages.filter(({ type }) => type === 'inner');

// Inner pages come in pairs, so 5 photos make 6 pages, and they stop at 200, so 250 photos do not
// all get one.
test.each([
  [5, 6],
  [6, 6],
  [0, 0],
  [250, 200],
])('%i photos make %i inner pages between two covers each', (photos, innerPages) => {
  const pages = buildPhotobookPages(imagesOf(photos), bookFormat, 'Our year');
  expect(pages.map(({ type }) => type)).toEqual([
    'cover',
    'cover',
    ...Array(innerPages).fill('inner'),
    'cover',
    'cover',
  ]);
  expect(new Set(pages.map(({ uuid }) => uuid)).size).toBe(pages.length);
  // Only the page that evens out an odd count has no layout.
  expect(innerPagesOf(pages).filter(({ layout }) => !layout)).toHaveLength(photos === 5 ? 1 : 0);
});

// The list is reversed, so photo-0 stands last and can reach the cover only by sorting. With false
// as the fourth argument the given order holds, and photo-3 is taken.
test('the cover shows the earliest photo and the title', () => {
  const images = imagesOf(4).reverse();
  const [cover] = buildPhotobookPages(images, bookFormat, 'Our year');
  expect(cover).toMatchObject({
    images: [{ uri: 'photo-0', isLocked: true }],
    frameTextMap: [{ content: 'Our year' }],
    isTitleShownOnSpine: true,
    isDateRangeShownOnSpine: false,
  });
  const [unsorted] = buildPhotobookPages(images, bookFormat, '', false);
  expect(unsorted!.images[0]!.uri).toBe('photo-3');
  const [blank] = buildPhotobookPages([], bookFormat, 'Soon');
  expect(blank).toMatchObject({
    images: [{ isSample: true }],
    frameTextMap: [{ content: 'Soon' }],
  });
});

test('photos without a date come first', () => {
  const dated = (day: number): DesignImage => ({ theDate: new Date(Date.UTC(2023, 4, day)) });
  const [third, first, none] = [dated(3), dated(1), { theDate: null }];
  expect(sortPhotosByDate([third, first, none])).toEqual([none, first, third]);
  // Descending order is the exact reverse, so the undated photo moves to the end.
  expect(sortPhotosByDate([none, first, third], true)).toEqual([third, first, none]);
});

test('a photo without a size is no cover photo while there is another', () => {
  const layout = buildPhotobookPages(imagesOf(1), bookFormat)[0]!.layout;
  const [photo, unknown] = [{ uri: 'a', width: 4000, height: 3000 }, { uri: 'b' }];
  expect(pickCoverPhoto([unknown, photo], layout)).toBe(photo);
  // Being without a size only ranks a photo lower; alone, it is still picked. Null is left for an
  // empty list.
  expect(pickCoverPhoto([unknown], layout)).toBe(unknown);
  expect(pickCoverPhoto([], layout)).toBeNull();
});

test('the back carries the logo in place of the photo', () => {
  const backOf = (format: DesignFormat) => buildPhotobookPages(imagesOf(2), format).at(-1)!;
  expect(backOf(bookFormat).foregroundImages).toEqual([]);
  const bmLogoElementData = { t: 'image', n: 'logo', v: '/logo.png', ifg: 1, w: 10, h: 5 };
  // Copies both levels, since the other tests use the same bookFormat.
  const format = { ...bookFormat, formatObject: { ...bookFormat.formatObject, bmLogoElementData } };
  expect(backOf(format).foregroundImages).toMatchObject([
    { name: 'logo', frame: { left: 3, top: 0, width: 203, height: 206 } },
  ]);
});

test('a book of 200 photos has one layout for each shape of photo', () => {
  const pages = innerPagesOf(buildPhotobookPages(imagesOf(200), bookFormat));
  expect(pages).toHaveLength(200);
  // A Set compares by identity, so this counts layout objects: 200 pages share two. Shared frames
  // have to be frozen, or a change on one page would show on the others.
  expect(new Set(pages.map(({ layout }) => layout)).size).toBe(2);
  expect(Object.isFrozen(pages[0]!.layout!.frames[0])).toBe(true);
});

test('photos refresh their images on the pages, which keep what only they know', () => {
  const stored = [
    { spi: 'a', uri: 'old', isLocked: false, caption: 'Paris' },
    { uri: 'other' },
    { uri: 'star', addonId: 7 },
  ];
  const pages = [{ images: stored }, { images: [{ uri: 'mine' }] }] as PageRecord[];
  const merged = mergeInputPhotosIntoPages(pages, [
    { sourcePhotoId: 'a', image: { uri: 'new' }, isLocked: true, pid: 12 },
    { type: 'addon', addonId: 7, image: { uri: 'big star' } },
    { storageType: 'local' },
  ]);
  // The first photo matches by sourcePhotoId against spi, the second by addonId. The new uri and
  // pid are taken over, but the stored isLocked false stands against the incoming true. The third
  // photo has neither key and changes nothing.
  expect(merged[0]!.images).toMatchObject([
    { spi: 'a', uri: 'new', isLocked: false, caption: 'Paris', pid: 12 },
    { uri: 'other' },
    { uri: 'big star' },
  ]);
  // A page without a match is returned as the same object.
  expect(merged[1]).toBe(pages[1]);
});
