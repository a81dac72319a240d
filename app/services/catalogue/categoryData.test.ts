/*
 * Follows a category from the shop's answers through filtering, memory and cache, and counts the
 * requests to tell where the data came from. The clock is faked, so that lifetimes of hours can
 * pass at once and delayed writes can be run on demand. Stored keys are removed after each test,
 * since a cached category would otherwise spare a later test its request. Preloading and the
 * lookup of categories by id are covered too.
 */
import { DAY } from '../../helpers/timeUnits';
import { keyStore } from '../../platform/keyStore';
import type { CatalogueDesign } from '../../products/CatalogueDesign';
import { isSpotFinishAllowed, isTrimAllowed } from '../configuration/abTests';
import { openShopWith } from '../testing/openShopWith';
import { getCategory, getSubcategories } from './categories';
import { getCategoryData, getLimitedDesignList, preloadCategories } from './categoryData';

jest.mock('../configuration/abTests');

const NOW = 1_800_000_000_000;
beforeEach(() => {
  jest.useFakeTimers({ now: NOW });
  jest.mocked(isSpotFinishAllowed).mockResolvedValue(true);
  jest.mocked(isTrimAllowed).mockResolvedValue(false);
});
afterEach(async () => {
  jest.useRealTimers();
  jest.restoreAllMocks();
  await keyStore.removeMany(await keyStore.keys());
});

const design = (designId: number, more: Partial<CatalogueDesign> = {}): CatalogueDesign => ({
  designId,
  productId: designId,
  productTypeId: 4,
  previewId: `p${designId}`,
  spotFinishes: [1],
  ...more,
});

/**
 * The default label starts in lower case, which shows that only styles are capitalised.
 */
const entry = (tag: number, tagTr = `tag ${tag}`) => ({ tag, tagTr });

test('a category comes with the filters that lead to its designs, and is asked for once', async () => {
  const shop = openShopWith({
    categoryDesignList: () => ({
      designFamilies: [
        {
          designs: [
            {
              ...design(1, { tags: [1, 5, 7] }),
              thumbnail: ['https://x.example/do/ab/cd/medium_3d-p1-en-GB'],
              spotFinishes: null,
              secret: 'dropped',
            },
          ],
        },
        { designs: [design(2, { tags: [9] })] },
      ],
    }),
    categoryFilterList: () => ({
      color: [entry(1), entry(2)],
      unknown: [entry(1)],
      style: [{ categoryId: '312', filters: [entry(5, 'élégant'), { tag: 7 }, entry(6)] }],
      theme: [
        { categoryId: 312, filters: [entry(5, 'again'), entry(9, 'sea')] },
        { categoryId: 318, filters: [entry(7)] },
      ],
    }),
  });
  // The designs carry tags 1, 5, 7 and 9, so colour 2 and style 6 lead nowhere and go. Style 7 has
  // no label and goes too. Theme 5 is already a style, theme 9 joins the styles as 'Sea', and the
  // theme of category 318 isn't looked at.
  const { filters, families } = await getCategoryData(312, 4);
  expect(filters).toEqual({
    age: [],
    color: [entry(1)],
    foil: [],
    folded: [],
    gender: [],
    nfotos: [],
    orient: [],
    size: [],
    trim: [],
    style: [entry(5, 'Élégant'), entry(9, 'Sea')],
  });
  // The preview id is taken from the thumbnail's address and replaces 'p1'.
  expect(families[0]![0]).toMatchObject({ previewId: 'ab/cd', spotFinishes: [1] });
  expect(families[0]![0]).not.toHaveProperty('secret');
  expect(shop.asked('categoryDesignList')[0]?.query).toMatchObject({
    categoryId: '312',
    locale: 'en-GB',
    isMobile: 'true',
    sortBy: '4',
    limit: '0',
    allowSpotFinish: 'true',
    allowTrim: 'false',
  });

  // The full data is written only once the app is undisturbed; running the timers brings that
  // write about.
  await jest.runAllTimersAsync();
  expect(await getLimitedDesignList(312, 4)).toEqual(families);
  await getCategoryData(312, 4);
  // The copy in memory lasts an hour, so after half a day the answer has to come from the cache.
  jest.setSystemTime(NOW + DAY / 2);
  expect(await getCategoryData(312, 4)).toEqual({ filters, families });
  expect(shop.asked('categoryDesignList')).toHaveLength(1);
  // The extra second makes up for the delay with which the full data was written.
  jest.setSystemTime(NOW + DAY + 1000);
  await getCategoryData(312, 4);
  await getCategoryData(1452, 4);
  await getCategoryData(1452, 4);
  // One request at first, one after the day has passed, and two for 1452, a frames category, which
  // skips both memory and cache.
  expect(shop.asked('categoryDesignList')).toHaveLength(4);
});

test('a category that can’t be loaded is empty, and is asked for again', async () => {
  let isDown = true;
  openShopWith({
    categoryDesignList: () => {
      if (isDown) throw new TypeError('Network request failed');
      return { designFamilies: [{ designs: [design(1)] }] };
    },
    categoryFilterList: () => ({}),
  });
  const failed = getCategoryData(99, 1);
  // The call isn't awaited yet: with a faked clock, whatever waits for a timer goes on only when
  // the timers are run.
  await jest.runAllTimersAsync();
  expect((await failed).families).toEqual([]);
  // Eleven kinds, one more than after a success, where themes are merged into the styles.
  expect(Object.keys((await failed).filters)).toHaveLength(11);
  isDown = false;
  // A failure throws before anything is stored, so the next call reaches the shop.
  expect((await getCategoryData(99, 1)).families).toHaveLength(1);
});

test('categories are preloaded in batches, those at hand left out', async () => {
  let running = 0;
  let most = 0;
  const shop = openShopWith({
    categoryDesignList: async () => {
      running++;
      most = Math.max(most, running);
      // Giving way once lets the other requests of the batch start before this one counts itself
      // out; otherwise the peak would never rise above 1.
      await Promise.resolve();
      running--;
      return { designFamilies: [{ designs: [design(1)] }] };
    },
  });
  // The second 2 is dropped before batches are cut, which leaves [1, 2] and [3].
  await preloadCategories([1, 2, 2, 3], 2);
  // The first designs of 3 are still valid in the cache, so only 4 is requested.
  await preloadCategories([3, 4]);
  expect(shop.asked('categoryDesignList').map(({ query }) => query.categoryId)).toEqual([
    '1',
    '2',
    '3',
    '4',
  ]);
  expect(most).toBeLessThanOrEqual(2);
});

test('categories are found by their id, whether number or text', async () => {
  openShopWith({
    categoryList: () => ({
      categories: [{ categoryId: 312 }, { categoryId: 603, parentCategoryId: 312 }],
    }),
  });
  expect((await getCategory('603'))?.parentCategoryId).toBe(312);
  // 0 counts as no id, while 1 is a proper id that the list doesn't have; both give null.
  expect([await getCategory(0), await getCategory(1), await getSubcategories(0)]).toEqual([
    null,
    null,
    null,
  ]);
  expect(await getSubcategories(312)).toHaveLength(1);
});
