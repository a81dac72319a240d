/*
 * Checks which schemas getSchema picks for a product and what generateSchemaLayouts makes of them:
 * sizes, margins, icons and sharing. Pages are reduced to a type and named content boxes, since
 * those boxes, the format and the product type are the inputs under test. Some expectations are
 * exact numbers, others are rules checked over all layouts of a page.
 */
import { Attributes } from '../../products/Attributes';
import type { PageBox, PageRecord } from '../structure/record/DesignStructure';
import { generateSchemaLayouts } from './generateSchemaLayouts';
import { getSchema } from './getSchema';
import { LayoutGenerator } from './LayoutGenerator';
import {
  MUG_SIMPLE_LEFT_LAYOUT_SCHEMAS,
  MUG_SIMPLE_RIGHT_LAYOUT_SCHEMAS,
  MUG_WRAP_LAYOUT_SCHEMAS,
} from './tables/mugSchemas';
import { PHOTOBOOK_LAYOUT_SCHEMAS } from './tables/photobookSchemas';
import { STUDIO_SELECTION_SCHEMAS } from './tables/studioSelectionSchemas';
import { WALL_ART_LAYOUT_SCHEMAS } from './tables/wallArtSchemas';

const MUG = 127;
const LAYFLAT = 106;
const CANVAS = 130;
const WALLPAPER = 177;
const FORMAT = { visible_width: 210, visible_height: 190, bleed: 3 };

/**
 * Shaped like a product with this one attribute, which tells left, right and wrap-around mugs
 * apart.
 */
const printedOn = (value: string) => ({
  attributes: [{ typeName: Attributes.BmMugPrintArea as string, value }],
});
const box = (name: string, x: number, width: number, height: number): PageBox => ({
  name,
  x,
  y: 0,
  width,
  height,
});
/**
 * Called without boxes, it gives an empty content list, and the size must then come from the
 * format.
 */
const pageWith = (type: PageRecord['type'], ...content: PageBox[]) => ({
  type,
  groups: { content },
});

// A list from the caller wins even when it is empty, except for wallpaper; null counts as no list.
// The print area matters only on mugs, and an unfamiliar value there leads to the wrap-around
// schemas.
test.each([
  ['a photo book', getSchema(), PHOTOBOOK_LAYOUT_SCHEMAS],
  ['wall art', getSchema(CANVAS), WALL_ART_LAYOUT_SCHEMAS],
  ['wallpaper, whatever is asked', getSchema(WALLPAPER, []), STUDIO_SELECTION_SCHEMAS],
  ['a list of the caller', getSchema(MUG, []), []],
  ['a mug', getSchema(MUG), MUG_WRAP_LAYOUT_SCHEMAS],
  [
    'a left mug',
    getSchema(MUG, null, printedOn('simple-photo-left')),
    MUG_SIMPLE_LEFT_LAYOUT_SCHEMAS,
  ],
  ['a right mug', getSchema(MUG, null, printedOn('simple-photo')), MUG_SIMPLE_RIGHT_LAYOUT_SCHEMAS],
  ['a mug with another print', getSchema(MUG, null, printedOn('inside')), MUG_WRAP_LAYOUT_SCHEMAS],
  [
    'a print area without mug',
    getSchema(CANVAS, null, printedOn('simple-photo')),
    WALL_ART_LAYOUT_SCHEMAS,
  ],
])('schemas of %s', (_name, schemas, expected) => {
  expect(schemas).toEqual(expected);
});

const content = box('Content', 0, 200, 200);

// An inner page of a book stands for a spread, so its box counts twice in width: 2 * 200 + 6 =
// 406. Wall art takes the box once, giving 206. Covers and pages without a box use the format: 210
// + 6 by 190 + 6.
test.each<[string, Parameters<typeof generateSchemaLayouts>, [number, number]]>([
  ['a spread of a book', [FORMAT, pageWith('inner', content)], [406, 206]],
  ['a spread of a layflat book', [FORMAT, pageWith('inner', content), LAYFLAT], [406, 206]],
  ['a cover', [FORMAT, pageWith('cover', content)], [216, 196]],
  ['a page without box', [FORMAT, pageWith('inner')], [216, 196]],
  ['wall art', [FORMAT, pageWith('inner', content), CANVAS], [206, 206]],
  ['wall art without box', [FORMAT, pageWith('inner'), CANVAS], [216, 196]],
])('layouts of %s cover its area and the bleed', (_name, args, [width, height]) => {
  const { layouts, layoutIcons } = generateSchemaLayouts(...args);
  expect(layouts[1]).toMatchObject({ width, height });
  // Icons must match the layouts by position as well as by name.
  expect(layoutIcons.map(({ name }) => name)).toEqual(layouts.map(({ name }) => name));
});

test('what folds around a frame widens the margins, and not those of the icons', () => {
  // Both pages have the same outer box. The front on the second is 40 smaller in each direction,
  // which makes 20 on each side to fold around.
  const flat = pageWith('inner', box('Content Side', 0, 340, 240));
  const folded = pageWith(
    'inner',
    box('Content Side', 0, 340, 240),
    box('Content Front', 20, 300, 200),
  );
  const [plain, wrapped] = [flat, folded].map((page) =>
    generateSchemaLayouts(FORMAT, page, CANVAS),
  );
  expect(plain!.layouts[1]!.frames[0]).toMatchObject({ left: 15, top: 15 });
  // The plain margin of 15 plus the 20 that fold around the frame.
  expect(wrapped!.layouts[1]!.frames[0]).toMatchObject({ left: 35, top: 35 });
  // The icons show the flat picture, so the fold must not shift anything in them.
  expect(wrapped!.layoutIcons[1]!.frames).toEqual(plain!.layoutIcons[1]!.frames);
});

test.each([
  ['the smallest book', undefined, 140, 140],
  ['a wide book', undefined, 280, 210],
  ['a small canvas', CANVAS, 200, 200],
  ['a large canvas', CANVAS, 500, 700],
])('no frame on %s leaves its layout', (_name, productTypeId, width, height) => {
  const { layouts } = generateSchemaLayouts(
    FORMAT,
    pageWith('inner', box('Content', 0, width, height)),
    productTypeId,
  );
  // A frame is also counted as outside when it has no width or height left, which is what margins
  // too large for a small page would cause. The small tolerance absorbs rounding.
  const outside = layouts.filter((layout) =>
    layout.frames.some(
      (frame) =>
        Math.min(frame.left, frame.top) < 0 ||
        Math.min(frame.width, frame.height) <= 0 ||
        frame.left + frame.width > layout.width! + 1e-9 ||
        frame.top + frame.height > layout.height! + 1e-9,
    ),
  );
  expect(outside).toEqual([]);
});

test('pages of one size share their layouts, which nobody can change', () => {
  // The spy still runs the real method and only counts the calls.
  const generate = jest.spyOn(LayoutGenerator.prototype, 'generate');
  // This size must not occur elsewhere in these tests, or its layouts would already be remembered
  // and the count below would be too low.
  const size = box('Content', 0, 123, 45);
  // Format and box are copied for each call, so sharing can come only from equal values, not from
  // the same objects.
  const books = Array.from({ length: 100 }, () =>
    generateSchemaLayouts({ ...FORMAT }, pageWith('inner', { ...size })),
  );
  // Two calls for each schema is the cost of a single page; the other 99 add nothing.
  expect(generate).toHaveBeenCalledTimes(2 * PHOTOBOOK_LAYOUT_SCHEMAS.length);
  generate.mockRestore();
  // The freeze has to reach down to the single frame, because one changed number would show up on
  // every page that shares the layout.
  expect(() => {
    books[0]!.layouts[1]!.frames[0]!.left = 0;
  }).toThrow(TypeError);
});
