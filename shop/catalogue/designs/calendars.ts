/*
 * Draws wall calendars and a family planner as two layers: sheets with photos and texts, and fixed
 * artwork that is tied to those sheets by page number. The pictures of the days are not drawn here
 * but named by a path that holds the month, the style, the colours and the size. The number of
 * months follows from the number of photos, and the start date decides which month the first photo
 * gets. Page numbers count from 1 with the cover as the first, so the order of the sheets and the
 * sums for `page` have to change together.
 */
import type { Product } from '../products.ts';
import { greet } from './greetings.ts';
import type { Palette } from './palettes.ts';
import { art, type Font, type Piece, photo, type Sheet, text } from './sheet.ts';

/** How the days of a month stand on paper. Named in the address of its picture. */
export interface MonthStyle {
  font: Font;
  numbers: Font;
}

/**
 * `as const satisfies` checks each entry against MonthStyle and still keeps the four keys as
 * literal names, from which MonthStyleName is taken. A key also becomes part of the path of the
 * days' picture, so renaming one changes those paths.
 */
export const MONTH_STYLES = {
  classic: { font: 'Lora-Regular', numbers: 'Lora-Regular' },
  modern: { font: 'JosefinSans-Regular', numbers: 'JosefinSans-Regular' },
  script: { font: 'GreatVibes-Regular', numbers: 'JosefinSans-Regular' },
  playful: { font: 'AmaticSC-Regular', numbers: 'AmaticSC-Regular' },
} as const satisfies Record<string, MonthStyle>;

export type MonthStyleName = keyof typeof MONTH_STYLES;

export interface CalendarDesign {
  slug: string;
  name: string;
  categoryId: number;
  style: MonthStyleName;
  palettes: string[];
  /**
   * One for each month, in order. The seventh is used a second time on the cover, so a list needs
   * at least seven.
   */
  photos: string[];
  /** The photos run over the edges, or keep a margin. */
  margin: boolean;
}

const WIDE = [
  'snow-peaks',
  'cabin',
  'blossom',
  'daisies',
  'harbour',
  'lavender',
  'beach',
  'sailing',
  'lake',
  'hills',
  'pier',
  'aurora',
];
const NATURE = [
  'snow-peaks',
  'aurora',
  'blossom',
  'pines',
  'daisies',
  'lavender',
  'coast',
  'dunes',
  'lake',
  'autumn',
  'pier',
  'cabin',
];
const TRAVEL = [
  'cabin',
  'skyline',
  'harbour',
  'balloons',
  'market',
  'sailing',
  'coast',
  'friends',
  'hills',
  'lemons',
  'above-clouds',
  'fireworks',
];

export const CALENDAR_DESIGNS: CalendarDesign[] = [
  {
    slug: 'calendar-lora',
    name: 'Twelve windows',
    categoryId: 603,
    style: 'classic',
    palettes: ['stone', 'navy'],
    photos: WIDE,
    margin: false,
  },
  {
    slug: 'calendar-margin',
    name: 'Gallery wall',
    categoryId: 606,
    style: 'modern',
    palettes: ['stone', 'clay'],
    photos: TRAVEL,
    margin: true,
  },
  {
    slug: 'calendar-leaves',
    name: 'Outdoors',
    categoryId: 605,
    style: 'script',
    palettes: ['sage', 'forest'],
    photos: NATURE,
    margin: false,
  },
  {
    slug: 'calendar-amatic',
    name: 'Paper planes',
    categoryId: 604,
    style: 'playful',
    palettes: ['honey', 'berry'],
    photos: TRAVEL,
    margin: true,
  },
];

/** Where the days of a month are on a page: the picture and the birthdays written into it agree. */
export interface DayGrid {
  x: number;
  y: number;
  column: number;
  row: number;
  /** Room for the month's name above. */
  title: number;
}

/**
 * Seven columns for the weekdays and six rows, because a month of 31 days can touch six weeks. At
 * 700 by 600 the sides are 49 and a column is (700 - 98) / 7 = 86 wide; the rows start at 168 and
 * are (558 - 168) / 6 = 65 high, which leaves 7% of the height free below.
 */
export function dayGrid(width: number, height: number): DayGrid {
  const side = width * 0.07;
  const top = height * 0.28;
  return {
    x: side,
    y: top,
    column: (width - 2 * side) / 7,
    row: (height * 0.93 - top) / 6,
    title: height * 0.06,
  };
}

/** The month that lies `after` months behind a "2027-01-01", as "2027-01". */
export function monthAfter(start: string, after: number): string {
  // Date.UTC carries months beyond December into the next year: "2027-09-01" with 4 after it gives
  // month index 12 and so "2028-01". Both the making and the printing are in UTC, as a local
  // midnight could fall into the month before.
  const [year = 0, month = 1] = start.split('-').map(Number);
  return new Date(Date.UTC(year, month - 1 + after)).toISOString().slice(0, 7);
}

function photoPage(
  design: CalendarDesign,
  palette: Palette,
  id: string,
  w: number,
  h: number,
  b: number,
): Piece[] {
  if (!design.margin) return [photo('image_1', id, [0, 0, w, h])];
  // The margin is a share of the trimmed width and serves all four sides, so it stays equal on a
  // page that is not square. With `w` 206 and `b` 3 it is 3 + 200 * 0.055 = 14, and the photo is
  // 178 wide.
  const m = b + (w - 2 * b) * 0.055;
  return [
    art('paper', `panel/${palette.paper.slice(1)}`, [0, 0, w, h]),
    photo('image_1', id, [m, m, w - 2 * m, h - 2 * m]),
  ];
}

export interface Calendar {
  sheets: Sheet[];
  /**
   * Artwork that nobody edits, by number of its page: the days, the binding. It lies over texts and
   * photos, so it is see-through.
   */
  fixed: {
    /**
     * Counted from 1, so page 1 is `sheets[0]`.
     */
    page: number;
    pieces: { name: string; picture: string; box: [number, number, number, number] }[];
  }[];
}

/**
 * A photo page and a page of days for each month where the calendar opens upwards; one page a
 * month, with the photo above the days, where it hangs from a hook.
 */
export function drawCalendar(
  design: CalendarDesign,
  palette: Palette,
  { width, height, bleed: b, productTypeId }: Product,
  start: string,
  locale: string,
): Calendar {
  const [w, h] = [width + 2 * b, height + 2 * b];
  const opens = productTypeId === 52;
  const sheet = (name: string, pieces: Piece[]): Sheet => ({
    name,
    width: w,
    height: h,
    bleed: b,
    color: palette.paper,
    pieces,
  });
  // Compares the year of the first month with that of the twelfth; the Set folds equal ones into
  // one. A start in January 2027 prints "2027", one in September "2027 / 2028".
  const years = [...new Set([0, 11].map((i) => monthAfter(start, i).slice(0, 4)))].join(' / ');
  const font = MONTH_STYLES[design.style].font;
  const cover = sheet('cover', [
    photo('image_1', design.photos[6] as string, [0, 0, w, h]),
    art('dusk', 'dusk/141414', [0, 0, w, h], 'foreground'),
    text(
      'title',
      greet('family', locale),
      [b + w * 0.08, h * 0.66, w * 0.84, h * 0.15],
      font,
      Math.round(w * 0.17),
      { color: '#ffffff' },
    ),
    text(
      'year',
      years,
      [b + w * 0.08, h * 0.81, w * 0.84, h * 0.07],
      'JosefinSans-Regular',
      Math.round(w * 0.075),
      { color: '#ffffff' },
    ),
  ]);
  // No screen shows it, so nothing of the customer's may be on it.
  const back = sheet('back', [
    art('brand', `brand/${palette.accent.slice(1)}`, [w * 0.35, h * 0.9, w * 0.3, h * 0.025]),
  ]);
  // The colours lose their "#", which would otherwise begin the fragment of an address.
  const colors = `${palette.ink.slice(1)},${palette.accent.slice(1)}`;
  // `month` counts from 0 at the start date. The path takes the size in whole numbers while the
  // box keeps its fractions, so the two can differ by up to half a unit.
  const days = (month: number, box: [number, number, number, number]) => ({
    name: 'days',
    picture: `months/${monthAfter(start, month)}/${design.style}/${colors}/${Math.round(box[2])}x${Math.round(box[3])}`,
    box,
  });
  // Half of its height of 10 lies above the sheet, from -5 to 5, and it spans the trimmed width
  // without the bleed.
  const spiral = {
    name: 'spiral',
    picture: `art/spiral/8d8f92/${Math.round(width)}x10`,
    box: [b, -5, width, 10] as [number, number, number, number],
  };
  if (opens) {
    const months = design.photos.flatMap((id) => [
      sheet('photo', photoPage(design, palette, id, w, h, b)),
      sheet('days', []),
    ]);
    // Each month adds a photo and then its days behind the cover, so the days stand on pages 3, 5,
    // 7 and so on: `2 * i + 3`. A sheet put in between would shift them.
    return {
      sheets: [cover, ...months, back],
      fixed: [
        { page: 1, pieces: [spiral] },
        ...design.photos.map((_, i) => ({
          page: 2 * i + 3,
          pieces: [days(i, [0, 0, w, h]), spiral],
        })),
      ],
    };
  }
  // The halves are taken from the height with bleed, and the same number ends the photo and begins
  // the days, so no gap opens between them. This kind has one sheet a month and no back, hence
  // page `i + 2`.
  const upper = h / 2;
  return {
    sheets: [
      cover,
      ...design.photos.map((id) => sheet('month', photoPage(design, palette, id, w, upper, b))),
    ],
    fixed: design.photos.map((_, i) => ({
      page: i + 2,
      pieces: [days(i, [0, upper, w, h - upper])],
    })),
  };
}

/** One column for everybody at home. */
export function drawPlanner(
  palette: Palette,
  { width, height, bleed: b }: Product,
  photos: string[],
  start: string,
  locale: string,
): Calendar {
  const [w, h] = [width + 2 * b, height + 2 * b];
  const names = [1, 2, 3, 4, 5].map((person) => `${greet('name', locale)} ${person}`);
  const left = b + width * 0.12;
  // The columns start at 12% of the width and share 82%, so they end at 94%. A width of 500 gives
  // five columns of 82 each.
  const column = (width * 0.82) / names.length;
  const photoHeight = h * 0.27;
  const colors = `${palette.ink.slice(1)},${palette.accent.slice(1)}`;
  const page = (id: string): Sheet => ({
    name: 'month',
    width: w,
    height: h,
    bleed: b,
    color: palette.paper,
    pieces: [
      photo('image_1', id, [0, 0, w, photoHeight]),
      ...names.map((name, i) =>
        text(
          `variabletext_family_planner_name_${i + 1}`,
          name,
          [left + i * column, photoHeight + h * 0.052, column, h * 0.026],
          'JosefinSans-Regular',
          13,
          { color: palette.accent },
        ),
      ),
    ],
  });
  // Takes size, bleed and colour from a month's page; the pieces made for it are replaced by the
  // one photo.
  const cover = {
    ...page(''),
    name: 'cover',
    pieces: [photo('image_1', photos[6] as string, [0, 0, w, h])],
  };
  // `map` also hands the index to `page`, which ignores it; a second parameter there would receive
  // that index.
  return {
    sheets: [cover, ...photos.map(page)],
    fixed: photos.map((_, i) => ({
      page: i + 2,
      pieces: [
        {
          name: 'days',
          picture: `planner/${monthAfter(start, i)}/modern/${colors}/${Math.round(w)}x${Math.round(h - photoHeight)}`,
          box: [0, photoHeight, w, h - photoHeight] as [number, number, number, number],
        },
      ],
    })),
  };
}
