import { CATEGORIES } from '../catalogue/categories.ts';
import { DESIGNS, type Design } from '../catalogue/designs/designs.ts';
import { describeSize } from '../catalogue/products.ts';
import { type Word, wordOf } from '../catalogue/words.ts';
import { haveAll, wordsOf } from './matchWords.ts';

/** What the shop sells, by the types of its products; frames are only sold with a poster. */
const KINDS: [Word, ...number[]][] = [
  ['photobooks', 79, 80, 106],
  ['cards', 4, 5, 10, 27, 73, 75],
  ['calendars', 52, 77, 85],
  ['posters', 54, 84, 173],
  ['birthPosters', 96],
  ['canvas', 88, 89, 90, 174],
  ['wallpaper', 176, 177],
  ['acrylic', 104],
  ['metallic', 105],
  ['foam', 137],
  ['wood', 138],
  ['mugs', 91, 92],
  ['notebooks', 97, 98],
  ['books', 102, 103],
  ['phoneCases', 178],
  ['apparel', 108],
];

/** Where one begins with a photo of one's own: the app's word for the choice of a format. */
const STARTS: Partial<Record<Word, string>> = {
  photobooks: 'select-format-photo-books',
  posters: 'select-format-posters',
  canvas: 'select-format-canvas',
  wallpaper: 'wallpapers-personalized',
  acrylic: 'select-format-acrylic-prints',
  metallic: 'select-format-aluminium-prints',
  foam: 'select-foam-prints',
  wood: 'select-wood-prints',
  mugs: 'select-format-mugs',
  phoneCases: 'select-format-phone-cases-personalized',
  apparel: 'select-apparel',
};

/** Products of one kind that people know by names of their own. */
const NAMES: Record<number, Word> = {
  79: 'softcover',
  80: 'hardcover',
  106: 'layflat',
  91: 'mug',
  92: 'wrapAround',
};

const kindOfType = new Map(
  KINDS.flatMap(([kind, ...types]) => types.map((type) => [type, kind] as const)),
);

export interface Entry {
  design: Design;
  kind: Word;
  /** Without a design of ours: one begins with a format. */
  isPlain: boolean;
  link: string;
  /** Among the looks of its family. */
  nth: number;
}

function linkOf({ id, categoryIds, product }: Design) {
  const isStudio = [173, 174, 176].includes(product.productTypeId);
  const studio = isStudio ? '&isStudioSelection=1' : '';
  return `brightmoor://view-family?designId=${id}&categoryId=${categoryIds[0]}${studio}`;
}

function* listEntries(): Generator<Entry> {
  const seen = new Set<string>();
  const looks = new Map<string, number>();
  for (const design of DESIGNS) {
    const { product, family, palette } = design;
    const kind = kindOfType.get(product.productTypeId);
    if (!kind) continue;
    const isPlain = design.id === product.productUid.replaceAll('_', '-');
    const start = STARTS[kind];
    if (isPlain && !start) continue;
    // One look is found once, in whatever sizes it comes.
    const look = isPlain
      ? String(product.productTypeId)
      : `${family} ${palette.word} ${product.shape}`;
    if (seen.has(look)) continue;
    seen.add(look);
    const nth = looks.get(family) ?? 0;
    looks.set(family, nth + 1);
    yield {
      nth,
      design,
      kind,
      isPlain,
      link: isPlain ? `brightmoor://${start}` : linkOf(design),
    };
  }
}

/** Each family once, before any comes again in another colour or shape. */
const ENTRIES = [...listEntries()].sort((a, b) => a.nth - b.nth);

/** A design of ours that can be found, and marked. */
export const findEntry = (designId: string): Entry | undefined =>
  ENTRIES.find(({ design, isPlain }) => !isPlain && design.id === designId);

export const nameOf = ({ design, kind, isPlain }: Entry, locale: string): string =>
  isPlain ? wordOf(NAMES[design.product.productTypeId] ?? kind, locale) : design.name;

/** What fits the typed words, what has them in its name first. */
export function findEntries(query: string, locale: string): Entry[] {
  const typed = wordsOf(query);
  if (typed.length === 0) return [];
  const about = (entry: Entry) => {
    const { design, kind } = entry;
    const words = [kind, design.palette.word, design.style, design.product.shape];
    const categories = CATEGORIES.filter(({ categoryId }) =>
      design.categoryIds.includes(categoryId),
    );
    return wordsOf(
      [
        nameOf(entry, locale),
        design.author,
        ...categories.map(({ dbName, word }) => `${dbName} ${wordOf(word, locale)}`),
        ...words.map((word) => `${wordOf(word, 'en')} ${wordOf(word, locale)}`),
      ].join(' '),
    );
  };
  const found = ENTRIES.filter((entry) => haveAll(about(entry), typed));
  const named = new Set(found.filter((entry) => haveAll(wordsOf(nameOf(entry, locale)), typed)));
  return [...named, ...found.filter((entry) => !named.has(entry))];
}

interface Facet {
  name: string;
  value: string;
  count: number;
}

const GROUPS: { id: string; word: Word; of: (entry: Entry) => Word }[] = [
  { id: 'product', word: 'product', of: ({ kind }) => kind },
  { id: 'color', word: 'colour', of: ({ design }) => design.palette.word },
  { id: 'orientation', word: 'orientation', of: ({ design }) => design.product.shape },
  { id: 'style', word: 'styles', of: ({ design }) => design.style },
];

/** What the customer ticked: any value of a group, in all groups. */
export type Chosen = Map<string, string[]>;

const isChosen = (entry: Entry, chosen: Chosen, except?: string) =>
  GROUPS.every(({ id, of }) => {
    const values = id === except ? undefined : chosen.get(id);
    return !values?.length || values.includes(of(entry));
  });

export const filterEntries = (entries: Entry[], chosen: Chosen): Entry[] =>
  entries.filter((entry) => isChosen(entry, chosen));

/** A value counts what it would add: its group's other ticks don't lessen it. */
export const listFacets = (entries: Entry[], chosen: Chosen, locale: string) =>
  GROUPS.map(({ id, word, of }) => {
    const counts = new Map<Word, number>();
    for (const entry of entries) {
      if (isChosen(entry, chosen, id)) counts.set(of(entry), (counts.get(of(entry)) ?? 0) + 1);
    }
    const facets: Facet[] = [...counts]
      .map(([value, count]) => ({ name: wordOf(value, locale), value, count }))
      .sort((a, b) => b.count - a.count);
    return { id, name: wordOf(word, locale), facets };
  }).filter(({ facets }) => facets.length > 0);

export const describeEntry = ({ design, kind, isPlain }: Entry, locale: string): string =>
  isPlain
    ? wordOf('start', locale)
    : `${wordOf(kind, locale)}, ${describeSize(design.product, locale)}`;
