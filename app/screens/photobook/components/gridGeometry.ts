import { filterContent } from '../../../design/formats/spread/contentBoxes';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';

/** Beside the pages; the numbers stand there. */
export const PAGE_PADDING = 23;
/** Above and below each page, within its row. */
export const VERTICAL_MARGIN = 55;

/** In a wider window, the book stands in the middle. */
export const MAX_BOOK_WIDTH = 640;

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

/**
 * Between its covers a book's pages are the grid's items: the blank inside of the front cover, the
 * inner pages, and the blank inside of the back cover. Of a layflat book, they are its spreads.
 */
export const getRow = (item: number, isLayflat: boolean) =>
  isLayflat ? item : Math.floor(item / 2);

export const getRowsCount = (items: number, isLayflat: boolean) =>
  isLayflat ? items : Math.max(1, Math.ceil(items / 2));

/** The top left corner of an item, below the grid's header. */
export const pageItemPosition = (
  { pageWidth, rowHeight, isLayflat }: GridGeometry,
  item: number,
) => ({
  left: isLayflat || item % 2 === 0 ? PAGE_PADDING - 1 : pageWidth + PAGE_PADDING,
  top: VERTICAL_MARGIN + rowHeight * getRow(item, isLayflat),
});

/** As the customer counts: a spread is two pages. */
export const getPageNumber = (item: number, isLayflat: boolean) =>
  isLayflat ? `${2 * item + 1}–${2 * item + 2}` : String(item);
