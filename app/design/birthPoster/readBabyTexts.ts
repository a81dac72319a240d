import { formatShortDate } from '../../localisation/formatShortDate';
import { UnitType } from '../../localisation/UnitType';

/** The numbers of a text as they were typed: "3 250 GRAMS", "7 POUNDS 5 OUNCES". */
export const numbersIn = (text: string) => text.match(/[.,]?\d(?:[\d.,\s]*\d)?/g) ?? [];

/** Gram and centimetre are much the same word in every language. */
const METRIC = /gram|[cz]ent[iíy]m|\b(k?gr?|cm)\b/i;
const OUNCES = /\bo(u?n[cçsz]|z)|\bun[cs]/i;

/** Nothing for a number alone. */
export function unitOfText(text: string): UnitType | undefined {
  if (METRIC.test(text)) return UnitType.Metric;
  return /\d.*\p{L}/u.test(text) ? UnitType.Imperial : undefined;
}

export const isInOunces = (text: string) => OUNCES.test(text);

/** The number with which a text begins: "50,5 cm". */
export function parseNumber(text: unknown): number | undefined {
  const [word = ''] = String(text ?? '').split(' ');
  const number = word.replace(',', '.');
  return /^(\d+\.?\d*|\.\d+)$/.test(number) ? Number(number) : undefined;
}

const UNREADABLE = () => new Date(Number.NaN);

/** In which order the customer's country writes day, month and year. */
function getDateOrder() {
  const sample = formatShortDate(new Date(2001, 10, 22));
  return ['2001', '11', '22'].map((part) => sample.match(/\d+/g)!.indexOf(part));
}

/** A date in numbers. One that makes no sense here is an invalid date. */
export function parseShortDate(text: string | null | undefined): Date | undefined {
  if (!text) return undefined;
  const parts = text.match(/\d+/g)?.map(Number) ?? [];
  const [year = 0, month = 0, day = 0] = getDateOrder().map((place) => parts[place] ?? 0);
  const date = new Date(year, month - 1, day);
  const isReal =
    parts.length === 3 && year > 99 && date.getMonth() === month - 1 && date.getDate() === day;
  return isReal ? date : UNREADABLE();
}

/** Reads "15:05" or "3:05 PM". The date is fixed: when the clocks change, a day lacks an hour. */
export function parseTime(text: string | null | undefined): Date | undefined {
  if (!text) return undefined;
  const [, hour, minute, half] = /(\d{1,2}):(\d{1,2})(?:\s*([ap])\.?m)?/i.exec(text) ?? [];
  const hours = half ? (Number(hour) % 12) + (half.toLowerCase() === 'p' ? 12 : 0) : Number(hour);
  if (!hour || hours > 23 || Number(minute) > 59) return UNREADABLE();
  return new Date(2000, 0, 1, hours, Number(minute));
}
