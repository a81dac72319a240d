/*
 * Checks that a repeated product is listed once, and that categories become text and keep their
 * first order.
 */
import { groupByCategory } from './productPrices';

test('products are asked for once, by category', () => {
  const products = [
    [5, 11],
    [5, 12],
    [9, 30],
    [5, 11],
  ].map(([categoryId, productId]) => ({ categoryId: categoryId!, productId: productId! }));
  expect(groupByCategory(products)).toEqual([
    { categoryId: '5', productIds: [11, 12] },
    { categoryId: '9', productIds: [30] },
  ]);
});
