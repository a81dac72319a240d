/*
 * Puts clip-arts on a shirt, once from a category and once from the search, and works through a
 * long list of photo prints. A placed clip-art is recognised by the name of its drawing in the
 * picture's address. The list is fetched and drawn in portions, which decides what can be counted
 * and when.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './world';

test.use({ locale: 'en-GB' });

const clipArt = (page: Page) => page.getByTestId(/^clip_art_/);
const placed = (page: Page, drawing: string) =>
  page.getByTestId(/^photo/).locator(`img[src*="/art/${drawing}/"]`);

test('a shirt gets a clip-art from the list and one from the search, and keeps them', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await page.getByText('T-shirts', { exact: true }).first().tap();
  await page.getByTestId('T-shirts subcategory').tap();
  await page.getByTestId('product_details.create_single_book').tap();

  const designs = page.getByRole('tab', { name: 'Designs' });
  await designs.tap();
  await page.getByText('Leaves & flowers').tap();
  await expect(clipArt(page).first()).toContainText('£');
  await clipArt(page).nth(1).tap();
  await expect(placed(page, 'wreath')).toBeVisible();

  // The next of a kind come before one has scrolled there.
  await designs.tap();
  await page.getByText('Shapes & patterns').tap();
  // With 20 to a portion, offset 20 asks for the second one. That request has to be the latest
  // although nothing has been scrolled.
  await expect
    .poll(async () => (await world.asked('/api/clip-art/v1/list')).at(-1)?.query)
    .toMatchObject({ clipArtCategoryId: '5', offset: '20', limit: '20' });
  await page.getByTestId('search_bar').last().tap();
  await page.getByRole('textbox').fill('heart');
  await page.getByTestId('clip_art_2000').tap();
  await expect(placed(page, 'heart')).toBeVisible();
  await expect(designs).toBeVisible();
});

test('photo prints: each has a layout of its own, and can be had twice', async ({ page }) => {
  await page.goto('/screens/PhotoPrintEditor?design=photo-prints&filled=true');
  const photos = page.getByTestId(/^photo\.input/);
  const next = page.getByRole('button', { name: 'Next layout' });
  await next.first().waitFor();
  // Those far below are drawn when somebody comes near.
  await expect(photos).toHaveCount(20);
  // The second print's next layout holds one photo more, so 20 becomes 21 if the other prints keep
  // theirs.
  await next.nth(1).tap();
  await expect(photos).toHaveCount(21);

  await photos.first().tap();
  await page.getByTestId('crop.duplicate').tap();
  // The wheel turns whatever is under the pointer, so it is placed over the list.
  await page.mouse.move(195, 400);
  // More prints are drawn on the way down and the list may grow, so one turn of the wheel need not
  // reach the end. Each round scrolls again and looks for a second.
  await expect(async () => {
    await page.mouse.wheel(0, 5000);
    await expect(page.getByText('25', { exact: true })).toBeVisible({ timeout: 1000 });
  }).toPass();
});
