import { isAddingBmPlusToBasketSelector, isBmPlusInTheBasketSelector } from './bmPlusSelectors';
import { isCartNotReady } from './cart';
import { getItemBeingAddedToBasket } from './crossSell';
import type { RootState } from './types';
import { notUploadedImagesCount } from './uploadSelectors';

/**
 * Nobody can pay yet: the basket is changing, the order has not all that it gets by itself, or photos
 * are on their way; a membership needs none.
 */
export const isOrderNotReady = (state: RootState) =>
  state.cart.isFetching ||
  state.cart.isOutdated ||
  state.cart.isBeingSetUp ||
  isAddingBmPlusToBasketSelector(state) ||
  Boolean(getItemBeingAddedToBasket(state)) ||
  (!isBmPlusInTheBasketSelector(state) &&
    (isCartNotReady(state.cart) || notUploadedImagesCount(state) > 0));
