import { WALL_CALENDAR_PRODUCT_TYPE_ID } from '../../../products/productTypeIds';
import { numberOf } from '../numberOf';
import {
  listElements,
  type ShortKeyElement,
  type ShortKeyPage,
  type ShortKeyPages,
} from './ShortKeyPage';

/*
 * The shop keeps each month of a wall calendar as two pages, a picture and the dates. The app shows
 * them as one page of double height, on which the elements of the dates carry this prefix.
 */
export const DATES_PAGE_PREFIX = 'dates_page_';

/** After the cover and twelve months of two pages each. */
const BACK_PAGE_INDEX = 25;

/** Other wall calendars have ordinary pages. */
export const isWallCalendarProductTypeId = (productTypeId: unknown) =>
  Number(productTypeId) === WALL_CALENDAR_PRODUCT_TYPE_ID;

/** A wall calendar's last page is its back, which is printed as it is. */
export const countShownPages = (pagesCount: number, productTypeId: unknown) =>
  pagesCount - (isWallCalendarProductTypeId(productTypeId) ? 1 : 0);

// Of the shop's pages
export const isCoverPageIndex = (index: number) => index === 0;
export const isBackPageIndex = (index: number) => index === BACK_PAGE_INDEX;
const isInnerPageIndex = (index: number) => !isCoverPageIndex(index) && !isBackPageIndex(index);
/** A month's picture. */
export const isOddInnerPageIndex = (index: number) => isInnerPageIndex(index) && index % 2 === 1;
/** A month's dates. */
export const isEvenInnerPageIndex = (index: number) => isInnerPageIndex(index) && index % 2 === 0;

/** Moves an element from the dates' own page to where they hang below the picture. */
export const hangBelowPicture = (element: ShortKeyElement, pageHeight: number) => ({
  ...element,
  n: DATES_PAGE_PREFIX + (element.n ?? ''),
  y: numberOf(element.y) + pageHeight,
});

export function mergeWallCalendarPages(serverPages: ShortKeyPages): ShortKeyPage[] {
  const pages = Object.values(serverPages);
  return pages.flatMap((page, index) => {
    if (isEvenInnerPageIndex(index)) return [];
    if (!isOddInnerPageIndex(index)) return [page];
    const height = numberOf(page.height);
    const dates = listElements(pages[index + 1] ?? {}).map((element) =>
      hangBelowPicture(element, height),
    );
    return [{ ...page, height: 2 * height, elements: [...listElements(page), ...dates] }];
  });
}
