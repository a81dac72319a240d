/*
 * Tries the search that opens from the bar on home: what is found while typing, the page of
 * results with its filter and order, and what is offered when nothing fits. Each test begins with
 * the search already open. The first one holds an answer back through the world and releases it
 * later, to see that answers arriving out of order don't replace newer results.
 */
import { expect, test } from './world';

const SEARCH = '/api/search/v3/regular';

test.use({ locale: 'en-GB' });

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await page.getByTestId('search_bar').tap();
  await expect(page.getByRole('button', { name: 'Photo books' })).toBeVisible();
});

test('a search typed letter by letter, its results filtered and sorted, and its words offered again', async ({
  page,
  world,
}) => {
  const field = page.getByRole('textbox', { name: 'Search products and designs' });

  // The answer to the first word comes after the one to the second.
  await world.disturb({ path: SEARCH, late: 'calm', times: 1 });
  // Collects the words of the answers in the order in which they arrive, so that at(-1) is the
  // latest. The listener has to be there before the first word is typed.
  const answered: unknown[] = [];
  page.on('response', (response) => {
    if (response.url().endsWith(SEARCH)) answered.push(response.request().postDataJSON().query);
  });
  const mug = page.waitForRequest((request) => request.url().endsWith(SEARCH));
  await field.fill('mug');
  // Only one answer is held back. Waiting until 'mug' has been asked makes sure that it is this
  // one and not an answer to 'wedding'.
  await mug;
  await field.fill('');
  await field.pressSequentially('wedding', { delay: 40 });
  const found = page.getByRole('button', { name: /Under the arch/ }).first();
  await expect(found).toBeVisible();
  // Whoever types slowly is shown what the first letters find, too.
  await expect.poll(() => answered.at(-1)).toBe('wedding');
  await world.calm();
  // The late answer must have arrived before the next two checks mean anything; until then they
  // would hold even if it were about to replace the results.
  await expect.poll(() => answered.at(-1)).toBe('mug');
  await expect(found).toBeVisible();
  await expect(page.getByText('Photo mug')).toHaveCount(0);

  // What is known already is not searched for again.
  const { length } = await world.asked(SEARCH);
  await field.press('Enter');
  await expect(page.getByRole('heading', { name: 'wedding search results' })).toBeVisible();
  const tile = (index: number) => page.getByTestId(`search_results.${index}`);
  await expect(tile(0)).toContainText('From: £');
  // The tile above is already on show, so a second request would have been counted by now.
  expect(await world.asked(SEARCH)).toHaveLength(length);

  await page.getByRole('button', { name: 'Show More' }).scrollIntoViewIfNeeded();
  await page.getByRole('button', { name: 'Show More' }).tap();
  await expect(page.getByRole('button', { name: 'Show More' })).toHaveCount(0);

  await page.getByRole('button', { name: 'Filter' }).tap();
  const green = page.getByRole('checkbox', { name: /^Green \(\d+\)/ });
  // The label's number is what the list must come to: from 'Green (12)' it takes 12, and '12
  // results found' is expected after the tap. Without a number the text sought would be 'undefined
  // results found', which fails.
  const count = /\((\d+)\)/.exec((await green.getAttribute('aria-label')) ?? '')?.[1];
  await green.tap();
  await expect(green).toBeChecked();
  await page.getByRole('button', { name: 'Show the results' }).tap();
  // It is said outside of the page, too, which the dialog still covered.
  await expect(page.locator('#root').getByText(`${count} results found`)).toBeVisible();
  await expect(page.getByRole('button', { name: 'Filter (1)' })).toBeVisible();

  const first = await tile(0).textContent();
  await page.getByRole('button', { name: 'Most relevant' }).tap();
  await page.getByRole('radio', { name: 'Newest' }).tap();
  await expect(page.getByRole('button', { name: 'Newest' })).toBeVisible();
  // Sorting keeps the count and changes what comes first.
  await expect(tile(0)).not.toHaveText(first ?? '');
  // It is said outside of the page, too, which the dialog still covered.
  await expect(page.locator('#root').getByText(`${count} results found`)).toBeVisible();

  // Back leads from the results to the search, which is cancelled so that it can be opened afresh
  // from the bar.
  await page.goBack();
  await page.getByRole('button', { name: 'Cancel' }).tap();
  await page.getByTestId('search_bar').tap();
  await page.getByRole('button', { name: 'wedding' }).tap();
  await expect(page.getByRole('heading', { name: 'wedding search results' })).toBeVisible();
  await expect(tile(0)).toBeVisible();
});

test('a found photo book opens in its binding, and leads back to the search', async ({ page }) => {
  const field = page.getByRole('textbox', { name: 'Search products and designs' });
  await field.fill('softcover');
  await field.press('Enter');
  await page.getByTestId('search_results.0').tap();
  await expect(page.getByRole('radio', { name: 'Softcover' })).toBeChecked();
  await page.getByRole('button', { name: 'Back' }).tap();
  await expect(page.getByRole('heading', { name: 'softcover search results' })).toBeVisible();
});

test('a search that finds nothing offers other ways on', async ({ page }) => {
  const field = page.getByRole('textbox', { name: 'Search products and designs' });
  await field.pressSequentially('zebra');
  await expect(page.getByText('Sorry, we couldn’t find any results for:')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Photo books' })).toBeVisible();

  await field.press('Enter');
  // Unlike the text shown while typing, this one has a straight apostrophe, and getByText tells
  // the two apart.
  await expect(page.getByText('We couldn\'t find any results for "zebra"')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Landscapes' })).toBeVisible();
  await expect(page.getByText('Our Recommendations')).toBeVisible();
  const heart = page.getByRole('checkbox', { name: 'Favourites: Still water' });
  await heart.tap();
  await expect(heart).toBeChecked();
  await expect(page.getByText('The product was added to your favourites')).toBeVisible();

  await page.getByRole('button', { name: 'Graphic art' }).tap();
  await expect(page.getByRole('heading', { name: 'Graphic art' })).toBeVisible();
});
