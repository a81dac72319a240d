/*
 * Picks a starting layout for each spread and hands it to applySchemaToSpread, which does the
 * filling. The choice goes from wallpaper to the mug's print area to wall art, and what is left
 * counts as a book. Only a book's layout depends on the position of the spread.
 */
import { MugPrintArea } from '../../products/Attributes';
import {
  isWallArtTypeId,
  isWallpaperTypeId,
  type ProductTypeIdLike,
} from '../../products/productTypePredicates';
import type { Spread } from '../formats/spread/SpreadDocument';
import { applySchemaToSpread, DEFAULT_TEXT_STYLE } from './applySchemaToSpread';
import { type CatalogItem, getMugPrintArea } from './getSchema';
import type { LayoutSchema } from './LayoutSchema';
import {
  findMugSimpleLeftSchemaByName,
  findMugSimpleRightSchemaByName,
  findMugWrapSchemaByName,
  getDefaultSimpleLeftMugSchemaName,
  getDefaultSimpleRightMugSchemaName,
  getDefaultWrapMugSchemaName,
} from './tables/mugSchemas';
import {
  DEFAULT_SCHEMA_NAME_COVER_PAGE,
  DEFAULT_SCHEMA_NAME_INNER_PAGE,
  findSchemaByName,
} from './tables/photobookSchemas';
import {
  findStudioSelectionScheme,
  getDefaultStudioSelectionName,
} from './tables/studioSelectionSchemas';
import { findWallartSchemaByName, getDefaultWallartSchemaName } from './tables/wallArtSchemas';

/**
 * Looked up once, when the module loads. The getDefault names are passed as values, not called.
 */
const MUG_DEFAULTS: { [printArea: string]: LayoutSchema | undefined } = {
  [MugPrintArea.simplePhotoLeft]: findMugSimpleLeftSchemaByName(getDefaultSimpleLeftMugSchemaName),
  [MugPrintArea.simplePhotoRight]: findMugSimpleRightSchemaByName(
    getDefaultSimpleRightMugSchemaName,
  ),
  [MugPrintArea.wrap]: findMugWrapSchemaByName(getDefaultWrapMugSchemaName),
};

/**
 * The caller asserts that there is a result, so each default name must exist in its table.
 */
function getDefaultSchema(
  spreadIndex: number,
  productTypeId: ProductTypeIdLike,
  catalogItem?: CatalogItem | null,
) {
  if (isWallpaperTypeId(productTypeId)) {
    return findStudioSelectionScheme(getDefaultStudioSelectionName);
  }
  // A print area without an entry gives undefined, and the product type decides instead.
  const mugSchema = MUG_DEFAULTS[getMugPrintArea(catalogItem) ?? ''];
  if (mugSchema) return mugSchema;
  if (isWallArtTypeId(productTypeId)) return findWallartSchemaByName(getDefaultWallartSchemaName);
  // The index is the position in the list passed in, so a list that starts with an inner spread
  // gives that one the cover layout.
  return findSchemaByName(
    spreadIndex === 0 ? DEFAULT_SCHEMA_NAME_COVER_PAGE : DEFAULT_SCHEMA_NAME_INNER_PAGE,
  );
}

/** Fills spreads that carry no elements of the customer's with the frames of their default layouts. */
export const applyDefaultSchemaToSpreads = (
  spreads: readonly Spread[],
  productTypeId?: ProductTypeIdLike,
  catalogItem?: CatalogItem | null,
): Spread[] =>
  spreads.map((spread, index) =>
    applySchemaToSpread(
      spread,
      getDefaultSchema(index, productTypeId, catalogItem)!,
      DEFAULT_TEXT_STYLE,
      'editor-new-text-sample',
      index,
    ),
  );
