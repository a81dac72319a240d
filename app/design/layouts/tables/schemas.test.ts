/*
 * Checks the hand-written layout tables for slips that the compiler cannot see: overlapping cells,
 * cells outside their grid, and names that miscount photos or texts. The named lists and the
 * canvas tables differ in shape, so the first test brings both to one form before walking over
 * their grids. Other tests pin which layouts cover the bleed and that a finder stays within its
 * own list.
 */
import type { CanvasLayoutSchema } from '../LayoutGenerator';
import { emptyLayoutName, placeCells, type SchemaCell } from '../LayoutSchema';
import * as mugCanvas from './mugCanvasSchemas';
import * as mugs from './mugSchemas';
import * as photobook from './photobookSchemas';
import * as studio from './studioSelectionSchemas';
import { canvas, poster, print } from './wallArtGrids';
import * as wallArt from './wallArtSchemas';

const LISTS = {
  photobook: photobook.PHOTOBOOK_LAYOUT_SCHEMAS,
  wallArt: wallArt.WALL_ART_LAYOUT_SCHEMAS,
  mugLeft: mugs.MUG_SIMPLE_LEFT_LAYOUT_SCHEMAS,
  mugRight: mugs.MUG_SIMPLE_RIGHT_LAYOUT_SCHEMAS,
  mugWrap: mugs.MUG_WRAP_LAYOUT_SCHEMAS,
  studio: studio.STUDIO_SELECTION_SCHEMAS,
};

/**
 * Takes in everything that `mugCanvasSchemas` exports, so that module can export nothing but
 * tables of schemas.
 */
const TABLES: CanvasLayoutSchema[] = [canvas, poster, print, mugCanvas].flatMap((tables) =>
  Object.values(tables).flat(),
);

/** How many spots of the grid are taken. Fails where two cells meet or one leaves the grid. */
function countSpots(rows: SchemaCell[][], cols: number, rowCount: number) {
  // Marks each spot a cell covers: a 2x2 cell at column 0, row 0 takes 0,0 0,1 1,0 and 1,1. A
  // second cell on one of them throws with that spot as the message.
  const taken = new Set<string>();
  for (const { column, row, width, height } of placeCells(rows)) {
    for (let x = column; x < column + width; x += 1) {
      for (let y = row; y < row + height; y += 1) {
        if (taken.has(`${x},${y}`) || x >= cols || y >= rowCount) throw new Error(`${x},${y}`);
        taken.add(`${x},${y}`);
      }
    }
  }
  return taken.size;
}

/**
 * Called without a type, it counts the cells that have none, which are the photos.
 */
const countCells = (rows: SchemaCell[][], type?: 'text') =>
  placeCells(rows).filter((cell) => cell.type === type).length;

test('no photo of any layout lies over another or outside its grid', () => {
  const schemas = [
    ...Object.values(LISTS)
      .flat()
      .map(({ name, params, frameRows }) => ({ name, ...params, cells: frameRows })),
    ...TABLES.map(({ canvas: grid, rows }) => ({
      name: grid.namePostfix,
      cols: grid.cols,
      rows: grid.rows,
      cells: rows,
    })),
  ];
  // The sum follows the order of LISTS, then the nine wall-art tables of 16 and the three mug
  // tables. Adding a layout means raising its number here.
  expect(schemas).toHaveLength(32 + 36 + 9 + 9 + 15 + 1 + 9 * 16 + 14 + 8 + 8);
  for (const { name, cols, rows, cells } of schemas) {
    expect(() => countSpots(cells, cols, rows)).not.toThrow();
    // Wall art must also leave no spot empty, so a grid of 3 by 2 has to count 6. The name is
    // compared along with it to show up in a failure.
    if (name.startsWith('wa_'))
      expect([name, countSpots(cells, cols, rows)]).toEqual([name, cols * rows]);
  }
});

test('names tell how many photos and texts a layout has', () => {
  const named = Object.values(LISTS)
    .flat()
    .flatMap(({ name, frameRows }) => {
      // 'i4t2_1' gives 4 photos and 2 texts, and 'msph_i1_2' gives 1 photo and no text. A name
      // without this pattern, such as '1', is passed over.
      const counts = /i(\d+)(?:t(\d+))?_/.exec(name);
      return counts ? [{ name, frameRows, photos: counts[1], texts: counts[2] }] : [];
    });
  // Keeps the loop below from passing on an empty list, should the pattern stop matching the
  // names.
  expect(named.length).toBeGreaterThan(80);
  for (const { name, frameRows, photos, texts } of named) {
    expect([name, countCells(frameRows), countCells(frameRows, 'text')]).toEqual([
      name,
      Number(photos),
      Number(texts ?? 0),
    ]);
  }
});

test('only these layouts cover the bleed', () => {
  const full = Object.values(LISTS).flatMap((list) =>
    list.filter(({ params }) => params.useBleed).map(({ name }) => name),
  );
  // Compared as sets because some names occur in more than one list.
  expect(new Set(full)).toEqual(
    new Set(['1', 'wa_i1_1', emptyLayoutName, 'msph_i1_1', 'mwa_i1_1', 'ss_i1_1']),
  );
});

test('schemas are found in their own list only', () => {
  // Pins the very object and its place, so inserting a schema before it in the photo book list
  // breaks this line.
  expect(photobook.findSchemaByName('i4t2_1')).toBe(LISTS.photobook[16]);
  expect(photobook.findSchemaByName(emptyLayoutName)).toBeUndefined();
  expect(wallArt.findWallartSchemaByName('1')).toBeUndefined();
  const left = mugs.findMugSimpleLeftSchemaByName('msph_i1_2')!;
  const right = mugs.findMugSimpleRightSchemaByName('msph_i1_2')!;
  // The right-hand row begins with a dot, which is kept as a cell without a width.
  expect([left.frameRows[0]![0]!.width, right.frameRows[0]![0]!.width]).toEqual([1, undefined]);
  expect(mugs.findMugWrapSchemaByName(emptyLayoutName)?.frameRows).toEqual([[]]);
});
