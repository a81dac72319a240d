import { DESIGNS, type Design } from '../catalogue/designs/designs.ts';
import { BOOK_BINDINGS, describeSize } from '../catalogue/products.ts';
import { type Word, wordOf } from '../catalogue/words.ts';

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
  ['photoPrints', 45],
  ['labels', 31],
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
  photoPrints: 'view-family?designId=photo-prints&categoryId=1801',
};

/** Products of one kind that people know by names of their own. */
const NAMES: Partial<Record<number, Word>> = { ...BOOK_BINDINGS, 91: 'mug', 92: 'wrapAround' };

const kindOfType = new Map(
  KINDS.flatMap(([kind, ...types]) => types.map((type) => [type, kind] as const)),
);

export interface Entry {
  design: Design;
  kind: Word;
  /** Without a design of ours: one begins with a format. */
  isPlain: boolean;
  link: string;
  /** The same look in each of its sizes, as "50x70". */
  sizes: Map<string, Design>;
}

function linkOf({ id, categoryIds, product }: Design) {
  const isStudio = [173, 174, 176].includes(product.productTypeId);
  const studio = isStudio ? '&isStudioSelection=1' : '';
  return `brightmoor://view-family?designId=${id}&categoryId=${categoryIds[0]}${studio}`;
}

function listEntries(): Entry[] {
  const looks = new Map<string, Entry>();
  for (const design of DESIGNS) {
    const { product, family, palette } = design;
    const kind = kindOfType.get(product.productTypeId);
    if (!kind) continue;
    const isPlain = design.id === product.productUid.replaceAll('_', '-');
    const start = STARTS[kind];
    if (isPlain && !start) continue;
    // One look is found once, in whatever sizes it comes.
    const look = isPlain
      ? (NAMES[product.productTypeId] ?? kind)
      : `${family} ${palette.word} ${product.shape}`;
    const binding = kind === 'photobooks' ? `?productTypeId=${product.productTypeId}` : '';
    const entry = looks.get(look) ?? {
      design,
      kind,
      isPlain,
      link: isPlain ? `brightmoor://${start}${binding}` : linkOf(design),
      sizes: new Map(),
    };
    looks.set(look, entry);
    const size = product.size.replace(/ cm| /g, '');
    if (!entry.sizes.has(size)) entry.sizes.set(size, design);
  }
  // One's own photo comes before a design of ours.
  return [...looks.values()].sort((a, b) => Number(b.isPlain) - Number(a.isPlain));
}

export const ENTRIES: readonly Entry[] = listEntries();

/** A look is shown in the size that is asked for, if it comes in it. */
export const inSize = (entry: Entry, design = entry.design): Entry =>
  entry.isPlain ? entry : { ...entry, design, link: linkOf(design) };

/** A design of ours that can be found, and marked. */
export function findEntry(designId: string): Entry | undefined {
  for (const entry of ENTRIES) {
    const design = [...entry.sizes.values()].find(({ id }) => id === designId);
    if (design && !entry.isPlain) return inSize(entry, design);
  }
  return undefined;
}

export const nameOf = ({ design, kind, isPlain }: Entry, locale: string): string =>
  isPlain ? wordOf(NAMES[design.product.productTypeId] ?? kind, locale) : design.name;

export const describeEntry = ({ design, kind, isPlain }: Entry, locale: string): string =>
  isPlain
    ? wordOf('start', locale)
    : `${wordOf(kind, locale)}, ${describeSize(design.product, locale)}`;
