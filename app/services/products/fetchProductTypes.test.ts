/*
 * Runs the loading of product types against a pretend shop that first fails and then answers, and
 * checks the store, the number of requests and the resulting classification.
 */
import { keyStore } from '../../platform/keyStore';
import { ProductType } from '../../products/ProductType';
import { productTypeSelectorStatic, setProductTypes } from '../../products/productTypeTiers';
import { openShopWith } from '../testing/openShopWith';
import { fetchProductTypes } from './fetchProductTypes';

beforeEach(() => jest.useFakeTimers());
// The types and the stored answers outlive a test, so both are emptied.
afterEach(async () => {
  jest.useRealTimers();
  jest.restoreAllMocks();
  setProductTypes([]);
  await keyStore.removeMany(await keyStore.keys());
});

test('the shop’s types are loaded once at a time, and again after a failure', async () => {
  let isDown = true;
  const shop = openShopWith({
    productTypes: () => {
      if (isDown) throw new TypeError('Network request failed');
      return { productTypes: [{ productTypeId: 96, tier: 'birth_poster' }] };
    },
  });
  const load = async () => {
    const work = shop.store.dispatch(fetchProductTypes());
    // Timers run before the work is awaited, since a wait inside it would never end under fake
    // ones.
    await jest.runAllTimersAsync();
    await work;
  };
  await load();
  expect(shop.store.getState().productTypes).toEqual({ isLoading: false });
  // A failed load may ask several times, so its requests are counted as the base.
  const asked = shop.asked('productTypes').length;

  isDown = false;
  await Promise.all([load(), load()]);
  expect(shop.asked('productTypes')).toHaveLength(asked + 1);
  expect(productTypeSelectorStatic(96)).toBe(ProductType.BirthPoster);
});
