/*
 * Asks the shop for search results, categories, clip arts, stock images and recommended products.
 * Apart from the recommended products, the requests go through `withData`, which turns a missing
 * answer into a rejection, so their callers must be ready to catch. Most answers have optional
 * fields, and an answer without them still counts as a success.
 */
import { getLocale } from '../../localisation/locale';
import type { AbstractFilters } from '../../products/AbstractDesign';
import type { StockImage } from '../../state/studioSelection';
import type { TextKey } from '../../translations/en-XX';
import { getShopData, postShopData } from '../api/shopData';
import { fetchClipArtsWithPrices } from '../design/requests/clipArtRequests';
import type { SearchAnswer, SelectedFacets } from './SearchAnswer';

/**
 * Sent as the limit of each searchV3 request. The `count` of an answer covers all pages, so it can
 * be larger than this.
 */
export const SEARCH_LIMIT = 50;

export interface SearchSection<Item> {
  /**
   * A key into the translations, not the text to show.
   */
  title: TextKey;
  data: Item[];
}

/**
 * Only the id is sure to be there, so look before using the title, the image or either link.
 */
export interface SearchCategory {
  id: number | string;
  title?: string;
  image?: string;
  deepLink?: string;
  url?: string;
}

/** A server that is down can answer without data, which does not mean that there is nothing. */
async function withData<Answer>(asked: Promise<Answer | undefined>): Promise<Answer> {
  const answer = await asked;
  // Only a missing answer is a failure. An object with an empty list passes, so "nothing found"
  // and "no answer" stay apart. The error has no message to show.
  if (!answer) throw new Error();
  return answer;
}

/**
 * Only the query is required. What is left out is sent as an empty `orderBy`, 'desc', no filters
 * and offset 0.
 */
interface ProductSearch {
  query: string;
  /** "created_at"; by relevance without it. */
  orderBy?: string;
  order?: 'asc' | 'desc';
  filters?: readonly SelectedFacets[];
  offset?: number;
}

export const searchV3Regular = ({
  query,
  orderBy = '',
  order = 'desc',
  filters = [],
  offset = 0,
}: ProductSearch) =>
  withData(
    postShopData<SearchAnswer>('searchV3', {
      query,
      limit: SEARCH_LIMIT,
      offset,
      locale: getLocale(),
      orderBy,
      order,
      filters,
    }),
  );

/** The kinds of products, for those who have not found anything yet. */
export async function searchFallback(): Promise<SearchSection<SearchCategory>[]> {
  const answer = await withData(
    getShopData<{ categories?: SearchCategory[] }>('searchFallback', { locale: getLocale() }),
  );
  // There is one section even when the answer has no categories; its data is then empty.
  return [{ title: 'search.categories', data: answer.categories ?? [] }];
}

/** Clip arts with what they cost on a product of that category. */
export async function searchClipArtsAsync(query: string, categoryId?: number) {
  const answer = await withData(fetchClipArtsWithPrices({ query }, categoryId));
  // Undefined when the answer has no category, whereas a missing answer rejects in the line above.
  return answer.category?.clipArts;
}

export interface StockImageAnswer {
  images?: StockImage[];
  filters?: AbstractFilters;
}

export const gettyImagesSearch = (params: {
  phrase: string;
  locale: string;
  pageSize: number;
  sortOrder?: string;
  orientations?: string[];
}) => withData(postShopData<StockImageAnswer>('gettyImagesSearch', params));

/** A product on which a stock image can be printed. */
export interface StockImageProduct {
  internalUid: string;
  productId: number | string;
  productTypeId: number;
  slug: string;
  name: string;
  description?: string;
  illustrationUrl?: string;
  /**
   * This price has no currency of its own; only `finalPrice` names one.
   */
  initialPrice: { value: number };
  finalPrice: { value: number; currency: string };
}

export const studioAbstractProductGet = (orientation: string, imageId: string) =>
  withData(
    postShopData<{ products?: StockImageProduct[] }>('studioAbstractProductGet', {
      orientation,
      imageId,
    }),
  );

export interface RecommendedProduct {
  designId: number | string;
  designIdEncrypted?: string;
  categoryId: number;
  productId: number;
  productTypeId: number;
  thumbnail?: string;
  initialPrice?: { value: number };
  finalPrice?: { value: number };
  name?: string;
  productTier?: string;
  sku?: string;
  isPersonalised?: boolean;
}

/**
 * Not wrapped in `withData`: a missing answer reaches the caller as it is and does not reject, so
 * check it before reading `items`.
 */
export const getSearchRecommendedProducts = (categoryId: number) =>
  postShopData<{ items?: RecommendedProduct[] }>('searchRecommendedProducts', {
    categoryId,
    subCategoryId: null,
    encDesignId: '',
    slotName: 'livecontentStudioSelection',
    limit: 20,
    locale: getLocale(),
    isMobile: true,
  });
