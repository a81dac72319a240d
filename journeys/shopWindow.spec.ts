/*
 * Walks from home into the cards of the shop and checks two things there: that filters narrow the
 * list of designs and can be reset, and that a category's discount code is sent by itself. Filters
 * are judged by the number of cards and the name of the first one, the code by the requests that
 * the world has recorded and by what the page says.
 */
import type { Page } from '@playwright/test';
import { expect, test, type World } from './world';

test.use({ locale: 'en-GB' });

const cards = (page: Page) => page.getByTestId(/^id\.\d+\.thumbnail$/);
/**
 * Reads the name once and gives null where there is none, so a change is waited for with
 * expect.poll.
 */
const nameOf = (page: Page, index: number) =>
  page.getByTestId(`id.${index}.thumbnail`).getAttribute('aria-label');

/** How often the shop was told the category's code; the app has others from home. */
async function countSent(world: World) {
  const asked = await world.asked('/api/customer/cart/v1/voucher/add');
  return asked.filter(({ body }) => body.code === 'CARDS25').length;
}

/** From home to the cards on sale for weddings. */
async function openWeddings(page: Page) {
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await page.getByText('Cards', { exact: true }).tap();
  await page.getByRole('button', { name: 'Wedding' }).tap();
}

test('from home through the branches of a category to its designs, filtered and sorted', async ({
  page,
}) => {
  await openWeddings(page);
  await page.getByText('Invitations', { exact: true }).tap();
  await page.getByTestId('With photos subcategory').waitFor();
  await page.getByTestId('All subcategory').last().tap();

  await expect(page.getByRole('heading', { name: 'Invitations' })).toBeVisible();
  await expect(page.getByTestId('priceForItem.0_full')).toContainText('£');
  const popular = await nameOf(page, 0);

  await page.getByRole('button', { name: 'Filter' }).tap();
  await page.getByRole('radio', { name: 'New' }).tap();
  await page.getByRole('button', { name: 'Show 7 designs' }).tap();
  await expect.poll(() => nameOf(page, 0)).not.toBe(popular);

  await page.getByRole('button', { name: 'Filter' }).tap();
  // Added to 'New', these two bring the 7 designs down to 2.
  await page.getByRole('radio', { name: 'Green' }).tap();
  await page.getByRole('radio', { name: 'Gold' }).tap();
  // No design that is left has it.
  await expect(page.getByRole('checkbox', { name: 'Playful' })).toBeDisabled();
  await page.getByRole('button', { name: 'Show 2 designs' }).tap();
  await expect(cards(page)).toHaveCount(2);
  await expect(page.getByText('WITH FOIL')).toHaveCount(2);

  await page.getByRole('button', { name: 'Filter' }).tap();
  await page.getByRole('button', { name: 'Reset' }).tap();
  // Reset works without the 'Show' button: going back closes the filter, and more than the 2 cards
  // must be there again.
  await page.goBack();
  await expect.poll(() => cards(page).count()).toBeGreaterThan(2);

  await page.goBack();
  await expect(page.getByTestId('With photos subcategory')).toBeVisible();
  await page.goBack();
  await expect(page.getByTestId('Invitations subcategory')).toBeVisible();
});

test("a category's code goes on the basket by itself, once", async ({ page, world }) => {
  await openWeddings(page);
  await page.getByText('All designs').tap();
  await page.getByText('Discount added to your account').waitFor();
  await expect(page.getByTestId('priceForItem.0_discounted')).toBeVisible();

  // Looking at it again sends nothing.
  await page.goBack();
  await page.getByText('All designs').tap();
  await expect(page.getByTestId('priceForItem.0_discounted')).toBeVisible();
  // The count below is read once, so a second request has to have had its time to go out.
  await page.waitForLoadState('networkidle');
  expect(await countSent(world)).toBe(1);
});

test('a code that the shop refuses changes no price, and whoever taps it is told', async ({
  page,
  world,
}) => {
  // Set before the category opens, because opening it sends the code without a tap.
  await world.disturb({
    path: '/api/customer/cart/v1/voucher/add',
    refuse: { code: 'VOUCHER_NOT_FOUND', message: 'This code is over' },
    times: 9,
  });
  await openWeddings(page);
  await page.getByText('All designs').tap();
  await expect.poll(() => countSent(world)).toBe(1);
  const price = page.getByTestId('priceForItem.0_discounted');
  // Taken after the code has been sent by itself, this is the price that must still stand after
  // the tap.
  const before = await price.innerText();
  await page.getByTestId('select_design.voucher').tap();
  await expect(page.getByRole('alert')).toContainText('This code is over');
  await expect(page.getByText('Discount added to your account')).toBeHidden();
  await expect(price).toHaveText(before);
});
