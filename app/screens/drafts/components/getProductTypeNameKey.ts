/*
 * Maps the type of a product to the key of its translated name, which describeDraft uses when a
 * design has no name. The ID is first turned into a product type, then looked up in a fixed table.
 */
import { ProductType } from '../../../products/ProductType';
import {
  type ProductTypeIdLike,
  productTypeFromTypeId,
} from '../../../products/productTypePredicates';
import type { TextKey } from '../../../translations/en-XX';

/**
 * The table is partial: a type without an entry gives undefined, and describeDraft then uses an
 * empty name. Values are keys for tr, not texts to show, so Flipbook gives 'common.photobook'.
 */
const NAMES: Partial<Record<ProductType, TextKey>> = {
  [ProductType.Card]: 'common.card',
  [ProductType.Calendar]: 'common.calendar',
  [ProductType.Flipbook]: 'common.photobook',
  [ProductType.Canva]: 'common.canvas',
  [ProductType.FamilyPlanner]: 'common.family_planner',
  [ProductType.Poster]: 'common.poster',
  [ProductType.Mug]: 'common.mug',
  [ProductType.PlaceCard]: 'common.place_card',
  [ProductType.AddressLabelSticker]: 'common_sticker',
  [ProductType.PhotoPrint]: 'common.photo_prints',
  [ProductType.BirthPoster]: 'common.birth_poster',
  [ProductType.Notebook]: 'common.notebook',
  [ProductType.Book]: 'common.book',
  [ProductType.Frame]: 'common.frame',
  [ProductType.MetallicPrints]: 'common.metallic_print',
  [ProductType.AcrylicPrints]: 'common.acrylic_print',
  [ProductType.Layflat]: 'common.layflat',
  [ProductType.Apparel]: 'common.apparel',
  [ProductType.Wood]: 'common.wood_print',
  [ProductType.Foam]: 'common.foam_print',
  [ProductType.WallPaper]: 'common.wallpaper',
  [ProductType.PhoneCases]: 'common.phone_case',
};

/** What a product is called where its design has no name. */
export const getProductTypeNameKey = (productTypeId: ProductTypeIdLike) =>
  NAMES[productTypeFromTypeId(productTypeId)];
