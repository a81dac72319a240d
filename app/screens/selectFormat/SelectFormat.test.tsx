/*
 * Drives the format screen as a customer would, against a local shop whose answers a test can
 * replace. The tests press choices and tiles, then check which screen is shown, with which
 * parameters, and what was tracked. The last two call the helpers for product types and event
 * names directly, without a screen. Stored keys and mocks are cleared after each test.
 */
import { screen, waitFor } from '@testing-library/react';
import { createContent } from '../../../shop/catalogue/content';
import { setLocaleCountry } from '../../localisation/locale';
import { keyStore } from '../../platform/keyStore';
import * as analytics from '../../services/analytics/trackAnalyticsEvent';
import {
  canvasCreateEventName,
  formatEvents,
  mugCreateEventName,
} from '../../services/productPages/createEvents';
import { getLandingProductTypeIds } from '../../services/productPages/landingProducts';
import { openLocalShop, type ShopAnswers } from '../../start/testing/openLocalShop';
import { press, renderScreen } from '../../start/testing/renderScreen';
import * as contentfulCreate from '../../state/contentfulCreate';

const content = createContent({ origin: 'http://localhost', locale: 'en-GB' });

/**
 * Own answers override those of the local shop by name. The content goes into the store with the
 * current time as its update time.
 */
const open = (productName: string, own: ShopAnswers = {}) =>
  renderScreen('SelectFormat', {
    params: { productName },
    answers: { ...openLocalShop().answers, ...own },
    actions: [contentfulCreate.setData({ ...(content as object), updatedAt: Date.now() })],
  });

/**
 * Turns non-breaking spaces into plain ones, so that the expected titles can be typed normally.
 */
const titles = () =>
  screen.queryAllByText(/ cm$/).map(({ textContent }) => textContent.replaceAll('\u{A0}', ' '));

afterEach(async () => {
  jest.restoreAllMocks();
  // Stored keys would otherwise carry over into the next test.
  await keyStore.removeMany(await keyStore.keys());
});

test('a photo book: the binding first, then the format, then its page', async () => {
  const track = jest.spyOn(analytics, 'trackAnalyticsEvent');
  const app = await open('Photobooks');
  expect(screen.getAllByRole('radio').map(({ textContent }) => textContent)).toEqual([
    'Layflat',
    'Softcover',
    'Hardcover',
  ]);
  // No binding has been chosen yet, so the landing types decide what is listed; softcover then
  // leaves three.
  expect(titles()).toHaveLength(4);
  await press('select_softcover');
  expect(titles()).toEqual(['Square 14 x 14 cm', 'Square 20 x 20 cm', 'Portrait 21 x 28 cm']);
  await press('Square 14 x 14 cm');
  await waitFor(() => expect(app.shown()?.name).toBe('ProductDetails'));
  expect(app.shown()?.params).toMatchObject({ productId: 2001, title: 'Square 14 x 14 cm' });
  // Other events may be sent as well, and their order isn't checked.
  expect(track.mock.calls.map(([name]) => name)).toEqual(
    expect.arrayContaining(['create_photo_books_14x14_SC', 'select_book_size_14x14']),
  );
});

test('of two products that are on their way, the one that was chosen last opens', async () => {
  // Each product request waits until its entry here is called, which lets the test decide the
  // order of the answers.
  const releases: (() => void)[] = [];
  const app = await open('Canvas', {
    productPage: async ({ query }) => {
      await new Promise<void>((resolve) => releases.push(resolve));
      return { productPage: { title: query.productId, product: { productTypeId: 88 } } };
    },
  });
  await press('Portrait 20 x 30 cm');
  await press('common.landscape');
  await press('Landscape 30 x 20 cm');
  // Answered in reverse: the landscape product, chosen last, arrives first and the portrait one
  // after it. If the last answer won, the wrong page would open.
  for (const release of releases.toReversed()) release();
  await waitFor(() => expect(app.shown()?.name).toBe('ProductDetails'));
  expect(app.shown()?.params).toMatchObject({
    title: 'Landscape 30 x 20 cm',
    formatType: 'common.landscape',
  });
});

test('wood has variants: the page begins with the size that was chosen', async () => {
  const app = await open('Wood Print');
  await press('40 x 60 cm');
  await waitFor(() => expect(app.shown()?.name).toBe('ProductDetails'));
  expect(app.shown()?.params).toMatchObject({ productId: 2465 });
  // The chosen size is checked in the store, as the product id alone doesn't tell it.
  expect(app.store.getState().appLanding?.internalUid).toBe('wood_40x60');
});

test('a product that can’t be had says so, and others can be chosen', async () => {
  const app = await open('Mugs', {
    productPage: () => {
      throw { code: 'GONE', message: 'Sold out today' };
    },
  });
  await press('Photo mug');
  expect(await screen.findByText('Sold out today')).toBeTruthy();
  // After the failure the customer is still on the list and can tap another tile.
  expect(app.shown()?.name).toBe('SelectFormat');
});

test('a name that no list belongs to: nothing to choose, and a way on', async () => {
  await open('Sails');
  expect(await screen.findByText('Try again')).toBeTruthy();
  // With neither formats nor choices, the empty view takes the place of the whole list, header
  // included.
  expect(screen.queryAllByRole('radio')).toEqual([]);
});

test('in New Zealand canvases have one thickness', () => {
  expect(getLandingProductTypeIds('Canvas')).toEqual([88, 130]);
  setLocaleCountry('NZ');
  // Only the first type differs by country, 90 instead of 88; 130 stays.
  expect(getLandingProductTypeIds('Canvas')).toEqual([90, 130]);
  // afterEach doesn't restore the country, so the tests that follow depend on this line.
  setLocaleCountry('GB');
});

// Results are matched by position. The pairs 79, 111 and 138, 30 have no event and give empty
// lists, while canvas type 999 gets its bare number in the name.
test('events of formats', () => {
  expect([
    formatEvents(88, 30),
    formatEvents(127, 1),
    formatEvents(106, 142),
    formatEvents(79, 111),
    formatEvents(138, 30),
    [canvasCreateEventName(999, true), mugCreateEventName(92, true)],
  ]).toEqual([
    ['create_canvas_portrait50x70'],
    ['create_mugs_127'],
    ['select_photo_books_28x28_layflat'],
    [],
    [],
    ['create_my_canvas_999', 'create_my_mug_wrap_around'],
  ]);
});
