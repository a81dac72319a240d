/*
 * Picks the preview screen for the product being edited. The tests run from top to bottom and the
 * first match wins; a type that none of them names gets `CardPreview`.
 */
import { isShownOnProduct } from '../products/isShownOnProduct';
import { ProductType } from '../products/ProductType';
import { isApparelOrLaterTypeId } from '../products/productTypePredicates';
import { productTypeIdSelector } from './designStructureSelectors';
import { editedProductTypeSelector } from './editorSelectors';
import type { RootState } from './types';

export function previewRouteNameSelector(state: RootState) {
  const type = editedProductTypeSelector(state);
  // The type alone does not decide for posters: one with an earlier type id goes on to the later
  // tests.
  const isNewPoster =
    type === ProductType.Poster && isApparelOrLaterTypeId(productTypeIdSelector(state));
  if (isNewPoster || type === ProductType.WallPaper || isShownOnProduct(type)) return 'MugPreview';
  if (type === ProductType.BirthPoster) return 'BirthPosterPreview';
  if (type === ProductType.Calendar || type === ProductType.FamilyPlanner) return 'CalendarPreview';
  return 'CardPreview';
}
