/*
 * Takes the `send` function that `index.web` hands to the mocked `createUploader` on import, and
 * calls it directly with `http.request` replaced. The module remembers the time per byte and
 * whether the cookie is the customer's from one call to the next, so the sends within a test
 * depend on their order.
 */
import { http } from '../http';
import { ownPhotoUri } from '../photoLibrary/browser/addresses';
import { runInWorker } from '../photoLibrary/browser/runInWorker';
import { createUploader } from './createUploader';
import type { SendPhoto } from './types';
import './index.web';

jest.mock('./createUploader', () => ({ createUploader: jest.fn() }));
jest.mock('../photoLibrary/browser/runInWorker', () => ({ runInWorker: jest.fn() }));
jest.mock('../photoLibrary/browser/photoTable', () => ({
  readPicture: async () => new Blob(['original']),
}));

const { send } = jest.mocked(createUploader).mock.lastCall![0] as { send: SendPhoto };
const address = 'https://shop.example/api/gallery';
const config = {
  uploadEndpoint: `${address}/upload`,
  importFromUrlEndpoint: `${address}/import`,
  jpegCompression: 95,
  cookie: 'RTC=1',
};

test('a photo is sent in the size that is wanted, or whole where that is quicker or can’t be helped', async () => {
  jest.useFakeTimers();
  let took = 1000;
  const data = { id: 2000, url: '/2000', ow: 400, oh: 300 };
  // The clock moves only here, so `send` measures exactly `took` milliseconds for each upload.
  const request = jest.spyOn(http, 'request').mockImplementation(async () => {
    jest.setSystemTime(Date.now() + took);
    return { status: 200, text: async () => JSON.stringify({ data }) } as Response;
  });
  const item = {
    key: 'a',
    uri: ownPhotoUri('a'),
    width: 400,
    height: 300,
    originalWidth: 4000,
    priority: 1,
  };
  const sizeOfSent = async () => {
    expect(await send(item, config, new AbortController().signal)).toEqual(data);
    return ((request.mock.lastCall![1]!.body as FormData).get('file') as File).size;
  };
  // No upload has been timed yet, so the time per byte is infinite and the photo is shrunk.
  const shrink = jest.mocked(runInWorker).mockResolvedValue(new Blob(['small']) as never);
  expect(await sizeOfSent()).toBe('small'.length);
  // 1000 ms for the 5 bytes of "small" make 200 a byte: the 8 bytes of "original" would take 1600,
  // well over the limit of 200, so shrinking is tried and its failure leaves the whole file.
  shrink.mockRejectedValueOnce(new Error('no memory'));
  expect(await sizeOfSent()).toBe('original'.length);

  // The slow upload before still counts: 8 bytes at 125 ms are 1000, so this one is shrunk. It
  // takes 10 ms for 5 bytes, and at 2 ms a byte the next needs 16 and goes whole.
  took = 10;
  expect(await sizeOfSent()).toBe('small'.length);
  expect(await sizeOfSent()).toBe('original'.length);
  expect(shrink).toHaveBeenCalledTimes(3);
  jest.useRealTimers();
});

test('the login is renewed before a page’s first upload and after the shop has refused the cookie', async () => {
  const log: string[] = [];
  const answers = [{ data: { id: 1, url: '/1' } }, { error: { code: 'NOT_LOGGED_IN' } }];
  jest.spyOn(http, 'request').mockImplementation(async () => {
    log.push('upload');
    const answer = answers.shift() ?? { data: { id: 2, url: '/2' } };
    return { status: 200, text: async () => JSON.stringify(answer) } as Response;
  });
  const renewals = [false, true, true];
  const renewLogin = async () => {
    log.push('renewal');
    return renewals.shift()!;
  };
  const item = { key: 'b', uri: 'https://photos.example/b.jpg', priority: 1 };
  // Attempt 1 stops at the failed renewal, 2 renews and uploads, 3 is refused and so forgets the
  // cookie, 4 renews again, 5 only uploads.
  for (let attempt = 0; attempt < 5; attempt++) {
    await send(item, { ...config, renewLogin }, new AbortController().signal).catch(() => {});
  }
  // The first renewal fails.
  expect(log.join()).toBe('renewal,renewal,upload,upload,renewal,upload,upload');
});
