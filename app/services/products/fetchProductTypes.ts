import { cacheGet } from '../../cache/expiringCache';
import { HOUR } from '../../cache/timeUnits';
import { getLocale } from '../../localisation/locale';
import { type ProductTypeEntry, setStaticProductTypes } from '../../products/productTypeTiers';
import * as productTypes from '../../state/productTypes';
import { isLoading, setProductTypes } from '../../state/productTypes';
import type { AppThunk } from '../../state/types';
import { getShopData } from '../api/shopData';

export const getProductTypes = () =>
  getShopData<{ productTypes: ProductTypeEntry[] }>('productTypes', { locale: getLocale() }, 3);

/** Loads the shop's classification of its products. Without it the app's own lists decide. */
export const fetchProductTypes = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (isLoading(getState())) return;
  dispatch(productTypes.setIsLoading({ isLoading: true }));
  try {
    const answer = await cacheGet(`product_types-${getLocale()}-live`, HOUR, getProductTypes);
    // Whoever draws because of the action already classifies by the new list.
    setStaticProductTypes(answer.productTypes);
    dispatch(setProductTypes(answer));
  } catch {
    // The next start asks again.
  } finally {
    dispatch(productTypes.setIsLoading({ isLoading: false }));
  }
};
