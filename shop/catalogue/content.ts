/*
 * Builds the app's home screen and the pages of single products. Fixed tables say which tiles
 * there are; for each, the matching products are looked up, and they decide its entries, its sale
 * badge and its voucher. createContent turns all tables into tiles and lays them out in rows,
 * while pageOfProduct answers for one product. Names are fixed English keys for the screens,
 * whereas titles are translated. Nothing is kept between calls: the origin and locale of the asker
 * are handed down to each helper.
 */
import type { ShopRequest } from '../types.ts';
import { campaignFor, describeVoucher, findVoucher } from '../vouchers.ts';
import { abstractProductOf, descriptionOf } from './abstractProducts.ts';
import { CATEGORIES } from './categories.ts';
import { startingDesign } from './designs/designs.ts';
import { previewAddress } from './previews.ts';
import {
  BOOK_BINDINGS,
  describeSize,
  findProduct,
  PRODUCTS,
  type Product,
  productsOfType,
  sizeIn,
} from './products.ts';
import { summarizeDesign } from './summarizeDesign.ts';
import { type Word, wordOf } from './words.ts';

/**
 * The origin starts the addresses that are built here, and the locale picks the language of words
 * and pictures.
 */
type Asker = Pick<ShopRequest, 'origin' | 'locale'>;

/** Clothes, and every type that came after them. */
const FIRST_WITH_VARIANTS = 107;
/**
 * Types of product that are titled by their kind instead of their size. The mugs' catalogue also
 * uses this table to decide which products to thin out.
 */
const MUGS: Record<number, Word> = { 91: 'mug', 92: 'wrapAround' };

const isBook = ({ productTypeId }: Product) => productTypeId in BOOK_BINDINGS;

/** "Canvas print, Portrait 50 x 70 cm": by its size alone nobody knows what a print is made of. */
function pageTitleOf(product: Product, asker: Asker): string {
  // The order of the cases matters. Books are named by binding and size, and mugs by their kind
  // alone; only what is left is named after its starting design, followed by the size unless it is
  // a gift.
  const binding = BOOK_BINDINGS[product.productTypeId];
  if (binding) return `${wordOf(binding, asker.locale)}, ${sizeIn(product, asker.locale)}`;
  const title = titleOf(product, asker.locale);
  if (MUGS[product.productTypeId]) return title;
  const { name = title } = summarizeDesign(startingDesign(product).id, asker) ?? {};
  // Gifts are told apart by what is chosen on the page.
  return descriptionOf(product) === 'giftSay' ? name : `${name}, ${title}`;
}

function titleOf(product: Product, locale: string): string {
  const mug = MUGS[product.productTypeId];
  return mug ? wordOf(mug, locale) : describeSize(product, locale);
}

/**
 * Describes a product by way of its starting design, from which all the pictures are drawn.
 * pageOfProduct sends the result nearly as it is, while pageEntry replaces the title and drops the
 * product.
 */
export function productPage(product: Product, { origin, locale }: Asker) {
  const design = startingDesign(product);
  // A book is shown from outside twice and then opened at pages 3, 5 and 7; anything else gets
  // three views, one of them on a wall.
  const views = isBook(product)
    ? [
        previewAddress(origin, design, 'medium_perspective', locale),
        previewAddress(origin, design, 'medium_3d', locale),
        ...[3, 5, 7].map((page) => previewAddress(origin, design, 'preview_page', locale, page)),
      ]
    : ['medium_3d', 'preview_on_wall_medium', 'preview_page'].map((view) =>
        previewAddress(origin, design, view, locale),
      );
  // The details are one string with br tags between its lines. The line about more pages appears
  // only for a product with a price per page.
  return {
    title: pageTitleOf(product, { origin, locale }),
    description: wordOf(descriptionOf(product), locale),
    details: [
      describeSize(product, locale),
      ...(product.pagePrice ? [wordOf('morePages', locale)] : []),
      wordOf('ships', locale),
    ].join('<br>'),
    images: views,
    mainButtonLabel: wordOf('start', locale),
    product: {
      productId: product.productId,
      productTypeId: product.productTypeId,
      paperFormatId: product.paperFormatId,
      paperTypeId: product.paperTypeId,
    },
  };
}

/**
 * List entries carry this address instead of the page itself, so a long list doesn't have to build
 * the page of each product.
 */
const pageAddress = (product: Product, { origin, locale }: Asker) =>
  `${origin}/api/content/app/v1/create/product-page?productId=${product.productId}&locale=${locale}`;

/** The screens look for these words in a format's name, in every language. */
const ORIENTATIONS = { square: 'Square', portrait: 'Portrait', landscape: 'Landscape' };

/** In percent, off each of the products. */
const saleOn = (products: Product[]): number =>
  products.length > 0 ? Math.min(...products.map(({ sale }) => sale)) : 0;

/**
 * Without a sale the text is empty here, whereas tile writes "blank" for the same case.
 */
const badgeOf = ({ sale }: Product) => (sale > 0 ? `-${sale}%` : '');

/**
 * An entry for one exact product. Its name ends in the English word for the orientation, whatever
 * the locale, while its title is translated.
 */
function catalogItem(product: Product, asker: Asker) {
  const { origin, locale } = asker;
  const design = startingDesign(product);
  return {
    name: `${product.productUid} ${ORIENTATIONS[product.shape]}`,
    title: titleOf(product, locale),
    productImageUrl: `${previewAddress(origin, design, 'medium_3d', locale)}?w=480`,
    badgeText: badgeOf(product),
    product: {
      productId: product.productId,
      paperTypeId: product.paperTypeId,
      productTypeId: product.productTypeId,
      paperFormatId: product.paperFormatId,
    },
    productPageLazy: { url: pageAddress(product, asker) },
  };
}

/** Foam, wood and their like are one product with sizes to pick from. */
function abstractItem(productTypeId: number, product: Product, asker: Asker, title?: string) {
  // The product given only lends its picture, badge and address; the entry itself leads to the
  // whole type. Without a title of its own it is called by the product's size, which tells the
  // entries of foam or wood apart.
  const { origin, locale } = asker;
  return {
    name: `${product.productUid} ${ORIENTATIONS[product.shape]}`,
    title: title ?? sizeIn(product, locale),
    productImageUrl: `${previewAddress(origin, startingDesign(product), 'medium_3d', locale)}?w=480`,
    badgeText: badgeOf(product),
    abstractProductLazy: {
      productTypeId,
      url: `${origin}/api/product/v2/abstract-product/get?productId=${product.productId}&locale=${locale}`,
    },
    productPageLazy: { url: pageAddress(product, asker) },
  };
}

/** A design's product without anything around it. */
export const cutOut = ({ origin, locale }: Pick<Asker, 'origin' | 'locale'>, picture: string) =>
  `${origin}/s/products/${picture}.webp?w=480&locale=${locale}`;

/** The same, as large as a small picture can show it. */
export const closeUp = (asker: Pick<Asker, 'origin' | 'locale'>, picture: string) =>
  `${cutOut(asker, picture)}&close`;

/** Names that screens know, with the types of product that each leads to. */
const CATALOGS: [name: string, word: Word, types: number[], picture: string, color: string][] = [
  ['Photobooks', 'photobooks', [79, 80, 106], 'photobook-hard-28x28', '#F1605D'],
  ['Canvas', 'canvas', [88, 90], 'canvas-slim-60x40', '#FAB150'],
  ['New Posters', 'posters', [54], 'poster-gallery-30-stone', '#7DB0DE'],
  ['Mugs', 'mugs', [91, 92], 'mug-wrap-21x10', '#F1605D'],
  ['Acrylic Prints', 'acrylic', [104], 'acrylic-50x50', '#7DB0DE'],
  ['Metallic Prints', 'metallic', [105], 'metallic-60x40', '#FAB150'],
];
/**
 * The keys must equal names in CATALOGS to the letter. Photo books have no entry, so no such
 * product is added to their list. The types here differ from those in CATALOGS, so the added entry
 * doesn't repeat one of the plain sizes.
 */
const WITH_CHOICES: Record<string, [type: number, title: Word] | undefined> = {
  Canvas: [130, 'canvasInVariants'],
  Mugs: [127, 'mugInVariants'],
  'Acrylic Prints': [131, 'acrylicInVariants'],
  'Metallic Prints': [132, 'metallicInVariants'],
  'New Posters': [136, 'postersInVariants'],
};
/**
 * Each product of these types becomes an entry through abstractItem, unlike the catalogues above,
 * which add a single one at the end.
 */
const ABSTRACT: [name: string, word: Word, type: number, picture: string, color: string][] = [
  ['Wood Print', 'wood', 138, 'wood-40x60', '#FAB150'],
  ['Foam Print', 'foam', 137, 'foam-60x40', '#7DB0DE'],
];
/** Opened at once on their own page. */
const SINGLE: [name: string, word: Word, type: number, picture: string, color: string][] = [
  ['Wallpaper', 'wallpaper', 177, 'wallpaper-300x250', '#7DB0DE'],
  ['Phone Cases', 'phoneCases', 178, 'phone-case-plus-slim-8x16', '#F1605D'],
];

/**
 * A node in the tree of categories below a tile. The picture is the id of a design.
 */
interface Branch {
  name: string;
  categoryId: number;
  picture: string;
  below?: Branch[];
}

/**
 * Takes branches of its own too, so it also makes the inner nodes.
 */
const leaf = (name: string, categoryId: number, picture: string, below?: Branch[]): Branch => ({
  name,
  categoryId,
  picture,
  below,
});

/** Only links lead there: home opens the studio's own page. */
const STUDIO = [
  leaf('Studio posters', 2950, 'art-lake-173-30'),
  leaf('Studio canvas', 2951, 'art-coast-174-130'),
  leaf('Studio wallpaper', 2952, 'art-pines-176-602'),
];

/**
 * The order is part of the meaning: createContent takes the finished trees apart by position, so a
 * tree added or moved here needs the same change there. Each category id must exist in CATEGORIES,
 * which is where the title comes from. Where a branch has others below it, the first of them
 * repeats its category and becomes the entry for all of it.
 */
const TREES: [name: string, word: Word, picture: string, color: string, branches: Branch[]][] = [
  [
    'Cards',
    'cards',
    'wedding-arch-portrait-sage',
    '#FAB150',
    [
      leaf('Wedding', 621, 'wedding-wreath-square-clay', [
        leaf('All Wedding Cards', 621, 'wedding-wreath-square-clay'),
        leaf('Wedding / Save the date', 631, 'wedding-leaves-portrait-forest'),
        leaf('Wedding / Invitations', 632, 'wedding-arch-portrait-sage', [
          leaf('With photos', 633, 'wedding-arch-portrait-sage'),
          leaf('Without photos', 634, 'wedding-leaves-portrait-forest'),
        ]),
      ]),
      leaf('Birth & Baby', 622, 'birth-circle-square-blush'),
      leaf('All Thank You Cards', 623, 'thanks-arch-portrait-sage'),
      leaf('Birthday invitations', 620, 'party-terrazzo-portrait-clay'),
      leaf('Kids Party Invitations', 624, 'kids-balloons-portrait-clay'),
      leaf('Christmas cards', 629, 'christmas-snow-portrait-berry'),
      leaf('Christening', 625, 'christening-leaves-portrait-sage'),
      leaf('Graduation', 626, 'graduation-confetti-portrait-honey'),
    ],
  ],
  [
    'Calendars',
    'calendars',
    'calendar-lora-landscape-stone',
    '#7DB0DE',
    [
      leaf('Wall Calendars', 312, 'calendar-leaves-portrait-sage', [
        leaf('All Wall Calendars', 312, 'calendar-leaves-portrait-sage'),
        leaf('Classic', 603, 'calendar-lora-landscape-stone'),
        leaf('Colourful', 604, 'calendar-amatic-landscape-honey'),
        leaf('Nature', 605, 'calendar-leaves-landscape-sage'),
        leaf('Modern', 606, 'calendar-margin-landscape-clay'),
      ]),
      leaf('Calendars / Family Planners', 607, 'planner-sage'),
    ],
  ],
  [
    'Posters',
    'wallArt',
    'art-shapes-84-30',
    '#F1605D',
    [
      leaf('Personalised posters', 318, 'poster-gallery-30-stone', [
        leaf('Create your poster', 318, 'poster-gallery-30-stone'),
        leaf('Collage posters', 319, 'poster-nine-30-blush'),
      ]),
      leaf('Artistic Posters', 2941, 'art-fjord-84-30', [
        leaf('All Artistic Posters', 2941, 'art-fjord-84-30'),
        leaf('Landscapes', 2942, 'art-lake-84-30'),
        leaf('Graphic', 2943, 'art-sundown-84-30'),
      ]),
    ],
  ],
  [
    'Birth Posters',
    'birthPosters',
    'birth-poster-1-30-sage',
    '#FAB150',
    [
      leaf('All Birth Posters', 1421, 'birth-poster-1-30-stone'),
      leaf('Birth Posters / Single', 1422, 'birth-poster-1-30-blush'),
      leaf('Birth Posters / Twins', 1423, 'birth-poster-2-30-sage'),
      leaf('Birth Posters / Triplet', 1424, 'birth-poster-3-30-blush'),
    ],
  ],
  [
    'Notebooks',
    'notebooks',
    'notebook-coast-98-navy',
    '#7DB0DE',
    [leaf('All Notebooks', 1601, 'notebook-cat-98-berry')],
  ],
  [
    'Books',
    'books',
    'colouring-102-clay',
    '#FAB150',
    [leaf('Colouring & Activity Books', 1701, 'colouring-103-sage')],
  ],
  [
    'Frames',
    'frames',
    'frame-black-40x60',
    '#7DB0DE',
    [leaf('Frames', 1452, 'frame-natural-50x70')],
  ],
  [
    'Stickers',
    'labels',
    'address-labels-sage',
    '#FAB150',
    [leaf('Address labels', 1802, 'address-labels-navy')],
  ],
  // Their lists have the shop's own filters.
  [
    'Apparel Designs v2',
    'printedShirts',
    'shirt-wreath-sage-white-M',
    '#F1605D',
    [
      leaf('Apparel designs', 1531, 'shirt-cuttings-clay-white-M'),
      leaf('Apparel designs / Nature', 1532, 'shirt-sea-sage-grey-M'),
      leaf('Apparel designs / Playful', 1533, 'shirt-balloons-blush-white-M'),
    ],
  ],
  [
    'Posters Wall Art',
    'artPrints',
    'art-dunes-130-126',
    '#FAB150',
    [
      leaf('Wall art', 1551, 'art-fjord-130-30', [
        leaf('All Wall art', 1551, 'art-fjord-130-30'),
        leaf('Wall art / Canvas', 1552, 'art-aurora-130-30'),
        leaf('Wall art / Acrylic', 1553, 'studio-blossom-131-30'),
        leaf('Wall art / Metallic', 1554, 'studio-skyline-132-30'),
      ]),
    ],
  ],
];

/**
 * Compares only with the branches handed in, not with those below them. For the cards that means
 * 621 and its neighbours, but not 631, so a product counts only if it is filed under one of the
 * upper categories.
 */
const productsIn = (branches: Branch[]) =>
  PRODUCTS.filter((product) =>
    branches.some(({ categoryId }) => categoryId === product.categoryId),
  );

const campaignOf = (products: Product[], locale: string) => {
  // The types are passed once per product, repeats included. Where no campaign is found the result
  // is null, which the tiles and references send on as it is.
  const campaign = campaignFor(products.map(({ productTypeId }) => productTypeId));
  return campaign ? describeVoucher(campaign, locale) : null;
};

/** An entry below that leads to the same category shows all of it. */
function branchEntry(
  branch: Branch,
  asker: Asker,
  voucher: ReturnType<typeof campaignOf>,
  above?: Branch,
): unknown {
  // Branches without any below get an empty list, which is what ends the recursion.
  const { name, categoryId, picture, below = [] } = branch;
  const { locale } = asker;
  // The cast hides an id that isn't in CATEGORIES from the type checker; wordOf would then be
  // given undefined.
  const word = CATEGORIES.find((category) => category.categoryId === categoryId)?.word as Word;
  const title = wordOf(word, locale);
  // Under "Wedding" (621), the entry "All Wedding Cards" has the same id and is titled with the
  // word for "all". Its reference keeps the category's own title, so the list that opens is still
  // called by the category. The voucher is handed down unchanged to each level.
  return {
    name,
    title: above?.categoryId === categoryId ? wordOf('all', locale) : title,
    imageUrl: closeUp(asker, picture),
    reference: {
      categoryId,
      title,
      filters: { tagFilters: [], attributeFilters: [] },
      sortBy: 1,
      voucher,
    },
    productItems: below.map((each) => branchEntry(each, asker, voucher, branch)),
  };
}

/** The slides at the top of home. A tap on one puts its code on the basket. */
function promotionsFor({ origin, locale }: Asker) {
  // The code must be one that findVoucher knows: the exclamation mark silences the type checker,
  // and describeVoucher would get nothing to describe.
  const promotion = (name: string, word: Word, photo: string, code: string) => ({
    contentType: 'appPromotion',
    name,
    text: wordOf(word, locale),
    voucher: describeVoucher(findVoucher(code)!, locale),
    bannerUrl: `${origin}/s/photos/${photo}.jpg?w=1080`,
    fontStyle: { color: '#FFFFFF', colorHighlited: '#FFD58A', colorVoucher: null },
    referenceUrl: null,
  });
  return [
    promotion('Photo books', 'booksBanner', 'beach', 'BOOKS40'),
    promotion('Walls', 'wallsBanner', 'lake', 'WALLS30'),
    promotion('Thank you', 'cardsBanner', 'lavender', 'CARDS25'),
  ];
}

/**
 * What a tap on a tile leads to. A link wins over the lists: with one, tile sends no landing page,
 * and any items given beside it are left out.
 */
interface Opened {
  items?: unknown[];
  productItems?: unknown[];
  link?: string;
}

/**
 * Makes the whole answer for one asker. The tiles are built group by group from the tables and
 * only then placed in rows, so the order on the screen depends on the rows at the end and not on
 * the order of the building steps.
 */
export function createContent(asker: Asker) {
  const { locale } = asker;
  const say = (word: Word) => wordOf(word, locale);
  /** Opens a list of products, one of categories or, with a `link`, another screen. */
  const tile = (
    name: string,
    word: Word,
    picture: string,
    badgeColor: string,
    products: Product[],
    { items = [], productItems = [], link }: Opened,
  ) => {
    // The lowest sale among the products, so the badge is true of each of them: 20, 30 and 40 give
    // 20, and one product at full price gives 0 and no badge. An empty list is also 0, where
    // Math.min alone would give Infinity.
    const sale = saleOn(products);
    const title = say(word);
    const imageUrl = cutOut(asker, picture);
    // A tile without items gets no catalogue at all instead of an empty one.
    const contentItems = items.length > 0 ? [{ catalog: { title, items } }] : [];
    // Exactly one of the two references is filled, depending on the link. With a sale of 30 the
    // badge reads -30% and the plus voucher's discount is overwritten with 40; without a sale the
    // badge is "blank" and that voucher is null.
    return {
      contentType: 'appCreateRowItem',
      name,
      title,
      subTitle: '',
      badgeText: sale > 0 ? `-${sale}%` : 'blank',
      badgeColor,
      imageUrl,
      referenceAppLanding: link ? null : { name, title, imageUrl, contentItems, productItems },
      referenceDeepLink: link ? { link } : null,
      productDetails: null,
      voucher: campaignOf(products, locale),
      plusVoucher:
        sale > 0
          ? { ...describeVoucher(findVoucher('HELLO15')!, locale), discount: sale + 10 }
          : null,
    };
  };
  // The thinned-out list of mugs also feeds the tile, so its badge and campaign rest on the same
  // products that are shown.
  const catalogs = CATALOGS.map(([name, word, types, picture, color]) => {
    // The sizes of a mug are chosen on its page.
    const products = productsOfType(...types).filter(
      ({ productTypeId, paperFormatId }) => !MUGS[productTypeId] || paperFormatId <= 133,
    );
    const items: unknown[] = products.map((product) => catalogItem(product, asker));
    // Beside the sizes stands a product with choices of its own.
    const [type, title] = WITH_CHOICES[name] ?? [];
    // The fourth product of the type stands for all of it. If the type has fewer than four, first
    // is undefined and nothing is added; names without a choice fall out at the same check.
    const [, , , first] = productsOfType(type ?? 0);
    if (type && title && first) items.push(abstractItem(type, first, asker, say(title)));
    return tile(name, word, picture, color, products, { items });
  });
  // The campaign is worked out once from the products of all the branches together, so sister
  // entries share one voucher.
  const branchEntries = (branches: Branch[]) =>
    branches.map((branch) => branchEntry(branch, asker, campaignOf(productsIn(branches), locale)));
  const trees = TREES.map(([name, word, picture, color, branches]) =>
    tile(name, word, picture, color, productsIn(branches), {
      productItems: branchEntries(branches),
    }),
  );
  const abstracts = ABSTRACT.map(([name, word, type, picture, color]) => {
    // The same products serve as the entries and as the base of the tile's badge and voucher.
    const products = productsOfType(type);
    const items = products.map((product) => abstractItem(type, product, asker));
    return tile(name, word, picture, color, products, { items });
  });
  /** An entry that opens the page of one product with its colours and sizes. */
  const pageEntry = (name: string, word: Word, type: number, picture: string) => {
    // The type's first product provides pictures and details, so each type used here needs at
    // least one product; the cast would hide an empty list. The page's own product is dropped and
    // its title replaced by the general word, as the page stands for all colours and sizes.
    const { product: _, ...page } = productPage(productsOfType(type)[0] as Product, asker);
    // No product id is passed here, unlike in pageOfProduct, where one particular product was
    // asked for.
    const abstractProduct = abstractProductOf(type, asker);
    const reference = {
      name,
      title: say(word),
      productPage: { ...page, title: say(word), abstractProduct },
    };
    return {
      name,
      title: say(word),
      imageUrl: cutOut(asker, picture),
      productItems: [],
      appReference: reference,
    };
  };
  const singles = SINGLE.map(([name, word, type, picture, color]) =>
    tile(name, word, picture, color, productsOfType(type), {
      productItems: [pageEntry(name, word, type, picture)],
    }),
  );
  // Clothing has one level more than the singles: the tile opens this entry, and the T-shirts'
  // page lies below it.
  const clothing = {
    name: 'Clothing',
    title: say('apparel'),
    imageUrl: cutOut(asker, 'shirt-grey-M-30x40'),
    productItems: [pageEntry('T-shirts', 'apparel', 108, 'shirt-white-M-30x40')],
  };
  const shirts = tile('Apparel', 'apparel', 'shirt-navy-M-30x40', '#FAB150', productsOfType(108), {
    productItems: [clothing],
  });
  // A tile with a link shows no products itself; those passed in only decide its badge and
  // voucher. The translated title goes into the link's query, so it has to be encoded against
  // spaces, accents and ampersands.
  const cases = tile(
    'Phone case designs',
    'printedCases',
    'case-terrazzo-sage-611',
    '#7DB0DE',
    productsOfType(178),
    {
      link: `select-abstract-family?categoryId=1541&categoryName=${encodeURIComponent(say('printedCases'))}`,
    },
  );
  const photoPrints = tile(
    'Photo prints',
    'photoPrints',
    'photo-prints',
    '#F1605D',
    productsOfType(45),
    { link: 'view-family?designId=photo-prints&categoryId=1801' },
  );
  // The badge comes from products of type 173, but the entries and their voucher come from the
  // studio's categories.
  const studio = tile(
    'Studio Selection Posters',
    'studio',
    'art-lake-173-30',
    '#FAB150',
    productsOfType(173),
    { productItems: branchEntries(STUDIO) },
  );
  // Follows the order of CATALOGS. The cast promises only that the first tile exists.
  const [books, canvas, posters, mugs, acrylic, metallic] = catalogs as [
    ReturnType<typeof tile>,
    ...ReturnType<typeof tile>[],
  ];
  // Follows the order of TREES, with one name for each of its ten entries. Should the two drift
  // apart, tiles would land in the wrong row without any error.
  const [cards, calendars, art, birth, notebooks, colouring, frames, labels, prints, wallArt] =
    trees;
  const row = (name: string, items: unknown[]) => ({ contentType: 'appCreateRow', name, items });
  // Each tile built above is placed in one row. A new one appears on the screen only once it is
  // listed here too.
  return {
    rows: [
      row('Most wanted', [books, cards, calendars]),
      row('For the wall', [canvas, posters, studio, art, wallArt, birth, frames]),
      row('Gifts', [
        mugs,
        shirts,
        prints,
        photoPrints,
        notebooks,
        colouring,
        labels,
        ...singles,
        cases,
      ]),
      row('More materials', [acrylic, metallic, ...abstracts]),
    ],
    promotions: promotionsFor(asker),
  };
}

/**
 * Gives undefined for an id that no product has, leaving it to the caller to answer that case.
 */
export const pageOfProduct = (productId: number, asker: Asker) => {
  const product = findProduct(productId);
  if (!product) return undefined;
  const { productTypeId } = product;
  // For types below 107 this is false, and spreading false adds no fields. A photo book of type 79
  // therefore gets the plain page, while a shirt of type 108 also gets its variants, worked out
  // for the very product that was asked for.
  const variants = productTypeId >= FIRST_WITH_VARIANTS && {
    abstractProduct: abstractProductOf(productTypeId, asker, productId),
  };
  return { productPage: { ...productPage(product, asker), ...variants } };
};
