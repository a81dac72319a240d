import type { FavouriteProduct } from '../../state/favouritesList';
import { apiRequest } from '../api/apiRequest';
import { endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';
import { postShopData } from '../api/shopData';

interface ServerFavourite {
  sku: string;
  favouriteId?: number;
  product: FavouriteProduct;
}

export const getFavourites = () =>
  apiRequest<{ favourites?: ServerFavourite[] }>(
    getFullUrl(endpoints.favouriteList),
    {},
    {
      method: 'POST',
      resultKey: 'data',
      maxAttempts: 3,
      // What the answer leaves out is taken off the phone's list.
      checkStatus: true,
    },
  );

// Both answer without data: only the status tells whether it worked.
export const addFavourite = (sku: string) =>
  postShopData('favouriteAdd', { sku }, 3, undefined, true);
export const deleteFavourite = (sku: string) =>
  postShopData('favouriteDelete', { sku }, 3, undefined, true);
