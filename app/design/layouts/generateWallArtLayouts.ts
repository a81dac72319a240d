/*
 * Lays out wall art by choosing a table of grids for the material and the print's proportions and
 * handing it to LayoutGenerator. A product type id leads to a generator, which passes its three
 * tables to `generateOrientedLayouts`, where the layouts are made or taken from a cache. Nothing
 * on that path enlarges the format, so `enlargeToSheet` has to be called once beforehand. The
 * results are frozen and shared between callers.
 */
import { ProductType } from '../../products/ProductType';
import { type PaperFormatRecord, paperFormatFamilyOf } from '../../products/paperFormats';
import {
  isAcrylicPrintTypeId,
  isCanvasTypeId,
  isMetallicPrintTypeId,
  type ProductTypeIdLike,
  productTypeFromTypeId,
} from '../../products/productTypePredicates';
import {
  type CanvasLayoutSchema,
  type GeneratedLayouts,
  getLayoutIconBox,
  isLandscapeRatio,
  isSquareRatio,
  LayoutGenerator,
} from './LayoutGenerator';
import { rememberFrozen } from './rememberFrozen';
import { canvas, poster, print } from './tables/wallArtGrids';

/** Its visible size must be that of the whole sheet: see `enlargeToSheet`. */
export type SheetFormat = Pick<
  PaperFormatRecord,
  'visibleWidth' | 'visibleHeight' | 'bleed' | 'foldedArea'
>;

/** Wall art is laid out on the whole printed sheet, with its bleed and what folds around a frame. */
export function enlargeToSheet<F extends SheetFormat>(paperFormat: F): F {
  // Both edges of a side count: bleed 3 and fold 20 add 46, so 300 x 200 becomes 346 x 246. The
  // bleed and fold stay in the result, so a second call would add them again.
  const edges = 2 * paperFormat.bleed + 2 * (paperFormat.foldedArea ?? 0);
  return {
    ...paperFormat,
    visibleWidth: paperFormat.visibleWidth + edges,
    visibleHeight: paperFormat.visibleHeight + edges,
  };
}

type Schemas = readonly CanvasLayoutSchema[];

/**
 * One cache serves all materials, which is why its key has to tell their tables apart.
 */
const remember = rememberFrozen<GeneratedLayouts>();

/** Takes the table that suits the print's proportions. */
export function generateOrientedLayouts(
  { visibleWidth: width, visibleHeight: height, bleed, foldedArea }: SheetFormat,
  landscapeSchemas: Schemas,
  portraitSchemas: Schemas,
  squareSchemas: Schemas,
): GeneratedLayouts {
  const ratio = width / height;
  // Portrait is what remains when neither test claims the ratio: 0.5 ends here, and so does 1.1.
  let schemas = portraitSchemas;
  if (isSquareRatio(ratio)) schemas = squareSchemas;
  else if (isLandscapeRatio(ratio)) schemas = landscapeSchemas;

  // The name of the first schema stands for the whole table. Two tables that began with the same
  // name would get each other's layouts at equal sizes.
  const key = [schemas[0]?.canvas.namePostfix, width, height, bleed, foldedArea].join();
  return remember(key, () =>
    new LayoutGenerator().generateWithIcons(
      schemas,
      { width, height },
      getLayoutIconBox(width, height),
      bleed,
      foldedArea,
    ),
  );
}

type WallArtGenerator = (paperFormat: SheetFormat) => GeneratedLayouts;
type Tables = Record<'landscapeSchemas' | 'portraitSchemas' | 'squareSchemas', Schemas>;

/**
 * The three tables have the same type, so the compiler would not notice if two of them changed
 * places in this call.
 */
const generatorOf =
  ({ landscapeSchemas, portraitSchemas, squareSchemas }: Tables): WallArtGenerator =>
  (paperFormat) =>
    generateOrientedLayouts(paperFormat, landscapeSchemas, portraitSchemas, squareSchemas);

export const generatePosterLayouts = generatorOf(poster);
export const generateCanvasLayouts = generatorOf(canvas);
export const generatePrintLayouts = generatorOf(print);

/**
 * Products that share a generator also share the cached layouts at equal sizes. A type without an
 * entry is refused with an error.
 */
const GENERATORS: Partial<Record<ProductType, WallArtGenerator>> = {
  [ProductType.Poster]: generatePosterLayouts,
  [ProductType.Canva]: generateCanvasLayouts,
  [ProductType.AcrylicPrints]: generatePrintLayouts,
  [ProductType.MetallicPrints]: generatePrintLayouts,
  [ProductType.Foam]: generatePrintLayouts,
  [ProductType.Wood]: generatePrintLayouts,
};

/**
 * Returns the generator and not the layouts, so an unsupported product fails before a format is
 * needed.
 */
export function generateLayoutsForProductTypeIdFunc(productTypeId: ProductTypeIdLike) {
  const generator = GENERATORS[productTypeFromTypeId(productTypeId)];
  if (!generator) throw new Error('Layout schema implemented');
  return generator;
}

export const generateWallArtLayouts = (
  paperFormat: SheetFormat,
  productTypeId: ProductTypeIdLike,
) => generateLayoutsForProductTypeIdFunc(productTypeId)(paperFormat);

/** The formats to which a design can change. A layflat book changes its own way. */
export const paperFormatProductTypeByProductType = (productType: ProductType) =>
  productType === ProductType.Layflat ? undefined : paperFormatFamilyOf(productType);

/**
 * Asks its own predicates and not GENERATORS, so a new entry there does not change the answer
 * here.
 */
export const isWallArtPrintTypeId = (productTypeId: ProductTypeIdLike) =>
  isCanvasTypeId(productTypeId) ||
  isAcrylicPrintTypeId(productTypeId) ||
  isMetallicPrintTypeId(productTypeId);
