import { freeze } from '@reduxjs/toolkit';
import type { CanvasLayoutSchema } from '../LayoutGenerator';
import { createLayoutSchema, type LayoutSchema, type SchemaCell } from '../LayoutSchema';

/**
 * Grid ("columns x rows"), spacing, padding and cells. Cells stand row by row, the rows apart by a
 * slash: "2x1" spans two columns and one row, "2x1T" is a text, "." keeps a column free (under a
 * taller cell of an earlier row), and "-" is a row in which no cell starts.
 */
export type GridRow = readonly [grid: string, spacing: number, padding: number, cells: string];
export type SchemaRow = readonly [name: string, ...GridRow, useBleed?: boolean];

const readSize = (text: string) => {
  const [width, height] = text.split('x').map((part) => Number.parseInt(part, 10));
  return { width: width!, height: height! };
};

function readCell(text: string): SchemaCell {
  if (text === '.') return {};
  return text.endsWith('T') ? { ...readSize(text), type: 'text' } : readSize(text);
}

const readCells = (text: string) =>
  text.split(' / ').map((row) => (row === '-' ? [] : row.split(' ').map(readCell)));

export const toLayoutSchemas = (rows: readonly SchemaRow[]): readonly LayoutSchema[] =>
  freeze(
    rows.map(([name, grid, spacing, padding, cells, useBleed]) => {
      const { width: cols, height: rowCount } = readSize(grid);
      return createLayoutSchema(
        name,
        cols,
        rowCount,
        10,
        spacing,
        padding,
        0,
        undefined,
        1,
        readCells(cells),
        useBleed,
      );
    }),
    true,
  );

const toCanvasSchema = (
  namePostfix: string,
  [grid, internalPadding, padding, cells]: GridRow,
  foldedAreaSize = 0,
): CanvasLayoutSchema => ({
  canvas: {
    namePostfix,
    cols: readSize(grid).width,
    rows: readSize(grid).height,
    internalPadding,
    paddingLeft: padding,
    paddingRight: padding,
    paddingTop: padding,
    paddingBottom: padding,
    foldedAreaSize,
    bleed: 0,
  },
  rows: readCells(cells),
});

export const toCanvasSchemas = (rows: readonly (readonly [name: string, ...GridRow])[]) =>
  freeze(
    rows.map(([name, ...grid]) => toCanvasSchema(name, grid)),
    true,
  );

/** Names the grids by their place, from 1. */
export function numberedSchemas(
  name: string,
  grids: readonly GridRow[],
  /** `fullSheetFirst`: the first photo covers the whole sheet, its bleed too. */
  { foldedAreaSize = 0, fullSheetFirst = false },
) {
  const schemas = grids.map((grid, index) =>
    toCanvasSchema(`${name}_${index + 1}`, grid, foldedAreaSize),
  );
  if (fullSheetFirst) schemas[0]!.canvas.noBleed = true;
  return freeze(schemas, true);
}

/** Finds a schema of the list by its exact name. */
export function schemaFinder(schemas: readonly LayoutSchema[]) {
  const byName = new Map(schemas.map((schema) => [schema.name, schema]));
  return (name: string | null | undefined) => byName.get(name ?? '');
}
