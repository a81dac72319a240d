interface FormattedPrice {
  value: number;
  /** May hold HTML entities. */
  formatted: string;
}

/** A design as the shop-filtered and the studio lists give it, with all that the shop sends. */
export interface AbstractDesign {
  designId: number | string;
  /** What product pages are opened with, where there is one. */
  designIdEncrypted?: string;
  categoryId: number;
  productId: number;
  productTypeId: number;
  designName?: string;
  designAuthorName?: string;
  thumbnail?: string;
  largePreview?: string | string[];
  isBestseller?: boolean;
  isNew?: boolean;
  initialPrice?: FormattedPrice;
  finalPrice?: FormattedPrice;
  [field: string]: unknown;
}

/** How the options of a group are shown; all but colours as check boxes. */
export enum OptionTemplate {
  CHECK_BOX_OPTION = 'CheckBoxOption',
  BLOCK_VALUE_OPTION = 'BlockValueOption',
  COLOR_OPTION = 'ColorOption',
}

export interface AbstractFilterOption {
  value: string | number;
  name: string;
  isSelected: boolean;
  hexColor?: string;
}

/** Filters that the shop defines for a list, with what the customer chose. */
export interface AbstractFilterGroup {
  /** Identifies the group, here and in requests. */
  typeName: string;
  name: string;
  optionTemplate?: OptionTemplate;
  options: AbstractFilterOption[];
}

export interface AbstractFilters {
  tagFilters: AbstractFilterGroup[];
  attributeFilters: AbstractFilterGroup[];
}

/** What was chosen of a group, as the shop is asked for it. */
export interface SelectedFilter {
  typeName: string;
  values: AbstractFilterOption['value'][];
}
