/*
 * Checks how uploadDesignPhotos splits a design's photos between attaching by id and sending. Both
 * ways out are mocked, so a test reads the ids and requests they received. The upload helper runs
 * one case and joins the two hand-overs: first the photos that pages show, then those that no page
 * shows.
 */
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { makeUploadKey } from '../../design/structure/record/uploadSize';
import { makeBook, makePhoto } from '../../design/structure/testing/makeBook';
import type { UploadTask } from '../../state/backgroundUpload';
import type { RootState } from '../../state/types';
import { openFakeShop } from '../testing/openFakeShop';
import { attachPhoto } from './attachPhoto';
import { uploadDesignPhotos } from './uploadDesignPhotos';
import { uploadMultiFiles } from './uploadMultiFiles';

jest.mock('./attachPhoto', () => ({ attachPhoto: jest.fn(async () => {}) }));
jest.mock('./uploadMultiFiles', () => ({ uploadMultiFiles: jest.fn(async () => {}) }));

openFakeShop(() => 'offline');

const DESIGN = 5;
const SIZE = { width: 400, height: 300 };

const photo = (uri: string, more: object = {}): SourcePhoto => ({
  image: { uri, ...SIZE },
  ...more,
});

/**
 * The height follows the width at 4:3, so width 400 yields the key of SIZE (400 by 300) and 200
 * stands for a smaller copy of the same photo.
 */
const task = (uri: string, width: number, id: number, customerDesignId?: number) => ({
  [makeUploadKey(uri, width, width * 0.75)]: {
    state: 'completed',
    uri,
    customerDesignId,
    result: { id, url: `/${id}` },
  } satisfies UploadTask,
});

/** What the shop is told to attach, and the photos that are sent. */
async function upload(
  photos: SourcePhoto[],
  tasks: Record<string, UploadTask> = {},
  draft: object = {},
) {
  // Without this, lastCall would still show an earlier test's ids when nothing is attached.
  jest.clearAllMocks();
  // The editor holds design 4, not DESIGN, so pages can only be found through a draft.
  const designStructure = { customerDesignId: 4, pages: makeBook([1]).pages };
  const state = { backgroundUpload: { tasks }, designStructure, draft };
  await uploadDesignPhotos(photos, DESIGN, state as unknown as RootState);
  const items = jest
    .mocked(uploadMultiFiles)
    .mock.calls.flatMap(
      ([requests]) => requests as { uri: string; priority: number; width: number }[],
    );
  return {
    attached: jest.mocked(attachPhoto).mock.lastCall,
    sent: items.map(({ uri, priority }) => [uri, priority]),
    widths: items.map(({ uri, width }) => [uri, width]),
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
  // 1000 is not above the reserved ids and 1002 already belongs to the design. The finished task
  // of design 6 gives 2000, so that photo is attached and not sent. It still takes index 1 in the
  // count, hence 10,002 for b.
  expect(await upload(photos, task('elsewhere', 400, 2000, 6))).toMatchObject({
    attached: [[1001, 2000], DESIGN],
    sent: [
      ['a', 10_000],
      ['b', 10_002],
    ],
  });
});

test('a photo that a page had before the design was saved is attached in each size, and not sent again', async () => {
  // One task of this design is enough for the photo to count as sent, yet both results give an id
  // to attach.
  const tasks = { ...task('a', 200, 2000), ...task('a', 400, 2001, DESIGN) };
  expect(await upload([photo('a')], tasks)).toMatchObject({
    attached: [[2000, 2001], DESIGN],
    sent: [],
  });
});

test('a photo goes in full only for the cover, or if no page shows it', async () => {
  const book = { ...makeBook([1, 1]), customerDesignId: DESIGN };
  const { widths } = await upload(
    [...book.photos, makePhoto(7)],
    {},
    { a: { designStructure: book } },
  );
  // The cover and the page want photo-0 in different widths, which makes two requests. The last
  // entry comes from the second hand-over.
  expect(widths).toEqual([
    ['photo-0', 4000],
    ['photo-0', 1743],
    ['photo-1', 1743],
    ['photo-7', 4000],
  ]);
});
