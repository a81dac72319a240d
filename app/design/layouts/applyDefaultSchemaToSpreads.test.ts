/*
 * Follows spreads from their content areas to the sample elements placed on them, for books, wall
 * art and mugs, and then the transfer of finished elements between two sizes of a book. The
 * default schema is chosen by product type, catalogue item and position of the spread; other tests
 * hand a schema to applySchemaToSpread or generateSchemaFrames directly, to reach texts and
 * shifts. The expected numbers depend on the padding and spacing in the schema tables, so a change
 * there shows up here.
 */
import { Attributes } from '../../products/Attributes';
import type { MediaElement, Spread, SpreadDocument } from '../formats/spread/SpreadDocument';
import { applyDefaultSchemaToSpreads } from './applyDefaultSchemaToSpreads';
import {
  applySchemaToSpread,
  DEFAULT_TEXT_STYLE,
  generateSchemaFrames,
} from './applySchemaToSpread';
import { copyMediaBetweenStructures } from './copyMediaBetweenStructures';
import { findSchemaByName } from './tables/photobookSchemas';

const area = (x: number, width: number, height: number, name = 'Content') => ({
  group: 'Content',
  type: 'area',
  name,
  x,
  y: 0,
  width,
  height,
});

/** Two pages side by side, as a layflat book has them. */
const spread = (...content: ReturnType<typeof area>[]): Spread => ({
  name: 'Inside',
  pages: [
    { page_nr: 2, x: 0, width: 206, height: 306, groups: { content } },
    { page_nr: 3, x: 200, width: 206, height: 306, groups: { content } },
  ],
});

/**
 * Reads the first page only, because applySchemaToSpread puts the elements of the whole spread
 * there.
 */
const mediaOf = (filled: Spread) => filled.pages[0]!.groups!.media!;

test('a book gets one photo on its cover and two on every spread', () => {
  const empty = spread(area(0, 200, 300));
  const [cover, ...inside] = applyDefaultSchemaToSpreads([empty, empty, empty], 106);
  expect(cover!.layoutSchemaName).toBe('1');
  expect(mediaOf(cover!)).toMatchObject([{ x: 0, y: 0, width: 400, height: 300 }]);
  for (const { layoutSchemaName, pages } of inside) {
    expect([layoutSchemaName, ...pages.map((page) => page.layoutSchemaName)]).toEqual([
      '3',
      '3',
      '3',
    ]);
  }
  // The two areas join to 400 x 300. With margins of 12 and a gap of 8, each photo is (400 - 24 -
  // 8) / 2 = 184 wide. The 3 in the names is the spread's index 2 plus one.
  expect(mediaOf(inside[1]!)).toMatchObject([
    { name: 'image_3_1', zIndex: 1001, x: 12, y: 12, width: 184, height: 276, sample: true },
    { name: 'image_3_2', zIndex: 1002, x: 204, y: 12, width: 184, height: 276, locked: true },
  ]);
  expect(inside[1]!.pages[1]!.groups!.media).toBeUndefined();
  // The same object was passed three times, so this also shows that filling a spread leaves its
  // input unchanged.
  expect(empty.pages[0]!.groups!.media).toBeUndefined();
});

test('texts are numbered with the photos and centred', () => {
  const filled = applySchemaToSpread(
    spread(area(0, 200, 300)),
    findSchemaByName('i1t1_2')!,
    { ...DEFAULT_TEXT_STYLE, bold: true, angle: 90 },
    'Hello',
    1,
  );
  // One counter runs through both kinds of element, so the photo is number 2 although it is the
  // first image. The centring replaces the 'left' of the default style.
  expect(mediaOf(filled)).toMatchObject([
    {
      type: 'text',
      name: 'text_2_1',
      zIndex: 1001,
      r: 90,
      fill: '#000000',
      extra: { text: 'Hello', textAlign: 'center', fontWeight: 'bold', fontSize: 26 },
    },
    { type: 'image', name: 'image_2_2', zIndex: 1002 },
  ]);
});

test('wall art keeps its photos off the fold, unless they run over it', () => {
  const folded = spread(area(0, 140, 340, 'Content Side'), area(20, 100, 300, 'Content Front'));
  const padded = applySchemaToSpread(folded, findSchemaByName('2')!, DEFAULT_TEXT_STYLE, '', 0);
  // Only the front areas count here: 20 to 120 and, on the second page, 220 to 320. That gives x
  // 20 and width 300; a padding of 12 makes it 32 and 276.
  expect(mediaOf(padded)[0]).toMatchObject({ x: 32, width: 276, height: 276 });
  const [full] = applyDefaultSchemaToSpreads([folded], 130);
  expect(full!.layoutSchemaName).toBe('wa_i1_1');
  // A schema with useBleed takes the side areas too, which reach from 0 to 200 + 140 = 340.
  expect(mediaOf(full!)[0]).toMatchObject({ x: 0, width: 340, height: 340 });
});

test('a mug starts empty, and a spread without room stays as it is', () => {
  const item = {
    attributes: [{ typeName: Attributes.BmMugPrintArea as string, value: 'wrap-around' }],
  };
  const [mug] = applyDefaultSchemaToSpreads([spread(area(0, 200, 90))], 127, item);
  expect(mug!.layoutSchemaName).toBe('empty_1');
  expect(mediaOf(mug!)).toEqual([]);
  const bare = spread();
  // The very same object comes back, not an equal copy.
  expect(applyDefaultSchemaToSpreads([bare])[0]).toBe(bare);
});

test('cells can be shifted by parts of a cell', () => {
  const schema = findSchemaByName('2')!;
  const frameRows = [[{ width: 1, height: 1, shiftX: 2, shiftHeight: -5 }]];
  // The cell is 124 - 24 = 100 wide, so one of its ten steps is 10. shiftX 2 moves the left edge
  // to 32 and leaves the right one at 112; shiftHeight -5 pulls the bottom edge up by 50.
  const frames = generateSchemaFrames({ ...schema, frameRows }, 0, 0, 124, 124);
  expect(frames).toEqual([{ type: 'image', x: 32, y: 12, width: 80, height: 50 }]);
});

describe('elements of a book move to the same book with another number of pages', () => {
  const element: MediaElement = {
    type: 'image',
    x: 10,
    y: 20,
    width: 100,
    height: 50,
    pw: 120,
    r: 45,
  };
  const bookOf = (width: number, height: number, media?: MediaElement[]): SpreadDocument => ({
    spreads: [
      {
        name: 'Cover',
        pages: [{ page_nr: 1, width, height, layoutSchemaName: '4', groups: { media } }],
      },
    ],
  });
  const copy = (source: SpreadDocument, target: SpreadDocument) =>
    copyMediaBetweenStructures(source, target).spreads[0]!.pages[0]!;

  test('grown with their page, photo and frame alike', () => {
    const page = copy(bookOf(200, 200, [element]), bookOf(210, 220));
    expect(page).toMatchObject({ width: 210, layoutSchemaName: '4' });
    const [grown] = page.groups!.media!;
    // Both directions grow by one factor, 220 / 200 = 1.1, and not by the smaller 210 / 200, so
    // the element keeps its proportions and its angle.
    expect(grown!.r).toBe(45);
    expect([grown!.x, grown!.y, grown!.width, grown!.height, grown!.pw]).toEqual(
      [11, 22, 110, 55, 132].map((value) => expect.closeTo(value, 9)),
    );
  });

  test('unchanged on a page of the same size, and none where there were none', () => {
    const target = bookOf(200, 200, [element, element]);
    expect(copy(bookOf(200, 200, [element]), target).groups!.media).toEqual([element]);
    expect(copy(bookOf(200, 200, []), target).groups!.media).toEqual([]);
    // Media missing from the source leave the target's two elements in place, while an empty list
    // clears them.
    expect(copy(bookOf(200, 200), target).groups!.media).toHaveLength(2);
  });
});
