/*
 * Runs the reducers of three catalogue states on lists of actions and checks what is left at the
 * end. Identity matters as much as content: `toBe` on a state shows that an action without news
 * returned the same object, which spares subscribers an update.
 */
import type { AbstractDesign, AbstractFilterGroup } from '../products/AbstractDesign';
import { CategorySortBy } from '../products/CategorySortBy';
import * as grid from './abstractCategory';
import * as category from './category';
import * as studio from './studioSelection';

const family = (designId: number) => ({ designs: [{ designId } as AbstractDesign] });

const colour = (isSelected: boolean): AbstractFilterGroup => ({
  typeName: 'color',
  name: 'Colour',
  options: [{ value: '1', name: 'Red', isSelected }],
});

const firstPage = {
  families: [family(1), family(2)],
  filters: { tagFilters: [colour(false)], attributeFilters: [] },
  totalFamiliesCount: 3,
  offset: 0,
};

/**
 * Feeds the actions to the reducer in turn. Without `start` the first call gets `undefined`, so
 * the reducer begins with its default state.
 */
const reduceAll = <S>(
  reducer: (state: S | undefined, action: never) => S,
  actions: unknown[],
  start?: S,
) => actions.reduce<S | undefined>((state, action) => reducer(state, action as never), start) as S;

test('pages of a filtered list are added, and one that says nothing new changes nothing', () => {
  const one = reduceAll(grid.abstractCategoryReducer, [grid.setData(firstPage)]);
  expect(reduceAll(grid.abstractCategoryReducer, [grid.setData(firstPage)], one)).toBe(one);
  // The offset above 0 marks a later page, so its family is expected behind the two of the first.
  const next = grid.setData({ ...firstPage, families: [family(3)], offset: 20 });
  const two = reduceAll(grid.abstractCategoryReducer, [next], one);
  expect(two.items.map(([design]) => design?.designId)).toEqual([1, 2, 3]);
});

test.each([
  ['a filter chosen', grid.setTagFilter(colour(true)), true],
  ['the filter as it is', grid.setTagFilter(colour(false)), false],
  ['a filter that the list lacks', grid.setAttributedFilter(colour(true)), false],
  ['another order', grid.abstractProductSetSortBy(CategorySortBy.AGE), true],
  ['the same order', grid.abstractProductSetSortBy(CategorySortBy.POPULARITY), false],
])('%s: does the list begin anew?', (_, action, beginsAnew) => {
  // This list has an unselected colour among its tag filters and no attribute filters, so
  // `colour(true)` is a change for the one kind and unknown to the other.
  const before = reduceAll(grid.abstractCategoryReducer, [
    grid.setCategoryId({ categoryId: 7 }),
    grid.setData(firstPage),
  ]);
  const after = reduceAll(grid.abstractCategoryReducer, [action], before);
  if (!beginsAnew) return expect(after).toBe(before);
  expect(after).toMatchObject({ items: [], offset: 0, categoryId: 7 });
  expect(after.totalFamiliesCount).toBeUndefined();
  return undefined;
});

test("a category's designs are kept with the fields that the app knows", () => {
  // No `previewId` is given: it is expected from the thumbnail's path, and `price` is expected to
  // be dropped.
  const designs = [{ designId: 1, thumbnail: ['/x/do/abc123/thumb.jpg'], price: 5 }] as never;
  const { items } = reduceAll(category.categoryReducer, [
    category.setData({ designFamilies: [{ designs }], offset: 0 }),
  ]);
  expect(items).toEqual([
    [
      {
        designId: 1,
        thumbnail: ['/x/do/abc123/thumb.jpg'],
        previewId: 'abc123',
        spotFinishes: [1],
      },
    ],
  ]);
});

test('the newest searches and images come first, each once, and the oldest go', () => {
  // Twelve different terms are added, `abc` twice: the second time moves it to the front, where
  // only `new` comes before it.
  const terms = ['ab', 'abc', ...Array.from({ length: 9 }, (_, i) => `term ${i}`), 'abc', 'new'];
  const images = Array.from({ length: 13 }, (_, id) => ({ id, restored: true }));
  const state = reduceAll(studio.studioSelectionReducer, [
    ...terms.map((term) => studio.addLastSearch(term)),
    ...images.map((image) => studio.addRecentlyViewed(image)),
    studio.addRecentlyViewed({ id: 5 }),
  ]);
  expect(state.recentSearches).toHaveLength(10);
  expect(state.recentSearches.slice(0, 3)).toEqual(['new', 'abc', 'term 8']);
  // Thirteen ids go in and twelve are kept: 0 drops out as the oldest, and 5 moves to the front
  // without a second entry.
  expect(state.recentlyViewed.map(({ id }) => id)).toEqual([5, 12, 11, 10, 9, 8, 7, 6, 4, 3, 2, 1]);
});
