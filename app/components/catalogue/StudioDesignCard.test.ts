import type { AbstractDesign } from '../../products/AbstractDesign';
import { discountOf, pictureOf } from './StudioDesignCard';

const priced = (initial?: number, final?: number) => {
  const price = (value?: number) => (value === undefined ? value : { value, formatted: '' });
  return { initialPrice: price(initial), finalPrice: price(final) } as AbstractDesign;
};

test.each([
  [50, 40, 20],
  [30, 20, 33],
  [40, 40, undefined],
  [undefined, 40, undefined],
])('from %s to %s: %s percent off', (initial, final, percent) => {
  expect(discountOf(priced(initial, final))).toBe(percent);
});

test.each([
  [{ largePreview: ['large', 'other'], thumbnail: 'small' }, 'large'],
  [{ largePreview: 'large', thumbnail: 'small' }, 'large'],
  [{ largePreview: [], thumbnail: 'small' }, 'small'],
  [{ largePreview: [], thumbnail: '' }, undefined],
  [{ thumbnail: ['first', 'second'] }, 'first'],
])('the picture of %j is %s', (design, picture) => {
  expect(pictureOf(design as unknown as AbstractDesign)).toBe(picture);
});
