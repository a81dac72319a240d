import { favouritesSelector } from '../../state/favouritesList';
import type { AppThunk } from '../../state/types';
import { userSelectors } from '../../state/userSelectors';
import { addFavourite } from './favouriteRequests';
import { isOnServer } from './refreshFavourites';

/** Before a customer logs out: the marks that only this phone knows. */
export const sendFavourites = (): AppThunk<Promise<unknown>> => async (_dispatch, getState) => {
  if (!userSelectors.isLogged(getState())) return;
  const unsent = favouritesSelector(getState()).filter((product) => !isOnServer(product));
  return Promise.allSettled(unsent.map(({ sku }) => addFavourite(sku)));
};
