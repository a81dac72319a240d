/*
 * Tests how the addresses of Google Photos pictures are built, looked up, kept and renewed in an
 * opened design. Requests go to a fake library that records each address and answers through a
 * function of the test's choice, and signing in is mocked. The clock is fake as well, so the tests
 * move it on themselves to reach retries and to let addresses age.
 */
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { defaultState } from '../../../design/structure/record/defaultState';
import { http } from '../../../platform/http';
import * as designStructure from '../../../state/designStructure';
import { setUserData } from '../../../state/googlePhotosSubscription';
import { networkStatusChanged } from '../../../state/offline';
import { openFakeShop } from '../../testing/openFakeShop';
import { EMPTY_RESPONSE_ERROR, fetchJsonWithRetry } from './fetchJsonWithRetry';
import { getCloudPhotoMediaItem } from './getCloudPhotoMediaItem';
import { getGooglePhotosMediaItems } from './getGooglePhotosMediaItems';
import { getPreviewUrl } from './getPreviewUrl';
import { refreshGooglePhotosInDesign } from './refreshGooglePhotosInDesign';
import { signInGooglePhotos } from './signInGooglePhotos';

jest.mock('./signInGooglePhotos', () => ({ signInGooglePhotos: jest.fn(async () => undefined) }));

const signIn = jest.mocked(signInGooglePhotos);

type Answer = (url: URL) => object | Promise<object>;

/** A library that answers so; gives what it was asked. */
function openLibrary(answer: Answer) {
  const { store } = openFakeShop(() => ({}));
  const asked: URL[] = [];
  jest.mocked(http.request).mockImplementation(async (address) => {
    const url = new URL(String(address));
    asked.push(url);
    const text = JSON.stringify(await answer(url));
    return { text: async () => text } as Response;
  });
  store.dispatch(
    networkStatusChanged({ online: true, netInfo: { isConnectionExpensive: null, reach: '' } }),
  );
  store.dispatch(setUserData({ userId: 'anna', token: 'old' }));
  return { store, asked };
}

const baseUrl = (id: string) => `https://pictures.example/${id}`;
const item = (id: string) => ({ mediaItem: { id, baseUrl: baseUrl(id) } });
/**
 * Answers with one item for each id in the request, in the same order.
 */
const giveAll: Answer = ({ searchParams }) => ({
  mediaItemResults: searchParams.getAll('mediaItemIds').map(item),
});

beforeEach(() => {
  jest.useFakeTimers();
  // Forgets the calls but keeps the mocked answer.
  signIn.mockClear();
});
afterEach(() => jest.useRealTimers());

const settle = async <T>(promise: Promise<T>) => {
  // The promise may reject while the clock is moving, before the test awaits it. This handler
  // keeps that from counting as an unhandled rejection; the caller still gets the failure from the
  // promise returned.
  promise.catch(() => {});
  await jest.advanceTimersByTimeAsync(60_000);
  return promise;
};

test('addresses ask for whole pixels', () => {
  // Sizes are rounded: 411.4 goes down to 411, and 512.5 up to 513.
  expect([411.4, 512.5].map((size) => getPreviewUrl('a', size))).toEqual([
    'a=w411-h411',
    'a=w513-h513',
  ]);
});

test('an empty answer is asked for again, later each time, and then a failure', async () => {
  const { asked } = openLibrary(() => ({}));
  const request = fetchJsonWithRetry('https://library.example/');
  request.catch(() => {});
  // Each pair is a wait and the number of requests made by its end. The steps of 999 and 1, then
  // 1999 and 1, pin the second request to 1000 ms and the third to 2000 ms after it.
  for (const [wait, times] of [
    [999, 1],
    [1, 2],
    [1999, 2],
    [1, 3],
  ] as const) {
    await jest.advanceTimersByTimeAsync(wait);
    expect(asked).toHaveLength(times);
  }
  await expect(request).rejects.toBe(EMPTY_RESPONSE_ERROR);
});

test('photos are looked up by fifties, and again when their addresses are an hour old', async () => {
  const { asked } = openLibrary(giveAll);
  // Position 1 repeats `p0`, so the 120 ids hold 119 different ones.
  const ids = Array.from({ length: 120 }, (_, at) => `p${at === 1 ? 0 : at}`);
  const { mediaItemResults } = await getGooglePhotosMediaItems(ids, 100);
  // Groups of 50, 50 and 20 ids, the first one short of its duplicate.
  expect(asked.map((url) => url.searchParams.size)).toEqual([49, 50, 20]);
  expect(mediaItemResults[0]).toMatchObject({ spi: 'p0', originalUri: `${baseUrl('p0')}=d` });
  // After 58 minutes the answers are still reused; one minute more and all three groups are asked
  // for again, which makes six requests.
  jest.advanceTimersByTime(58 * 60_000);
  await getGooglePhotosMediaItems(ids, 100);
  expect(asked).toHaveLength(3);
  jest.advanceTimersByTime(60_000);
  await getGooglePhotosMediaItems(ids, 100);
  expect(asked).toHaveLength(6);
});

// Each row holds the error status, the requests that one look-up makes, and the arguments of each
// sign-in. A bad argument is not tried again, an unavailable library is asked twice with one
// sign-in, and a refused login three times with two, the first of them called with `true`.
test.each([
  ['INVALID_ARGUMENT', 1, []],
  ['UNAVAILABLE', 2, [[true]]],
  ['UNAUTHENTICATED', 3, [[true], []]],
])('refused as %s, a look-up asks %i times', async (status, times, signIns) => {
  const { asked } = openLibrary(() => ({ error: { status } }));
  // The status doubles as the photo's id, which gives each row an id of its own.
  expect(await settle(getCloudPhotoMediaItem(status))).toEqual({});
  expect(asked).toHaveLength(times);
  expect(signIn.mock.calls).toEqual(signIns);
  // What was not found is looked for again.
  await settle(getCloudPhotoMediaItem(status));
  expect(asked).toHaveLength(2 * times);
});

describe('a design that is opened', () => {
  const design = (draftId: string, id: string) => {
    const storageType = 'google_photos';
    return {
      ...defaultState,
      draftId,
      pages: [{ uuid: id, images: [{ storageType, spi: id, uri: 'old' }] }],
      photos: [{ storageType, pictureId: id, image: { uri: 'old', width: 3 } }],
    } as unknown as DesignStructure;
  };

  test('hides its pages until its cloud photos have new addresses', async () => {
    const { store } = openLibrary(giveAll);
    const opened = design('draft-1', 'a');
    store.dispatch(designStructure.setData(opened));
    const refresh = store.dispatch(refreshGooglePhotosInDesign(opened));
    // Checked before anything is awaited: the dispatch itself must empty the pages.
    expect(store.getState().designStructure.pages).toEqual([]);
    // A save that ends meanwhile names the design; that must stay.
    store.dispatch(designStructure.setData({ customerDesignId: 77 }));
    await settle(refresh);
    const { pages, photos, customerDesignId } = store.getState().designStructure;
    // The refresh may bring back pages and photos, but not undo what else changed in the design
    // while it ran.
    expect(customerDesignId).toBe(77);
    expect(pages[0]?.images[0]?.uri).toContain(baseUrl('a'));
    // The new address is merged into the image, so the width of 3 survives.
    expect(photos[0]?.image).toMatchObject({ originalUri: `${baseUrl('a')}=d`, width: 3 });
  });

  test('is left alone once another design is open', async () => {
    const { store } = openLibrary(giveAll);
    const refresh = store.dispatch(refreshGooglePhotosInDesign(design('draft-2', 'b')));
    const other = { ...design('draft-3', 'c'), photos: [] };
    // Opened while the look-up for `draft-2` is under way, whose result must then not reach these
    // pages.
    store.dispatch(designStructure.setData(other));
    await settle(refresh);
    expect(store.getState().designStructure.pages).toEqual(other.pages);
  });

  test('gets its pages back when the library refuses', async () => {
    const { store } = openLibrary(() => ({ error: { status: 'UNAVAILABLE' } }));
    const opened = design('draft-4', 'd');
    // A failed look-up must not reject here, and must still end the hiding, or the customer would
    // be left with an empty design.
    await settle(store.dispatch(refreshGooglePhotosInDesign(opened)));
    expect(store.getState().designStructure.pages).toEqual(opened.pages);
  });
});
