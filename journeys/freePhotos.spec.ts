import type { Page } from '@playwright/test';
import { atRest, centreOf, pickUp, touch } from './hand';
import { makePhotos } from './makePhotos';
import { expect, test, type World } from './world';

test.use({ locale: 'en-GB' });

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const frameOf = (page: Page, index: number) => page.getByTestId(`photo.input.${index}`);
const sheetOf = (page: Page) => page.locator('#designEditorPage').first();

/** As customers do: from home to a product's page. */
async function openProduct(page: Page, tile: string, name?: string) {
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
  await page.getByText('Add images').tap();
  await page.getByTestId('LocalPhotosScreen').tap();
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Add a folder').tap();
  await (await chooser).setFiles(folder);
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
  const structure = saves.flat().findLast(({ body }) => body.structure)?.body.structure;
  const document = typeof structure === 'string' ? JSON.parse(structure) : structure;
  const { media = [], mediabox } = document?.spreads[0].pages[0].groups ?? {};
  return { media: media as Media[], printed: mediabox?.[0] as Media };
}

for (const [tile, name] of [['T-shirts', 'T-shirts'], ['Phone cases']] as const) {
  test(`${tile}: a photo dropped on the empty place fills it, and another lies on it`, async ({
    page,
    world,
  }, info) => {
    await openProduct(page, tile);
    if (name) await page.getByTestId(`${name} subcategory`).tap();
    await begin(page);
    if (!name) await confirmFormat(page);
    await expect(frameOf(page, 0)).toBeVisible();
    // Whoever makes a phone case sees what the lenses will cover.
    if (!name) await expect(page.locator('img[src*="/lenses/"]')).toBeVisible();
    await addPhotos(page, info.outputPath('Two'), 2);
    const placeOfFirst = () => atRest(() => frameOf(page, 0).boundingBox());
    const place = await placeOfFirst();
    await drag(page, 0, await centreOf(frameOf(page, 0)));
    await expect(frameOf(page, 0).locator('img')).toBeVisible();
    expect(await placeOfFirst()).toEqual(place);
    await expect(frameOf(page, 1)).toHaveCount(0);

    await drag(page, 1, await centreOf(frameOf(page, 0)));
    await expect(frameOf(page, 1).locator('img')).toBeVisible();
    // Nothing is missing: the way to the preview is free.
    await page.getByTestId('editor.header.preview').tap();
    await expect(page.getByRole('heading', { name: 'Preview' })).toBeVisible();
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
  const { media, printed } = await readSaved(world);
  const [photo] = media as [Media];
  expect(photo.x).toBeGreaterThanOrEqual(printed.x);
  expect(photo.x + photo.width).toBeLessThanOrEqual(printed.x + printed.width);
  expect(photo.width).toBeGreaterThan(printed.width / 3);
});

for (const isLaidOutFirst of [true, false]) {
  const order = isLaidOutFirst ? 'chosen for its layout' : 'for which it gets a layout';
  test(`twelve photos on a poster, ${order}`, async ({ page }, info) => {
    await openProduct(page, 'Posters', 'Posters with a frame');
    await begin(page);
    await button(page, 'Confirm').tap();
    const addTwelve = () => addPhotos(page, info.outputPath('Twelve'), 12);
    if (!isLaidOutFirst) await addTwelve();
    await page.getByRole('tab', { name: 'Layouts' }).tap();
    const layout = page.getByTestId('editor_tray_layout.wa_i12_1');
    await layout.scrollIntoViewIfNeeded();
    await layout.tap();
    await expect(frameOf(page, 11)).toBeVisible();
    if (isLaidOutFirst) {
      await page.getByRole('tab', { name: 'Photos' }).tap();
      await addTwelve();
    }
    await button(page, 'Yes').tap();
    await expect(page.getByTestId(/^photo\.input/).locator('img')).toHaveCount(12);
    const countPhotos = () =>
      page
        .getByTestId(/^photo\.input/)
        .locator('img')
        .evaluateAll((images: HTMLImageElement[]) => new Set(images.map(({ src }) => src)).size);
    await expect.poll(countPhotos).toBe(12);
  });
}

test('letters are light on a navy shirt, and "Back" ends their styling, not the editor', async ({
  page,
}) => {
  await openProduct(page, 'T-shirts');
  await page.getByTestId('T-shirts subcategory').tap();
  await page.getByTestId('product_details.selector.GarmentColor').tap();
  await page.getByTestId('navy_button').tap();
  await button(page, 'Confirm').tap();
  await begin(page);
  await page.getByTestId('editor.page_selector.1').tap();
  await page.getByTestId('editor.add_text').tap();
  await page.getByTestId('card_editor.edit_text_modal.text_input').fill('Team Anna 2027');
  await page.getByTestId('card_editor.edit_text_modal_apply').tap();
  const picture = page.getByLabel('Team Anna 2027').locator('img').last();
  await expect(picture).toHaveAttribute('src', /%23ffffff/i);

  // Two fingers that close a little are no tap.
  const { x, y } = await centreOf(picture);
  const hand = await touch(page, { x: x - 40, y }, { x: x + 40, y });
  await hand.moveTo({ x: x - 28, y }, { x: x + 28, y });
  await hand.lift();
  await expect(page.getByTestId('editor.edit_text')).toBeVisible();
  await page.goBack();
  await expect(page.getByTestId('editor.edit_text')).toBeHidden();
  await expect(page.getByTestId('editor.add_text')).toBeVisible();

  await page.getByTestId('editor.header.preview').tap();
  // The front is empty.
  await button(page, 'Add to basket anyway').tap();
  await button(page, 'Next').tap();
  await button(page, 'Ignore').tap();
  await expect(page.getByText('Navy blue, L')).toBeVisible();
});
