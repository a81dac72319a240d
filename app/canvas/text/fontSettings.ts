/**
 * Keeps one table of typefaces, by font family, with their label, their size ranges for covers and
 * inner pages, and their line heights. Its rows are written as short pairs, which font and range
 * turn into full settings once, when the module loads. A row's last argument decides whether the
 * typeface is visible. isFontSupported reads the same table but asks just whether a family has a
 * row, so hidden typefaces count as well.
 */
interface Range {
  min: number;
  max: number;
}

interface FontSizes {
  default: Range;
  /** Of the smallest square book. */
  PB_SINGLE_SMALL_SQVS?: Range;
}

export interface FontSettings {
  displayedName: string;
  /** Points. */
  cover_page: { fontSize: FontSizes };
  inner_page: { fontSize: FontSizes };
  /** Per cent. */
  lineHeight: Range;
  sortingPriority?: number;
  isVisible: boolean;
}

type Pair = readonly [min: number, max: number];

const range = ([min, max]: Pair): Range => ({ min, max });

/**
 * The small cover range, the priority and the visibility come together or not at all.
 * 'Pacifico-Regular' passes offered and gets 28 to 48, 98 and true; 'Cinzel-Regular' doesn't, so
 * isVisible is false and the other two keys are absent, not undefined.
 */
const font = (
  displayedName: string,
  cover: Pair,
  inner: Pair,
  lineHeight: Pair,
  offered?: { smallCover: Pair; sortingPriority: number },
): FontSettings => ({
  displayedName,
  cover_page: {
    fontSize: {
      default: range(cover),
      ...(offered && { PB_SINGLE_SMALL_SQVS: range(offered.smallCover) }),
    },
  },
  inner_page: { fontSize: { default: range(inner) } },
  lineHeight: range(lineHeight),
  ...(offered && { sortingPriority: offered.sortingPriority }),
  isVisible: !!offered,
});

/** The typefaces that the app can draw itself. All others only the renderer has. */
export const fontSettings: Record<string, FontSettings> = {
  'Monoton-Regular': font('Techno', [30, 90], [14, 30], [80, 130]),
  'Teko-Regular': font('Epic', [50, 140], [24, 50], [70, 130]),
  'NixieOne-Regular': font('Chic', [50, 110], [24, 50], [80, 150]),
  'Pacifico-Regular': font('Carefree', [40, 70], [20, 40], [70, 150], {
    smallCover: [28, 48],
    sortingPriority: 98,
  }),
  'Sacramento-Regular': font('Chill', [45, 110], [22, 45], [50, 130]),
  'LibreBaskerville-Regular': font('Clean', [30, 90], [14, 30], [70, 140]),
  'GreatVibes-Regular': font('Dream', [45, 90], [22, 45], [50, 130], {
    smallCover: [31, 62],
    sortingPriority: 99,
  }),
  'BerkshireSwash-Regular': font('Gentle', [40, 110], [20, 40], [80, 120]),
  'Lora-Regular': font('News', [50, 110], [24, 50], [80, 130]),
  'Cinzel-Regular': font('Minimal', [40, 90], [20, 40], [70, 130]),
  'PlayfairDisplay-Black': font('Uplifting', [30, 70], [14, 30], [80, 130], {
    smallCover: [21, 48],
    sortingPriority: 100,
  }),
  'JosefinSans-Regular': font('Sentimental', [45, 80], [22, 45], [60, 130], {
    smallCover: [31, 55],
    sortingPriority: 96,
  }),
  'AmaticSC-Regular': font('Playful', [50, 100], [22, 50], [70, 140], {
    smallCover: [35, 69],
    sortingPriority: 97,
  }),
  'OpenSans-Regular': font('Standard', [30, 70], [14, 30], [70, 130], {
    smallCover: [21, 48],
    sortingPriority: 101,
  }),
};

/**
 * Null and undefined give false. Object.hasOwn keeps inherited names such as 'toString' from
 * counting as typefaces, which the in operator would let through.
 */
export const isFontSupported = (fontFamily?: string | null) =>
  Object.hasOwn(fontSettings, fontFamily ?? '');
