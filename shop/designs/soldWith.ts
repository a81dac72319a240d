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

type Pages = Record<string, { elements?: Record<string, { it?: string; pid?: number | null }> }>;

/** The printed sides of a garment as they are charged, the front first. */
const SIDES = [133, 134];
/** Mugs that are saved page by page. */
const MUGS = [91, 92];

/** The drawings of a design, and the products as which they are charged. */
function sellDrawings(ids: (number | null | undefined)[]) {
  const clipArtIds = ids.flatMap((id) => id ?? []);
  const extras = clipArtIds.flatMap((id) => findProduct(productOfClipArt(id) ?? 0) ?? []);
  return { clipArtIds, extras };
}

/**
 * On which product a saved design is made now, in which size, and what comes on top: drawings, and
 * the sides of a shirt on which there is something. A design of single pages stays on its product.
 */
export function soldWith(design: DesignRow | undefined): {
  product?: Product;
  size?: Document['dimensions'];
  extras: Product[];
  clipArtIds: number[];
} {
  if (design?.format !== SPREADS) {
    const isMug = design && MUGS.includes(design.productTypeId);
    const elements = Object.values(isMug ? (JSON.parse(design.structure) as Pages) : {}).flatMap(
      (page) => Object.values(page.elements ?? {}),
    );
    return sellDrawings(elements.map(({ it, pid }) => (it === 'addon' ? pid : null)));
  }
  const { product_uid: uid, dimensions, spreads } = JSON.parse(design.structure) as Document;
  const product = PRODUCTS.find(({ productUid }) => productUid === uid);
  if (!product) return sellDrawings([]);
  const sides = spreads
    .flat()
    .map(({ pages }) => pages.flatMap(({ groups }) => groups?.media ?? []));
  const { clipArtIds, extras } = sellDrawings(
    sides.flat().map(({ type, addonId }) => (type === 'addon' ? addonId : null)),
  );
  if (isShirt(product)) {
    for (const [i, type] of SIDES.entries())
      if (sides[i]?.length) extras.push(...productsOfType(type));
  }
  return { product, size: dimensions, extras, clipArtIds };
}
