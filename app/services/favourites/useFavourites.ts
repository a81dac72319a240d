import { favouritesSelector } from '../../state/favouritesList';
import { useSelector } from '../../state/hooks';
import { triggerFavourite } from './triggerFavourite';

/** The hearts of a screen. */
export function useFavourites() {
  const favourites = useSelector(favouritesSelector);
  const isFavourite = (sku: string) => favourites.some((product) => product.sku === sku);
  return { favourites, isFavourite, triggerFavourite };
}
