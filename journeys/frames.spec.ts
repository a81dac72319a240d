/*
 * Plays gestures on the photos and texts in the editor and judges them by the boxes that are
 * measured on the screen. A test opens a design, puts down a hand with `touch`, `press` or
 * `pickUp`, moves it, lifts it, and compares the boxes from before and after. The tests in the
 * loop run once with a finger and once with the mouse. Since the page moves things after a
 * gesture, boxes are often read by polling or through `atRest`. The last test reads a text's
 * picture through `textOf`, which takes it apart from the picture's address.
 */
import type { Locator, Page } from '@playwright/test';
import { atRest, pickUp, press, touch } from './hand';
import { expect, test } from './world';

const hands = { touch, mouse: press };

/**
 * Works only for what is shown: without a box, reading `box.x` throws. A box at x 10 that is 40
 * wide has its centre at 30.
 */
async function boxOf(locator: Locator) {
  const box = (await locator.boundingBox())!;
  return { ...box, centre: { x: box.x + box.width / 2, y: box.y + box.height / 2 } };
}

const frameOf = (page: Page, index = 0) => page.getByTestId(`photo.input.${index}`);
const textIn = (page: Page) => page.getByTestId('editor.page').getByTestId('text.input.0');
const photoOf = (page: Page, index = 0) => frameOf(page, index).locator('img');

/** The tray of its look comes up, and the page makes room. */
async function select(text: Locator) {
  const page = text.page();
  await text.tap();
  await expect(page.getByTestId('editor.edit_text')).toBeVisible();
  // Callers measure the text next and put their fingers there, so a box taken while the page still
  // moves would send them to the wrong place.
  await atRest(() => text.boundingBox());
}

async function open(page: Page, query: string) {
  await page.goto(`/screens/Editor?${query}&filled=true`);
  await expect(photoOf(page)).toBeVisible();
}

// The name goes into each title because Playwright refuses two tests of the same title in a file.
for (const [name, put] of Object.entries(hands)) {
  test(`a photo frame follows to a guideline, and stays there: ${name}`, async ({ page }) => {
    await open(page, 'photoCount=6');
    const frame = frameOf(page);
    const before = await boxOf(frame);
    const sheet = await boxOf(page.locator('#designEditorPage').first());
    const guideline = page.getByTestId('guideline.horizontal').first();

    const hand = await put(page, before.centre);
    const near = { x: before.centre.x + 30, y: before.centre.y + 40 };
    await hand.moveTo(near);
    await expect(guideline).toHaveCSS('opacity', '0');
    // Measured from the frame as it is held now, not from the finger. With the sheet's centre at
    // 420 and the frame's at 300, the finger has to go another 120 down.
    const far = sheet.centre.y - (await boxOf(frame)).centre.y;
    await hand.moveTo({ ...near, y: near.y + far });
    await expect(guideline).toHaveCSS('opacity', '1');
    // A precision of -0.5 allows a difference of 10^0.5 / 2, which is about 1.6 pixels.
    expect((await boxOf(guideline)).centre.y).toBeCloseTo(sheet.centre.y, -0.5);
    // Taken before the finger lifts, so that the comparison below shows whether letting go moves
    // the frame.
    const held = await boxOf(frame);
    expect(held.centre.y).toBeCloseTo(sheet.centre.y, -0.5);
    await hand.lift();

    await expect(guideline).toHaveCount(0);
    const after = await atRest(() => boxOf(frame));
    // Stored places lie on whole pixels.
    expect(Math.abs(after.x - held.x)).toBeLessThan(1);
    expect(Math.abs(after.y - held.y)).toBeLessThan(1);
  });

  test(`a photo is slid, zoomed and turned in its frame: ${name}`, async ({ page }) => {
    await open(page, 'design=wedding-arch-portrait-sage');
    const before = await boxOf(photoOf(page));
    await frameOf(page).tap();
    const grid = page.getByTestId('cropGrid');
    const photo = page.getByTestId('crop.photo').locator('img');
    await expect(photo).toBeVisible();
    const { centre, ...frame } = await boxOf(grid);
    const start = await boxOf(photo);

    const hand = await put(page, centre);
    // The slide is long on purpose: the photo has to stop when its right edge meets the frame's.
    // With a frame at x 40 that is 300 wide, the edge must end up near 339.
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
      // The fingers start 80 pixels apart and end 240 apart, which asks for three times the size.
      // The mouse has no second finger and uses its wheel. Growth by more than 1.3 times is enough
      // for either.
      const [left, right] = [-40, 40].map((x) => ({ x: centre.x + x, y: centre.y }));
      const two = await touch(page, left!, right!);
      await two.moveTo({ ...left!, x: left!.x - 80 }, { ...right!, x: right!.x + 80 });
      await two.lift();
    } else {
      await page.mouse.move(centre.x, centre.y);
      await page.mouse.wheel(0, -250);
    }
    await expect.poll(async () => (await boxOf(photo)).height).toBeGreaterThan(start.height * 1.3);

    await page.getByTestId('crop.rotate').tap();
    await page.getByTestId('crop.done').tap();
    await expect(grid).toHaveCount(0);
    const cropped = await boxOf(photoOf(page));
    // A quarter turn swaps the sides, so the new ratio is the old one upside down: 200 by 300
    // before gives 1.5 now. Zooming does not matter here, as it keeps the ratio.
    expect(cropped.width / cropped.height).toBeCloseTo(before.height / before.width, 1);
  });

  test(`a photo is dragged out of its frame and changes places with another: ${name}`, async ({
    page,
  }) => {
    await open(page, 'design=thanks-strip-portrait-stone');
    const sources = () => Promise.all([0, 1].map((at) => photoOf(page, at).getAttribute('src')));
    const before = await sources();
    const [from, to] = [await boxOf(frameOf(page, 0)), await boxOf(frameOf(page, 1))];

    // A finger that moves at once would scroll.
    const hand = await (name === 'touch' ? pickUp : press)(page, from.centre);
    await hand.moveTo(to.centre);
    // The badge shows that the page has understood where the photo would land, so the hand lifts
    // only after it.
    await expect(page.getByTestId('drag.badge.swap')).toBeVisible();
    await hand.lift();
    await expect.poll(sources).toEqual(before.toReversed());
    await expect(page.getByTestId('cropGrid')).toHaveCount(0);
  });
}

test('a photo comes along with a finger that has rested, also where the phone hears late of it', async ({
  page,
}) => {
  await open(page, 'design=thanks-strip-portrait-stone');
  const [from, to] = [await boxOf(frameOf(page, 0)), await boxOf(frameOf(page, 1))];
  const hand = await touch(page, from.centre);
  // Keeps the page busy for 800 ms. It is not awaited here, so the finger rests and begins to move
  // while the page cannot react yet.
  const work = page.evaluate(() => {
    const end = performance.now() + 800;
    while (performance.now() < end);
  });
  // The finger rests.
  await page.waitForTimeout(400);
  await hand.moveTo(to.centre);
  await work;
  await expect(page.getByTestId('drag.badge.swap')).toBeVisible();
  await hand.lift();
});

test('a text that fills its page stays within it, however far it is pinched', async ({ page }) => {
  await open(page, 'design=thanks-photo-landscape-stone');
  const text = textIn(page);
  await select(text);
  const sheet = await boxOf(page.locator('#designEditorPage').first());
  for (const _time of ['to the edge', 'and beyond']) {
    // Measured anew in each round, as the first pinch may have moved the text. Each pinch spreads
    // the fingers from 40 to 160 pixels, so the two together ask for sixteen times the width.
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
  await open(page, 'design=thanks-photo-landscape-stone');
  const text = textIn(page);
  await select(text);
  const handle = page.getByTestId('text.resize.0');
  const widthOf = async () => (await boxOf(text)).width;
  const before = await widthOf();
  const { centre } = await boxOf(handle);
  const hand = await touch(page, centre);
  // A finger's first move is small; the page waits for it to see who follows.
  await hand.moveTo({ x: centre.x - 2, y: centre.y });
  // Points are counted from where the finger came down, so the whole way is 40 pixels, not 42. A
  // text 300 wide must end at about 260.
  await hand.moveTo({ x: centre.x - 40, y: centre.y });
  await hand.lift();
  await expect.poll(widthOf).toBeCloseTo(before - 40, -0.5);

  const narrow = await widthOf();
  for (const _time of ['once', 'again', 'and again']) await handle.tap();
  expect(await atRest(widthOf)).toBeCloseTo(narrow, 1);
});

test('a finger that misses a small text by a little still means the nearest one', async ({
  page,
}) => {
  await open(page, 'design=wedding-arch-portrait-sage');
  const date = page.getByTestId('editor.page').getByRole('button', { name: '12 . 06 . 2027' });
  const { x, y, height } = await atRest(() => boxOf(date));
  const editText = page.getByTestId('editor.edit_text');
  // Lands 8 pixels left of the text's box, at half its height. The value in the input then tells
  // which text was meant.
  await page.touchscreen.tap(x - 8, y + height / 2);
  await editText.tap();
  await expect(page.getByTestId('card_editor.edit_text_modal.text_input')).toHaveValue(
    '12 . 06 . 2027',
  );
  await page.getByTestId('card_editor.edit_text_modal_apply').tap();
  // Far from any, it ends the styling.
  await page.touchscreen.tap(x - 30, (await atRest(() => boxOf(date))).y);
  await expect(editText).toHaveCount(0);
});

test('a photo stays where it was slid when a second finger joins', async ({ page }) => {
  await open(page, 'design=wedding-arch-portrait-sage');
  await frameOf(page).tap();
  const photo = page.getByTestId('crop.photo').locator('img');
  const { centre } = await boxOf(page.getByTestId('cropGrid'));
  const start = await boxOf(photo);
  const one = await touch(page, centre);
  const at = { x: centre.x - 150, y: centre.y };
  await one.moveTo(at);
  const slid = await boxOf(photo);
  // Without a real slide, the comparison at the end would hold even if the photo had sprung back.
  expect(slid.x).toBeLessThan(start.x - 5);
  // The second finger has no earlier point, so `moveTo` sets it straight on its place, while the
  // first one stays where it is.
  await one.moveTo(at, { x: centre.x, y: centre.y + 50 });
  await one.lift();
  await page.getByTestId('crop.done').tap();
  // The crop is opened a second time, so the place compared is the one that was kept, not the one
  // still in hand.
  await frameOf(page).tap();
  await expect.poll(async () => (await boxOf(photo)).x).toBeCloseTo(slid.x, 0);
});

test('a photo too small for its print is marked, and the mark says why', async ({ page }) => {
  await open(page, 'design=poster-wallart-70x50');
  // Beside the mark on the page, which says so, too.
  await frameOf(page).tap({ position: { x: 20, y: 20 } });
  await page.getByTestId('crop.low_dpi').tap();
  await page.getByRole('button', { name: 'Got it' }).tap();
  await expect(page.getByTestId('cropGrid')).toBeVisible();
});

/** What the picture of a text on the page was drawn from. */
async function textOf(page: Page) {
  // Pictures that have not loaded report a width of 0, so they are left out, as are those one
  // pixel wide. Of the rest, the last counts.
  const addresses = await textIn(page)
    .locator('img')
    .evaluateAll((images) =>
      images
        .filter((image) => (image as HTMLImageElement).naturalWidth > 1)
        .map((image) => (image as HTMLImageElement).src),
    );
  // Without a picture, `none:` is still a valid address with no query, so the markup is empty,
  // `lines` is empty and `size` is NaN. Polls can therefore start before there is a picture.
  const markup = new URL(addresses.at(-1) ?? 'none:').searchParams.get('text') ?? '';
  // From 'font-family: Arial, sans-serif; font-size: 24pt; color: #333333' this takes Arial, 24
  // and #333333.
  const [, font, size, color] =
    /font-family: ([^,]*),.*?font-size: (\d+)pt; color: (#\w+)/.exec(markup) ?? [];
  const lines = [...markup.matchAll(/<p\b.*?<\/p>/g)].map(([line]) => line.replace(/<[^>]*>/g, ''));
  return { font, size: Number(size), color, lines };
}

const ATTEMPTS = 4;

test('a text typed in a tunnel shows at once, and its picture comes when the tunnel ends', async ({
  page,
  context,
}) => {
  await open(page, 'design=thanks-photo-landscape-stone');
  const text = textIn(page);
  // Waits for the first picture, so that the one after the tunnel is surely a new one.
  await expect.poll(async () => (await textOf(page)).lines).toEqual(['Thank you']);
  await text.tap();
  await page.getByTestId('editor.edit_text').tap();

  let failures = 0;
  // Counts images alone, because other requests fail offline as well.
  page.on('requestfailed', (request) => {
    if (request.resourceType() === 'image') failures++;
  });
  await context.setOffline(true);
  const typed = 'Written in the dark, far below the mountain';
  await page.getByTestId('card_editor.edit_text_modal.text_input').fill(typed);
  await page.getByTestId('card_editor.edit_text_modal_apply').tap();
  // Looks for real text on the page. The picture carries the words only in its address, so it
  // cannot be mistaken for this.
  const standIn = text.getByText(typed);
  await expect(standIn).toBeVisible();
  // Also after the last attempt to fetch the picture.
  await expect.poll(() => failures).toBe(ATTEMPTS);
  await expect(text.locator('img')).toHaveCount(0);
  await expect(standIn).toBeVisible();

  await context.setOffline(false);
  await expect.poll(async () => (await textOf(page)).lines).toEqual([typed]);
  await expect(standIn).toHaveCount(0);
});
