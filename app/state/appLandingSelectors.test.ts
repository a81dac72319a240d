/*
 * Runs the landing selectors against a real store with the root reducer: each test dispatches
 * landings, products or tab content and compares what the selectors then answer. Small builders
 * make pickers and variants, and one shirt product serves several tests. The product types are set
 * by a plain function call rather than a dispatch, so they are set up with each store and emptied
 * after each test.
 */
import { configureStore } from '@reduxjs/toolkit';
import type { AbstractProduct, AbstractProductItem } from '../products/AbstractProduct';
import type { AppLanding } from '../products/AppLanding';
import { Attributes } from '../products/Attributes';
import {
  findItemInAbstractProductWithSelector,
  findProductByGarmentPrint,
  selectorsForAttribute,
} from '../products/abstractProductItems';
import { ProductTypeGroup } from '../products/ProductType';
import { setProductTypes } from '../products/productTypeTiers';
import { setLanding, setProductPage, setProductUid, storeAbstractProduct } from './appLanding';
import * as selectors from './appLandingSelectors';
import { setData as setCreateContent } from './contentfulCreate';
import { setPaperFormats } from './paperFormats';
import { setIsLoading } from './productTypes';
import { rootReducer } from './rootReducer';

const { GarmentColor, GarmentSize, WoodColor, WoodThickness, FinishType } = Attributes;

const option = (value: string, order: number) => ({ value, order, name: value.toUpperCase() });
/**
 * The orders run against the listing: 'l', 'm', 's' get 3, 2, 1. A result sorted by order thus
 * reads s, m, l and can be told from one left as listed.
 */
const picker = (typeName: string, ...values: string[]) => ({
  typeName,
  name: `Choose ${typeName}`,
  options: values.map((value, index) => option(value, values.length - index)),
});
/**
 * The uid follows from the product id: variant 3 is 'u3'.
 */
const variant = (
  productId: number,
  productTypeId: number,
  attributes: Record<string, string>,
): AbstractProductItem => ({
  internalUid: `u${productId}`,
  productId,
  productTypeId,
  attributes: Object.entries(attributes).map(([typeName, value]) => ({ typeName, value })),
});

/**
 * The gaps matter to the expectations: no variant is green or large, small exists in red alone,
 * and blue in m is the one combination with two prints.
 */
const shirts: AbstractProduct = {
  baseInternalUid: 'u1',
  productPageSelectors: [
    picker(GarmentColor, 'red', 'blue', 'green'),
    picker(GarmentSize, 'l', 'm', 's'),
  ],
  products: [
    variant(1, 107, { GarmentColor: 'red', GarmentSize: 's', GarmentPrint: '4-0' }),
    variant(2, 107, { GarmentColor: 'red', GarmentSize: 'm', GarmentPrint: '4-0' }),
    variant(3, 107, { GarmentColor: 'blue', GarmentSize: 'm', GarmentPrint: '4-0' }),
    variant(4, 107, { GarmentColor: 'blue', GarmentSize: 'm', GarmentPrint: '4-4' }),
  ],
};

const productTypes = [
  { productTypeId: 107, tier: 'apparel' },
  { productTypeId: 132, tier: 'metallic_print' },
  { productTypeId: 138, tier: 'wood_print' },
];

function openStore() {
  const store = configureStore({ reducer: rootReducer });
  setProductTypes(productTypes);
  // Reads the state anew at each call, so a selection after a dispatch sees its effect.
  const select = <T>(selector: (state: ReturnType<typeof store.getState>) => T) =>
    selector(store.getState());
  return { ...store, select };
}

afterEach(() => setProductTypes([]));

const names = (options: readonly { name: string }[] | undefined) =>
  options?.map(({ name }) => name);

test('a picker offers what goes with the other choices, and a choice keeps what it can', () => {
  const { dispatch, select } = openStore();
  dispatch(storeAbstractProduct(shirts));
  expect(select(selectors.productItemSelector)?.productId).toBe(1);
  // Green is missing because no variant has it, and blue comes first because its order is 2 and
  // red's is 3.
  expect(names(select(selectors.catalogItemProductOptions(GarmentColor)))).toEqual(['BLUE', 'RED']);
  // The open variant is small, and small exists only in red.
  expect(names(select(selectors.catalogItemProductAttributes(GarmentColor)))).toEqual(['RED']);
  expect(names(select(selectors.catalogItemProductAttributes(GarmentSize)))).toEqual(['S', 'M']);
  expect(select(selectors.activeItemSelectorAttribute(GarmentSize))?.value).toBe('s');

  // There is no small blue one: the size gives way.
  const blue = select(selectors.findItemForSelector({ typeName: GarmentColor, value: 'blue' }));
  // Variants 3 and 4 are both blue in m; the answer is the one whose print, 4-0, is that of the
  // variant left behind.
  expect(blue?.productId).toBe(3);
  dispatch(setProductUid(blue!.internalUid));
  expect(names(select(selectors.catalogItemProductAttributes(GarmentSize)))).toEqual(['M']);
  expect(select(selectors.productPageSubtitleSelector)).toBe('Size: M, Color: BLUE');
  // Nothing is green: that option leads to the first variant of the same size.
  expect(select(selectors.allItemsProductIdsForSelector(GarmentColor))).toEqual([2, 3, 2]);

  // From a variant the lookup goes to the one of the same colour and size with the other print: 3
  // leads to 4. Variant 1 has no such partner and is returned itself.
  expect(findProductByGarmentPrint(shirts, 'u3')?.productId).toBe(4);
  expect(findProductByGarmentPrint(shirts, 'u1')?.productId).toBe(1);
  expect(findItemInAbstractProductWithSelector([], blue, { typeName: 'x' })).toBeUndefined();
  // Without filters the options come as the picker lists them, even large, which no variant has.
  // With a filter, only what the red variants have remains, sorted by order.
  expect(names(selectorsForAttribute(shirts, GarmentSize))).toEqual(['L', 'M', 'S']);
  expect(
    names(selectorsForAttribute(shirts, GarmentSize, [{ typeName: GarmentColor, value: 'red' }])),
  ).toEqual(['S', 'M']);
});

test('the pickers are worked out once for a variant, and anew when the shop’s types arrive', () => {
  const { dispatch, select } = openStore();
  // Takes back the types that `openStore` has just set, to stand for a shop that hasn't answered
  // yet.
  setProductTypes([]);
  dispatch(setIsLoading({ isLoading: true }));
  dispatch(storeAbstractProduct(shirts));
  expect(select(selectors.productPageSelectors)).toBeUndefined();

  setProductTypes(productTypes);
  // A selector runs its inputs again only for a new state object. The types aren't in the store,
  // so without this dispatch the undefined from above would be answered from the cache.
  dispatch(setIsLoading({ isLoading: false }));
  const pickers = select(selectors.productPageSelectors);
  expect(pickers?.map(({ type, icon }) => [type, icon])).toEqual([
    [GarmentColor, 'colour'],
    [GarmentSize, undefined],
  ]);
  // Changes a part of the state that the pickers don't read; the next line expects the very same
  // array, not an equal one.
  dispatch(setPaperFormats({}));
  expect(select(selectors.productPageSelectors)).toBe(pickers);
  // The factory itself has to return one selector per argument, otherwise each call would begin
  // with an empty cache.
  expect(selectors.catalogItemProductAttributes(GarmentSize)).toBe(
    selectors.catalogItemProductAttributes(GarmentSize),
  );
});

// Each row gives the type, the attribute with its values, and the expected pickers. An empty list
// means that the type has pickers but nothing to choose between, as with oak alone; undefined
// means that there is no list at all.
test.each([
  ['wood in two colours', 138, WoodColor, ['oak', 'pine'], [WoodColor]],
  ['wood in one colour', 138, WoodColor, ['oak'], []],
  ['metal, whose finish is picked later', 132, FinishType, ['brushed', 'plain'], undefined],
])('%s', (_, productTypeId, typeName, values, expected) => {
  const { dispatch, select } = openStore();
  const product: AbstractProduct = {
    baseInternalUid: 'u1',
    productPageSelectors: [picker(typeName, ...values), picker(WoodThickness, 'thin')],
    products: values.map((value, index) =>
      variant(index + 1, productTypeId, { [typeName]: value, WoodThickness: 'thin' }),
    ),
  };
  dispatch(storeAbstractProduct(product));
  expect(select(selectors.productPageSelectors)?.map(({ type }) => type)).toEqual(expected);
  // Plain comes before brushed because its order is 1 and brushed has 2. The wood rows expect a
  // single entry without an icon, even with two colours: it is the thickness, which has one value.
  expect(select(selectors.preEditorItemsSelector)?.map(({ localIconUrl }) => localIconUrl)).toEqual(
    typeName === FinishType ? ['aluminiumPlain', 'aluminiumBrushed'] : [undefined],
  );
});

test('a new landing forgets the open product, a product page the landing’s lists', () => {
  const { dispatch, getState, select } = openStore();
  dispatch(storeAbstractProduct({ ...shirts, baseInternalUid: 'u2' }));
  dispatch(setLanding({ name: 'Cards', contentItems: [{ catalog: { items: [] } }] }));
  // The uid outlives the landing that it was chosen on, though the product itself is cleared.
  expect(getState().appLanding).toMatchObject({ name: 'Cards', internalUid: 'u2' });
  expect(select(selectors.abstractProductSelector)).toBeUndefined();
  expect(select(selectors.catalog)).toEqual({ items: [] });
  dispatch(setProductPage({ title: 'Page' }));
  expect(select(selectors.catalog)).toBeUndefined();
});

test('a catalog item is found by its product, or by any variant that it has', () => {
  const { dispatch, select } = openStore();
  const landing: AppLanding = {
    name: 'Canvas',
    contentItems: [
      {
        catalog: {
          items: [
            {
              product: { productId: 5, paperTypeId: 2 },
              productPage: { title: 'Plain', product: { productTypeId: 88, paperFormatId: 3 } },
            },
            { abstractProduct: shirts, productPage: { title: 'Shirts', images: ['page'] } },
          ],
        },
      },
    ],
  };
  dispatch(setLanding(landing));
  const title = (productId: unknown, paperTypeId: unknown) =>
    select(selectors.catalogItemProductPageTitle(productId, paperTypeId));
  // Ids are compared strictly, so the text '2' doesn't find paper type 2. The shirts are found
  // through variant 3 whatever the paper type, here 99.
  expect([title(5, 2), title(5, '2'), title(3, 99)]).toEqual(['Plain', '', 'Shirts']);
  // No item has product 6, and -1 stands for an unknown type.
  expect(select(selectors.catalogItemProductTypeId(6, 2))).toBe(-1);
  // No product is open and no customer photos are stored, so the page's own picture is all that is
  // left.
  expect(select(selectors.pixleeEnhancedCatalogItemProductPageImages(3, 2))).toEqual(['page']);

  dispatch(
    setCreateContent({ rows: [{ items: [{ name: 'Tile', referenceAppLanding: landing }] }] }),
  );
  expect(select(selectors.catalogProduct(5, 2))).toEqual(landing);
  // The lookup through the tab's tiles is as strict about the paper type as the one in the open
  // catalog.
  expect(select(selectors.catalogProduct(5, '2'))).toBeUndefined();

  // Without content items there is no catalog to search, so the landing's own page answers for
  // whatever ids are asked.
  dispatch(setLanding({ name: 'Apparel', contentItems: null, productPage: { title: 'Own' } }));
  expect(title(1, 1)).toBe('Own');
});

test('landings are found by their content name, on the home menu first', () => {
  const { dispatch, select } = openStore();
  const landing = (name: string, productItems?: AppLanding['productItems']): AppLanding => ({
    name,
    productItems,
    contentItems: [{ catalog: { title: `Catalog of ${name}` } }],
  });
  const own = { name: 'Own poster' };
  dispatch(
    setCreateContent({
      // The shop sends empty entries, too.
      rows: [
        {},
        { items: [null, { name: 'Mugs', referenceAppLanding: landing('Mugs of the tab') }] },
        {
          items: [
            {
              name: 'New Posters (WALL-ART WEEK)',
              referenceAppLanding: landing('New Posters'),
            },
          ],
        },
        {
          items: [
            null,
            {
              name: 'Create your poster',
              referenceAppLanding: landing('Create your poster', [{ productItems: [own] }]),
            },
          ],
        },
        { items: [{ name: 'Canvas', referenceAppLanding: landing('Canvas of the tab') }] },
      ],
    }),
  );
  // A missing landing or catalog is an empty array, on which `name` and `title` read as undefined,
  // so no check is needed here.
  const found = (name: string) => [
    select(selectors.contentfulAppLangingByProductName(name)).name,
    select(selectors.contentfulCatalogByProductName(name)).title,
  ];
  expect(found('Canvas')).toEqual(['Canvas of the tab', 'Catalog of Canvas of the tab']);
  expect(found('Mugs')).toEqual(['Mugs of the tab', 'Catalog of Mugs of the tab']);
  // This name has its own path: the landing is the first product item of the first tile in its
  // row, while the catalog comes from the row of the new posters.
  expect(found('Create your poster')).toEqual(['Own poster', 'Catalog of New Posters']);
  // No tile bears this name, only a landing does. The landing lookup compares tile names alone,
  // whereas the catalog lookup accepts either.
  expect(found('New Posters')).toEqual([undefined, 'Catalog of New Posters']);
  expect(select(selectors.contentfulCatalogByProductName('Cards'))).toEqual([]);
  expect(select(selectors.contentfulAppLangingByProductName(''))).toEqual([]);
});

test('frames are offered when there is more than one', () => {
  const { dispatch, select } = openStore();
  // Only the first variant gets the frames; it is the open one, since the base uid is 'u1'.
  const withFrames = (...ids: number[]) => ({
    ...shirts,
    products: [
      {
        ...shirts.products[0]!,
        bundleGroups: [
          {
            productTypeGroup: ProductTypeGroup.PosterBinding,
            items: ids.map((productId) => ({ productId })),
          },
        ],
      },
    ],
  });
  const offered = selectors.shouldDisplayBundleGroupSelector(ProductTypeGroup.PosterBinding);
  // One entry, with id 0, leaves nothing to choose; a second one makes the group worth showing.
  dispatch(storeAbstractProduct(withFrames(0)));
  expect(select(offered)).toBe(false);
  dispatch(storeAbstractProduct(withFrames(0, 7)));
  expect(select(offered)).toBe(true);
});
