/*
 * Checks that prices reach the clip arts of a category and of its subcategories, and that one
 * without a price stays in the list.
 */
import { openShopWith } from '../../testing/openShopWith';
import { fetchClipArtsWithPrices } from './clipArtRequests';

afterEach(() => jest.restoreAllMocks());

test('clip arts come with their prices, also those one level down', async () => {
  const clipArt = (clipArtId: number) => ({ clipArtId, imageUrl: '', productId: clipArtId });
  const sub = { clipArtCategoryId: 2, clipArts: [clipArt(12), clipArt(13)] };
  const shop = openShopWith({
    clipArts: () => ({
      category: { clipArtCategoryId: 1, clipArts: [clipArt(11)], subCategories: [sub] },
    }),
    // Each price equals its product id, so a price on the wrong clip art would show; 13 gets none.
    productPriceList: ({ json }) => ({
      products: (json.productIds as number[])
        .filter((id) => id !== 13)
        .map((productId) => ({ productId, prices: [{ q: 1, p: productId }] })),
    }),
  });
  const { category } = (await fetchClipArtsWithPrices({ query: 'star' }, 806))!;
  const prices = (list = category?.clipArts) => list?.map(({ price }) => price?.p);
  expect(prices()).toEqual([11]);
  expect(prices(category?.subCategories?.[0]?.clipArts)).toEqual([12, undefined]);
  // The category 806 serves the prices only and stays out of the clip art query.
  expect(shop.asked('clipArts')[0]?.query).toEqual({ query: 'star' });
});
