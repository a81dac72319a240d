/*
 * Checks which product of an upsell offer is shown first, and how garment sizes step to a
 * neighbour. Each row of the table turns colour and size pairs into shirts, offers them to someone
 * whose own shirt is a green M, and compares the uid of the pick.
 */
import { nextGarmentSize, preselectUpsellProduct } from './preselectUpsellProduct';

const shirt = (color: string, size: string) => ({
  productId: 1,
  productUid: `${color}-${size}`,
  attributes: [
    { key: 'GarmentColor', value: color },
    { key: 'GarmentSize', value: size },
  ],
});
const values = ['red', 'blue'].map((value, order) => ({ value, name: value, order }));
const options = [{ attribute: 'GarmentColor', name: 'Colour', values }];
/**
 * Reversed, so that size comes before colour: an exact match must hold whatever the order of the
 * attributes.
 */
const own = { attributes: shirt('green', 'M').attributes.toReversed() };

test.each<[string, [string, string][], string | undefined]>([
  [
    'exactly theirs',
    [
      ['red', 'M'],
      ['green', 'M'],
    ],
    'green-M',
  ],
  [
    'their size in the first colour that has it',
    [
      ['blue', 'M'],
      ['red', 'L'],
      ['red', 'M'],
    ],
    'red-M',
  ],
  [
    'the next larger size, in their colour',
    [
      ['red', 'L'],
      ['green', 'L'],
      ['red', 'S'],
    ],
    'green-L',
  ],
  ['any, where no larger size exists', [['blue', 'S']], 'blue-S'],
  ['nothing', [], undefined],
])('an offer that has %s', (_name, offered, productUid) => {
  const products = offered.map(([color, size]) => shirt(color, size));
  expect(preselectUpsellProduct({ products, options }, own, undefined)?.productUid).toBe(
    productUid,
  );
});

test('what was chosen of the offer before counts; the largest size has a smaller neighbour', () => {
  // Blue 3XL is not offered and nothing is larger, so the search steps down to 2XL. Without the
  // earlier choice, green M would have led to red-M.
  const products = [shirt('red', 'M'), shirt('blue', '2XL')];
  const found = preselectUpsellProduct({ products, options }, own, shirt('blue', '3XL'));
  expect(found?.productUid).toBe('blue-2XL');
  expect(['S', '2XL', '3XL', 'One size', undefined].map(nextGarmentSize)).toEqual([
    'M',
    '3XL',
    '2XL',
    undefined,
    undefined,
  ]);
});

test('products without sizes: the first', () => {
  const mug = { productId: 2, productUid: 'mug', attributes: [{ key: 'BmMugSize', value: 'big' }] };
  // From M the search climbs to 3XL, turns back to 2XL, which it has tried, and falls back to the
  // first product.
  expect(preselectUpsellProduct({ products: [mug] }, own, undefined)).toBe(mug);
  expect(preselectUpsellProduct({ products: [mug] }, undefined, undefined)).toBe(mug);
});
