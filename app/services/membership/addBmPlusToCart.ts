import {
  BmPlusType,
  bmPlusAddSetData,
  bmPlusAddSetError,
  bmPlusAddSetIsLoading,
} from '../../state/bmPlus';
import { bmPlusTypeSelector } from '../../state/bmPlusSelectors';
import { setCartRefreshing } from '../../state/cart';
import type { AppThunk } from '../../state/types';
import { cartGet } from '../cart/cartGet';
import { fetchBmPlusDetails } from './fetchBmPlusDetails';
import { bmPlusCartAddRequest, plusAccountAddRequest } from './membershipRequests';
import { refreshBmPlusStatus } from './refreshBmPlusStatus';

/**
 * Puts the membership into the basket, the way in which it is sold here. Never fails; says whether
 * it is there.
 */
export const addBmPlusToCart = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  dispatch(bmPlusAddSetIsLoading(true));
  dispatch(setCartRefreshing(true));
  try {
    if (bmPlusTypeSelector(getState()) === BmPlusType.ONE_TIME_PAYMENT) {
      dispatch(bmPlusAddSetData(await plusAccountAddRequest()));
      await dispatch(refreshBmPlusStatus());
    } else {
      dispatch(bmPlusAddSetData(await bmPlusCartAddRequest()));
      await dispatch(fetchBmPlusDetails(true));
    }
    dispatch(cartGet());
    return true;
  } catch (error) {
    dispatch(bmPlusAddSetError(error));
    return false;
  } finally {
    dispatch(setCartRefreshing(false));
    dispatch(bmPlusAddSetIsLoading(false));
  }
};
