/*
 * Pins the exact text of date ranges and the conversion between dates and epoch milliseconds. The
 * lists go through the same functions as a book's photos, with the month names that `tr` gives, so
 * the expected texts hold for English short names.
 */
import type { PageRecord } from '../../structure/record/DesignStructure';
import {
  dateObjectToTimestamp,
  getFormattedDateRangeFromImagesArray,
  getFormattedDateRangeFromPagesArray,
  timestampToDateObject,
} from './photoDates';

/**
 * Noon in UTC is far from both midnights, so the day is clear.
 */
const day = (text: string) => ({ theDate: new Date(`${text}T12:00:00Z`) });

// Some rows list later days first, because the range comes from the smallest and largest time and
// not from the order of the photos.
test.each([
  ['nothing', [], ''],
  ['photos without a date', [{ theDate: 0 }, {}, null, { theDate: 'soon' }], ''],
  ['one day', [day('2023-03-05'), { theDate: '2023-03-05T23:30:00Z' }], '05 Mar 2023'],
  ['a weekday of two weeks', [day('2023-05-08'), day('2023-05-01')], '01 May - 08 May 2023'],
  ['one year', [day('2023-03-05'), day('2023-08-12'), day('2023-04-01')], '05 Mar - 12 Aug 2023'],
  ['two years', [day('2022-12-28'), day('2023-01-03')], '28 Dec 2022 - 03 Jan 2023'],
  [
    'midnight in UTC',
    [{ theDate: '2023-03-05T23:59:00Z' }, { theDate: '2023-03-06T00:01:00Z' }],
    '05 Mar - 06 Mar 2023',
  ],
])('the range of %s', (_name, images, text) => {
  expect(getFormattedDateRangeFromImagesArray(images)).toBe(text);
});

test('covers have no part in the range of a book', () => {
  const pages = [
    { type: 'cover', images: [day('2001-01-01')] },
    { type: 'inner', images: [day('2023-05-01')] },
    null,
    { type: 'inner', images: [day('2023-05-02')] },
  ] as PageRecord[];
  // If the cover counted, the range would start in 2001. The null page has to be skipped as well.
  expect(getFormattedDateRangeFromPagesArray(pages)).toBe('01 May - 02 May 2023');
});

test('dates and epoch milliseconds', () => {
  expect(dateObjectToTimestamp('1970-01-02T00:00:00Z')).toBe(86_400_000);
  expect(dateObjectToTimestamp('never')).toBeUndefined();
  expect(timestampToDateObject('86400000')).toEqual(new Date(86_400_000));
  // `Number` turns 0, the empty text and null into 0 and "never" into NaN, and all of these mean
  // no date.
  expect([0, '', 'never', null].map(timestampToDateObject)).toEqual(Array(4).fill(undefined));
});
