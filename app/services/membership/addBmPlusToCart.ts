import {
  BmPlusType,
  bmPlusAddSetData,
  bmPlusAddSetError,
  bmPlusAddSetIsLoading,
} from '../../state/bmPlus';
import {
  bmPlusIsInTheCart,
  bmPlusTypeSelector,
  isBmPlusInTheBasketSelector,
} from '../../state/bmPlusSelectors';
import { setCartRefreshing } from '../../state/cart';
import type { AppThunk } from '../../state/types';
import { alertFailedAdd } from '../cart/alertFailedAdd';
import { cartGet } from '../cart/cartGet';
import { changeCart } from '../cart/changeCart';
import { fetchBmPlusDetails } from './fetchBmPlusDetails';
import { bmPlusCartAddRequest, plusAccountAddRequest } from './membershipRequests';
import { refreshBmPlusStatus } from './refreshBmPlusStatus';

/**
 * Puts the membership into the basket, the way in which it is sold here. Never fails; tells the
 * customer what went wrong, and the caller whether it is there.
 */
export const addBmPlusToCart = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const isOneTime = bmPlusTypeSelector(getState()) === BmPlusType.ONE_TIME_PAYMENT;
  dispatch(bmPlusAddSetIsLoading(true));
  dispatch(setCartRefreshing(true));
  try {
    const add = isOneTime ? plusAccountAddRequest : bmPlusCartAddRequest;
    const { data, error } = await dispatch(
      changeCart<{ data?: unknown; error?: { code?: string } }>(() =>
        add().then(
          (data) => ({ data }),
          (error) => ({ error }),
        ),
      ),
    );
    const fetched = dispatch(cartGet());
    if (isOneTime) await dispatch(refreshBmPlusStatus());
    else await dispatch(fetchBmPlusDetails(true));
    if (!error) {
      dispatch(bmPlusAddSetData(data));
      return true;
    }
    // Where only the answer got lost, it is there all the same.
    await fetched;
    const isThere = isOneTime ? isBmPlusInTheBasketSelector : bmPlusIsInTheCart;
    if (isThere(getState())) return true;
    dispatch(bmPlusAddSetError(error));
    alertFailedAdd(error);
    return false;
  } finally {
    dispatch(setCartRefreshing(false));
    dispatch(bmPlusAddSetIsLoading(false));
  }
};
