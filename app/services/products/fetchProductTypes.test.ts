import { keyStore } from '../../platform/keyStore';
import { ProductType } from '../../products/ProductType';
import { productTypeSelectorStatic, setProductTypes } from '../../products/productTypeTiers';
import { openShopWith } from '../testing/openShopWith';
import { fetchProductTypes } from './fetchProductTypes';

beforeEach(() => jest.useFakeTimers());
afterEach(async () => {
  jest.useRealTimers();
  jest.restoreAllMocks();
  setProductTypes([]);
  await keyStore.removeMany(await keyStore.keys());
});

test('the shop’s types are loaded once at a time, and asked for until they are there', async () => {
  let isDown = true;
  const shop = openShopWith({
    productTypes: () => {
      if (isDown) throw new TypeError('Network request failed');
      return { productTypes: [{ productTypeId: 96, tier: 'birth_poster' }] };
    },
  });
  shop.store.dispatch(fetchProductTypes());
  shop.store.dispatch(fetchProductTypes());
  await jest.advanceTimersByTimeAsync(20_000);
  expect(shop.store.getState().productTypes).toEqual({ isLoading: false });
  const asked = shop.asked('productTypes').length;

  isDown = false;
  await jest.advanceTimersByTimeAsync(40_000);
  expect(shop.asked('productTypes')).toHaveLength(asked + 1);
  expect(productTypeSelectorStatic(96)).toBe(ProductType.BirthPoster);
});
