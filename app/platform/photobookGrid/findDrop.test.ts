/*
 * Checks which page or photo a point grabs, and which event a drop at a point leads to. Everything
 * is plain geometry on five placed pages, numbered 2 to 6, so no view is rendered.
 */
import { findDrop, findGrabbed, type PlacedPage } from './findDrop';

/** Two pages a row, 172 wide; each with one photo in its middle, and the fifth an empty frame. */
const pages: PlacedPage[] = [2, 3, 4, 5, 6].map((index) => ({
  index,
  box: {
    left: index % 2 === 1 ? 22 : 195,
    top: 55 + 282 * Math.floor((index - 1) / 2),
    width: 172,
    height: 172,
  },
  photos: [{ left: 21, top: 43, width: 128, height: 86, isFilled: index !== 6 }],
  allowFrameAddition: index !== 4,
}));
const measures = { rowHeight: 282, rowsCount: 4, itemsPerRow: 2, margin: 23, width: 390 } as const;
const all = { isAdditionAllowed: true, isRemovalAllowed: true };
/**
 * Positions in the array, not page numbers: `first` is page 2 and `fourth` is page 5.
 */
const [first, , , fourth] = pages;

test('a page comes along by its handle, a photo by itself, and an empty frame not at all', () => {
  // The middle of page 2's upper edge. Its handle reaches from y 28.5 to 76.5, its photo from 98
  // to 184, so y + 160 = 215 hits the page but nothing to drag.
  const [x, y] = [195 + 86, 55];
  expect(findGrabbed(pages, x, y - 20)).toEqual({ page: first });
  expect(findGrabbed(pages, x, y + 10)).toEqual({ page: first });
  expect(findGrabbed(pages, x, y + 80)).toEqual({ page: first, photo: 0 });
  expect(findGrabbed(pages, x, y + 160)).toBeUndefined();
  expect(findGrabbed(pages, 195 + 86, 55 + 2 * 282 + 80)).toBeUndefined();
});

const swap = (destinationPageIndex: number) => ({ destinationPageIndex, destinationImageIndex: 0 });

// Between rows, the nearest multiple of 282 counts if it is less than (282 - 172) / 2 = 55 away.
// For y 1120 that is 4 * 282 = 1128, so the new page is 4 * 2 + 1 = 9.
test.each([
  ['on a photo', [109, 423], 'onSwapImages', swap(3)],
  ['at the edge of a page', [109, 505], 'onAddImage', { destinationPageIndex: 3 }],
  ['at the edge of a full page', [281, 505], undefined, null],
  ['on the photo of a full page', [281, 423], 'onSwapImages', swap(4)],
  ['on an empty frame', [281, 700], 'onAddImage', { destinationPageIndex: 6 }],
  ['on itself', [281, 140], undefined, null],
  ['on the blank inside of the cover', [109, 140], undefined, null],
  ['between the first two rows', [195, 280], 'onAddNewPage', { pageIndexTo: 3 }],
  ['below the last row', [195, 1120], 'onAddNewPage', { pageIndexTo: 9 }],
  ['far below the pages', [195, 1300], undefined, null],
  ['beside the pages', [380, 423], 'onRemoveItem', { pageIndex: 2, imageIndex: 0 }],
] as const)('a photo that is dropped %s', (_, [x, y], name, event) => {
  const drop = findDrop({ page: first!, photo: 0 }, pages, measures, all, x, y);
  expect(drop?.name).toBe(name);
  if (event) expect(drop?.event).toMatchObject(event);
});

test('a page takes the place of another, and nothing else', () => {
  const drop = (x: number, y: number) => findDrop({ page: fourth! }, pages, measures, all, x, y);
  expect(drop(281, 140)?.event).toEqual({ source: 5, destination: 2 });
  for (const [x, y] of [
    [109, 700],
    [195, 280],
    [380, 423],
  ] as const) {
    // In turn: the dragged page itself, a gap between rows, and the side margin.
    expect(drop(x, y)).toBeUndefined();
  }
});
