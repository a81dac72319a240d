import {
  type FavouriteProduct,
  favouritesSelector,
  setFavouritesData,
} from '../../state/favouritesList';
import { setToastParams } from '../../state/globalTemporary';
import type { AppThunk } from '../../state/types';
import { userSelectors } from '../../state/userSelectors';
import { describeFailure } from '../api/describeFailure';
import { deleteFavourite } from './favouriteRequests';
import { inTurn } from './inTurn';

/** What the shop is just taking off its list, by SKU. Its answers may still have it. */
export const removals = new Map<string, Promise<unknown>>();

/**
 * Takes a mark off the shop's list, too. One that stays there comes back to its place `before`, and the
 * customer is told.
 */
export const removeFavourite =
  (product: FavouriteProduct, before: readonly FavouriteProduct[]): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { sku } = product;
    const customerId = userSelectors.getCustomerId(getState());
    const isHere = () => customerId === userSelectors.getCustomerId(getState());
    const removal = inTurn(sku, async () => isHere() && deleteFavourite(sku));
    removals.set(sku, removal);
    try {
      await removal;
    } catch (failure) {
      if (!isHere()) return;
      const products = favouritesSelector(getState());
      if (products.some((other) => other.sku === sku)) return;
      // Others may have gone meanwhile, and come back, too.
      const followers = new Set(before.slice(before.indexOf(product) + 1).map((next) => next.sku));
      const next = products.findIndex((other) => followers.has(other.sku));
      const index = next < 0 ? products.length : next;
      dispatch(
        setFavouritesData({
          products: [...products.slice(0, index), product, ...products.slice(index)],
        }),
      );
      dispatch(setToastParams({ type: 'error', text: describeFailure(failure) }));
    } finally {
      if (removals.get(sku) === removal) removals.delete(sku);
    }
  };
