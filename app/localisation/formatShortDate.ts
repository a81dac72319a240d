import { dateMmmmDdYyyy, formatLocalizedDate } from './formatLocalizedDate';
import { getCountry } from './locale';

const MASKS: Record<string, string> = {
  US: 'mm/dd/yyyy',
  CA: 'yyyy-mm-dd',
  SE: 'yyyy-mm-dd',
  NL: 'dd-mm-yyyy',
};
const WITH_SLASH = [
  'GB',
  'IE',
  'AU',
  'NZ',
  'FR',
  'BE',
  'ES',
  'IT',
  'PT',
  'BR',
  'CL',
  'IN',
  'SG',
  'XX',
];

/** A date as the customer's country writes it: "L" in numbers, "LL" with the month's name. */
export function formatShortDate(date: Date | string | number, format: 'L' | 'LL' = 'L') {
  if (format === 'LL') return dateMmmmDdYyyy(date);
  const country = getCountry();
  const usual = WITH_SLASH.includes(country) ? 'dd/mm/yyyy' : 'dd.mm.yyyy';
  return formatLocalizedDate(date, MASKS[country] ?? usual);
}
