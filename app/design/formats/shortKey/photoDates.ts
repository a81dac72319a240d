/*
 * Reads the dates of photos and turns them into a short text for the time a book covers. Pages are
 * narrowed to inner ones, their images are flattened into one list, and a single pass finds the
 * earliest and latest time, which are then formatted. Unreadable dates are skipped along the way,
 * and an empty text means that no date was found.
 */
import { tr } from '../../../localisation/tr';
import type { TextKey } from '../../../translations/en-XX';
import type { PageRecord } from '../../structure/record/DesignStructure';

type DateLike = Date | number | string | null | undefined;
type DatedImages = readonly ({ theDate?: DateLike } | null | undefined)[];
type Pages = readonly (PageRecord | null | undefined)[];
/**
 * Both ends are there or neither is, so checking the first one is enough.
 */
type DateRange = [earliest: Date, latest: Date] | [undefined, undefined];

/** Epoch milliseconds; nothing for a date that is missing or cannot be read. */
export function dateObjectToTimestamp(value: DateLike): number | undefined {
  // `new Date(null)` would be the start of 1970, so null has to leave before the conversion.
  if (value === undefined || value === null) return undefined;
  const time = new Date(value).getTime();
  return Number.isNaN(time) ? undefined : time;
}

/**
 * Takes digits as text too. Zero counts as no date, just like null, empty or unreadable input.
 */
export function timestampToDateObject(value: number | string | null | undefined) {
  const time = Number(value);
  return time ? new Date(time) : undefined;
}

export function getDateRangeFromImagesArray(images: DatedImages): DateRange {
  let earliest = Number.POSITIVE_INFINITY;
  // Zero can stand for "nothing found" because the loop lets just positive times through.
  let latest = 0;
  for (const image of images) {
    const time = dateObjectToTimestamp(image?.theDate);
    if (!time || time < 0) continue;
    earliest = Math.min(earliest, time);
    latest = Math.max(latest, time);
  }
  return latest > 0 ? [new Date(earliest), new Date(latest)] : [undefined, undefined];
}

/** "05 Mar 2023" or "05 Mar". Days are counted in UTC, so that a book reads the same everywhere. */
export function formatDayMonthYear(value: DateLike, withYear = true) {
  if (!value) return '';
  const date = new Date(value);
  if (Number.isNaN(date.getTime())) return '';
  const day = String(date.getUTCDate()).padStart(2, '0');
  // UTC months count from 0, so March asks for `month.name_short_2`.
  const month = tr(`month.name_short_${date.getUTCMonth()}` as TextKey);
  return withYear ? `${day} ${month} ${date.getUTCFullYear()}` : `${day} ${month}`;
}

/** "05 Mar 2023", "05 Mar - 12 Aug 2023" or "28 Dec 2022 - 03 Jan 2023". */
export function getFormattedDateRangeFromImagesArray(images: DatedImages) {
  const [earliest, latest] = getDateRangeFromImagesArray(images);
  if (!earliest) return '';
  const last = formatDayMonthYear(latest);
  // Compares the formatted days and not the times, so photos taken hours apart on one day give a
  // single date.
  if (formatDayMonthYear(earliest) === last) return last;
  const isOneYear = earliest.getUTCFullYear() === latest.getUTCFullYear();
  // Within one year the first date drops its year: "05 Mar - 12 Aug 2023".
  return `${formatDayMonthYear(earliest, !isOneYear)} - ${last}`;
}

export const filterInnerPages = (pages: Pages) =>
  pages.filter((page): page is PageRecord => page?.type === 'inner');

export const getFormattedDateRangeFromPagesArray = (pages: Pages) =>
  getFormattedDateRangeFromImagesArray(filterInnerPages(pages).flatMap(({ images }) => images));
