/*
 * Checks how the price of a product is built up from its own rows and those of chosen finishes,
 * frames and extra products. The first two tests read one fixed price bundle, which the code must
 * not change, because every case shares it. The last one runs the loading of such a bundle against
 * a stubbed shop and looks at what was asked and in which order the products come back.
 */
import type { CatalogueDesign } from '../../products/CatalogueDesign';
import { openShopWith } from '../testing/openShopWith';
import { getEndPrice, getEndPrices, getPrices, type PricesBundle } from './cataloguePrices';

afterEach(() => jest.restoreAllMocks());

const price = (q: number, amount: number) => ({
  q,
  pi: amount * q,
  p: amount * q,
  ipi: amount,
  ip: amount,
});
/**
 * Product 1's default row is the one for 10, not the first of its list. Trims have no row for 25
 * and foils only one for 10, so some quantities get no surcharge.
 */
const prices: PricesBundle = {
  product: [
    { productId: 1, prices: [price(1, 4), price(10, 3), price(25, 2)], defaultPrice: price(10, 3) },
    { productId: 2, prices: [price(1, 100)], defaultPrice: price(1, 100) },
  ],
  upsell: [
    {
      productId: 1,
      trims: [{ id: 2, prices: [price(1, 0.5), price(10, 0.25)] }],
      spotFinishes: [{ id: 3, prices: [price(10, 1)] }],
      posterBindings: [{ id: 9, prices: [price(1, 20)] }],
    },
  ],
};

const ALL = { spotFinishId: 3, trimId: 2, bindingProductId: 9 };

test.each([
  ['a trim', getEndPrices(prices, 1, { trimId: '2' }), [4.5, 3.25, 2]],
  [
    'a foil and a frame',
    getEndPrices(prices, '1', { spotFinishId: 3, bindingProductId: 9 }),
    [24, 4, 2],
  ],
  [
    'a product ordered along',
    getEndPrices(prices, 1, { bindingProductId: 0, extraProductIds: [2, 2] }),
    [104, 3, 2],
  ],
  ['nothing to choose from', getEndPrices(prices, 2, ALL), [100]],
  ['no price', getEndPrices(prices, 3), []],
])('prices with %s', (_, rows, expected) => {
  // A trim gives 4 + 0.5, 3 + 0.25 and a bare 2. Product 2 is named twice as an extra but counts
  // once: 4 + 100.
  expect(rows.map(({ ip }) => ip)).toEqual(expected);
});

test('the first price counts the choices, and the price list stays as it is', () => {
  // Per piece 3 + 1 + 0.25 = 4.25, and for all ten 30 + 10 + 2.5 = 42.5.
  expect(getEndPrice(prices, 1, { spotFinishId: 3, trimId: 2 })).toMatchObject({
    q: 10,
    ip: 4.25,
    p: 42.5,
  });
  expect(getEndPrice(prices, 2, ALL)).toEqual(price(1, 100));
  expect(getEndPrice(prices, 3)).toBeNull();
  expect(prices.product[0]?.defaultPrice).toEqual(price(10, 3));
});

test('a category is priced with its posters’ own add-ons and the products shown along', async () => {
  const shop = openShopWith({
    productPriceList: ({ json }) => ({
      products: (json.productIds as number[]).map((productId) => ({ productId, prices: [] })),
    }),
    designPublicUpsellList: () => ({ products: [{ productId: 1 }] }),
  });
  const poster: CatalogueDesign = {
    designId: 1,
    productId: 1,
    productTypeId: 84,
    previewId: '',
    spotFinishes: [],
  };
  // Frozen, so that adding the designs' ids to the caller's own list would throw.
  const ids = Object.freeze([8]);
  const bundle = await getPrices([[poster]], 5, {
    isPublicDesignUpsell: true,
    productIds: ids,
    groupedProducts: [6, 7, 6].map((categoryId, index) => ({ categoryId, productId: 20 + index })),
  });
  // Grouped products follow by category in order of first appearance: 20 and 22 from category 6,
  // then 21 from 7.
  expect(bundle.product.map(({ productId }) => productId)).toEqual([1, 8, 20, 22, 21]);
  expect(bundle.upsell).toEqual([{ productId: 1 }]);
  expect(shop.asked('designPublicUpsellList')[0]?.json.encPublicDesignIds).toEqual([1]);
});
