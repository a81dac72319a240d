/** What the app keeps of a design in the shop's catalogue. */
export const designFields = [
  'color',
  'designId',
  'previewId',
  'groupId',
  'isFolded',
  'isNew',
  'name',
  'paperFormatId',
  'productId',
  'productTypeId',
  'tags',
  'hasMp',
  'totalPages',
  'familyId',
  'id',
  'designName',
  'designAuthorName',
  'spotFinishId',
  'spotFinishes',
  'trimId',
  'trims',
  'categoryId',
  'categoryIds',
  'availableExtraParams',
  'extraParams',
  'thumbnail',
  'previews',
  'posterBindingProductId',
  'bindings',
  'defaultLayout',
] as const;

type DesignField = (typeof designFields)[number];

export interface CatalogueDesign extends Partial<Record<DesignField, unknown>> {
  designId: number | string;
  designIdEncrypted?: string;
  productId: number;
  productTypeId: number;
  /** Its key on the design library's host; empty without a picture. */
  previewId: string;
  /** Designs of one group count as one when the catalogue is filtered. */
  groupId?: number | string | null;
  tags?: number[];
  categoryIds?: number[];
  color?: number | string | null;
  paperFormatId?: number;
  /** The finishes to choose from, one of `SpotFinishEnum` each. */
  spotFinishes: number[];
  spotFinishId?: number | string | null;
  trimId?: number | string | null;
  totalPages?: number;
  isFolded?: boolean;
  /** One address a page, or one for all. */
  thumbnail?: string[] | string | null;
  extraParams?: { notebookPattern?: unknown; [key: string]: unknown } | null;
  availableExtraParams?:
    | { key: string; values?: { value: unknown; previewUrl?: string }[] }[]
    | null;
}

/** One design in its colours and formats, the one to show first in front. */
export type DesignFamily = CatalogueDesign[];
