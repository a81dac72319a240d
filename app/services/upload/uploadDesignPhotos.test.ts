import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { makeUploadKey } from '../../design/structure/record/uploadSize';
import type { UploadTask } from '../../state/backgroundUpload';
import type { RootState } from '../../state/types';
import { attachPhoto } from './attachPhoto';
import { uploadDesignPhotos } from './uploadDesignPhotos';
import { uploadMultiFiles } from './uploadMultiFiles';

jest.mock('./attachPhoto', () => ({ attachPhoto: jest.fn(async () => {}) }));
jest.mock('./uploadMultiFiles', () => ({ uploadMultiFiles: jest.fn(async () => {}) }));

const DESIGN = 5;
const SIZE = { width: 400, height: 300 };

const photo = (uri: string, more: object = {}): SourcePhoto => ({
  image: { uri, ...SIZE },
  ...more,
});

const task = (uri: string, width: number, id: number, customerDesignId?: number) => ({
  [makeUploadKey(uri, width, width * 0.75)]: {
    state: 'completed',
    uri,
    customerDesignId,
    result: { id, url: `/${id}` },
  } satisfies UploadTask,
});

/** What the shop is told to attach, and the photos that are sent. */
async function upload(photos: SourcePhoto[], tasks: Record<string, UploadTask> = {}) {
  jest.clearAllMocks();
  await uploadDesignPhotos(photos, DESIGN, { backgroundUpload: { tasks } } as unknown as RootState);
  const items = jest.mocked(uploadMultiFiles).mock.lastCall?.[0] as {
    uri: string;
    priority: number;
  }[];
  return {
    attached: jest.mocked(attachPhoto).mock.lastCall,
    sent: items.map(({ uri, priority }) => [uri, priority]),
  };
}

test('photos that the shop has are attached, and the others sent in their order', async () => {
  const photos = [
    photo('template', { pid: 1000 }),
    photo('gallery', { pid: 1001 }),
    photo('own', { pid: 1002, customerDesignId: DESIGN }),
    photo('a'),
    photo('elsewhere'),
    photo('b'),
  ];
  expect(await upload(photos, task('elsewhere', 400, 2000, 6))).toEqual({
    attached: [[1001, 2000], DESIGN],
    sent: [
      ['a', 10_000],
      ['b', 10_002],
    ],
  });
});

test('a photo that a page had before the design was saved is attached in each size, and not sent again', async () => {
  const tasks = { ...task('a', 200, 2000), ...task('a', 400, 2001, DESIGN) };
  expect(await upload([photo('a')], tasks)).toEqual({ attached: [[2000, 2001], DESIGN], sent: [] });
});
