/*
 * Decides which product types a landing page lists first, going by the product name. Photobooks
 * and mugs have fixed answers; wall products are looked up in a table whose keys also settle
 * whether a product is chosen by orientation. The rest supplies the orientations with their title
 * keys, and reads the product type out of a catalog item.
 */
import { getCountry, isCountryWithDisabledThicknessPicker } from '../../localisation/locale';
import type { CatalogItem } from '../../products/AppLanding';
import * as names from '../../products/contentProductNames';
import { ProductType } from '../../products/ProductType';
import { PhotobookProductTypeId } from '../../products/photobookFormats';
import * as ids from '../../products/productTypeIds';
import { productTypeIdsSelector } from '../../products/productTypeTiers';

/**
 * Asks the selector on every call, because the shop's classification can be loaded after this
 * module and would be missing from a list built once.
 */
const posters = () => [
  ids.POSTER_PRODUCT_TYPE_ID,
  ids.POSTER_LARGE_PRODUCT_TYPE_ID,
  ...productTypeIdsSelector(ProductType.Poster),
];

/**
 * The values are functions so that the country and the product types are read when a landing asks.
 * Adding a name here also makes hasOrientations true for it.
 */
const WALL: Record<string, () => number[]> = {
  [names.PRODUCT_TYPE_POSTERS_CUSTOM_POSTER]: posters,
  [names.PRODUCT_TYPE_NEW_POSTERS]: posters,
  [names.PRODUCT_TYPE_CANVAS]: () => [
    isCountryWithDisabledThicknessPicker(getCountry())
      ? ids.CANVAS_MEDIUM_PRODUCT_TYPE_ID
      : ids.CANVAS_SLIM_PRODUCT_TYPE_ID,
    ids.CANVAS_WALL_ART_TYPE_ID,
  ],
  [names.PRODUCT_TYPE_ACRYLIC_PRINT]: () => [
    ids.ACRYLIC_PRINT_TYPE_ID,
    ids.ACRYLIC_PRINT_WALL_ART_TYPE_ID,
  ],
  [names.PRODUCT_TYPE_METALLIC_PRINT]: () => [
    ids.METALLIC_PRINT_TYPE_ID,
    ids.METALLIC_PRINT_WALL_ART_TYPE_ID,
  ],
  [names.PRODUCT_TYPE_CANVAS_PRINT_WALL_ART]: () => [ids.CANVAS_WALL_ART_TYPE_ID],
  [names.PRODUCT_TYPE_METALLIC_PRINT_WALL_ART]: () => [ids.METALLIC_PRINT_WALL_ART_TYPE_ID],
  [names.PRODUCT_TYPE_ACRYLIC_PRINT_WALL_ART]: () => [ids.ACRYLIC_PRINT_WALL_ART_TYPE_ID],
  [names.PRODUCT_TYPE_WOOD_PRINT]: () => [ids.WOOD_PRINT_WALL_ART_TYPE_ID],
  [names.PRODUCT_TYPE_FOAM_PRINT]: () => [ids.FOAM_PRINT_WALL_ART_TYPE_ID],
};

/** What hangs on a wall is chosen by its orientation first. */
export const hasOrientations = (productName: string) => Object.hasOwn(WALL, productName);

/** The product types of a landing's first list; none for a name that no such list belongs to. */
export function getLandingProductTypeIds(productName: string): number[] {
  if (productName === names.PRODUCT_TYPE_PHOTOBOOKS) return [PhotobookProductTypeId.HARDCOVER];
  if (productName === names.PRODUCT_TYPE_MUGS) {
    return [
      ids.MUG_SIMPLE_PRODUCT_TYPE_ID,
      ids.MUG_WRAP_AROUND_PRODUCT_TYPE_ID,
      ids.MUG_SIMPLE_ABSTRACT_PRODUCT_TYPE_ID,
    ];
  }
  // The check comes before the lookup, so the function is sure to be there. As it looks at own
  // keys alone, a name like "toString" gives an empty list too.
  return hasOrientations(productName) ? WALL[productName]!() : [];
}

/** As they stand in the names of a catalog's items, in every language. */
export const ORIENTATIONS = ['Square', 'Portrait', 'Landscape'] as const;
export type Orientation = (typeof ORIENTATIONS)[number];

/**
 * An orientation added to the list above without a title here does not compile.
 */
export const ORIENTATION_TITLES = {
  Square: 'common.square',
  Portrait: 'common.portrait',
  Landscape: 'common.landscape',
} as const satisfies Record<Orientation, string>;

/**
 * The concrete product wins over the abstract one, and that over the lazy one. An item with none
 * of them gives undefined.
 */
export const typeOfCatalogItem = ({
  product,
  abstractProduct,
  abstractProductLazy,
}: CatalogItem): number | undefined =>
  product?.productTypeId ?? abstractProduct?.productTypeId ?? abstractProductLazy?.productTypeId;
