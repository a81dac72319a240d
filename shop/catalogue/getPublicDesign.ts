import { artAddress } from '../pictures/addresses.ts';
import type { ShopRequest } from '../types.ts';
import { type Design, type DrawOptions, findDesign } from './designs/designs.ts';
import { paperOf } from './listings.ts';
import { writeShortKeyStructure, writeStaticElements } from './shortKeyStructure.ts';
import { cutToWall, writeSpreadDocument } from './spreadDocument.ts';

export type Asker = Pick<ShopRequest, 'origin' | 'locale'>;

/** Calendars begin with the coming year, or with the one that has just begun. */
export const usualStart = (now = new Date()): string =>
  `${now.getUTCFullYear() + (now.getUTCMonth() === 0 ? 0 : 1)}-01-01`;

/** The months with which a calendar can begin: this January or the next month, and two years on. */
export function calendarStarts(now = new Date()) {
  const first = now.getUTCMonth() === 0 ? 0 : now.getUTCMonth() + 1;
  const count = 25 - first;
  return Array.from({ length: count }, (_, i) => {
    const date = new Date(Date.UTC(now.getUTCFullYear(), first + i, 1));
    return {
      date: date.toISOString().slice(0, 10),
      monthLabelTrKey: `month.name_long_${date.getUTCMonth()}`,
    };
  });
}

export const drawOptions = (
  locale: string,
  start?: string | null,
  pageCount = 28,
): DrawOptions => ({
  locale,
  start: start && /^\d{4}-\d{2}-\d{2}$/.test(start) ? start : usualStart(),
  pageCount,
});

const NOTEBOOK = 97;

/**
 * Panels of a folded card and the covers of a notebook lie side by side; other products are named
 * by their longer side.
 */
export const orientationOf = ({ folded, product }: Design) =>
  folded || product.productTypeId === NOTEBOOK || product.shape === 'landscape' ? 1 : 2;

/** The form in which the shop keeps designs of single pages. Nothing for a design it doesn't have. */
export function getPublicDesign(id: string, { origin, locale }: Asker, start?: string | null) {
  const design = findDesign(id);
  if (!design) return undefined;
  const options = drawOptions(locale, start);
  const { product, spotFinishes, trims } = design;
  const isArtFramed = design.readyMade && design.isSpread;
  const structure = writeShortKeyStructure(design.draw(options), product, origin, isArtFramed);
  return {
    encPublicDesignId: design.id,
    productId: product.productId,
    productTypeId: product.productTypeId,
    productUid: product.productUid,
    categoryId: design.categoryIds[0],
    name: design.name,
    orientationId: orientationOf(design),
    foldingType: design.folded ? 'letterfold' : 'flat',
    structure: design.folded ? Object.values(structure) : structure,
    staticElements: design.calendar
      ? writeStaticElements(design.calendar(options), origin, locale)
      : [],
    ...(design.calendar && {
      calendarStartDate: options.start,
      availableCalendarStartDates: calendarStarts(),
    }),
    ...paperOf(design, origin),
    spotFinishes,
    spotFinishId: spotFinishes[0],
    trims,
    trimId: trims[0],
  };
}

/** The form of books that open flat and of everything for the wall. */
export function getPublicSpreadDesign(
  id: string,
  { origin, locale }: Asker,
  pageCount?: number,
  wall?: { width: number; height: number },
) {
  const found = findDesign(id);
  if (!found) return undefined;
  const design = wall ? cutToWall(found, wall) : found;
  const { product } = design;
  return {
    encPublicDesignId: design.id,
    productId: product.productId,
    productTypeId: product.productTypeId,
    productUid: product.productUid,
    designStructure: writeSpreadDocument(design, drawOptions(locale, null, pageCount), origin),
  };
}

/** A mark for the closing cover of a photo book; the editors set it in their own frame. */
export const logoElement = (origin: string) => ({
  t: 'image',
  n: 'logo',
  x: 0,
  y: 0,
  w: 40,
  h: 40,
  zi: 500,
  v: artAddress(origin, 'logo/8a8780', 40, 40),
  px: 0,
  py: 0,
  pw: 40,
  ph: 40,
  pr: 0,
  it: 'png',
  ifg: true,
});
