/*
 * Plays a customer who designs mugs, canvases and posters, looks at the preview and, in each test
 * but the one with slow uploads, buys the design and changes it from the basket. Small helpers
 * carry the shared steps, and each expects the screen on which the step before it ended: a photo
 * lies in the tray before it is dragged, and the basket is open before a design is looked at or
 * edited. The outcome is read from the basket's first line.
 */
import type { Locator, Page } from '@playwright/test';
import { centreOf, pickUp } from './hand';
import { makePhotos } from './makePhotos';
import { expect, test, type World } from './world';

test.use({ locale: 'en-GB' });

/**
 * A name given as a string matches any part of a button's label, whatever its case. Where that
 * finds too much, the tests take last() or ask for the exact name.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const item = (page: Page, part: string) => page.getByTestId(`basket.item.0.${part}`);

/** As customers do: from home to a product's page, and on. */
async function openProduct(page: Page, ...names: string[]) {
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  // For the mug this makes three taps: 'Mugs', the product, then 'Start designing'. A tap on a
  // locator that matches several elements throws, hence last().
  for (const name of [...names, 'Start designing']) await button(page, name).last().tap();
}

/** Adds a photo of the phone, which fills the design's place for one. */
async function addPhoto(page: Page, index: number) {
  await page.getByText('Add images').tap();
  await page.getByTestId('LocalPhotosScreen').tap();
  await page.getByTestId('local_image_0').nth(index).tap();
  await button(page, /^Add 1 photo/).tap();
  // dropPhoto measures this element, which must therefore be there before the helper returns.
  await expect(page.getByTestId('tray.photo.0')).toBeVisible();
}

/** Takes the photo to the middle of a page without places. */
async function dropPhoto(page: Page) {
  const hand = await pickUp(page, await centreOf(page.getByTestId('tray.photo.0')));
  await hand.moveTo(await centreOf(page.locator('#designEditorPage').first()));
  // The badge shows that the page has noticed the photo above it. Lifting the hand earlier could
  // end the drag before it counts as a drop.
  await expect(page.getByTestId('drag.badge.add')).toBeVisible();
  await hand.lift();
}

const done = (page: Page) => page.getByTestId('editor.header.preview').tap();

/** From the basket a design can only be looked at. */
async function lookAt(page: Page, picture: Locator) {
  await item(page, 'thumbnail').tap();
  await expect(page.getByRole('heading', { name: 'Preview' })).toBeVisible();
  // This and the heading have to be waited for first: the two counts of 0 below would also hold
  // while the preview was still on its way.
  await expect(picture.last()).toBeVisible();
  await expect(page.getByText('Tap to edit')).toHaveCount(0);
  await expect(button(page, 'Next')).toHaveCount(0);
  await button(page, 'Close').tap();
}

async function editFromBasket(page: Page) {
  await item(page, 'options').tap();
  await page.getByRole('button', { name: 'Edit', exact: true }).tap();
}

/** Pictures that the shop draws of a saved design. */
const drawn = (page: Page) => page.locator('img[src*="/s/designs/"][src*="updatedAt"]');
/**
 * Counts the requests to add a design and not what the basket holds, so a double tap that is sent
 * twice gives 2. It reads once without waiting, so the basket should be on show before.
 */
const itemsInBasket = async (world: World) =>
  (await world.asked('/api/customer/cart/v1/design/add')).length;

test('a mug is seen from its sides and turned, bought, and gets smaller', async ({
  page,
  world,
}) => {
  await openProduct(page, 'Mugs', 'Mug with photos and drawings');
  await page.getByRole('radio', { name: 'All around' }).tap();
  await page.getByTestId('formats_tray.done').tap();
  await addPhoto(page, 0);
  await dropPhoto(page);
  await done(page);
  // A side counts as seen when nine tenths of its picture are in view, which a neighbour peeking
  // in from the edge doesn't reach. The key goes to the strip that holds the pictures, found by
  // the left one, and moves it on by a side.
  for (const side of ['left', 'center', 'right']) {
    await expect(page.locator(`img[src*="in=${side}"]`)).toBeInViewport({ ratio: 0.9 });
    await page.locator('div[tabindex="0"]:has(img[src*="in=left"])').last().press('ArrowRight');
  }
  await page.getByRole('radio', { name: '3D' }).tap();
  await expect(page.frameLocator('iframe').locator('canvas')).toBeVisible();
  // Clicked twice in a row on purpose: the design must still be added once, as the count below
  // checks.
  await page.getByTestId('mugPreview.nextButton').dblclick();

  await expect(item(page, 'description')).toHaveText('15 oz (443 ml), All around');
  expect(await itemsInBasket(world)).toBe(1);
  await lookAt(page, drawn(page));
  await editFromBasket(page);
  await page.getByRole('tab', { name: 'Formats' }).tap();
  await page.getByRole('radio', { name: '11 oz' }).tap();
  await page.getByTestId('formats_tray.done').tap();
  await done(page);
  await expect(item(page, 'description')).toHaveText('11 oz (325 ml), All around');
});

test('a canvas with a photo is seen on its wall, bought, and gets larger', async ({ page }) => {
  await openProduct(page, 'Canvas prints', 'Canvas in every size');
  await addPhoto(page, 1);
  await done(page);
  await expect(drawn(page).first()).toBeVisible();
  await page.getByTestId('mugPreview.nextButton').tap();

  await expect(item(page, 'description')).toContainText('Portrait 30 x 40 cm');
  await lookAt(page, drawn(page));
  await editFromBasket(page);
  await page.getByRole('tab', { name: 'Formats' }).tap();
  await page.getByRole('radio', { name: 'Portrait 50 x 70 cm' }).tap();
  await page.getByTestId('formats_tray.done').tap();
  await done(page);
  // The photo is small for it.
  await expect(page.getByText(/^Low quality image/)).toBeVisible();
  await button(page, 'Ignore').tap();
  await expect(item(page, 'description')).toContainText('Portrait 50 x 70 cm');
});

test('a canvas is seen on its wall although its photos are sent slowly', async ({
  page,
  world,
}, info) => {
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await page.getByText('Canvas prints', { exact: true }).first().tap();
  await page.getByTestId('canvas_slim_30x40 Portrait').tap();
  await button(page, 'Start designing').last().tap();
  await button(page, 'Confirm').tap();
  await page.getByRole('tab', { name: 'Layouts' }).tap();
  // The comma and the space keep a layout with 16 photos from matching.
  await page
    .getByRole('radio', { name: /, 6 photos/ })
    .first()
    .tap();
  await page.getByRole('tab', { name: 'Photos' }).tap();
  await world.disturb({ path: '/api/customer/gallery/v1/upload', late: 3000, times: 99 });
  await page.getByText('Add images').tap();
  await page.getByTestId('LocalPhotosScreen').tap();
  // Listening starts before the tap, since the event could otherwise pass unheard.
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Add a folder').tap();
  // The folder lies in this test's own output directory, and its six photos fit the chosen layout
  // and the label of the next button.
  await (await chooser).setFiles(await makePhotos(info.outputPath('Six'), 6));
  await button(page, 'Add 6 photos').tap();
  await button(page, 'Yes').tap();
  await done(page);
  await expect(drawn(page).first()).toBeVisible();
});

test('twins get their poster, in inches and pounds, as bears on blue paper', async ({ page }) => {
  const field = (name: string) => page.getByTestId(`birth_poster_data.${name}`);
  const poster = page.getByTestId('editor.page');
  await page.goto('/screens/ViewDesignFamily?family=birth-poster-2-30-sage&categoryId=1423');
  await page.getByTestId('view_design_family.personalize').tap();
  await field('name').fill('Ada');
  await page.getByTestId('birthPosterTextFields_apply').tap();
  await page.getByTestId('birth_poster_illustration_bear_button').tap();
  await page.getByRole('tab', { name: 'Colours' }).tap();
  await page.getByTestId('color.#e4f2f7').tap();
  await page.getByRole('tab', { name: 'Birth data' }).tap();
  // The const assertion keeps each row a tuple. Without it every entry would be a string or a
  // number, and fill() wouldn't take the name.
  for (const [baby, name, pounds] of [
    [0, 'Ada', '6'],
    [1, 'Grace', '7'],
  ] as const) {
    // Both babies use the same fields; this choice decides whose they are, so it comes before the
    // filling.
    await page.getByTestId(`birth_poster_data.baby.${baby}`).tap();
    await page.getByRole('radio', { name: 'Imperial' }).tap();
    await field('name').fill(name);
    await field('weight-pounds').fill(pounds);
    await field('height-inches').fill('19.5');
  }
  await field('confirm').tap();
  await expect(poster.getByLabel(/7 POUNDS .* 19.5 INCHES/)).toBeVisible();
  await done(page);
  await expect(page.getByLabel('Grace').last()).toBeVisible();
  await page.getByTestId('birthPosterPreview.nextButton').tap();
  await page.getByRole('radio', { name: 'Frame: Black' }).tap();
  await button(page, 'Next').tap();

  await lookAt(page, page.getByLabel('Grace').last());
  await editFromBasket(page);
  await expect(poster.getByLabel('Grace')).toBeVisible();
  await page.getByRole('tab', { name: 'Birth data' }).tap();
  // 6 pounds belong to Ada: the form opens with the first baby, and the name filled in next
  // replaces hers.
  await expect(field('weight-pounds')).toHaveValue('6');
  await field('name').fill('Emmy');
  await field('confirm').tap();
  // A poster of one of them keeps its frame.
  await page.getByRole('tab', { name: 'Illustration' }).tap();
  await page.getByRole('radio', { name: 'Single' }).tap();
  // With 'Single' the second baby goes, and Emmy, who took Ada's place, stays for the last look.
  await expect(poster.getByLabel('Grace')).toHaveCount(0);
  await page.getByRole('tab', { name: 'Frames' }).tap();
  await expect(page.getByRole('radio', { name: 'Frame: Black' })).toBeChecked();
  await done(page);
  await expect(item(page, 'frame')).toContainText('Frame: Black');
  await lookAt(page, page.getByLabel('Emmy').last());
});

test('a poster gets the frame that was chosen in the offer, and another one later', async ({
  page,
  world,
}) => {
  await page.goto('/screens/ViewDesignFamily?family=poster-gallery-30-stone&categoryId=318');
  await page.getByTestId('view_design_family.personalize').tap();
  await page.getByTestId('cardTextFields_apply').tap();
  await addPhoto(page, 2);
  await done(page);
  await page.getByTestId('cardPreview.next').tap();
  await button(page, 'Ignore').tap();
  await page.getByRole('radio', { name: 'Frame: Black' }).tap();
  await button(page, 'Next').dblclick();

  await expect(item(page, 'frame')).toContainText('Frame: Black');
  expect(await itemsInBasket(world)).toBe(1);
  await lookAt(page, page.locator('#previewPage'));
  await editFromBasket(page);
  await page.getByRole('tab', { name: 'Frames' }).tap();
  // The frame was chosen after the editor, yet the editor has to know it.
  await expect(page.getByRole('radio', { name: 'Frame: Black' })).toBeChecked();
  await page.getByRole('radio', { name: 'Frame: White' }).tap();
  await done(page);
  await button(page, 'Ignore').tap();
  await expect(item(page, 'frame')).toContainText('Frame: White');
});
