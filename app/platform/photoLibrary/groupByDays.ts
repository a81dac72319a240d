/*
 * Sorts photos into lists keyed by calendar day, such as "2026-07-14". The day follows the
 * device's time zone, so one timestamp can give different days on two devices.
 */
import type { LibraryPhoto } from './types';

const two = (value: number) => String(value).padStart(2, '0');

export function dayOf(timestamp: number) {
  const date = new Date(timestamp * 1000);
  return `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;
}

/** Days and their photos stay in the order given. */
export function groupByDays(photos: readonly LibraryPhoto[]) {
  const days: Record<string, LibraryPhoto[]> = {};
  for (const photo of photos) {
    const day = dayOf(photo.timestamp);
    days[day] ??= [];
    days[day].push(photo);
  }
  return days;
}
