import { sendFromPhone } from './sendFromPhone';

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
        release() {},
        saveAsync: async ({ format }: { format: string }) => ({ uri: `drawn.${format}` }),
      }),
    }),
  },
}));
jest.mock('expo-media-library', () => ({}));

test.each([
  ['logo.PNG', /\.(png|webp)$/],
  ['sticker.webp', /\.(png|webp)$/],
  ['IMG_1.HEIC', /\.jpeg$/],
  ['IMG_2.jpg', /\.jpeg$/],
])('%s stays transparent, if it can be, when it is made smaller', async (name, kind) => {
  const item = { key: name, uri: `file:///${name}`, width: 400, originalWidth: 4000, priority: 1 };
  const config = { uploadEndpoint: '', importFromUrlEndpoint: '', jpegCompression: 95, cookie: '' };
  await sendFromPhone(item, config, new AbortController().signal);
  expect(mockSent.pop()).toMatch(kind);
});
