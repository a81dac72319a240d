/*
 * Checks the layouts of wall art and mugs by the boxes of their frames, by the table chosen for a
 * print's proportions and by the icons. Most wall-art cases first pass through `sheet`, which adds
 * bleed and fold to the visible size as the generators expect. The last test sweeps several sizes
 * and both kinds of mug for frames that stick out.
 */
import type { PageLayout } from '../structure/record/DesignStructure';
import { generateMugLayouts } from './generateMugLayouts';
import {
  enlargeToSheet,
  generateCanvasLayouts,
  generatePosterLayouts,
  generatePrintLayouts,
  generateWallArtLayouts,
  type SheetFormat,
} from './generateWallArtLayouts';

const sheet = (width: number, height: number, bleed = 3, foldedArea = 0): SheetFormat =>
  enlargeToSheet({ visibleWidth: width, visibleHeight: height, bleed, foldedArea });

const boxOf = (layouts: PageLayout[], name: string, frame = 0) => {
  const { left, top, width, height } = layouts.find((layout) => layout.name === name)!.frames[
    frame
  ]!;
  return [left, top, width, height];
};

// A 300 x 200 canvas with bleed 3 and fold 20 becomes a sheet of 346 x 246. Its second layout
// starts 35 in, which leaves 346 - 70 = 276 by 246 - 70 = 176. The print, without a fold, starts
// 20 earlier, at 15.
test.each([
  ['landscape_canvas_2', generateCanvasLayouts(sheet(300, 200, 3, 20)), [35, 35, 276, 176]],
  ['landscape_canvas_1', generateCanvasLayouts(sheet(300, 200, 3, 20)), [3, 3, 340, 240]],
  ['landscape_poster_1', generatePosterLayouts(sheet(300, 200)), [0, 0, 306, 206]],
  ['portrait_print_2', generatePrintLayouts(sheet(200, 300)), [15, 15, 176, 276]],
])('%s', (name, { layouts }, box) => {
  expect(boxOf(layouts, name)).toEqual(box);
});

test.each([
  [0.95, 'squared', 82, 82],
  [1.05, 'squared', 82, 82],
  [1.1, 'portrait', 90.2, 82],
  [1.25, 'landscape', 82, 65.6],
  [0.5, 'portrait', 41, 82],
])('a print of ratio %f is %s', (ratio, shape, width, height) => {
  const { layouts, layoutIcons } = generatePosterLayouts({
    visibleWidth: ratio * 1000,
    visibleHeight: 1000,
    bleed: 0,
  });
  expect(layouts[0]!.name).toBe(`${shape}_poster_1`);
  expect(layoutIcons[0]!.width).toBeCloseTo(width, 9);
  expect(layoutIcons[0]!.height).toBeCloseTo(height, 9);
});

// The fold is 0 here, so what remains between the two is the bleed, which the first canvas layout
// leaves free and the first poster layout covers.
test('materials differ in the first layout only', () => {
  const [canvas, poster] = [generateCanvasLayouts, generatePosterLayouts].map((generate) =>
    generate(sheet(500, 500)).layouts.map(({ frames }) => frames),
  );
  expect(poster!.slice(1)).toEqual(canvas!.slice(1));
  expect(poster![0]).not.toEqual(canvas![0]);
});

test('a product without wall-art layouts is refused', () => {
  expect(generateWallArtLayouts(sheet(200, 200), 88).layouts[0]!.name).toBe('squared_canvas_1');
  expect(() => generateWallArtLayouts(sheet(200, 200), 79)).toThrow('Layout schema implemented');
});

const MUG = { visibleWidth: 200, visibleHeight: 90, bleed: 2 };

test('a simple mug offers the right hand first, a wrapped one has its own layouts', () => {
  const simple = generateMugLayouts(MUG, 91)!;
  expect(simple.layouts.map(({ name }) => name!.split('_')[0])).toEqual([
    ...Array(8).fill('right'),
    ...Array(8).fill('left'),
  ]);
  expect(simple.layoutIcons[0]).toMatchObject({
    width: 75,
    height: 30,
    frames: [{ left: 0, top: 0, width: 35.5, height: 30 }],
  });
  // With a bleed of 2 the second layout starts 12 in on each side: 200 - 24 = 176 and 90 - 24 =
  // 66.
  const wrapped = generateMugLayouts(MUG, 92)!;
  expect(wrapped.layouts).toHaveLength(14);
  expect(boxOf(wrapped.layouts, 'wrap_around_mug_2')).toEqual([12, 12, 176, 66]);
  expect(generateMugLayouts(undefined, 92)).toBeUndefined();
  expect(() => generateMugLayouts(MUG, '92')).toThrow();
});

test('no frame leaves the printed sheet', () => {
  const sizes = [
    [200, 200],
    [500, 500],
    [300, 400],
    [400, 600],
    [700, 500],
  ] as const;
  const layouts = [
    ...sizes.flatMap(([width, height]) => [
      ...generateCanvasLayouts(sheet(width, height, 5, 40)).layouts,
      ...generatePosterLayouts(sheet(width, height)).layouts,
      ...generatePrintLayouts(sheet(width, height)).layouts,
    ]),
    ...generateMugLayouts(MUG, 91)!.layouts,
    ...generateMugLayouts(MUG, 92)!.layouts,
  ];
  // A layout without a size counts as 0 x 0, so its frames are reported instead of slipping
  // through. The small tolerance absorbs rounding in the sums.
  const outside = layouts.filter(({ width = 0, height = 0, frames }) =>
    frames.some(
      (frame) =>
        Math.min(frame.left, frame.top) < 0 ||
        Math.min(frame.width, frame.height) <= 0 ||
        frame.left + frame.width > width + 1e-9 ||
        frame.top + frame.height > height + 1e-9,
    ),
  );
  // Each size brings 16 layouts for each of three materials, and the mugs add 16 and 14.
  expect(layouts).toHaveLength(5 * 48 + 30);
  expect(outside).toEqual([]);
});
