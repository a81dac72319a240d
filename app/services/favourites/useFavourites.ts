/*
 * Gives a component the favourites, a check by SKU and a toggle bound to the store. The toggle
 * returns whether the product is a favourite now, and the component follows changes to the list.
 */
import { type FavouriteProduct, favouritesSelector } from '../../state/favouritesList';
import { useDispatch, useSelector } from '../../state/hooks';
import { triggerFavourite } from './triggerFavourite';

/** The hearts of a screen. */
export function useFavourites() {
  const dispatch = useDispatch();
  const favourites = useSelector(favouritesSelector);
  const isFavourite = (sku: string) => favourites.some((product) => product.sku === sku);
  return {
    favourites,
    isFavourite,
    triggerFavourite: (product: FavouriteProduct) => dispatch(triggerFavourite(product)),
  };
}
