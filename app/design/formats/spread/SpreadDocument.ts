import type { PageCountLimit, PageGroups } from '../../structure/record/DesignStructure';

/*
 * How the shop keeps layflat books, wall art, posters and apparel. Lengths are millimetres. The
 * shop checks a saved document by a hash of its JSON text, so the order of the fields matters.
 */

/** A text, photo or clip-art. */
export interface MediaElement {
  type: 'text' | 'image' | 'addon';
  name?: string;
  group?: string;
  x: number;
  y: number;
  width: number;
  height: number;
  /** Of the frame, in degrees. */
  r?: number;
  zIndex?: number;
  uuid?: string;
  locked?: boolean;
  flipX?: boolean;
  flipY?: boolean;
  /** The customer may not change it. */
  personalizationLocked?: boolean;

  url?: string;
  /** The photo's box inside its frame, and its rotation. */
  px?: number;
  py?: number;
  pw?: number;
  ph?: number;
  pr?: number;
  /** Elements with the same id show the same picture. */
  imageId?: string | number;
  /** A placeholder. */
  sample?: boolean;
  addonId?: number | null;
  subType?: unknown;

  extra?: {
    text?: string;
    fontSize?: number;
    fontFamily?: string;
    /** 1.2 for 120 per cent. */
    lineHeight?: number;
    textAlign?: string;
    underline?: boolean;
    italic?: boolean;
    linethrough?: boolean;
    textDirection?: string;
    fontWeight?: string | number;
  };
  /** Colour of a text. */
  fill?: string;
  sx?: number;
  sy?: number;
  path?: unknown;
}

export interface SpreadPageGroups extends Omit<PageGroups, 'extraMobileParam'> {
  media?: MediaElement[];
}

export interface SpreadPage {
  /** 1 for the cover; the others count by two, the right half of a spread one more. */
  page_nr?: number;
  spread?: string;
  name?: string;
  x?: number;
  y?: number;
  /** With the bleed. */
  width: number;
  height: number;
  layoutSchemaName?: string;
  groups?: SpreadPageGroups;
}

export interface SpreadFlags {
  /** Its pages define what the inner pages of the design measure. */
  isTemplate?: boolean;
  canAddAfter?: boolean;
  canRemove?: boolean;
}

export interface Spread extends SpreadFlags {
  /** "Cover", "Inside 1" …; other products have names of their own. */
  name?: string;
  layoutSchemaName?: string;
  x?: number;
  y?: number;
  /** A layflat book's inside spreads have two; the first one holds the elements of both. */
  pages: SpreadPage[];
}

export interface SpreadDocument {
  product_uid?: string;
  page_count?: number;
  page_count_limit?: PageCountLimit;
  dimensions?: { [side: string]: number };
  productTypeId?: number;
  spreads: Spread[];
  warnings?: {
    type: 'LowDPI';
    elementAddress: { spreadIndex: number; pageIndex: number; elementIndex: number };
  }[];
}
