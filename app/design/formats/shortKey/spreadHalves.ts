import { NOTEBOOK_SOFTBACK_PRODUCT_TYPE_ID } from '../../../products/productTypeIds';
import type { ProductTypeIdLike } from '../../../products/productTypePredicates';
import { normalizeAngle } from '../../structure/record/geometry';
import { numberOf } from '../numberOf';
import { isBackgroundOrForegroundElement } from './elementKinds';
import type { ShortKeyElement, ShortKeyPage } from './ShortKeyPage';

/** These designs come as sheets of two pages, printed on both sides. */
export const shouldSplitPages = (foldingType?: string | null, productTypeId?: ProductTypeIdLike) =>
  foldingType === 'letterfold' ||
  foldingType === 'letter_fold' ||
  productTypeId === NOTEBOOK_SOFTBACK_PRODUCT_TYPE_ID;

/** Whether enough of something lies between 0 and the half's length. */
export const isOnSpreadHalf = (size: number, offset: number, halfLength: number) =>
  Math.min(offset + size, halfLength) - Math.max(offset, 0) > Math.min(size, halfLength) / 4;

const OPPOSITES: Record<string, string> = {
  left: 'right',
  right: 'left',
  top: 'bottom',
  bottom: 'top',
};
const oppositeOf = (alignment?: string | null) => OPPOSITES[alignment ?? ''] ?? alignment;

/** Turns an element upside down on a page of that size. */
export function rotateElementHalfTurn(
  element: ShortKeyElement,
  pageWidth: number,
  pageHeight: number,
  halfTurns: number,
): ShortKeyElement {
  const w = numberOf(element.w);
  const h = numberOf(element.h);
  const isImage = element.t === 'image';
  const angle = normalizeAngle(numberOf(isImage ? element.pr : element.r));
  const turned: ShortKeyElement = {
    ...element,
    x: pageWidth - numberOf(element.x) - w,
    y: pageHeight - numberOf(element.y) - h,
    [isImage ? 'pr' : 'r']: normalizeAngle(angle - 180 * halfTurns),
  };
  if (isImage && element.pw && element.ph) {
    turned.px = w - numberOf(element.pw) - numberOf(element.px);
    turned.py = h - numberOf(element.ph) - numberOf(element.py);
  }
  if (element.ha) turned.ha = oppositeOf(element.ha);
  if (element.va) turned.va = oppositeOf(element.va);
  return turned;
}

/** Which pages the halves of a sheet are: the outside holds back and front, the inside the rest. */
const OUTSIDE = [3, 0] as const;
const INSIDE = [1, 2] as const;

const entriesOf = ({ elements = {} }: ShortKeyPage): [string, ShortKeyElement][] =>
  Object.entries(elements);

/** Cuts the sheets of a folded design into its single pages. */
export function cutSpreads(spreads: readonly ShortKeyPage[]): ShortKeyPage[] {
  const width = numberOf(spreads[0]?.width);
  const height = numberOf(spreads[0]?.height);
  // Folded along a horizontal line, the pages lie one above the other.
  const isCutAcross = width < height;
  const half = (isCutAcross ? height : width) / 2;
  const pages: ShortKeyPage[] = [];

  spreads.forEach((spread, index) => {
    const [firstPage, secondPage] = index === 0 ? OUTSIDE : INSIDE;
    const bleed = numberOf(spread.bleed);
    const isUpsideDown = isCutAcross && index === 0;

    const isOn = (element: ShortKeyElement, page: number, offset: number) => {
      if (isBackgroundOrForegroundElement(element)) return true;
      if (element.fpnr) return numberOf(element.fpnr) === page + 1;
      const [size, place] = isCutAcross ? [element.h, element.y] : [element.w, element.x];
      return isOnSpreadHalf(numberOf(size), numberOf(place) - offset, half);
    };
    const toFirst = (element: ShortKeyElement) => {
      if (!isUpsideDown) return element;
      const turned = rotateElementHalfTurn(element, width, half, 1);
      return { ...turned, y: numberOf(turned.y) + bleed };
    };
    const toSecond = (element: ShortKeyElement) =>
      isCutAcross
        ? { ...element, y: numberOf(element.y) - (half - bleed) }
        : { ...element, x: numberOf(element.x) - (half - bleed) };

    const cut = (page: number, offset: number, move: typeof toFirst): ShortKeyPage => ({
      ...spread,
      [isCutAcross ? 'height' : 'width']: half + bleed,
      elements: Object.fromEntries(
        entriesOf(spread)
          .filter(([, element]) => isOn(element, page, offset))
          .map(([key, element]) => [key, move(element)]),
      ),
    });
    pages[firstPage] = cut(firstPage, 0, toFirst);
    pages[secondPage] = cut(secondPage, half, toSecond);
  });
  // A sheet without an inside gives two pages.
  return pages.filter(Boolean);
}
