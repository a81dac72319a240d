import {
  findProduct,
  isShirt,
  PRODUCTS,
  type Product,
  productsOfType,
} from '../catalogue/products.ts';
import { productOfClipArt } from '../clipArts/routes.ts';
import { type DesignRow, SPREADS } from './designs.ts';

interface Element {
  type?: string;
  addonId?: number | null;
}

interface Document {
  product_uid?: string;
  dimensions?: { width?: number; height?: number };
  spreads: { pages: { groups?: { media?: Element[] } }[] }[];
}

/** The printed sides of a garment as they are charged, the front first. */
const SIDES = [133, 134];

/**
 * On which product a saved design is made now, in which size, and what comes on top: drawings, and
 * the sides of a shirt on which there is something. Nothing for a design of single pages.
 */
export function soldWith(design: DesignRow | undefined) {
  if (design?.format !== SPREADS) return undefined;
  const { product_uid: uid, dimensions, spreads } = JSON.parse(design.structure) as Document;
  const product = PRODUCTS.find(({ productUid }) => productUid === uid);
  if (!product) return undefined;
  const sides = spreads
    .flat()
    .map(({ pages }) => pages.flatMap(({ groups }) => groups?.media ?? []));
  const extras: Product[] = sides
    .flat()
    .flatMap(({ type, addonId }) =>
      type === 'addon' && addonId ? (findProduct(productOfClipArt(addonId) ?? 0) ?? []) : [],
    );
  if (isShirt(product)) {
    for (const [i, type] of SIDES.entries())
      if (sides[i]?.length) extras.push(...productsOfType(type));
  }
  return { product, size: dimensions, extras };
}
