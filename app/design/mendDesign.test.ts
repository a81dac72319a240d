/*
 * Checks that mendDesign repairs designs that were saved in a wrong state and hands back the very
 * same object when nothing is to be mended. The tests build small designs, often cast past the
 * types because fields are left out, then compare repairs by value and sound designs by identity
 * with `toBe`. Some run the function on its own result too, so that a second pass must change
 * nothing.
 */
import { mendDesign } from './mendDesign';
import type { DesignStructure, PageRecord } from './structure/record/DesignStructure';
import { makeBook } from './structure/testing/makeBook';
import { openEmptyDesign } from './structure/testing/openEmptyDesign';

/**
 * Frame and image share an index, and all frames lie on the same spot. A test that needs photos
 * apart has to move a frame itself.
 */
const page = (...photos: object[]) =>
  ({
    images: photos,
    frameImageMap: photos.map((_photo, imageIdx) => ({ imageIdx })),
    frameTextMap: [],
    layout: { frames: photos.map(() => ({ left: 0, top: 0, width: 9, height: 9 })) },
  }) as never as PageRecord;

const WALL = 52;
const DESK = 77;
/**
 * Without `isLocked: false` a photo does not count as dropped, so the rule for covered samples
 * leaves these pages alone although their frames overlap.
 */
const own = { uri: 'own' };
const sample = { uri: 'sample', isSample: true };

// One photo that is not a sample is enough to empty the whole back, its sample included: two
// images become none. With samples alone both stay.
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
  // Two things are wrong here, the uid and the page type; the right uid is taken from
  // `formatName`.
  const saved = { ...design, productUid: 'canvas_20x30', pages: [{ ...page(own), type: 'inner' }] };
  expect(mendDesign(saved as DesignStructure)).toEqual(design);
  expect(mendDesign(design)).toBe(design);
  // Without a format there is no name to take the uid from, so even the `inner` page stays.
  const template = { ...saved, productTypeId: 54, format: null } as DesignStructure;
  expect(mendDesign(template)).toBe(template);
});

test('captions of a book are below their photos again, and a long title is on its flat cover', () => {
  openEmptyDesign();
  const book = makeBook([1, 1, 1, 1, 2]);
  /** By page: what its photo knows, and what is written. */
  const withCaptions = (captions: [own: string, written: string][]) => ({
    ...book,
    pages: book.pages.map((page, index) => {
      // Captions start at the third page. For the first two the index is negative and finds
      // nothing, so these pages stay as they were made, like those after the list ends.
      const [own, content] = captions[index - 2] ?? [];
      if (own === undefined) return page;
      const images = page.images.map((image) => ({ ...image, caption: own }));
      return { ...page, images, frameTextMap: [{ ...page.frameTextMap[0]!, content }] };
    }),
  });
  const writtenIn = ({ pages }: DesignStructure) =>
    pages.slice(2, 6).map(({ frameTextMap }) => frameTextMap[0]?.content);
  // `Ben` is replaced because another photo of the book knows that caption. `At the lake` is known
  // to no photo, so it counts as written by hand and stays. The empty text gets `Dora` from its
  // photo.
  const saved = withCaptions([
    ['Anna', 'Ben'],
    ['Ben', 'Anna'],
    ['', 'At the lake'],
    ['Dora', ''],
  ]);
  const mended = mendDesign(saved);
  expect(writtenIn(mended)).toEqual(['Anna', 'Ben', 'At the lake', 'Dora']);
  expect(mendDesign(mended)).toBe(mended);

  const [front] = book.pages as [PageRecord];
  // An empty `groups` record is enough to have the cover's title looked at, since only its
  // presence is tested.
  const titled = (content: string, height: number) => ({
    ...book,
    productTypeId: 106,
    pages: [
      {
        ...front,
        groups: {},
        layout: { frames: [{ type: 'text', left: 7, top: 18, width: 192, height } as const] },
        frameTextMap: [{ ...front.frameTextMap[0]!, content, fontSize: 45 }],
      },
    ],
  });
  const [cover] = mendDesign(titled('Our summer in Norway with Grandma and Grandpa', 10)).pages;
  // The frame grows downwards from 10 to about 65 while its top stays; zero digits in `closeTo`
  // allow a difference below 0.5.
  expect(cover!.layout!.frames[0]).toMatchObject({ top: 18, height: expect.closeTo(65.2, 0) });
  const short = titled('Norway', 10);
  expect(mendDesign(short)).toBe(short);
});

test('an example beneath a photo that was dropped on it is gone, one elsewhere stays', () => {
  const free = { isLocked: false };
  const shirt = page({ ...sample, ...free }, { ...sample, ...free }, { ...own, ...free });
  // The dropped photo has its centre at 4.5, inside the first sample's 0 to 9 but outside the
  // second's 20 to 29. So only the first sample goes, and the image indexes close up to 0 and 1.
  shirt.layout!.frames[1]!.left = 20;
  const design = { productTypeId: 108, pages: [shirt] } as DesignStructure;
  const [mended] = mendDesign(design).pages;
  expect(mended!.images.map(({ uri }) => uri)).toEqual(['sample', 'own']);
  expect(mended!.layout?.frames.map(({ left }) => left)).toEqual([20, 0]);
  expect(mended!.frameImageMap).toEqual([{ imageIdx: 0 }, { imageIdx: 1 }]);
});

test('a photo that was dropped on a mug lies where one side of its sheet is printed, unless it was moved', () => {
  const mug = (left: number) =>
    ({
      productTypeId: 127,
      pages: [
        {
          ...page({ ...own, isLocked: false }),
          format: { visible_width: 200, visible_height: 90, bleed: 2 },
          groups: { mediabox: [{ name: 'Media Box', x: 102, y: 0, width: 102, height: 94 }] },
          layout: { frames: [{ left, top: 22.5, width: 60, height: 45 }] },
        },
      ],
    }) as never as DesignStructure;
  const leftOf = ({ pages }: DesignStructure) => pages[0]!.layout!.frames[0]!.left;
  // At 70 the photo's centre is 100, half of the sheet's 200, which marks it as never moved. At
  // 122 its centre is 152, so a second pass no longer takes it for centred. At 65 it is 5 off the
  // middle, far beyond the tolerance of 0.1, and stays.
  expect(leftOf(mendDesign(mug(70)))).toBe(122);
  const moved = mug(65);
  expect(mendDesign(moved)).toBe(moved);
  const mended = mendDesign(mug(70));
  expect(mendDesign(mended)).toBe(mended);
});
