/*
 * Checks how choices turn into the design, frame and price that a design page shows. Each choose
 * function returns a step from one set of choices to the next, so the tests chain them from
 * NO_CHOICES and pass the result to describeDesignPage. For prices, describeFrames then works out
 * the frame, and priceRowsOf adds it to the product. The fixtures are small and use round numbers,
 * so that an expected total shows which prices went into it.
 */
import type { AbstractProductItem } from '../../products/AbstractProduct';
import type { CatalogueDesign, DesignFamily } from '../../products/CatalogueDesign';
import type { PricesBundle } from '../../services/catalogue/cataloguePrices';
import {
  chooseDesign,
  chooseFinish,
  chooseFrame,
  chooseVariant,
  NO_CHOICES,
} from './DesignChoices';
import {
  type DesignSource,
  describeDesignPage,
  describeFrames,
  findInFamily,
  priceRowsOf,
} from './describeDesignPage';

/**
 * Two attributes that make up the look of a frame. They are what lets a frame be recognised in
 * another size, where its product id differs.
 */
const look = (color: string) => [
  { typeName: 'PictureFrameMaterial', value: 'wood' },
  { typeName: 'PictureFrameColor', value: color },
];
/**
 * Gives "None" with id 0, then oak and black with consecutive ids: frames(100) has 100 and 101,
 * frames(200) has 200 and 201.
 */
const frames = (first: number) => [
  { productId: 0, name: 'None' },
  { productId: first, name: 'Oak', attributes: look('oak') },
  { productId: first + 1, name: 'Black', attributes: look('black') },
];
/**
 * The frame ids follow from the product id times 100, so each variant sells the same two looks
 * under ids of its own.
 */
const variant = (productId: number, designId: string, rest: Partial<AbstractProductItem> = {}) =>
  ({
    productId,
    designId,
    productTypeId: 173,
    attributes: [{ typeName: 'PaperFormat', value: designId }],
    bundleGroups: [{ productTypeGroup: 'poster_binding', items: frames(productId * 100) }],
    ...rest,
  }) as AbstractProductItem;
const small = variant(1, 'small');
const large = variant(2, 'large');
/**
 * Another product type without a frame bundle, for the case where a chosen frame can't come along.
 */
const canvas = variant(3, 'canvas', { productTypeId: 174, bundleGroups: [] });

/**
 * Cards carry product id 7, which no variant has, so a result shows whether the id came from the
 * card or from a variant.
 */
const card = (designId: string, rest: Partial<CatalogueDesign> = {}) =>
  ({ designId, productId: 7, productTypeId: 10, spotFinishes: [1], ...rest }) as CatalogueDesign;

const source = (given: Partial<DesignSource> = {}): DesignSource => ({
  designId: 'small',
  page: {
    variants: [small, large, canvas],
    selectors: [],
    defaultPreviews: [],
    content: undefined,
    firstProductId: 1,
  },
  family: [],
  isTrimWithSpotEnabled: false,
  ...given,
});
/**
 * Empties the variants so that the description has to come from the family. The family must not be
 * empty, since its first design is the one opened.
 */
const familyAlone = (family: DesignFamily, isTrimWithSpotEnabled = false) =>
  source({
    designId: family[0]!.designId,
    page: { ...source().page, variants: [] },
    family,
    isTrimWithSpotEnabled,
  });

test('what is priced is the design that is sold', () => {
  const first = describeDesignPage(source(), NO_CHOICES);
  expect([first.productId, first.design.designId]).toEqual([1, 'small']);
  const next = describeDesignPage(source(), chooseVariant(large, 173)(NO_CHOICES));
  expect([next.productId, next.design.designId]).toEqual([2, 'large']);
  // Also when it was chosen among the family, as a colour or a format is.
  const family = [card('small', { color: 'red' }), card('large', { color: 'blue' })];
  const inFamily = source({ family });
  const blue = findInFamily(family, { color: 'blue' }, describeDesignPage(inFamily, NO_CHOICES))!;
  // The chosen card says product 7, but the variant with the same designId is product 2, and that
  // is the one to be priced.
  const third = describeDesignPage(inFamily, chooseDesign(blue)(NO_CHOICES));
  expect([third.productId, third.design.designId]).toEqual([2, 'large']);
});

/**
 * A price row for q pieces with total p: row(2, 18) has 9 for each piece. Both the usual and the
 * reduced price get the same value, so no discount plays a part.
 */
const row = (q: number, p: number) => ({ q, p, pi: p, ip: p / q, ipi: p / q });
/**
 * Products 1, 2 and 3 cost 10, 20 and 30. Frame 101 stands in upsell with a price of 5, so adding
 * it from both lists would give 20 for product 1 and not 15.
 */
const prices = {
  product: [1, 2, 3].map((productId) => ({ productId, prices: [row(1, 10 * productId)] })),
  // The shop lists the same frames here once more.
  upsell: [{ productId: 1, posterBindings: [{ id: 101, prices: [row(1, 5)] }] }],
} as PricesBundle;
const withFrame = (id: number, p: number): PricesBundle => ({
  ...prices,
  product: [...prices.product, { productId: id, prices: [row(1, p)] }],
});

test('a frame is kept in the next size by its look, costs once, and goes with another product', () => {
  const black = chooseFrame(frames(100)[2])(NO_CHOICES);
  // Returns the id of the frame in use and the total of the first price row, or undefined when
  // there is no row.
  const priceOf = (choices: typeof black, known: PricesBundle) => {
    const page = describeDesignPage(source(), choices);
    const chosen = describeFrames(page, choices, known);
    return [chosen.productId, priceRowsOf(page, chosen, known)[0]?.p];
  };
  // Black is 101 on the small variant: 10 + 5 = 15. On the large one the same look is 201, so the
  // total is 20 + 7 = 27.
  expect(priceOf(black, withFrame(101, 5))).toEqual([101, 15]);
  expect(priceOf(chooseVariant(large, 173)(black), withFrame(201, 7))).toEqual([201, 27]);
  // Chosen from the price lists, which may come before the page's own frames.
  const early = chooseFrame({ id: 101, name: 'Black', prices: [] })(NO_CHOICES);
  expect(priceOf(early, withFrame(101, 5))).toEqual([101, 15]);
  // A frame without a price leaves the whole without one.
  expect(priceOf(chooseVariant(large, 173)(black), prices)).toEqual([201, undefined]);
  // So does one that isn't sold as often as its poster.
  const inPairs = { productId: 1, prices: [row(1, 10), row(2, 18)] };
  const { product, upsell } = withFrame(101, 5);
  // The first product is swapped and not added, so product 1 has one entry. It is sold in ones and
  // twos, the frame just in ones, and therefore only the row for one piece remains.
  const pairs = { product: [inPairs, ...product.slice(1)], upsell } as PricesBundle;
  const page = describeDesignPage(source(), black);
  expect(priceRowsOf(page, describeFrames(page, black, pairs), pairs)).toHaveLength(1);
  // The canvas has no frames, so the frame id falls to 0 and the price is the 30 of the canvas
  // alone.
  const other = chooseVariant(canvas, 173)(black);
  expect(priceOf(other, prices)).toEqual([0, 30]);
  // Taking the frame away counts as a change as well: choosing black was the first, this is the
  // second.
  expect(chooseFrame(undefined)(black)).toMatchObject({ isTouched: false, frameChanges: 2 });
});

// Columns are the foils and trims offered, the wanted foil and trim, whether both may be combined,
// and the expected pair. In the second row foil 4 isn't offered, so the first one, 2, is taken; in
// the third, foil 2 pushes trim 2 back to 1.
test.each([
  ['what is offered', [1, 2, 3], [1, 2], 3, 1, false, [3, 1]],
  ['the first foil where the wanted one lacks', [2, 3], [1], 4, 1, false, [2, 1]],
  ['no round corners beside a foil', [1, 2], [1, 2], 2, 2, false, [2, 1]],
  ['both where the country has both', [1, 2], [1, 2], 2, 2, true, [2, 2]],
])('finishes: %s', (_, spotFinishes, trims, spotFinishId, trimId, isBoth, expected) => {
  const page = describeDesignPage(
    familyAlone([card('a', { spotFinishes, trims })], isBoth),
    chooseFinish({ spotFinishId, trimId })(NO_CHOICES),
  );
  expect([page.design.spotFinishId, page.design.trimId]).toEqual(expected);
});

test('a notebook has its first paper, until another one is chosen that it has', () => {
  const availableExtraParams = [
    { key: 'notebookPattern', values: [{ value: 'lined' }, { value: 'dotted' }] },
  ];
  const notebook = familyAlone([card('a', { availableExtraParams })]);
  // Without an argument no paper is chosen and the first one applies. "plain" isn't among the
  // values offered, so it ends at "lined" in the same way.
  const paperFor = (notebookPattern?: string) =>
    describeDesignPage(notebook, chooseFinish({ notebookPattern })(NO_CHOICES)).design.extraParams;
  expect([paperFor(), paperFor('dotted'), paperFor('plain')]).toEqual([
    { notebookPattern: 'lined' },
    { notebookPattern: 'dotted' },
    { notebookPattern: 'lined' },
  ]);
});
