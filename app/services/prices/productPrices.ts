import type { PriceRow } from '../../products/PriceList';
import { postShopData } from '../api/shopData';

interface CategoryProducts {
  categoryId: string;
  productIds: number[];
}

export interface ProductPriceAnswer {
  prices?: {
    products?: { productId: number; prices?: Pick<PriceRow, 'd' | 'q' | 'p' | 'pi'>[] }[];
  }[];
}

/** Prices of products of several categories at once. */
export const requestProductPriceListV2 = (body: { categoryProducts: CategoryProducts[] }) =>
  postShopData<ProductPriceAnswer>('productPriceListV2', body);

interface Sold {
  productId: number;
  categoryId: number;
}

/** Each category once, with each of its products once. */
export function groupByCategory(products: readonly Sold[]): CategoryProducts[] {
  const groups = new Map<string, Set<number>>();
  for (const { categoryId, productId } of products) {
    const key = String(categoryId);
    groups.set(key, (groups.get(key) ?? new Set()).add(productId));
  }
  return [...groups].map(([categoryId, ids]) => ({ categoryId, productIds: [...ids] }));
}

/**
 * Returns the products with the price of one item each, in the quantity that the shop shows first: cards
 * are listed at the price they have in tens. Without a price where the shop has none.
 */
export async function withPrices<Product extends Sold>(products: readonly Product[]) {
  const answer = await requestProductPriceListV2({ categoryProducts: groupByCategory(products) });
  const rows = new Map<number, Pick<PriceRow, 'p' | 'pi'>>();
  for (const { productId, prices } of (answer?.prices ?? []).flatMap(
    (group) => group.products ?? [],
  )) {
    const row = prices?.find(({ d }) => d) ?? prices?.find(({ q }) => q === 1);
    if (row && !rows.has(productId)) {
      rows.set(productId, { p: row.p / row.q, pi: row.pi / row.q });
    }
  }
  return products.map((product) => {
    const row = rows.get(product.productId);
    return { ...product, price: row?.p, priceInitial: row?.pi };
  });
}
