import { ProductType } from '../products/ProductType';
import { isApparelOrLaterTypeId } from '../products/productTypePredicates';
import { productTypeIdSelector } from './designStructureSelectors';
import { editedProductTypeSelector } from './editorSelectors';
import type { RootState } from './types';

/** Shown on their product, and not as pages. */
const ON_PRODUCT: readonly ProductType[] = [
  ProductType.Mug,
  ProductType.Canva,
  ProductType.AcrylicPrints,
  ProductType.MetallicPrints,
  ProductType.Wood,
  ProductType.Foam,
  ProductType.Apparel,
  ProductType.WallPaper,
  ProductType.PhoneCases,
];

/** The preview that follows the editor. */
export function previewRouteNameSelector(state: RootState) {
  const type = editedProductTypeSelector(state);
  const isNewPoster =
    type === ProductType.Poster && isApparelOrLaterTypeId(productTypeIdSelector(state));
  if (isNewPoster || ON_PRODUCT.includes(type)) return 'MugPreview';
  if (type === ProductType.BirthPoster) return 'BirthPosterPreview';
  if (type === ProductType.Calendar || type === ProductType.FamilyPlanner) return 'CalendarPreview';
  return 'CardPreview';
}
