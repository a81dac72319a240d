import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import sharp from 'sharp';
import { expect, test, type World } from './world';

const DAYS = 6;
const PHOTOS_A_DAY = 10;
/** Uploads at once. */
const MOST_UNDER_WAY = 4;

/** A holiday of six days, with ten photos a day and no two of them alike. */
async function makeHoliday(folder: string) {
  mkdirSync(folder, { recursive: true });
  for (let index = 0; index < DAYS * PHOTOS_A_DAY; index++) {
    const [day, hour] = [Math.floor(index / PHOTOS_A_DAY) + 1, (index % PHOTOS_A_DAY) + 9];
    const background = { r: day * 40, g: hour * 12, b: 150 };
    await sharp({ create: { width: 1200, height: 800, channels: 3, background } })
      .withExif({
        IFD2: { DateTimeOriginal: `2025:07:0${day} ${hour}:00:00`.replace(' 9', ' 09') },
      })
      .jpeg()
      .toFile(join(folder, `${day}-${hour}.jpg`));
  }
  return folder;
}

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).tap();

/** Begins a photo book. */
async function openSource(page: Page, testId: string) {
  await page.goto('/screens/SelectPhotoAlbum?book=80');
  await page.getByTestId(testId).tap();
}

test('forty of one’s own photos, picked by day, reach the shop although the page is reloaded', async ({
  page,
  world,
}, info) => {
  test.setTimeout(120_000);
  const folder = await makeHoliday(info.outputPath('Holiday'));
  await openSource(page, 'LocalPhotosScreen');
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Add a folder');
  await (await chooser).setFiles(folder);
  await expect(page.getByText('60 photos')).toBeVisible();

  for (const day of [6, 5, 4, 3]) {
    const header = page.getByTestId(`day.2025-07-0${day}`);
    await header.tap();
    await expect(header).toBeChecked();
  }
  await press(page, 'Add 40 photos');
  await press(page, 'Chronological order');
  await page.getByTestId('bookTitle').fill('Holiday');
  await press(page, 'Next');
  await expect(page.getByTestId('bookTitle')).toBeHidden();

  const uploads = async () => {
    const asked = await world.asked('/api/customer/gallery/v1/upload');
    return asked.filter(({ status }) => status === 200).length;
  };
  await expect.poll(uploads, { timeout: 30_000 }).toBeGreaterThan(4);
  await page.goto('/device-photos');
  await expect(page.getByTestId('arrived')).toHaveText('40 uploaded', { timeout: 60_000 });
  // The few that were under way as the page went come twice; the shop keeps them once.
  expect(await uploads()).toBeLessThanOrEqual(40 + MOST_UNDER_WAY);
});

/** Answers the page on which a service asks whether the app may see the photos. */
async function allow(page: Page, testId: string, choice: string) {
  const [popup] = await Promise.all([page.waitForEvent('popup'), page.getByTestId(testId).tap()]);
  await popup.getByRole('link', { name: choice }).click();
}

const selectPhotos = async (page: Page, ...places: number[]) => {
  for (const place of places) {
    const photo = page.getByTestId(`local_image_${place}`);
    await photo.tap();
    await expect(photo).toBeChecked();
  }
};

/** The shop fetches such photos by itself. */
const expectArrival = (world: World, count: number) =>
  expect
    .poll(
      async () => {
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
  await allow(page, 'GooglePhotosScreen', 'Allow');
  await press(page, 'Close');
  await selectPhotos(page, 0, 5);
  await world.disturb({ path: '/outside/google-photos/v1/mediaItems:search', late: 1500 });
  await page.getByTestId('refineResults').tap();
  await page.getByRole('button', { name: /^Norway/ }).tap();
  // Until the album is there, this would mean photos that nobody sees.
  await expect(page.getByRole('button', { name: 'Select all' })).toBeDisabled();
  await expect(page.getByText('55 photos')).toBeVisible();
  await selectPhotos(page, 1);
  await press(page, 'Add 3 photos');
  await press(page, 'Selection order');
  await expectArrival(world, 3);
});

test('photos of the social network', async ({ page, world }) => {
  await page.goto('/screens/SelectPhotoAlbum?book=80');
  await allow(page, 'FacebookPhotosScreen', 'Continue as Anna');
  await press(page, 'Close');
  await selectPhotos(page, 0, 5);
  await press(page, 'Add 2 photos');
  await expectArrival(world, 2);
});

test('photos of the photo network', async ({ page, world }) => {
  await page.goto('/screens/SelectPhotoAlbum?book=80');
  await allow(page, 'InstagramPhotosScreen', 'Allow');
  await press(page, 'Close');
  await selectPhotos(page, 0, 5);
  await press(page, 'Add 2 photos');
  await expectArrival(world, 2);
});
