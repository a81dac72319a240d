/*
 * Turns a product type ID into its product type and looks up that type's tier name in a fixed
 * table.
 */
import { ProductType } from '../../products/ProductType';
import {
  type ProductTypeIdLike,
  productTypeFromTypeId,
} from '../../products/productTypePredicates';

/**
 * Product types without an entry give undefined, so callers must handle that. Names can differ
 * from the type's: Flipbook becomes 'photo_book'.
 */
const TIERS: Partial<Record<ProductType, string>> = {
  [ProductType.Card]: 'card',
  [ProductType.Calendar]: 'calendar',
  [ProductType.Flipbook]: 'photo_book',
  [ProductType.Canva]: 'canvas',
  [ProductType.FamilyPlanner]: 'family_planner',
  [ProductType.Poster]: 'poster',
  [ProductType.Mug]: 'mug',
  [ProductType.BirthPoster]: 'birth_poster',
  [ProductType.Notebook]: 'notebook',
  [ProductType.Book]: 'book',
  [ProductType.Frame]: 'frame',
};

/** As the reports of purchases group the products. */
export const getProductTierName = (productTypeId: ProductTypeIdLike): string | undefined =>
  TIERS[productTypeFromTypeId(productTypeId)];
