import type { TextKey } from '../translations/en-XX';
import { getCountry, getLocale } from './locale';
import { tr } from './tr';

const DAYS = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'];

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Beside a day these languages bend the names of the months; their tables have them by themselves. */
const BENT_MONTHS: Record<string, string> = {
  cs: 'ledna února března dubna května června července srpna září října listopadu prosince',
  pl: 'stycznia lutego marca kwietnia maja czerwca lipca sierpnia września października listopada grudnia',
};

/** "6. Jan", "31 de diciembre de 2026": what some languages write between a day and its month. */
function joinWithMonth(mask: string) {
  const language = getLocale().slice(0, 2);
  if (['de', 'dk', 'no', 'cs'].includes(language)) return mask.replace(/dd? (?=mmm)/, 'd. ');
  if (!['es', 'pt'].includes(language)) return mask;
  return mask.replace(/dd? mmmm( yyyy)?/, (_, year) => `d de mmmm${year ? ' de yyyy' : ''}`);
}

/** By itself a month begins with a capital; behind a day only in English and German. */
function nameMonth(month: number, length: 'short' | 'long', isBehindDay: boolean) {
  const name = tr(`month.name_${length}_${month}` as TextKey);
  const language = getLocale().slice(0, 2);
  if (!isBehindDay || ['en', 'de'].includes(language)) {
    return name.charAt(0).toUpperCase() + name.slice(1);
  }
  const bent = length === 'long' && BENT_MONTHS[language]?.split(' ')[month];
  return bent || name.toLowerCase();
}

/**
 * Writes a date in a mask of "d", "dd", "ddd" (short name), "m", "mm", "mmm" (short name), "mmmm"
 * and "yyyy". One that begins with "UTC:" takes the day in Greenwich, as for "YYYY-MM-DD" texts.
 */
export function formatLocalizedDate(value: Date | string | number, mask: string) {
  const date = new Date(value);
  const isUtc = mask.startsWith('UTC:');
  const [day, weekday, month, year] = isUtc
    ? [date.getUTCDate(), date.getUTCDay(), date.getUTCMonth(), date.getUTCFullYear()]
    : [date.getDate(), date.getDay(), date.getMonth(), date.getFullYear()];
  const text = joinWithMonth(isUtc ? mask.slice('UTC:'.length) : mask);
  const isBehindDay = /d\.? (de )?mmm/.test(text);
  const parts: Record<string, () => string | number> = {
    d: () => day,
    dd: () => twoDigits(day),
    ddd: () => tr(`date.short_day.${DAYS[weekday]}` as TextKey),
    m: () => month + 1,
    mm: () => twoDigits(month + 1),
    mmm: () => nameMonth(month, 'short', isBehindDay),
    mmmm: () => nameMonth(month, 'long', isBehindDay),
    yyyy: () => year,
  };
  return text.replace(/yyyy|m{1,4}|\bd{1,3}\b/g, (token) => String(parts[token]!()));
}

const inCountryOrder = (american: string, other: string) => (date: Date | string | number) =>
  formatLocalizedDate(date, getCountry() === 'US' ? american : other);

export const dateMmmmDdYyyy = inCountryOrder('mmmm dd, yyyy', 'dd mmmm yyyy');

/** A "YYYY-MM-DD" text is that day here, not the moment at which it began in Greenwich. */
export const parseLocalDay = (day: Date | string | number) =>
  new Date(typeof day === 'string' && /^\d{4}-\d{2}-\d{2}$/.test(day) ? `${day}T00:00` : day);

const SHORT_MASKS: Record<string, string> = { US: 'm/d', CA: 'mm-dd' };
const WITH_SLASH = ['GB', 'IE', 'AU', 'NZ', 'FR', 'ES', 'SE'];

/** Day and month. */
export function getShortDate(date: Date | string | number, country = getCountry()) {
  const mask = SHORT_MASKS[country] ?? (WITH_SLASH.includes(country) ? 'd/m' : 'd.m');
  return formatLocalizedDate(parseLocalDay(date), mask);
}
