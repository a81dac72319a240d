/*
 * Turns the shop's calendar pages and the static parts of a template into pages, photos, a format
 * and static elements. Where a month is kept as two pages, these are merged first; images are then
 * drawn from the merged pages, and the app's pages are built from both. The format is read off the
 * first two built pages. Static elements take a path of their own and are measured by the first
 * page before merging.
 */
import { findCalendarFormatName } from '../../layouts/tables/CALENDAR_FORMAT_NAMES';
import type {
  BackgroundElement,
  DesignFormat,
  PageRecord,
} from '../../structure/record/DesignStructure';
import { imagesToDesignPhotos } from '../imagesToDesignPhotos';
import { numberOf } from '../numberOf';
import { buildPagesFromPublicDesign } from './buildPagesFromPublicDesign';
import {
  DATES_PAGE_PREFIX,
  hangBelowPicture,
  isBackPageIndex,
  isEvenInnerPageIndex,
  isOddInnerPageIndex,
  isWallCalendarProductTypeId,
  mergeWallCalendarPages,
} from './calendarPages';
import { extractDesignImages } from './extractDesignImages';
import { parseBackgroundElement } from './readElement';
import {
  listElements,
  type ShortKeyElement,
  type ShortKeyPage,
  type ShortKeyPages,
} from './ShortKeyPage';

/** What a template prints on a page and nobody edits: the grid of dates, the binding. */
export interface StaticPage {
  /** Counted from 1. */
  pageNr: number;
  elements?: ShortKeyPage['elements'] | null;
}

/** What the caller knows of the calendar's format. */
export interface CalendarFormatBase {
  product_type_id: number | string;
  category_id: number | null | undefined;
  public_design_id: string | undefined;
  product_id?: number | string;
  name?: string;
}

/**
 * Both names are needed, because a spiral on a page of dates has already been given the prefix
 * when its name is checked.
 */
const SPIRALS = ['spiral', `${DATES_PAGE_PREFIX}spiral`];
/** The binding of a cover stands out above it. */
const COVER_SPIRAL_TOP = -5;

/** The format by its name, which is missing for sizes that the app offers no layouts for. */
export function getCalendarFormat(pages: readonly PageRecord[], base: CalendarFormatBase) {
  // At least two pages are required, a cover and an inner one. The paper format is lifted out of
  // both, and the cover's stands for the whole calendar.
  const { paper_format_id, ...coverPage } = pages[0]!.format;
  const { paper_format_id: _, ...innerPage } = pages[1]!.format;
  // A name in `base` replaces the empty one, as it is spread later, while the paper format and
  // page sizes come after it and win.
  return {
    formatName: findCalendarFormatName(base.product_type_id, paper_format_id),
    formatObject: {
      name: '',
      ...base,
      paper_format_id,
      cover_page: coverPage,
      inner_page: innerPage,
    },
  } as DesignFormat;
}

/**
 * The result is indexed by the pages that the app shows, with undefined where a page has nothing
 * static.
 */
function buildCalendarStaticElements(
  staticPages: readonly StaticPage[],
  productTypeId: number | string,
  firstPage: ShortKeyPage,
): (BackgroundElement[] | undefined)[] {
  const isWallCalendar = isWallCalendarProductTypeId(productTypeId);
  const width = numberOf(firstPage.width);
  const height = numberOf(firstPage.height);
  const bleed = numberOf(firstPage.bleed);

  const byPage: ShortKeyElement[][] = [];
  for (const { pageNr, elements } of staticPages) {
    const images = listElements({ elements: elements ?? {} }).filter(({ t }) => t === 'image');
    // A page number of 0 or an entry without pictures adds nothing.
    if (!pageNr || images.length === 0) continue;
    const index = pageNr - 1;
    if (!isWallCalendar) {
      // Here a later entry for the same page replaces the earlier one, while the pages of a wall
      // calendar are gathered below.
      byPage[index] = images;
      continue;
    }
    const isDates = isEvenInnerPageIndex(index);
    const isMonth = isDates || isOddInnerPageIndex(index);
    // Picture and dates of a month meet on one page: indexes 1 and 2 give 1, and 23 and 24 give
    // 12. The cover stays at 0, and the back moves from 25 to 13.
    let target = isMonth ? Math.floor((index + 1) / 2) : index;
    if (isBackPageIndex(index)) target = 13;
    // `height` is that of a single page, so the dates start right where the picture's page ends.
    const moved = isDates ? images.map((element) => hangBelowPicture(element, height)) : images;
    byPage[target] = [...(byPage[target] ?? []), ...moved];
  }

  const read = (element: ShortKeyElement, pageIndex: number) => {
    const isSpiral = SPIRALS.includes(element.n ?? '');
    // A spiral ignores its own left and width and spans the visible page: with a width of 311 and
    // a bleed of 3 it starts at 3 and is 305 wide.
    const box = isSpiral
      ? { x: bleed, w: width - 2 * bleed }
      : { x: numberOf(element.x), w: numberOf(element.w) };
    const y = isSpiral && isWallCalendar && pageIndex === 0 ? COVER_SPIRAL_TOP : element.y;
    const { v, h } = element;
    // The picture's box is set to the size of its frame, so it fills the frame without an offset,
    // whatever box the element had.
    const background = parseBackgroundElement({
      ...element,
      ...box,
      y,
      px: 0,
      py: 0,
      pw: box.w,
      ph: h,
    });
    // Both addresses are set to the element's own `v`, replacing those that the parsing gave.
    return { ...background, image: { ...background.image, uri: v, previewUrl: v } };
  };
  // `Array.from` also visits the holes of the sparse list and makes them undefined; `map` on the
  // list would leave them as holes.
  return Array.from(byPage, (elements, pageIndex) =>
    elements?.map((element) => read(element, pageIndex)),
  );
}

/** Reads a calendar's template. */
export function convertCalendarDesign(
  serverPages: ShortKeyPages,
  productTypeId: number | string,
  staticPages: readonly StaticPage[] | null | undefined,
  formatBase: CalendarFormatBase,
) {
  const merged = isWallCalendarProductTypeId(productTypeId)
    ? mergeWallCalendarPages(serverPages)
    : Object.values(serverPages);
  const images = extractDesignImages(merged, {
    supportSampleImages: true,
    supportImageWithoutId: true,
  });
  const pages = buildPagesFromPublicDesign(merged, images);
  // Taken from the pages before merging: the first merged page after the cover has double height,
  // and the static parts are placed by the height of one page.
  const firstPage = Object.values(serverPages)[0]!;
  return {
    format: getCalendarFormat(pages, formatBase),
    photos: imagesToDesignPhotos(images),
    pages,
    staticElements: buildCalendarStaticElements(staticPages ?? [], productTypeId, firstPage),
  };
}
