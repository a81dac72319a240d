import { Attributes } from '../products/Attributes';
import { ProductType } from '../products/ProductType';
import { MUG_SIMPLE_ABSTRACT_PRODUCT_TYPE_ID } from '../products/productTypeIds';
import {
  isApparelOrLaterTypeId,
  isApparelTypeId,
  isMugTypeId,
  isPhoneCaseTypeId,
  isSpreadDesignTypeId,
  isStudioSelectionTypeId,
  isWallArtTypeId,
  isWallpaperTypeId,
  type ProductTypeIdLike,
  productTypeFromTypeId,
} from '../products/productTypePredicates';
import type { RootState } from './types';

// What the editor offers for the product that is being made. No component in here.

type OfProduct<T> = (productTypeId: ProductTypeIdLike) => T;

const forDesign =
  <T>(answer: OfProduct<T>) =>
  ({ designStructure }: Pick<RootState, 'designStructure'>) =>
    answer(designStructure.productTypeId);

const isFamily =
  (...families: ProductType[]): OfProduct<boolean> =>
  (id) =>
    families.includes(productTypeFromTypeId(id));

export const isApparelMugOrPhoneCase: OfProduct<boolean> = (id) =>
  isApparelTypeId(id) || isMugTypeId(id) || isPhoneCaseTypeId(id);

/** Photos and clip-arts lie freely on these, each in a frame of its own. */
export const areImagesAddableSelector = forDesign(isApparelMugOrPhoneCase);
export const areImagesMovableSelector = areImagesAddableSelector;

export const shouldShowChooseDesignTrayItemSelector = forDesign(
  isFamily(ProductType.Apparel, ProductType.PhoneCases, ProductType.Mug),
);

export const shouldShowSpreadLayoutItemSelector = forDesign(
  (id) =>
    !isStudioSelectionTypeId(id) &&
    ((isApparelOrLaterTypeId(id) && isMugTypeId(id)) || isWallArtTypeId(id)),
);

/** Besides its layouts, such a product has other places to print on. */
export const layoutExtraAttributeForType: OfProduct<Attributes | undefined> = (id) =>
  Number(id) === MUG_SIMPLE_ABSTRACT_PRODUCT_TYPE_ID ? Attributes.BmMugPrintArea : undefined;
export const layoutExtraAttributeSelector = forDesign(layoutExtraAttributeForType);

/** In points, of a text that the customer adds. */
export const defaultFontSizeSelector = forDesign((id) =>
  isFamily(ProductType.Apparel)(id) ? 50 : 21,
);
export const maxFontSizeSelector = () => 240;

const isSoldInFormats = isFamily(
  ProductType.Mug,
  ProductType.Wood,
  ProductType.Foam,
  ProductType.AcrylicPrints,
  ProductType.MetallicPrints,
  ProductType.Canva,
  ProductType.Apparel,
  ProductType.WallPaper,
  ProductType.PhoneCases,
);
const isNewPoster: OfProduct<boolean> = (id) =>
  isFamily(ProductType.Poster)(id) && Number(id) > 107;

export const shouldShowFormatsTraySelector = forDesign(
  (id) => (isSoldInFormats(id) || isNewPoster(id)) && isSpreadDesignTypeId(id),
);

/** Of other products the price is shown before and after, but not while they are made. */
export const shouldShowPriceFooterSelector = forDesign(
  (id) =>
    isWallArtTypeId(id) ||
    isApparelTypeId(id) ||
    isWallpaperTypeId(id) ||
    isStudioSelectionTypeId(id) ||
    isPhoneCaseTypeId(id) ||
    (isApparelOrLaterTypeId(id) && isMugTypeId(id)),
);
