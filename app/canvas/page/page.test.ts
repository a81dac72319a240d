/*
 * Checks the sizes and scales of pages against worked numbers. Small builders make page records
 * with just the fields that the calculations read, and tables run them through `getPageSize` and
 * `getAutoScale`. `cropPage` is tested on its own and also as a step before `getPageSize`.
 */
import { cropPage } from '../../design/structure/pages/cropPage';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { getAutoScale } from './getAutoScale';
import { getPageSize } from './getPageSize';

/**
 * Keyed by the name of the box, which `makePage` turns into the list under `groups.content`.
 */
type Boxes = Record<string, [x: number, width: number, height: number]>;

/**
 * The cast is needed because the record is incomplete. Fields in `page` replace the defaults, such
 * as the type `inner`.
 */
const makePage = (
  [visible_width, visible_height, bleed]: number[],
  { content, ...page }: Partial<PageRecord> & { content?: Boxes } = {},
) =>
  ({
    type: 'inner',
    frameImageMap: [],
    format: { visible_width, visible_height, bleed },
    ...page,
    ...(content && {
      groups: {
        content: Object.entries(content).map(([name, [x, width, height]]) => ({
          name,
          x,
          width,
          height,
        })),
      },
    }),
  }) as PageRecord;

/**
 * The frame starts at 0, so `width` is also its right edge. At 206 it passes the limit of 200 + 3
 * / 2 for a poster, whose format is then taken as it is.
 */
const named = (name: string, width = 100) => ({
  layout: { name, frames: [{ left: 0, top: 0, width, height: 100 }] },
});
const canvas = { 'Content Side': [5, 440, 340], 'Content Front': [25, 400, 300] } as Boxes;

// Columns are the name, product type, page, options, and expected width and height. The poster
// laid out by the app loses its bleed twice, 206 - 6 = 200. The layflat spread doubles its box of
// 200, and the layflat cover loses 7 in width only.
test.each([
  ['an ordinary page', 79, makePage([200, 150, 3]), {}, 200, 150],
  ['a mug', 91, makePage([200, 90, 3]), {}, 194, 84],
  [
    'a poster that the app laid out',
    54,
    makePage([206, 306, 3], named('a_poster_1')),
    {},
    200,
    300,
  ],
  ['a poster of the shop', 54, makePage([200, 300, 3], named('a_poster_1', 206)), {}, 200, 300],
  [
    'a canvas that the app laid out, with its fold',
    88,
    makePage([350, 450, 5], named('portrait_canvas_1', 345)),
    { isFoldedAreaVisible: true },
    340,
    440,
  ],
  [
    'a layflat spread',
    106,
    makePage([400, 200, 3], { content: { Content: [3, 200, 200] } }),
    {},
    400,
    200,
  ],
  [
    'a layflat cover',
    106,
    makePage([200, 200, 3], { type: 'cover', layout: { frames: [], useBleed: true } }),
    {},
    193,
    200,
  ],
  ['the front of a canvas', 130, makePage([440, 340, 5], { content: canvas }), {}, 400, 300],
  [
    'a whole canvas',
    130,
    makePage([440, 340, 5], { content: canvas }),
    { isFoldedAreaVisible: true },
    440,
    340,
  ],
  [
    'a canvas on the wall',
    88,
    cropPage(makePage([440, 340, 5], { layout: { frames: [], foldedArea: 20 }, content: canvas })),
    {},
    400,
    300,
  ],
  [
    'a canvas without its fold',
    130,
    makePage([400, 300, 5], { layout: { frames: [], foldedArea: 30 } }),
    { isFoldedAreaHidden: true },
    370,
    270,
  ],
] as const)('%s shows what is seen of it', (_, productTypeId, page, options, width, height) => {
  expect(getPageSize(page, { productTypeId, ...options })).toMatchObject({ width, height });
});

// With a fold of 20, the left edge moves from 15 to -5 and the top from 50 to 30. Cutting the
// width at the page's edge would break the lines differently.
test('a text that reaches over the fold of a canvas keeps its width, and its lines, in the preview', () => {
  const frames = [{ type: 'text' as const, left: 15, top: 50, width: 200, height: 20 }];
  const layout = { frames, foldedArea: 20, width: 450, height: 350 };
  const [text] = cropPage(makePage([440, 340, 5], { layout })).layout!.frames;
  expect(text).toMatchObject({ left: -5, top: 30, width: 200, height: 20 });
});

const scene = { url: '', left: 0, top: 0, width: 500, height: 400 };

// A padding of 60 on both sides turns 300 into 180 and 500 into 380.
test.each([
  ['the width', [300], 180 / 150],
  ['the height', [null, 500], 380 / 110],
  ['both, the tighter one', [300, 500], 180 / 150],
  // The picture is four times as wide as the page in it, in the room and eight times the padding around it.
  ['the scene', [300, 500, scene, { width: 2000, height: 1600 }, true], 780 / 1200],
] as const)('a page fits into %s', (_, [width, height, background, size, fitsScene], scale) => {
  // No bleed is passed, as the scale depends on the visible size alone.
  const page = makePage([150, 110]);
  const fitted = getAutoScale(page, 60, width, height, background, size, fitsScene);
  expect(fitted).toBeCloseTo(scale);
});
