/*
 * Picks the name of the review screen for a product type; photobooks and calendars are settled
 * first, so the mug test decides only among the rest, and 'ReviewCard' takes whatever is left.
 */
import { isShownOnProduct } from '../../products/isShownOnProduct';
import { isCalendarTypeId, isPhotobookTypeId } from '../../products/productTypePredicates';
import { productTypeSelectorStatic } from '../../products/productTypeTiers';

const shouldShowMugPreview = (productTypeId: number) =>
  isShownOnProduct(productTypeSelectorStatic(productTypeId));

export function reviewRouteOf(productTypeId: number) {
  if (isPhotobookTypeId(productTypeId)) return 'ReviewPhotobook';
  if (isCalendarTypeId(productTypeId)) return 'ReviewCalendar';
  return shouldShowMugPreview(productTypeId) ? 'ReviewMug' : 'ReviewCard';
}
