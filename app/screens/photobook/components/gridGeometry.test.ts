/*
 * Checks how `getDrawnRows` divides a book into rows, once with two pages a row and once with
 * spreads. `rowsOf` shortens each row to texts for its sheets and to lists of page indexes.
 */
import type { PageRecord } from '../../../design/structure/record/DesignStructure';
import { getDrawnRows } from './gridGeometry';

/**
 * The cast allows for giving no more than `showsPage` looks at: a layout with a name.
 */
const filled = { layout: { name: 'one-photo' } } as PageRecord;
const blank = { layout: null } as PageRecord;
const rowsOf = (pages: PageRecord[], isLayflat: boolean) =>
  getDrawnRows(pages, { first: 0, last: 2 }, isLayflat).map(
    ({ sheets, filled: shown, empty, nextPageIndex }) => ({
      numbers: sheets.map(({ number, isBare }) => `${number ?? ''}${isBare ? ' bare' : ''}`),
      shown,
      empty,
      nextPageIndex,
    }),
  );

test('two pages a row, from the inside of the front cover to that of the back cover', () => {
  // Indexes 0 and 7 are the covers, 1 and 6 their insides. Index 5 is blank too, but an inner
  // page: its sheet is bare, and it is in neither list.
  const book = [filled, blank, filled, filled, filled, blank, blank, filled];
  expect(rowsOf(book, false)).toEqual([
    { numbers: [' bare', '1'], shown: [2], empty: [1], nextPageIndex: 3 },
    { numbers: ['2', '3'], shown: [3, 4], empty: [], nextPageIndex: 5 },
    { numbers: ['4 bare', ' bare'], shown: [], empty: [6], nextPageIndex: undefined },
  ]);
});

test('a spread a row, with two numbers', () => {
  // The blank page at index 2 still counts as shown, since a spread needs no layout for that.
  expect(rowsOf([filled, filled, blank, filled], true)).toEqual([
    { numbers: ['1', '2'], shown: [1], empty: [], nextPageIndex: 2 },
    { numbers: ['3', '4'], shown: [2], empty: [], nextPageIndex: undefined },
  ]);
});
