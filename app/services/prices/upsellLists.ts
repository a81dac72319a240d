import { HOUR } from '../../helpers/timeUnits';
import { withoutNulls } from '../../helpers/withoutNulls';
import type { PriceRow } from '../../products/PriceList';
import { cachedAnswer } from '../api/cachedAnswer';
import type { EndpointKey } from '../api/endpoints';
import { postShopData } from '../api/shopData';

/** Something that is added to a product at a price of its own. */
export interface Addon {
  id: number;
  prices: PriceRow[];
}

export interface ProductUpsell {
  productId: number;
  spotFinishes?: Addon[];
  trims?: Addon[];
  posterBindings?: Addon[];
  /** What printing each side of a garment costs. */
  printAreas?: { productTypeId: number; productId: number }[];
}

function fetchUpsells(name: string, endpoint: EndpointKey, body: object, force: boolean) {
  const key = `${name}-${JSON.stringify(body)}`;
  const fetch = async () =>
    withoutNulls(await postShopData<{ products?: ProductUpsell[] }>(endpoint, body))?.products ??
    [];
  return cachedAnswer(key, HOUR, fetch, force);
}

/** What foils, trims and frames cost with each of the products. */
export async function getProductUpsellList(
  categoryId: number | string | undefined,
  productIds: readonly number[],
  force = false,
): Promise<ProductUpsell[]> {
  if (productIds.length === 0) return [];
  const body = { categoryId, productIds: [...new Set(productIds)] };
  return fetchUpsells('getProductUpsellList', 'productUpsellList', body, force);
}

/** The same for artistic posters, where it depends on the design. */
export const getDesignPublicUpsellList = (
  categoryId: number | string | undefined,
  productIds: readonly number[],
  encPublicDesignIds: readonly (number | string)[],
  force = false,
): Promise<ProductUpsell[]> =>
  fetchUpsells(
    'getDesignPublicUpsellList',
    'designPublicUpsellList',
    { categoryId, productIds, encPublicDesignIds },
    force,
  );
