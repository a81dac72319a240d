/*
 * Puts a landing into the state, presses rows of the category screen and checks which screen opens
 * with which params. The table goes through the ways an entry can lead on; the tests after it
 * cover a page fetched by address, going offline and branches within branches. The last table
 * calls the event logging directly, without a screen.
 */
import { act, screen } from '@testing-library/react';
import { defaultColor } from '../../components/catalogue/categoryColors';
import type { AppLanding, ProductItem } from '../../products/AppLanding';
import * as analytics from '../../services/analytics/trackAnalyticsEvent';
import { press, renderScreen } from '../../start/testing/renderScreen';
import { setLanding } from '../../state/appLanding';
import { networkStatusChanged } from '../../state/offline';
import { logCategoryCreateEvent } from './logCategoryCreateEvent';

const isSelectMyPhotos = false;
const reference = { categoryId: 5, sortBy: 2 };
/**
 * The paperFormatId of 4 is expected again below as the paperTypeId of the product screen.
 */
const initialProduct = { productId: 9, paperFormatId: 4, internalUid: 'u', productTypeId: 108 };
const abstractProduct = { initialProduct, products: [], baseInternalUid: 'u' };
const productPageLazy = {
  url: 'https://www.shop.example/api/content/app/v1/create/product-page?productId=9',
};

/**
 * The landing goes into the state and not into the params, so the screen has to find it there. The
 * connection is set as well, because an entry doesn't open while offline.
 */
const openLanding = (landing: AppLanding, isOnline = true) =>
  renderScreen('SelectCategory', {
    params: { productType: landing.name ?? '' },
    actions: [setLanding(landing), networkStatusChanged(isOnline)],
    answers: {
      configurationAbTestList: () => ({ abTests: [] }),
      productPage: () => ({ productPage: { abstractProduct } }),
    },
  });

/**
 * With a single entry in the landing, its subcategories begin expanded, so a test can press
 * "Entry" without opening "Above" first.
 */
const parent = (entry: ProductItem): ProductItem[] => [
  { title: 'Above', name: 'Wedding', productItems: [{ title: 'Entry', name: 'E', ...entry }] },
];

// Each row holds the landing's name, the entry, and the screen with the params expected. The same
// reference leads to different screens for Cards and Phone Cases, since the landing's name
// decides. In the last row the entry has a reference and entries below it, and the latter win.
test.each<[string, ProductItem, [string, object]]>([
  [
    'Cards',
    { reference },
    ['SelectDesignFamily', { categoryId: 5, designs: [], isSelectMyPhotos }],
  ],
  [
    'Phone Cases',
    { reference },
    [
      'SelectAbstractDesignFamily',
      { categoryId: 5, categoryName: 'Entry', sortBy: 2, isStudioSelection: false },
    ],
  ],
  [
    'Studio Selection Canvas',
    { reference },
    ['SelectAbstractDesignFamily', { isStudioSelection: true }],
  ],
  [
    'Apparel',
    { appReference: { productPage: { abstractProduct: abstractProduct as never } } },
    ['ProductDetails', { productId: 9, paperTypeId: 4, isSelectMyPhotos }],
  ],
  ['Posters', {}, ['SelectFormat', { productName: 'E', backgroundColor: defaultColor }]],
  [
    'Cards',
    { reference, productItems: [{ title: 'Deeper', reference }] },
    ['SelectCategory', { isHeaderHidden: true, productColor: defaultColor }],
  ],
])('an entry of %s with %o leads on', async (name, entry, [screenName, params]) => {
  const app = await openLanding({ name, title: name, productItems: parent(entry) });
  await press('Entry subcategory');
  // Only the params that tell the case apart are listed; others may be there, too.
  expect(app.shown()).toEqual({ name: screenName, params: expect.objectContaining(params) });
});

test('a page with an address is fetched once; offline nothing opens', async () => {
  const productItems = parent({ appReference: { productPageLazy } });
  const app = await openLanding({ name: 'Apparel', title: 'Apparel', productItems });
  await press('Entry subcategory');
  expect(app.shown()?.name).toBe('ProductDetails');
  expect(app.store.getState().appLanding).toMatchObject({ name: 'Apparel', abstractProduct });
  // What the product left in the state is not what the screen below it shows.
  await press('Back');
  // The entry can still be found because the screen kept its first landing. The page itself is not
  // requested a second time.
  await press('Entry subcategory');
  expect(app.shown()?.name).toBe('ProductDetails');
  expect(app.asked('productPage')).toHaveLength(1);

  await press('Back');
  act(() => {
    app.store.dispatch(networkStatusChanged(false));
  });
  // The page has been fetched by now, so it is the connection check that stops this press, not a
  // failed request.
  await press('Entry subcategory');
  expect(app.shown()?.name).toBe('SelectCategory');
});

test('a branch begins with all of it; an entry without a way on does nothing', async () => {
  const deep = { reference, productItems: [{ title: 'Deeper', reference: { categoryId: 6 } }] };
  // Two entries, so neither begins expanded: "Entry" stays hidden until "Above" is pressed.
  const productItems = [...parent(deep), { title: 'Nowhere' }];
  const app = await openLanding({ name: 'Cards', title: 'Cards', productItems });
  await press('Nowhere');
  expect(screen.queryByText('Entry')).toBeNull();
  await press('Above');
  await press('Entry subcategory');
  const titles = screen.getAllByTestId(/ subcategory$/).map((row) => row.textContent);
  // The last two rows are those of the pushed screen, as rows of the screen below it may still be
  // rendered. Anything but word characters is removed before comparing.
  expect(titles.slice(-2).map((title) => title?.replace(/\W/g, ''))).toEqual(['All', 'Deeper']);
  await press('All subcategory');
  // "All" carries the entry's own category, 5, while "Deeper" has 6.
  expect(app.shown()).toMatchObject({ name: 'SelectDesignFamily', params: { categoryId: 5 } });
});

// The rows give the parent, the entry and the events in order: one for the parent alone, one for
// each of the two, one for the entry alone, and none.
test.each([
  ['Wedding', 'Save the date', ['create_cards_wedding']],
  [
    'Personalised posters',
    'Collage posters',
    ['create_posters_personalised', 'create_posters_personalised_collage_templates'],
  ],
  ['Birth Posters', 'Birth Posters / Twins', ['create_birth_posters_twins']],
  ['Christmas Cards', 'Snow', []],
])('below %s, %s is reported', (name, entry, events) => {
  // Spying again on the same function returns the same mock, so the calls of the row before have
  // to be cleared.
  const track = jest.spyOn(analytics, 'trackAnalyticsEvent').mockReset();
  logCategoryCreateEvent({ name: entry }, { name });
  expect(track.mock.calls).toEqual(events.map((event) => [event]));
});
