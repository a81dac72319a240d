/** One quality of a variant. Beyond these two fields the shop sends others, such as a name. */
export interface ProductAttribute {
  /** One of `Attributes`. */
  typeName: string;
  value: string;
  [field: string]: unknown;
}

export interface SelectorOption {
  value: string;
  name: string;
  order: number;
  typeName?: string;
  iconUrl?: string;
  /** A picture that ships with the app, by its key in the icon table. */
  localIconUrl?: string;
  hexColor?: string;
  hexColor2?: string;
  /** HTML. */
  description?: string;
}

/** A picker that the shop defines for one attribute. */
export interface ProductPageSelector {
  typeName: string;
  name: string;
  options?: SelectorOption[];
  isHidden?: boolean;
  /** How to measure a wall; the details are HTML. */
  description?: string;
  detailsTitle?: string;
  details?: string;
}

/** A frame or hanger that is offered with a variant; number 0 stands for none. */
export interface BundleItem {
  productId: number;
  name?: string;
  internalUid?: string;
  productUid?: string;
  iconUrl?: string | null;
  /** Of the design with it. */
  previews?: string[];
  attributes?: ProductAttribute[];
  [field: string]: unknown;
}

/** Products offered together with a variant, such as the frames for a poster. */
export interface BundleGroup {
  /** One of `ProductTypeGroup`. */
  productTypeGroup: string;
  label?: string;
  items?: BundleItem[];
}

/** An orderable variant of an abstract product. */
export interface AbstractProductItem {
  internalUid: string;
  productId: number;
  productTypeId: number;
  attributes: ProductAttribute[];
  bundleGroups?: BundleGroup[];
  productUid?: string;
  paperTypeId?: number;
  previews?: string[];
  /** "unavailable" when it is sold out. (The shop's own spelling.) */
  avalilabilityStatus?: { status?: string } | null;
  [field: string]: unknown;
}

/** One product whose variants differ in attributes such as colour, size or format. */
export interface AbstractProduct {
  products: AbstractProductItem[];
  productPageSelectors?: ProductPageSelector[];
  initialProduct?: AbstractProductItem | null;
  baseInternalUid: string;
  categoryId?: number;
  productTypeId?: number;
  paperFormatId?: number;
  [field: string]: unknown;
}

export interface SelectorChoice {
  typeName: string;
  value?: string;
}
