import { getShopData } from '../api/shopData';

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
