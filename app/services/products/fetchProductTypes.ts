import { HOUR, SECOND } from '../../helpers/timeUnits';
import { getLocale } from '../../localisation/locale';
import { type ProductTypeEntry, setProductTypes } from '../../products/productTypeTiers';
import * as productTypes from '../../state/productTypes';
import { isLoading } from '../../state/productTypes';
import type { AppThunk } from '../../state/types';
import { apiRequest } from '../api/apiRequest';
import { cachedAnswer } from '../api/cachedAnswer';
import { endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';

/** One question is under way at a time: another would wait for one without an answer for ever. */
const LONGEST_WAIT = 10 * SECOND;

export const getProductTypes = () =>
  apiRequest<{ productTypes: ProductTypeEntry[] }>(
    getFullUrl(endpoints.productTypes),
    { locale: getLocale() },
    { resultKey: 'data', maxAttempts: 3, timeout: LONGEST_WAIT },
  );

/**
 * Loads the shop's classification of its products, and tells whether it is there. Without it the app's
 * own lists decide.
 */
export const fetchProductTypes = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  if (isLoading(getState())) return false;
  dispatch(productTypes.setIsLoading({ isLoading: true }));
  try {
    const answer = await cachedAnswer('product_types', HOUR, getProductTypes);
    setProductTypes(answer.productTypes);
    return true;
  } catch {
    return false;
  } finally {
    // With this the selectors look again, and find what is new.
    dispatch(productTypes.setIsLoading({ isLoading: false }));
  }
};
