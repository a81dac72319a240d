/*
 * Holds the tree of categories and the options by which designs are filtered. Each option carries
 * its tag together with the test that decides whether a design fits it. The tags of a design and
 * the filters offered to the visitor are both read from the same table, so a filter can't offer a
 * tag that designs are never tested for. Words are turned into the visitor's language only when a
 * list is written.
 */
import { artAddress } from '../pictures/addresses.ts';
import type { Design } from './designs/designs.ts';
import { type Word, wordOf } from './words.ts';

interface Category {
  categoryId: number;
  parentCategoryId: number;
  /** How reports call it, in every country. */
  dbName: string;
  /**
   * Translated for visitors by listCategories, while dbName stays the same in each locale.
   */
  word: Word;
}

const category = (
  categoryId: number,
  dbName: string,
  word: Word,
  parentCategoryId = 0,
): Category => ({
  categoryId,
  parentCategoryId,
  dbName,
  word,
});

/**
 * A flat list in which parents are named by id, 0 standing for none: 633 lies under 632, which
 * lies under 621. Ids must not repeat, since the home screen looks up a category by id and takes
 * the first match. Words may repeat: "canvas" names 805, 1552 and 2951.
 */
export const CATEGORIES: Category[] = [
  category(620, 'Birthday invitations', 'birthday'),
  category(621, 'Wedding', 'wedding'),
  category(622, 'Birth & Baby', 'birth'),
  category(623, 'Thank you cards', 'thanks'),
  category(624, 'Kids party invitations', 'kids'),
  category(625, 'Christening', 'christening'),
  category(626, 'Graduation', 'graduation'),
  category(629, 'Christmas cards', 'christmas'),
  category(631, 'Wedding / Save the date', 'saveTheDate', 621),
  category(632, 'Wedding / Invitations', 'invitations', 621),
  category(633, 'Wedding / Invitations / With photos', 'withPhotos', 632),
  category(634, 'Wedding / Invitations / Without photos', 'noPhoto', 632),
  category(312, 'Wall calendars', 'wallCalendars'),
  category(603, 'Wall calendars / Classic', 'classic', 312),
  category(604, 'Wall calendars / Colourful', 'colourful', 312),
  category(605, 'Wall calendars / Nature', 'nature', 312),
  category(606, 'Wall calendars / Modern', 'modern', 312),
  category(607, 'Family planners', 'planners'),
  category(318, 'Personalised posters', 'personalPosters'),
  category(319, 'Collage posters', 'collage', 318),
  category(801, 'Photo books', 'photobooks'),
  category(805, 'Canvas', 'canvas'),
  category(806, 'Mugs', 'mugs'),
  category(1421, 'Birth posters', 'birthPosters'),
  category(1422, 'Birth posters / Single', 'single', 1421),
  category(1423, 'Birth posters / Twins', 'twins', 1421),
  category(1424, 'Birth posters / Triplets', 'triplets', 1421),
  category(1452, 'Frames', 'frames'),
  category(1523, 'Acrylic prints', 'acrylic'),
  category(1524, 'Metallic prints', 'metallic'),
  category(1525, 'Foam prints', 'foam'),
  category(1526, 'Wood prints', 'wood'),
  category(1527, 'Wallpaper', 'wallpaper'),
  category(1528, 'Phone cases', 'phoneCases'),
  category(1529, 'Apparel', 'apparel'),
  category(1531, 'Apparel designs', 'printedShirts'),
  category(1532, 'Apparel designs / Nature', 'nature', 1531),
  category(1533, 'Apparel designs / Playful', 'playful', 1531),
  category(1541, 'Phone case designs', 'printedCases'),
  category(1551, 'Wall art', 'artPrints'),
  category(1552, 'Wall art / Canvas', 'canvas', 1551),
  category(1553, 'Wall art / Acrylic', 'acrylic', 1551),
  category(1554, 'Wall art / Metallic', 'metallic', 1551),
  category(1601, 'Notebooks', 'notebooks'),
  category(1701, 'Colouring books', 'books'),
  category(1801, 'Photo prints', 'photoPrints'),
  category(1802, 'Address labels', 'labels'),
  category(2941, 'Artistic posters', 'posters'),
  category(2942, 'Artistic posters / Landscapes', 'landscapes', 2941),
  category(2943, 'Artistic posters / Graphic', 'graphic', 2941),
  category(2950, 'Studio posters', 'studio'),
  category(2951, 'Studio canvas', 'canvas', 2950),
  category(2952, 'Studio wallpaper', 'wallpaper', 2950),
  category(2953, 'Studio posters / Landscapes', 'landscapes', 2950),
  category(2954, 'Studio posters / Graphic', 'graphic', 2950),
];

/**
 * Takes the word out of each entry and puts its translation in its place; the other fields pass
 * through unchanged.
 */
export const listCategories = (locale: string) =>
  CATEGORIES.map(({ word, ...known }) => ({
    ...known,
    translatedName: wordOf(word, locale),
    defaultFilters: [],
  }));

type Group = 'color' | 'foil' | 'trim' | 'orient' | 'folded' | 'nfotos' | 'style' | 'size';

/**
 * One choice within a filter group. The tag is what designs are marked with, and fits alone
 * decides which designs get it.
 */
interface Option {
  tag: number;
  value: string;
  /**
   * Either this or label has to be set, as listFilters translates the word whenever there is no
   * label.
   */
  word?: Word;
  /** When it isn't one of the catalogue's words. */
  label?: string;
  color?: string;
  icon?: string;
  fits: (design: Design) => boolean;
}

const styled = (word: Word, tag: number): Option => ({
  tag,
  value: word,
  word,
  fits: (design) => design.style === word,
});
const tinted = (word: Word, tag: number, color: string): Option => ({
  tag,
  value: word,
  word,
  color,
  // A palette has one word and the colour options all have different ones, so a design gets one
  // colour tag at most, and none if its palette's word isn't listed.
  fits: ({ palette }) => palette.word === word,
});
/**
 * One size covers several paper formats, and the first of them serves as the value: "30 x 40 cm"
 * is written as 125, but a product with format 126 fits as well. The label is shown as it stands
 * in every locale.
 */
const sized = (label: string, tag: number, formats: number[]): Option => ({
  tag,
  value: String(formats[0]),
  label,
  icon: 'tall',
  fits: ({ product }) => formats.includes(product.paperFormatId),
});

/**
 * Tags must stay unique across all groups, because tagsOf mixes them in one list; each group has a
 * hundred of its own. The foil, orient and style tags are counted from the position in their
 * lists, so a new entry belongs at the end, or the tags after it shift.
 */
export const GROUPS: Record<Group, Option[]> = {
  color: [
    tinted('green', 101, '#8c9c86'),
    tinted('pink', 102, '#dba797'),
    tinted('blue', 103, '#3d5a7d'),
    tinted('red', 104, '#b9603d'),
    tinted('yellow', 105, '#e0ac4b'),
    tinted('grey', 106, '#9a9892'),
  ],
  // Several colours each: of the label, then from where to where it shines.
  foil: (
    [
      ['noFoil', 1, '#FFFFFF,#FFFFFF,#FFFFFF,#FFFFFF'],
      ['gold', 2, '#D3AB5B,#B98A32,#D3AB5B,#8F6A22'],
      ['silver', 3, '#B5BABF,#8A9198,#B5BABF,#646B72'],
      ['copper', 4, '#C07A55,#B06A45,#C07A55,#7F4426'],
    ] as const
  ).map(([word, value, color], i) => ({
    tag: 200 + i,
    value: String(value),
    word,
    color,
    // A design can have several finishes and then gets a tag for each: [1, 2] gives 200 and 201.
    fits: ({ spotFinishes }) => spotFinishes.includes(value),
  })),
  trim: [
    {
      tag: 301,
      value: '1',
      word: 'straight',
      icon: 'tall',
      fits: ({ trims }) => trims.includes(1),
    },
    {
      tag: 302,
      value: '2',
      word: 'rounded',
      icon: 'round',
      fits: ({ trims }) => trims.includes(2),
    },
  ],
  orient: (
    [
      ['portrait', 'tall'],
      ['landscape', 'wide'],
      ['square', 'even'],
    ] as const
  ).map(([word, icon], i) => ({
    tag: 401 + i,
    value: word,
    word,
    icon,
    fits: ({ product }) => product.shape === word,
  })),
  folded: [
    { tag: 501, value: '1', word: 'folded', icon: 'leaflet', fits: ({ folded }) => folded },
    { tag: 502, value: '0', word: 'flat', icon: 'tall', fits: ({ folded }) => !folded },
  ],
  nfotos: [
    { tag: 601, value: '0', word: 'noPhoto', icon: 'tall', fits: ({ photos }) => photos === 0 },
    { tag: 602, value: '1', word: 'onePhoto', icon: 'wide', fits: ({ photos }) => photos === 1 },
    { tag: 603, value: '2', word: 'morePhotos', icon: 'album', fits: ({ photos }) => photos > 1 },
  ],
  style: (
    [
      'botanical',
      'minimal',
      'modern',
      'playful',
      'classic',
      'nature',
      'landscapes',
      'graphic',
    ] as const
  ).map((word, i) => styled(word, 701 + i)),
  size: [
    sized('30 x 40 cm', 801, [125, 126]),
    sized('40 x 60 cm', 802, [129, 130]),
    sized('50 x 70 cm', 803, [30, 31]),
    sized('20 x 30 cm', 804, [144, 145]),
  ],
};

const groups = Object.entries(GROUPS) as [Group, Option[]][];

/**
 * Tags come in the order of the groups. A green, minimal, flat portrait design without photos,
 * with finishes [1, 2], trim 1 and format 30 gets 101, 200, 201, 301, 401, 502, 601, 702 and 803.
 */
export const tagsOf = (design: Design): number[] =>
  groups.flatMap(([, options]) => options.filter(({ fits }) => fits(design)).map(({ tag }) => tag));

/** Every filter; styles are listed anew for each category, as some sites keep different ones. */
export function listFilters(locale: string) {
  // The test and the raw word, label and icon are taken out, so that what remains of the option is
  // plain data: tag, value and, where there is one, colour.
  const write = (group: Group, { fits: _, word, label, icon, ...option }: Option) => ({
    ...option,
    tagTr: label ?? wordOf(word as Word, locale),
    filterName: group,
    filterValue: option.value,
    ...(icon && { icon: artAddress('', `${icon}/3a3a38`, 32, 32) }),
  });
  // Style is set apart from the other groups because it is written in another shape, once under
  // each category id.
  const { style, ...others } = Object.fromEntries(
    groups.map(([group, options]) => [group, options.map((option) => write(group, option))]),
  );
  // Age, gender and theme have no options in GROUPS and are answered as empty lists.
  return {
    ...others,
    age: [],
    gender: [],
    theme: [],
    style: CATEGORIES.map(({ categoryId }) => ({ categoryId, filters: style })),
  };
}
