/*
 * Checks how many items each row gets, for up to seven, and that the joined rows keep their order.
 */
import { splitIntoRows } from './splitIntoRows';

test.each([
  [0, []],
  [1, [1]],
  [4, [2, 2]],
  [5, [2, 2, 1]],
  [6, [2, 2, 2]],
  [7, [3, 3, 1]],
])('%d collections stand in rows of %j', (count, lengths) => {
  const items = Array.from({ length: count }, (_, index) => index);
  const rows = splitIntoRows(items);
  expect(rows.map(({ length }) => length)).toEqual(lengths);
  expect(rows.flat()).toEqual(items);
});
