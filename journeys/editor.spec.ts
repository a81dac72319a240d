import type { Locator, Page } from '@playwright/test';
import { touch } from './hand';
import { expect, test } from './world';

async function centreOf(locator: Locator) {
  const { x, y, width, height } = (await locator.boundingBox())!;
  return { x: x + width / 2, y: y + height / 2 };
}

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const frameOf = (page: Page, index: number) => page.getByTestId(`photo.input.${index}`);
const trayPhoto = (page: Page, index: number) => page.getByTestId(`tray.photo.${index}`);
const sourceOf = (locator: Locator) => locator.locator('img').getAttribute('src');

/** Rests on a photo until it comes along, and takes it to a place. */
async function drag(page: Page, from: Locator, to: { x: number; y: number }, badge?: string) {
  const hand = await touch(page, await centreOf(from));
  await page.waitForTimeout(400);
  await hand.moveTo(to);
  if (badge) await expect(page.getByTestId(`drag.badge.${badge}`)).toBeVisible();
  await hand.lift();
}

/** Adds photos of the phone to the design that is open. */
async function addPhotos(page: Page, count: number) {
  await page.getByText('Add images').tap();
  await page.getByTestId('LocalPhotosScreen').tap();
  for (let index = 0; index < count; index++) {
    await page.getByTestId('local_image_0').nth(index).tap();
  }
  await button(page, `Add ${count} photos`).tap();
  await expect(trayPhoto(page, count - 1)).toBeVisible();
}

test('a card is filled with photos by dragging them, and they come back', async ({ page }) => {
  await page.goto('/screens/Editor?publicDesignId=thanks-strip-portrait-stone&skipGetStarted=true');
  await addPhotos(page, 4);
  const frames = [0, 1, 2].map((index) => frameOf(page, index));
  const shown = () =>
    Promise.all(
      frames.map(async (frame) => ((await frame.locator('img').count()) ? sourceOf(frame) : null)),
    );

  await drag(page, trayPhoto(page, 0), await centreOf(frames[0]!), 'add');
  await drag(page, trayPhoto(page, 1), await centreOf(frames[1]!), 'add');
  await expect.poll(async () => (await shown()).filter(Boolean).length).toBe(2);
  const [first, second] = await shown();

  // Between frames: with a photo, and into an empty one.
  await drag(page, frames[0]!, await centreOf(frames[1]!), 'swap');
  await expect.poll(shown).toEqual([second, first, null]);
  await drag(page, frames[0]!, await centreOf(frames[2]!), 'add');
  await expect.poll(shown).toEqual([null, first, second]);

  await page.getByRole('switch').tap();
  await expect(trayPhoto(page, 2)).toHaveCount(0);
  await expect(trayPhoto(page, 1)).toBeVisible();

  // Off the page.
  const sheet = (await page.locator('#designEditorPage').first().boundingBox())!;
  await drag(page, frames[1]!, { x: sheet.x + 100, y: sheet.y - 30 }, 'remove');
  await expect.poll(shown).toEqual([null, null, second]);
  await expect(trayPhoto(page, 2)).toBeVisible();
  await button(page, 'Undo').tap();
  await expect.poll(shown).toEqual([null, first, second]);
  // From the tray past the page, nothing happens, and nothing is offered.
  await drag(page, trayPhoto(page, 0), { x: sheet.x + 100, y: sheet.y - 30 });
  await expect.poll(shown).toEqual([null, first, second]);

  // A tap crops; there it can be deleted, too.
  await frames[2]!.tap();
  await page.getByTestId('crop.delete').tap();
  await expect.poll(shown).toEqual([null, first, null]);
  await button(page, 'Undo').tap();
  await expect.poll(shown).toEqual([null, first, second]);
});
