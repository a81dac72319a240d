import { latestOnly } from '../../helpers/latestOnly';
import * as relatedProducts from '../../state/relatedProducts';
import type { AppThunk } from '../../state/types';
import { getConfigValue } from '../configuration/backendConfig';
import { getRealtimeConfigValue } from '../configuration/getRealtimeConfigValue';
import { productDesigns } from './relatedProductRequests';

const rounds: Record<string, ReturnType<typeof latestOnly>> = {};

/**
 * Loads the designs of one slot that go with the one on a product page, and answers them, too: a
 * page that lies under another one still has its own when the slice has the other's. Nothing after a failure.
 */
export const fetchRelatedProducts =
  (
    categoryId: number | string,
    encPublicDesignId: string | number,
    slot: string,
  ): AppThunk<Promise<relatedProducts.RelatedProductItem[] | undefined>> =>
  async (dispatch) => {
    rounds[slot] ??= latestOnly();
    const isLatest = rounds[slot]();
    if (await getRealtimeConfigValue('is_bs_recommendation_disabled', false)) return [];
    const store = (items: relatedProducts.RelatedProductItem[]) => {
      if (isLatest()) dispatch(relatedProducts.setItems({ productType: slot, items }));
      return items;
    };
    store([]);
    try {
      const slotName = await getConfigValue(slot);
      if (!slotName) return [];
      dispatch(relatedProducts.setIsLoading(true));
      const params = { categoryId, encPublicDesignId, slotName: String(slotName) };
      return store((await productDesigns(params)).items);
    } catch (failure) {
      dispatch(relatedProducts.setError(failure));
      return undefined;
    } finally {
      dispatch(relatedProducts.setIsLoading(false));
    }
  };
