/*
 * Visits the studio's selection and its search for stock images, coming from home, by a link and
 * by the browser's way back. The tests steer the shop's answers through the world: one fails until
 * it is calmed, another is held back until a newer one has been shown. The search test runs on
 * through filters, product and design request, and ends with a fresh load that must still know
 * what was looked for.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './world';

test.use({ locale: 'en-GB' });

/** From a letter of the shop. */
const POSTERS = '/?af_dp=brightmoor://select-category?productType=Studio%20Selection%20Posters';

/** Home has a search bar, too. */
const searchBar = (page: Page) => page.getByRole('button', { name: 'Search millions of creative' });

const openHome = async (page: Page) => {
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
};

test('from home through the studio’s sections to all of its designs, and back to the same place', async ({
  page,
}) => {
  await openHome(page);
  await page.getByRole('button', { name: 'Studio Selection' }).tap();
  await expect(page.getByText('Pictures chosen by our own studio')).toBeVisible();

  await page.getByRole('tab', { name: 'Wall art' }).tap();
  await page.getByRole('button', { name: 'View all: Graphic art' }).tap();
  const grid = page.getByTestId('select_studio_abstract_design_family.designs');
  await expect(grid.getByText('Garden cuttings', { exact: true })).toBeVisible();
  await expect(grid.getByText('£').first()).toBeVisible();

  await page.goBack();
  await expect(page.getByRole('tab', { name: 'Wall art' })).toHaveAttribute(
    'aria-selected',
    'true',
  );
  // In view and not merely present: the page has to come back scrolled to where it was left.
  await expect(page.getByRole('button', { name: 'View all: Graphic art' })).toBeInViewport();
});

test('a studio without an answer says so, and comes when the shop is back', async ({
  page,
  world,
}) => {
  // No number of times is given, so each attempt fails until calm() is called.
  await world.disturb({ path: '/api/app/studio-selection/v1/get', fail: 500 });
  await openHome(page);
  await page.getByRole('button', { name: 'Studio Selection' }).tap();
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
  await world.calm();
  await page.getByRole('button', { name: 'Try again' }).tap();
  await expect(page.getByText('Pictures chosen by our own studio')).toBeVisible();
});

test('a stock image is found, its product chosen, and its search offered after a restart', async ({
  page,
  world,
}) => {
  const SEARCH = '/api/getty-images/v1/search';
  await openHome(page);
  // Home was opened first to get the intro out of the way.
  await page.goto(POSTERS);
  await searchBar(page).tap();
  // An early answer that comes late shows nothing any more.
  await world.disturb({ path: SEARCH, late: 'calm', times: 1 });
  const field = page.getByRole('textbox');
  const lake = page.waitForRequest(`**${SEARCH}`);
  await field.fill('lake');
  // The one answer to be held back is used up by 'lake' before 'beach' is typed.
  const early = await lake;
  await field.fill('beach');
  await expect(page.getByRole('button', { name: 'Jump!' })).toBeVisible();
  await world.calm();
  // None where the app has stopped waiting for it.
  await (await early.response())?.finished();
  await expect(page.getByRole('button', { name: 'Jump!' })).toBeVisible();

  await page.getByRole('button', { name: 'Filter' }).tap();
  await page.getByRole('radio', { name: 'Popular' }).tap();
  await page.getByRole('checkbox', { name: 'Square' }).tap();
  await page.getByRole('checkbox', { name: 'Landscape' }).tap();
  await page.getByRole('button', { name: 'Back' }).last().tap();
  await expect(page.getByTestId('abstract_filters.dot')).toBeVisible();
  // The order and the orientations are read from the newest request. Arrays are compared in
  // sequence, and 'Landscape' comes first although 'Square' was tapped first.
  await expect
    .poll(async () => (await world.asked(SEARCH)).at(-1)?.body)
    .toMatchObject({
      phrase: 'beach',
      sortOrder: 'most_popular',
      orientations: ['Landscape', 'Square'],
    });

  await page.getByRole('button', { name: 'The bay from above' }).tap();
  await expect(page.getByRole('heading', { name: 'Posters' })).toBeVisible();
  await page.getByRole('radio', { name: 'Wallpaper' }).tap();
  await expect(page.getByText('/m²')).toBeVisible();
  await page.getByRole('radio', { name: 'Canvas' }).tap();
  await page.getByRole('button', { name: 'Edit' }).tap();
  // The design has to be asked for with the image that was tapped, after all the changes of
  // product.
  await expect
    .poll(async () => (await world.asked('/api/design/v3/get-by-product-uid')).at(-1)?.query)
    .toMatchObject({ source: 'gettyimages', sourceImageId: 'bm-coast' });

  // Loads the app anew, so the image and the word offered below must have been kept beyond the
  // page's life.
  await page.goto(POSTERS);
  await searchBar(page).tap();
  await expect(page.getByRole('button', { name: 'The bay from above' })).toBeVisible();
  await page.getByRole('button', { name: 'beach', exact: true }).tap();
  await expect(page.getByRole('button', { name: 'Jump!' })).toBeVisible();
  await expect(page.getByRole('textbox')).toHaveValue('beach');
});
