/*
 * Renders the screen against canned shop answers and checks what it sends on: the list request,
 * the price request and the parameters of the product page. The first test follows one press from
 * the grid to the page it opens. The second lets the first page fail, changes the order while the
 * filter screen is open, and looks at the request made after the return.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { NavigationService } from '../../navigation/NavigationService';
import type { AbstractDesign } from '../../products/AbstractDesign';
import { press, renderScreen } from '../../start/testing/renderScreen';
import { abstractProductSetSortBy } from '../../state/abstractCategory';

const SHIRT = 108;

/**
 * Shirts 1 and 2 share product 11 with shirt 11; from 3 on, the product has the number of its
 * design. The shared product lets the first test see whether a price is asked for twice.
 */
const shirt = (number: number): AbstractDesign => ({
  designId: number,
  designIdEncrypted: `enc${number}`,
  categoryId: 1532,
  productId: number < 3 ? 11 : number,
  productTypeId: SHIRT,
  designName: `Shirt ${number}`,
  initialPrice: { value: 25, formatted: '25' },
  finalPrice: { value: 20, formatted: '20' },
});

test('a card asks for its product page with all that is known of it, and each price is asked for once', async () => {
  const app = await renderScreen('SelectAbstractDesignFamily', {
    params: {
      categoryId: 1531,
      filters: { tagFilters: [{ typeName: 'style', values: ['Black & White'] }] },
      sortBy: 2,
    },
    answers: {
      designListV3: () => ({
        families: [1, 2, 3].map((number) => ({ designs: [shirt(number), shirt(number + 10)] })),
        filters: { tagFilters: [], attributeFilters: [] },
        totalFamiliesCount: 3,
      }),
      productPriceList: ({ json }) => ({
        products: (json.productIds as number[]).map((productId) => ({ productId, prices: [] })),
      }),
      productUpsellList: () => ({ products: [] }),
    },
  });
  expect(app.asked('designListV3').map(({ query }) => query)).toEqual([
    expect.objectContaining({
      sortBy: '2',
      offset: '0',
      'filters[tagFilters][0][values][0]': 'Black & White',
    }),
  ]);
  await screen.findByText('Shirt 2');
  // The index counts families from 0, so this is the card of shirt 2, the first design of the
  // second family; shirt 12 has no card of its own.
  await press('select_abstract_design_family.designs.1');
  expect(app.shown()).toEqual({
    name: 'ViewDesignFamily',
    params: {
      categoryId: 1532,
      designId: 'enc2',
      designs: [shirt(2)],
      position: 1,
      prices: { product: expect.any(Array), upsell: [] },
      fromPrice: { d: true, q: 1, pi: 25, ipi: 25, p: 20, ip: 20 },
      productTypeId: SHIRT,
      spotFinishId: 1,
      trimId: 1,
      isSelectMyPhotos: false,
      isPublicNonPersonalized: true,
    },
  });
  // The six designs bring the products 11, 11, 11, 12, 3 and 13. One request with four ids shows
  // that repeats are dropped before asking.
  expect(app.asked('productPriceList').map(({ json }) => json.productIds)).toEqual([
    [11, 12, 13, 3],
  ]);
});

test('a grid whose first page failed keeps its filters, whatever order is chosen meanwhile', async () => {
  let isBusy = true;
  const app = await renderScreen('SelectAbstractDesignFamily', {
    params: {
      categoryId: 1531,
      filters: { tagFilters: [{ typeName: 'style', values: ['cats'] }] },
    },
    answers: {
      designListV3: () => {
        if (isBusy) throw new Error('busy');
        return { families: [], totalFamiliesCount: 0 };
      },
    },
  });
  await screen.findByText('Try again');
  isBusy = false;
  await press('Filter');
  act(() => {
    app.store.dispatch(abstractProductSetSortBy(2));
    NavigationService.goBack();
  });
  // Only the last request counts, as the earlier ones were made before the order was chosen.
  await waitFor(() =>
    expect(app.asked('designListV3').at(-1)?.query).toMatchObject({
      sortBy: '2',
      'filters[tagFilters][0][values][0]': 'cats',
    }),
  );
});
