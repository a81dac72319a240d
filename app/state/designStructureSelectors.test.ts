/*
 * Builds root states around small designs and reads them through the selectors: where photos are
 * shown, what uploads add to pages, which page is current and whether the shop is up to date.
 * States come from the root reducer, so slices that a test doesn't set have their starting values.
 * Two tests compare by reference, since an unchanged photo or page has to stay the same record;
 * they must pass on the same source records, which key the caches.
 */
import type {
  DesignImage,
  DesignStructure,
  PageRecord,
} from '../design/structure/record/DesignStructure';
import { defaultState as emptyDesign } from '../design/structure/record/defaultState';
import { getUploadImageSize, makeUploadKey } from '../design/structure/record/uploadSize';
import { makeBook, makePhoto } from '../design/structure/testing/makeBook';
import { openEmptyDesign } from '../design/structure/testing/openEmptyDesign';
import { backgroundUploadReducer, type UploadTask } from './backgroundUpload';
import {
  excludedPhotosSelector,
  getFamilyMemberNames,
  includedPhotosSelector,
  isDesignSyncedWithBackendSelector,
  pagesWithUploadedImageDataSelector,
} from './designStructureSelectors';
import { setHideUsedPhotos, setPartialState } from './editor';
import { currentPageIndexSelector, sortedPhotosSelector } from './editorSelectors';
import { rootReducer } from './rootReducer';
import type { RootState } from './types';

const empty = rootReducer(undefined, { type: 'start' });
const withDesign = (design: Partial<DesignStructure>): RootState => ({
  ...empty,
  designStructure: { ...emptyDesign, ...design },
});
const uris = (photos: { image?: { uri?: string | null } }[]) =>
  photos.map(({ image }) => image?.uri);

beforeEach(openEmptyDesign);

describe('photos of a design', () => {
  const image = (fields: DesignImage, type: PageRecord['type'] = 'inner') =>
    ({ type, images: [fields], frameImageMap: [] }) as unknown as PageRecord;

  // The number is the page index expected, with −1 for a photo that no inner page shows. The photo
  // can be known by its address, its full-size address, pid 7 or source id s; one in common is
  // enough on an inner page, unless the image is a sample.
  test.each<[string, PageRecord[], number]>([
    ['on no page', [image({ uri: 'other' })], -1],
    ['on two pages: the last one', [image({ uri: 'a' }), image({}), image({ uri: 'a' })], 2],
    ['on a cover', [image({ uri: 'a' }, 'cover')], -1],
    ['as a sample', [image({ uri: 'a', isSample: true })], -1],
    ['by its full-size address', [image({ uri: 'full' })], 0],
    ['by the address that it came from', [image({ uri: 'small', spu: 'a' })], 0],
    ['by its id in the gallery', [image({ uri: 'x' }), image({ uri: 'y', pid: 7 })], 1],
    ['by its id at the source', [image({ uri: 'x', spi: 's' })], 0],
    ['without ids in common', [image({ uri: 'x', pid: undefined, spi: '' })], -1],
  ])('shown %s', (_name, pages, pageNumber) => {
    const photo = { image: { uri: 'a', originalUri: 'full' }, pid: 7, sourcePhotoId: 's' };
    const state = withDesign({ pages, photos: [photo] });
    const list = pageNumber < 0 ? excludedPhotosSelector(state) : includedPhotosSelector(state);
    expect(list).toEqual([{ ...photo, pageNumber, excluded: pageNumber < 0 }]);
  });

  test('a change on one page leaves the photos of the others as they are', () => {
    const book = makeBook([1, 2, 3]);
    const before = includedPhotosSelector(withDesign(book));
    expect(uris(before)).toEqual([0, 1, 2, 3, 4, 5].map((index) => `photo-${index}`));
    // Only page 4 gets a new record; the photo records stay the same, and they are the cache's
    // keys. Its three photos drop out, and the other three must be the annotated records from
    // before.
    const pages = book.pages.map((page, index) => (index === 4 ? { ...page, images: [] } : page));
    const after = includedPhotosSelector(withDesign({ ...book, pages }));
    expect(after).toHaveLength(3);
    expect(after.every((photo, index) => photo === before[index])).toBe(true);
  });

  test('the tray counts uses by address, has the newest first, and can hide the used ones', () => {
    const photos = [makePhoto(0), makePhoto(1), { ...makePhoto(2), addedToSelectionAt: 5 }];
    const state = withDesign({ photos, pages: makeBook([1, 1]).pages });
    const tray = (tested: RootState) =>
      sortedPhotosSelector(tested).map(({ image: file, count }) => [file?.uri, count]);
    // Photo 0 is on the cover, too.
    expect(tray(state)).toEqual([
      ['photo-1', 1],
      ['photo-0', 2],
      ['photo-2', 0],
    ]);
    const editor = rootReducer(state, setHideUsedPhotos(true)).editor;
    expect(tray({ ...state, editor })).toEqual([['photo-2', 0]]);
  });
});

// At 100 by 100, both edges must reach 1162 pixels, so the height sets the scale and the width
// follows: 1162 × 4000 / 3000 ≈ 1549. A position of the photo's own shape, 100 by 75, needs only
// 1162 by 872. Small photos are not enlarged, and a missing position or the original-size flag
// leaves the size alone.
test.each([
  [4000, 3000, { width: 100, height: 100 }, false, [1549, 1162]],
  [4000, 3000, { width: 100, height: 75 }, false, [1162, 872]],
  [4000, 3000, { width: 100, height: 100 }, true, [4000, 3000]],
  [1000, 800, { width: 200, height: 200 }, false, [1000, 800]],
  [1000, 800, null, false, [1000, 800]],
])('%s x %s pixels in %j, as they are: %s', (width, height, imagePosition, isOriginal, size) => {
  const upload = getUploadImageSize({
    image: { width, height },
    imagePosition,
    useOriginalImageSize: isOriginal,
  });
  expect([upload.width, upload.height]).toEqual(size);
});

test('pages get the data of their uploads; an upload changes only the pages that show it', () => {
  const book = makeBook([1, 1]);
  const [, , first, second] = book.pages as [PageRecord, PageRecord, PageRecord, PageRecord];
  const gallery = { uri: 'g', storageType: 'brightmoor_gallery', spi: 12 };
  const emptyFrame = { imageIdx: -1, position: null };
  // The second page has two frames but one image: the empty frame must become null and the image
  // move to index 1, since the result lists images by frame.
  const pages: PageRecord[] = [
    first,
    { ...second, images: [gallery], frameImageMap: [emptyFrame, { imageIdx: 0, position: null }] },
  ];
  const state = withDesign({ ...book, pages });
  const before = pagesWithUploadedImageDataSelector(state);
  expect(before[1]!.images).toEqual([null, { ...gallery, pid: 12 }]);

  const { uri, width, height } = first.images[0]!;
  const size = getUploadImageSize({
    image: { width, height },
    imagePosition: first.frameImageMap[0]!.position,
  });
  // The key is built from the reduced size and not the photo's own, so the size must come from the
  // position in the page's frame, or the selector finds no upload.
  const key = makeUploadKey(uri!, size.width, size.height);
  const result = { id: 5, url: 'stored', ow: size.width, oh: size.height };
  const finished: UploadTask = { state: 'completed', uri: uri!, result };
  const after = pagesWithUploadedImageDataSelector({
    ...state,
    backgroundUpload: {
      ...backgroundUploadReducer(undefined, { type: '' }),
      tasks: { [key]: finished, other: { ...finished, state: 'uploading' } },
    },
  });
  expect(after[0]!.images[0]).toMatchObject({ uri, pid: 5, previewUrl: 'stored' });
  // Its frames have no key to look up, so nothing found differs and the cached record comes back,
  // though the uploads are new.
  expect(after[1]).toBe(before[1]);
});

test.each([
  [97, [0, 1, 2, 3, 4], [0, 3, 4, 3, 4]],
  [102, [1, -1, 5], [1, 1, 5]],
  [3, [undefined, 2], [0, 2]],
])('product %s, editor at %j: pages %j', (productTypeId, places, expected) => {
  const state = withDesign({ productTypeId });
  const pageAt = (currentPageIndex?: number) =>
    currentPageIndexSelector(rootReducer(state, setPartialState({ currentPageIndex })));
  expect(places.map(pageAt)).toEqual(expected);
});

test('the names on a family planner, row by row', () => {
  const name = (number: number, left: number, top: number) => ({
    type: 'text' as const,
    name: `variabletext_family_planner_name_${number}`,
    left,
    top,
    width: 10,
    height: 5,
  });
  // Tops of 10 and 11.5 count as one row, so the left edge decides and Bo at 10 comes before Ann
  // at 50. By top alone, the order would be the other way round.
  const frames = [name(1, 50, 10), { ...name(2, 0, 0), name: 'title' }, name(3, 10, 11.5)];
  const page = {
    layout: { frames },
    frameTextMap: [{ content: 'Ann' }, { content: 'Plan' }, { content: 'Bo' }],
  } as unknown as PageRecord;
  expect(getFamilyMemberNames([page])).toEqual([]);
  expect(getFamilyMemberNames([page, page])).toEqual(['Bo', 'Ann']);
});

// In the last row, the request at 5 is newer than the save at 4, but the change at 3 is older than
// that save, so nothing is left to send. In the third, the change at 5 came after the save, and
// the design is not synced.
test.each([
  [5, null, null, true],
  [5, 5, null, false],
  [5, 5, 4, false],
  [5, 5, 5, true],
  [3, 5, 4, true],
])('changed at %s, asked to save at %s, saved at %s', (changed, requested, saved, isSynced) => {
  const state = withDesign({
    requestedSaveToBackendAtLocal: requested,
    lastSavedToBackendAtLocal: saved,
    lastModified: changed,
  });
  expect(isDesignSyncedWithBackendSelector(state)).toBe(isSynced);
});
