/*
 * Gives the shop a last chance to hear of unsent marks and waits for removals under way. Marks
 * that arrive are flagged as known, so `putFavouritesAway` afterwards stores just the rest.
 */
import { favouritesSelector, setFavouritesData } from '../../state/favouritesList';
import type { AppThunk } from '../../state/types';
import { userSelectors } from '../../state/userSelectors';
import { addFavourite } from './favouriteRequests';
import { inTurn } from './inTurn';
import { isOnServer } from './refreshFavourites';
import { removals } from './removeFavourite';

/** Before a customer logs out: the marks that only this phone knows, and those that are just coming off. */
export const sendFavourites = (): AppThunk<Promise<unknown>> => async (dispatch, getState) => {
  if (!userSelectors.isLogged(getState())) return;
  const unsent = favouritesSelector(getState()).filter((product) => !isOnServer(product));
  const sent = unsent.map(async ({ sku }) => {
    await inTurn(sku, () => addFavourite(sku));
    // The list is read again after the wait, since it may have changed. An id of -1 makes
    // `isOnServer` true.
    const products = favouritesSelector(getState()).map((product) =>
      product.sku === sku ? { ...product, favouriteId: -1 } : product,
    );
    dispatch(setFavouritesData({ products }));
  });
  // A failed request does not reject the whole, so a logout can go on.
  return Promise.allSettled([...sent, ...removals.values()]);
};
