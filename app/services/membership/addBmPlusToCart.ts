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
import type { CartAnswer } from '../cart/cartRequest';
import { changeCart } from '../cart/changeCart';
import { fetchBmPlusDetails } from './fetchBmPlusDetails';
import { bmPlusCartAddRequest, plusAccountAddRequest } from './membershipRequests';
import { refreshBmPlusStatus } from './refreshBmPlusStatus';

/**
 * Puts the membership into the basket, the way in which it is sold here. What went wrong has been told:
 * not every caller waits.
 */
export const addBmPlusToCart = (): AppThunk<Promise<CartAnswer>> => async (dispatch, getState) => {
  const isOneTime = bmPlusTypeSelector(getState()) === BmPlusType.ONE_TIME_PAYMENT;
  dispatch(bmPlusAddSetIsLoading(true));
  dispatch(setCartRefreshing(true));
  try {
    const add = isOneTime ? plusAccountAddRequest : bmPlusCartAddRequest;
    const { data, error } = (await dispatch(
      changeCart<CartAnswer<{ data?: unknown }>>(async () => ({ data: await add() })),
    ))!;
    const fetched = dispatch(cartGet());
    if (isOneTime) await dispatch(refreshBmPlusStatus());
    else await dispatch(fetchBmPlusDetails(true));
    if (!error) {
      dispatch(bmPlusAddSetData(data));
      return {};
    }
    // Where only the answer got lost, it is there all the same.
    await fetched;
    const isThere = isOneTime ? isBmPlusInTheBasketSelector : bmPlusIsInTheCart;
    if (isThere(getState())) return {};
    dispatch(bmPlusAddSetError(error));
    alertFailedAdd(error);
    return { error };
  } finally {
    dispatch(setCartRefreshing(false));
    dispatch(bmPlusAddSetIsLoading(false));
  }
};
