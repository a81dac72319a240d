/*
 * Checks the page sizes and photo boxes that LayoutGenerator works out, with schemas from the
 * photobook table and with a one-cell grid whose padding and bleed each test picks. Frames are
 * reduced to tuples, so most expectations compare geometry alone. The generator keeps no state
 * between calls, so the tests share one instance and can run in any order.
 */
import type { PageLayout } from '../structure/record/DesignStructure';
import { type CanvasLayoutSchema, LayoutGenerator, toCanvasLayoutSchema } from './LayoutGenerator';
import { createEmptyLayoutSchema } from './LayoutSchema';
import { findSchemaByName } from './tables/photobookSchemas';

type Box = [left: number, top: number, width: number, height: number];

const boxesOf = ({ frames }: PageLayout): Box[] =>
  frames.map(({ left, top, width, height }) => [left, top, width, height]);

const bookSchema = (name: string) => toCanvasLayoutSchema(findSchemaByName(name)!);

const onePhoto = (padding: number, noBleed?: boolean): CanvasLayoutSchema => ({
  canvas: {
    namePostfix: 'one',
    cols: 1,
    rows: 1,
    internalPadding: 0,
    paddingLeft: padding,
    paddingRight: padding,
    paddingTop: padding,
    paddingBottom: padding,
    foldedAreaSize: 0,
    bleed: 0,
    noBleed,
  },
  rows: [[{ width: 1, height: 1 }]],
});

const generator = new LayoutGenerator();

test('layouts of a spread carry the bleed on every side; one that covers it carries one more', () => {
  const [three, one] = generator.generateSetOfLayouts(
    [bookSchema('3'), bookSchema('1')],
    '',
    400,
    200,
    undefined,
    undefined,
    3,
    0,
    true,
  );
  expect(three).toMatchObject({ name: '3', width: 406, height: 206, bleed: 3 });
  // The margin is bleed 3 plus padding 12, so 406 - 2 x 15 = 376 remains; less the gap of 8, two
  // columns get 184 each. The second starts at 15 + 184 + 8 = 207.
  expect(boxesOf(three!)).toEqual([
    [15, 15, 184, 176],
    [207, 15, 184, 176],
  ]);
  // This schema sets useBleed, so generate adds 3 more to 406 and 206 and reports a bleed of 0.
  expect(one).toMatchObject({ name: '1', width: 409, height: 209, bleed: 0 });
  expect(boxesOf(one!)).toEqual([[0, 0, 409, 209]]);
  expect(three!.initialName).toBeUndefined();
});

test('icons keep a gap of 4 around and between photos', () => {
  const [icon] = generator.generateIcons([bookSchema('3')], { width: 82, height: 41 });
  expect(boxesOf(icon!)).toEqual([
    [4, 4, 35, 33],
    [43, 4, 35, 33],
  ]);
});

// The sheet is 300 + 2 x (3 + 20) = 346 wide. Padding brings the fold into the margin, 3 + 12 + 20
// = 35; without padding the margin is the bleed alone.
test.each<[string, CanvasLayoutSchema, Box]>([
  ['a padded photo stays on the front', onePhoto(12), [35, 35, 276, 176]],
  ['one without padding covers the fold', onePhoto(0), [3, 3, 340, 240]],
  ['one without bleed covers the sheet', onePhoto(0, true), [0, 0, 346, 246]],
])('canvas of 300 x 200, bleed 3, folded by 20: %s', (_name, schema, box) => {
  const layout = generator.generate(schema, '', 346, 246, undefined, undefined, 3, 20);
  expect(boxesOf(layout)).toEqual([box]);
});

test('an override of 0 counts as none, and only padded sides take one', () => {
  const schema = bookSchema('3');
  const plain = generator.generate(schema, '', 400, 200);
  expect(generator.generate(schema, '', 400, 200, 0, 0)).toEqual(plain);
  const full = generator.generate(onePhoto(0), '', 100, 100, 4, 4, 0, 0);
  expect(boxesOf(full)).toEqual([[0, 0, 100, 100]]);
});

test('a cell with one size only keeps one column free; missing rows stay empty', () => {
  const schema = onePhoto(0);
  schema.canvas.cols = 4;
  schema.canvas.rows = 2;
  // The first cell has no height, so it moves the next one by 1 column, not 3: left is 1 x 400 / 4
  // = 100.
  schema.rows = [[{ width: 3 }, { width: 1, height: 1, type: 'text' }]];
  const layout = generator.generate(schema, '', 400, 200);
  expect(boxesOf(layout)).toEqual([[100, 0, 100, 100]]);
  expect(layout.frames[0]!.type).toBe('text');
  const empty = toCanvasLayoutSchema(createEmptyLayoutSchema());
  expect(generator.generate(empty, '', 400, 200).frames).toEqual([]);
});
