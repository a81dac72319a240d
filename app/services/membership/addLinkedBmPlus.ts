import {
  bmPlusDescriptionsPriceSelector,
  bmPlusIsInTheCart,
  bmPlusTypeSelector,
  isBmPlusInTheBasketSelector,
  isBmPlusSubscribedSelector,
} from '../../state/bmPlusSelectors';
import { setBmPlusAddLink } from '../../state/global';
import { isShippingTotalAtMost } from '../../state/isShippingTotalAtMost';
import type { AppThunk } from '../../state/types';
import { addBmPlusToCart } from './addBmPlusToCart';
import { fetchBmPlusDetails } from './fetchBmPlusDetails';

/**
 * A link opened the app that puts the membership into the basket: does so for whoever lacks it, once.
 * Says whether it was added.
 */
export const addLinkedBmPlus = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  dispatch(setBmPlusAddLink(false));
  // The app may have only just started.
  if (bmPlusTypeSelector(getState()) === undefined) await dispatch(fetchBmPlusDetails(true));
  const state = getState();
  const isWanted =
    !bmPlusIsInTheCart(state) &&
    !isBmPlusInTheBasketSelector(state) &&
    !isBmPlusSubscribedSelector(state) &&
    isShippingTotalAtMost(state.cart, bmPlusDescriptionsPriceSelector(state));
  if (!isWanted) return false;
  const answer = await dispatch(addBmPlusToCart());
  return Boolean(answer && !answer.error);
};
