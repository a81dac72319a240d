/*
 * Follows photos from the place they are chosen to their arrival at the shop. Files from the
 * device are uploaded by the page, and countUploads counts the answers; photos of outside services
 * are fetched by the shop, and expectArrival counts those. Several tests slow the upload down with
 * world.disturb before the book is made, so that photos are still under way when the page is left,
 * another tab logs in or the book is saved. Arrival is polled for, as it goes on after the last
 * tap.
 */
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import sharp from 'sharp';
import { answerPopup } from './answerPopup';
import { logIn } from './logIn';
import { makePhotos } from './makePhotos';
import { expect, readKept, test, type World } from './world';

/** Four are under way as the page goes, and a few have just arrived, which nobody has noted yet. */
const MOST_TWICE = 12;

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).tap();

/** Begins a photo book. */
async function openSource(page: Page, testId: string) {
  await page.goto('/screens/SelectPhotoAlbum?book=80');
  await page.getByTestId(testId).tap();
}

/**
 * Places count from 0 in the list as it is shown now, so the same number means another photo once
 * an album is opened. They are tapped one after another, which makes the order of the arguments
 * the order of selection.
 */
const selectPhotos = async (page: Page, ...places: number[]) => {
  for (const place of places) {
    const photo = page.getByTestId(/^local_image_/).nth(place);
    await photo.tap();
    await expect(photo).toBeChecked();
  }
};

/** Makes a book of the chosen photos. */
async function makeBook(page: Page, count: number) {
  // The button is found by its whole label, so count must be the exact number chosen, and one
  // photo has a label of its own.
  await press(page, count === 1 ? 'Add 1 photo' : `Add ${count} photos`);
  await press(page, 'Chronological order');
  await page.getByTestId('bookTitle').fill('Holiday');
  await press(page, 'Next');
  // Callers may leave the page right after this, so it waits until the title has been taken.
  await expect(page.getByTestId('bookTitle')).toBeHidden();
}

const UPLOAD = '/api/customer/gallery/v1/upload';

/**
 * Only answers with status 200 count, so an upload that was cut off or refused is no arrival.
 */
const countUploads = async (world: World) =>
  (await world.asked(UPLOAD)).filter(({ status }) => status === 200).length;

test('one’s own photos, a folder’s without a day of it, reach the shop although the page is reloaded', async ({
  page,
  world,
}, info) => {
  const folder = await makePhotos(info.outputPath('Holiday'), 60);
  writeFileSync(join(folder, 'film.mp4'), 'moving');
  // The folder now holds 62 files, of which the 60 photos are to be taken and these two named in
  // one dialog.
  writeFileSync(join(folder, 'empty.jpg'), '');
  await openSource(page, 'LocalPhotosScreen');
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Add a folder');
  await (await chooser).setFiles(folder);
  const refused = page.getByRole('dialog').filter({ hasText: 'film.mp4 is a video.' });
  await expect(refused).toContainText('empty.jpg is empty.');
  await press(page, 'OK');
  await expect(page.getByText('60 photos', { exact: true })).toBeVisible();

  // Who adds photos means these.
  await expect(page.getByRole('button', { name: 'Add 60 photos' })).toBeVisible();
  for (const day of [3, 2]) await expect(page.getByTestId(`day.2025-07-0${day}`)).toBeChecked();
  // A chosen day is dropped by a tap. This takes 20 of the 60 away, and the single photo added
  // below makes it 41.
  await page.getByTestId('day.2025-07-01').tap();
  // One by itself is in no folder's album, and this one far down in the list of all photos.
  const single = page.waitForEvent('filechooser');
  await press(page, 'Add photos');
  // The same file was in the folder, and belongs to the day just dropped.
  await (await single).setFiles(join(folder, '019.jpg'));
  await expect(page.getByTestId('day.2025-07-01')).toBeInViewport();
  // Or all would be there before the page is gone.
  await world.disturb({ path: UPLOAD, late: 300 });
  await makeBook(page, 41);
  // More than 12 must have arrived before the page goes. If all were then sent anew, there would
  // be at least 13 + 41 = 54, one above the limit of 53 checked at the end.
  await expect.poll(() => countUploads(world), { timeout: 30_000 }).toBeGreaterThan(MOST_TWICE);
  await page.goto('/');
  await expect.poll(() => countUploads(world), { timeout: 60_000 }).toBeGreaterThanOrEqual(41);
  // The shop keeps them once.
  await page.waitForLoadState('networkidle');
  expect(await countUploads(world)).toBeLessThanOrEqual(41 + MOST_TWICE);
});

test('a large photo, held upright, reaches the shop smaller and otherwise as it was', async ({
  page,
}, info) => {
  const folder = info.outputPath('Large');
  mkdirSync(folder);
  const file = join(folder, 'upright.jpg');
  // The pixels are stored lying, 4032 by 3024, and orientation 6 tells viewers to turn them, so
  // the photo is seen as 3024 by 4032. The profile gives it wider colours than usual, which must
  // survive as well.
  await sharp('shop/pictures/photos/harbour.jpg')
    .resize(4032, 3024, { fit: 'fill' })
    .withMetadata({ orientation: 6 })
    .withIccProfile('p3')
    .toFile(file);
  // Listens before anything is sent. Upright and in full the photo is 3024 wide, so an upload at
  // full size is passed over and the wait goes on to a reduced one.
  const smaller = page.waitForResponse(async (answer) => {
    if (!answer.url().includes(UPLOAD)) return false;
    const { data } = await answer.json();
    return data.ow < 3024;
  });
  await openSource(page, 'LocalPhotosScreen');
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Add a folder');
  await (await chooser).setFiles(folder);
  await makeBook(page, 1);

  const { url, ow, oh } = (await (await smaller).json()).data;
  // Upright is 4032 / 3024 = 1.33; a photo left lying would give 0.75.
  expect(oh / ow).toBeCloseTo(4 / 3, 2);
  const sent = await (await page.request.get(url.split('?')[0])).body();
  // autoOrient turns the pixels themselves, so that both pictures stand the same way before they
  // are laid over each other.
  const asItWas = await sharp(file).autoOrient().resize(ow, oh, { fit: 'fill' }).toBuffer();
  const difference = await sharp(sent)
    .composite([{ input: asItWas, blend: 'difference' }])
    .removeAlpha()
    .toBuffer();
  // Where the two agree the difference is black. A mean below 2 of 255 in each channel leaves room
  // for compression, but not for a turned picture or shifted colours.
  for (const { mean } of (await sharp(difference).stats()).channels) expect(mean).toBeLessThan(2);
});

test('photos are sent as their pages need them, and in full for the cover alone', async ({
  page,
  world,
}, info) => {
  const folder = info.outputPath('Large');
  mkdirSync(folder);
  for (const name of ['harbour', 'pines', 'lake']) {
    const photo = sharp(`shop/pictures/photos/${name}.jpg`).resize(4032, 3024, { fit: 'fill' });
    await photo.toFile(join(folder, `${name}.jpg`));
  }
  /** By photo: one whose upload began before the book's first save is sent again for its gallery. */
  const widths = new Map<number, number>();
  // Set up before the source is opened, so that no upload is missed.
  page.on('response', async (answer) => {
    if (!answer.url().includes(UPLOAD)) return;
    const { id, ow } = (await answer.json()).data;
    widths.set(id, ow);
  });
  // On fast connections, photos are sent as they are.
  await world.disturb({ path: UPLOAD, late: 1500 });
  await openSource(page, 'LocalPhotosScreen');
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Add a folder');
  await (await chooser).setFiles(folder);
  await makeBook(page, 3);
  // Three photos give at least four entries: one each for the pages, and another for the photo
  // that is also on the cover.
  await expect.poll(() => widths.size, { timeout: 60_000 }).toBeGreaterThanOrEqual(4);
  // The uploader forgets what has arrived.
  await expect.poll(() => readKept(page), { timeout: 60_000 }).not.toContain('galleries');
  expect([...widths.values()].filter((width) => width === 4032)).toHaveLength(1);
});

test('a folder with subfolders: all of its photos are shown, each once, and a book needs one', async ({
  page,
}, info) => {
  const folder = info.outputPath('Trip');
  await makePhotos(join(folder, 'Day 1'), 3);
  await makePhotos(join(folder, 'Day 2'), 5);
  // Day 1 has 000 to 002 and Day 2 keeps 002 to 004. That makes six files but five photos, as 002
  // is in both.
  for (const name of ['000.jpg', '001.jpg']) rmSync(join(folder, 'Day 2', name));
  await openSource(page, 'LocalPhotosScreen');
  await expect(page.getByRole('button', { name: 'Add 0 photos' })).toBeDisabled();
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Add a folder');
  await (await chooser).setFiles(folder);
  await expect(page.getByRole('button', { name: 'Add 5 photos' })).toBeEnabled();
  await expect(
    page.getByTestId(/^local_image_/).and(page.locator('[aria-checked=true]')),
  ).toHaveCount(5);
});

test('photos that a guest has under way in one tab go to the customer who logs in in another', async ({
  page,
  context,
  world,
}) => {
  await world.start('customer');
  await openSource(page, 'LocalPhotosScreen');
  const places = [0, 1, 2, 3, 4];
  await selectPhotos(page, ...places);
  await world.disturb({ path: UPLOAD, late: 500 });
  // Begun before the book is made, since a request sent earlier than the wait would not be seen.
  const begun = page.waitForRequest((request) => request.url().includes(UPLOAD));
  await makeBook(page, places.length);
  await begun;
  // A tab of the same context shares cookies and storage with the first, which is left open with
  // its uploads running.
  await logIn(await context.newPage());

  // The shop puts only a customer's own photos into her designs.
  const ask = async (path: string, data: object, token = '') => {
    const headers = { Authorization: `Bearer ${token}` };
    return (await (await context.request.post(path, { data, headers })).json()).data;
  };
  const anna = { email: 'anna@example.com', password: 'holiday7', keepLogin: true };
  const { accessToken } = await ask('/api/auth/v1/login', anna);
  const countInBook = async () => {
    const [book] = (await ask('/api/customer/design/v1/list', {}, accessToken.token)).items;
    // The customer may have no book yet; 0 lets the poll go on instead of failing.
    if (!book) return 0;
    const { customerDesignId } = book;
    const path = '/api/customer/design/v1/photo/list';
    const { items } = await ask(path, { customerDesignId }, accessToken.token);
    // One may be there in two sizes.
    return new Set(items.map(({ n }: { n: string }) => n)).size;
  };
  await expect.poll(countInBook, { timeout: 30_000 }).toBe(places.length);
});

/** The shop fetches such photos by itself. */
const expectArrival = (world: World, count: number) =>
  expect
    .poll(
      async () => {
        // One import is expected for each photo, so three chosen photos need three answers with
        // status 200.
        const asked = await world.asked('/api/customer/gallery/v1/import');
        return asked.filter(({ status }) => status === 200).length;
      },
      { timeout: 30_000 },
    )
    .toBe(count);

test('photos of the cloud library: connected, an album chosen, photos picked', async ({
  page,
  world,
}) => {
  await page.goto('/screens/SelectPhotoAlbum?book=80');
  // Turned down, then signed in without leave to see photos, then allowed: after each refusal the
  // same button has to work again.
  await answerPopup(page.getByTestId('GooglePhotosScreen'), 'Cancel');
  await answerPopup(page.getByTestId('GooglePhotosScreen'), 'Sign in without showing photos');
  await answerPopup(page.getByTestId('GooglePhotosScreen'), 'Allow');
  await press(page, 'Close');
  await selectPhotos(page, 0, 5);
  // It is signed in again without a word.
  await world.expireTokens('google');
  // The delay leaves time to see "Select all" disabled before the album is there.
  await world.disturb({ path: '/outside/google-photos/v1/mediaItems:search', late: 1500 });
  await page.getByTestId('refineResults').tap();
  await page.getByRole('button', { name: /^Norway/ }).tap();
  // Until the album is there, this would mean photos that nobody sees.
  await expect(page.getByRole('button', { name: 'Select all' })).toBeDisabled();
  await expect(page.getByText('55 photos', { exact: true })).toBeVisible();
  await selectPhotos(page, 1);
  // Two were chosen before the album was opened and one in it, so the choice must outlast the
  // change of list.
  await press(page, 'Add 3 photos');
  await press(page, 'Selection order');
  await expectArrival(world, 3);
});

test('photos of the social network', async ({ page, world }) => {
  await page.goto('/screens/SelectPhotoAlbum?book=80');
  await answerPopup(page.getByTestId('FacebookPhotosScreen'), 'Cancel');
  await answerPopup(page.getByTestId('FacebookPhotosScreen'), 'Continue as Anna');
  await press(page, 'Close');
  await selectPhotos(page, 0, 5);
  await press(page, 'Add 2 photos');
  // No title has been given yet: the import starts once the photos are added.
  await expectArrival(world, 2);
});

test('photos of the photo network', async ({ page, world }) => {
  await page.goto('/screens/SelectPhotoAlbum?book=80');
  await answerPopup(page.getByTestId('InstagramPhotosScreen'), 'Not now');
  await answerPopup(page.getByTestId('InstagramPhotosScreen'), 'Allow');
  await press(page, 'Close');
  await selectPhotos(page, 0, 5);
  await press(page, 'Add 2 photos');
  await expectArrival(world, 2);
});
