/*
 * Builds the shop's list of designs once, while the module loads: loops cross the catalogue's
 * design tables with products and palettes and push one entry for each pairing on offer. An entry
 * holds facts for lists and filters, plus closures that draw its sheets when asked, so the loops
 * themselves draw nothing. They all push through one function that fills in defaults and numbers
 * entries by position, which makes the order of loops and tables part of the result. The lookup by
 * id is made after the last loop, and ids it lacks are tried as stock prints.
 */
import { PRODUCTS, type Product, productOf, productsOfType, SHIRT_COLORS } from '../products.ts';
import type { Word } from '../words.ts';
import { drawLayflatBook, drawPhotoBook } from './books.ts';
import { CALENDAR_DESIGNS, type Calendar, drawCalendar, drawPlanner } from './calendars.ts';
import { CARD_DESIGNS, drawCard } from './cards.ts';
import { drawLabel } from './labels.ts';
import { PALETTES, type Palette } from './palettes.ts';
import {
  ART_DESIGNS,
  BIRTH_PALETTES,
  drawArtPrint,
  drawBirthPoster,
  drawColouringBook,
  drawNotebook,
  drawPlain,
  drawPoster,
  POSTER_DESIGNS,
  STUDIO_PHOTOS,
} from './posters.ts';
import { drawCasePrint, drawShirtPrint, PRINTS } from './prints.ts';
import type { Sheet } from './sheet.ts';
import { findStockPrint, stockPrintId } from './stockPrints.ts';

/** How a photographer would show it. */
export type Scene =
  | 'book'
  | 'card'
  | 'calendar'
  | 'frame'
  | 'poster'
  | 'canvas'
  | 'mug'
  | 'notebook'
  | 'case'
  | 'shirt'
  | 'room'
  | 'wood';

/** A design of the shop in one format and colour. */
export interface Design {
  /** In addresses and answers; goes into queries unencoded, so letters, digits and dashes only. */
  id: string;
  /**
   * Counts up from 700001 in the order of adding, so a design put in the middle shifts the numbers
   * of all that follow.
   */
  number: number;
  /** Designs of one family differ in colour and format only. */
  family: string;
  name: string;
  author: string;
  product: Product;
  /**
   * May hold a general category and narrower ones: a save-the-date card of category 621 gets [621,
   * 631].
   */
  categoryIds: number[];
  palette: Palette;
  scene: Scene;
  folded: boolean;
  /** What the style filter calls it. */
  style: Word;
  /**
   * Zero does not make a design ready-made: birth posters and address labels show no photo, yet
   * keep readyMade false.
   */
  photos: number;
  /**
   * Like trims, this is [1] unless the draft says otherwise, and only the cards do.
   */
  spotFinishes: number[];
  trims: number[];
  /** Nothing in it is the customer's own. */
  readyMade: boolean;
  /** Kept by the shop as spreads instead of pages. */
  isSpread: boolean;
  /**
   * The closure holds product and palette from its loop, so only the options differ from call to
   * call.
   */
  draw: (options: DrawOptions) => Sheet[];
  /**
   * Set for calendars and the planner only, where draw returns the sheets of this same result.
   */
  calendar?: (options: DrawOptions) => Calendar;
}

/**
 * One shape of options for all designs: a drawing takes the fields it needs and ignores the rest,
 * and art, shirts and cases ignore them all.
 */
export interface DrawOptions {
  locale: string;
  /** First day of a calendar. */
  start: string;
  /**
   * Read by the layflat book alone; other designs fix their own number of sheets.
   */
  pageCount: number;
}

const designs: Design[] = [];

/**
 * The omitted fields come back as optional through Partial, so a draft must give everything that
 * has no default in add, while it may still override a default or even the number.
 */
type Draft = Omit<
  Design,
  'number' | 'author' | 'folded' | 'spotFinishes' | 'trims' | 'readyMade' | 'isSpread' | 'photos'
> &
  Partial<Design>;

function add(draft: Draft): void {
  // The length is read before the push, so the first design gets 700001 and the fifth 700005. The
  // draft is spread last and wins over the defaults; a field passed as undefined would also
  // overwrite its default.
  designs.push({
    number: 700_001 + designs.length,
    author: 'Brightmoor',
    folded: false,
    spotFinishes: [1],
    trims: [1],
    readyMade: false,
    isSpread: false,
    photos: 1,
    ...draft,
  });
}

/**
 * The cast lets a plain string from a design table through the compiler, so a misspelt palette
 * name shows up only when the code runs.
 */
const paletteOf = (name: string): Palette => PALETTES[name as keyof typeof PALETTES];

/**
 * The keys are the runtime names of the drawing functions in faces.ts. Renaming a function there
 * without changing this table, the foils below and the list in the card loop drops its cards to
 * the fallbacks.
 */
const CARD_STYLES: Partial<Record<string, Word>> = {
  wreathFace: 'botanical',
  leavesFace: 'botanical',
  archFace: 'modern',
  circleFace: 'modern',
  numberFace: 'playful',
  confettiFace: 'playful',
  partyFace: 'playful',
};

/** Leaves and lines shine; a photo over the whole card leaves no room for it. */
const CARD_FOILS: Partial<Record<string, number[]>> = {
  wreathFace: [1, 2, 3, 4],
  leavesFace: [1, 2, 4],
  archFace: [1, 2],
  circleFace: [1, 3],
  snowFace: [1, 2, 3],
};

/** Wedding cards are sorted further, for those who know what they look for. */
function weddingCategories({ categoryId, line, photos }: (typeof CARD_DESIGNS)[number]) {
  // Outside category 621 nothing is added. Within it a save-the-date card gets 631 alone; any
  // other gets 632 and then 633 with photos or 634 without, so one with two photos ends up as
  // [621, 632, 633].
  if (categoryId !== 621) return [];
  return line === '=saveTheDate' ? [631] : [632, photos.length > 0 ? 633 : 634];
}

// One design for each card, format and palette. A flat card with archFace and two palettes gives 2
// × 2 = 4 designs, as format 41 is skipped; one with leavesFace gives 3 × 2 = 6.
for (const card of CARD_DESIGNS) {
  // Folded cards open sideways: tall and square ones.
  for (const paperFormatId of card.folded ? [40, 42] : [40, 41, 42]) {
    // Only these three faces are offered in format 41; folded cards never get here with it.
    if (paperFormatId === 41 && !['photoFace', 'leavesFace', 'partyFace'].includes(card.face.name))
      continue;
    // The id below names the product's shape and not its format, so the formats of one card must
    // differ in shape for their ids to stay apart.
    const product = productOf(card.productTypeId, paperFormatId);
    for (const name of card.palettes) {
      add({
        id: `${card.slug}-${product.shape}-${name}`,
        family: card.slug,
        name: card.name,
        product,
        categoryIds: [card.categoryId, ...weddingCategories(card)],
        palette: paletteOf(name),
        scene: 'card',
        folded: card.folded,
        style: CARD_STYLES[card.face.name] ?? 'minimal',
        photos: card.photos.length,
        // On black paper only foil can be read.
        spotFinishes: card.slug === 'wedding-stars' ? [2, 3] : (CARD_FOILS[card.face.name] ?? [1]),
        trims: card.folded ? [1] : [1, 2],
        draw: ({ locale }) => drawCard(card, product, name, locale),
      });
    }
  }
}

// Only the first product of each of the two types is used, and each type needs at least one:
// reading the shape of a missing product would stop the module from loading. The shape is part of
// the family here, unlike with cards.
for (const design of CALENDAR_DESIGNS) {
  for (const productTypeId of [52, 77]) {
    const product = productsOfType(productTypeId)[0] as Product;
    for (const name of design.palettes) {
      // Shared by both fields below, so the sheets and the calendar data come from the same
      // drawing code for the same options.
      const calendar = ({ start, locale }: DrawOptions) =>
        drawCalendar(design, paletteOf(name), product, start, locale);
      add({
        id: `${design.slug}-${product.shape}-${name}`,
        family: `${design.slug}-${product.shape}`,
        name: design.name,
        product,
        categoryIds: [312, design.categoryId],
        palette: paletteOf(name),
        scene: 'calendar',
        style: { classic: 'classic', modern: 'modern', script: 'nature', playful: 'playful' }[
          design.style
        ] as Word,
        photos: 13,
        draw: (options) => calendar(options).sheets,
        calendar,
      });
    }
  }
}
for (const name of ['stone', 'sage', 'honey']) {
  const product = productsOfType(85)[0] as Product;
  // The planner has no photos of its own and borrows those of the first calendar design;
  // reordering CALENDAR_DESIGNS changes its pictures.
  const photos = (CALENDAR_DESIGNS[0] as (typeof CALENDAR_DESIGNS)[0]).photos;
  const calendar = ({ start, locale }: DrawOptions) =>
    drawPlanner(paletteOf(name), product, photos, start, locale);
  add({
    id: `planner-${name}`,
    family: 'planner',
    name: 'Who, what, when',
    product,
    categoryIds: [607],
    palette: paletteOf(name),
    scene: 'calendar',
    style: 'modern',
    photos: 13,
    draw: (options) => calendar(options).sheets,
    calendar,
  });
}

for (const design of POSTER_DESIGNS) {
  for (const paperFormatId of [125, 30]) {
    const product = productOf(54, paperFormatId);
    for (const name of design.palettes) {
      // The Set keeps 318 from appearing twice when it is also the design's own category. The id
      // uses the paper format, as the two sizes are told apart by that and not by shape.
      add({
        id: `${design.slug}-${paperFormatId}-${name}`,
        family: design.slug,
        name: design.name,
        product,
        categoryIds: [...new Set([318, design.categoryId])],
        palette: paletteOf(name),
        scene: 'poster',
        style: design.photos.length > 1 ? 'playful' : 'minimal',
        photos: design.photos.length,
        draw: ({ locale }) => [drawPoster(design, paletteOf(name), product, locale)],
      });
    }
  }
}

// The index picks name and category while the value counts babies: for two, i is 1, which gives
// 'Two of a kind' and the categories 1423 and 1421.
for (const [i, babies] of [1, 2, 3].entries()) {
  for (const product of productsOfType(96)) {
    for (const name of BIRTH_PALETTES) {
      add({
        id: `birth-poster-${babies}-${product.paperFormatId}-${name}`,
        family: `birth-poster-${babies}`,
        name: ['As long as you were', 'Two of a kind', 'Three at once'][i] as string,
        product,
        categoryIds: [1422 + i, 1421],
        palette: paletteOf(name),
        scene: 'poster',
        style: 'minimal',
        photos: 0,
        draw: ({ locale }) => [drawBirthPoster(babies, paletteOf(name), product, locale)],
      });
    }
  }
}

for (const [slug, name, id, palettes] of [
  ['notebook-coast', 'Salt water', 'coast', ['navy', 'clay']],
  ['notebook-daisies', 'Meadow', 'daisies', ['sage', 'honey']],
  ['notebook-cat', 'Her territory', 'cat', ['stone', 'berry']],
] as const) {
  // The product type is part of the family, so a notebook of type 97 and its twin of type 98 are
  // separate families. No photo count is given, so the default of 1 holds.
  for (const product of productsOfType(97, 98)) {
    for (const palette of palettes) {
      add({
        id: `${slug}-${product.productTypeId}-${palette}`,
        family: `${slug}-${product.productTypeId}`,
        name,
        product,
        categoryIds: [1601],
        palette: paletteOf(palette),
        scene: 'notebook',
        style: 'modern',
        draw: ({ locale }) => drawNotebook(id, paletteOf(palette), product, locale),
      });
    }
  }
}

for (const product of productsOfType(102, 103)) {
  // With the names kept as literals the palettes can be indexed directly, and a wrong name fails
  // to compile, which paletteOf would let pass.
  for (const palette of ['clay', 'sage', 'navy'] as const) {
    add({
      id: `colouring-${product.productTypeId}-${palette}`,
      family: `colouring-${product.productTypeId}`,
      name: 'Crayons out',
      product,
      categoryIds: [1701],
      palette: PALETTES[palette],
      scene: 'notebook',
      style: 'playful',
      photos: 0,
      readyMade: true,
      draw: ({ locale }) => drawColouringBook(PALETTES[palette], product, locale),
    });
  }
}

/** Art and studio prints are sold on several materials; each size of each is a design of its own. */
for (const [productTypeId, scene, categoryIds, kinds] of [
  [84, 'poster', [2941], { landscapes: 2942, graphic: 2943 }],
  [173, 'poster', [2950], { landscapes: 2953, graphic: 2954 }],
  [174, 'canvas', [2951], undefined],
  [176, 'room', [2952], undefined],
  // Lists of these have the shop's own filters.
  [130, 'canvas', [1551, 1552], undefined],
  [131, 'wood', [1551, 1553], undefined],
  [132, 'wood', [1551, 1554], undefined],
] as const) {
  // True for the last three rows, whose category lists start with 1551.
  const isFiltered = categoryIds[0] === 1551;
  // Type 84 is sold with art only; the other materials add the studio's photos.
  for (const design of productTypeId === 84 ? ART_DESIGNS : [...ART_DESIGNS, ...STUDIO_PHOTOS]) {
    for (const product of productsOfType(productTypeId)) {
      // Filtered types come in three fixed formats. Elsewhere every portrait and square size is
      // offered, but landscape only in formats 126, 130 and 602. These are paper formats: 130 here
      // has nothing to do with product type 130 in the table above.
      const isOffered = isFiltered
        ? [125, 30, 126].includes(product.paperFormatId)
        : product.shape !== 'landscape' || [126, 130, 602].includes(product.paperFormatId);
      if (!isOffered) continue;
      // The kind picks the narrower category where the row has any: a landscape of type 84 gets
      // [2941, 2942], while one of type 174 gets just [2951].
      add({
        id: `${design.slug}-${productTypeId}-${product.paperFormatId}`,
        family: `${design.slug}-${productTypeId}`,
        name: design.name,
        author: design.author,
        product,
        categoryIds: [...categoryIds, ...(kinds ? [kinds[design.kind]] : [])],
        palette: PALETTES.stone,
        scene,
        style: design.kind,
        photos: 0,
        readyMade: true,
        isSpread: productTypeId !== 84,
        draw: () => [drawArtPrint(design, product)],
      });
    }
  }
}

/**
 * A style without an entry leaves a shirt in 1531 alone.
 */
const PRINT_STYLES: Partial<Record<Word, number>> = {
  nature: 1532,
  botanical: 1532,
  playful: 1533,
};

for (const [i, print] of PRINTS.entries()) {
  // Shared by the shirts and cases of one print, and spread first so that each adds its own
  // product, id and scene.
  const common = {
    name: print.name,
    author: print.author,
    palette: PALETTES[print.paletteName],
    style: print.style,
    photos: 0,
    readyMade: true,
    isSpread: true,
  };
  // Lists show the first, and not a whole page of white ones.
  const face = SHIRT_COLORS[i % SHIRT_COLORS.length] as string;
  const shirts = productsOfType(108);
  const isFace = ({ productUid }: Product) => productUid.startsWith(`shirt_${face}`);
  // Each shirt is visited once; only the order changes, with the face colour at the front. That
  // order also settles the numbers. The colour moves on with each print and starts again after the
  // last.
  for (const product of [...shirts.filter(isFace), ...shirts.filter((each) => !isFace(each))]) {
    // Expects a uid of three parts: 'shirt_navy_XXL' gives cloth 'navy' and size 'XXL', and the
    // leading word is dropped.
    const [, cloth, size] = product.productUid.split('_') as [string, string, string];
    // Not every print comes on every cloth, nor in every size.
    if (cloth === 'navy' && ['navy', 'stone'].includes(print.paletteName)) continue;
    if (size === 'XXL' && print.style === 'playful') continue;
    const categoryId = PRINT_STYLES[print.style];
    add({
      ...common,
      id: `shirt-${print.slug}-${cloth}-${size}`,
      family: `shirt-${print.slug}`,
      product,
      categoryIds: [1531, ...(categoryId ? [categoryId] : [])],
      scene: 'shirt',
      draw: () => [drawShirtPrint(print, product)],
    });
  }
  for (const product of productsOfType(178)) {
    add({
      ...common,
      id: `case-${print.slug}-${product.paperFormatId}`,
      family: `case-${print.slug}`,
      product,
      categoryIds: [1541],
      scene: 'case',
      draw: () => [drawCasePrint(print, product)],
    });
  }
}

// The count of 24 stands twice, as the number of photos and as the length of the array in draw;
// change both together.
for (const product of productsOfType(45)) {
  add({
    id: 'photo-prints',
    family: 'photo-prints',
    name: product.size,
    product,
    categoryIds: [product.categoryId],
    palette: PALETTES.stone,
    scene: 'card',
    style: 'minimal',
    photos: 24,
    draw: () =>
      Array.from({ length: 24 }, () => drawPlain('lake', product, 'inner-static-layout-1-full')),
  });
}

for (const product of productsOfType(31)) {
  for (const name of ['sage', 'navy']) {
    add({
      id: `address-labels-${name}`,
      family: 'address-labels',
      name: 'From us to you',
      product,
      categoryIds: [product.categoryId],
      palette: paletteOf(name),
      scene: 'card',
      style: 'minimal',
      photos: 0,
      draw: () => Array.from({ length: 12 }, () => drawLabel(paletteOf(name), product)),
    });
  }
}

/**
 * Has its own branch in the last loop, since its number of spreads follows the page count.
 */
const SPREAD_BOOK = 106;
/** What the editors of books, canvases, prints and mugs begin with: one design for every format. */
const PLAIN: Partial<Record<number, [scene: Scene, layout: string, photo: string]>> = {
  88: ['canvas', 'canvas', 'lake'],
  89: ['canvas', 'canvas', 'lake'],
  90: ['canvas', 'canvas', 'lake'],
  130: ['canvas', 'canvas', 'lake'],
  54: ['poster', 'poster', 'harbour'],
  136: ['poster', 'poster', 'harbour'],
  104: ['wood', 'print', 'above-clouds'],
  131: ['wood', 'print', 'above-clouds'],
  105: ['wood', 'print', 'skyline'],
  132: ['wood', 'print', 'skyline'],
  137: ['wood', 'print', 'beach'],
  138: ['wood', 'print', 'forest'],
  177: ['room', 'print', 'pines'],
  91: ['mug', 'right_handed_mug_1', 'cat'],
  92: ['mug', 'wrap_around_mug_1', 'hills'],
  127: ['mug', 'wrap_around_mug_1', 'cat'],
  178: ['case', 'print', 'lavender'],
  108: ['shirt', 'print', 'kite'],
  109: ['shirt', 'print', 'kite'],
  100: ['frame', 'poster', 'harbour'],
  101: ['poster', 'poster', 'harbour'],
};
/**
 * Turns a product's shape into the first word of a layout name; only square changes, to 'squared'.
 */
const ORIENTATION = { square: 'squared', portrait: 'portrait', landscape: 'landscape' };

// One starting design for each product that is a book or has a row in PLAIN.
for (const product of PRODUCTS) {
  // The dashes keep the id within its allowed characters. startingDesign repeats the same
  // replacement to find the entry, so the two must change together.
  const base = {
    id: product.productUid.replaceAll('_', '-'),
    family: product.productUid,
    product,
    categoryIds: [product.categoryId],
    palette: PALETTES.stone,
    style: 'modern' as Word,
  };
  if ([79, 80].includes(product.productTypeId)) {
    add({
      ...base,
      name: product.size,
      scene: 'book',
      photos: 24,
      draw: ({ locale }) => drawPhotoBook(product, locale),
    });
  } else if (product.productTypeId === SPREAD_BOOK) {
    add({
      ...base,
      name: product.size,
      scene: 'book',
      photos: 30,
      isSpread: true,
      // The cover is always the first sheet, before the spreads.
      draw: ({ locale, pageCount }) => {
        const { cover, spreads } = drawLayflatBook(product, pageCount, locale);
        return [cover, ...spreads];
      },
    });
  } else {
    // Types without a row, such as 52, get no entry here, and startingDesign turns to the stock
    // prints for them.
    const plain = PLAIN[product.productTypeId];
    if (!plain) continue;
    const [scene, kind, photo] = plain;
    // Mug rows hold a full layout name and are used as they are. Others are built: a landscape
    // product of type 88 gets 'landscape_canvas_1'.
    const layout = kind.includes('mug') ? kind : `${ORIENTATION[product.shape]}_${kind}_1`;
    const tall: Record<string, string> = {
      lake: 'lake-evening',
      harbour: 'market',
      'above-clouds': 'dunes',
      skyline: 'tent',
      beach: 'forest',
    };
    // On a portrait product 'beach' becomes 'forest', while 'pines' finds no entry and stays.
    // Square and landscape products keep the first choice.
    const shown = (product.shape === 'portrait' && tall[photo]) || photo;
    add({
      ...base,
      name: product.size,
      scene,
      isSpread: product.productTypeId > 106,
      // PLAIN has no row for 106, so the test above splits its types into pages up to 105 and
      // spreads from 108.
      draw: () => [drawPlain(shown, product, layout)],
    });
  }
}

/**
 * The same array under a read-only type, not a copy.
 */
export const DESIGNS: readonly Design[] = designs;

/**
 * Must stay below the last add, or later designs could not be found by id. If two designs share an
 * id, the later one is kept.
 */
const byId = new Map(designs.map((design) => [design.id, design]));

/** A long list for measurements repeats designs as "poster~17". */
export const findDesign = (id: string): Design | undefined =>
  byId.get(id.replace(/~\d+$/, '')) ?? findStockPrint(id);

/** The design that a new one of this product starts from. */
export const startingDesign = (product: Product): Design =>
  byId.get(product.productUid.replaceAll('_', '-')) ??
  // The studio's products always show one of its pictures.
  (findStockPrint(stockPrintId('lake', product.productTypeId, product.paperFormatId)) as Design);
