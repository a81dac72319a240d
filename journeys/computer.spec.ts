import { join } from 'node:path';
import type { FrameLocator } from '@playwright/test';
import { makePhotos } from './makePhotos';
import { expect, test } from './world';

test.use({
  locale: 'en-GB',
  viewport: { width: 1280, height: 800 },
  isMobile: false,
  hasTouch: false,
});

async function press(shop: FrameLocator, ...testIds: string[]) {
  for (const testId of testIds) {
    await shop.getByTestId(testId).filter({ visible: true }).first().click();
  }
}

test('with a mouse, in a column as wide as a phone: from a link to a parcel', async ({
  page,
  context,
}, info) => {
  const photos = await makePhotos(info.outputPath('Holiday'), 2);
  const shop = page.frameLocator('#column');
  await page.goto('/gb/design/poster-gallery-30-stone?cid=318');
  await press(shop, 'view_design_family.personalize');
  await shop.getByTestId('card_input_field_0_0').fill('SKYE');
  await shop.getByTestId('card_input_field_0_1').fill('with Moira');
  await press(shop, 'cardTextFields_apply', 'photo.input.0', 'LocalPhotosScreen');
  const chooser = page.waitForEvent('filechooser');
  await shop.getByRole('button', { name: 'Add photos' }).click();
  await (await chooser).setFiles(join(photos, '001.jpg'));
  await expect(shop.getByTestId('photo.input.0').locator('img')).toBeVisible();
  await press(shop, 'editor.header.preview', 'cardPreview.next');
  await shop.getByRole('button', { name: 'Next' }).click();

  // What the browser's own buttons do.
  await expect(shop.getByTestId('basket.item.0.title')).toBeVisible();
  await page.reload();
  await press(shop, 'BasketTab');
  await expect(shop.getByTestId('basket.item.0.title')).toBeVisible();

  await press(shop, 'basket.order_now_enabled');
  const login = page.waitForEvent('popup');
  await press(shop, 'login.sign_in_with_google');
  await (await login).getByRole('link', { name: 'Continue as Anna' }).click();
  const address = { addressLine1: '3 Mill Row', city: 'Leith', zip: 'EH6 6AA' };
  for (const [field, value] of Object.entries(address)) {
    await shop.getByTestId(`address.${field}`).fill(value);
  }
  await press(shop, 'common.done_icon', 'before_you_go.close', 'common.place_order_enabled');
  const card = { 0: 'Anna Jansen', 1: '4111111111111111', 2: '09', 3: '31', 4: '737' };
  for (const [at, value] of Object.entries(card)) {
    await shop.locator('input:visible').nth(Number(at)).fill(value);
  }
  await press(shop, 'card_form.submit');
  await shop.getByRole('button', { name: 'Yes', exact: true }).click();
  await shop.getByRole('button', { name: 'No, thanks', exact: true }).click();
  await press(shop, 'confirmation.delivery.0');
  const receipt = context.waitForEvent('page');
  await press(shop, 'order-details.download-receipt-button');
  await expect((await receipt).getByRole('heading')).toHaveText('Receipt #1');

  await page.goBack();
  await press(shop, 'HomeTab');
  await expect(shop.getByText('Cards', { exact: true })).toBeInViewport();
  // Beside the column, too.
  await page.mouse.move(100, 400);
  await page.mouse.wheel(0, 600);
  await expect(shop.getByText('Cards', { exact: true })).not.toBeInViewport();
});
