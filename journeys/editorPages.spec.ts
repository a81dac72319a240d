import type { Page } from '@playwright/test';
import { touch } from './hand';
import { expect, test } from './world';

test.use({ locale: 'en-GB' });

const frameOf = (page: Page, index = 0) =>
  page.getByTestId('editor.page').getByTestId(`photo.input.${index}`);
const textOf = (page: Page, index = 0) =>
  page.getByTestId('editor.page').getByTestId(`text.input.${index}`);

/** What is seen of the current page: where its frames lie, and what is in them. */
const lookOf = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('[data-testid="editor.page"] [data-testid*=".input."]')].map(
      (frame) => {
        const { x, y, width, height } = frame.getBoundingClientRect();
        const { src = '' } = frame.querySelector('img') ?? {};
        return {
          name: `${frame.getAttribute('data-testid')} ${frame.getAttribute('aria-label')}`,
          place: [x, y, width, height].map(Math.round).join(' '),
          hasPicture: src !== '',
        };
      },
    ),
  );

test('a card is written, gets a photo, is left, and is found again as it was', async ({ page }) => {
  const saved = page.waitForResponse(/customer\/design\/v2\/add/);
  await page.goto('/screens/ViewDesignFamily?family=wedding-arch-portrait-sage&categoryId=621');
  await page.getByTestId('view_design_family.personalize').tap();
  await page.getByTestId('card_input_field_0_0').fill('Anna & Tom');
  await page.getByTestId('cardTextFields_apply').tap();

  await frameOf(page).tap();
  await page.getByTestId('LocalPhotosScreen').tap();
  await page.getByTestId('local_image_0').first().tap();
  await expect(frameOf(page).locator('img')).toBeVisible();
  await expect(textOf(page)).toHaveAccessibleName('Anna & Tom');
  await expect(textOf(page).locator('img')).toBeVisible();
  const look = await lookOf(page);

  await page.getByRole('button', { name: 'Back' }).last().tap();
  await expect(page.getByTestId('view_design_family.personalize')).toBeVisible();
  const { data } = await (await saved).json();

  const address = `customerDesignId=${data.customerDesignId}&productTypeId=10&reorder=false`;
  for (const way of ['draft=latest', address]) {
    await page.goto(`/screens/Editor?${way}`);
    await expect.poll(() => lookOf(page), way).toEqual(look);
  }

  await page.getByRole('button', { name: 'Done' }).tap();
  await expect(page.getByText('Warning!')).toHaveCount(0);
});

test('a swipe leads to the next month, two fingers enlarge it, and two taps show all of it', async ({
  page,
}) => {
  await page.goto('/screens/Editor?publicDesignId=calendar-lora-landscape-stone');
  const title = page.getByRole('heading', { level: 1 });
  await expect(frameOf(page)).toBeVisible({ timeout: 30_000 });
  await expect(title).toHaveText('Cover');

  // Below the page.
  const swipe = async () => {
    const finger = await touch(page, { x: 330, y: 560 });
    await finger.moveTo({ x: 60, y: 565 });
    await finger.lift();
  };
  await swipe();
  await expect(title).toHaveText('January');
  await page.getByRole('button', { name: 'February' }).tap();
  await expect(title).toHaveText('February');

  const month = page.getByTestId('editor.page').locator('#designEditorPage');
  const widthOf = async () => (await month.boundingBox())!.width;
  const before = await widthOf();
  const two = await touch(page, { x: 170, y: 300 }, { x: 220, y: 300 });
  await two.moveTo({ x: 95, y: 300 }, { x: 295, y: 300 });
  await two.lift();
  await expect.poll(widthOf).toBeGreaterThan(before * 1.5);
  await swipe();
  await expect(title).toHaveText('February');
  for (const _tap of ['first', 'second']) await page.touchscreen.tap(195, 300);
  await expect.poll(widthOf).toBeCloseTo(before, 0);
});

test('a design that doesn’t exist is told of, and can be left', async ({ page, world }) => {
  await page.goto('/screens/Editor?publicDesignId=nonsense');
  await expect(page.getByText('Something went wrong')).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).tap();
  await expect(page.getByTestId('create.rows.0')).toBeVisible();

  await world.disturb({ path: '/api/design/v1/get', fail: 500, times: 100 });
  await page.goto('/screens/Editor?publicDesignId=wedding-arch-portrait-sage');
  await expect(page.getByText('Something went wrong')).toBeVisible();
  await world.calm();
  await page.getByRole('button', { name: 'Try again' }).tap();
  await expect(page.getByTestId('cardTextFields_apply')).toBeVisible();
});
