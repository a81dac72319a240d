/*
 * Runs the app in a wide window with a mouse and without touch. One journey goes from a shared
 * design link through photo, basket, login, address and payment to the receipt; the other moves
 * strips by pulling and by wheel. The press helper clicks its test ids in the order given, and
 * each click waits for its element, so one call can cross several screens.
 */
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { makePhotos } from './makePhotos';
import { expect, openDelivery, test } from './world';

test.use({
  locale: 'en-GB',
  viewport: { width: 1280, height: 800 },
  isMobile: false,
  hasTouch: false,
});

async function press(page: Page, ...testIds: string[]) {
  for (const testId of testIds) {
    // An id may also be found on a screen that is hidden, so only visible matches count.
    await page.getByTestId(testId).filter({ visible: true }).first().click();
  }
}

test('with a mouse, in a column as wide as a phone: from a link to a parcel', async ({
  page,
  context,
}, info) => {
  const photos = await makePhotos(info.outputPath('Holiday'), 2);
  await page.goto('/gb/design/poster-gallery-30-stone?cid=318');
  await press(page, 'view_design_family.personalize');
  await page.getByTestId('card_input_field_0_0').fill('SKYE');
  await page.getByTestId('card_input_field_0_1').fill('with Moira');
  await press(page, 'cardTextFields_apply', 'photo.input.0', 'LocalPhotosScreen');
  // The wait begins before the click, because an event that fires before anyone listens is missed.
  // The login window and the receipt are awaited in the same way.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Add photos' }).click();
  await (await chooser).setFiles(join(photos, '001.jpg'));
  await expect(page.getByTestId('photo.input.0').locator('img')).toBeVisible();
  await press(page, 'editor.header.preview', 'cardPreview.next');
  await page.getByRole('button', { name: 'Next' }).click();

  // What the browser's own buttons do.
  await expect(page.getByTestId('basket.item.0.title')).toBeVisible();
  // The basket has to survive a reload, which throws away whatever the page held in memory.
  await page.reload();
  await press(page, 'BasketTab');
  await expect(page.getByTestId('basket.item.0.title')).toBeVisible();

  await press(page, 'basket.order_now_enabled');
  const login = page.waitForEvent('popup');
  await press(page, 'login.sign_in_with_google');
  await (await login).getByRole('link', { name: 'Continue as Anna' }).click();
  const address = { addressLine1: '3 Mill Row', city: 'Leith', zip: 'EH6 6AA' };
  for (const [field, value] of Object.entries(address)) {
    await page.getByTestId(`address.${field}`).fill(value);
  }
  await press(page, 'common.done_icon', 'common.place_order_enabled');
  const card = {
    'Name on card': 'Anna Jansen',
    'Card number': '4111111111111111',
    'Expiry date MM': '09',
    'Expiry date YY': '99',
    'CVC/CVV': '737',
  };
  for (const [field, value] of Object.entries(card)) await page.getByLabel(field).fill(value);
  await press(page, 'card_form.submit');
  await openDelivery(page);
  // The receipt opens as a new page, so it is awaited on the context while this page stays as it
  // is.
  const receipt = context.waitForEvent('page');
  await press(page, 'order-details.download-receipt-button');
  await expect((await receipt).getByRole('heading')).toHaveText('Receipt #1');

  await page.goBack();
  await press(page, 'HomeTab');
  // Proves that the heading is in view at first; otherwise its absence after the wheel would say
  // nothing.
  await expect(page.getByText('Cards', { exact: true })).toBeInViewport();
  // Beside the column, too.
  await page.mouse.move(100, 400);
  await page.mouse.wheel(0, 600);
  await expect(page.getByText('Cards', { exact: true })).not.toBeInViewport();
});

test('a strip is pulled with the mouse, or follows its wheel', async ({ page }) => {
  await page.goto('/gb/design/poster-gallery-30-stone?cid=318');
  const poster = page.getByRole('button', { name: /^Nine days/ });
  await poster.hover();
  await page.mouse.down();
  // Five steps produce moves in between, so the strip sees a pull and not one jump.
  await page.mouse.move(300, 400, { steps: 5 });
  await page.mouse.up();
  await expect(poster).not.toBeInViewport();
  // Still on the same page: letting go at the end of the pull must not count as a click on the
  // poster.
  await expect(page.getByText('Others also bought')).toBeVisible();

  await page.goto('/screens/Editor?publicDesignId=birth-poster-1-30-sage&skipGetStarted=true');
  await page.getByRole('tab', { name: 'Illustration' }).click();
  const babies = page.getByTestId(/^birth_poster_illustration/);
  await babies.first().hover();
  // The last picture must not be wholly in view yet, or the wheel would have nothing to prove.
  await expect(babies.last()).not.toBeInViewport({ ratio: 1 });
  // Only the vertical wheel is turned, 300 down and 0 across, and the strip has to follow it to
  // its end.
  await page.mouse.wheel(0, 300);
  await expect(babies.last()).toBeInViewport({ ratio: 1 });
});
