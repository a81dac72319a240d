/*
 * Renders the tile with a store and reads its text as the customer would. The price cases go
 * through the whole text of the tile, the last test through the heart, the favourites and the
 * toast.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { openShopWith } from '../services/testing/openShopWith';
import { cartSetData } from '../state/cart';
import { FavouriteProductTile, type TileProduct } from './FavouriteProductTile';

/**
 * The base product has neither SKU nor price, so a test sees a heart or a price only if it asks
 * for one.
 */
function show(product: Partial<TileProduct>) {
  const { store } = openShopWith({});
  // Without a currency in the cart the tile would leave out its prices.
  store.dispatch(cartSetData({ currency: 'DKK' }));
  const press = jest.fn();
  const base = { productId: 1, productTypeId: 54, categoryId: 318, previewUrl: 'https://a.test/a' };
  const { container } = render(
    <Provider store={store}>
      <FavouriteProductTile
        product={{ ...base, ...product }}
        addToFavouritesEnabled
        onPress={press}
      />
    </Provider>,
  );
  return { store, press, text: container.textContent };
}

// A price above or equal to the initial one counts as no discount, and 19.99 of 29.99 is rounded
// to 33%.
test.each([
  [15, 20, '25% OFFFrom: 20,00 kr 15,00 kr'],
  [19.99, 29.99, '33% OFFFrom: 29,99 kr 19,99 kr'],
  [25, 20, 'From: 25,00 kr'],
  [20, 20, 'From: 20,00 kr'],
  [undefined, undefined, ''],
])('%p instead of %p reads "%s"', (price, priceInitial, expected) => {
  expect(show({ price, priceInitial }).text).toBe(expected);
});

test('wallpaper is priced by its area', () => {
  const wallpaper = { productTypeId: 177, price: 16, priceInitial: 20 };
  expect(show(wallpaper).text).toMatch(/16,00 kr \/m²$/);
});

test('the heart marks the product and doesn’t open it; without a SKU there is none', () => {
  const { store, press } = show({ sku: 'lake', name: 'Lake' });
  fireEvent.click(screen.getByRole('checkbox', { name: 'Favourites: Lake' }));
  expect(screen.getByRole('checkbox').getAttribute('aria-checked')).toBe('true');
  expect(store.getState().favouritesList.products).toMatchObject([{ sku: 'lake' }]);
  expect(store.getState().globalTemporary.toastParams).toMatchObject({ type: 'success' });
  expect(press).not.toHaveBeenCalled();

  // The first tile is still in the document, so the one checkbox found is its own.
  show({ name: 'Plain' });
  expect(screen.getAllByRole('checkbox')).toHaveLength(1);
});
