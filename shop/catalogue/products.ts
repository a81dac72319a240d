import { countryOf } from '../countries.ts';
import { campaignFor, type Voucher } from '../vouchers.ts';
import { type Word, wordOf } from './words.ts';

export type Shape = 'square' | 'portrait' | 'landscape';

/** One thing that can be ordered, in one size. Lengths are millimetres, money is euros. */
export interface Product {
  productId: number;
  productUid: string;
  productTypeId: number;
  categoryId: number;
  paperFormatId: number;
  paperTypeId: number;
  /** "20 x 20 cm" or words of the catalogue. */
  size: string;
  shape: Shape;
  width: number;
  height: number;
  bleed: number;
  /** What is folded around a canvas frame on each side. */
  foldedArea: number;
  price: number;
  /** One more page of a book, when there are more than `minPages`. */
  pagePrice?: number;
  minPages?: number;
  /** How many prints or labels are sold as one item. */
  pieces?: number;
  /** The percentage that everybody gets off at the moment, with or without a code. */
  sale: number;
  /** What its variants differ in, beside their size: attributes with their values. */
  options?: Record<string, Word>;
}

export const CATEGORY = { photobooks: 801, canvas: 805, mugs: 806, acrylic: 1523, metallic: 1524 };

const products: Product[] = [];

interface Family
  extends Pick<Product, 'productTypeId' | 'categoryId' | 'pagePrice' | 'minPages' | 'pieces'>,
    Partial<Pick<Product, 'paperTypeId' | 'bleed' | 'foldedArea' | 'sale' | 'options'>> {
  /** First product id; the sizes count on from it. */
  first: number;
  uid: string;
}

type Size = [paperFormatId: number, width: number, height: number, price: number];

const centimetres = (length: number) => Math.round(length / 10);

const measuresOf = (width: number, height: number): Pick<Product, 'size' | 'shape'> => ({
  size: `${centimetres(width)} x ${centimetres(height)} cm`,
  shape: width === height ? 'square' : width < height ? 'portrait' : 'landscape',
});

function add({ first, uid, ...family }: Family, sizes: Size[]): void {
  for (const [i, [paperFormatId, width, height, price]] of sizes.entries()) {
    const productId = first + i;
    if (products.some((product) => product.productId === productId)) {
      throw new Error(`Two products have the number ${productId}`);
    }
    products.push({
      paperTypeId: 1,
      bleed: 3,
      foldedArea: 0,
      ...family,
      productId,
      productUid: `${uid}_${centimetres(width)}x${centimetres(height)}`,
      paperFormatId,
      ...measuresOf(width, height),
      width,
      height,
      price,
      sale: campaignFor([family.productTypeId])?.discount ?? family.sale ?? 0,
    });
  }
}

const book = { categoryId: CATEGORY.photobooks };
add(
  { ...book, first: 2001, uid: 'photobook_soft', productTypeId: 79, pagePrice: 0.6, minPages: 30 },
  [
    [122, 140, 140, 14.95],
    [110, 200, 200, 24.95],
    [115, 210, 280, 32.95],
  ],
);
add(
  {
    ...book,
    first: 2011,
    uid: 'photobook_hard',
    productTypeId: 80,
    pagePrice: 0.9,
    minPages: 30,
    paperTypeId: 2,
  },
  [
    [110, 200, 200, 34.95],
    [111, 280, 280, 59.95],
    [114, 280, 210, 44.95],
    [115, 210, 280, 44.95],
  ],
);
add(
  {
    ...book,
    first: 2021,
    uid: 'photobook_layflat',
    productTypeId: 106,
    pagePrice: 1.6,
    minPages: 28,
    paperTypeId: 3,
  },
  [
    [110, 200, 200, 54.95],
    [111, 280, 280, 89.95],
    [115, 210, 280, 69.95],
  ],
);

/** Sizes that everything for the wall comes in, with the price of the plainest material. */
const WALL: Size[] = [
  [143, 200, 200, 19.95],
  [131, 500, 500, 49.95],
  [144, 200, 300, 24.95],
  [125, 300, 400, 34.95],
  [129, 400, 600, 49.95],
  [30, 500, 700, 64.95],
  [145, 300, 200, 24.95],
  [126, 400, 300, 34.95],
  [130, 600, 400, 49.95],
  [31, 700, 500, 64.95],
];
const wall = (factor: number): Size[] =>
  WALL.map(([format, w, h, price]) => [format, w, h, Math.round(price * factor) - 0.05]);

const canvas = { categoryId: CATEGORY.canvas, bleed: 5 };
add({ ...canvas, first: 2101, uid: 'canvas_slim', productTypeId: 88, foldedArea: 20 }, wall(1));
add(
  { ...canvas, first: 2121, uid: 'canvas_premium', productTypeId: 89, foldedArea: 40 },
  wall(1.25),
);
add({ ...canvas, first: 2141, uid: 'canvas_medium', productTypeId: 90, foldedArea: 30 }, wall(1.1));
add({ ...canvas, first: 2161, uid: 'canvas_wallart', productTypeId: 130, foldedArea: 20 }, wall(1));
const poster = { categoryId: 318, paperTypeId: 4 };
add({ ...poster, first: 2201, uid: 'poster', productTypeId: 54 }, wall(0.35));
add({ ...poster, first: 2221, uid: 'poster_wallart', productTypeId: 136 }, wall(0.35));
for (const [first, uid, productTypeId, categoryId, factor] of [
  [2301, 'acrylic', 104, CATEGORY.acrylic, 1.6],
  [2321, 'acrylic_wallart', 131, CATEGORY.acrylic, 1.6],
  [2401, 'metallic', 105, CATEGORY.metallic, 1.45],
  [2421, 'metallic_wallart', 132, CATEGORY.metallic, 1.45],
  [2441, 'foam', 137, 1525, 0.8],
  [2461, 'wood', 138, 1526, 1.3],
] as const) {
  add({ first, uid, productTypeId, categoryId }, wall(factor));
}
/** Priced by the square metre, and cut to the customer's wall. */
export const WALLPAPER = 177;
const STUDIO_WALLPAPER = 176;
const wallpaper = { productTypeId: WALLPAPER, categoryId: 1527, bleed: 20 };
for (const [i, [uid, paper, price]] of (
  [
    ['wallpaper', 'smoothPaper', 24.95],
    ['wallpaper_linen', 'linenPaper', 29.95],
    ['wallpaper_stick', 'stickyPaper', 34.95],
  ] as const
).entries()) {
  add(
    {
      ...wallpaper,
      first: 2481 + i,
      uid,
      paperTypeId: 21 + i,
      options: { UnifiedPaperType: paper },
    },
    [[601 + i, 3000, 2500, price]],
  );
}

const mug = { categoryId: CATEGORY.mugs, bleed: 2, sale: 15 };
for (const [first, BmMugSize, simple, wrap] of [
  [2501, 'mug11', [132, 200, 90, 12.95], [133, 210, 95, 14.95]],
  [2503, 'mug15', [134, 220, 99, 16.95], [135, 231, 104.5, 18.95]],
] satisfies [number, Word, Size, Size][]) {
  add({ ...mug, first, uid: 'mug_simple', productTypeId: 91, options: { BmMugSize } }, [simple]);
  const options = { BmMugSize, BmMugPrintArea: 'wrap-around' } as const;
  add({ ...mug, first: first + 1, uid: 'mug_wrap', productTypeId: 92, options }, [wrap]);
}
/** Photo mugs with a picture on one side or all around. */
for (const [i, [size, width, height, price]] of (
  [
    ['mug11', 200, 90, 12.95],
    ['mug15', 230, 105, 16.95],
  ] as const
).entries()) {
  for (const [j, area] of (
    ['simple-photo', 'simple-photo-left', 'wrap-around'] as const
  ).entries()) {
    const options = { BmMugSize: size, BmMugPrintArea: area } as const;
    const uid = `photo_mug_${size}_${area.replaceAll('-', '_')}`;
    add({ ...mug, first: 2581 + 3 * i + j, uid, productTypeId: 127, options }, [
      [136 + i, width, height, area === 'wrap-around' ? price + 2 : price],
    ]);
  }
}
for (const [i, shell] of (['slim', 'tough'] as const).entries()) {
  for (const [j, phone] of (['compact', 'plus'] as const).entries()) {
    const options = { PhonecaseModel: phone, PhonecaseSubstrate: shell } as const;
    const family = { productTypeId: 178, categoryId: 1528, bleed: 3, options };
    const place = 2 * i + j;
    const [width, height] = phone === 'compact' ? [75, 150] : [78, 162];
    add({ ...family, first: 2511 + place, uid: `phone_case_${phone}_${shell}` }, [
      [611 + place, width, height, shell === 'tough' ? 29.95 : 24.95],
    ]);
  }
}
/** Shirts come in these colours and sizes; the print has one format. */
export const SHIRT_COLORS = ['white', 'grey', 'navy'] as const;
type ShirtColor = (typeof SHIRT_COLORS)[number];
export const SHIRT_SIZES = ['S', 'M', 'L', 'XL', 'XXL'] as const;
for (const [i, color] of SHIRT_COLORS.entries()) {
  for (const [j, size] of SHIRT_SIZES.entries()) {
    const place = 10 * i + j;
    const shirt = { categoryId: 1529, bleed: 0 };
    add(
      {
        ...shirt,
        first: 2521 + place,
        uid: `shirt_${color}_${size}`,
        productTypeId: 108,
        // Last summer's colour.
        sale: color === 'grey' ? 20 : 0,
      },
      [[621, 300, 400, 24.95]],
    );
    // Organic cotton.
    add({ ...shirt, first: 2551 + place, uid: `organic_${color}_${size}`, productTypeId: 109 }, [
      [621, 300, 400, 31.95],
    ]);
  }
}

const calendar = { bleed: 4, sale: 20, paperTypeId: 5 };
add({ ...calendar, first: 2601, uid: 'calendar_wall', productTypeId: 52, categoryId: 312 }, [
  [36, 297, 210, 24.95],
]);
add({ ...calendar, first: 2602, uid: 'calendar_hook', productTypeId: 77, categoryId: 312 }, [
  [9, 210, 297, 19.95],
]);
add({ ...calendar, first: 2603, uid: 'planner', productTypeId: 85, categoryId: 607 }, [
  [9, 210, 297, 21.95],
]);

const card = { bleed: 3, paperTypeId: 6 };
/** Formats of cards: tall, wide, square. */
const CARD_SIZES: Size[] = [
  [40, 127, 178, 1.95],
  [41, 178, 127, 1.95],
  [42, 140, 140, 1.95],
];
for (const [i, [uid, productTypeId, categoryId]] of (
  [
    ['invitation', 4, 620],
    ['greeting', 5, 629],
    ['thanks', 27, 623],
    ['wedding', 10, 621],
    ['baptism', 73, 625],
    ['announcement', 75, 622],
  ] as const
).entries()) {
  add({ ...card, first: 2701 + 10 * i, uid, productTypeId, categoryId }, CARD_SIZES);
}

/** A newborn is as tall on it as it was: no smaller paper has room for that. */
add({ first: 2802, uid: 'birth_poster', productTypeId: 96, categoryId: 1421, paperTypeId: 4 }, [
  [30, 500, 700, 29.95],
]);
const set = { paperTypeId: 4 };
add({ ...set, first: 2803, uid: 'photo_prints', productTypeId: 45, categoryId: 1801, pieces: 24 }, [
  [110, 200, 200, 9.95],
]);
add(
  { ...set, first: 2804, uid: 'address_labels', productTypeId: 31, categoryId: 1802, pieces: 12 },
  [[111, 70, 36, 7.95]],
);
add({ first: 2805, uid: 'colouring_soft', productTypeId: 102, categoryId: 1701 }, [
  [9, 210, 297, 11.95],
]);
add({ first: 2806, uid: 'colouring_spiral', productTypeId: 103, categoryId: 1701 }, [
  [9, 210, 297, 13.95],
]);
add({ first: 2811, uid: 'notebook_soft', productTypeId: 97, categoryId: 1601 }, [
  [50, 148, 210, 12.95],
]);
add({ first: 2812, uid: 'notebook_spiral', productTypeId: 98, categoryId: 1601 }, [
  [50, 148, 210, 14.95],
]);
add(
  { first: 2821, uid: 'art_poster', productTypeId: 84, categoryId: 2941, paperTypeId: 4 },
  wall(0.45),
);
add(
  {
    first: 2841,
    uid: 'studio_poster',
    productTypeId: 173,
    categoryId: 2950,
    paperTypeId: 4,
  },
  wall(0.45),
);
add(
  {
    first: 2861,
    uid: 'studio_canvas',
    productTypeId: 174,
    categoryId: 2951,
    bleed: 5,
    foldedArea: 20,
  },
  wall(1),
);
add(
  {
    first: 2881,
    uid: 'studio_wallpaper',
    productTypeId: STUDIO_WALLPAPER,
    categoryId: 2952,
    bleed: 20,
  },
  [[602, 3000, 2500, 26.95]],
);

/** Frames and hangers are sold with a poster of their own size. */
export const FRAME_COLORS = [
  { word: 'natural', color: '#c9a77c' },
  { word: 'black', color: '#2b2a29' },
  { word: 'white', color: '#f4f2ee' },
] as const satisfies { word: Word; color: string }[];
for (const [i] of FRAME_COLORS.entries()) {
  add(
    {
      first: 3001 + 20 * i,
      uid: `frame_${FRAME_COLORS[i]!.word}`,
      productTypeId: 100,
      categoryId: 1452,
      paperTypeId: 11 + i,
    },
    wall(0.55),
  );
}
add(
  { first: 3061, uid: 'hanger', productTypeId: 101, categoryId: 1452, paperTypeId: 11 },
  wall(0.3),
);

/** Drawings that customers put on shirts, cases and mugs; some cost more. */
add({ first: 3101, uid: 'clip_art', productTypeId: 140, categoryId: 1529, bleed: 0 }, [
  [690, 60, 60, 1.5],
  [691, 61, 61, 2.5],
]);

/** The price of a shirt is that of a printed one: only something on its back costs extra. */
add(
  {
    first: 3111,
    uid: 'print_front',
    productTypeId: 133,
    categoryId: 1529,
    bleed: 0,
    paperTypeId: 244,
  },
  [[621, 300, 400, 0]],
);
add({ first: 3112, uid: 'print_back', productTypeId: 134, categoryId: 1529, bleed: 0 }, [
  [621, 300, 400, 6.95],
]);

export const PRODUCTS: readonly Product[] = products;

const byId = new Map(products.map((product) => [product.productId, product]));

export const findProduct = (productId: number): Product | undefined => byId.get(productId);

export function productOf(productTypeId: number, paperFormatId: number): Product {
  const found = products.find(
    (each) => each.productTypeId === productTypeId && each.paperFormatId === paperFormatId,
  );
  if (!found) throw new Error(`No product of type ${productTypeId} in format ${paperFormatId}`);
  return found;
}

export const productsOfType = (...productTypeIds: number[]): Product[] =>
  products.filter(({ productTypeId }) => productTypeIds.includes(productTypeId));

/** How photo books are bound. */
export const BOOK_BINDINGS: Partial<Record<number, Word>> = {
  79: 'softcover',
  80: 'hardcover',
  106: 'layflat',
};
const NOTEBOOK_BINDINGS: Partial<Record<number, Word>> = {
  97: 'softcover',
  98: 'spiral',
  102: 'softcover',
  103: 'spiral',
};
/** What the shop's ready-made art is printed on. */
export const ART_MATERIALS: Partial<Record<number, Word>> = {
  84: 'poster',
  173: 'poster',
  130: 'canvasCloth',
  174: 'canvasCloth',
  131: 'acrylicGlass',
  132: 'aluminium',
  176: 'wallpaper',
  108: 'ownShirt',
  178: 'ownCase',
};

/** "30 x 40 cm", or "11.8 x 15.7 in" for customers in the United States. */
export const sizeIn = ({ size }: Pick<Product, 'size'>, locale: string): string =>
  locale === 'en-US'
    ? size
        .replace(/[\d.]+/g, (cm) => String(Math.round(Number(cm) / 0.254) / 10))
        .replace('cm', 'in')
    : size;

/** "Square 20 x 20 cm", "Landscape 7 x 4 cm, set of 12". */
export const describeFormat = (
  { shape, size, pieces }: Pick<Product, 'shape' | 'size' | 'pieces'>,
  locale: string,
): string =>
  `${wordOf(shape, locale)} ${sizeIn({ size }, locale)}${pieces ? `, ${wordOf('setOf', locale).replace('{count}', String(pieces))}` : ''}`;

/** The format, and the binding of a notebook. */
export function describeSize(product: Product, locale: string): string {
  const binding = NOTEBOOK_BINDINGS[product.productTypeId];
  return describeFormat(product, locale) + (binding ? `, ${wordOf(binding, locale)}` : '');
}

/**
 * Tells a product from all others of its name: "Navy blue, M" for a shirt, "Up to 6.1 inch, Slim" for a
 * phone case, "Portrait 30 x 40 cm, Canvas, Thickness 2 cm" for art.
 */
export function describeVariant(product: Product, locale: string): string {
  const { options = {}, productTypeId, foldedArea } = product;
  const say = (word: Word) => wordOf(word, locale);
  const chosen = Object.values(options).map(say);
  if (isShirt(product)) {
    const [, color, size] = product.productUid.split('_') as [string, ShirtColor, string];
    return `${say(color)}, ${size}`;
  }
  if (chosen.length > 0 && !isSoldByArea(product)) return chosen.join(', ');
  const material = BOOK_BINDINGS[productTypeId] ?? ART_MATERIALS[productTypeId];
  return [
    describeSize(product, locale),
    ...chosen,
    ...(material ? [say(material)] : []),
    ...(foldedArea
      ? [`${say('thickness')} ${sizeIn({ size: `${centimetres(foldedArea)} cm` }, locale)}`]
      : []),
  ].join(', ');
}

/** The server's name of each product type's family. */
const TIERS: Record<string, number[]> = {
  photo_books: [79, 80],
  photobook_layflat: [106],
  canvas: [88, 89, 90, 130, 174],
  mugs: [91, 92, 127],
  posters: [54, 81, 136, 173],
  artistic_posters: [84],
  activity_poster: [99],
  calendars: [52, 77, 85],
  cards: [4, 5, 7, 10, 27, 32, 73, 74, 75],
  birth_poster: [96],
  notebook: [97, 98],
  educational_book: [102, 103],
  acrylic_print: [104, 131],
  metallic_print: [105, 132],
  foam_print: [137],
  wood_print: [138],
  frame_or_hanger: [100, 101, 175],
  apparel: [107, 108, 109, 111, 119, 120, 123, 139],
  wallpaper: [176, 177],
  phone_cases: [178],
  photo_prints: [45],
  address_labels: [31],
};

export const PRODUCT_TYPES = Object.entries(TIERS).flatMap(([tier, ids]) =>
  ids.map((productTypeId) => ({ productTypeId, tier })),
);

export const isCard = ({ productTypeId }: Product): boolean =>
  (TIERS.cards as number[]).includes(productTypeId);

export const isShirt = ({ productTypeId }: Pick<Product, 'productTypeId'>): boolean =>
  [108, 109].includes(productTypeId);

const CARD_QUANTITIES = [1, 5, 10, 20, 30, 40, 50, 75, 100, 150, 200];
const QUANTITIES = [1, 2, 3, 4, 5, 6, 8, 10, 15, 20];

export interface PriceRow {
  /** Set on the quantity that is shown first. */
  d?: 1;
  q: number;
  pi: number;
  p: number;
  ipi: number;
  ip: number;
  app?: number;
  appi?: number;
}

/** In the country's money: no cents where nobody uses them. */
export function convert(euros: number, country: string): number {
  const { rate } = countryOf(country);
  const amount = euros * rate;
  if (rate >= 500) return Math.round(amount / 10) * 10;
  return rate >= 6 && amount > 20 ? Math.round(amount) : Math.round(amount * 100) / 100;
}

export const isSoldByArea = ({ productTypeId }: Product): boolean =>
  [STUDIO_WALLPAPER, WALLPAPER].includes(productTypeId);

/** The product as it is made for the customer's wall. */
export const cutTo = (product: Product, size?: { width?: number; height?: number }): Product =>
  isSoldByArea(product) && size?.width && size.height
    ? { ...product, ...measuresOf(size.width, size.height) }
    : product;

/** How many square metres are sold; everything else is sold by the piece. */
export const shareOf = (product: Product, size?: { width?: number; height?: number }): number =>
  isSoldByArea(product) && size?.width && size.height ? (size.width * size.height) / 1_000_000 : 1;

/** What a product costs in each quantity, after the sale of the day and the basket's vouchers. */
export function priceRows(
  product: Product,
  country: string,
  vouchers: Voucher[] = [],
  share = 1,
): PriceRow[] {
  const byDozen = isCard(product);
  const best = Math.max(
    product.sale,
    ...vouchers
      .filter(({ productTypeIds }) => productTypeIds?.includes(product.productTypeId) ?? true)
      .map(({ discount }) => discount),
  );
  const money = (amount: number) => Math.round(amount * 100) / 100;
  return (byDozen ? CARD_QUANTITIES : QUANTITIES).map((q) => {
    // Whoever orders more pays less for each: down to 40 percent for cards, 15 for the rest.
    const many = byDozen ? Math.min(0.4, Math.log10(q) * 0.19) : Math.min(0.15, (q - 1) * 0.02);
    const ipi = convert(product.price * share * (1 - many), country);
    const ip = convert(product.price * share * (1 - many) * (1 - best / 100), country);
    const row: PriceRow = { q, pi: money(ipi * q), p: money(ip * q), ipi, ip };
    if (q === (byDozen ? 10 : 1)) row.d = 1;
    if (product.pagePrice) {
      row.appi = convert(product.pagePrice, country);
      row.app = convert(product.pagePrice * (1 - best / 100), country);
    }
    return row;
  });
}
