/*
 * Lists the layouts that a photo book offers for a cover or an inner page. Tables of cells and
 * paddings are chosen by paper format, turned into configurations and computed by
 * createStaticLayout, then remembered by page type, format and size. For inner pages, two layouts
 * that follow the photo's proportions are woven into that list. Layflat books skip the tables and
 * take their layouts from generateSchemaLayouts.
 */
import {
  horizontalPaperFormats,
  largeSquarePaperFormats,
  mediumPaperFormats,
  smallPaperFormats,
  verticalPaperFormats,
} from '../../products/photobookFormats';
import type { FormatObject, PageLayout, PageRecord } from '../structure/record/DesignStructure';
import { LayoutType } from '../structure/record/LayoutType';
import { createResponsiveLayout } from './createResponsiveLayout';
import {
  createStaticLayout,
  type StaticCell,
  type StaticLayoutConfig,
  type TextFrameConfiguration,
  textFrameConfigurationForCover,
} from './createStaticLayout';
import { generateSchemaLayouts } from './generateSchemaLayouts';
import { rememberFrozen } from './rememberFrozen';

type Format = Pick<
  FormatObject,
  'paper_format_id' | 'cover_page' | 'inner_page' | 'visible_width' | 'visible_height' | 'bleed'
>;

const PHOTO_GAP = 3;

/**
 * Fills row by row: in grid(2, 3), index 4 lies in column 1 of row 1, so left is 1/3 and top is
 * 1/2. Every cell has the same size.
 */
const grid = (rows: number, columns: number): StaticCell[] =>
  Array.from({ length: rows * columns }, (_, index) => ({
    width: 1 / columns,
    height: 1 / rows,
    left: (index % columns) / columns,
    top: Math.floor(index / columns) / rows,
  }));

/**
 * Size comes before position in each tuple: [0.5, 1, 0, 0] is the left half at full height.
 */
const cells = (...list: [width: number, height: number, left: number, top: number][]) =>
  list.map(([width, height, left, top]): StaticCell => ({ width, height, left, top }));

/**
 * The order of the cells becomes the order of the frames, so the largest comes first in left and
 * top, but last in right and bottom.
 */
const LARGEST_BLOCK = {
  left: cells([0.5, 1, 0, 0], [0.5, 0.5, 0.5, 0], [0.5, 0.5, 0.5, 0.5]),
  top: cells([1, 0.5, 0, 0], [0.5, 0.5, 0, 0.5], [0.5, 0.5, 0.5, 0.5]),
  right: cells([0.5, 0.5, 0, 0], [0.5, 0.5, 0, 0.5], [0.5, 1, 0.5, 0]),
  bottom: cells([0.5, 0.5, 0, 0], [0.5, 0.5, 0.5, 0], [1, 0.5, 0, 0.5]),
};

/** Name, photos, and millimetres from the page's edge to them. */
type Row = [name: string, percentage: StaticCell[], paddingOuter: number];

const FULL_COVER: Row = ['1-full', grid(1, 1), 0];

/** What a cover offers besides one photo all over it, by the size of the book. */
const COVER_GRIDS: [formats: readonly number[], rows: Row[]][] = [
  [smallPaperFormats, [['4-grid-padding', grid(2, 2), 30]]],
  [
    [...mediumPaperFormats, ...largeSquarePaperFormats],
    [
      ['4-grid-padding', grid(2, 2), 50],
      ['9-grid-padding', grid(3, 3), 50],
    ],
  ],
  [verticalPaperFormats, [['6-grid-padding', grid(3, 2), 50]]],
  [horizontalPaperFormats, [['6-grid-padding', grid(2, 3), 50]]],
];

/**
 * In the order of the tray. Each layout with "full" in its name has a twin with "padding", by which
 * the editor finds the padded form of a page. Only padded layouts leave room for a text.
 */
const INNER_LAYOUTS: Row[] = [
  ['1-padding', grid(1, 1), 30],
  ['1-full', grid(1, 1), 0],
  ['2-padding-bars-vertical', grid(1, 2), 30],
  ['2-padding-bars-horizontal', grid(2, 1), 30],
  ['2-full-bars-vertical', grid(1, 2), 0],
  ['2-full-bars-horizontal', grid(2, 1), 0],
  ['3-padding-largest-block-left', LARGEST_BLOCK.left, 30],
  ['3-padding-largest-block-top', LARGEST_BLOCK.top, 30],
  ['3-padding-largest-block-right', LARGEST_BLOCK.right, 30],
  ['3-padding-largest-block-bottom', LARGEST_BLOCK.bottom, 30],
  ['3-full-largest-block-left', LARGEST_BLOCK.left, 0],
  ['3-full-largest-block-top', LARGEST_BLOCK.top, 0],
  ['3-full-largest-block-right', LARGEST_BLOCK.right, 0],
  ['3-full-largest-block-bottom', LARGEST_BLOCK.bottom, 0],
  ['4-padding-grid', grid(2, 2), 30],
  ['4-full-grid', grid(2, 2), 0],
];

const toConfig = (
  [name, percentage, paddingOuter]: Row,
  textFrameConfiguration: TextFrameConfiguration | null,
): StaticLayoutConfig => ({
  name,
  percentage,
  paddingOuter,
  paddingInner: PHOTO_GAP,
  textFrameConfiguration,
});

/**
 * Medium, vertical and unknown formats share the 150 at the end.
 */
function innerTextWidth(formatId: number) {
  if ([...horizontalPaperFormats, ...largeSquarePaperFormats].includes(formatId)) return 220;
  return smallPaperFormats.includes(formatId) ? 85 : 150;
}

function getConfigs(formatId: number, pageType: 'cover' | 'inner') {
  if (pageType === 'cover') {
    // The first entry that lists the format wins. A format in none of them offers just the full
    // cover.
    const grids = COVER_GRIDS.find(([formats]) => formats.includes(formatId))?.[1] ?? [];
    return [FULL_COVER, ...grids].map((row) => toConfig(row, textFrameConfigurationForCover));
  }
  const text = { width: innerTextWidth(formatId), height: 20, paddingBottom: 5 };
  // The outer padding decides about the text: rows with 30 get one at the bottom, and rows with 0
  // get none, as their photos reach the edge.
  return INNER_LAYOUTS.map((row) => toConfig(row, row[2] > 0 ? text : null));
}

const remember = rememberFrozen<PageLayout[]>();

function generateStaticLayouts(format: Format, pageType: 'cover' | 'inner') {
  const page = pageType === 'cover' ? format.cover_page : format.inner_page;
  const formatId = format.paper_format_id;
  // The photo's width and height are missing on purpose, as these layouts don't depend on them. A
  // new input to getConfigs or createStaticLayout would have to be added here, or a stale result
  // would be returned.
  const key = [pageType, formatId, page?.visible_width, page?.visible_height, page?.bleed].join();
  return remember(key, () =>
    getConfigs(formatId, pageType).map((config) => createStaticLayout(format, pageType, config)),
  );
}

export interface PhotobookLayoutOptions {
  /** Of the photo whose proportions the one-photo layouts take. */
  width?: number | null;
  /**
   * If either side is missing or 0, createResponsiveLayout assumes 4 to 3.
   */
  height?: number | null;
  /** For layflat books, whose layouts depend on the page. */
  useSchema?: boolean;
  /**
   * Read only together with useSchema, and only for pages other than covers.
   */
  page?: Partial<Pick<PageRecord, 'type' | 'groups'>> | null;
}

/** The layouts that a photo book offers for a page. All read-only. */
export function generatePhotobookLayouts(
  formatObject: Format,
  pageType: PageRecord['type'],
  { width, height, useSchema, page }: PhotobookLayoutOptions = {},
): PageLayout[] {
  // Covers leave here first, so neither the photo's size nor useSchema affects them.
  if (pageType === 'cover') return generateStaticLayouts(formatObject, pageType);
  if (useSchema) return generateSchemaLayouts(formatObject, page).layouts;
  // Relies on '1-padding' being the first row of INNER_LAYOUTS. The result runs normal,
  // '1-padding', fit, '1-full' and so on, which keeps the one-photo layouts together. Moving that
  // row would put another layout between the two responsive ones.
  const [onePadded, ...others] = generateStaticLayouts(formatObject, 'inner');
  // A new array on each call, though the layouts in it are the shared, remembered ones.
  return [
    createResponsiveLayout(formatObject, LayoutType.NORMAL, width, height),
    onePadded!,
    createResponsiveLayout(formatObject, LayoutType.FIT, width, height),
    ...others,
  ];
}
