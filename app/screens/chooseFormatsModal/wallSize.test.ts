/*
 * Checks the pure functions of `wallSize`: reading typed text, limiting a side, and writing
 * lengths in both units. The expected values mix units on purpose, as lengths go in as centimetres
 * while limits are millimetres. The last test also covers a language with a decimal comma.
 */
import { setLocaleLanguage } from '../../localisation/locale';
import { UnitType } from '../../localisation/UnitType';
import {
  CustomSizeError,
  describeLimit,
  limitSide,
  readLength,
  writeLength,
  writeMetres,
} from './wallSize';

test.each([
  ['12,5', UnitType.Metric, 12.5],
  ['12.', UnitType.Metric, 12],
  ['10', UnitType.Imperial, 25.4],
  ['', UnitType.Metric, undefined],
  ['wide', UnitType.Metric, undefined],
])('"%s" is read as a length', (text, unit, length) => expect(readLength(text, unit)).toBe(length));

test('a side stays within what the shop makes', () => {
  // There is no `max_height`, so a height has no upper bound here.
  const limits = { min_width: 500, max_width: 5000, min_height: 400 };
  // 600 cm are 6000 mm, over the maximum of 5000.
  expect(limitSide('width', 600, limits)).toEqual({
    length: 5000,
    error: CustomSizeError.TOO_BIG_WIDTH,
  });
  // 39.9 cm are 399 mm, one short of the minimum.
  expect(limitSide('height', 39.9, limits)).toEqual({
    length: 400,
    error: CustomSizeError.TOO_SMALL_HEIGHT,
  });
  expect(limitSide('height', 600, limits)).toEqual({ length: 6000 });
  expect(describeLimit(5000, UnitType.Metric)).toBe('500 cm');
  // 500 cm are 196.85 inches, rounded to one decimal.
  expect(describeLimit(5000, UnitType.Imperial)).toBe('196.9 inch');
  expect(writeLength(25.4, UnitType.Imperial)).toBe('10');
});

test('lengths are written as the language does, and can be read again', () => {
  setLocaleLanguage('de-DE');
  expect(writeMetres(340)).toBe('3,4 m');
  // A mark for thousands would make this "1.338,6", which `readLength` could not read.
  expect(writeLength(3400, UnitType.Imperial)).toBe('1338,6');
  expect(readLength(writeLength(1234.5, UnitType.Metric), UnitType.Metric)).toBe(1234.5);
  // The locale is shared by the module, so it is set back for whatever runs next.
  setLocaleLanguage('en-GB');
});
