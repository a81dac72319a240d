import type { AbstractFilters, SelectedFilter } from './AbstractDesign';
import type { AbstractProduct } from './AbstractProduct';

/** An address from which the shop delivers a record once it is needed. */
export interface LazyRecord {
  url: string;
}

export interface ProductPage {
  title?: string;
  description?: string;
  details?: string;
  images?: string[];
  mainButtonLabel?: string;
  product?: { productTypeId: number; paperFormatId: number; [field: string]: unknown } | null;
  abstractProduct?: AbstractProduct | null;
  [field: string]: unknown;
}

/** One product of a landing: a plain one, or one with variants. */
export interface CatalogItem {
  name?: string;
  title?: string;
  product?: {
    productId: number;
    paperTypeId: number;
    productTypeId?: number;
    paperFormatId?: number;
    [field: string]: unknown;
  } | null;
  abstractProduct?: AbstractProduct | null;
  productPage?: ProductPage | null;
  productImageUrl?: string;
  badgeText?: string;
  productPageLazy?: LazyRecord | null;
  abstractProductLazy?: (LazyRecord & { productTypeId?: number }) | null;
  [field: string]: unknown;
}

export interface Catalog {
  title?: string;
  items?: CatalogItem[];
  [field: string]: unknown;
}

/** A category of designs that a landing leads to. */
export interface CategoryReference {
  categoryId: number;
  title?: string;
  /** What is chosen to begin with, where the shop itself filters. */
  filters?: { [List in keyof AbstractFilters]?: SelectedFilter[] };
  sortBy?: number;
  voucher?: { code: string; title?: string; expirationDate?: string } | null;
  [field: string]: unknown;
}

/** An entry of a landing: a product, a category, or a group of further entries. */
export interface ProductItem {
  name?: string;
  title?: string;
  imageUrl?: string;
  reference?: CategoryReference | null;
  appReference?: CatalogItem | null;
  productItems?: ProductItem[] | null;
  [field: string]: unknown;
}

/** What opens behind a product group, as the content service describes it. */
export interface AppLanding {
  /** One of the content product names. */
  name?: string;
  title?: string;
  imageUrl?: string;
  productItems?: ProductItem[] | null;
  contentItems?: { catalog?: Catalog | null; [field: string]: unknown }[] | null;
  /** The product with variants that is open. */
  abstractProduct?: AbstractProduct | null;
  /** Its chosen variant. */
  internalUid?: string;
  productUid?: string;
  productPage?: ProductPage | null;
  [field: string]: unknown;
}
