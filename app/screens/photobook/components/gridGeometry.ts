import { filterContent } from '../../../design/formats/spread/contentBoxes';
import type { DesignStructure, PageRecord } from '../../../design/structure/record/DesignStructure';

/*
 * Between its covers a book's pages stand in rows of two: the blank inside of the front cover, the inner
 * pages, and the blank inside of the back cover. Of a layflat book, each row holds one spread. All pages go
 * by their index in the design.
 */

/** Beside the pages; the numbers stand there. */
export const PAGE_PADDING = 23;
/** Above and below each page, within its row. */
export const VERTICAL_MARGIN = 55;

/** In a wider window, the book stands in the middle. */
export const MAX_BOOK_WIDTH = 640;

/** Pages or spreads that are drawn above and below those in view. */
const AROUND = 6;
/** The cover and what belongs to it, until its height is known. */
const USUAL_HEADER = 530;

/** The measures of the grid in a window of this width. */
export interface GridGeometry {
  /** Of a single page; a spread is twice as wide. */
  pageWidth: number;
  pageHeight: number;
  rowHeight: number;
  /** Each row holds one spread, else two pages. */
  isLayflat: boolean;
}

/** Width by height of an inner page. */
export function getPageRatio({ pages, format }: Pick<DesignStructure, 'pages' | 'format'>) {
  const content = filterContent(pages[2]?.groups);
  if (content) return content.width / content.height;
  const { visible_width = 1, visible_height = 1 } = format?.formatObject.inner_page ?? {};
  return visible_width / visible_height;
}

export function getGridGeometry(
  ratio: number,
  screenWidth: number,
  isLayflat: boolean,
): GridGeometry {
  const pageWidth = Math.round(screenWidth / 2 - PAGE_PADDING);
  const pageHeight = pageWidth / ratio;
  const rowHeight = Math.round(pageHeight + 2 * VERTICAL_MARGIN);
  return { pageWidth, pageHeight, rowHeight, isLayflat };
}

const getRow = (pageIndex: number, isLayflat: boolean) =>
  isLayflat ? pageIndex - 1 : Math.floor((pageIndex - 1) / 2);

export const getRowsCount = (pages: readonly PageRecord[], isLayflat: boolean) =>
  getRow(pages.length - 2, isLayflat) + 1;

/** The top left corner of a page, below the grid's header. */
export const pageItemPosition = (
  { pageWidth, rowHeight, isLayflat }: GridGeometry,
  pageIndex: number,
) => ({
  left: isLayflat || pageIndex % 2 === 1 ? PAGE_PADDING - 1 : pageWidth + PAGE_PADDING,
  top: VERTICAL_MARGIN + rowHeight * getRow(pageIndex, isLayflat),
});

/** Where no other page is beside it. */
export const getOuterSide = (pageIndex: number, isLayflat: boolean) =>
  isLayflat || pageIndex % 2 === 0 ? 'right' : 'left';

/** As the customer counts: a spread is two pages. */
export const getPageNumber = (pageIndex: number, isLayflat: boolean) =>
  isLayflat ? `${2 * pageIndex - 1}–${2 * pageIndex}` : String(pageIndex - 1);

/** The rows from the first to the last one in view. */
export interface RowsInView {
  first: number;
  last: number;
}

/** The grid tells the places of the pages in view, of which the first has number 0. */
export const rowsOfBlock = (
  { upper, lower }: { upper: number; lower: number },
  isLayflat: boolean,
): RowsInView => ({ first: getRow(upper + 1, isLayflat), last: getRow(lower + 1, isLayflat) });

/** Before the grid has told. */
export function guessRowsInView({ rowHeight }: GridGeometry, scrollY: number): RowsInView {
  const first = Math.max(0, Math.floor((scrollY - USUAL_HEADER) / rowHeight));
  return { first, last: first + 2 };
}

/** What stands in a row, and what can be done there. */
export interface GridRow {
  row: number;
  /** Behind the pages, from the left. */
  sheets: readonly {
    /** Beside it; nothing for the insides of the cover. */
    number?: number;
    /** No page covers it: one sees where it is bound. */
    isBare: boolean;
  }[];
  /** Pages that show something: they can be moved, laid out and removed. */
  filled: readonly number[];
  /** The insides of the cover, which stay empty. */
  empty: readonly number[];
  /** A page that is added below the row comes before this one; none is below the last row. */
  nextPageIndex?: number;
}

/** The insides of the cover may stay empty. */
export const showsPage = (pages: readonly PageRecord[], pageIndex: number, isLayflat: boolean) =>
  pageIndex >= 1 &&
  pageIndex <= pages.length - 2 &&
  (isLayflat || !!pages[pageIndex]?.layout?.name);

function describeRow(pages: readonly PageRecord[], row: number, isLayflat: boolean): GridRow {
  const last = pages.length - 2;
  const held = isLayflat ? [row + 1] : [2 * row + 1, 2 * row + 2];
  const isFilled = (pageIndex: number) => showsPage(pages, pageIndex, isLayflat);
  const isInsideCover = (pageIndex: number) =>
    !isLayflat && (pageIndex === 1 || pageIndex === last);
  return {
    row,
    sheets: [0, 1].map((side) => {
      const pageIndex = held[side] ?? held[0]!;
      const number = 2 * row + side + (isLayflat ? 1 : 0);
      return {
        number: isInsideCover(pageIndex) ? undefined : number,
        isBare: !isFilled(pageIndex),
      };
    }),
    filled: held.filter(isFilled),
    empty: held.filter((pageIndex) => isInsideCover(pageIndex) && !isFilled(pageIndex)),
    nextPageIndex: held.includes(last) ? undefined : held.at(-1)! + 1,
  };
}

/** The rows in view, and a few around them. */
export function getDrawnRows(
  pages: readonly PageRecord[],
  { first, last }: RowsInView,
  isLayflat: boolean,
): GridRow[] {
  const around = isLayflat ? AROUND : AROUND / 2;
  const from = Math.max(0, first - around);
  const to = Math.min(getRowsCount(pages, isLayflat), last + around + 1);
  return Array.from({ length: Math.max(0, to - from) }, (_, index) =>
    describeRow(pages, from + index, isLayflat),
  );
}
