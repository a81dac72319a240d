/*
 * Runs the category loader with a store and a fake shop whose design list each test answers in its
 * own way. Checked are the pages held, the queries sent, and what remains after a late or failed
 * answer. The fake also serves an empty list of A/B tests, which the loader's questions about
 * finish and trim rely on.
 */
import * as category from '../../state/category';
import { settle } from '../testing/fakeTime';
import { openShopWith } from '../testing/openShopWith';
import { fetchCategoryDesigns } from './fetchCategoryDesigns';

const page = (designId: string) => ({ designFamilies: [{ designs: [{ designId }] }] });

function openCategories(answer: (query: Record<string, string>) => unknown) {
  const shop = openShopWith({
    configurationAbTestList: () => ({ abTests: [] }),
    categoryDesignList: ({ query }) => answer(query),
  });
  return {
    fetch: (id: number) => shop.store.dispatch(fetchCategoryDesigns(id)),
    held: () => shop.store.getState().category,
    offsets: () =>
      shop.asked('categoryDesignList').map(({ query }) => `${query.categoryId}+${query.offset}`),
  };
}

test('a category comes page by page, one at a time, and from the cache the next time', async () => {
  const { fetch, held, offsets } = openCategories(({ offset }) => page(`at ${offset}`));
  // The second call finds the first one fetching and returns, so together they bring only offset
  // 0. Offset 10 comes from the call after them.
  await Promise.all([fetch(1), fetch(1)]);
  await fetch(1);
  expect(held()).toMatchObject({ offset: 10, isFetching: false, categoryId: 1 });
  expect(
    held()
      .items.flat()
      .map(({ designId }) => designId),
  ).toEqual(['at 0', 'at 10']);
  await fetch(2);
  await fetch(1);
  // Coming back to category 1 starts again at its first page. That page is not among the queries a
  // second time because the cache still has it.
  expect(held().items).toHaveLength(1);
  expect(offsets()).toEqual(['1+0', '1+10', '2+0']);
});

test('what comes late for another category is dropped; a failed page is asked for again', async () => {
  let release = () => {};
  const { fetch, held } = openCategories(({ categoryId }) =>
    categoryId === '3'
      ? new Promise((resolve) => {
          release = () => resolve(page('late'));
        })
      : page('new'),
  );
  const late = fetch(3);
  // Lets the request for category 3 reach the fake, which sets `release`. Otherwise the empty
  // placeholder would be called and `late` would never settle.
  await settle();
  await fetch(4);
  release();
  await late;
  expect(held()).toMatchObject({ categoryId: 4, items: [[{ designId: 'new' }]] });

  const broken = openCategories(() => {
    throw new Error('busy');
  });
  await broken.fetch(5);
  expect(broken.held()).toEqual({ ...category.defaultState, categoryId: 5 });
});
