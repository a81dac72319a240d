/*
 * Turns the shop's format records into the format object that a design holds, and finds records
 * and their families. Both mappers copy the same identity fields and build their pages with the
 * same helper, which adds the safety margin. They differ in where the measures come from: one
 * takes sizes, bleed and spine from the record, the other reads them from the server's spreads and
 * its extra arguments, and keeps only the identity and paper type of the record.
 */
import { ProductType } from './ProductType';

/** The families in which the shop delivers its formats. */
export enum PaperFormatProductType {
  FLIPBOOKS = 1,
  CANVAS = 2,
  MUGS = 3,
  CUSTOM_POSTER = 4,
  ACRYLIC_PRINTS = 5,
  METALLIC_PRINTS = 6,
  LAYFLAT = 7,
}

/** What stays clear of text along the edge of a page, in millimetres. */
export const DEFAULT_PRINT_SAFETY_MARGIN = 1.2;

interface PageSize {
  visibleWidth: number;
  visibleHeight: number;
  paperTypeId?: number;
  bleed?: number;
}

/** One orderable size of a product, as the shop sends it. Lengths are in millimetres. */
export interface PaperFormatRecord {
  id?: string;
  productId: number;
  productTypeId: number;
  paperFormatId: number;
  paperTypeId: number;
  categoryId: number;
  /** The public design from which a new design of this format starts. */
  encPublicDesignId: string;
  name: string;
  visibleWidth: number;
  visibleHeight: number;
  bleed: number;
  /** Canvas: what is folded around the frame, on each side. */
  foldedArea?: number;
  coverPage: PageSize;
  innerPage: PageSize;
  minSpineWidth?: number;
  spine?: { pagesCountFrom: number; pagesCountTo: number; width: number }[];
  bmLogoElementData?: unknown;
}

/** Formats by their product id. */
export type PaperFormats = Record<string, PaperFormatRecord>;

export interface PageFormat {
  visible_width: number;
  visible_height: number;
  paper_type_id?: number;
  bleed?: number;
  printSafetyMargin: number;
}

export interface SpineFormat {
  pages_count: { from: number; to: number };
  width: number;
}

/** A format as the design being edited holds it. */
export interface DesignFormat {
  formatName: string;
  formatObject: {
    product_id: number;
    public_design_id: string;
    name: string;
    product_type_id: number;
    category_id: number;
    paper_format_id: number;
    paper_type_id: number;
    min_spine_width?: number;
    visible_width: number;
    visible_height: number;
    bleed?: number;
    /**
     * Undefined for a design measured on spreads that has no cover spread.
     */
    cover_page?: PageFormat;
    inner_page: PageFormat;
    spine?: SpineFormat[];
    bmLogoElementData?: unknown;
  };
}

/** A spread as the server's design documents describe it. */
export interface Spread {
  name?: string;
  pages: {
    width: number;
    height: number;
    /**
     * The thickness may come as text, such as '15', and is turned into a number before use.
     */
    groups?: { bleed?: { name?: string; thickness?: number | string }[] };
  }[];
}

/**
 * Product types without an entry here give undefined in `paperFormatFamilyOf`, so callers have to
 * allow for that.
 */
const FAMILY_OF_PRODUCT_TYPE: Partial<Record<ProductType, PaperFormatProductType>> = {
  [ProductType.Flipbook]: PaperFormatProductType.FLIPBOOKS,
  [ProductType.Canva]: PaperFormatProductType.CANVAS,
  [ProductType.Mug]: PaperFormatProductType.MUGS,
  [ProductType.Poster]: PaperFormatProductType.CUSTOM_POSTER,
  [ProductType.AcrylicPrints]: PaperFormatProductType.ACRYLIC_PRINTS,
  [ProductType.MetallicPrints]: PaperFormatProductType.METALLIC_PRINTS,
  [ProductType.Layflat]: PaperFormatProductType.LAYFLAT,
};

export const paperFormatFamilyOf = (productType: ProductType) =>
  FAMILY_OF_PRODUCT_TYPE[productType];

/**
 * The ids are `unknown` but compared strictly, so an id in text form finds nothing; of several
 * matches the first counts.
 */
export const findPaperFormat = (
  productTypeId: unknown,
  paperFormatId: unknown,
  formats: readonly PaperFormatRecord[],
) =>
  formats.find(
    (format) => format.productTypeId === productTypeId && format.paperFormatId === paperFormatId,
  );

/**
 * A missing spine becomes an empty list. The default applies to undefined only; null would throw
 * at `map`.
 */
export const convertSpine = (spine: PaperFormatRecord['spine'] = []): SpineFormat[] =>
  spine.map(({ pagesCountFrom, pagesCountTo, width }) => ({
    pages_count: { from: pagesCountFrom, to: pagesCountTo },
    width,
  }));

/**
 * One entry covers the whole page range: a spine 8 wide with 28 to 100 pages gives a single step
 * from 28 to 100 of width 8. Without a spine the width is 0.
 */
export const convertSpineSpread = (
  spine: { width: number } | null | undefined,
  pageRange: { min: number; max: number },
): SpineFormat[] => [
  { pages_count: { from: pageRange.min, to: pageRange.max }, width: spine?.width ?? 0 },
];

const identityOf = (record: PaperFormatRecord) => ({
  product_id: record.productId,
  public_design_id: record.encPublicDesignId,
  name: record.name,
  product_type_id: record.productTypeId,
  category_id: record.categoryId,
  paper_format_id: record.paperFormatId,
  paper_type_id: record.paperTypeId,
  bmLogoElementData: record.bmLogoElementData,
});

const pageFormat = (page: PageSize): PageFormat => ({
  visible_width: page.visibleWidth,
  visible_height: page.visibleHeight,
  paper_type_id: page.paperTypeId,
  bleed: page.bleed,
  printSafetyMargin: DEFAULT_PRINT_SAFETY_MARGIN,
});

export const mapPaperFormatToCompatibleFormat = (record: PaperFormatRecord): DesignFormat => ({
  formatName: record.name,
  formatObject: {
    ...identityOf(record),
    min_spine_width: record.minSpineWidth,
    visible_width: record.visibleWidth,
    visible_height: record.visibleHeight,
    bleed: record.bleed,
    cover_page: pageFormat(record.coverPage),
    inner_page: pageFormat(record.innerPage),
    spine: convertSpine(record.spine),
  },
});

/** The same for a design whose pages the server holds as spreads, measured on the spreads. */
export function mapSpreadPaperFormatToCompatibleFormat(
  record: PaperFormatRecord,
  innerSpread: Spread,
  coverSpread?: Spread | null,
  spine?: { width: number } | null,
  pageRange?: { min: number; max: number } | null,
): DesignFormat {
  // The inner spread needs at least one page, since its first one gives the sizes; without it the
  // reads below throw.
  const innerPage = innerSpread.pages[0]!;
  const coverPage = coverSpread?.pages[0];
  // Only a cover spread named exactly 'Cover' is measured by its wraparound edge; with another
  // cover, or none, the plain bleed is used.
  const group = coverSpread?.name === 'Cover' ? 'Wraparound Edge' : 'Bleed';
  // Once there is a cover page, its groups alone count: if it lacks the wanted group, the inner
  // page isn't asked and the bleed is 0.
  const edge = (coverPage ?? innerPage).groups?.bleed?.find(({ name }) => name === group);
  // `Number(undefined)` is NaN, so a missing or unreadable thickness becomes 0, while '15' becomes
  // 15.
  const bleed = Number(edge?.thickness) || 0;
  // Cover and inner page share one bleed and the record's paper type; they differ in size alone.
  const pageOf = ({ width, height }: Spread['pages'][number]) =>
    pageFormat({
      visibleWidth: width,
      visibleHeight: height,
      paperTypeId: record.paperTypeId,
      bleed,
    });
  return {
    formatName: record.name,
    formatObject: {
      ...identityOf(record),
      min_spine_width: spine?.width,
      visible_width: innerPage.width,
      visible_height: innerPage.height,
      bleed,
      cover_page: coverPage && pageOf(coverPage),
      inner_page: pageOf(innerPage),
      spine: pageRange ? convertSpineSpread(spine, pageRange) : undefined,
    },
  };
}
