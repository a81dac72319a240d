import type { Page } from '@playwright/test';
import { expect, test } from './world';

test.use({ locale: 'en-GB' });

/** As customers do: from home to a product's page, and on. */
async function openProduct(page: Page, tile: string, ...names: string[]) {
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await page.getByText(tile, { exact: true }).first().tap();
  for (const name of [...names, 'Start designing']) {
    await page.getByRole('button', { name }).last().tap();
  }
}

const priceOf = (page: Page) => page.getByTestId('order-details.breakdown.product-subtotal_full');
const confirm = (page: Page) => page.getByTestId('formats_tray.done').tap();

test('a wallpaper for the customer’s own wall; a size that is refused at first', async ({
  page,
  world,
}) => {
  await openProduct(page, 'Wallpaper');
  await page.getByRole('radio', { name: 'Linen structure' }).tap();
  await page.getByRole('textbox', { name: 'Width' }).fill('400');
  await page.getByRole('textbox', { name: 'Height' }).fill('900');
  await expect(page.getByText('The height cannot be more than 400 cm')).toBeVisible();
  await confirm(page);
  // Sixteen square metres.
  await expect(priceOf(page)).toHaveText('£407.32');

  await world.disturb({
    path: '/api/design/v3/get-by-product-uid',
    refuse: { code: 'CLOSED', message: 'Not today' },
    times: 9,
  });
  await page.getByRole('tab', { name: 'Formats' }).tap();
  await page.getByRole('textbox', { name: 'Width' }).fill('200');
  await confirm(page);
  await page.getByRole('button', { name: 'OK' }).tap();
  await world.calm();
  await expect(page.getByRole('textbox', { name: 'Width' })).toHaveValue('200');
  await expect(priceOf(page)).toHaveText('£407.32');
  await confirm(page);
  await expect(priceOf(page)).toHaveText('£203.66');
});

test('a poster gets a frame and another size, and its price follows', async ({ page }) => {
  await openProduct(page, 'Posters', 'Posters in every size');
  // The page asks for a frame, too.
  await page.getByRole('button', { name: 'Confirm' }).tap();
  await expect(priceOf(page)).toHaveText('£10.16');
  await page.getByRole('tab', { name: 'Frames' }).tap();
  await page.getByRole('radio', { name: 'Frame: Black' }).tap();
  await expect(priceOf(page)).toHaveText('£26.27');

  await page.getByRole('tab', { name: 'Formats' }).tap();
  await expect(page.getByText('FRAME NOT INCLUDED')).toBeVisible();
  await page.getByRole('radio', { name: 'Portrait 50 x 70 cm' }).tap();
  await confirm(page);
  await expect(priceOf(page)).toHaveText('£50.07');
  await expect(page.getByRole('radio', { name: 'Frame: Black' })).toBeChecked();
});

test('a mug is printed on its other side, and gets smaller', async ({ page }) => {
  await openProduct(page, 'Mugs', 'Mug with photos and drawings');
  await page.getByRole('radio', { name: 'Left side' }).tap();
  await confirm(page);
  await expect(priceOf(page)).toHaveText('£14.41');
  await page.getByRole('tab', { name: 'Formats' }).tap();
  await expect(page.getByRole('radio', { name: 'Left side' })).toBeChecked();
  await page.getByRole('radio', { name: '11 oz' }).tap();
  await confirm(page);
  await expect(priceOf(page)).toHaveText('£11.01');
});
