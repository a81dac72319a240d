/*
 * Checks how inner pages are inserted, removed, brought to a printable number and counted for the
 * limit. makeBook takes the number of photos for each inner page, and shown turns the result into
 * a string: a digit for each photo, "s" for an image without a uri. Two pages at either end are
 * left out of it, so index 2 is the first inner page.
 */
import type { DesignStructure, PageRecord } from '../record/DesignStructure';
import { photoToDesignImage } from '../record/images';
import { bookFormat, makeBook, makePhoto } from '../testing/makeBook';
import { openEmptyDesign } from '../testing/openEmptyDesign';
import { createEmptyPage } from './createEmptyPage';
import {
  insertNewPage,
  maxInnerPagesCountLimitReached,
  normalizeInnerPagesCount,
  removePhotoFrame,
} from './innerPages';
import { setPhotoInFrame } from './pageUpdates';

openEmptyDesign();

/** What the inner pages show, "-" for a blank one. */
const shown = ({ pages }: DesignStructure) =>
  pages
    .slice(2, -2)
    .map(({ images }) => images.map(({ uri }) => uri?.replace('photo-', '') || 's').join('') || '-')
    .join(' ');
const blank = createEmptyPage('inner', bookFormat);

// The rows with an empty list pass undefined for both, and so use the function's own limit and
// step. The spreads that come out, 15, 17 and 51, lie a multiple of two apart, which is four
// printed pages.
test.each<[string, number, (number | undefined)[], number]>([
  ['an odd number takes a blank page', 29, [], 30],
  ['an even number stays', 30, [], 30],
  ['too many are cut', 201, [], 200],
  ['few spreads stay', 15, [100, 4], 15],
  ['spreads are printed by four', 16, [100, 4], 17],
  ['too many spreads are cut', 60, [100, 4], 51],
])('%s', (_name, count, [max, increment], expected) => {
  const pages = Array.from({ length: count }, () => ({}) as PageRecord);
  expect(normalizeInnerPagesCount(pages, blank, max, increment)).toHaveLength(expected);
});

test('a page is inserted between the covers, and replaces blank ones', () => {
  const design = makeBook([1, 1, 1, 1]);
  const image = photoToDesignImage(makePhoto(9));
  const insert = (index: number) => insertNewPage(design, image, index);
  // Five pages are an odd number, so a blank one follows.
  expect(shown(insert(2))).toBe('9 0 1 2 3 -');
  expect(shown(insert(6))).toBe('0 1 2 3 9 -');
  // The inner pages are at 2 to 5. Index 6 is still allowed, as the place after the last; 1 and 7
  // are not.
  expect([insert(1), insert(7)]).toEqual([design, design]);
  expect(shown(insertNewPage(insert(2), image, 3))).toBe('9 9 0 1 2 3');
  expect(shown(insertNewPage(design, null, 4))).toBe('0 1 s 2 3 -');
  const withBlanks = makeBook([1, 0, 0, 1, 1, 1]);
  // The index counts the blank pages too: 6 is the page with photo 2. Both blanks go, and one
  // comes back to make the number even.
  expect(shown(insertNewPage(withBlanks, image, 6))).toBe('0 1 9 2 3 -');
});

test('pages that were added wait for their photos', () => {
  const design = makeBook([1, 1, 1, 1]);
  const withBlanks = insertNewPage(insertNewPage(design, null, 3), null, 5);
  expect(shown(withBlanks)).toBe('0 s 1 s 2 3');
  // Pages that wait for photos survive where a blank page would be replaced.
  expect(shown(removePhotoFrame(withBlanks, 7, -1))).toBe('0 s 1 s 2 -');
});

test('only pages with photos count for the limit', () => {
  const design = makeBook([1, 1]);
  const pages = (count: number) => Array.from({ length: count }, () => design.pages[2]!);
  // These are 200 pages, but the blank one does not count, so there is room for one more.
  const full = { ...design, pages: [...pages(199), blank] };
  expect(maxInnerPagesCountLimitReached(full)).toBe(false);
  expect(maxInnerPagesCountLimitReached({ pages: pages(200) })).toBe(true);
});

describe('without a photo', () => {
  const design = makeBook([1, 3, 2, 1]);

  test('a page is laid out anew, and goes with its last one', () => {
    // Frame 1 of the page "123" holds photo 2. It leaves the page, which gets two frames, and goes
    // to the end of the photos as excluded.
    const result = removePhotoFrame(design, 3, 1);
    expect(shown(result)).toBe('0 13 45 6');
    expect(result.pages[3]?.frameImageMap).toHaveLength(2);
    expect(result.photos.at(-1)).toMatchObject({ image: { uri: 'photo-2' }, excluded: true });
    expect(shown(removePhotoFrame(design, 2, 0))).toBe('123 45 6 -');
    expect(shown(removePhotoFrame(design, 3, -1))).toBe('0 45 6 -');
    // Page 1 lies before the inner pages, 6 behind them, and page 3 has no frame 7: the same
    // design comes back.
    for (const [page, frame] of [
      [1, -1],
      [6, -1],
      [3, 7],
    ] as const) {
      expect(removePhotoFrame(design, page, frame)).toBe(design);
    }
  });

  test('an empty frame takes no photo along', () => {
    const page = setPhotoInFrame(design.pages[4]!, 0, { isSample: true });
    const pages = design.pages.map((old, index) => (index === 4 ? page : old));
    expect(shown(removePhotoFrame({ ...design, pages }, 4, 0))).toBe('0 123 5 6');
  });
});
