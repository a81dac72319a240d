import { bmPlusDescriptionsSubscriptionSelector } from '../../state/bmPlusSelectors';
import type { AppThunk } from '../../state/types';
import { cartItemRemove } from '../cart/cartItemRemove';
import { fetchBmPlusDetails } from './fetchBmPlusDetails';

/** Takes a subscription out of the basket again. Gives the basket's answer, with its error if any. */
export const removeBmPlusFromCart =
  (): AppThunk<ReturnType<ReturnType<typeof cartItemRemove>>> => async (dispatch, getState) => {
    const orderItemId = bmPlusDescriptionsSubscriptionSelector(getState())?.orderItemId;
    if (!orderItemId) return;
    // It stays on the screen until the shop has taken it out: it is no line of the list.
    const answer = await dispatch(cartItemRemove(orderItemId, true));
    await dispatch(fetchBmPlusDetails(true));
    return answer;
  };
