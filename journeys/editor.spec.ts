import type { Locator, Page } from '@playwright/test';
import { atRest, pickUp, touch, undo } from './hand';
import { expect, test } from './world';

async function centreOf(locator: Locator) {
  const { x, y, width, height } = (await atRest(() => locator.boundingBox()))!;
  return { x: x + width / 2, y: y + height / 2 };
}

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const frameOf = (page: Page, index: number) => page.getByTestId(`photo.input.${index}`);
const trayPhoto = (page: Page, index: number) => page.getByTestId(`tray.photo.${index}`);
const sourceOf = (locator: Locator) => locator.locator('img').getAttribute('src');

/** Rests on a photo until it comes along, and takes it to a place. */
async function drag(page: Page, from: Locator, to: { x: number; y: number }, badge?: string) {
  const hand = await pickUp(page, await centreOf(from));
  await hand.moveTo(to);
  if (badge) await expect(page.getByTestId(`drag.badge.${badge}`)).toBeVisible();
  await hand.lift();
}

/** Adds photos of the phone to the design that is open. If it has several places for them, it asks. */
async function addPhotos(page: Page, count: number, fillsPlaces?: 'Yes' | 'No') {
  await page.getByText('Add images').tap();
  await page.getByTestId('LocalPhotosScreen').tap();
  for (let index = 0; index < count; index++) {
    await page.getByTestId('local_image_0').nth(index).tap();
  }
  await button(page, new RegExp(`^Add ${count} photo`)).tap();
  if (fillsPlaces) await button(page, fillsPlaces).tap();
  await expect(trayPhoto(page, count - 1)).toBeVisible();
}

test('a card is filled with photos by dragging them, and they come back', async ({ page }) => {
  await page.goto('/screens/Editor?publicDesignId=thanks-strip-portrait-stone&skipGetStarted=true');
  await addPhotos(page, 4, 'No');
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
  await undo(page);
  await expect.poll(shown).toEqual([null, first, second]);
  // From the tray past the page, nothing happens, and nothing is offered.
  await drag(page, trayPhoto(page, 0), { x: sheet.x + 100, y: sheet.y - 30 });
  await expect.poll(shown).toEqual([null, first, second]);

  // A tap crops; there it can be deleted, too.
  await frames[2]!.tap();
  await page.getByTestId('crop.delete').tap();
  await expect.poll(shown).toEqual([null, first, null]);
  await undo(page);
  await expect.poll(shown).toEqual([null, first, second]);
});

/** Where the picture of a frame lies. */
async function boxOf(page: Page, picture: string) {
  const frame = page.getByTestId(/^photo\.input\.\d$/).filter({ has: page.locator(picture) });
  const { x, y, width, height } = (await frame.boundingBox())!;
  const round = (value: number) => Math.round(value);
  return { x: round(x + width / 2), y: round(y + height / 2), width: round(width) };
}

type Box = Awaited<ReturnType<typeof boxOf>>;

/** A frame follows once the finger has moved a little. */
const SLOP = 10;
const near = (value: number) => expect.closeTo(value, -1);

const PHOTO = 'img[src*="fireworks"]';
/** The heart is a part of the design, not a clip-art that was added. */
const CLIP_ART = 'img[src*="/art/"]:not([src*="/heart/"])';

test('a finger moves, scales and removes what it lies on, be it a photo or a clip-art', async ({
  page,
}) => {
  await page.goto('/screens/Editor?publicDesignId=shirt-heart-sage-white-M&skipGetStarted=true');
  await addPhotos(page, 1);
  const sheet = (await page.locator('#designEditorPage').first().boundingBox())!;
  const bin = await centreOf(page.getByTestId('editor.deletion_area'));
  await page.getByRole('tab', { name: 'Designs' }).tap();
  await page.getByText('Party & balloons').tap();
  await page
    .getByTestId(/^clip_art_/)
    .first()
    .tap();
  await expect(page.locator(CLIP_ART).first()).toBeVisible();
  await drag(page, trayPhoto(page, 0), { x: sheet.x + 150, y: sheet.y + 250 }, 'add');
  await expect(page.getByTestId(/^photo/).locator(PHOTO)).toBeVisible();

  const slide = async (picture: string, by: { x: number; y: number }) => {
    const { x, y } = await boxOf(page, picture);
    const hand = await touch(page, { x, y });
    await hand.moveTo({ x: x + by.x, y: y + by.y });
    await page.waitForTimeout(150);
    await hand.lift();
  };
  const boxes = async () => [await boxOf(page, PHOTO), await boxOf(page, CLIP_ART)];
  const [photo, clipArt] = (await boxes()) as [Box, Box];

  await slide(PHOTO, { x: 0, y: 110 });
  await expect.poll(boxes).toEqual([{ ...photo, y: near(photo.y + 110 - SLOP) }, clipArt]);
  const [moved] = (await boxes()) as [Box];
  await slide(CLIP_ART, { x: 30, y: -60 });
  await expect
    .poll(boxes)
    .toEqual([moved, { ...clipArt, x: near(clipArt.x + 30 - 4), y: near(clipArt.y - 60 + 9) }]);

  const pinch = async (picture: string) => {
    const { x, y } = await boxOf(page, picture);
    const hand = await touch(page, { x: x - 20, y }, { x: x + 20, y });
    await hand.moveTo({ x: x - 55, y }, { x: x + 55, y });
    await hand.lift();
  };
  await pinch(CLIP_ART);
  await expect
    .poll(async () => (await boxOf(page, CLIP_ART)).width)
    .toBeGreaterThan(clipArt.width * 1.2);
  expect(await boxOf(page, PHOTO)).toEqual(moved);

  for (const [picture, other] of [
    [PHOTO, CLIP_ART],
    [CLIP_ART, PHOTO],
  ] as const) {
    const { x, y } = await boxOf(page, picture);
    await slide(picture, { x: bin.x - x, y: bin.y - y });
    await expect(page.getByTestId(/^photo\.input/).locator(picture)).toHaveCount(0);
    await expect(page.getByTestId(/^photo\.input/).locator(other)).toBeVisible();
    await undo(page);
    await expect(page.getByTestId(/^photo\.input/).locator(picture)).toBeVisible();
  }
});

test('a text is typed, styled, scaled and removed, and comes back', async ({ page }) => {
  await page.goto('/screens/Editor?publicDesignId=wedding-arch-portrait-sage&skipGetStarted=true');
  await page.getByTestId('editor.add_text').tap();
  await page.getByTestId('card_editor.edit_text_modal.text_input').fill('For both of you');
  await page.getByTestId('card_editor.edit_text_modal_apply').tap();
  await page.getByTestId('editor.text_font').tap();
  await page.getByTestId('font.AbrilFatface-Regular').tap();
  const text = page.getByLabel('For both of you');
  const picture = () => text.locator('img').last().getAttribute('src');
  await expect.poll(picture).toContain('AbrilFatface-Regular');
  await page.getByTestId('card_editor.edit_text_apply').tap();

  const box = async () => (await text.boundingBox())!;
  // The page gets the room of the tray.
  const before = await atRest(box);
  const { x, y } = await centreOf(text);
  const hand = await touch(page, { x: x - 20, y }, { x: x + 20, y });
  await hand.moveTo({ x: x - 70, y }, { x: x + 70, y });
  await hand.lift();
  await expect.poll(async () => (await box()).height).toBeGreaterThan(before.height * 1.1);

  await text.tap();
  await page.getByTestId('editor.delete_text').tap();
  await expect(text).toHaveCount(0);
  await undo(page);
  await expect(text).toBeVisible();
});

test('a canvas takes another layout, and keeps its photo', async ({ page }) => {
  await page.goto('/screens/Editor?publicDesignId=canvas-slim-60x40&skipGetStarted=true');
  await addPhotos(page, 2);
  await expect(frameOf(page, 0).locator('img')).toBeVisible();
  const photo = await sourceOf(frameOf(page, 0));

  await page.getByRole('tab', { name: 'Layouts' }).tap();
  const layouts = page.getByTestId(/^editor_tray_layout\./);
  await layouts.nth(2).tap();
  await expect(layouts.nth(2)).toBeChecked();
  await expect(frameOf(page, 1)).toBeVisible();
  expect(await sourceOf(frameOf(page, 0))).toBe(photo);
});
