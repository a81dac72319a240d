/*
 * Draws two kinds of printed book for a product size, with their titles in the language of the
 * given locale. The photo book turns one list of photo ids into a sheet per page, while the
 * layflat book walks a table of schemas with photo ids and makes one sheet of two facing pages.
 * Sheets are larger than the product by the bleed on each side, so positions count from the outer
 * corner of the bleed and `b` leads to the trimmed page.
 */
import { photoById } from '../../pictures/photos.ts';
import type { Product } from '../products.ts';
import { greet } from './greetings.ts';
import { type SchemaName, schemaBoxes } from './schemas.ts';
import { photo, type Sheet, text } from './sheet.ts';

/** A year of photos, in the order in which they were taken. */
const STORY = [
  'snow-peaks',
  'cabin',
  'aurora',
  'coffee',
  'blossom',
  'daisies',
  'forest',
  'pines',
  'balloons',
  'harbour',
  'lavender',
  'above-clouds',
  'coast',
  'lemons',
  'sailing',
  'beach',
  'friends',
  'cat',
  'market',
  'dunes',
  'lake',
  'tent',
  'pier',
  'hills',
];
const INK = '#33322f';

/** Page by page: cover, its empty inner side, the photos, and the same at the end. */
export function drawPhotoBook({ width, height, bleed: b }: Product, locale: string): Sheet[] {
  const [w, h] = [width + 2 * b, height + 2 * b];
  // Spreading `undefined` adds nothing, so a sheet drawn without a layout has no `layout` key at
  // all, as with the blank ones.
  const sheet = (name: string, pieces: Sheet['pieces'], layout?: string): Sheet => ({
    name,
    width: w,
    height: h,
    bleed: b,
    color: '#ffffff',
    ...(layout && { layout }),
    pieces,
  });
  // With a width of 200 and a bleed of 3 the margin is 23 and the photo 160 wide, which leaves 20
  // on both sides of the trimmed page. Going down, the photo takes 0.1 to 0.78 of the height, the
  // caption 0.8 to 0.86 and the place 0.865 to 0.91, so making one taller means moving the next.
  const margin = b + width * 0.1;
  const cover = sheet(
    'cover',
    [
      photo('image_1', 'beach', [0, 0, w, h]),
      text(
        'title',
        greet('summer', locale),
        [b + 4, b + height * 0.1, width - 8, height * 0.16],
        'PlayfairDisplay-Black',
        Math.round(width * 0.2),
        { color: '#ffffff' },
      ),
    ],
    'Full',
  );
  const inner = STORY.map((id) => {
    const { title, place } = photoById(id);
    const line = { color: INK, lineHeight: 110 };
    return sheet(
      'inner',
      [
        photo('image_1', id, [margin, b + height * 0.1, width * 0.8, height * 0.68]),
        text(
          'caption',
          title,
          [margin, b + height * 0.8, width * 0.8, height * 0.06],
          'Lora-Regular',
          Math.round(width * 0.062),
          line,
        ),
        text(
          'location',
          place,
          [margin, b + height * 0.865, width * 0.8, height * 0.045],
          'JosefinSans-Regular',
          Math.round(width * 0.042),
          { color: '#8a8780', align: 'right' },
        ),
      ],
      'Normal',
    );
  });
  return [cover, sheet('inside cover', []), ...inner, sheet('inside back', []), sheet('back', [])];
}

/**
 * The schema comes first, then one photo id for each of its boxes, in the order of the boxes. The
 * schema is a name and not a count: '3' goes with two photos here. The compiler does not notice a
 * row with too few ids.
 */
const SPREADS: [SchemaName, ...string[]][] = [
  ['3', 'snow-peaks', 'cabin'],
  ['1', 'above-clouds'],
  ['4', 'coast', 'lemons', 'cat'],
  ['3', 'market', 'harbour'],
  ['1', 'sailing'],
  ['6', 'daisies', 'blossom', 'coffee', 'lavender'],
  ['2', 'hills'],
  ['5', 'forest', 'lake', 'pines'],
  ['1', 'beach'],
  ['3', 'friends', 'kite'],
  ['7', 'tent', 'balloons', 'dunes', 'pier'],
  ['1', 'lake'],
  ['4', 'autumn', 'cake', 'coffee'],
  ['2', 'skyline'],
  ['3', 'aurora', 'fireworks'],
];

export interface LayflatBook {
  cover: Sheet;
  /** Both pages of an opened book as one sheet. */
  spreads: (Sheet & { schema: SchemaName })[];
}

export function drawLayflatBook(
  { width, height, bleed: b }: Product,
  pageCount: number,
  locale: string,
): LayflatBook {
  const size = { height: height + 2 * b, bleed: b, color: '#ffffff' };
  const cover: Sheet = {
    ...size,
    name: 'Cover',
    width: width + 2 * b,
    pieces: [
      photo('photo', 'coast', [0, 0, width + 2 * b, height + 2 * b]),
      text(
        'title',
        greet('year', locale),
        [b + 4, b + height * 0.74, width - 8, height * 0.16],
        'PlayfairDisplay-Black',
        Math.round(width * 0.2),
        { color: '#ffffff' },
      ),
    ],
  };
  // A first and a last page stand beside the endpapers, hence one spread more than half the pages.
  const spreads = Array.from({ length: pageCount / 2 + 1 }, (_, i) => {
    // 28 pages make 28 / 2 + 1 = 15 spreads, which uses each row once; a longer book starts again
    // at the first row.
    const [schema, ...photos] = SPREADS[i % SPREADS.length] as [SchemaName, ...string[]];
    // Bleed is added at the outer edges only, as the two pages meet at the fold without a cut.
    return {
      ...size,
      name: `Inside ${i + 1}`,
      width: 2 * width + 2 * b,
      schema,
      pieces: schemaBoxes(schema, 2 * width, height, b).map((box, at) =>
        photo(`photo_${at + 1}`, photos[at] as string, box),
      ),
    };
  });
  return { cover, spreads };
}
