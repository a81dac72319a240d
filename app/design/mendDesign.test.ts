import { mendDesign } from './mendDesign';
import type { DesignStructure, PageRecord } from './structure/record/DesignStructure';

const page = (...photos: object[]) =>
  ({
    images: photos,
    frameImageMap: photos.map((_photo, imageIdx) => ({ imageIdx })),
    frameTextMap: [],
    layout: { frames: photos.map(() => ({ left: 0, top: 0, width: 9, height: 9 })) },
  }) as never as PageRecord;

const WALL = 52;
const DESK = 77;
const own = { uri: 'own' };
const sample = { uri: 'sample', isSample: true };

test.each([
  ['the back of a wall calendar loses photos that nobody put there', WALL, [own, sample], 0],
  ['the back with the shop’s own pictures stays', WALL, [sample, sample], 2],
  ['another calendar has no back', DESK, [own, sample], 2],
])('%s', (_name, productTypeId, last, count) => {
  const design = { productTypeId, pages: [page(own), page(own), page(...last)] } as DesignStructure;
  const mended = mendDesign(design);
  expect(mended.pages.map(({ images }) => images.length)).toEqual([1, 1, count]);
  expect(mended.pages[2]!.layout?.frames).toHaveLength(count);
  if (count) expect(mended).toBe(design);
});
