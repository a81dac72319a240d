/*
 * Joins the library's photos and a set of drawings into one list of images, and turns an id made
 * of image, material and size into a full design. Nothing is stored for the combinations:
 * stockPrintId writes the id, and findStockPrint takes it apart, looks up image and product, and
 * builds the design anew on each call. Both must keep to the same form of id.
 */
import { PHOTOS } from '../../pictures/photos.ts';
import { PRODUCTS, type Shape } from '../products.ts';
import type { Design } from './designs.ts';
import { PALETTES } from './palettes.ts';
import { type ArtDesign, drawArtPrint } from './posters.ts';

/** A picture of the image library that the shop sells prints of. */
export interface StockImage extends ArtDesign {
  shape: Shape;
  /** When the library got it, as an ISO date. */
  added: string;
}

const shapeOf = (width: number, height: number): Shape =>
  width === height ? 'square' : width > height ? 'landscape' : 'portrait';

const drawing = (
  slug: string,
  name: string,
  shape: Shape,
  ground: string,
  art: string,
): StockImage => ({
  slug,
  name,
  shape,
  ground,
  art,
  author: 'Papercut Collective',
  kind: 'graphic',
  added: '2026-03-02',
});

/**
 * The order counts: findStockPrint derives a design's number from the place in this list. Another
 * photo, or a drawing put in the middle, moves the numbers of all that follow.
 */
export const STOCK_IMAGES: readonly StockImage[] = [
  ...PHOTOS.map(
    ({ id, title, width, height, taken }): StockImage => ({
      slug: id,
      name: title,
      author: 'Hanne Vik',
      photo: id,
      kind: 'landscapes',
      shape: shapeOf(width, height),
      added: taken.slice(0, 10),
    }),
  ),
  drawing('fjord', 'Fjord', 'portrait', '#dfe8e6', 'hills/f0e6cf,a9c0c4,7b9ba4,4f7480,2d4f5e'),
  drawing('sundown', 'Sundown', 'landscape', '#f3e3cf', 'hills/d9745f,e7b893,cf8f74,9a6a63,5d4a55'),
  drawing('ridges', 'Ridges', 'square', '#e8ede6', 'hills/e8b268,b9c7b0,8fa58a,5f7a63,3a5243'),
  drawing('waves', 'Tide', 'landscape', '#eef3f4', 'hills/ffffff,bcd6dc,8bb5c0,4c8797,24566a'),
  drawing('dusk', 'Dusk', 'portrait', '#2c3350', 'hills/f2c9a1,8a6f93,655579,453d61,2a2947'),
  drawing('cuttings', 'Cuttings', 'portrait', '#f6f1e7', 'shapes/d9a08b,8fa39a,e7cfa9,38423f'),
  drawing(
    'cuttings-blue',
    'Blue cuttings',
    'square',
    '#f4f2ec',
    'shapes/6d86a3,c9a77c,e3e0d6,22304a',
  ),
  drawing(
    'terrazzo',
    'Terrazzo',
    'square',
    '#f7f3ea',
    'terrazzo/b9603d,8f9a78,d9a08b,3f4b4a,e0ac4b',
  ),
  drawing(
    'terrazzo-sea',
    'Sea glass',
    'landscape',
    '#f3f7f6',
    'terrazzo/5b9aa0,a9cfc9,2f5d73,d8c9a3',
  ),
  drawing('leaves', 'Undergrowth', 'portrait', '#f5f5ee', 'leaves/7d8f78,a3b18a,588157'),
  drawing('sprigs', 'One sprig', 'portrait', '#faf4ef', 'sprig/8a6f5a,b08968'),
  drawing('wreath', 'Wreath', 'square', '#fbfaf6', 'wreath/7d8f78,c9a77c,a3b18a'),
];

const FIRST_NUMBER = 800_001;
/**
 * The keys are the product types that the pattern in findStockPrint lets through, which is what
 * makes its cast to a key hold. A new type belongs in both.
 */
const SCENES = { 173: 'poster', 174: 'canvas', 176: 'room' } as const;

export const stockPrintId = (image: string, productTypeId: number, paperFormatId: number): string =>
  `stock-${image}-${productTypeId}-${paperFormatId}`;

/** Made when somebody asks for it: each image would fit on each size of each material. */
export function findStockPrint(id: string): Design | undefined {
  // "stock-terrazzo-sea-173-30" gives "terrazzo-sea", "173" and "30", as hyphens may stand within
  // the slug but digits may not. Without a match all three are undefined, and neither search below
  // finds anything.
  const [, slug, type, format] = /^stock-([a-z-]+)-(173|174|176)-(\d+)$/.exec(id) ?? [];
  const index = STOCK_IMAGES.findIndex((image) => image.slug === slug);
  const product = PRODUCTS.find(
    ({ productTypeId, paperFormatId }) =>
      productTypeId === Number(type) && paperFormatId === Number(format),
  );
  // An unknown slug has index -1, which reads as undefined here and ends in the return below.
  const image = STOCK_IMAGES[index];
  if (!image || !product) return undefined;
  return {
    id,
    number: FIRST_NUMBER + index,
    family: id,
    name: image.name,
    author: image.author,
    product,
    categoryIds: [product.categoryId],
    palette: PALETTES.stone,
    scene: SCENES[product.productTypeId as keyof typeof SCENES],
    folded: false,
    style: image.kind,
    photos: 0,
    spotFinishes: [1],
    trims: [1],
    readyMade: true,
    isSpread: true,
    draw: () => [drawArtPrint(image, product)],
  };
}
