/*
 * Tries the page of device photos with a folder made on the spot and with the thirty photos
 * already there. It checks what a reload keeps, and to whom photos go when someone logs in or out
 * in another tab. `world.disturb` slows the uploads, so that the reload, login or logout falls in
 * their midst. The tabs are pages of one browser context and so share its storage and cookies.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import sharp from 'sharp';
import { expect, test } from './world';

/** A folder as it comes from a camera, with an album in it and with what is no photo. */
async function makeFolder(folder: string) {
  mkdirSync(join(folder, 'Oslo'), { recursive: true });
  // Days 1 to 6 lie in the folder itself and 7 to 9 in `Oslo`, hence `Holiday (6)` later. The day
  // also sets the red tone, from 25 to 225, so no two photos are alike. More than nine days would
  // break the two-digit date below.
  for (let day = 1; day <= 9; day++) {
    const photo = sharp({
      create: {
        width: 1500,
        height: 1000,
        channels: 3,
        background: { r: day * 25, g: 90, b: 140 },
      },
    });
    // The time carries no zone and lies ten minutes before midnight. Read as UTC and shown two
    // hours further east, 3 August would become 4 August, and the date expected after the reload
    // would be missing.
    const dated = photo.withExif({ IFD2: { DateTimeOriginal: `2019:08:0${day} 23:50:00` } });
    await dated.jpeg().toFile(join(folder, day > 6 ? 'Oslo' : '', `${day}.jpg`));
  }
  writeFileSync(join(folder, 'film.mp4'), 'moving');
  writeFileSync(join(folder, 'empty.jpg'), '');
  return folder;
}

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();

/**
 * Counts images the browser has really decoded: a broken one, or one not loaded yet, has a natural
 * width of 0.
 */
const ownPhotos = (page: Page) =>
  page.evaluate(
    () =>
      [...document.images].filter(
        ({ src, naturalWidth }) => src.includes('/my-photos/') && naturalWidth > 0,
      ).length,
  );

test('photos from a folder are there after a reload, and arrive in the shop through another', async ({
  page,
  world,
}, info) => {
  const folder = await makeFolder(info.outputPath('Holiday'));
  await page.goto('/device-photos');
  await expect(page.getByTestId('photo')).toHaveCount(30);
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Add a folder');
  await (await chooser).setFiles(folder);
  await expect(page.getByText('9 added')).toBeVisible();
  await expect(page.getByText('film.mp4 is a video.')).toBeVisible();
  await expect(page.getByText('empty.jpg is empty.')).toBeVisible();
  await expect.poll(() => ownPhotos(page)).toBe(9);

  await page.reload();
  await expect(page.getByText('2019-08-03')).toBeVisible();
  await expect.poll(() => ownPhotos(page)).toBe(9);
  await press(page, 'Holiday (6)');
  // Six photos with six dates make six days.
  await expect(page.getByTestId('day')).toHaveCount(6);

  const upload = '/api/customer/gallery/v1/upload';
  await world.disturb({ path: upload, late: 700 });
  await press(page, 'Upload these');
  // The reload comes when two or three of the six have arrived. The others must go on without
  // another press, and the count must end at six.
  await expect(page.getByTestId('arrived')).toHaveText(/^[23] uploaded/);
  await page.reload();
  await expect(page.getByTestId('arrived')).toHaveText('6 uploaded', { timeout: 20_000 });
});

test('photos that a guest has under way in one tab go to the customer who logs in in another', async ({
  page,
  context,
  world,
}, info) => {
  await world.start('customer');
  const folder = await makeFolder(info.outputPath('Holiday'));
  await page.goto('/device-photos');
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Add a folder');
  await (await chooser).setFiles(folder);
  await press(page, 'Holiday (6)');
  const upload = '/api/customer/gallery/v1/upload';
  await world.disturb({ path: upload, late: 1500 });
  const ids: number[] = [];
  page.on('response', async (response) => {
    if (!response.url().includes(upload)) return;
    // A body that can't be read as JSON gives null and adds no id.
    const answer = await response.json().catch(() => null);
    if (answer?.data) ids.push(answer.data.id);
  });
  await press(page, 'Upload these');
  // At least one upload is under way as a guest before the login happens.
  await page.waitForRequest((request) => request.url().includes(upload));

  const other = await context.newPage();
  await other.goto('/session');
  await expect(other.getByTestId('session')).toContainText(/guest \d+/);
  await other.getByTestId('session.login').tap();
  await expect(other.getByTestId('session')).toContainText('customer anna@example.com');
  await expect(page.getByTestId('arrived')).toHaveText('6 uploaded', { timeout: 30_000 });

  // Only photos of the same customer can be put into a design.
  const ask = async (path: string, data: object, token = '') => {
    const headers = { Authorization: `Bearer ${token}` };
    return (await (await context.request.post(path, { data, headers })).json()).data;
  };
  const anna = { email: 'anna@example.com', password: 'holiday7', keepLogin: true };
  const { accessToken } = await ask('/api/auth/v1/login', anna);
  const design = { productTypeId: 5, structure: { 0: { elements: {} } } };
  const saved = await ask('/api/customer/design/v2/add', design, accessToken.token);
  // An id that was answered more than once is attached only once.
  const photoIds = [...new Set(ids)];
  // The answer isn't looked at; the total in the list below tells whether all six were taken.
  await ask('/api/customer/design/v1/photo/attach', { ...saved, photoIds }, accessToken.token);
  const list = await ask('/api/customer/design/v1/photo/list', saved, accessToken.token);
  expect(list.total).toBe(6);
});

test('photos of a customer who logs out in another tab never reach the next one', async ({
  page,
  context,
  world,
}) => {
  await world.start('customer');
  const other = await context.newPage();
  await other.goto('/design');
  await press(other, 'Log in');
  await expect(other.getByTestId('account')).toHaveText('anna@example.com');

  await page.goto('/device-photos');
  const upload = '/api/customer/gallery/v1/upload';
  // With three seconds for each answer, the logout falls while the first uploads are still open.
  await world.disturb({ path: upload, late: 3000 });
  await press(page, 'Upload these');
  await page.waitForRequest((request) => request.url().includes(upload));
  await press(other, 'Log out');
  await expect(other.getByTestId('account')).toHaveText('guest', { timeout: 15_000 });

  // Takes the delay away, so that uploads which went on would be quick. Otherwise slowness alone
  // could keep their number low.
  await world.calm();
  // Time for all thirty, had they gone on.
  await page.waitForTimeout(8000);
  // Requests already out at the logout are allowed for, but far fewer than the thirty there would
  // be if the uploads had gone on.
  expect((await world.asked(upload)).length).toBeLessThan(10);
  await expect(page.getByTestId('arrived')).toHaveText('0 uploaded');
});
