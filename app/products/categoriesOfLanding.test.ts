/*
 * Checks that category lookups read both levels of a landing's entries, outer and nested.
 */
import { getCategoryDetails, getCategoryIds } from './categoriesOfLanding';

const entry = (categoryId: number, title?: string, productItems?: object[]) => ({
  title,
  reference: { categoryId, title: '' },
  productItems: productItems as undefined,
});

// The nested entry is found last and wins with its own title; it is frozen, so writing that title
// into its reference would throw.
test('a category takes its title from the entry that leads to it', () => {
  const kids = Object.freeze({ ...entry(12, 'Kids') });
  Object.freeze(kids.reference);
  const landing = { productItems: [entry(12, 'All', [kids]), entry(5)] };
  expect(getCategoryDetails(12, landing)).toEqual({ categoryId: 12, title: 'Kids' });
  expect(getCategoryDetails(5, landing)).toBe(landing.productItems[1]?.reference);
  expect(getCategoryDetails(6, landing)).toBeNull();
  expect(getCategoryIds([entry(5, '', [entry(6), entry(7)]), {}])).toEqual([5, 6, 7]);
});
