/*
 * Toggles a mark in the store at once and lets the shop catch up in the background. A new mark is
 * sent by `refreshFavourites`, which finds it in the list as one without an id; a mark taken off
 * goes through `removeFavourite`, which puts it back if the shop fails.
 */
import { getLocale } from '../../localisation/locale';
import { cartStateSelector } from '../../state/cart';
import {
  type FavouriteProduct,
  favouritesSelector,
  setFavouritesData,
} from '../../state/favouritesList';
import type { AppThunk } from '../../state/types';
import { userSelectors } from '../../state/userSelectors';
import { appsFlyerEvents, appsFlyerTrackEvent } from '../attribution/appsFlyerTrackEvent';
import { getCategory } from '../catalogue/categories';
import { trackEvent } from '../marketing/marketing';
import { getPriceList } from '../prices/priceLists';
import { refreshFavourites } from './refreshFavourites';
import { removeFavourite } from './removeFavourite';

/** "enGB123" for product "12_3" */
export const favouriteAnalyticsProductId = (productId: string) =>
  `${getLocale()}${productId}`.replace('_', '').replace('-', '');

/**
 * The category and prices are awaited first, so if either lookup rejects, neither event is sent.
 */
async function reportAdded(product: FavouriteProduct, currency: string) {
  const { categoryId, productId, productTypeId, encryptedDesignId } = product;
  const category = await getCategory(categoryId);
  const prices = await getPriceList({ categoryId, productId, productTypeId });
  trackEvent(
    'add_to_favorite',
    { product_id: favouriteAnalyticsProductId(String(productId)) },
    false,
  );
  appsFlyerTrackEvent(appsFlyerEvents.ADD_TO_WISHLIST, {
    af_price: prices?.defaultPrice?.p,
    af_content_id: encryptedDesignId || String(productId),
    af_content_type: category?.dbName,
    af_currency: currency,
  });
}

/** Marks a product as a favourite, or takes the mark off. True when it is one now. */
export const triggerFavourite =
  (product: FavouriteProduct): AppThunk<boolean> =>
  (dispatch, getState) => {
    const products = favouritesSelector(getState());
    const others = products.filter(({ sku }) => sku !== product.sku);
    const isAdded = others.length === products.length;
    // Must come before `refreshFavourites`, which reads the list to see what to send.
    dispatch(
      setFavouritesData({ products: isAdded ? [...products, product] : others, isLoading: false }),
    );
    if (isAdded) {
      dispatch(refreshFavourites());
      // The currency is read now, before the report waits for anything. A failed report does not
      // touch the mark.
      reportAdded(product, cartStateSelector(getState()).currency).catch(() => {});
    } else if (userSelectors.isLogged(getState())) {
      // The stored object is needed, not the caller's: `removeFavourite` finds its place with
      // `indexOf`, which compares by identity. A copy would give -1 and come back at the front.
      const marked = products.find(({ sku }) => sku === product.sku) as FavouriteProduct;
      dispatch(removeFavourite(marked, products));
    }
    return isAdded;
  };
