import { pick } from '../../helpers/pick';
import { HOUR } from '../../helpers/timeUnits';
import type { PriceList, PriceRow, ProductPrices } from '../../products/PriceList';
import { PhotobookProductTypeId } from '../../products/photobookFormats';
import { isSpreadDesignTypeId } from '../../products/productTypePredicates';
import { cachedAnswer } from '../api/cachedAnswer';
import { postShopData } from '../api/shopData';

const ROW_KEYS = ['d', 'q', 'pi', 'p', 'ipi', 'ip', 'app', 'appi'] as const;

/** Pages that make up the cover of a book whose pages are no spreads. */
const COVER_PAGES = 4;

function readProduct(product: ProductPrices): ProductPrices {
  if (!product.prices) return product;
  const prices = product.prices.map((row): PriceRow => pick(row, ROW_KEYS));
  const defaultRow = prices.find(({ d }) => d) ?? prices[0];
  return { ...product, prices, ...(defaultRow && { defaultPrice: { ...defaultRow } }) };
}

/**
 * Prices of products by quantity, at most an hour old. With a design's id the shop is always asked.
 * Without a product there is nothing to ask for.
 */
export async function getPriceLists(
  categoryId: number | string | undefined,
  productIds: readonly number[],
  encryptedDesignId?: string | null,
  useCache = true,
): Promise<PriceList | undefined> {
  if (productIds.length === 0) return undefined;
  // In text order, so that the same products share an entry of the cache however they were listed.
  const body = { encryptedDesignId, categoryId, productIds: [...new Set(productIds)].sort() };
  const fetch = async () => {
    const answer = await postShopData<{ products?: PriceList }>('productPriceList', body);
    return (answer?.products ?? []).map(readProduct);
  };
  if (!useCache) return fetch();
  const key = `getPriceList-${JSON.stringify(body)}`;
  return cachedAnswer(key, HOUR, fetch, encryptedDesignId !== undefined);
}

/** Pairs of pages beyond those that the price of a photo book includes; may be a fraction. */
function extraPageUnits(productTypeId: unknown, pageCount: number, minCountPages = 0) {
  if (!Object.values(PhotobookProductTypeId).includes(productTypeId as number)) return 0;
  const coverPages = isSpreadDesignTypeId(productTypeId as number) ? 0 : COVER_PAGES;
  return Math.max(0, (pageCount - minCountPages - coverPages) / 2);
}

const withPages = (row: PriceRow, units: number): PriceRow => ({
  ...row,
  ...(row.appi && {
    pi: row.pi + row.q * units * row.appi,
    ipi: row.ipi + units * row.appi,
  }),
  ...(row.app && {
    p: row.p + row.q * units * row.app,
    ip: row.ip + units * row.app,
  }),
});

interface PricedProduct {
  categoryId: number | string | undefined;
  productId: number;
  productTypeId: number | undefined;
  pageCount?: number;
  encryptedDesignId?: string | null;
  useCache?: boolean;
}

/** One product's prices; for a photo book, those of a book with that many pages. */
export async function getPriceList({
  categoryId,
  productId,
  productTypeId,
  pageCount = 1,
  encryptedDesignId,
  useCache,
}: PricedProduct): Promise<ProductPrices | undefined> {
  const list = await getPriceLists(categoryId, [productId], encryptedDesignId, useCache);
  const product = list?.[0];
  if (!product?.prices) return undefined;
  const units = extraPageUnits(productTypeId, pageCount, product.minCountPages);
  if (units === 0) return product;
  const { prices, defaultPrice } = product;
  return {
    ...product,
    prices: prices.map((row) => withPages(row, units)),
    ...(defaultPrice && { defaultPrice: withPages(defaultPrice, units) }),
  };
}

/** What so many of a product cost, or as many as the shop shows first. */
export const priceRowOf = (product: ProductPrices | undefined, quantity?: number) =>
  product?.prices?.find(({ q }) => q === quantity) ?? product?.defaultPrice;

/** The row of a product for exactly that quantity. */
export const getProductPrice = (
  priceList: PriceList | null | undefined,
  productId: number,
  quantity = 1,
) =>
  priceList
    ?.find((product) => product.productId === productId)
    ?.prices.find(({ q }) => q === quantity);
