import { getCountry, getLocale } from '../../localisation/locale';
import { getShopData, postShopData } from '../api/shopData';

export interface LastOrderDateEntry {
  /** "normal" or "express". */
  type: string;
  /** As the shop writes it. */
  lastOrderDate: string;
  /** Of the same day, in seconds. */
  lastOrderDateTimestamp: number;
}

/** Until when a product must be ordered to arrive before Christmas. */
export const lastOrderDateProductRequest = (productId: number, destinationCountryIsoCode: string) =>
  getShopData<{ dates?: LastOrderDateEntry[] }>('lastOrderDateProduct', {
    productId,
    destinationCountryIsoCode,
  });

/** Compares days as the phone's calendar has them. */
export const isDateBeforeDay = (seconds: number, date: Date) =>
  new Date(seconds * 1000).setHours(0, 0, 0, 0) < new Date(date).setHours(0, 0, 0, 0);

/** What the shop has dates for, in the order in which they are listed. */
export const LAST_ORDER_DATE_CATEGORIES = [
  'Cards',
  'Calendars',
  'Photo Books',
  'Posters',
  'Wall-Art',
  'Apparel',
  'Mugs',
];

export interface LastOrderDateCategory {
  localizedCategory: string;
  dates?: LastOrderDateEntry[];
}

export const lastOrderDateCategoryBatchRequest = (
  locale: string,
  destinationCountryIsoCode: string,
  categoryUid: readonly string[],
) =>
  postShopData<{ categories?: LastOrderDateCategory[] }>(
    'lastOrderDateCategoryBatch',
    { destinationCountryIsoCode, locale, categoryUid },
    undefined,
    undefined,
    true,
  );

export async function loadLastOrderDates() {
  const country = getCountry();
  const categories = LAST_ORDER_DATE_CATEGORIES;
  const dates = await lastOrderDateCategoryBatchRequest(getLocale(), country, categories);
  if (!dates) throw new Error('The shop sent no last order dates');
  return dates;
}

const entryOf = (dates: readonly LastOrderDateEntry[] | undefined, type: string) =>
  dates?.find((entry) => entry.type === type);

export const getLastOrderDate = (dates: LastOrderDateEntry[] | undefined, type: string) =>
  entryOf(dates, type)?.lastOrderDate ?? '';

export function isLastOrderDatePassed(dates: LastOrderDateEntry[] | undefined, type: string) {
  const entry = entryOf(dates, type);
  return !!entry && isDateBeforeDay(entry.lastOrderDateTimestamp, new Date());
}
