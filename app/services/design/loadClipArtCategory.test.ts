/*
 * Runs the clip-art loader against a fake shop with a small catalogue, and checks both the
 * clip-arts counted in the state and the requests that were sent. The requests matter as much as
 * the result, since the loader should skip those it doesn't need.
 */
import { setLocaleCountry } from '../../localisation/locale';
import * as clipArts from '../../state/clipArts';
import { openShopWith } from '../testing/openShopWith';
import { loadClipArtCategory } from './loadClipArtCategory';

/**
 * The ids run on from `first`: list(700, 30) gives 700 to 729.
 */
const list = (first: number, count: number) =>
  Array.from({ length: count }, (_, index) => ({ clipArtId: first + index, imageUrl: '' }));

/** Category 7 lies below 2 and has 30 clip-arts. */
function setUp() {
  const { store, asked } = openShopWith({
    clipArts: ({ query: { clipArtCategoryId, offset, limit } }) => {
      // Called without arguments, as inside the catalogue, it gives the first 20 of the 30. Offset
      // 20 with limit 20 then gives the remaining 10.
      const seven = (from = 0, count = 20) => ({
        clipArtCategoryId: 7,
        clipArts: list(700, 30).slice(from, from + count),
      });
      if (clipArtCategoryId) return { category: seven(Number(offset), Number(limit)) };
      const two = { clipArtCategoryId: 2, clipArts: list(200, 3), subCategories: [seven()] };
      return { category: { clipArtCategoryId: 1, subCategories: [two] } };
    },
    productPriceList: () => ({ products: [] }),
  });
  const load = (id?: number, productCategoryId = 806) =>
    store.dispatch(loadClipArtCategory(id, productCategoryId));
  const count = (id: number) => clipArts.getOffsetForCategory(id)(store.getState());
  return { store, asked, load, count };
}

afterEach(() => {
  jest.restoreAllMocks();
  setLocaleCountry('GB');
});

test('a category grows page by page, one request at a time, until the shop has no more', async () => {
  const { asked, load, count } = setUp();
  await load();
  await load();
  // The second of the two finds the first still loading and sends nothing. The load after them
  // finds the category complete with its 30.
  await Promise.all([load(7), load(7)]);
  await load(7);
  expect([count(7), count(2)]).toEqual([30, 3]);
  expect(asked('clipArts').map(({ query }) => query)).toEqual([
    {},
    { clipArtCategoryId: '7', limit: '20', offset: '20' },
  ]);
});

test('another product or country starts anew, and answers for the one before come to nothing', async () => {
  const { store, asked, load, count } = setUp();
  await load();
  // Not awaited yet, so that the change of product below overtakes it.
  const late = load(7);
  await load(undefined, 900);
  await late;
  // These 20 come with the new catalogue; the late answer would have added the rest.
  expect(count(7)).toBe(20);
  setLocaleCountry('SE');
  await load(undefined, 900);
  // The catalogue, the late page of category 7, the catalogue for product category 900, and the
  // catalogue again for the other country.
  expect(asked('clipArts')).toHaveLength(4);
  expect(clipArts.isLoadingClipArtsSelector(store.getState())).toBe(false);
});
