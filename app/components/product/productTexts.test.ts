/*
 * Checks the texts that a product page puts together: the name of what is chosen, the description,
 * the author's credit and the note about a missing frame. All are plain functions, so tables of
 * input and expected text suffice. The fixtures hang together by their ids, which the default
 * design repeats.
 */
import type { CatalogueDesign } from '../../products/CatalogueDesign';
import { BOOK_SPIRAL_PRODUCT_TYPE_ID } from '../../products/productTypeIds';
import type { PricesBundle } from '../../services/catalogue/cataloguePrices';
import { composeProductName, type NamedProduct } from '../designPage/composeProductName';
import { describeDesign } from './describeDesign';
import { describeAuthor } from './designAuthor';
import { isFrameNotIncludedNoteShown } from './isFrameNotIncludedNoteShown';

/**
 * Holds format 5 alone, so the name expected for format 7 has to come from elsewhere.
 */
const paperFormats = [{ paperFormatId: 5, name: '30 × 40 cm' }];
/**
 * The product id 7 matches the default design, and binding 9 is the one that rows with
 * posterBindingProductId 9 look up to read "Oak". The cast is needed because just the fields used
 * are filled in.
 */
const prices = {
  product: [],
  upsell: [{ productId: 7, posterBindings: [{ id: 9, name: 'Oak', prices: [] }] }],
} as unknown as PricesBundle;
const option = (name: string) => ({ name });
/**
 * Fields given by a row replace these defaults: product 7, format 5, type 54.
 */
const design = (fields: Partial<CatalogueDesign>) =>
  ({ productId: 7, paperFormatId: 5, productTypeId: 54, ...fields }) as CatalogueDesign;

// Finish 1, trim 1 and binding 0 add nothing to the name. Trim 2 reads "Rounded corners" by
// itself, but goes unmentioned where finish 2 already gives "Gold foil". Type 108 needs both a
// size and a colour: with the size alone the name is empty.
test.each<[string, NamedProduct]>([
  ['30 × 40 cm', { design: design({ spotFinishId: 1, trimId: 1, posterBindingProductId: 0 }) }],
  [
    '30 × 40 cm - Gold foil - Oak',
    { design: design({ spotFinishId: 2, trimId: 2, posterBindingProductId: 9 }) },
  ],
  [
    '30 × 40 cm - Rounded corners',
    { design: design({ trimId: 2, posterBindingProductId: 9 }), skipPosterBinding: true },
  ],
  [
    '30 × 40 cm, 48 pages',
    { design: design({ productTypeId: BOOK_SPIRAL_PRODUCT_TYPE_ID, totalPages: 48 }) },
  ],
  ['Large Portrait (A3)', { design: design({ paperFormatId: 7, spotFinishId: 2 }) }],
  ['', { design: design({ productTypeId: 108 }), activeSize: option('M') }],
  [
    'Size: M, Color: Navy',
    {
      design: design({ productTypeId: 108 }),
      activeSize: option('M'),
      activeColor: option('Navy'),
    },
  ],
  [
    'Portrait - 20 × 30, Canvas',
    {
      activeFormat: option('20 × 30'),
      activeOrientation: option('Portrait'),
      activeProductType: option('Canvas'),
    },
  ],
  ['', { design: design({ productTypeId: 130 }) }],
  ['', { design: design({}), isStudioSelection: true }],
])('what is chosen reads "%s"', (name, product) =>
  expect(composeProductName({ paperFormats, prices, ...product })).toBe(name),
);

// Types 54 and 88 match no predicate for described products, so both texts are dropped although
// the page and the design have one. Type 136 is described: the page's text wins, and an empty one
// gives way to the design's lines. Without a type the check is skipped.
test.each([
  [
    'the page goes before the design',
    { productTypeId: 54, designDescriptions: ['own'] },
    'page',
    undefined,
  ],
  [
    'a canvas of the old kind has none',
    { productTypeId: 88, designDescriptions: ['own'] },
    'page',
    undefined,
  ],
  ['wall art has the page', { productTypeId: 136, designDescriptions: ['own'] }, 'page', 'page'],
  [
    'each of the design on its line',
    { productTypeId: 136, designDescriptions: ['a', 'b'] },
    '',
    'a<br>b',
  ],
  ['without a type, nothing is hidden', { designDescriptions: ['own'] }, null, 'own'],
])('description: %s', (_name, described, page, expected) =>
  expect(describeDesign(described, page)).toBe(expected),
);

test('a design poster has a description in any case', () => {
  // Neither the page nor the design brings a text, so this reaches the last fallback, which type
  // 84 has.
  expect(describeDesign({ productTypeId: 84 })).toMatch(/premium inks/);
});

// With both flags set, Shutterstock wins; a flag without a name gives nothing.
test.each([
  [{ designAuthorName: 'Ana' }, 'Ana'],
  [{ designAuthorName: 'Ana', isGettyImagesDesign: true }, 'Designed By Ana / Getty Images'],
  [
    { designAuthorName: 'Ana', isGettyImagesDesign: true, isShutterstockDesign: true },
    'By Ana from Shutterstock',
  ],
  [{ isShutterstockDesign: true }, undefined],
])('author %j', (author, text) => expect(describeAuthor(author)).toBe(text));

// Type 84 has the note just when there are no frames to choose. For 100 and 4 the missing frames
// aren't enough, as the type must also be one that can't be edited and is not itself a frame.
test.each([
  [84, true, true],
  [84, false, false],
  [100, true, false],
  [4, true, false],
])('type %i without frames (%s) says so: %s', (id, hasNoFrames, isShown) =>
  expect(isFrameNotIncludedNoteShown(id, hasNoFrames)).toBe(isShown),
);
