/*
 * Drives the loaders of photos, calendar backgrounds and clip-arts against a fake shop whose
 * answers each test sets. The photo and background tests read the outcome from the store, while
 * the clip-art test looks at the returned pages. Failing and overtaken requests are covered along
 * with plain ones.
 */
import { Image } from 'react-native';
import type { PageRecord } from '../../../design/structure/record/DesignStructure';
import { getRemotePhotosForCurrentDesign } from '../../../state/designPhotos';
import { openShopWith } from '../../testing/openShopWith';
import { fetchDesignPhotos } from './fetchDesignPhotos';
import { getCalendarBackgrounds } from './getCalendarBackgrounds';
import { loadCustomerClipArts } from './loadCustomerClipArts';

// Requests wait before they try again.
jest.mock('../../../helpers/delay', () => ({ delay: async () => {} }));

afterEach(() => jest.restoreAllMocks());

/**
 * Throws the error with which fetch in React Native rejects when there is no connection.
 */
const failToAnswer = () => {
  throw new TypeError('Network request failed');
};

const photo = (id: number, more = {}) => ({
  id,
  n: `${id}.jpg`,
  ow: 40,
  oh: 30,
  url: `full-${id}`,
  previewUrl: `small-${id}`,
  ...more,
});

describe('the photos of a design', () => {
  // Keys are the design id and the offset, so page 1 of design 1 is '1 200'. Photo 1 comes twice
  // in one answer and photo 2 in two answers, yet the list must hold each once. A key that is
  // absent, such as '1 400', makes the request fail.
  const pages: Record<string, object | undefined> = {
    '1 0': { items: [photo(1), photo(2), photo(1)], total: 450, limit: 200 },
    '1 200': { items: [photo(2), photo(3)], total: 450, limit: 200 },
    '2 0': { items: [photo(9)], total: 200, limit: 200 },
    '3 0': { items: [], total: 0, limit: 200 },
  };
  const open = () => {
    const shop = openShopWith({
      designPhotoList: ({ json }) =>
        pages[`${json.customerDesignId} ${json.offset}`] ?? failToAnswer(),
    });
    return { ...shop, list: () => shop.store.getState().designPhotos };
  };

  // Pages count from 0: 450 photos at 200 a page end on page 2, and exactly 200 end on page 0. A
  // failed page leaves both the ids and currentPage as they were.
  test.each<[string, [number, number][], object]>([
    ['a first page', [[1, 0]], { ids: [1, 2], lastPage: 2, currentPage: 0 }],
    [
      'the next one',
      [
        [1, 0],
        [1, 1],
      ],
      { ids: [1, 2, 3], lastPage: 2, currentPage: 1 },
    ],
    [
      'a page that fails',
      [
        [1, 0],
        [1, 2],
      ],
      { ids: [1, 2], lastPage: 2, currentPage: 0 },
    ],
    [
      'another design',
      [
        [1, 0],
        [2, 0],
      ],
      { ids: [9], lastPage: 0, currentPage: 0 },
    ],
    [
      'a design without photos',
      [
        [1, 0],
        [3, 0],
      ],
      { ids: [], lastPage: 0, currentPage: 0 },
    ],
  ])('%s', async (_name, loads, expected) => {
    const { store, list } = open();
    // One load after the other, since a load for another design would make an unfinished one
    // unwanted.
    for (const [designId, page] of loads) await store.dispatch(fetchDesignPhotos(designId, page));
    expect(list()).toMatchObject({ ...expected, isFetching: false });
  });

  test('a page that arrives when another design is open stays out of its list', async () => {
    const { store, list } = open();
    // Both loads start before either is answered, so design 2 is the listed one when the answer
    // for design 1 comes. That answer is dropped without touching isFetching, which the load of
    // design 2 ends.
    const loads = [fetchDesignPhotos(1, 0), fetchDesignPhotos(2, 0)].map(store.dispatch);
    await Promise.all(loads);
    expect(list()).toMatchObject({ ids: [9], isFetching: false });
  });

  // The text 'cloud' comes before the picture id 77, whereas the number 3 is passed over in favour
  // of 77.
  test.each([
    [{ sourcePictureId: 77, photoSourceId: 3 }, '77'],
    [{ photoSourceId: 3 }, ''],
    [{ sourcePictureId: 77, photoSourceId: 'cloud' }, 'cloud'],
  ])('%j comes from "%s"', async (source, sourcePhotoId) => {
    const { store } = openShopWith({
      designPhotoList: () => ({ items: [photo(1, source)], total: 1, limit: 200 }),
    });
    await store.dispatch(fetchDesignPhotos(1, 0));
    expect(getRemotePhotosForCurrentDesign(store.getState())).toEqual([
      expect.objectContaining({ pid: 1, sourcePhotoId, isUploaded: true }),
    ]);
  });
});

test('backgrounds of a calendar come over secure addresses; a failure ends the loading', async () => {
  let isOnline = true;
  // Both fields get the same address, which shows that only the thumbnail has its path changed as
  // well.
  const url = 'http://pictures/preview_type_album_items/1.jpg';
  const { store } = openShopWith({
    calendarBackgrounds: () =>
      isOnline ? { backgrounds: [{ pid: 1, previewUrl: url, thumbnailUrl: url }] } : failToAnswer(),
  });
  await store.dispatch(getCalendarBackgrounds(52, 8));
  expect(store.getState().calendarBackgrounds).toEqual({
    isLoading: false,
    list: [
      {
        pid: 1,
        previewUrl: 'https://pictures/preview_type_album_items/1.jpg',
        thumbnailUrl: 'https://pictures/preview_album/1.jpg',
      },
    ],
    paperFormatId: 8,
    productTypeId: 52,
  });

  isOnline = false;
  // The list was emptied before the shop was asked, so the backgrounds of the first load are gone
  // although the second one fails.
  await expect(store.dispatch(getCalendarBackgrounds(77, 8))).rejects.toThrow();
  expect(store.getState().calendarBackgrounds).toMatchObject({ isLoading: false, list: [] });
});

test('clip-arts get their pictures, but for those that cannot be read; cards have none', async () => {
  const shop = openShopWith({
    customerClipArts: () => ({
      clipArts: [1, 2, 3].map((clipArtId) => ({ clipArtId, imageUrl: `http://art/${clipArtId}` })),
    }),
  });
  // Answers at once in place of the real picture loading, and fails for clip-art 2 alone.
  jest
    .spyOn(Image, 'getSize')
    .mockImplementation(((
      uri: string,
      onSize: (width: number, height: number) => void,
      onFailure: (error: unknown) => void,
    ) => (uri.endsWith('2') ? onFailure(new Error('broken')) : onSize(40, 30))) as never);
  // In the reverse order of the shop's answer, so the pictures have to be matched by addonId and
  // not by position.
  const images = [3, 2, 1].map((addonId) => ({ type: 'addon', addonId }));
  const pages = [{ images } as unknown as PageRecord];

  const loaded = await loadCustomerClipArts(107, 9, pages);
  // The image of clip-art 2 keeps its place on the page, without an address or a size.
  expect(loaded[0]!.images.map(({ uri, width }) => [uri, width])).toEqual([
    ['https://art/3', 40],
    [undefined, undefined],
    ['https://art/1', 40],
  ]);
  // For type 4 the very same array comes back before any request is made, so the shop has still
  // been asked only once, for type 107.
  expect(await loadCustomerClipArts(4, 9, pages)).toBe(pages);
  expect(shop.asked('customerClipArts')).toHaveLength(1);
});
