/*
 * Checks how choosing an attribute value leads from the present variant to another, using a few
 * garments that differ in colour, size and fit. Each table row overrides part of one shared
 * request and compares the outcome as short texts. The later tests cover a change of product kind
 * and the bare comparison of two variants.
 */
import type { AbstractProductItem } from './AbstractProduct';
import { isSameProductVariant, resolveOptions } from './attributeOptions';

/** "red-M" and the like. */
const variant = (uid: string, attributes: Record<string, string>) =>
  ({
    internalUid: uid,
    attributes: Object.entries(attributes).map(([typeName, value]) => ({ typeName, value })),
  }) as AbstractProductItem;

const option = (value: string, order = 0) => ({ value, order, name: value });

const redM = variant('redM', { GarmentColor: 'red', GarmentSize: 'M', Fit: 'slim' });
const redL = variant('redL', { GarmentColor: 'red', GarmentSize: 'L', Fit: 'slim' });
const blueM = variant('blueM', { GarmentColor: 'blue', GarmentSize: 'M', Fit: 'wide' });
const blueMSlim = variant('blueMSlim', { GarmentColor: 'blue', GarmentSize: 'M', Fit: 'slim' });
const greenL = variant('greenL', { GarmentColor: 'green', GarmentSize: 'L', Fit: 'slim' });

/**
 * Listed against their `order`, so the expected red, blue, green also proves the sorting.
 */
const colors = [option('green', 3), option('blue', 2), option('red', 1)];
const choice = {
  attribute: 'GarmentColor',
  product: redM,
  selectorNames: ['GarmentColor', 'GarmentSize'],
};
/**
 * The order of the items matters: redL precedes redM and blueM precedes blueMSlim, so a comparison
 * that is skipped yields the first of the pair.
 */
const found = (options: Partial<Parameters<typeof resolveOptions>[2]>) =>
  resolveOptions(colors, [redL, redM, blueM, blueMSlim, greenL], { ...choice, ...options }).map(
    ({ option: { value }, item }) => `${value}: ${item.internalUid}`,
  );

// Green exists only in L, so with redM chosen it drops out, unless a product page falls back to it
// or the size is omitted.
test.each([
  ['in an editor, the other choices stay', {}, ['red: redM', 'blue: blueM']],
  [
    'the key attribute decides between two',
    { keyAttribute: 'Fit' },
    ['red: redM', 'blue: blueMSlim'],
  ],
  [
    'a product page offers all, each as like the present one as it can be',
    { isProductPage: true },
    ['red: redM', 'blue: blueMSlim', 'green: greenL'],
  ],
  [
    'an omitted attribute may change',
    { omitted: ['GarmentSize'] },
    ['red: redL', 'blue: blueM', 'green: greenL'],
  ],
])('%s', (_name, options, expected) => expect(found(options)).toEqual(expected));

test('on a product page the size stays when another kind of product carries it', () => {
  const poster = variant('poster', { ProductType: 'poster', PaperFormat: '30x40' });
  const small = variant('small', { ProductType: 'canvas', UnifiedCanvasFormat: '20x30' });
  // The size sits under another attribute name here and `small` comes first, so it takes the
  // comparison of formats to pick this one.
  const same = variant('same', { ProductType: 'canvas', UnifiedCanvasFormat: '30x40' });
  const [canvas] = resolveOptions([option('canvas')], [poster, small, same], {
    attribute: 'ProductType',
    product: poster,
    selectorNames: ['ProductType'],
    isProductPage: true,
  });
  expect(canvas?.item).toBe(same);
});

test('nothing to compare is the same; nothing at all is not', () => {
  expect(isSameProductVariant(redM, blueM, [], [])).toBe(true);
  expect(isSameProductVariant(redM, null, [], [])).toBe(false);
  // `Unknown` is on neither variant and the differing size isn't named, so only the colour counts.
  expect(isSameProductVariant(redM, redL, [], ['GarmentColor', 'Unknown'])).toBe(true);
});
