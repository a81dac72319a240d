/*
 * Joins the favourites in the store with prices fetched for the current country and currency, and
 * returns them in reverse order of storage.
 */
import { useMemo } from 'react';
import { useShopAnswer } from '../../components/useShopAnswer';
import { useKept } from '../../helpers/useKept';
import { getCountry } from '../../localisation/locale';
import { withPrices } from '../../services/prices/productPrices';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import { type FavouriteProduct, favouritesSelector } from '../../state/favouritesList';
import { useSelector } from '../../state/hooks';

interface Prices {
  /** Where they hold. */
  place: string;
  bySku: ReadonlyMap<string, Pick<FavouriteProduct, 'price' | 'priceInitial'>>;
}

/**
 * The customer's favourites, the newest first. They are there at once; their prices follow, and those that
 * are known stay while they are asked for anew.
 */
export function useShownFavourites() {
  const favourites = useSelector(favouritesSelector);
  const place = `${getCountry()} ${useSelector(cartCurrencySelector)}`;

  // The joined skus make the question change with the list; an empty list gives a null key.
  const skus = favourites.map(({ sku }) => sku).join(' ');
  const { result } = useShopAnswer(skus ? `${place} ${skus}` : null, async (): Promise<Prices> => {
    const priced = await withPrices(favourites);
    return { place, bySku: new Map(priced.map((product) => [product.sku, product])) };
  });
  const latest = useKept(result, () => !!result);
  // Prices from another country or currency are ignored, so the products then stand without a
  // price until the new answer.
  const known = latest?.place === place ? latest.bySku : undefined;

  return useMemo(
    () =>
      favourites
        .map((product) => {
          // A sku that has no known price gets undefined for both fields, which also hides any
          // stored price.
          const { price, priceInitial } = known?.get(product.sku) ?? {};
          return { ...product, price, priceInitial };
        })
        .reverse(),
    [favourites, known],
  );
}
