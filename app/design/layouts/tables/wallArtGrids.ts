/*
 * Turns three lists of grid rows, for landscape, portrait and square prints, into named, frozen
 * canvas schemas for three products. A schema's name ends in the place of its row, so inserting or
 * moving a row renames those after it. The products share the lists and differ in name and edges
 * alone.
 */
import { type GridRow, numberedSchemas } from './tableRows';

/** The sixteen grids of wall art for each shape of print. Only their edges differ by product. */
const LANDSCAPE_GRIDS: readonly GridRow[] = [
  ['1x1', 0, 0, '1x1'],
  ['1x1', 0, 12, '1x1'],
  ['2x2', 8, 12, '1x2 1x2'],
  ['2x2', 8, 12, '1x2 1x1 / . 1x1'],
  ['2x2', 8, 12, '1x1 1x2 / 1x1'],
  ['2x2', 8, 12, '1x1 1x1 / 1x1 1x1'],
  ['3x2', 8, 12, '1x2 1x1 1x2 / . 1x1'],
  ['3x2', 8, 12, '1x1 1x2 1x1 / 1x1 . 1x1'],
  ['3x2', 8, 12, '1x1 1x1 1x1 / 1x1 1x1 1x1'],
  ['4x5', 8, 12, '2x3 1x2 1x2 / - / . . 2x3 / 1x2 1x2'],
  ['5x3', 8, 12, '1x1 3x3 1x1 / 1x1 . . . 1x1 / 1x1 . . . 1x1'],
  ['4x3', 8, 12, '1x2 1x1 1x2 1x1 / . 1x2 . 1x2 / 1x1 . 1x1'],
  ['6x3', 8, 12, '2x2 1x1 1x1 2x2 / . . 2x2 / 1x1 1x1 . . 1x1 1x1'],
  ['4x3', 8, 12, '1x1 1x1 1x1 1x1 / 1x1 1x1 1x1 1x1 / 1x1 1x1 1x1 1x1'],
  ['6x4', 8, 12, '2x2 1x1 1x1 2x2 / . . 1x1 1x1 / 1x1 1x1 2x2 1x1 1x1 / 1x1 1x1 . . 1x1 1x1'],
  [
    '6x4',
    8,
    12,
    '1x1 1x1 1x1 1x1 1x1 1x1 / 1x1 1x1 1x1 1x1 1x1 1x1 / 1x1 1x1 1x1 1x1 1x1 1x1 / 1x1 1x1 1x1 1x1 1x1 1x1',
  ],
];

/**
 * A tall cell needs filler rows beneath it. In the `3x5` grid the `3x3` starts in row two and
 * fills rows two to four, so two `-` rows follow before the last three cells can stand in row
 * five.
 */
const PORTRAIT_GRIDS: readonly GridRow[] = [
  ['1x1', 0, 0, '1x1'],
  ['1x1', 0, 12, '1x1'],
  ['2x2', 8, 12, '2x1 / 2x1'],
  ['2x2', 8, 12, '2x1 / 1x1 1x1'],
  ['2x2', 8, 12, '1x1 1x1 / 2x1'],
  ['2x2', 8, 12, '1x1 1x1 / 1x1 1x1'],
  ['2x3', 8, 12, '2x1 / 1x1 1x1 / 2x1'],
  ['2x3', 8, 12, '1x1 1x1 / 2x1 / 1x1 1x1'],
  ['2x3', 8, 12, '1x1 1x1 / 1x1 1x1 / 1x1 1x1'],
  ['5x4', 8, 12, '2x1 3x2 / 2x1 / 3x2 2x1 / . . . 2x1'],
  ['3x5', 8, 12, '1x1 1x1 1x1 / 3x3 / - / - / 1x1 1x1 1x1'],
  ['3x4', 8, 12, '1x1 2x1 / 2x1 1x1 / 1x1 2x1 / 2x1 1x1'],
  ['3x6', 8, 12, '1x1 2x2 / 1x1 / 2x2 1x1 / . . 1x1 / 1x1 2x2 / 1x1'],
  ['3x4', 8, 12, '1x1 1x1 1x1 / 1x1 1x1 1x1 / 1x1 1x1 1x1 / 1x1 1x1 1x1'],
  ['4x6', 8, 12, '1x1 1x1 2x2 / 1x1 1x1 / 2x2 1x1 1x1 / . . 1x1 1x1 / 1x1 1x1 2x2 / 1x1 1x1'],
  [
    '4x6',
    8,
    12,
    '1x1 1x1 1x1 1x1 / 1x1 1x1 1x1 1x1 / 1x1 1x1 1x1 1x1 / 1x1 1x1 1x1 1x1 / 1x1 1x1 1x1 1x1 / 1x1 1x1 1x1 1x1',
  ],
];

/**
 * Dots are needed only left of a cell that starts later in the row. In the first `4x4` grid, row
 * two holds just `1x1`, as the `3x2` lies to its right, while row four needs three dots to bring
 * its cell into column four.
 */
const SQUARE_GRIDS: readonly GridRow[] = [
  ['1x1', 0, 0, '1x1'],
  ['1x1', 0, 12, '1x1'],
  ['2x2', 8, 12, '1x2 1x2'],
  ['2x2', 8, 12, '2x1 / 2x1'],
  ['2x2', 8, 12, '2x1 / 1x1 1x1'],
  ['2x2', 8, 12, '1x2 1x1 / . 1x1'],
  ['2x2', 8, 12, '1x1 1x2 / 1x1'],
  ['2x2', 8, 12, '1x1 1x1 / 2x1'],
  ['2x2', 8, 12, '1x1 1x1 / 1x1 1x1'],
  ['3x3', 8, 12, '1x1 2x1 / 2x1 1x1 / 1x1 2x1'],
  ['3x3', 8, 12, '1x1 1x2 1x1 / 1x2 . 1x2 / . 1x1'],
  ['4x4', 8, 12, '1x1 3x2 / 1x1 / 3x2 1x1 / . . . 1x1'],
  ['3x3', 8, 12, '1x1 1x1 1x1 / 1x1 1x1 1x1 / 1x1 1x1 1x1'],
  ['4x4', 8, 12, '1x2 1x1 2x1 / . 2x2 1x3 / 1x1 / 2x1 1x1'],
  ['4x4', 8, 12, '1x1 1x1 1x1 1x1 / 1x1 2x2 1x1 / 1x1 . . 1x1 / 1x1 1x1 1x1 1x1'],
  ['4x4', 8, 12, '1x1 1x1 1x1 1x1 / 1x1 1x1 1x1 1x1 / 1x1 1x1 1x1 1x1 / 1x1 1x1 1x1 1x1'],
];

/**
 * Names come out as `landscape_canvas_1` or `squared_poster_3`; note the prefix `squared`, unlike
 * the key `squareSchemas`. Each call builds new schemas, so an edge set for one product does not
 * reach another.
 */
const createTables = (product: string, edges: Parameters<typeof numberedSchemas>[2]) => ({
  landscapeSchemas: numberedSchemas(`landscape_${product}`, LANDSCAPE_GRIDS, edges),
  portraitSchemas: numberedSchemas(`portrait_${product}`, PORTRAIT_GRIDS, edges),
  squareSchemas: numberedSchemas(`squared_${product}`, SQUARE_GRIDS, edges),
});

/**
 * The folded area goes to every canvas schema, and no schema here gets `noBleed`.
 */
export const canvas = createTables('canvas', { foldedAreaSize: 27 });
export const poster = createTables('poster', { fullSheetFirst: true });
export const print = createTables('print', { fullSheetFirst: true });
