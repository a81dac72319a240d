/*
 * Checks how price lists are requested, cached and read, what extra pages add to a photo book, and
 * how the delivery price of one item is found. Each test has a fake shop with fixed answers, and
 * some also check what it was asked.
 */
import { keyStore } from '../../platform/keyStore';
import type { PriceRow } from '../../products/PriceList';
import { openShopWith } from '../testing/openShopWith';
import { getPriceList, getPriceLists, getProductPrice } from './priceLists';
import { getShipmentPrice } from './shipmentPrices';

// The delivery cases below all send the same request and so share a cache key; an answer kept from
// one would serve the next.
afterEach(async () => {
  jest.restoreAllMocks();
  await keyStore.removeMany(await keyStore.keys());
});

/**
 * `pi` and `p` are for the whole quantity, `ipi` and `ip` for one item: row(2) has 40, 32, 20 and
 * 16.
 */
const row = (q: number, more: Partial<PriceRow> = {}): PriceRow => ({
  q,
  pi: 20 * q,
  p: 16 * q,
  ipi: 20,
  ip: 16,
  ...more,
});

const sells = (product: object) =>
  openShopWith({ productPriceList: () => ({ products: [product] }) });

test('the same products in any order share an answer; a design’s id always asks', async () => {
  const shop = openShopWith({
    productPriceList: ({ json }) => ({
      products: (json.productIds as number[]).map((productId) => ({
        productId,
        prices: [{ ...row(1), internal: 'x' }, row(5, { d: 1 })],
      })),
    }),
  });
  // Frozen, so sorting the caller's own list in place would throw.
  const ids = Object.freeze([25, 100, 25]);
  const list = await getPriceLists(5, ids);
  await getPriceLists(5, [100, 25]);
  // The ids are sorted as text, which puts 100 before 25.
  expect(shop.asked('productPriceList').map(({ json }) => json)).toEqual([
    { categoryId: 5, productIds: [100, 25] },
  ]);
  expect(list?.[0]?.prices[0]).toEqual(row(1));
  // The row marked `d` becomes the default, though it isn't the first.
  expect(list?.[0]?.defaultPrice).toEqual(row(5, { d: 1 }));
  expect(getProductPrice(list, 25)?.q).toBe(1);
  expect(getProductPrice(list, 25, 10)).toBeUndefined();

  await getPriceLists(5, [25], 'secret');
  await getPriceLists(5, [25], 'secret');
  await getPriceLists(5, [25], undefined, false);
  // One request for the two cached calls, two with a design's id, and one with the cache turned
  // off.
  expect(shop.asked('productPriceList')).toHaveLength(4);
  expect(await getPriceLists(5, [])).toBeUndefined();
});

// [product type, included pages, pages, extra units]
test.each([
  [80, 24, 40, 6],
  [80, 24, 20, 0],
  [79, 24, 29, 0.5],
  [106, 20, 26, 3],
  [52, 0, 40, 0],
])('type %i with %i pages included and %i pages: %p extra units', async (...testCase) => {
  // Type 80 with 40 pages has (40 - 24 - 4) / 2 = 6 units, the 4 being cover pages. Type 106 has
  // no such deduction: (26 - 20) / 2 = 3. Too few pages give 0, never less.
  const [productTypeId, minCountPages, pages, units] = testCase;
  sells({ productId: 1, minCountPages, prices: [row(2, { appi: 1.5, app: 1.2 }), row(3)] });
  const product = await getPriceList({
    categoryId: 5,
    productId: 1,
    productTypeId,
    pageCount: pages,
  });
  // The factor 2 is the row's quantity. For 6 units `pi` is 40 + 2 * 6 * 1.5 = 58, while `ipi`,
  // for one item, is 20 + 9 = 29.
  const expected = {
    pi: 40 + 2 * units * 1.5,
    p: 32 + 2 * units * 1.2,
    ipi: 20 + units * 1.5,
    ip: 16 + units * 1.2,
  };
  expect(product?.prices[0]).toMatchObject(expected);
  expect(product?.defaultPrice).toMatchObject(expected);
  expect(product?.prices[1]).toEqual(row(3));
});

test('a product without prices has no list', async () => {
  sells({ productId: 2 });
  const product = { categoryId: 5, productId: 2, productTypeId: 52 };
  expect(await getPriceList(product)).toBeUndefined();
});

test.each([
  [{ products: [{ prices: [{ q: 1, p: 4.5 }] }] }, { shipmentPriceWithDiscount: 4.5 }],
  [{ products: [{ prices: [{ q: 2, p: 4.5 }] }] }, undefined],
  [{ products: [] }, undefined],
])('delivery of one item by %j', async (answer, expected) => {
  const shop = openShopWith({ categoryShipmentPriceList: () => answer });
  expect(await getShipmentPrice({ categoryId: 5, shipmentCountryId: 'BE', productId: 9 })).toEqual(
    expected,
  );
  expect(shop.asked('categoryShipmentPriceList')[0]?.json).toEqual({
    categoryId: 5,
    shipmentCountryId: 'BE',
    features: 'freeShippingWhenOptIn',
    productIds: [9],
    showNextPrice: false,
  });
});
