/*
 * Runs uploadMultiFiles against a fake uploader and reads the items that reach it. Sign-in, tokens
 * and the measuring of files are mocked as well, while filtering, keys and the check of the owner
 * are the real code. The tests share one store, and what the module remembers between calls lasts
 * from one test to the next.
 */
import { Platform } from 'react-native';
import { getRendererUrl } from '../../design/formats/rendererServices';
import { exif } from '../../platform/exif';
import { uploader } from '../../platform/uploader';
import { loginGuestUser } from '../../state/guest';
import { loginUser, logoutUser } from '../../state/user';
import { getGooglePhotosToken } from '../photoSources/google/getGooglePhotosToken';
import { reLoginGooglePhotos } from '../photoSources/google/reLoginGooglePhotos';
import { openFakeShop } from '../testing/openFakeShop';
import { uploadMultiFiles } from './uploadMultiFiles';

jest.mock('../../platform/uploader', () => ({
  uploader: { configure: jest.fn(), uploadMultiFiles: jest.fn(async () => {}) },
}));
jest.mock('../../platform/exif', () => ({ exif: { getOrientedSize: jest.fn() } }));
jest.mock('../login/tokens', () => ({ getToken: async () => 'token' }));
jest.mock('../photoSources/google/getGooglePhotosToken', () => ({
  getGooglePhotosToken: jest.fn(async () => 'secret'),
}));
jest.mock('../photoSources/google/reLoginGooglePhotos', () => ({
  reLoginGooglePhotos: jest.fn(async () => {}),
}));

const sent = jest.mocked(uploader.uploadMultiFiles);
const photo = (uri: string, more = {}) => ({ uri, width: 40, height: 30, priority: 1, ...more });

const { dispatch } = openFakeShop(() => 'offline').store;

// Only this mock is cleared; the calls of the others add up over the whole file.
beforeEach(() => sent.mockClear());

test('samples, pictures that the shop draws and entries without an address stay here', async () => {
  const drawn = `${getRendererUrl('image')}?src=1`;
  await uploadMultiFiles([photo('a', { isSample: true }), photo(drawn), photo(''), null as never]);
  await uploadMultiFiles({});
  expect(sent).not.toHaveBeenCalled();
  await uploadMultiFiles({ key: photo('b') });
  await uploadMultiFiles([photo('b')], true);
  // A record's key is kept as it is, while a list entry gets one made of its address and size.
  expect(sent.mock.calls.map(([[item]]) => [item?.key, item?.sizeIsPreliminary])).toEqual([
    ['key', false],
    ['b#40x30', true],
  ]);
  // Four calls have been made by now, two of them with nothing to send, but the uploader is
  // configured once.
  expect(uploader.configure).toHaveBeenCalledTimes(1);
});

test('with a photo of the cloud library comes the access to it, if it can be had', async () => {
  const photos = [photo('a'), photo('https://cloud/b', { storageType: 'google_photos' })];
  await uploadMultiFiles(photos, false, true);
  expect(reLoginGooglePhotos).toHaveBeenCalledWith(true, true);
  // One cloud photo is enough for the token to go with every item of the call, also the local one.
  expect(sent.mock.lastCall?.[0].map((item) => item.credentials?.accessToken)).toEqual([
    'secret',
    'secret',
  ]);
  // A failed token must not hold the photos back: they go on without credentials.
  jest.mocked(getGooglePhotosToken).mockRejectedValueOnce(new Error('offline'));
  await uploadMultiFiles(photos);
  expect(sent.mock.lastCall?.[0]).toHaveLength(2);
});

test('on Android a photo is measured as it is shown, once', async () => {
  const platform = jest.replaceProperty(Platform, 'OS', 'android');
  jest.mocked(exif.getOrientedSize).mockImplementation(async (uri) => {
    if (uri === 'broken') throw new Error('no file');
    return { width: 3000, height: 4000 };
  });
  const photos = [photo('turned'), photo('broken'), photo('https://cloud/c')];
  await uploadMultiFiles(photos);
  await uploadMultiFiles(photos);
  // Keys are made before measuring, so they keep 40x30 even where the width becomes 3000. A file
  // that can't be read keeps its given size, and a remote address is not measured.
  expect(sent.mock.lastCall?.[0].map(({ key, width }) => [key, width])).toEqual([
    ['turned#40x30', 3000],
    ['broken#40x30', 40],
    ['https://cloud/c#40x30', 40],
  ]);
  // Two local files over two hand-overs: the failed measurement is remembered like the good one.
  expect(exif.getOrientedSize).toHaveBeenCalledTimes(2);
  platform.restore();
});

test('photos of a customer who logs out before they are handed over go nowhere; a guest’s go on', async () => {
  dispatch(loginGuestUser({ customerId: 1 }));
  // Not awaited yet: the customer is read before the first pause, so the login below falls between
  // that reading and the hand-over, which takes the id anew.
  const asGuest = uploadMultiFiles([photo('a')]);
  dispatch(loginUser({ customerId: 2 }));
  await asGuest;
  expect(sent).toHaveBeenLastCalledWith([expect.objectContaining({ uri: 'a', customerId: 2 })]);

  const asCustomer = uploadMultiFiles([photo('b')]);
  dispatch(logoutUser());
  await asCustomer;
  // The one call is the guest's. Customer 2 was read at the start and is gone at the end, so the
  // second call returns early.
  expect(sent).toHaveBeenCalledTimes(1);
});
