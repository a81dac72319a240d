import type { PageRecord } from '../../structure/record/DesignStructure';
import { COLOR_TYPE_ID_SINGLE_SIDED, PAPER_ORIENTATION_HORIZONTAL } from '../formatConstants';
import { numberOf } from '../numberOf';
import { DATES_PAGE_PREFIX, isWallCalendarProductTypeId } from './calendarPages';
import { isBackgroundOrForegroundElement } from './elementKinds';
import { exportPage } from './exportPage';
import { listElements, type ShortKeyElement, type ShortKeyPage } from './ShortKeyPage';
import { exportSpineElements, type SpinePage } from './spine';
import { rotateElementHalfTurn } from './spreadHalves';

/** Pages by their numbers. */
export type ExportedPages = Record<string, ShortKeyPage>;

const byNumber = (pages: readonly ShortKeyPage[]): ExportedPages =>
  Object.fromEntries(pages.map((page, index) => [index, page]));

const byName = (elements: readonly ShortKeyElement[]) =>
  Object.fromEntries(elements.map((element) => [element.n, element]));

const exportAll = (pages: readonly PageRecord[]) => pages.map((page) => exportPage(page));

export const exportPages = (pages: readonly PageRecord[]) => byNumber(exportAll(pages));

/** With the texts of the spine on the cover. */
export const exportPhotobookPages = (pages: readonly PageRecord[], spine?: SpinePage | null) =>
  byNumber(
    exportAll(pages).map((page, index) =>
      index === 0
        ? { ...page, elements: { ...byName(listElements(page)), ...exportSpineElements(spine) } }
        : page,
    ),
  );

export const exportSingleSidedPages = (pages: readonly PageRecord[]) =>
  byNumber(pages.map((page) => exportPage(page, false, COLOR_TYPE_ID_SINGLE_SIDED)));

export const exportPagesWithoutBleed = (pages: readonly PageRecord[]) =>
  byNumber(pages.map((page) => exportPage(page, false)));

/** A month of a wall calendar is two of the shop's pages: the picture, and the dates below it. */
function splitMonth(page: ShortKeyPage): ShortKeyPage[] {
  const height = numberOf(page.height) / 2;
  const elements = listElements(page);
  const isDate = ({ n }: ShortKeyElement) => !!n?.toLowerCase().startsWith(DATES_PAGE_PREFIX);
  const dates = elements.filter(isDate).map((element) => ({
    ...element,
    n: element.n!.slice(DATES_PAGE_PREFIX.length),
    y: numberOf(element.y) - height,
  }));
  return [
    { ...page, height, elements: byName(elements.filter((element) => !isDate(element))) },
    { ...page, height, elements: byName(dates) },
  ];
}

export function exportCalendarPages(
  pages: readonly PageRecord[],
  productTypeId: number | string | null | undefined,
) {
  const exported = exportAll(pages);
  if (!isWallCalendarProductTypeId(productTypeId)) return byNumber(exported);
  return byNumber(
    exported.flatMap((page, index) =>
      index === 0 || index === exported.length - 1 ? [page] : splitMonth(page),
    ),
  );
}

const FOLDED_PAGES = 4;

/**
 * A folded card as the two sheets that are printed: the outside with back and front, the inside
 * with its left and right page. Other designs are written page by page.
 */
export function exportCardSpreads(
  pages: readonly PageRecord[],
  orientationId?: number,
  isFolded = false,
): ExportedPages | ShortKeyPage[] {
  const exported = exportAll(pages);
  const format = pages[0]?.format;
  // Sets of prints have more pages than a folded card, and each is printed by itself.
  if (!isFolded || !format || pages.length > FOLDED_PAGES) return byNumber(exported);

  const { visible_width: width, visible_height: height, bleed = 0 } = format;
  const isSideBySide = orientationId === PAPER_ORIENTATION_HORIZONTAL;
  const size = isSideBySide
    ? { width: 2 * (width + bleed), height: height + 2 * bleed }
    : { width: width + 2 * bleed, height: 2 * (height + bleed) };

  const panel = (index: number, isSecondHalf: boolean) =>
    listElements(exported[index] ?? {}).map((element) => {
      const named = isBackgroundOrForegroundElement(element)
        ? element
        : { ...element, fpnr: index + 1 };
      if (!isSecondHalf) return named;
      return isSideBySide
        ? { ...named, x: numberOf(named.x) + width }
        : { ...named, y: numberOf(named.y) + height };
    });
  // Folded along a horizontal line, the back is printed upside down.
  const back = panel(3, false).map((element) =>
    isSideBySide
      ? element
      : rotateElementHalfTurn(
          { ...element, y: numberOf(element.y) - bleed },
          size.width,
          size.height / 2,
          -1,
        ),
  );
  const sheet = (index: number, elements: ShortKeyElement[]): ShortKeyPage => ({
    ...exported[index]!,
    ...size,
    elements: byName(elements),
  });
  return [
    sheet(0, [...back, ...panel(0, true)]),
    sheet(1, [...panel(1, false), ...panel(2, true)]),
  ];
}
