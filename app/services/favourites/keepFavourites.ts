/*
 * Carries unsent marks over from one login of a customer to the next. At logout they are written
 * to the phone's key store under the customer's id, and after a login they are merged into the
 * list and the entry is removed. `putFavouritesAway` must run while the customer and the list are
 * still in the state.
 */
import { keyStore } from '../../platform/keyStore';
import {
  type FavouriteProduct,
  favouritesSelector,
  setFavouritesData,
} from '../../state/favouritesList';
import type { AppThunk } from '../../state/types';
import type { LoginEnd } from '../login/hooks';
import { isOnServer } from './refreshFavourites';

const keyOf = (customerId: number) => `favourites-${customerId}`;

/** As a customer's login ends: marks that the shop has not got wait here for their next login. */
export const putFavouritesAway =
  ({ isAccountGone, isOtherTab }: LoginEnd): AppThunk<Promise<void>> =>
  async (_dispatch, getState) => {
    const { customerId } = getState().user.user;
    if (!customerId || isOtherTab) return;
    const unsent = favouritesSelector(getState()).filter((product) => !isOnServer(product));
    // With nothing unsent an existing entry is left as it is; otherwise the new one replaces it.
    if (isAccountGone) await keyStore.remove(keyOf(customerId));
    else if (unsent.length > 0) await keyStore.set(keyOf(customerId), JSON.stringify(unsent));
  };

/** `refreshFavourites` sends them. */
export const bringFavouritesBack = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { customerId } = getState().user.user;
  const kept = customerId && (await keyStore.get(keyOf(customerId)).catch(() => null));
  // The customer may have changed while the store was being read.
  if (!kept || getState().user.user.customerId !== customerId) return;
  const products = favouritesSelector(getState());
  const isNew = ({ sku }: FavouriteProduct) => !products.some((product) => product.sku === sku);
  const back = (JSON.parse(kept) as FavouriteProduct[]).filter(isNew);
  dispatch(setFavouritesData({ products: [...products, ...back] }));
  // Removed after the marks are in the list, so that a break in between does not lose them.
  await keyStore.remove(keyOf(customerId)).catch(() => {});
};
