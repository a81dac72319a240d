/*
 * Runs the screen of a category's designs against prepared answers and checks filters, order,
 * vouchers, retries and a lost connection. The open helper renders it with answers that a test can
 * replace by name, and names reads the cards in the order shown. Categories are remembered and
 * answers cached, so each test begins with a new category id and a cleared cache. Two tables near
 * the end check helpers of the design card without rendering.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { cacheRemoveByPrefix } from '../../helpers/expiringCache';
import { PATIENCE } from '../../helpers/within';
import { NavigationService } from '../../navigation/NavigationService';
import type { CatalogueDesign } from '../../products/CatalogueDesign';
import { press, renderScreen } from '../../start/testing/renderScreen';
import * as appLanding from '../../state/appLanding';
import { cartSetData } from '../../state/cart';
import { networkStatusChanged } from '../../state/offline';
import { buildDesignCardTestId, chosenFinish } from './components/CategoryDesignCell';

/**
 * The id serves as the name as well, so the names read from the cards can be compared with ids.
 */
const design = (designId: string, rest: Partial<CatalogueDesign> = {}) => ({
  designId,
  productId: 7,
  productTypeId: 10,
  designName: designId,
  thumbnail: [`https://l.example/do/${designId}/medium_3d-p1-en-GB`],
  spotFinishes: [1],
  spotFinishId: 1,
  trimId: 1,
  tags: [],
  ...rest,
});

/**
 * Each family shows one card, at first that of its first design: red, blue, gold. Tag 2 belongs to
 * green alone, so filtering by it leaves one design, from a family that showed red before.
 */
const families = [
  [design('red', { tags: [1] }), design('green', { tags: [2] })],
  [design('blue', { tags: [3] })],
  [design('gold', { tags: [1, 20], spotFinishes: [1, 2] })],
];
const row = { d: 1, q: 10, pi: 20, p: 15, ipi: 2, ip: 1.5 };
const option = (tag: number, value = '') => ({ tag, value, tagTr: `tag ${tag}` });

/** Another in each test: the one that was opened last is remembered. */
let categoryId = 50;

/**
 * As an answer, this makes the request fail.
 */
const refuse = () => {
  throw new Error('no');
};

type Answers = NonNullable<Parameters<typeof renderScreen>[1]>['answers'];

/**
 * The test's own answers are spread in last and so replace the defaults. The parent category
 * matters only to the test about best sellers.
 */
const open = (answers: Answers = {}, parentCategoryId?: number) =>
  renderScreen('SelectDesignFamily', {
    params: { categoryId },
    actions: [
      networkStatusChanged(true),
      cartSetData({ currency: 'GBP' }),
      appLanding.setLanding({
        productItems: [
          {
            reference: {
              categoryId,
              title: 'Weddings',
              voucher: { code: 'LOVE', title: '-25%', expirationDate: 'soon' },
            },
          },
        ],
      }),
    ],
    answers: {
      configurationAbTestList: () => ({ abTests: [{ name: 'spot-finish', value: 'On' }] }),
      categoryList: () => ({
        categories: [{ categoryId, dbName: 'wedding', parentCategoryId }],
      }),
      categoryFilterList: () => ({
        color: [option(1), option(2), option(3)],
        foil: [option(10, '1'), option(20, '2')],
      }),
      categoryDesignList: () => ({ designFamilies: families.map((designs) => ({ designs })) }),
      productPriceList: () => ({ products: [{ productId: 7, prices: [row] }] }),
      productUpsellList: () => ({ products: [] }),
      cartGet: () => ({ currency: 'GBP', vouchers: [] }),
      cartVoucherAdd: () => ({ status: 'applied' }),
      ...answers,
    },
  });

/**
 * A card's label begins with the design's name, which ends at the first comma.
 */
const names = () =>
  screen
    .queryAllByTestId(/thumbnail$/)
    .map((card) => card.getAttribute('aria-label')?.split(',')[0]);

beforeEach(() => {
  categoryId += 1;
  // Returned so that Jest waits for the removal before the test starts.
  return cacheRemoveByPrefix('');
});

test('a filtered design opens as the customer found it', async () => {
  const app = await open();
  expect(await screen.findByText('Weddings')).toBeTruthy();
  await waitFor(() => expect(names()).toEqual(['red', 'blue', 'gold']));
  await press('Filter');
  await press('filters.color.2');
  await press('Show 1 design');
  expect(names()).toEqual(['green']);
  await press('priceForItem.0_discounted');
  const { name, params } = app.shown() as { name: string; params: Record<string, unknown> };
  expect(name).toBe('ViewDesignFamily');
  expect(params).toMatchObject({
    categoryId,
    designId: 'green',
    productTypeId: 10,
    spotFinishId: 1,
    trimId: 1,
    position: 0,
    categoryName: 'Weddings',
    categoryAnalyticsName: 'wedding',
    isSelectMyPhotos: false,
    isPublicNonPersonalized: false,
  });
  // The design that was pressed leads and the rest of its family follows, though the family itself
  // lists red first.
  expect((params.designs as CatalogueDesign[]).map(({ designId }) => designId)).toEqual([
    'green',
    'red',
  ]);
});

test('a link to another category begins it without the filters of this one', async () => {
  await open();
  await waitFor(() => expect(names()).toHaveLength(3));
  await press('Filter');
  await press('filters.color.2');
  await press('Show 1 design');
  // Goes to the screen that is already open, with nothing but another category. The title
  // disappears because the landing in the state has a reference for the first category only.
  act(() => NavigationService.navigate('SelectDesignFamily', { categoryId: 1000 + categoryId }));
  await waitFor(() => expect(names()).toEqual(['red', 'blue', 'gold']));
  expect(screen.queryByText('Weddings')).toBeNull();
});

test('the order asked for last is shown, whichever answer comes first', async () => {
  // Holds the release of each delayed answer by its order, so the test can decide which one
  // arrives first.
  const waiting = new Map<string, () => void>();
  const app = await open({
    // Otherwise prices would be others in between.
    cartVoucherAdd: refuse,
    categoryDesignList: async ({ query: { sortBy = '', limit } }) => {
      // Only requests with limit 0 in an order other than 4 are held back; the rest are answered
      // at once. Each design is named after the order it was requested in.
      if (limit === '0' && sortBy !== '4') {
        await new Promise<void>((resolve) => waiting.set(sortBy, resolve));
      }
      return { designFamilies: [{ designs: [design(`by ${sortBy}`)] }] };
    },
  });
  await waitFor(() => expect(names()).toEqual(['by 4']));
  await press('Filter');
  await press('Best sellers');
  await press('New');
  // Best sellers is order 1 and New is order 2. Both requests are now waiting.
  await waitFor(() => expect([...waiting.keys()]).toEqual(['1', '2']));
  await act(async () => waiting.get('2')!());
  await waitFor(() => expect(names()).toEqual(['by 2']));
  // The older request is answered last and must not replace the newer order.
  await act(async () => waiting.get('1')!());
  expect(names()).toEqual(['by 2']);
  // The product is the same in each order, so its price is requested just once.
  expect(app.asked('productPriceList')).toHaveLength(1);
});

test('best sellers come first where the shop wants it so', async () => {
  // Below parent 318 the designs are requested in order 1 from the start, where other tests here
  // begin with 4.
  const app = await open({}, 318);
  await waitFor(() => expect(names()).toHaveLength(3));
  const orders = app.asked('categoryDesignList').filter(({ query }) => query.limit === '0');
  expect(orders.map(({ query }) => query.sortBy)).toEqual(['1']);
});

test('designs that did not come are asked for again; none at all lead back', async () => {
  // Looked up at the time of each request, so the test can change the answer while the screen is
  // open.
  let answer: () => object = () => {
    throw new Error('busy');
  };
  const app = await open({ categoryDesignList: () => answer() });
  const again = await screen.findByText('Try again');
  // This time the request succeeds but brings no families, which offers a way back instead of
  // another try.
  answer = () => ({ designFamilies: [] });
  await act(async () => {
    fireEvent.click(again);
  });
  await press('Back');
  expect(app.shown()?.name).toBe('Home');
});

test('designs that were under way when the connection broke are asked for once it is back', async () => {
  // Never settles, like a request whose connection is gone.
  const never = new Promise<object>(() => {});
  let answer = (): object | Promise<object> => never;
  const app = await open({ categoryDesignList: () => answer() });
  // The first request has to be under way before the answer is changed; otherwise it could bring
  // the designs itself and the test would show nothing about reconnecting.
  await waitFor(() => expect(app.asked('categoryDesignList')).not.toHaveLength(0));
  answer = () => ({ designFamilies: families.map((designs) => ({ designs })) });
  // Two separate acts let the screen render as offline before the connection returns.
  act(() => void app.store.dispatch(networkStatusChanged(false)));
  act(() => void app.store.dispatch(networkStatusChanged(true)));
  await waitFor(() => expect(names()).toHaveLength(3));
});

// The second row shows that the code is applied without waiting for the designs.
test.each([
  ['taken', {}, 'Discount added to your account'],
  [
    'taken before the designs are there',
    { categoryDesignList: () => new Promise<object>(() => {}) },
    'Discount added to your account',
  ],
  ['refused', { cartVoucherAdd: refuse }, null],
])('a code that the category brings is %s', async (_, answers, said) => {
  const app = await open(answers);
  await waitFor(() => expect(app.asked('cartVoucherAdd')).toHaveLength(1));
  if (said) expect(await screen.findByText(said)).toBeTruthy();
  else expect(screen.queryByText('Discount added to your account')).toBeNull();
  // A refused code must not be left in the state, even though the category brought it.
  expect(app.store.getState().global.voucher).toEqual(said ? ['LOVE'] : []);
});

// The design carries tag 20 only. A selected finish replaces the card's own if its tag is among
// the design's, so 20 gives '2' and 99 changes nothing. In the last row the card's own finish, 2,
// is itself among the selected values and stays, although tag 20 would match '3'.
test.each([
  [1, [], 1],
  [1, [option(20, '2')], '2'],
  [1, [option(99, '3')], 1],
  [2, [option(99, '2'), option(20, '3')], 2],
])('a card with finish %s, filtered by %o, shows %s', (own, selected, shown) => {
  // Strict comparison tells the two sources apart: a finish from the filter is a string, the
  // card's own a number.
  expect(chosenFinish(own, selected, [20])).toBe(shown);
});

// Foil 1 and trim 1 add nothing to the id. A foil may be a string, as it is when it comes from a
// filter, and its part stands before that of the trim.
test.each([
  [1, 1, 'card_4'],
  [2, 1, 'card_trim_4'],
  [1, '2', 'card_foil_4'],
  [2, 3, 'card_foil_trim_4'],
])('trim %s and foil %s make it %s', (trim, foil, id) => {
  expect(buildDesignCardTestId(4, trim, foil)).toBe(id);
});

test('shows the designs in their earlier order when another one gets no response', async () => {
  await open({
    // The first order is answered; a full request in any other never is.
    categoryDesignList: ({ query: { sortBy, limit } }) =>
      limit === '0' && sortBy !== '4'
        ? new Promise<object>(() => {})
        : { designFamilies: [{ designs: [design(`by ${sortBy}`)] }] },
  });
  await waitFor(() => expect(names()).toEqual(['by 4']));
  await press('Filter');
  // Switched on only now, so that the first load runs in real time.
  jest.useFakeTimers();
  await press('Best sellers');
  // Lets the whole waiting time pass at once; the async variant also gives promises a chance to
  // settle.
  await act(() => jest.advanceTimersByTimeAsync(PATIENCE));
  // Real time is back before the next waitFor.
  jest.useRealTimers();
  await press('Show 1 design');
  await waitFor(() => expect(names()).toEqual(['by 4']));
});
