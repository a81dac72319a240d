/*
 * Names the attributes in which variants differ and groups them by use: formats, sizes, colours,
 * and the pickers of a product type. Both lookups by product type pass the given id through
 * `productTypeSelectorStatic` and index a private table with the result. The functions that pick
 * variants and build the product page's pickers rely on these names and lists.
 */
import { ProductType } from './ProductType';
import { productTypeSelectorStatic } from './productTypeTiers';

/** What the variants of an abstract product differ in, as the shop names it. */
export enum Attributes {
  GarmentPrint = 'GarmentPrint',
  CanvasThicknessType = 'CanvasThicknessType',
  CanvasFormat = 'CanvasFormat',
  MetallicFormat = 'MetallicFormat',
  AcrylicFormat = 'AcrylicFormat',
  PaperFormat = 'PaperFormat',
  Orientation = 'Orientation',
  GarmentSize = 'GarmentSize',
  GarmentColor = 'GarmentColor',
  UnifiedCanvasFormat = 'UnifiedCanvasFormat',
  BmMugSize = 'BmMugSize',
  BmMugPrintArea = 'BmMugPrintArea',
  BmMugType = 'BmMugType',
  BmMugColor = 'BmMugColor',
  ProductType = 'ProductType',
  FinishType = 'FinishType',
  FoamColor = 'FoamColor',
  WoodColor = 'WoodColor',
  PictureFrameColor = 'PictureFrameColor',
  PictureFrameMaterial = 'PictureFrameMaterial',
  WoodThickness = 'WoodThickness',
  BagPrint = 'BagPrint',
  BagColor = 'BagColor',
  BagQuality = 'BagQuality',
  WarningWhenEmptyDesign = 'WarningWhenEmptyDesign',
  WallpaperSize = 'WallpaperSize',
  UnifiedPaperType = 'UnifiedPaperType',
  PhonecaseModel = 'PhonecaseModel',
  PhonecaseSubstrate = 'PhonecaseSubstrate',
}

/**
 * `findProductByGarmentPrint` puts one of these values into a copy of a variant's attributes and
 * looks for the variant that equals it; '4-4' is its default.
 */
export enum GarmentPrint {
  frontPage = '4-0',
  backPage = '0-4',
  frontBackPage = '4-4',
}

/** Values of `BmMugPrintArea`. */
export enum MugPrintArea {
  simplePhotoRight = 'simple-photo',
  wrap = 'wrap-around',
  simplePhotoLeft = 'simple-photo-left',
}

/**
 * `assignFinishTypeIcons` tests for brushed alone, so any other value gets the plain picture.
 */
export enum FinishType {
  brushed = 'brushed',
  plain = 'plain',
}

/** Attributes that carry a product's format or size. */
export const formatAttributes: readonly string[] = [
  Attributes.PaperFormat,
  Attributes.BmMugSize,
  Attributes.CanvasFormat,
  Attributes.AcrylicFormat,
  Attributes.MetallicFormat,
  Attributes.UnifiedCanvasFormat,
  Attributes.UnifiedPaperType,
];
/**
 * Mug sizes count among the formats above, not here.
 */
export const sizeAttributes: readonly string[] = [Attributes.GarmentSize];
/**
 * Wood and foam colours aren't listed, though their pickers share the 'colour' icon.
 */
export const colorAttributes: readonly string[] = [
  Attributes.GarmentColor,
  Attributes.BmMugColor,
  Attributes.BagColor,
];

/**
 * Array order is picker order. Apparel mixes garment and bag attributes: `getProductSelectors`
 * drops a picker with fewer than two options, so variants without a BagColor show none for it.
 */
const SELECTOR_ATTRIBUTES: Partial<Record<ProductType, readonly Attributes[]>> = {
  [ProductType.Wood]: [Attributes.WoodColor],
  [ProductType.Foam]: [Attributes.FoamColor],
  [ProductType.Apparel]: [
    Attributes.GarmentColor,
    Attributes.GarmentSize,
    Attributes.BagColor,
    Attributes.BagQuality,
  ],
};
/**
 * One attribute per type at most; BagQuality is also among the apparel pickers above.
 */
const PRE_EDITOR_ATTRIBUTES: Partial<Record<ProductType, Attributes>> = {
  [ProductType.Wood]: Attributes.WoodThickness,
  [ProductType.Apparel]: Attributes.BagQuality,
  [ProductType.MetallicPrints]: Attributes.FinishType,
};
const ATTRIBUTE_ICONS: Partial<Record<string, string>> = {
  [Attributes.BmMugPrintArea]: 'mugArea',
  [Attributes.BagColor]: 'colour',
  [Attributes.BmMugColor]: 'colour',
  [Attributes.WoodColor]: 'colour',
  [Attributes.GarmentColor]: 'colour',
  [Attributes.FoamColor]: 'colour',
  [Attributes.BmMugType]: 'mugType',
  [Attributes.BmMugSize]: 'sizeProductPage',
};

/**
 * One shared array, so types without pickers get the same reference on each call.
 */
const NONE: readonly Attributes[] = [];

/** The attributes that the product page lets the customer pick, in the order of its pickers. */
export const selectorAttributesFor = (productTypeId: unknown): readonly Attributes[] =>
  SELECTOR_ATTRIBUTES[productTypeSelectorStatic(productTypeId)!] ?? NONE;

/** The attribute that has a picker of its own, just before the editor opens. */
export const preEditorAttributeFor = (productTypeId: unknown): Attributes | undefined =>
  PRE_EDITOR_ATTRIBUTES[productTypeSelectorStatic(productTypeId)!];

/** Key of a picker's picture in the icon table. */
export const attributeIconFor = (typeName: string) => ATTRIBUTE_ICONS[typeName];
