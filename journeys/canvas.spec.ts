/*
 * Drives a canvas page through drags, pinches, wheel turns and taps, and measures the boxes of
 * frames, photos and texts before, during and after a gesture. The first three journeys run twice,
 * once with touch and once with press as the hand that is put down, moved and lifted. Where Undo
 * is tapped, what was measured at the start is what must come back. Values that may settle late
 * are polled instead of read once.
 */
import type { Locator, Page } from '@playwright/test';
import { press, touch } from './hand';
import { expect, test } from './world';

const hands = { touch, mouse: press };

/**
 * Adds the centre to Playwright's box: x 10 with width 40 gives a centre at x 30. An element that
 * is not visible has no box, and the ! only quiets the type checker, so callers need the element
 * on screen first.
 */
async function boxOf(locator: Locator) {
  const box = (await locator.boundingBox())!;
  return { ...box, centre: { x: box.x + box.width / 2, y: box.y + box.height / 2 } };
}

const frameOf = (page: Page, index = 0) => page.getByTestId(`photo.input.${index}`);
const photoOf = (page: Page, index = 0) => frameOf(page, index).locator('img');
const undo = (page: Page) => page.getByRole('button', { name: 'Undo' }).tap();

async function open(page: Page, design: string, mode: string) {
  // The mode decides what a drag does: in these tests "move" shifts the frame on its sheet, while
  // "edit" works on the photo or text inside.
  await page.goto(`/canvas?design=${design}&filled&mode=${mode}`);
  await expect(photoOf(page)).toBeVisible();
}

for (const [name, put] of Object.entries(hands)) {
  test(`a photo frame follows to a guideline, stays there, and comes back: ${name}`, async ({
    page,
  }) => {
    await open(page, 'wedding-arch-portrait-sage', 'move');
    const frame = frameOf(page);
    const before = await boxOf(frame);
    const sheet = await boxOf(page.locator('#designEditorPage'));
    const guideline = page.getByTestId('guideline.horizontal').first();

    const hand = await put(page, before.centre);
    const near = { x: before.centre.x + 30, y: before.centre.y + 40 };
    await hand.moveTo(near);
    await expect(guideline).toHaveCSS('opacity', '0');
    // The frame is measured again in mid-drag, so it does not matter how far it lagged behind the
    // hand on the first move. With the sheet's centre at 400 and the frame's at 340, far is 60 and
    // the hand goes 60 further down.
    const far = sheet.centre.y - (await boxOf(frame)).centre.y;
    await hand.moveTo({ ...near, y: near.y + far });
    await expect(guideline).toHaveCSS('opacity', '1');
    // A precision of -0.5 makes toBeCloseTo accept a difference below 10^0.5 / 2, about 1.58
    // pixels. By the same rule 0 means half a pixel and 1 means 0.05.
    expect((await boxOf(guideline)).centre.y).toBeCloseTo(sheet.centre.y, -0.5);
    const held = await boxOf(frame);
    expect(held.centre.y).toBeCloseTo(sheet.centre.y, -0.5);
    await hand.lift();

    await expect(guideline).toHaveCount(0);
    // The frame should stay put, so there is no change to wait for. The pause gives a late jump
    // time to happen before the frame is measured.
    await page.waitForTimeout(300);
    const after = await boxOf(frame);
    // Stored places lie on whole pixels.
    expect(Math.abs(after.x - held.x)).toBeLessThan(1);
    expect(Math.abs(after.y - held.y)).toBeLessThan(1);

    await undo(page);
    await expect.poll(async () => (await boxOf(frame)).y).toBeCloseTo(before.y, 0);
  });

  test(`a photo is slid, zoomed and turned in its frame, and comes back: ${name}`, async ({
    page,
  }) => {
    await open(page, 'wedding-arch-portrait-sage', 'edit');
    const before = await boxOf(photoOf(page));
    await frameOf(page).tap();
    const grid = page.getByTestId('cropGrid');
    const photo = page.getByTestId('crop.photo').locator('img');
    await expect(photo).toBeVisible();
    const { centre, ...frame } = await boxOf(grid);
    const start = await boxOf(photo);

    const hand = await put(page, centre);
    // The photo cannot follow a pull of 500 pixels all the way: its right edge has to stop at the
    // frame's right edge, less one pixel.
    await hand.moveTo({ x: centre.x - 500, y: centre.y });
    await hand.lift();
    // It leaves no gap at the edge.
    await expect
      .poll(async () => {
        const { x, width } = await boxOf(photo);
        return x + width;
      })
      .toBeCloseTo(frame.x + frame.width - 1, -0.5);

    if (name === 'touch') {
      // The fingers start 80 apart and end 240 apart, a threefold spread. The check after it asks
      // only for more than 1.3 times the first height, which the wheel has to reach as well.
      const [left, right] = [-40, 40].map((x) => ({ x: centre.x + x, y: centre.y }));
      const two = await touch(page, left!, right!);
      await two.moveTo({ ...left!, x: left!.x - 80 }, { ...right!, x: right!.x + 80 });
      await two.lift();
    } else {
      // The wheel acts on whatever lies under the pointer, so the pointer goes over the photo
      // first.
      await page.mouse.move(centre.x, centre.y);
      await page.mouse.wheel(0, -250);
    }
    await expect.poll(async () => (await boxOf(photo)).height).toBeGreaterThan(start.height * 1.3);

    await page.getByTestId('crop.rotate').tap();
    await page.getByTestId('crop.done').tap();
    await expect(grid).toHaveCount(0);
    const cropped = await boxOf(photoOf(page));
    // A quarter turn swaps the sides, and zooming leaves their ratio alone: a photo of 300 by 200
    // must now have a ratio near 0.67.
    expect(cropped.width / cropped.height).toBeCloseTo(before.height / before.width, 1);

    // One Undo takes back the slide, the zoom and the turn together.
    await undo(page);
    await expect.poll(async () => (await boxOf(photoOf(page))).width).toBeCloseTo(before.width, 0);
  });

  test(`a photo is dragged out of its frame and changes places with another: ${name}`, async ({
    page,
  }) => {
    await open(page, 'thanks-strip-portrait-stone', 'edit');
    const sources = () => Promise.all([0, 1].map((at) => photoOf(page, at).getAttribute('src')));
    const before = await sources();
    const [from, to] = [await boxOf(frameOf(page, 0)), await boxOf(frameOf(page, 1))];

    const hand = await put(page, from.centre);
    // A finger that moves at once would scroll.
    if (name === 'touch') await page.waitForTimeout(400);
    await hand.moveTo(to.centre);
    await expect(page.getByTestId('drag.badge.swap')).toBeVisible();
    await hand.lift();
    await expect.poll(sources).toEqual(before.toReversed());
    // The press must not count as a tap as well, since a tap on a frame opens the crop grid.
    await expect(page.getByTestId('cropGrid')).toHaveCount(0);

    await undo(page);
    await expect.poll(sources).toEqual(before);
  });
}

test('a text that fills its page stays within it, however far it is pinched', async ({ page }) => {
  await page.goto('/canvas?design=thanks-photo-landscape-stone&filled&mode=edit');
  const text = page.getByTestId('text.input.0');
  await expect(text).toBeVisible();
  const sheet = await boxOf(page.locator('#designEditorPage'));
  // Each round spreads the fingers from 40 to 160 apart. The second starts from the text as the
  // first left it, so its centre is measured anew.
  for (const _time of ['to the edge', 'and beyond']) {
    const { centre } = await boxOf(text);
    const [left, right] = [-20, 20].map((x) => ({ x: centre.x + x, y: centre.y }));
    const two = await touch(page, left!, right!);
    await two.moveTo({ ...left!, x: left!.x - 60 }, { ...right!, x: right!.x + 60 });
    await two.lift();
    await expect.poll(async () => (await boxOf(text)).width).toBeLessThanOrEqual(sheet.width);
  }
});

test('a text gets as wide as its handle is drawn, and a mere tap on the handle changes nothing', async ({
  page,
}) => {
  await page.goto('/canvas?design=thanks-photo-landscape-stone&filled&mode=edit');
  const text = page.getByTestId('text.input.0');
  await text.tap();
  const handle = page.getByTestId('text.resize.0');
  const widthOf = async () => (await boxOf(text)).width;
  const before = await widthOf();
  const { centre } = await boxOf(handle);
  const hand = await touch(page, centre);
  await hand.moveTo({ x: centre.x - 40, y: centre.y });
  await hand.lift();
  await expect.poll(widthOf).toBeCloseTo(before - 40, -0.5);

  const narrow = await widthOf();
  // Three taps let a small change per tap add up, and the width may differ by less than 0.05. The
  // single Undo that follows must reach the width before the drag, so the taps may not leave steps
  // of their own.
  for (const _time of ['once', 'again', 'and again']) await handle.tap();
  await page.waitForTimeout(300);
  expect(await widthOf()).toBeCloseTo(narrow, 1);
  await undo(page);
  await expect.poll(widthOf).toBeCloseTo(before, 0);
});

test('a photo stays where it was slid when a second finger joins', async ({ page }) => {
  await open(page, 'wedding-arch-portrait-sage', 'edit');
  await frameOf(page).tap();
  const photo = page.getByTestId('crop.photo').locator('img');
  const { centre } = await boxOf(page.getByTestId('cropGrid'));
  const start = await boxOf(photo);
  const one = await touch(page, centre);
  const at = { x: centre.x - 150, y: centre.y };
  await one.moveTo(at);
  const slid = await boxOf(photo);
  // Without a real slide here, the comparison at the end would prove nothing.
  expect(slid.x).toBeLessThan(start.x - 5);
  // The first finger stays where it is while the second is added.
  await one.moveTo(at, { x: centre.x, y: centre.y + 50 });
  await one.lift();
  await page.getByTestId('crop.done').tap();
  await frameOf(page).tap();
  await expect.poll(async () => (await boxOf(photo)).x).toBeCloseTo(slid.x, 0);
});

test('a photo too small for its print is marked, and the mark says why', async ({ page }) => {
  await open(page, 'poster-wallart-70x50', 'edit');
  await frameOf(page).tap();
  await page.getByTestId('crop.low_dpi').tap();
  await page.getByRole('button', { name: 'Got it' }).tap();
  // Closing the explanation must leave the crop view open.
  await expect(page.getByTestId('cropGrid')).toBeVisible();
});
