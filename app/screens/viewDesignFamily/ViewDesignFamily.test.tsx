/*
 * Runs the design page as a whole, with stubbed shop answers, and checks it through the subtotal,
 * the option sheets and the screen opened next. The fixtures at the top fix two formats with
 * different price lists, so a subtotal tells which product, quantity and foil are in force. Each
 * test opens the page through one helper and overrides only the answers it cares about. Categories
 * are numbered afresh and the cache emptied before each test, so nothing carries over from one to
 * the next.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { cacheRemoveByPrefix } from '../../helpers/expiringCache';
import type { CatalogueDesign } from '../../products/CatalogueDesign';
import { handleDeepLink } from '../../services/links/handleDeepLink';
import { press, renderScreen } from '../../start/testing/renderScreen';
import { cartSetData } from '../../state/cart';
import { networkStatusChanged } from '../../state/offline';

/**
 * Spreading rest last lets a test replace any default, as the wide design does with its product
 * and format.
 */
const design = (designId: string, rest: Partial<CatalogueDesign> = {}) => ({
  designId,
  productId: 7,
  productTypeId: 10,
  paperFormatId: 40,
  thumbnail: [`https://l.example/do/${designId}/medium_3d-p1-en-GB`],
  spotFinishes: [1, 2],
  trims: [1, 2],
  tags: [],
  ...rest,
});
const tall = design('tall');
const wide = design('wide', { productId: 8, paperFormatId: 41 });

/**
 * A price row for q pieces: row(10, 2) has a total of 20 and a unit price of 2. The key d is left
 * out altogether unless asked for, and it marks the quantity the page starts with.
 */
const row = (q: number, each: number, d?: true) => ({
  q,
  pi: q * each,
  p: q * each,
  ipi: each,
  ip: each,
  ...(d && { d }),
});
/**
 * The two products share only the quantity 1, so a change of format at 10 or 50 cannot keep the
 * quantity.
 */
const ROWS: Record<number, object[]> = {
  7: [row(1, 3), row(10, 2, true), row(50, 1)],
  8: [row(1, 5), row(20, 4, true)],
};

type Answers = NonNullable<Parameters<typeof renderScreen>[1]>['answers'];

/** Another in each test: the one that was opened last is remembered. */
let categoryId = 900;

/**
 * The answers and params given by a test come last and replace the defaults by name.
 */
const open = (answers: Answers = {}, designId = 'tall', params = {}) =>
  renderScreen('ViewDesignFamily', {
    params: { categoryId, designId, spotFinishId: '2', ...params },
    actions: [networkStatusChanged(true), cartSetData({ currency: 'GBP' })],
    answers: {
      categoryDesignList: () => ({ designFamilies: [{ designs: [tall, wide] }] }),
      categoryDesignFamilyList: () => ({ designs: [] }),
      categoryFilterList: () => ({}),
      paperFormats: () => ({
        paperFormats: [40, 41].map((id) => ({ paperFormatId: id, name: `F${id}`, icon: '/i' })),
      }),
      // Answers just for the ids in the request, so a page that asks for the wrong product gets no
      // usable prices.
      productPriceList: ({ json }) => ({
        products: (json.productIds as number[]).map((id) => ({ productId: id, prices: ROWS[id] })),
      }),
      // The foil is priced for product 7 at 10 pieces only, which is why it adds 10 there and
      // nothing at 50.
      productUpsellList: () => ({
        products: [{ productId: 7, spotFinishes: [{ id: 2, prices: [row(10, 1)] }] }],
      }),
      ...answers,
    },
  });

/**
 * Prices arrive after the first render, so the text is awaited and not read at once.
 */
const subtotal = async (text: string) =>
  waitFor(() =>
    expect(screen.getByTestId('view_design_family.subtotal_full').textContent).toBe(text),
  );

// The cache clearing is returned so that the runner waits for it before the test starts.
beforeEach(() => {
  categoryId += 1;
  return cacheRemoveByPrefix('');
});

test('a quantity in which the next format is not sold gives way to the usual one', async () => {
  // Start: 10 pieces at 2 make 20, and the foil adds 10, hence 30. Then 50 pieces at 1 make 50.
  // Product 8 has no row for 50, so its marked row of 20 at 4 applies and gives 80.
  const app = await open();
  // With the foil that the link asks for.
  await subtotal('£30.00');
  await press('view_design_family.quantity');
  await press('quantity.50');
  await subtotal('£50.00');
  await press('Close');
  await press('view_design_family.format');
  await press('F41');
  await subtotal('£80.00');
  await press('view_design_family.personalize');
  expect(app.shown()).toMatchObject({
    name: 'Editor',
    params: { publicDesignId: 'wide', categoryId, quantity: 20, spotFinishId: 2, trimId: 1 },
  });
});

test('a design that another one’s page led to has all options, and a retry until they are there', async () => {
  let isDown = true;
  // The flag is read on each request and not when the answers are built, so flipping it later
  // makes the same stubs succeed.
  const onceUp = (answer: object) => () => {
    if (isDown) throw new Error('down');
    return answer;
  };
  const paperFormats = [40, 41].map((id) => ({ paperFormatId: id, name: `F${id}`, icon: '/i' }));
  const answers = {
    categoryDesignList: onceUp({ designFamilies: [{ designs: [tall, wide] }] }),
    categoryDesignFamilyList: onceUp({ designs: [] }),
    paperFormats: onceUp({ paperFormats }),
  };
  // The design and empty prices come in with the route, as from another page, so the page can
  // stand although the shop's answers fail.
  await open(answers, 'tall', { designs: [tall], prices: { product: [], upsell: [] } });
  await screen.findByTestId('view_design_family.retry');
  // Without the list of the category there is no second format to choose, so the option must be
  // absent until the retry.
  expect(screen.queryByTestId('view_design_family.format')).toBeNull();
  isDown = false;
  await press('view_design_family.retry');
  await press('view_design_family.format');
  await press('F41');
  expect(screen.queryByTestId('view_design_family.retry')).toBeNull();
});

test('a link to another design opens a page of its own', async () => {
  const other = design('other', { productId: 7 });
  const families = [{ designs: [tall, wide] }, { designs: [other] }];
  await open({ categoryDesignList: () => ({ designFamilies: families }) });
  await subtotal('£30.00');
  await press('view_design_family.format');
  await press('F41');
  await subtotal('£80.00');
  // The link names no foil, so the new page expects 10 pieces at 2, which is 20 and not 30.
  await act(() => handleDeepLink(`brightmoor://view-family?designId=other&cid=${categoryId}`));
  // The first page stays mounted beneath the new one, so both subtotals are found and the last
  // belongs to the page on top.
  const pages = await screen.findAllByTestId('view_design_family.subtotal_full');
  await waitFor(() => expect(pages.at(-1)?.textContent).toBe('£20.00'));
});

test('a design that its category does not list opens by itself', async () => {
  // The category list still holds only the other two designs; the hidden one comes from the family
  // request alone.
  await open({ categoryDesignFamilyList: () => ({ designs: [design('hidden')] }) }, 'hidden');
  await subtotal('£30.00');
});

test('a design that nobody knows can still be opened in the editor', async () => {
  const app = await open({}, 'gone');
  await press('view_design_family.personalize');
  expect(app.shown()).toMatchObject({ name: 'Editor', params: { publicDesignId: 'gone' } });
  // With no design found there is no product to price, so a price request without product ids must
  // not have gone out.
  expect(app.asked('productPriceList').filter(({ json }) => !json.productIds)).toEqual([]);
});
