/**
 * The arrangements of photos that the editors know by name, as far as designs here use them: each
 * photo with its column, row and span in a grid.
 */
interface Schema {
  columns: number;
  rows: number;
  spacing: number;
  padding: number;
  cells: [column: number, row: number, wide: number, tall: number][];
}

const schema = (columns: number, rows: number, cells: Schema['cells'], padding = 12): Schema => ({
  columns,
  rows,
  spacing: 8,
  padding,
  cells,
});

const SCHEMAS = {
  /** Runs over the edges. */
  '1': schema(1, 1, [[0, 0, 1, 1]], 0),
  '2': schema(1, 1, [[0, 0, 1, 1]]),
  '3': schema(2, 2, [
    [0, 0, 1, 2],
    [1, 0, 1, 2],
  ]),
  '4': schema(2, 2, [
    [0, 0, 1, 2],
    [1, 0, 1, 1],
    [1, 1, 1, 1],
  ]),
  '5': schema(2, 2, [
    [0, 0, 1, 1],
    [1, 0, 1, 2],
    [0, 1, 1, 1],
  ]),
  '6': schema(2, 2, [
    [0, 0, 1, 1],
    [1, 0, 1, 1],
    [0, 1, 1, 1],
    [1, 1, 1, 1],
  ]),
  '7': schema(3, 2, [
    [0, 0, 1, 2],
    [1, 0, 1, 1],
    [2, 0, 1, 2],
    [1, 1, 1, 1],
  ]),
} as const;

export type SchemaName = keyof typeof SCHEMAS;

/** The frames of a schema on a page of that visible size; `bleed` is added around it. */
export function schemaBoxes(
  name: SchemaName,
  width: number,
  height: number,
  bleed: number,
): [number, number, number, number][] {
  const { columns, rows, spacing, padding, cells } = SCHEMAS[name];
  if (padding === 0) return [[0, 0, width + 2 * bleed, height + 2 * bleed]];
  const column = (width - 2 * padding - (columns - 1) * spacing) / columns;
  const row = (height - 2 * padding - (rows - 1) * spacing) / rows;
  return cells.map(([x, y, wide, tall]) => [
    bleed + padding + x * (column + spacing),
    bleed + padding + y * (row + spacing),
    wide * column + (wide - 1) * spacing,
    tall * row + (tall - 1) * spacing,
  ]);
}
