/*
 * Checks the order, short forms and month names of written dates. Country and language are module
 * state that each test sets before it formats, as the formatter takes neither as an argument.
 */
import {
  dateMmmmDdYyyy,
  formatLocalizedDate,
  getShortDate,
  parseLocalDay,
} from './formatLocalizedDate';
import { setLocaleCountry, setLocaleLanguage } from './locale';
import { loadTranslationTables } from './resolveTranslationTable';

test('dates stand in the order of the country, and in its short form', () => {
  const date = new Date(2024, 4, 5);
  setLocaleCountry('US');
  expect(dateMmmmDdYyyy(date)).toBe('May 05, 2024');
  setLocaleCountry('BE');
  expect(dateMmmmDdYyyy(date)).toBe('05 May 2024');
  // The blank behind "UTC:" is kept, hence the leading space. The text means midnight in
  // Greenwich, which west of it is still February by local time.
  expect(formatLocalizedDate('2027-03-01', 'UTC: mmmm yyyy')).toBe(' March 2027');
  expect(formatLocalizedDate(date, 'ddd dd mmm')).toBe('Sun 05 May');
  expect(['US', 'CA', 'GB', 'DE'].map((country) => getShortDate('2027-03-07', country))).toEqual([
    '3/7',
    '03-07',
    '7/3',
    '7.3',
  ]);
  expect(parseLocalDay('2027-03-07')).toEqual(new Date(2027, 2, 7));
});

test.each([
  ['en-GB', '07 December', 'December 2027'],
  ['de-DE', '7. Dezember', 'Dezember 2027'],
  ['fr-FR', '07 décembre', 'Décembre 2027'],
  ['pl-PL', '07 grudnia', 'Grudzień 2027'],
  ['cs-CZ', '7. prosince', 'Prosinec 2027'],
  ['es-ES', '7 de diciembre', 'Diciembre 2027'],
])('%s writes %s and %s', async (code, day, month) => {
  // Tables come first, as the month names are read from them. In Czech "dd mmmm" then becomes "d.
  // mmmm", and month 11 picks "prosince".
  await loadTranslationTables(code);
  setLocaleLanguage(code);
  const date = new Date(2027, 11, 7);
  expect(formatLocalizedDate(date, 'dd mmmm')).toBe(day);
  expect(formatLocalizedDate(date, 'mmmm yyyy')).toBe(month);
});
