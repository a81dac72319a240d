export interface FoundProduct {
  /** Unique in the list. */
  id: number | string;
  productId: number;
  productTypeId: number;
  categoryId: number;
  name?: string;
  title?: string;
  subTitle?: string;
  productTier?: string;
  image?: string;
  /** To one of the app's own screens. */
  deepLink?: string;
  /** To a page of the shop. */
  url?: string;
  sku?: string;
  isPersonalised?: boolean;
}

/** What can be ticked to see less, by subject. */
export interface FacetGroup {
  id: string;
  /** Without one, the group is not for customers. */
  name?: string;
  facets: { name: string; value: string; count: number }[];
}

/** What was ticked of a group, in that order. */
export interface SelectedFacets {
  id: string;
  values: string[];
}

/** What the shop found for a text, one page of it. */
export interface SearchAnswer {
  query: string;
  /** On all pages. */
  count: number;
  products: FoundProduct[];
  filters?: FacetGroup[];
  /** Shown when nothing was found. */
  fallbackContentItems?: {
    type: string;
    value?: unknown;
    slots?: { imageUrl?: string; title?: string; deepLink?: string }[];
  }[];
}
