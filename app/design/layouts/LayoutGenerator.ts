import type { LayoutFrame, PageLayout, Size } from '../structure/record/DesignStructure';
import { type LayoutSchema, placeCells, type SchemaCell } from './LayoutSchema';

/** A grid as the generator reads it. Lengths are millimetres. */
export interface CanvasLayoutSchema {
  canvas: {
    /** The layout's name. */
    namePostfix: string;
    cols: number;
    rows: number;
    /** Between neighbouring cells. */
    internalPadding: number;
    /** From the bleed line and the folded strip; 0 lets the photo run over the strip. */
    paddingLeft: number;
    paddingRight: number;
    paddingTop: number;
    paddingBottom: number;
    /** For a caller that names no folded area. */
    foldedAreaSize: number;
    /** For a caller that names no bleed. */
    bleed: number;
    /** The photos start at the outer edge. */
    noBleed?: boolean;
  };
  rows: SchemaCell[][];
  useBleed?: boolean;
  name?: string;
}

export interface GeneratedLayouts {
  layouts: PageLayout[];
  /** The same layouts, small, for the trays. */
  layoutIcons: PageLayout[];
}

const ICON_SIZE = 82;
const ICON_GAP = 4;

export const isSquareRatio = (ratio: number) => Math.abs(1 - ratio) < 0.1;
export const isLandscapeRatio = (ratio: number) => !isSquareRatio(ratio) && ratio > 1.1;

/** What a layout's icon measures: the print's proportions in a square. */
export function getLayoutIconBox(width: number, height: number): Size {
  const ratio = width / height;
  if (isSquareRatio(ratio)) return { width: ICON_SIZE, height: ICON_SIZE };
  return isLandscapeRatio(ratio)
    ? { width: ICON_SIZE, height: ICON_SIZE / ratio }
    : { width: ICON_SIZE * ratio, height: ICON_SIZE };
}

export const toCanvasLayoutSchema = (
  { name, params, frameRows }: LayoutSchema,
  foldedAreaSize = 0,
): CanvasLayoutSchema => ({
  canvas: {
    namePostfix: name,
    cols: params.cols,
    rows: params.rows,
    internalPadding: params.spacing.vertical,
    paddingLeft: params.padding.left,
    paddingRight: params.padding.right,
    paddingTop: params.padding.top,
    paddingBottom: params.padding.bottom,
    foldedAreaSize,
    bleed: 0,
  },
  rows: frameRows,
  useBleed: params.useBleed,
});

/** Sizes the layouts of schemas for a print. Nothing is rounded. */
export class LayoutGenerator {
  generateSetOfLayouts(
    schemas: readonly CanvasLayoutSchema[],
    prefix: string | undefined,
    width: number,
    height: number,
    paddingOverride?: number,
    spacingOverride?: number,
    bleed?: number,
    foldedArea?: number,
    addBleed = false,
  ): PageLayout[] {
    const extra = addBleed ? 2 * (bleed ?? 0) : 0;
    return schemas.map((schema) =>
      this.generate(
        schema,
        addBleed ? schema.name : prefix,
        width + extra,
        height + extra,
        paddingOverride,
        spacingOverride,
        bleed,
        foldedArea,
      ),
    );
  }

  /** The layouts of a print of that size, and their icons in a box of theirs. */
  generateWithIcons(
    schemas: readonly CanvasLayoutSchema[],
    { width, height }: Size,
    iconBox: Size,
    bleed?: number,
    foldedArea?: number,
    addBleed = false,
  ): GeneratedLayouts {
    const layouts = this.generateSetOfLayouts(
      schemas,
      '',
      width,
      height,
      undefined,
      undefined,
      bleed,
      foldedArea,
      addBleed,
    );
    return { layouts, layoutIcons: this.generateIcons(schemas, iconBox, addBleed) };
  }

  /** The icons of the same schemas, in a box of that size. */
  generateIcons(schemas: readonly CanvasLayoutSchema[], { width, height }: Size, addBleed = false) {
    const gap = ICON_GAP;
    return this.generateSetOfLayouts(schemas, '', width, height, gap, gap, 0, 0, addBleed);
  }

  generate(
    schema: CanvasLayoutSchema,
    prefix: string | undefined,
    width: number,
    height: number,
    paddingOverride?: number,
    spacingOverride?: number,
    bleed?: number,
    foldedArea?: number,
  ): PageLayout {
    const { canvas, useBleed } = schema;
    const extra = useBleed ? (bleed ?? 0) : 0;
    const layout = {
      name: (prefix ?? '') + canvas.namePostfix,
      width: width + extra,
      height: height + extra,
      type: '',
      bleed: canvas.noBleed || useBleed ? 0 : (bleed ?? canvas.bleed),
      initialName: prefix,
      frameImageMap: [],
      foldedArea: foldedArea ?? canvas.foldedAreaSize,
      useBleed,
    };
    const frames = this.generateFrames(
      schema,
      layout.width,
      layout.height,
      layout.bleed,
      layout.foldedArea,
      paddingOverride,
      spacingOverride,
    );
    return { ...layout, frames };
  }

  generateFrames(
    { canvas, rows, name }: CanvasLayoutSchema,
    width: number,
    height: number,
    bleed: number,
    foldedArea: number,
    paddingOverride?: number,
    spacingOverride?: number,
  ): LayoutFrame[] {
    const spacing = spacingOverride || canvas.internalPadding;
    const marginOf = (padding: number) =>
      bleed + this.addIfNotZero(padding, foldedArea, paddingOverride);
    const left = marginOf(canvas.paddingLeft);
    const top = marginOf(canvas.paddingTop);
    const innerWidth = width - left - marginOf(canvas.paddingRight);
    const innerHeight = height - top - marginOf(canvas.paddingBottom);
    const cellWidth = (innerWidth - (canvas.cols - 1) * spacing) / canvas.cols;
    const cellHeight = (innerHeight - (canvas.rows - 1) * spacing) / canvas.rows;

    return placeCells(rows).map((cell) => ({
      type: cell.type ?? 'image',
      name,
      locked: true,
      left: left + this.getAreaOffset(cell.column, cellWidth, spacing),
      top: top + this.getAreaOffset(cell.row, cellHeight, spacing),
      width: this.getAreaWidth(cell.width, cellWidth, spacing),
      height: this.getAreaWidth(cell.height, cellHeight, spacing),
    }));
  }

  /** How far neighbouring cells reach. */
  getAreaWidth(count: number, cellSize: number, spacing: number) {
    return count * cellSize + spacing * (count - 1);
  }

  /** Where a cell starts in the grid. */
  getAreaOffset(index: number, cellSize: number, spacing: number) {
    return index * cellSize + spacing * index;
  }

  /** The margin of a side. A side without padding takes neither the override nor the fold. */
  addIfNotZero(padding: number, foldedArea: number, override?: number) {
    if (padding <= 0) return padding;
    return override || padding + foldedArea;
  }
}
