import type { BundleItem, SelectorOption } from '../../products/AbstractProduct';
import { Attributes } from '../../products/Attributes';
import {
  activeItemSelector,
  getAbstractBundleGroup,
  getProductPageSelectorOptions,
} from '../../products/abstractProductItems';
import type { CatalogueDesign, DesignFamily } from '../../products/CatalogueDesign';
import { SpotFinishEnum, TrimIdEnum } from '../../products/finishes';
import { type FrameOption, findMatchingOptionId } from '../../products/frameChoices';
import { findMatchingFrameProduct } from '../../products/frames';
import { ProductTypeGroup } from '../../products/ProductType';
import {
  isApparelTypeId,
  isArtisticPosterTypeId,
  isPhoneCaseTypeId,
  isPublicNonPersonalizedProductType,
} from '../../products/productTypePredicates';
import { getEndPrices, type PricesBundle } from '../../services/catalogue/cataloguePrices';
import { sameId } from '../../services/catalogue/sameId';
import { mapDesignProductItemToAbstractProductProductItem } from '../../services/studio/fetchAbstractProductPage';
import type { AbstractProductPage } from '../../services/studio/studioRequests';
import {
  findSelectorTranslation,
  formatTypeNameOf,
} from '../../state/abstractProductDesignSelectors';
import type { Usp } from '../product/UspIconList';
import type { DesignChoices } from './DesignChoices';

type Id = number | string;

/** What the shop writes on the page; descriptions are HTML. */
export interface DesignPageContent {
  designName?: string;
  designAuthorName?: string;
  isStudioSelection?: boolean;
  isShutterstockDesign?: boolean;
  isGettyImagesDesign?: boolean;
  usps?: Usp[];
  productDescription?: string;
  productDetails?: string;
  productDetailsPopup?: string;
  productSideDescriptionImage?: string;
  /** A table of sizes. */
  productSizeDetailsImage?: string;
  /** Words to search for, with commas between. */
  designDescription?: string;
}

/** Of the shop's answer, what the page works with. */
export function readVariants(page: AbstractProductPage | null | undefined) {
  const {
    designProductItems = [],
    productPageSelectors = [],
    previewsDefault = [],
  } = page?.designAbstractProduct ?? {};
  return {
    variants: mapDesignProductItemToAbstractProductProductItem(designProductItems),
    selectors: productPageSelectors,
    defaultPreviews: previewsDefault,
    content: page?.content as DesignPageContent | undefined,
    firstProductId: page?.currentProduct?.product?.productId,
  };
}

export interface DesignSource {
  /** The design that the page was opened with. */
  designId: Id;
  productTypeId?: number;
  page: ReturnType<typeof readVariants>;
  /** The design in its colours and formats, as its category lists it. */
  family: DesignFamily;
  isTrimWithSpotEnabled: boolean;
}

/** The design that is sold: what is known of it, besides where it is found. */
export type SoldDesign = Partial<CatalogueDesign> & { designId: Id };

/** By what the shop's pages know a design: its encrypted id, where it has one. */
export const keyOf = ({ designIdEncrypted, designId }: SoldDesign) => designIdEncrypted ?? designId;

export const findDesign = (family: DesignFamily, id: Id) =>
  family.find(
    ({ designId, designIdEncrypted }) => sameId(designId, id) || sameId(designIdEncrypted, id),
  );

const unique = <T>(list: readonly T[]) => [...new Set(list)];

const offered = (wanted: number, list: unknown, none: number): number => {
  const ids = Array.isArray(list) ? (list as number[]) : [];
  return ids.includes(wanted) ? wanted : (ids[0] ?? none);
};

/** The one that was chosen, else the one with which the shop opens the page. */
function findVariant(
  { variants, firstProductId }: DesignSource['page'],
  openedId: Id,
  wanted: DesignChoices['variant'],
) {
  const { designId, productId } = wanted ?? { designId: openedId, productId: firstProductId };
  const ofDesign = variants.filter((each) => sameId(each.designId, designId));
  return (
    ofDesign.find((each) => each.productId === productId) ??
    (wanted ? undefined : variants.find((each) => each.productId === productId)) ??
    ofDesign[0]
  );
}

function nameDesign(
  design: SoldDesign,
  productTypeId: number | undefined,
  content: DesignPageContent | undefined,
) {
  const own = design.designName as string | undefined;
  const isOwnFirst = own && !isPublicNonPersonalizedProductType(productTypeId);
  const author = design.designAuthorName as string | null | undefined;
  const { isShutterstockDesign, isGettyImagesDesign } = (content ?? design) as DesignPageContent;
  return {
    designName: (isOwnFirst ? own : (content?.designName ?? own)) ?? '',
    author: {
      designAuthorName: content?.designAuthorName ?? author ?? undefined,
      isShutterstockDesign,
      isGettyImagesDesign,
    },
  };
}

/**
 * The variant that is shown, and everything that can be chosen of it. The variant and the design
 * always go together: what is priced is what is sold.
 */
export function describeDesignPage(
  { page, family, isTrimWithSpotEnabled, ...opened }: DesignSource,
  choices: DesignChoices,
) {
  const { variants, selectors, content } = page;
  const wanted = choices.variant;
  const variant = findVariant(page, opened.designId, wanted);

  const designId = (variant?.designId as string) ?? wanted?.designId ?? opened.designId;
  const listed = findDesign(family, designId);
  const design: SoldDesign = {
    // A size that no list shows looks like the design that does.
    ...(listed ?? (variant && findDesign(family, opened.designId))),
    ...(variant
      ? { designId, designIdEncrypted: designId as string }
      : { designId: listed?.designId ?? designId }),
  };
  const productTypeId =
    variant?.productTypeId ??
    design.productTypeId ??
    opened.productTypeId ??
    family[0]?.productTypeId;
  const isStudio = Boolean(content?.isStudioSelection);

  const optionsOf = (typeName: string | undefined): readonly SelectorOption[] =>
    (typeName && getProductPageSelectorOptions(selectors, variants, variant, typeName, isStudio)) ||
    [];
  const activeOf = (options: readonly SelectorOption[], typeName: string | undefined) =>
    typeName ? activeItemSelector(options, variant?.attributes, typeName) : undefined;
  const formatTypeName = isPhoneCaseTypeId(productTypeId)
    ? Attributes.PhonecaseModel
    : formatTypeNameOf(variant);
  const formats = optionsOf(formatTypeName);
  const sizes = optionsOf(Attributes.GarmentSize);
  const thicknesses = optionsOf(Attributes.CanvasThicknessType);
  const colorOptions = optionsOf(Attributes.GarmentColor);
  const products = optionsOf(Attributes.ProductType);

  const spotFinishId = offered(choices.spotFinishId, design.spotFinishes, SpotFinishEnum.UNDEFINED);
  const isTrimFree = isTrimWithSpotEnabled || spotFinishId === SpotFinishEnum.UNDEFINED;
  const trimId = isTrimFree
    ? offered(choices.trimId, design.trims, TrimIdEnum.UNDEFINED)
    : TrimIdEnum.UNDEFINED;

  const patterns =
    design.availableExtraParams
      ?.find(({ key }) => key === 'notebookPattern')
      ?.values?.map(({ value }) => value) ?? [];
  const notebookPattern = patterns.includes(choices.notebookPattern)
    ? choices.notebookPattern
    : patterns[0];

  return {
    variant,
    ...nameDesign(design, productTypeId, content),
    design: {
      ...design,
      spotFinishId,
      trimId,
      ...(patterns.length > 0 && { extraParams: { notebookPattern } }),
    },
    productId: variant?.productId ?? design.productId,
    productTypeId,
    isStudio,
    formatTypeName,
    /** "Portrait 30 x 40 cm" */
    formatName: variant?.attributes
      .map((attribute) => findSelectorTranslation(selectors, attribute))
      .filter(Boolean)
      .join(', '),
    formats,
    activeFormat: activeOf(formats, formatTypeName),
    activeOrientation: activeOf(optionsOf(Attributes.Orientation), Attributes.Orientation),
    paperFormatIds: isApparelTypeId(productTypeId)
      ? []
      : unique(family.flatMap(({ paperFormatId }) => paperFormatId ?? [])),
    sizes,
    activeSize: activeOf(sizes, Attributes.GarmentSize),
    thicknesses,
    activeThickness: activeOf(thicknesses, Attributes.CanvasThicknessType),
    products,
    activeProduct: activeOf(products, Attributes.ProductType),
    colorOptions,
    activeColor: activeOf(colorOptions, Attributes.GarmentColor),
    /** Of a design that comes in several; a garment's are options. */
    designColors: colorOptions.length > 0 ? [] : unique(family.flatMap(({ color }) => color || [])),
    spotFinishes: unique((design.spotFinishes ?? []).filter(Boolean)),
    trims: unique(((design.trims as number[] | undefined) ?? []).filter(Boolean)),
    patterns,
    notebookPattern,
  };
}

export type DesignPageDescription = ReturnType<typeof describeDesignPage>;

/** The design of the same family with another format or colour, as much like this one as there is. */
export const findInFamily = (
  family: DesignFamily,
  wanted: Pick<Partial<CatalogueDesign>, 'paperFormatId' | 'color'>,
  { design }: Pick<DesignPageDescription, 'design'>,
) => {
  const both = { paperFormatId: design.paperFormatId, color: design.color, ...wanted };
  const fits = (fields: typeof both) => (each: CatalogueDesign) =>
    Object.entries(fields).every(([field, value]) =>
      sameId(each[field as keyof typeof both], value),
    );
  return family.find(fits(both)) ?? family.find(fits(wanted as typeof both));
};

/** The frames for the variant, and what it has of the one that the customer chose. */
export function describeFrames(
  { variant, design, productId, productTypeId }: DesignPageDescription,
  { frame: wanted }: DesignChoices,
  prices: PricesBundle | undefined,
) {
  const bundle = getAbstractBundleGroup(ProductTypeGroup.PosterBinding, variant);
  const bundled = bundle?.items ?? [];
  const upsell = prices?.upsell.find((entry) =>
    isArtisticPosterTypeId(productTypeId)
      ? sameId((entry as { encPublicDesignId?: string }).encPublicDesignId, keyOf(design))
      : sameId(entry.productId, productId),
  );
  const hasBundle = bundled.length > 1;
  // The price lists know the same frames once more; counted twice, they would cost twice.
  const options = (hasBundle ? [] : (upsell?.posterBindings ?? [])) as FrameOption[];
  const product = hasBundle && (wanted as BundleItem | undefined);
  const chosenProduct = product
    ? // It may have been chosen while only the price lists were there.
      (bundled.find(({ productId: id }) => id === (product.productId ?? wanted?.id)) ??
      findMatchingFrameProduct(product, bundled))
    : undefined;
  const option = hasBundle ? undefined : (wanted as FrameOption | undefined);
  const chosenOption =
    option &&
    (options.find(({ id }) => id === option.id) ??
      options.find(({ id }) => id > 0 && id === findMatchingOptionId(options, option)));
  return {
    bundle: hasBundle ? bundle : undefined,
    options,
    chosenProduct,
    chosenOption,
    /** 0 without a frame. */
    productId: chosenProduct?.productId ?? chosenOption?.id ?? 0,
  };
}

export type ChosenFrames = ReturnType<typeof describeFrames>;

/** What each quantity costs with all that is chosen; nothing while a part of it isn't known. */
export function priceRowsOf(
  { design, productId }: DesignPageDescription,
  { chosenProduct, chosenOption }: ChosenFrames,
  prices: PricesBundle | undefined,
) {
  const frame = prices?.product.find((each) => each.productId === chosenProduct?.productId);
  const rows = getEndPrices(prices, productId, {
    spotFinishId: design.spotFinishId,
    trimId: design.trimId,
    bindingProductId: chosenOption?.id,
    extraProductIds: chosenProduct ? [chosenProduct.productId] : [],
  });
  return rows.filter((row) => !chosenProduct || frame?.prices.some(({ q }) => q === row.q));
}
