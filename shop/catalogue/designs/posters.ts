/*
 * Turns designs for posters, art prints, birth posters, notebooks, plain photo pages and colouring
 * books into `Sheet` records, in millimetres from the outer corner of the bleed. Most places are
 * shares of the trimmed page, so one layout fits many sizes; newborns are the exception, drawn at
 * their true length. `drawPoster` looks up a function in `DRAWINGS` by the design's `drawing` key
 * and hands it `at`, which turns shares into millimetres; the other functions do that sum
 * themselves. They only read the tables here and build new sheets on each call.
 */
import { languageTag } from '../../countries.ts';
import type { Product } from '../products.ts';
import { greet } from './greetings.ts';
import type { Palette } from './palettes.ts';
import { art, type BabyPiece, type Piece, photo, type Sheet, text } from './sheet.ts';

/**
 * Used for two units: shares of the page from 0 to 1 before `at`, millimetres after it. The
 * compiler can't tell them apart, so convert exactly once.
 */
type Part = [x: number, y: number, w: number, h: number];
/**
 * `width` is not the page's width but the capped one from `drawPoster`, and serves only to choose
 * the size of type.
 */
type PosterDrawing = (
  at: (part: Part) => Part,
  palette: Palette,
  photos: string[],
  width: number,
  locale: string,
) => Piece[];

/**
 * Type size in points for a share of a width in millimetres, a point being about 0.3528 mm. A
 * share of 0.075 on 300 mm is 22.5 mm, which gives 64 points.
 */
const points = (width: number, share: number) => Math.round((width * share) / 0.3528);

/**
 * Fills the part row by row. Adding one gap before dividing makes the last gap fall outside, so
 * the outer cells end flush with the part: three columns in 0.88 with a gap of 0.016 step by
 * 0.2987 and are 0.2827 wide, and the last ends at 0.94, just as the part does. The gap is a share
 * too, so on a page that isn't square it differs in millimetres across and down.
 */
const grid = (columns: number, rows: number, [x, y, w, h]: Part, gap: number): Part[] =>
  Array.from({ length: columns * rows }, (_, i) => [
    x + (i % columns) * ((w + gap) / columns),
    y + Math.floor(i / columns) * ((h + gap) / rows),
    (w + gap) / columns - gap,
    (h + gap) / rows - gap,
  ]);

/**
 * Starts over with the first photo when there are more boxes than photos, and leaves out surplus
 * photos. The list needs at least one entry, since `i % 0` finds none.
 */
const photosIn = (boxes: Part[], photos: string[], at: (part: Part) => Part): Piece[] =>
  boxes.map((box, i) => photo(`image_${i + 1}`, photos[i % photos.length] as string, at(box)));

const DRAWINGS = {
  gallery: (at, palette, photos, width) => [
    ...photosIn([[0.07, 0.05, 0.86, 0.72]], photos, at),
    text(
      'title',
      'MENORCA',
      at([0.07, 0.8, 0.86, 0.08]),
      'JosefinSans-Regular',
      points(width, 0.075),
      { color: palette.ink },
    ),
    text(
      'line',
      'Summer 2026',
      at([0.07, 0.875, 0.86, 0.045]),
      'Lora-Regular',
      points(width, 0.032),
      { color: palette.accent },
    ),
  ],
  // Takes the first nine photos of a design; from a list of twelve the last three stay out.
  nine: (at, palette, photos, width, locale) => [
    ...photosIn(grid(3, 3, [0.06, 0.045, 0.88, 0.76], 0.016), photos, at),
    text(
      'title',
      greet('year', locale),
      at([0.06, 0.835, 0.88, 0.11]),
      'GreatVibes-Regular',
      points(width, 0.12),
      { color: palette.ink },
    ),
  ],
  // Five boxes: the first photo gets the wide one on top, the next four the grid below it, which
  // starts at 0.457, just under the wide one's end at 0.445.
  tower: (at, palette, photos, width, locale) => [
    ...photosIn(
      [[0.06, 0.045, 0.88, 0.4], ...grid(2, 2, [0.06, 0.457, 0.88, 0.37], 0.017)],
      photos,
      at,
    ),
    text(
      'title',
      greet('home', locale),
      at([0.06, 0.845, 0.88, 0.1]),
      'PlayfairDisplay-Black',
      points(width, 0.095),
      { color: palette.ink, align: 'left' },
    ),
  ],
  // The grid has twelve cells, as many as `ALL` has photos, so none repeats or is left out.
  story: (at, palette, photos, width, locale) => [
    text(
      'title',
      greet('summer', locale),
      at([0.07, 0.04, 0.86, 0.1]),
      'AmaticSC-Regular',
      points(width, 0.13),
      { color: palette.accent },
    ),
    ...photosIn(grid(3, 4, [0.07, 0.155, 0.86, 0.79], 0.02), photos, at),
  ],
} satisfies Record<string, PosterDrawing>;

/**
 * `drawing` is checked against the keys of `DRAWINGS`, but palettes and photos are plain strings:
 * a misspelt one compiles.
 */
export interface PosterDesign {
  slug: string;
  name: string;
  categoryId: number;
  drawing: keyof typeof DRAWINGS;
  palettes: string[];
  photos: string[];
}

const ALL = [
  'beach',
  'coast',
  'lemons',
  'sailing',
  'cat',
  'market',
  'friends',
  'lavender',
  'harbour',
  'hills',
  'kite',
  'pier',
];

/**
 * The order of `photos` decides which box each one gets. The last design copies `ALL` before
 * reversing it, because `reverse` works in place and would also reorder the designs that share the
 * list.
 */
export const POSTER_DESIGNS: PosterDesign[] = [
  {
    slug: 'poster-gallery',
    name: 'A place you love',
    categoryId: 318,
    drawing: 'gallery',
    palettes: ['stone', 'sage', 'navy'],
    photos: ['coast'],
  },
  {
    slug: 'poster-nine',
    name: 'Nine days',
    categoryId: 319,
    drawing: 'nine',
    palettes: ['stone', 'blush'],
    photos: ALL,
  },
  {
    slug: 'poster-tower',
    name: 'At home',
    categoryId: 319,
    drawing: 'tower',
    palettes: ['stone', 'clay'],
    photos: ['cat', 'coffee', 'daisies', 'cake', 'kite'],
  },
  {
    slug: 'poster-story',
    name: 'Contact sheet',
    categoryId: 319,
    drawing: 'story',
    palettes: ['honey', 'navy'],
    photos: ALL,
  },
  {
    slug: 'poster-peak',
    name: 'The highest we got',
    categoryId: 318,
    drawing: 'gallery',
    palettes: ['navy', 'clay'],
    photos: ['snow-peaks'],
  },
  {
    slug: 'poster-grove',
    name: 'Our forest',
    categoryId: 318,
    drawing: 'gallery',
    palettes: ['sage', 'forest', 'stone'],
    photos: ['forest'],
  },
  {
    slug: 'poster-holiday',
    name: 'Ten days off',
    categoryId: 319,
    drawing: 'tower',
    palettes: ['honey', 'blush'],
    photos: ['beach', 'sailing', 'lemons', 'harbour', 'tent'],
  },
  {
    slug: 'poster-seasons',
    name: 'All around the year',
    categoryId: 319,
    drawing: 'nine',
    palettes: ['forest', 'berry'],
    photos: [...ALL].reverse(),
  },
];

export function drawPoster(
  design: PosterDesign,
  palette: Palette,
  product: Product,
  locale: string,
): Sheet {
  const { width: w, height: h, bleed: b } = product;
  // Shares count from the trimmed page, so the bleed shifts the corner but doesn't enlarge the
  // part. With a bleed of 3 on a width of 300, a part at 0.07 that is 0.86 wide starts at 24 and
  // is 258 wide.
  const at = ([x, y, pw, ph]: Part): Part => [b + x * w, b + y * h, pw * w, ph * h];
  // Type follows the width only up to three quarters of the height, or titles would outgrow their
  // low boxes on a wide page: 300 by 400 counts as 300, but 400 by 300 as 225.
  return {
    name: 'poster',
    width: w + 2 * b,
    height: h + 2 * b,
    bleed: b,
    // A poster is saved without its page's colour, so any other would not be printed.
    color: '#ffffff',
    pieces: DRAWINGS[design.drawing](at, palette, design.photos, Math.min(w, h * 0.75), locale),
  };
}

/** Pictures of our own that are bought as they are. */
export interface ArtDesign {
  slug: string;
  name: string;
  author: string;
  /** A photo, or a drawing with its ground. */
  photo?: string;
  /**
   * Needed when `photo` is absent; if both are set, `drawArtPrint` takes the photo.
   */
  art?: string;
  /**
   * With its "#", unlike the colours inside `art`. White when left out.
   */
  ground?: string;
  kind: 'landscapes' | 'graphic';
}

export const ART_DESIGNS: ArtDesign[] = [
  {
    slug: 'art-lake',
    name: 'Still water',
    author: 'Ida Lund',
    photo: 'lake-evening',
    kind: 'landscapes',
  },
  { slug: 'art-dunes', name: 'Ergs', author: 'Yanis Amrani', photo: 'dunes', kind: 'landscapes' },
  {
    slug: 'art-pines',
    name: 'Six in the morning',
    author: 'Ida Lund',
    photo: 'pines',
    kind: 'landscapes',
  },
  { slug: 'art-coast', name: 'Cala', author: 'Marta Pons', photo: 'coast', kind: 'landscapes' },
  {
    slug: 'art-hills',
    name: 'Cypress road',
    author: 'Marta Pons',
    photo: 'hills',
    kind: 'landscapes',
  },
  {
    slug: 'art-autumn',
    name: 'October light',
    author: 'Yanis Amrani',
    photo: 'autumn',
    kind: 'landscapes',
  },
  {
    slug: 'art-aurora',
    name: 'Green hour',
    author: 'Ida Lund',
    photo: 'aurora',
    kind: 'landscapes',
  },
  {
    slug: 'art-shapes',
    name: 'Garden cuttings',
    author: 'Studio Brightmoor',
    art: 'shapes/d9a08b,8fa39a,e7cfa9,38423f',
    ground: '#f6f1e7',
    kind: 'graphic',
  },
  {
    slug: 'art-shapes-blue',
    name: 'Garden cuttings, blue',
    author: 'Studio Brightmoor',
    art: 'shapes/6d86a3,c9a77c,e3e0d6,22304a',
    ground: '#f4f2ec',
    kind: 'graphic',
  },
  {
    slug: 'art-sundown',
    name: 'Sundown',
    author: 'Studio Brightmoor',
    art: 'hills/d9745f,e7b893,cf8f74,9a6a63,5d4a55',
    ground: '#f3e3cf',
    kind: 'graphic',
  },
  {
    slug: 'art-fjord',
    name: 'Fjord',
    author: 'Studio Brightmoor',
    art: 'hills/f0e6cf,a9c0c4,7b9ba4,4f7480,2d4f5e',
    ground: '#dfe8e6',
    kind: 'graphic',
  },
  {
    slug: 'art-terrazzo',
    name: 'Terrazzo',
    author: 'Studio Brightmoor',
    art: 'terrazzo/b9603d,8f9a78,d9a08b,3f4b4a,e0ac4b',
    ground: '#f7f3ea',
    kind: 'graphic',
  },
];

/** The studio sells more photographs than hang among the artistic posters. */
export const STUDIO_PHOTOS: ArtDesign[] = (
  [
    ['snow-peaks', 'First light', 'Ida Lund'],
    ['above-clouds', 'Above it all', 'Ida Lund'],
    ['blossom', 'One week in April', 'Marta Pons'],
    ['lavender', 'Late July', 'Marta Pons'],
    ['forest', 'Between the trees', 'Ida Lund'],
    ['beach', 'Low tide', 'Marta Pons'],
    ['harbour', 'Harbour, noon', 'Yanis Amrani'],
    ['sailing', 'Force four', 'Marta Pons'],
    ['lemons', 'Lemons', 'Yanis Amrani'],
    ['skyline', 'Blue hour', 'Yanis Amrani'],
    ['pier', 'The pier', 'Ida Lund'],
    ['daisies', 'Meadow', 'Marta Pons'],
    ['fireworks', 'Midnight', 'Yanis Amrani'],
    ['cabin', 'Nobody for miles', 'Ida Lund'],
    ['market', 'Saturday market', 'Yanis Amrani'],
    ['lake', 'Headwater', 'Ida Lund'],
  ] as const
).map(([id, name, author]) => ({
  slug: `studio-${id}`,
  name,
  author,
  photo: id,
  kind: 'landscapes',
}));

export function drawArtPrint(
  design: ArtDesign,
  { width, height, bleed: b, foldedArea }: Product,
): Sheet {
  // The picture also covers the area that is folded over, on all four sides, and the sheet reports
  // bleed and fold together as its bleed. A width of 300 with a bleed of 3 and a fold of 40
  // becomes 386.
  const edge = b + foldedArea;
  const [w, h] = [width + 2 * edge, height + 2 * edge];
  // A drawing comes with a full-size panel in its ground colour, listed before it, because the
  // sheet's own colour stays white.
  const pieces: Piece[] = design.photo
    ? [photo('picture', design.photo, [0, 0, w, h])]
    : [
        art('ground', `panel/${(design.ground ?? '#ffffff').slice(1)}`, [0, 0, w, h]),
        art('picture', design.art as string, [0, 0, w, h]),
      ];
  return {
    name: 'Front',
    width: w,
    height: h,
    bleed: edge,
    color: '#ffffff',
    pieces,
  };
}

/**
 * The order matters: `blanketOf` gives the first name the bare key "blanket" and the others a
 * suffix, such as "blanket-blush". Putting another name first would change the keys.
 */
export const BIRTH_PALETTES = ['sage', 'blush', 'stone'] as const;

/** The drawing with which a poster begins, and its name among the illustrations. */
export const blanketOf = ({ name, ink, tones }: Palette) => ({
  sketchKey: name === BIRTH_PALETTES[0] ? 'blanket' : `blanket-${name}`,
  art: `baby/${ink.slice(1)},${tones.split(',')[1]}`,
});

/** Width by height: three of them stand side by side on a poster. */
export const BABY_SHAPE = 0.335;

/** A newborn drawn as long as it was, with its name, day, hour, weight and length. */
export function drawBirthPoster(
  babies: number,
  palette: Palette,
  { width: w, height: h, bleed: b }: Product,
  locale: string,
): Sheet {
  // Sample data for one to three newborns; `babies` must not exceed the number of rows, as the
  // cast below hides a missing one from the compiler.
  const names = [
    ['Mila', '08:45', 3240, 50],
    ['Oscar', '08:51', 3010, 49],
    ['Nora', '08:58', 2890, 48],
  ] as const;
  // Months count from 0, so this is 14 February. The date is both made and formatted in local
  // time, which keeps the day the same in any time zone.
  const date = new Intl.DateTimeFormat(languageTag(locale), {
    year: 'numeric',
    month: '2-digit',
    day: '2-digit',
  }).format(new Date(2026, 1, 14));
  const column = w / babies;
  const pieces: Piece[] = [];
  for (let i = 0; i < babies; i++) {
    const [name, time, grams, centimetres] = names[i] as (typeof names)[number];
    const n = i + 1;
    // Ten millimetres to the centimetre, so the drawing is life-size whatever the poster's format:
    // 50 cm becomes 500 mm tall and 167.5 mm wide.
    const tall = centimetres * 10;
    const wide = tall * BABY_SHAPE;
    // Centred in its column, with its lower edge at 75.5% of the height, so that babies of
    // different lengths share one base line. On a height of 700 that line is at 528.5, and a baby
    // of 500 starts 28.5 below the trimmed edge.
    const baby: BabyPiece = {
      kind: 'baby',
      name: `birthPosterBaby_${n}`,
      ...blanketOf(palette),
      babies,
      centimetres,
      x: b + i * column + (column - wide) / 2,
      y: b + h * 0.755 - tall,
      w: wide,
      h: tall,
    };
    // The number in each key keeps the fields of several babies apart on one poster.
    const fields = {
      [`name_${n}`]: name,
      [`date_${n}`]: date,
      [`time_${n}`]: time,
      [`weight_${n}`]: `${grams} ${greet('grams', locale)}`,
      [`length_${n}`]: `${centimetres} ${greet('centimetres', locale)}`,
    };
    // Matches exactly one space inside the braces, so templates must be written that way. "{{
    // name_1 }}" becomes "Mila"; an unknown key becomes nothing.
    const fill = (template: string) =>
      template.replace(/\{\{ (\w+) \}\}/g, (_, key: string) => fields[key] ?? '');
    const nameText = `{{ name_${n} }}`;
    const facts = `{{ date_${n} }}  ·  {{ time_${n} }}\n{{ weight_${n} }}  ·  {{ length_${n} }}`;
    // Picks just the fields that one text uses: `keep(['name'])` gives `{ name_1: 'Mila' }` for
    // the first baby.
    const keep = (keys: string[]) =>
      Object.fromEntries(keys.map((key) => [`${key}_${n}`, fields[`${key}_${n}`] as string]));
    // Leaves 4% of the column free on the left, and with a box of 92% the same on the right.
    const x = b + i * column + column * 0.04;
    // Side by side, long names and pounds with ounces have less room.
    const size = babies === 1 ? w * 0.62 : column * 0.83;
    // Each text carries its finished words and the template they came from; both must stem from
    // the same string, or preview and fields would disagree. On a width of 500 a single name is
    // set in 149 points, and each of three in 67.
    pieces.push(
      baby,
      text(
        `name_${n}`,
        fill(nameText),
        [x, b + h * 0.8, column * 0.92, h * 0.095],
        'GreatVibes-Regular',
        points(size, 0.17),
        {
          color: palette.ink,
          template: { text: nameText, fields: keep(['name']) },
        },
      ),
      text(
        `facts_${n}`,
        fill(facts),
        [x, b + h * 0.9, column * 0.92, h * 0.07],
        'JosefinSans-Regular',
        points(size, 0.046),
        {
          color: palette.accent,
          lineHeight: 160,
          template: { text: facts, fields: keep(['date', 'time', 'weight', 'length']) },
        },
      ),
    );
  }
  return {
    name: 'poster',
    width: w + 2 * b,
    height: h + 2 * b,
    bleed: b,
    color: palette.paper,
    pieces,
  };
}

/** Both covers of a soft notebook lie side by side on one sheet; a spiral one has two sheets. */
export function drawNotebook(
  id: string,
  palette: Palette,
  { width: w, height: h, bleed: b, productTypeId }: Product,
  locale: string,
): Sheet[] {
  // Pages side by side share one bleed around the whole sheet, with none between them: two pages
  // of 148 with a bleed of 3 make 302.
  const sheet = (name: string, pieces: Piece[], pages = 1): Sheet => ({
    name,
    width: pages * w + 2 * b,
    height: h + 2 * b,
    bleed: b,
    color: palette.accent,
    pieces,
  });
  // `x` is the left trimmed edge of the cover on its sheet, so the same pieces serve a single page
  // and one half of a spread.
  const cover = (x: number): Piece[] => [
    photo('photo', id, [x + w * 0.14, b + h * 0.16, w * 0.72, h * 0.46]),
    text(
      'title',
      greet('notes', locale),
      [x + w * 0.1, b + h * 0.64, w * 0.8, h * 0.12],
      'PlayfairDisplay-Black',
      points(w, 0.09),
      { color: '#ffffff', valign: 'bottom' },
    ),
    text(
      'name',
      'Emma',
      [x + w * 0.1, b + h * 0.765, w * 0.8, h * 0.05],
      'JosefinSans-Regular',
      points(w, 0.05),
      { color: '#ffffff' },
    ),
  ];
  // This type gets two spreads. Its cover starts at `b + w`, the right half, and the left half
  // shows only the accent colour. Other types get two sheets of one page.
  if (productTypeId === 97) return [sheet('outside', cover(b + w), 2), sheet('inside', [], 2)];
  return [sheet('front', cover(b)), sheet('back', [])];
}

/** One photo to the edges: what a format begins with. */
export function drawPlain(
  id: string,
  { width, height, bleed: b, foldedArea }: Product,
  layout: string,
): Sheet {
  // The photo runs over bleed and fold alike, but the sheet reports only `b` as its bleed, where
  // `drawArtPrint` reports the sum.
  const edge = b + foldedArea;
  const [w, h] = [width + 2 * edge, height + 2 * edge];
  return {
    name: 'page',
    width: w,
    height: h,
    bleed: b,
    color: '#ffffff',
    layout,
    pieces: [photo('image_1', id, [0, 0, w, h])],
  };
}

/** A cover with the child's name, and pages to colour in. */
export function drawColouringBook(
  palette: Palette,
  { width: w, height: h, bleed: b }: Product,
  locale: string,
): Sheet[] {
  const scenes = ['sketchsky', 'sketchsea', 'sketchhills', 'sketchgarden', 'sketchhouses'];
  const sheet = (name: string, color: string, pieces: Piece[]): Sheet => ({
    name,
    width: w + 2 * b,
    height: h + 2 * b,
    bleed: b,
    color,
    pieces,
  });
  // The white card is listed before the picture and reaches past it on each side, by 6% of the
  // width and 2% of the height, which leaves a border.
  const cover = sheet('cover', palette.accent, [
    art('card', 'panel/ffffff', [b + w * 0.1, b + h * 0.08, w * 0.8, h * 0.62]),
    art('picture', `sketchsky/${palette.ink.slice(1)}`, [
      b + w * 0.16,
      b + h * 0.1,
      w * 0.68,
      h * 0.58,
    ]),
    text(
      'title',
      greet('summer', locale),
      [b + w * 0.06, b + h * 0.74, w * 0.88, h * 0.12],
      'AmaticSC-Regular',
      points(w, 0.16),
      { color: '#ffffff', bold: true },
    ),
    text(
      'name',
      'Emma',
      [b + w * 0.06, b + h * 0.86, w * 0.88, h * 0.07],
      'Pacifico-Regular',
      points(w, 0.06),
      { color: '#ffffff' },
    ),
  ]);
  // Five scenes used twice make ten pages. Their line colour is fixed, so they look the same in
  // every palette; only the covers change.
  const pages = [...scenes, ...scenes].map((scene) =>
    sheet('page', '#ffffff', [
      art('picture', `${scene}/222222`, [b + w * 0.06, b + h * 0.06, w * 0.88, h * 0.88]),
    ]),
  );
  return [cover, ...pages, sheet('back', palette.accent, [])];
}
