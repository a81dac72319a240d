/*
 * Checks how categories are looked up through nested landing entries, and which fields the reducer
 * accepts.
 */
import {
  contentfulHomeReducer,
  defaultState,
  getCategoryDetails,
  getCategoryDetailsFromLanding,
  getCategoryIds,
  setData,
} from './contentfulHome';

const entry = (categoryId: number, title?: string, productItems?: object[]) => ({
  title,
  reference: { categoryId, title: '' },
  productItems: productItems as undefined,
});

test('a category takes its title from the entry that leads to it', () => {
  // Entry and reference are frozen, so a lookup that wrote the title into the shared reference
  // would throw here.
  const kids = Object.freeze({ ...entry(12, 'Kids') });
  Object.freeze(kids.reference);
  const landing = { productItems: [entry(12, 'All', [kids]), entry(5)] };
  expect(getCategoryDetailsFromLanding(12, landing)).toEqual({ categoryId: 12, title: 'Kids' });
  // `toBe` demands the very same object: without a nested entry, nothing is copied.
  expect(getCategoryDetailsFromLanding(5, landing)).toBe(landing.productItems[1]?.reference);
  expect(getCategoryDetailsFromLanding(6, landing)).toBeNull();
  const menuItems = [{ name: 'a', referenceLanding: landing }, { name: 'b' }];
  expect(getCategoryDetails(12, menuItems)?.title).toBe('Kids');
  expect(getCategoryDetails(12, null)).toBeNull();
  // A parent comes before its children, and an entry without a reference adds nothing.
  expect(getCategoryIds([entry(5, '', [entry(6), entry(7)]), {}])).toEqual([5, 6, 7]);
});

test('only fields that the home content has are taken over', () => {
  const state = contentfulHomeReducer(defaultState, setData({ menuItems: [], other: 1 } as object));
  expect(state).toEqual({ ...defaultState, menuItems: [] });
});
