import {
  type FavouriteProduct,
  favouritesSelector,
  setFavouritesData,
} from '../../state/favouritesList';
import type { AppThunk } from '../../state/types';
import { userSelectors } from '../../state/userSelectors';
import { addFavourite, getFavourites } from './favouriteRequests';
import { inTurn } from './inTurn';
import { removals } from './removeFavourite';

const skusOf = (products: readonly FavouriteProduct[]) => new Set(products.map(({ sku }) => sku));

/**
 * Brings the phone's favourites and the shop's together. Guests keep theirs on the phone only.
 * Never fails: without an answer the list stays as it is, and false comes back.
 */
export const refreshFavourites = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const customerId = userSelectors.getCustomerId(getState());
  if (!userSelectors.isLogged(getState())) return true;
  dispatch(setFavouritesData({ isLoading: true }));
  const before = skusOf(favouritesSelector(getState()));
  const leaving = new Set(removals.keys());
  try {
    const { favourites = [] } = (await getFavourites()) ?? {};
    // Another customer may have come meanwhile.
    if (customerId !== userSelectors.getCustomerId(getState())) return false;
    const products = favouritesSelector(getState());
    const held = skusOf(products);
    const onServer = new Map(
      favourites
        .filter(({ sku }) => !leaving.has(sku) && !removals.has(sku))
        .map(({ sku, favouriteId = -1, product }): [string, FavouriteProduct] => [
          sku,
          { ...product, sku, favouriteId },
        ]),
    );

    // Marks that only the phone knows are sent; marks that were removed elsewhere go.
    const kept = products
      .map((product) => (isOnServer(product) ? product : (onServer.get(product.sku) ?? product)))
      .filter((product) => !isOnServer(product) || onServer.has(product.sku));
    for (const product of kept) {
      if (!isOnServer(product)) dispatch(send(product.sku));
    }
    // What the customer took off the list in the meantime is still in the answer.
    const added = [...onServer.values()].filter(({ sku }) => !held.has(sku) && !before.has(sku));
    dispatch(setFavouritesData({ products: [...kept, ...added.reverse()] }));
    return true;
  } catch {
    // The next visit tries again.
    return false;
  } finally {
    dispatch(setFavouritesData({ isLoading: false }));
  }
};

/** A mark that does not arrive goes next time. */
const send =
  (sku: string): AppThunk =>
  (_dispatch, getState) => {
    const isMarked = () => favouritesSelector(getState()).some((product) => product.sku === sku);
    inTurn(sku, async () => isMarked() && addFavourite(sku)).catch(() => {});
  };

export const isOnServer = ({ favouriteId }: FavouriteProduct) =>
  favouriteId !== undefined && favouriteId !== null;
