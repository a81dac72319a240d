import type { Locator, Page } from '@playwright/test';
import { touch } from './hand';
import { expect, test } from './world';

test.use({ locale: 'en-GB' });

const frameOf = (page: Page, index = 0) =>
  page.getByTestId('editor.page').getByTestId(`photo.input.${index}`);
const textOf = (page: Page, index = 0) =>
  page.getByTestId('editor.page').getByTestId(`text.input.${index}`);

const TEXTS = 3;

/** What is seen of the current page: where its frames lie, and what is in them. */
async function lookOf(page: Page) {
  // The frame of a text is drawn with it.
  await expect(page.getByTestId('editor.page').getByTestId(/^text\.frame\./)).toHaveCount(TEXTS);
  return page.evaluate(() =>
    [...document.querySelectorAll('[data-testid="editor.page"] [data-testid*=".input."]')].map(
      (frame) => {
        const drawn = frame.querySelector('[data-testid^="text.frame."]') ?? frame;
        const { x, y, width, height } = drawn.getBoundingClientRect();
        const { src = '' } = frame.querySelector('img') ?? {};
        return {
          name: `${frame.getAttribute('data-testid')} ${frame.getAttribute('aria-label')}`,
          place: [x, y, width, height],
          hasPicture: src !== '',
        };
      },
    ),
  );
}

/** The same to the eye: what is drawn may begin between two pixels. */
const like = (look: Awaited<ReturnType<typeof lookOf>>) =>
  look.map(({ place, ...frame }) => ({
    ...frame,
    place: place.map((value) => expect.closeTo(value, -0.4)),
  }));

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
  const look = like(await lookOf(page));
  // The design's own frames follow their texts later, and nobody sees it.
  const [own, drawn] = [
    textOf(page, 1),
    page.getByTestId('editor.page').getByTestId('text.frame.1'),
  ];
  const heightOf = async (frame: Locator) => Math.round((await frame.boundingBox())!.height);
  await expect.poll(async () => (await heightOf(own)) - (await heightOf(drawn))).toBe(0);
  expect(await lookOf(page)).toEqual(look);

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

// No finger waits for a page that still glides, nor for the first look at it.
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
    await finger.moveTo({ x: 230, y: 565 });
    await finger.lift();
  };
  const enlarge = async () => {
    const two = await touch(page, { x: 170, y: 300 }, { x: 220, y: 300 });
    await two.moveTo({ x: 95, y: 300 }, { x: 295, y: 300 });
    await two.lift();
  };
  const month = page.getByTestId('editor.page').locator('#designEditorPage');
  const widthOf = async () => (await month.boundingBox())!.width;

  await page.getByRole('button', { name: 'January' }).tap();
  await expect(title).toHaveText(/^January/);
  const whole = await widthOf();
  for (const [way, name] of [
    [() => page.getByRole('button', { name: 'February' }).tap(), 'February'],
    [swipe, 'March'],
    [() => swipe().then(swipe), 'May'],
  ] as const) {
    await way();
    await enlarge();
    await expect(title).toHaveText(new RegExp(`^${name}`));
    await expect.poll(widthOf, name).toBeGreaterThan(whole * 1.5);
    await swipe();
    await expect(title).toHaveText(new RegExp(`^${name}`));
    for (const _tap of ['first', 'second']) await page.touchscreen.tap(195, 300);
    await expect.poll(widthOf).toBeCloseTo(whole, 0);
  }

  // A tap is meant for the month that was asked for, not for the one before.
  await page.getByRole('button', { name: 'June' }).tap();
  await page.touchscreen.tap(195, 300);
  await expect(page.getByTestId('LocalPhotosScreen')).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).last().tap();
  await expect(title).toHaveText(/^June/);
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
