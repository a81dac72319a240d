/*
 * Drives the list loader with a store and a fake shop, watching both the queries sent and the list
 * that results. The fake serves up to 20 families a request out of a given total and can hold its
 * answers back, so that a test can change filters or open and close lists while a page is under
 * way. Those tests depend on their order: hold, start a load, change the list, release, and only
 * then await the loads.
 */
import type { AbstractDesign, AbstractFilterGroup } from '../../products/AbstractDesign';
import { CategorySortBy } from '../../products/CategorySortBy';
import * as grid from '../../state/abstractCategory';
import { settle } from '../testing/fakeTime';
import { openShopWith } from '../testing/openShopWith';
import { fetchAbstractCategoryDesigns, toNestedQueryString } from './fetchAbstractCategoryDesigns';

const LIST = 'designListV3';

/**
 * The value contains spaces and an ampersand, so the fake shop recognises the filter only if it
 * was encoded properly for the address.
 */
const style = (isSelected: boolean): AbstractFilterGroup => ({
  typeName: 'style',
  name: 'Style',
  options: [{ value: 'Black & White', name: 'Black & White', isSelected }],
});

/** A shop with that many families, each named after its place; it ticks what it is asked for. */
function openGrids(total: number) {
  // One resolver for each request that is being held back.
  const held: (() => void)[] = [];
  let isSlow = false;
  const shop = openShopWith({
    designListV3: async ({ query }) => {
      if (isSlow) await new Promise<void>((resolve) => held.push(resolve));
      const isFiltered = query['filters[tagFilters][0][values][0]'] === 'Black & White';
      const offset = Number(query.offset);
      const name = `${query.categoryId}${isFiltered ? ' filtered' : ''}`;
      // With a total of 35, offset 0 gives 20 families and offset 20 gives 15. Past the end the
      // lower bound of 0 keeps the length from turning negative.
      return {
        families: Array.from({ length: Math.max(0, Math.min(20, total - offset)) }, (_, i) => ({
          designs: [{ designId: `${name} ${offset + i}` } as AbstractDesign],
        })),
        filters: { tagFilters: [style(isFiltered)], attributeFilters: [] },
        totalFamiliesCount: total,
      };
    },
  });
  shop.login({ customerId: 1, roleId: 1 });
  const { dispatch, getState } = shop.store;
  return {
    ...shop,
    dispatch,
    load: (categoryId: number, ...options: [] | [object]) =>
      dispatch(fetchAbstractCategoryDesigns(categoryId, ...options)),
    hold: () => {
      isSlow = true;
    },
    release: async () => {
      // Cleared first, so that requests arriving from here on are answered at once. `splice(0)`
      // then empties the queue while handing it over, and no answer is released twice.
      isSlow = false;
      for (const answer of held.splice(0)) answer();
      await settle();
    },
    list: () => getState().abstractCategory,
    names: () => getState().abstractCategory.items.map(([design]) => design?.designId),
  };
}

const offsets = ({ asked }: ReturnType<typeof openGrids>) =>
  asked(LIST).map(({ query }) => Number(query.offset));

test('a list grows by pages until its end, and options count for their page only', async () => {
  const shop = openGrids(35);
  await shop.load(7, { sortBy: CategorySortBy.MIX });
  // Only the first of these three calls sends a request, for offset 20. The next offset would be
  // 40, which lies beyond the 35 families.
  for (let i = 0; i < 3; i++) await shop.load(7);
  expect(offsets(shop)).toEqual([0, 20]);
  // The order given with the first call went out as 3 but did not stick: the second page used the
  // list's own order, 1.
  expect(shop.asked(LIST).map(({ query }) => query.sortBy)).toEqual(['3', '1']);
  expect(shop.names()).toHaveLength(35);
  await shop.load(-1);
  expect(shop.list()).toEqual(grid.defaultState);
});

test('a page that is under way while a filter changes is dropped, and the new list loads at once', async () => {
  const shop = openGrids(60);
  await shop.load(7);
  shop.hold();
  const late = shop.load(7);
  shop.dispatch(grid.setTagFilter(style(true)));
  // The held request does not block this one. The changed filter starts the list anew, so this
  // load asks for offset 0 instead of being turned away.
  const next = shop.load(7);
  await shop.release();
  await Promise.all([late, next]);
  expect(offsets(shop)).toEqual([0, 20, 0]);
  // Both answers have arrived by now, yet only the 20 filtered families are in the list.
  expect(shop.names()).toHaveLength(20);
  expect(shop.names()[0]).toBe('7 filtered 0');
  expect(shop.list().filters?.tagFilters).toEqual([style(true)]);
});

test('a grid below another has its own list again, with the page that came meanwhile', async () => {
  const shop = openGrids(60);
  shop.dispatch(grid.openList({ listId: 'lower', categoryId: 7, sortBy: CategorySortBy.AGE }));
  await shop.load(7);
  shop.hold();
  const late = shop.load(7);
  // The lower list is put aside with its second page still on the way. That page must go to the
  // lower list and not show up among the families of category 8.
  shop.dispatch(grid.openList({ listId: 'upper', categoryId: 8 }));
  await shop.release();
  await Promise.all([late, shop.load(8)]);
  expect(shop.names()).toHaveLength(20);
  expect(shop.names()[0]).toBe('8 0');

  // The same list id brings back what was put aside: the AGE order, though none is given here, and
  // 40 names, 20 of which came while the other list was in front.
  shop.dispatch(grid.openList({ listId: 'lower', categoryId: 7 }));
  shop.dispatch(grid.closeList('upper'));
  expect(shop.list()).toMatchObject({ sortBy: CategorySortBy.AGE, offset: 20, parked: {} });
  expect(shop.names()).toHaveLength(40);
  await shop.load(7);
  // The second 0 is the first page of category 8. The 40 shows that the lower list counts on from
  // the page that came while it was aside.
  expect(offsets(shop)).toEqual([0, 20, 0, 40]);
});

test('an answer for a grid that was left changes nothing', async () => {
  const shop = openGrids(60);
  shop.dispatch(grid.openList({ listId: 'left', categoryId: 7 }));
  shop.hold();
  const late = shop.load(7);
  // The list is gone before its answer arrives, so the page has nowhere to go and the state stays
  // at its default.
  shop.dispatch(grid.closeList('left'));
  await shop.release();
  await late;
  expect(shop.list()).toEqual(grid.defaultState);
});

test('a failed page leaves the list, says so, and is asked for again', async () => {
  jest.useFakeTimers();
  const shop = openShopWith({});
  shop.login({ customerId: 1, roleId: 1 });
  shop.store.dispatch(grid.setData({ families: [{ designs: [] }], offset: 0 }));
  // Without the matching category the load would see a change of category and reset the list, and
  // the family set above would be lost.
  shop.store.dispatch(grid.setCategoryId({ categoryId: 7 }));
  const load = shop.store.dispatch(fetchAbstractCategoryDesigns(7));
  // The clock is moved on before the load is awaited, so that any waiting inside the failing
  // request takes no real time.
  await jest.advanceTimersByTimeAsync(5000);
  await load;
  jest.useRealTimers();
  const list = shop.store.getState().abstractCategory;
  // The offset is still 0 with one family held, so the next call works out offset 20 again, the
  // page that failed.
  expect(list).toMatchObject({ hasFailed: true, isFetching: false, items: [[]], offset: 0 });
});

// Two empty lists each give an empty text, and joining them leaves the lone ampersand of the first
// row.
test.each([
  [{ filters: { tagFilters: [], attributeFilters: [] } }, '&'],
  [
    { filters: { tagFilters: [{ typeName: 'color', values: ['red', 'a&b=c d'] }] } },
    'filters[tagFilters][0][typeName]=color&filters[tagFilters][0][values][0]=red&filters[tagFilters][0][values][1]=a%26b%3Dc%20d',
  ],
])('filters in an address: %j', (record, query) => {
  expect(toNestedQueryString(record)).toBe(query);
});
