/*
 * Makes photo books by touch and holds them against two things: the draft the app keeps, and the
 * pictures the shop draws. photosOn turns a page into one text per photo, and the tests wait until
 * those texts are as expected, since a change shows some time after the finger is lifted.
 * expectKept compares the same texts across a page load. followSaves listens to the answers to
 * saves from the start, so it has to be called before makeBook; the address it builds goes to
 * expectAsDrawn at the end.
 */
import type { Page } from '@playwright/test';
import { atRest, centreOf, type Point, pickUp, touch, undo } from './hand';
import { makePhotos } from './makePhotos';
import { expectAsDrawn } from './placement';
import { expect, test } from './world';

// Buttons and headings are looked up by their English text, so the language must not depend on the
// machine.
test.use({ locale: 'en-GB' });

/**
 * Used both for the files made and for the label "Add 6 photos". The heading "1 of 6" below is
 * written out and does not follow it.
 */
const COUNT = 6;
/**
 * Without exact, a name also matches as part of a longer one: "Page 1" would find "Page 10" too.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).tap();

async function makeBook(page: Page, productTypeId: number, folder: string) {
  await page.goto(`/screens/SelectPhotoAlbum?book=${productTypeId}`);
  await page.getByTestId('LocalPhotosScreen').tap();
  // Awaited only after the tap. Awaiting it here would block, as the tap is what opens the
  // chooser.
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Add a folder');
  await (await chooser).setFiles(folder);
  await expect(page.getByTestId('day.2025-07-01')).toBeVisible();
  // The label holds the number, so this also fails unless all six are chosen.
  await press(page, `Add ${COUNT} photos`);
  await press(page, 'Chronological order');
  await page.getByTestId('bookTitle').fill('Our summer');
  await press(page, 'Next');
  // A hint.
  await press(page, 'Close');
}

const sheetOf = (page: Page) => page.getByTestId('editor.page').locator('#designEditorPage');
const photoAt = (page: Page, index: number) =>
  page.getByTestId('editor.page').getByTestId(`photo.input.${index}`);
const trayPhoto = (page: Page, index: number) => page.getByTestId(`tray.photo.${index}`);

/**
 * Both points are worked out before the finger goes down, so the target must not shift while the
 * photo is held.
 */
async function drag(page: Page, from: Point, to: Point) {
  const finger = await pickUp(page, from);
  await finger.moveTo(to);
  await finger.lift();
}

/** The photos on the page, each with its place. */
const photosOn = (page: Page) =>
  sheetOf(page)
    .locator('[data-testid^="photo.input."] img')
    .evaluateAll((photos) =>
      photos.map((photo) => {
        // Places are measured from the photo's own frame, so where the sheet lies in the window
        // makes no difference.
        const frame = photo.closest('[data-testid]')!.getBoundingClientRect();
        const { x, y, width, height } = photo.getBoundingClientRect();
        const name = (photo as HTMLImageElement).src.replace(/.*\//, '');
        // Rounding hides parts of a pixel. A photo 000.jpg that begins 40 left of its frame and
        // measures 300 by 200 gives "000.jpg -40 0 300 200".
        return [name, ...[x - frame.x, y - frame.y, width, height].map(Math.round)].join(' ');
      }),
    );
const namesOn = async (page: Page) => (await photosOn(page)).map((photo) => photo.split(' ')[0]);

/** The names once all photos are there. */
async function readNames(page: Page, count: number) {
  await expect.poll(async () => (await namesOn(page)).length).toBe(count);
  return namesOn(page);
}

/** The app is gone right after the change, and the book is opened from its draft. */
async function expectKept(page: Page) {
  const made = await atRest(() => photosOn(page));
  // A full page load drops whatever the app held in memory, so only what it has stored can come
  // back.
  await page.goto('/screens/PhotobookEditor?draft=latest&pageMode=INNER');
  await expect.poll(() => photosOn(page)).toEqual(made);
}

/**
 * The text window must be open already. fill replaces what the field holds, so nothing of an
 * earlier text remains.
 */
const type = async (page: Page, text: string) => {
  await page.getByTestId('card_editor.edit_text_modal.text_input').fill(text);
  await page.getByTestId('card_editor.edit_text_modal_apply').tap();
};

/** Where the shop draws the pages of what was saved last. */
function followSaves(page: Page) {
  // Shared by the listener and the returned function, which reads it when called. An address is
  // therefore right only once a save has been answered.
  let id = '';
  page.on('response', async (answer) => {
    if (!/\/customer\/design\/v\d\/(add|update)/.test(answer.url())) return;
    // A reload may come before its body has been read; the next save says the same.
    const saved = await answer.json().catch(() => undefined);
    // An answer without an id leaves the last one in force.
    id = saved?.data?.encryptedDesignId ?? id;
  });
  // Counts from 0, the front cover: 0 gives 1.jpg, and 2 gives 3.jpg, which is Page 1 in the first
  // test.
  return (pageIndex: number) => `/s/designs/${id}/${pageIndex + 1}.jpg?w=700`;
}

test('a page and the cover are made by hand, stay so, and are printed so', async ({
  page,
}, info) => {
  const drawnAt = followSaves(page);
  await makeBook(page, 80, await makePhotos(info.outputPath('Summer'), COUNT));
  await press(page, 'Page 1');
  const title = page.getByRole('heading', { name: '1 of 6' });
  await expect(title).toBeVisible();
  const [first] = await readNames(page, 1);

  // From the tray: a second photo along the page's edge, then another one in place of the first.
  const corner = (await atRest(() => sheetOf(page).boundingBox()))!;
  await drag(page, await centreOf(trayPhoto(page, 1)), { x: corner.x + 12, y: corner.y + 12 });
  const two = await readNames(page, 2);
  expect(two[0]).toBe(first);
  await drag(page, await centreOf(photoAt(page, 0)), await centreOf(photoAt(page, 1)));
  // toReversed makes a copy, so two keeps its order for the check after the photo is dragged off.
  await expect.poll(() => namesOn(page)).toEqual(two.toReversed());
  await expectKept(page);

  // Cropped.
  const before = await photosOn(page);
  await photoAt(page, 0).tap();
  await expect(page.getByTestId('crop.photo').locator('img')).toBeVisible();
  const grid = await centreOf(page.getByTestId('cropGrid'));
  // The fingers go from 60 to 180 pixels apart around the middle of the grid, a spread to three
  // times the distance.
  const fingers = await touch(page, { x: grid.x - 30, y: grid.y }, { x: grid.x + 30, y: grid.y });
  await fingers.moveTo({ x: grid.x - 90, y: grid.y }, { x: grid.x + 90, y: grid.y });
  await fingers.lift();
  await page.getByTestId('crop.done').tap();
  await expect.poll(() => photosOn(page)).not.toEqual(before);
  await expectKept(page);
  const cropped = await photosOn(page);

  // Off the page, and back.
  await expect(page.getByRole('button', { name: 'Undo' })).toHaveCount(0);
  // 60 pixels above the sheet's upper edge. The corner was measured before the reloads, so the
  // sheet has to lie where it lay then.
  await drag(page, await centreOf(photoAt(page, 1)), { x: corner.x + 100, y: corner.y - 60 });
  // After the swap the second place held two[0], so two[1] is what stays.
  await expect.poll(() => namesOn(page)).toEqual([two[1]]);
  await undo(page);
  await expect.poll(() => photosOn(page)).toEqual(cropped);

  // A caption.
  await page.getByTestId('editor.page').getByTestId('text.input.0').tap();
  await type(page, 'The two of us\nat the lake ');
  await page.getByTestId('editor.text_color').tap();
  await page.getByTestId('color.#eb5f6b').tap();
  // Names are matched with white space collapsed, so the line break counts as a space and the one
  // at the end drops out.
  const caption = page.getByTestId('editor.page').getByRole('button', {
    name: 'The two of us at the lake',
  });
  await expect(caption).toBeVisible();
  await page.getByRole('tab', { name: 'Layouts' }).tap();
  await page.getByTestId('layout.inner-static-layout-2-padding-bars-vertical').tap();
  await expect.poll(() => photosOn(page)).not.toEqual(cropped);
  await expectKept(page);
  await expect(caption).toBeVisible();

  // The cover.
  await page.goto('/screens/ViewPhotobook?draft=latest');
  await press(page, 'Edit Cover');
  await page.getByTestId('editor.page').getByTestId('text.input.0').tap();
  await type(page, 'Two weeks in July');
  await page.getByTestId('editor.text_font').tap();
  await page.getByTestId('font.PlayfairDisplaySC-Regular').tap();
  await press(page, 'Back');
  await press(page, 'Page 1');
  await expectAsDrawn(sheetOf(page), drawnAt(2));
  await press(page, 'Back');
  await expectAsDrawn(page.getByRole('button', { name: 'Front cover' }), drawnAt(0));
});

test('the spreads of a book that lies flat', async ({ page }, info) => {
  const drawnAt = followSaves(page);
  await makeBook(page, 106, await makePhotos(info.outputPath('Summer'), COUNT));
  await page.getByTestId('photobook.page.1').tap();
  // Two pages share one sheet here. The total is left open.
  await expect(page.getByRole('heading', { name: /^1 and 2 of / })).toBeVisible();
  const two = await readNames(page, 2);
  await drag(page, await centreOf(photoAt(page, 0)), await centreOf(photoAt(page, 1)));
  await expect.poll(() => namesOn(page)).toEqual(two.toReversed());
  await page.getByRole('tab', { name: 'Layouts' }).tap();
  await page.getByTestId('editor_tray_layout.i2t2_1').tap();
  await page.getByTestId('editor.page').getByTestId('text.input.0').tap();
  await type(page, 'The two of us at the lake');
  await expect(page.getByRole('button', { name: 'The two of us at the lake' })).toBeVisible();
  await expectKept(page);

  await page.goto('/screens/ViewPhotobook?draft=latest');
  await page.getByTestId('photobook.page.1').tap();
  await press(page, 'Back');
  await page.getByTestId('photobook.page.1').tap();
  // The cover is 0, so the first spread is 1, with both of its pages in one picture.
  await expectAsDrawn(sheetOf(page), drawnAt(1));
});
