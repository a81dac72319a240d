import type { TextKey } from '../../translations/en-XX';
import { getConfigValue } from '../configuration/backendConfig';
import { getRealtimeConfigValue } from '../configuration/getRealtimeConfigValue';
import { productDesigns, type RelatedProductItem } from './relatedProductRequests';

/**
 * Rows of designs that go with the one on a product page. The value is also the name of the entry
 * in the shop's configuration that says which recommendations to ask for.
 */
export const OTHERS_ALSO_BOUGHT_SLOT = 'BLUESHIFT_OTHERS_ALSO_BOUGHT_SLOT';
export const ALSO_AVAILABLE_ON_PRODUCTS_SLOT = 'BLUESHIFT_ALSO_AVAILABLE_ON_PRODUCTS_SLOT';

const TITLES: Record<string, TextKey | undefined> = {
  [OTHERS_ALSO_BOUGHT_SLOT]: 'others_also_bought',
  [ALSO_AVAILABLE_ON_PRODUCTS_SLOT]: 'also_available_on',
};

export const titleKeyByRelatedProductType = (slot: string) => TITLES[slot];

/** The designs of one slot that go with the one on a product page; undefined after a failure. */
export async function fetchRelatedProducts(
  categoryId: number | string,
  encPublicDesignId: string | number,
  slot: string,
): Promise<RelatedProductItem[] | undefined> {
  if (await getRealtimeConfigValue('is_bs_recommendation_disabled', false)) return [];
  const slotName = await getConfigValue(slot);
  if (!slotName) return [];
  const params = { categoryId, encPublicDesignId, slotName: String(slotName) };
  return productDesigns(params).then(
    ({ items }) => items,
    () => undefined,
  );
}
