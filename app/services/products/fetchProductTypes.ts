import { delay } from '../../helpers/delay';
import { cacheGet } from '../../helpers/expiringCache';
import { HOUR, SECOND } from '../../helpers/timeUnits';
import { getLocale } from '../../localisation/locale';
import { type ProductTypeEntry, setProductTypes } from '../../products/productTypeTiers';
import * as productTypes from '../../state/productTypes';
import { isLoading } from '../../state/productTypes';
import type { AppThunk } from '../../state/types';
import { getShopData } from '../api/shopData';

export const getProductTypes = () =>
  getShopData<{ productTypes: ProductTypeEntry[] }>('productTypes', { locale: getLocale() }, 3);

const PAUSE = 30 * SECOND;

/** Loads the shop's classification of its products. Without it the app's own lists decide. */
export const fetchProductTypes = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (isLoading(getState())) return;
  dispatch(productTypes.setIsLoading({ isLoading: true }));
  try {
    const answer = await cacheGet(`product_types-${getLocale()}-live`, HOUR, getProductTypes);
    setProductTypes(answer.productTypes);
  } catch {
    // The app's own lists know no products that are newer than the app.
    delay(PAUSE).then(() => dispatch(fetchProductTypes()));
  } finally {
    // With this the selectors look again, and find what is new.
    dispatch(productTypes.setIsLoading({ isLoading: false }));
  }
};
