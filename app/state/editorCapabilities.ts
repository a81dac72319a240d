import { Attributes } from '../products/Attributes';
import { ProductType } from '../products/ProductType';
import {
  ACRYLIC_PRINT_WALL_ART_TYPE_ID,
  CANVAS_WALL_ART_TYPE_ID,
  METALLIC_PRINT_WALL_ART_TYPE_ID,
  MUG_SIMPLE_ABSTRACT_PRODUCT_TYPE_ID,
} from '../products/productTypeIds';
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
import { productTypeSelectorStatic } from '../products/productTypeTiers';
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
export const shouldShowApparelSizeTrayItemSelector = forDesign(isFamily(ProductType.Apparel));
export const shouldShowColorsTrayItemSelector = shouldShowApparelSizeTrayItemSelector;

export const shouldShowSpreadLayoutItemSelector = forDesign(
  (id) =>
    !isStudioSelectionTypeId(id) &&
    ((isApparelOrLaterTypeId(id) && isMugTypeId(id)) || isWallArtTypeId(id)),
);

const FORMAT_ATTRIBUTES: Record<number, Attributes | undefined> = {
  [MUG_SIMPLE_ABSTRACT_PRODUCT_TYPE_ID]: Attributes.BmMugSize,
  [CANVAS_WALL_ART_TYPE_ID]: Attributes.CanvasFormat,
  [ACRYLIC_PRINT_WALL_ART_TYPE_ID]: Attributes.AcrylicFormat,
  [METALLIC_PRINT_WALL_ART_TYPE_ID]: Attributes.MetallicFormat,
};

/** What the product's formats are told apart by. */
export const formatAttributeForType: OfProduct<Attributes | undefined> = (id) => {
  const isPoster = productTypeSelectorStatic(id) === ProductType.Poster;
  if (isPoster && isApparelOrLaterTypeId(id)) return Attributes.PaperFormat;
  return (
    FORMAT_ATTRIBUTES[Number(id)] ?? (isApparelTypeId(id) ? Attributes.GarmentSize : undefined)
  );
};
export const formatItemAttributeSelector = forDesign(formatAttributeForType);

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
