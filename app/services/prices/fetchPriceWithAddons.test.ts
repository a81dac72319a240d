/*
 * Checks that a product, its extras and its clip arts are added up, and that one unknown price
 * leaves no total at all. A fake shop answers from a small table of prices.
 */
import { keyStore } from '../../platform/keyStore';
import { openShopWith } from '../testing/openShopWith';
import { fetchPriceWithAddons } from './fetchPriceWithAddons';

afterEach(async () => {
  await keyStore.removeMany(await keyStore.keys());
});

/** Poster, frame, clip art; the shop knows no other product. */
const PRICES: Record<number, [p: number, pi: number]> = { 1: [20, 25], 2: [10, 10], 3: [2, 3] };

const sum = (priceDiscounted: number, priceInitial: number) => ({ priceDiscounted, priceInitial });

// The clip art listed twice counts twice: 20 + 2 + 2 = 24 and 25 + 3 + 3 = 31. Product 9 isn't in
// the table, so even the poster's known price is not returned.
test.each<[string, number[], number[], object | undefined]>([
  ['by itself', [], [], sum(20, 25)],
  ['with a frame', [2], [], sum(30, 35)],
  ['with the same clip art twice', [], [3, 3], sum(24, 31)],
  ['with a frame that has no price', [9], [3], undefined],
])('a poster %s', async (_name, extraProductIds, addonProductIds, price) => {
  const shop = openShopWith({
    productPriceList: ({ json }) => ({
      products: (json.productIds as number[]).flatMap((productId) => {
        const [p, pi] = PRICES[productId] ?? [];
        return p ? [{ productId, prices: [{ q: 1, p, pi }] }] : [];
      }),
    }),
  });
  expect(
    await fetchPriceWithAddons({
      categoryId: 318,
      productId: 1,
      productTypeId: 54,
      extraProductIds,
      addonProductIds,
    }),
  ).toEqual(price);
  // Paid twice, but asked for at most once, since getPriceLists removes duplicates from the
  // request.
  const asked = shop.asked('productPriceList').map(({ json }) => json.productIds);
  expect(asked.flat().filter((id) => id === 3).length).toBeLessThan(2);
});
