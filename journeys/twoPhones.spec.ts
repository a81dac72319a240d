import type { Page } from '@playwright/test';
import { logIn } from './logIn';
import { expect, test } from './world';

test.use({ locale: 'en-GB' });

const cards = (page: Page) => page.getByRole('button', { name: /^Golden hour/ });
const written = (page: Page, text: string) => page.getByTestId('editor.page').getByLabel(text);

async function openCard(page: Page, at = 0) {
  await page.goto('/screens/Drafts');
  await cards(page).nth(at).tap();
  await expect(page.getByTestId('editor.add_text')).toBeVisible();
}

async function write(page: Page, text: string) {
  await page.getByTestId('editor.add_text').tap();
  await page.getByTestId('card_editor.edit_text_modal.text_input').fill(text);
  await page.getByTestId('card_editor.edit_text_modal_apply').tap();
  await page.getByTestId('card_editor.edit_text_apply').tap();
  await expect(written(page, text)).toBeVisible();
}

test('a card is found on the next phone as it was left, and twice where two phones changed it at once', async ({
  browser,
  context,
  page: phone,
  world,
}) => {
  await world.start('customer-with-designs');
  await logIn(phone);
  const closed = await context.newPage();
  await openCard(closed);
  await write(closed, 'See you in June');
  await closed.waitForTimeout(1000);
  await closed.close();

  const other = await browser.newContext({
    baseURL: new URL(phone.url()).origin,
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: 'en-GB',
  });
  await other.addCookies(await context.cookies());
  const tablet = await other.newPage();
  await logIn(tablet);
  await phone.goto('/screens/Drafts');
  await expect(async () => {
    await openCard(tablet);
    await expect(written(tablet, 'See you in June')).toBeVisible({ timeout: 2000 });
  }).toPass();

  await openCard(phone);
  await Promise.all([write(phone, 'Love, Anna'), write(tablet, 'Love, Ben')]);
  for (const device of [phone, tablet]) {
    await device.getByRole('button', { name: 'Back', exact: true }).last().tap();
  }
  for (const device of [phone, tablet]) {
    await expect(async () => {
      await device.goto('/screens/Drafts');
      await expect(cards(device)).toHaveCount(2, { timeout: 2000 });
    }).toPass();
    const found = [];
    for (const at of [0, 1]) {
      await openCard(device, at);
      await expect(written(device, 'See you in June')).toBeVisible();
      found.push(
        await written(device, 'Love, Anna')
          .or(written(device, 'Love, Ben'))
          .getAttribute('aria-label'),
      );
    }
    expect(found.sort()).toEqual(['Love, Anna', 'Love, Ben']);
  }
  await other.close();
});
