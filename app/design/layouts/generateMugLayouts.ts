/*
 * Generates the layouts and icons for a mug of a given size. The product type picks the schemas,
 * and the result is remembered by product type and measurements, so later calls for the same mug
 * share it.
 */
import type { PaperFormatRecord } from '../../products/paperFormats';
import {
  MUG_SIMPLE_PRODUCT_TYPE_ID,
  MUG_WRAP_AROUND_PRODUCT_TYPE_ID,
} from '../../products/productTypeIds';
import type { ProductTypeIdLike } from '../../products/productTypePredicates';
import { type GeneratedLayouts, LayoutGenerator } from './LayoutGenerator';
import { rememberFrozen } from './rememberFrozen';
import {
  leftHandedSchemas,
  rightHandedSchemas,
  wrapAroundSchemas,
} from './tables/mugCanvasSchemas';

type MugFormat = Pick<PaperFormatRecord, 'visibleWidth' | 'visibleHeight' | 'bleed'>;

const ICON_BOX = { width: 75, height: 30 };

function getMugSchemas(productTypeId: ProductTypeIdLike) {
  if (productTypeId === MUG_WRAP_AROUND_PRODUCT_TYPE_ID) return wrapAroundSchemas;
  if (productTypeId === MUG_SIMPLE_PRODUCT_TYPE_ID) {
    return [...rightHandedSchemas, ...leftHandedSchemas];
  }
  throw new Error(`There are no mug layouts for product type ${productTypeId}`);
}

const remember = rememberFrozen<GeneratedLayouts>();

/** A mug's visible size covers the whole print, so nothing is added for the bleed. */
export function generateMugLayouts(
  paperFormat: MugFormat | null | undefined,
  productTypeId: ProductTypeIdLike,
): GeneratedLayouts | undefined {
  // Checked before the product type, so an unknown type throws only when there is a format.
  if (!paperFormat) return undefined;
  const schemas = getMugSchemas(productTypeId);
  const { visibleWidth: width, visibleHeight: height, bleed } = paperFormat;
  // The schemas can stay out of the key because the product type determines them. Values are
  // compared rather than objects, so a fresh format record with the same numbers finds the same
  // entry.
  return remember([productTypeId, width, height, bleed].join(), () =>
    new LayoutGenerator().generateWithIcons(schemas, { width, height }, ICON_BOX, bleed, 0),
  );
}
