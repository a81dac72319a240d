import { setFavouritesData } from '../../state/favouritesList';
import type { AppThunk } from '../../state/types';
import { userSelectors } from '../../state/userSelectors';

/** As a customer's login ends. What a guest marked waits on the phone for whoever logs in. */
export const forgetFavourites = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (userSelectors.isLogged(getState())) dispatch(setFavouritesData({ products: [] }));
};
