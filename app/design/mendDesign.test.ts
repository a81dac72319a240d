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

test('a canvas says on which product it is made, and its sheet is no larger than that', () => {
  const format = { formatName: 'canvas_40x60', formatObject: {} };
  const sound = {
    productTypeId: 88,
    productUid: 'canvas_40x60',
    format,
    pages: [{ ...page(own), type: 'canvas' }],
  };
  const design = sound as never as DesignStructure;
  const saved = { ...design, productUid: 'canvas_20x30', pages: [{ ...page(own), type: 'inner' }] };
  expect(mendDesign(saved as DesignStructure)).toEqual(design);
  expect(mendDesign(design)).toBe(design);
  const template = { ...saved, productTypeId: 54, format: null } as DesignStructure;
  expect(mendDesign(template)).toBe(template);
});
