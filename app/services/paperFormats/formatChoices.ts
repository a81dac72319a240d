import { getCountry, isCountryWithDisabledThicknessPicker } from '../../localisation/locale';
import type { PaperFormatRecord } from '../../products/paperFormats';
import {
  CANVAS_PREMIUM_PRODUCT_TYPE_ID,
  CANVAS_SLIM_PRODUCT_TYPE_ID,
} from '../../products/productTypeIds';
import { isMugTypeId, productTypeFromTypeId } from '../../products/productTypePredicates';
import { getPaperFormatForProductType } from './getPaperFormat';

const CANVASES = [CANVAS_SLIM_PRODUCT_TYPE_ID, CANVAS_PREMIUM_PRODUCT_TYPE_ID];

/**
 * The format of a product with those that can be chosen on its page instead: all sizes of a mug,
 * the slim and the thick canvas of one size.
 */
export async function getFormatChoices(productId: number, productTypeId: number) {
  const family = await getPaperFormatForProductType(productTypeFromTypeId(productTypeId));
  const formats: PaperFormatRecord[] = Object.values(family ?? {});
  const own = formats.find((format) => format.productId === productId);
  if (!own) return [];
  if (isMugTypeId(productTypeId)) {
    return formats
      .filter((format) => format.productTypeId === productTypeId)
      .sort((a, b) => a.productId - b.productId);
  }
  const isThicknessFixed = isCountryWithDisabledThicknessPicker(getCountry());
  if (isThicknessFixed || !CANVASES.includes(own.productTypeId)) return [own];
  return CANVASES.flatMap(
    (type) =>
      formats.find(
        (format) => format.productTypeId === type && format.paperFormatId === own.paperFormatId,
      ) ?? [],
  );
}
