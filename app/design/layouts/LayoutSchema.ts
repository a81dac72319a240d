import type { FrameType } from '../structure/record/DesignStructure';

/** How many columns and rows it spans. Without both sizes it only keeps one column free. */
export interface SchemaCell {
  width?: number;
  height?: number;
  /** Photo cells have none. */
  type?: FrameType;
  /** Moves the cell's edges by steps of the grid; `shiftSteps` of them make a cell. */
  shiftX?: number;
  shiftY?: number;
  shiftWidth?: number;
  shiftHeight?: number;
}

export interface Sides {
  left: number;
  right: number;
  top: number;
  bottom: number;
}

export interface Spacing {
  horizontal: number;
  vertical: number;
}

/** A grid, and what stands in it. Lengths are millimetres. */
export interface LayoutSchema {
  /** Stored with the pages that were laid out with it. */
  name: string;
  params: {
    cols: number;
    rows: number;
    shiftSteps: number;
    spacing: Spacing;
    padding: Sides;
    offset: Sides;
    shifting?: unknown;
    /** The layout covers the page with its bleed. */
    useBleed: boolean;
  };
  allowForSpreadWithPages: number;
  /** Grid rows from the top. One in which no cell starts is an empty list. */
  frameRows: SchemaCell[][];
}

export const emptyLayoutName = 'empty_1';

export const uniformSpacing = (value: number): Spacing => ({ horizontal: value, vertical: value });

const ALL_SIDES: Sides = { left: 1, right: 1, top: 1, bottom: 1 };

export const sidePadding = (value: number, sides = ALL_SIDES): Sides => ({
  left: sides.left > 0 ? value : 0,
  right: sides.right > 0 ? value : 0,
  top: sides.top > 0 ? value : 0,
  bottom: sides.bottom > 0 ? value : 0,
});

export const createLayoutSchema = (
  name: string,
  cols: number,
  rows: number,
  shiftSteps: number,
  spacing: number | Spacing,
  padding: number | Sides,
  offset: number | Sides,
  shifting: unknown,
  allowForSpreadWithPages: number,
  frameRows: SchemaCell[][],
  useBleed = false,
): LayoutSchema => ({
  name,
  params: {
    cols,
    rows,
    shiftSteps,
    spacing: typeof spacing === 'number' ? uniformSpacing(spacing) : spacing,
    padding: typeof padding === 'number' ? sidePadding(padding) : padding,
    offset: typeof offset === 'number' ? sidePadding(offset) : offset,
    shifting,
    useBleed,
  },
  allowForSpreadWithPages,
  frameRows,
});

/** A layout without frames. */
export const createEmptyLayoutSchema = () =>
  createLayoutSchema(emptyLayoutName, 1, 1, 10, 0, 0, 0, undefined, 1, [[]], true);

/** The cells that hold something, with the column and row where each starts. */
export const placeCells = (frameRows: readonly (readonly SchemaCell[])[]) =>
  frameRows.flatMap((cells, row) => {
    let next = 0;
    return cells.flatMap((cell) => {
      const column = next;
      const { width, height } = cell;
      next += (height && width) || 1;
      return width && height ? { ...cell, width, height, column, row } : [];
    });
  });
