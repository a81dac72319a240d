/*
 * Runs `sendFromPhone` against mocked Expo modules that record the name of the uploaded file,
 * which shows whether and in what format the photo was redrawn. A second table checks which errors
 * of the photo library end an upload for good.
 */
import { ShopRefusal } from './askGallery';
import { sendFromPhone } from './sendFromPhone';

/**
 * Jest lifts `jest.mock` above the imports and lets its factories use outer variables only if
 * their names begin with "mock".
 */
const mockSent: string[] = [];

// A simulated phone: of a file, it knows the name alone.
jest.mock('expo-file-system', () => ({
  UploadType: {},
  File: class {
    size = 1;
    uri: string;
    constructor(name: string) {
      this.uri = name;
    }
    async upload() {
      mockSent.push(this.uri);
      return { status: 200, body: JSON.stringify({ data: { id: 2000, url: '/2000' } }) };
    }
    delete() {}
  },
}));
jest.mock('expo-image-manipulator', () => ({
  SaveFormat: { JPEG: 'jpeg', PNG: 'png', WEBP: 'webp' },
  ImageManipulator: {
    manipulate: () => ({
      release() {},
      renderAsync: async () => ({
        // The format becomes the file's ending, so the uploaded name tells which one was chosen.
        release() {},
        saveAsync: async ({ format }: { format: string }) => ({ uri: `drawn.${format}` }),
      }),
    }),
  },
}));
jest.mock('expo-media-library', () => ({
  Asset: class {
    code: string;
    constructor(code: string) {
      this.code = code;
    }
    async getUri() {
      // The asset is its own error: its `code` is the photo's `uri`, so each case picks its
      // failure through the item.
      throw this;
    }
  },
}));

const config = { uploadEndpoint: '', importFromUrlEndpoint: '', jpegCompression: 95, cookie: '' };

test.each([
  ['logo.PNG', /\.(png|webp)$/],
  ['sticker.webp', /\.(png|webp)$/],
  ['IMG_1.HEIC', /\.jpeg$/],
  ['IMG_2.jpg', /\.jpeg$/],
])('%s stays transparent, if it can be, when it is made smaller', async (name, kind) => {
  // An undrawn "IMG_2.jpg" would keep its ending and fail the match with ".jpeg".
  const item = { key: name, uri: `file:///${name}`, width: 400, originalWidth: 4000, priority: 1 };
  await sendFromPhone(item, config, new AbortController().signal);
  expect(mockSent.pop()).toMatch(kind);
});

test.each([
  ['is gone from an iPhone', 'ERR_ASSET_NOT_FOUND', true],
  ['is gone from an Android phone', 'ERR_ASSET_PROPERTY_NOT_FOUND', true],
  ['could not be downloaded from iCloud', 'ERR_FAILED_TO_EXTRACT_URI', false],
])('a photo that %s (%s) is given up: %s', async (_what, code, isFinal) => {
  const sending = sendFromPhone(
    { key: code, uri: code, priority: 1 },
    config,
    new AbortController().signal,
  );
  const failure = await sending.catch((error) => error);
  // The iCloud error is passed on as it came, not as a `ShopRefusal`, so the upload can be tried
  // again.
  expect(failure instanceof ShopRefusal && failure.isFinal).toBe(isFinal);
});
