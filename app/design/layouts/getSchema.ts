/*
 * Chooses the list of layout schemas for a product, with the mug's list depending on the print
 * area of the picked variant. The built-in lists are constants, so the same product gets the same
 * array object each time, and `generateSchemaLayouts` relies on that to find its cache again.
 */
import type { ProductAttribute } from '../../products/AbstractProduct';
import { Attributes, MugPrintArea } from '../../products/Attributes';
import { itemAttributeValue } from '../../products/abstractProductItems';
import {
  isMugTypeId,
  isWallArtTypeId,
  isWallpaperTypeId,
  type ProductTypeIdLike,
} from '../../products/productTypePredicates';
import type { LayoutSchema } from './LayoutSchema';
import {
  MUG_SIMPLE_LEFT_LAYOUT_SCHEMAS,
  MUG_SIMPLE_RIGHT_LAYOUT_SCHEMAS,
  MUG_WRAP_LAYOUT_SCHEMAS,
} from './tables/mugSchemas';
import { PHOTOBOOK_LAYOUT_SCHEMAS } from './tables/photobookSchemas';
import { STUDIO_SELECTION_SCHEMAS } from './tables/studioSelectionSchemas';
import { WALL_ART_LAYOUT_SCHEMAS } from './tables/wallArtSchemas';

/** The variant of a product that the customer has picked. */
export interface CatalogItem {
  attributes?: readonly ProductAttribute[] | null;
}

export const getMugPrintArea = (item?: CatalogItem | null) =>
  itemAttributeValue(item?.attributes, Attributes.BmMugPrintArea)?.value;

/**
 * Lists only the simple prints; a mug with another print area falls through to the wrapped
 * schemas.
 */
const MUG_SCHEMAS: { [printArea: string]: readonly LayoutSchema[] } = {
  [MugPrintArea.simplePhotoLeft]: MUG_SIMPLE_LEFT_LAYOUT_SCHEMAS,
  [MugPrintArea.simplePhotoRight]: MUG_SIMPLE_RIGHT_LAYOUT_SCHEMAS,
};

/** The schemas that a product's pages choose from; without a product type, a photo book's. */
export function getSchema(
  productTypeId?: ProductTypeIdLike,
  schemas?: readonly LayoutSchema[] | null,
  catalogItem?: CatalogItem | null,
): readonly LayoutSchema[] {
  // The order decides. Wallpaper keeps its own schemas even when the caller passes some, while for
  // other products the passed list wins, an empty one included.
  if (isWallpaperTypeId(productTypeId)) return STUDIO_SELECTION_SCHEMAS;
  if (schemas) return schemas;
  if (isWallArtTypeId(productTypeId)) return WALL_ART_LAYOUT_SCHEMAS;
  // This also catches every product that none of the tests recognises, so a new product gets photo
  // book layouts until it has a branch.
  if (!isMugTypeId(productTypeId)) return PHOTOBOOK_LAYOUT_SCHEMAS;
  return MUG_SCHEMAS[getMugPrintArea(catalogItem) ?? ''] ?? MUG_WRAP_LAYOUT_SCHEMAS;
}
