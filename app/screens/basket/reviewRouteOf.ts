import { ProductType } from '../../products/ProductType';
import {
  isFamilyPlannerTypeId,
  isPhotobookTypeId,
  isWallCalendarTypeId,
} from '../../products/productTypePredicates';
import { productTypeSelectorStatic } from '../../products/productTypeTiers';

/** Shown on their product, and not as pages. */
const ON_PRODUCT: readonly (ProductType | undefined)[] = [
  ProductType.Mug,
  ProductType.Canva,
  ProductType.AcrylicPrints,
  ProductType.MetallicPrints,
  ProductType.Wood,
  ProductType.Foam,
  ProductType.Apparel,
  ProductType.PhoneCases,
];

export const shouldShowMugPreview = (productTypeId: number) =>
  ON_PRODUCT.includes(productTypeSelectorStatic(productTypeId));

/** The screen that shows a design of the basket. */
export function reviewRouteOf(productTypeId: number) {
  if (isPhotobookTypeId(productTypeId)) return 'ReviewPhotobook';
  if (isWallCalendarTypeId(productTypeId) || isFamilyPlannerTypeId(productTypeId)) {
    return 'ReviewCalendar';
  }
  return shouldShowMugPreview(productTypeId) ? 'ReviewMug' : 'ReviewCard';
}
