/*
 * Brings photos from files into the editor, for products from shirts to prints, and compares what
 * is shown with what the shop was sent or prints. Tests come to the editor from home through
 * `openProduct` or by a direct address, and write their pictures to folders in their own output
 * path. `addPhotos` makes pictures and hands them over, while `addFolder` takes a folder that is
 * already filled. What was saved is read from the log of `world`, or from the answer to the first
 * save, for which the listening has to start before the editor opens.
 */
import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Locator, Page } from '@playwright/test';
import sharp from 'sharp';
import { atRest, centreOf, pickUp, touch } from './hand';
import { makePhotos } from './makePhotos';
import { expectAsDrawn } from './placement';
import { expect, test, type World } from './world';

test.use({ locale: 'en-GB' });

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const frameOf = (page: Page, index: number) => page.getByTestId(`photo.input.${index}`);
const sheetOf = (page: Page) => page.locator('#designEditorPage').first();

/**
 * A ratio does not depend on how large the page is drawn: 300 by 400 gives 0.75 at any zoom.
 */
async function shapeOf(place: Locator) {
  const { width, height } = (await place.boundingBox())!;
  return width / height;
}

/** As customers do: from home to a product's page. */
async function openProduct(page: Page, tile: string, name?: string) {
  // Without a name this stops at the page behind the tile, and the caller goes on from there.
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await page.getByText(tile, { exact: true }).first().tap();
  if (name) await page.getByText(name).first().tap();
}

const begin = (page: Page) => button(page, 'Start designing').last().tap();
const confirmFormat = (page: Page) => page.getByTestId('formats_tray.done').tap();

/** Photos that are picked from files are those that are meant. */
async function addPhotos(page: Page, folder: string, count: number) {
  await makePhotos(folder, count);
  await addFolder(page, folder, count);
}

async function addFolder(page: Page, folder: string, count: number) {
  await page.getByText('Add images').tap();
  await page.getByTestId('LocalPhotosScreen').tap();
  await chooseFolder(page, folder, count);
}

async function chooseFolder(page: Page, folder: string, count: number) {
  // The wait has to be there before the tap that opens the chooser, or the event could be missed.
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Add a folder').tap();
  await (await chooser).setFiles(folder);
  // The number is part of the button's name, so a folder counted wrongly fails here. Names match
  // in part, so 'Add 12 photo' finds 'Add 12 photos', too.
  await button(page, `Add ${count} photo`).tap();
}

/** Rests on a photo of the tray until it comes along, and takes it to a place. */
async function drag(page: Page, index: number, to: { x: number; y: number }) {
  const hand = await pickUp(page, await centreOf(page.getByTestId(`tray.photo.${index}`)));
  await hand.moveTo(to);
  await expect(page.getByTestId('drag.badge.add')).toBeVisible();
  await hand.lift();
}

interface Media {
  type: string;
  x: number;
  y: number;
  width: number;
  height: number;
  sample?: boolean;
}

/** What the shop has of the design's first page. */
async function readSaved(world: World) {
  const saves = await Promise.all(
    ['add', 'update'].map((what) => world.asked(`/api/customer/design/v3/${what}`)),
  );
  // Adds come before updates in the flat list. Searched from its end, the last update with a
  // structure wins, and an add counts only if no update has one.
  const structure = saves.flat().findLast(({ body }) => body.structure)?.body.structure;
  const document = typeof structure === 'string' ? JSON.parse(structure) : structure;
  // Before anything is saved, `media` is empty and `printed` is undefined in spite of its type, so
  // wait for a photo before using `printed`.
  const { media = [], mediabox } = document?.spreads[0].pages[0].groups ?? {};
  return { media: media as Media[], printed: mediabox?.[0] as Media };
}

// The phone case has no second name. That decides the way: the shirt goes through a subcategory,
// the case has a format to confirm.
for (const [tile, name] of [['T-shirts', 'T-shirts'], ['Phone cases']] as const) {
  test(`${tile}: the first photo fills the empty place, and another dropped there lies on it`, async ({
    page,
    world,
  }, info) => {
    await openProduct(page, tile);
    if (name) await page.getByTestId(`${name} subcategory`).tap();
    await begin(page);
    if (!name) await confirmFormat(page);
    const shapeOfPlace = () => atRest(() => shapeOf(frameOf(page, 0)));
    const shape = await shapeOfPlace();
    // Whoever makes a phone case sees what the lenses will cover.
    if (!name) await expect(page.locator('img[src*="/lenses/"]')).toBeVisible();
    await addPhotos(page, info.outputPath('Two'), 2);
    await expect(frameOf(page, 0).locator('img')).toBeVisible();
    // The photo has to adapt to the place, not the place to the photo: the ratio may differ by
    // less than 0.005.
    expect(await shapeOfPlace()).toBeCloseTo(shape, 2);
    // Two photos were added but one place is filled. The other waits in the tray at index 1, from
    // where it is dragged next.
    await expect(frameOf(page, 1)).toHaveCount(0);

    await drag(page, 1, await centreOf(frameOf(page, 0)));
    await expect(frameOf(page, 1).locator('img')).toBeVisible();
    // Nothing is missing: the way to the preview is free.
    await page.getByTestId('editor.header.preview').tap();
    await expect(page.getByRole('heading', { name: 'Preview' })).toBeVisible();
    // A photo of the customer's may lack the `sample` field altogether, so a missing one is read
    // as false.
    await expect
      .poll(async () => (await readSaved(world)).media.map(({ sample }) => !!sample))
      .toEqual([false, false]);
  });
}

test('a photo dropped on a mug lies whole in what is printed of it', async ({
  page,
  world,
}, info) => {
  await openProduct(page, 'Mugs', 'Mug with photos and drawings');
  await begin(page);
  await confirmFormat(page);
  await expect(sheetOf(page)).toBeVisible();
  await addPhotos(page, info.outputPath('One'), 1);
  const { x, y, width, height } = (await atRest(() => sheetOf(page).boundingBox()))!;
  // The right side is printed.
  await drag(page, 0, { x: x + 0.8 * width, y: y + height / 2 });
  await expect(frameOf(page, 0).locator('img')).toBeVisible();
  await page.getByTestId('editor.header.preview').tap();
  await expect.poll(async () => (await readSaved(world)).media.length).toBe(1);
  // Polling hands back no value, so the design is read once more now that its one photo is there.
  const { media, printed } = await readSaved(world);
  const [photo] = media as [Media];
  // With a printed part at x 100 that is 900 wide, the photo must lie between 100 and 1000 and be
  // wider than 300, so it can neither stick out nor shrink to a stamp.
  expect(photo.x).toBeGreaterThanOrEqual(printed.x);
  expect(photo.x + photo.width).toBeLessThanOrEqual(printed.x + printed.width);
  expect(photo.width).toBeGreaterThan(printed.width / 3);
});

for (const isLaidOutFirst of [true, false]) {
  const order = isLaidOutFirst ? 'chosen for its layout' : 'for which it gets a layout';
  test(`twelve photos on a poster, ${order}`, async ({ page }, info) => {
    await openProduct(page, 'Posters', 'Posters in every size');
    await begin(page);
    await button(page, 'Confirm').tap();
    const addTwelve = () => addPhotos(page, info.outputPath('Twelve'), 12);
    if (!isLaidOutFirst) await addTwelve();
    await page.getByRole('tab', { name: 'Layouts' }).tap();
    const layout = page.getByTestId('editor_tray_layout.wa_i12_1');
    await layout.scrollIntoViewIfNeeded();
    await layout.tap();
    // Places count from 0, so the twelfth tells that the layout has been applied.
    await expect(frameOf(page, 11)).toBeVisible();
    if (isLaidOutFirst) {
      await page.getByRole('tab', { name: 'Photos' }).tap();
      await addTwelve();
    }
    await button(page, 'Yes').tap();
    await expect(page.getByTestId(/^photo\.input/).locator('img')).toHaveCount(12);
    // Counts different addresses. Twelve filled places in which one photo appears twice would give
    // 11.
    const countPhotos = () =>
      page
        .getByTestId(/^photo\.input/)
        .locator('img')
        .evaluateAll((images: HTMLImageElement[]) => new Set(images.map(({ src }) => src)).size);
    await expect.poll(countPhotos).toBe(12);
  });
}

test('a planner has a photo on each of its pages', async ({ page }, info) => {
  await page.goto('/screens/Editor?publicDesignId=planner-stone&skipGetStarted=true');
  await addPhotos(page, info.outputPath('Year'), 13);
  await button(page, 'Yes').tap();
  await button(page, 'Done').tap();
  // Has to come first: before the preview is shown, no page could be called empty, and the next
  // check would pass too soon.
  await expect(page.getByRole('heading', { name: 'Preview' })).toBeVisible();
  await expect(page.getByText('empty')).toHaveCount(0);
});

test('each photo that is chosen for prints is printed', async ({ page, world }, info) => {
  await openProduct(page, 'Photo prints');
  await page.getByTestId('view_design_family.personalize').tap();
  await addPhotos(page, info.outputPath('First'), 7);
  await makePhotos(info.outputPath('More'), 32);
  await page.getByTestId('photo_tray.add').tap();
  // The folder holds 32 photos, but 25 are offered: with the 7 chosen before, that makes the 32
  // expected at the end.
  await chooseFolder(page, info.outputPath('More'), 25);
  await button(page, 'Done').tap();
  const countSaved = async () => {
    const saves = await Promise.all(
      ['add', 'update'].map((what) => world.asked(`/api/customer/design/v2/${what}`)),
    );
    const structures = saves.flat().map(({ body }) => Object.keys(body.structure as object));
    // Takes the largest save. The 0 is for the time before the first one, when `Math.max` without
    // arguments would give -Infinity.
    return Math.max(0, ...structures.map(({ length }) => length));
  };
  await expect.poll(countSaved).toBe(32);
});

test('photos are called small only if they are small for their print', async ({ page }, info) => {
  const folder = info.outputPath('Phone');
  mkdirSync(folder);
  const photo = sharp('shop/pictures/photos/pines.jpg').resize(3024, 4032);
  await photo.toFile(join(folder, 'pines.jpg'));
  await openProduct(page, 'Canvas prints');
  await page.getByTestId('canvas_slim_20x30 Portrait').tap();
  await begin(page);
  await button(page, 'Confirm').tap();
  await addFolder(page, folder, 1);
  await page.getByRole('tab', { name: 'Size' }).tap();
  const shapeOfSheet = () => atRest(() => shapeOf(sheetOf(page)));
  const before = await shapeOfSheet();
  await page.getByRole('radio', { name: 'Portrait 50 x 70 cm' }).tap();
  // Waits until the new size is on the page, or the missing warning would be checked for the old
  // one. 20 by 30 has a ratio of about 0.67, 50 by 70 of about 0.71.
  await expect.poll(shapeOfSheet).not.toBe(before);
  await expect(page.getByText(/low quality/i)).toHaveCount(0);

  await page.goto(
    '/screens/Editor?publicDesignId=thanks-photo-landscape-stone&skipGetStarted=true',
  );
  // Writes over the large photo under the same name, now with 200 by 150 pixels, so the folder
  // still holds one file.
  await sharp('shop/pictures/photos/pines.jpg').resize(200, 150).toFile(join(folder, 'pines.jpg'));
  await addFolder(page, folder, 1);
  await button(page, 'Done').tap();
  await button(page, 'Next').tap();
  await expect(page.getByText('1 photo(s) with low resolution.')).toBeVisible();
});

async function openNavyShirt(page: Page) {
  await openProduct(page, 'T-shirts');
  await page.getByTestId('T-shirts subcategory').tap();
  // The colour is chosen and confirmed on the product's page, before the editor starts with it.
  await page.getByTestId('product_details.selector.GarmentColor').tap();
  await page.getByTestId('navy_button').tap();
  await button(page, 'Confirm').tap();
  await begin(page);
}

test('a white logo with a transparent background is printed on the cloth of a shirt', async ({
  page,
  world,
}, info) => {
  const folder = info.outputPath('Logo');
  mkdirSync(folder);
  // As large as designs for shirts are: a ring.
  const ring = '<circle cx="50" cy="60" r="30" fill="none" stroke="white" stroke-width="15"/>';
  // The view box and the 4500 by 5400 pixels have the same ratio, so the ring is neither cut nor
  // stretched.
  const logo = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 120">${ring}</svg>`;
  await sharp(Buffer.from(logo)).resize(4500, 5400).png().toFile(join(folder, 'logo.png'));
  // On fast connections, photos are sent as they are.
  await world.disturb({ path: '/api/customer/gallery/v1/upload', late: 300 });
  const saved = page.waitForResponse(/customer\/design\/v3\/add/);
  await openNavyShirt(page);
  await addFolder(page, folder, 1);
  await expect(frameOf(page, 0).locator('img')).toBeVisible();
  await page.getByTestId('editor.header.preview').tap();
  await button(page, 'Next').tap();
  await expect(page.getByText('Navy blue, L')).toBeVisible();

  const { encryptedDesignId } = (await (await saved).json()).data;
  /** Whether the middle of the ring, and the ring itself, are white in what the shop prints. */
  async function look() {
    const answer = await page.request.get(`/s/designs/${encryptedDesignId}/1.jpg?w=300`);
    const print = sharp(await answer.body()).greyscale();
    const { data, info } = await print.raw().toBuffer({ resolveWithObject: true });
    // Raw greyscale data has one byte for a pixel, so this is where the middle row starts. In a
    // print of 300 by 360 that is 180 * 300 = 54000, and the two points are at 54150 and 54060.
    // The ring's line runs from 12.5 to 27.5 of 100 across, so 0.2 falls on it and 0.5 into the
    // hole.
    const middle = Math.floor(info.height / 2) * info.width;
    return [0.5, 0.2].map((x) => data[middle + Math.round(x * info.width)]! > 200);
  }
  // A white middle would mean that the transparency was lost, a dark ring that the logo is
  // missing.
  await expect.poll(look).toEqual([false, true]);
});

test('a WebP photo that was turned by its converter is printed as the editor shows it', async ({
  page,
}, info) => {
  const folder = info.outputPath('Turned');
  mkdirSync(folder);
  // Orientation 6 is only a note in the file that asks for a quarter turn when shown. The pixels
  // stay as they were, so whoever ignores the note shows the photo lying on its side.
  await sharp('shop/pictures/photos/harbour.jpg')
    .withMetadata({ orientation: 6 })
    .webp()
    .toFile(join(folder, 'harbour.webp'));
  const saved = page.waitForResponse(/customer\/design\/v3\/add/);
  await openProduct(page, 'Posters', 'Posters in every size');
  await begin(page);
  await button(page, 'Confirm').tap();
  await addFolder(page, folder, 1);
  // It is saved for the preview.
  await page.getByTestId('editor.header.preview').tap();
  const { encryptedDesignId } = (await (await saved).json()).data;
  await expect(page.getByRole('heading', { name: 'Preview' })).toBeVisible();
  // The comparison needs the editor's sheet on the screen, so it goes back once the save is known.
  await page.goBack();
  await expectAsDrawn(sheetOf(page), `/s/designs/${encryptedDesignId}/1.jpg?w=700`);
});

test('letters are light on a navy shirt, and "Back" ends their styling, not the editor', async ({
  page,
}) => {
  await openNavyShirt(page);
  await page.getByTestId('editor.page_selector.1').tap();
  await page.getByTestId('editor.add_text').tap();
  await page.getByTestId('card_editor.edit_text_modal.text_input').fill('Team Anna 2027');
  await page.getByTestId('card_editor.edit_text_modal_apply').tap();
  const picture = page.getByLabel('Team Anna 2027').locator('img').last();
  // The letters are a picture whose address names their colour, and %23 is the encoded '#'.
  await expect(picture).toHaveAttribute('src', /%23ffffff/i);

  // Two fingers that close a little are no tap.
  const { x, y } = await centreOf(picture);
  const hand = await touch(page, { x: x - 40, y }, { x: x + 40, y });
  // The fingers close from 80 to 56 pixels apart. If that were taken for a tap, the styling could
  // end, so its button must still be there.
  await hand.moveTo({ x: x - 28, y }, { x: x + 28, y });
  await hand.lift();
  await expect(page.getByTestId('editor.edit_text')).toBeVisible();
  await page.goBack();
  await expect(page.getByTestId('editor.edit_text')).toBeHidden();
  // The button for adding text shows that going back has left the editor open.
  await expect(page.getByTestId('editor.add_text')).toBeVisible();

  await page.getByTestId('editor.header.preview').tap();
  // The front is empty.
  await button(page, 'Add to basket anyway').tap();
  await button(page, 'Next').tap();
  await button(page, 'Ignore').tap();
  await expect(page.getByText('Navy blue, L')).toBeVisible();
});
