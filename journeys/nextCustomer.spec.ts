/*
 * Lets Anna leave traces of many kinds in one browser, then hands it to Ben and looks for them.
 * Two tabs share the context: the logout happens in the first, and the second must follow without
 * being touched. Stored data, visible text and pictures are each searched, because any of them
 * could keep something alone. At the end Anna logs in again, to show that clearing the phone has
 * cost her nothing.
 */
import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import sharp from 'sharp';
import { answerPopup } from './answerPopup';
import { expect, readKept, test } from './world';

test.use({ locale: 'en-GB' });

const shown = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true });

async function logIn(page: Page, email: string, password: string) {
  await page.getByTestId('MyAccountTab').tap();
  await shown(page, 'my_account.sign_in_sign_up').tap();
  // Nothing is left of who was there before.
  await expect(shown(page, 'login.enter_email')).toHaveValue('');
  await shown(page, 'login.enter_email').fill(email);
  await shown(page, 'login.enter_password').fill(password);
  await shown(page, 'home.login').tap();
  await expect(shown(page, 'my_account.userName')).toContainText(email);
}

/**
 * Waits until the app offers the login again, so what callers check next is the state after the
 * logout.
 */
async function logOut(page: Page) {
  await page.getByTestId('MyAccountTab').tap();
  await shown(page, 'my_account.userName').tap();
  await shown(page, 'home.logout').tap();
  await expect(shown(page, 'my_account.sign_in_sign_up')).toBeVisible();
}

/** Marks a design that the shop recommends to those who find nothing. */
const heart = (page: Page) => page.getByRole('checkbox', { name: 'Favourites: Still water' });
async function search(page: Page) {
  await page.getByTestId('HomeTab').tap();
  await page.getByTestId('search_bar').tap();
}

/** How often the words stand in what the app keeps in this browser. */
const countKept = async (page: Page, words: string) =>
  (await readKept(page)).match(new RegExp(words, 'g'))?.length ?? 0;

/**
 * Counts the images on the page whose address lies under `/my-photos/`. Photos from the shop or
 * from Google do not count.
 */
const ownPhotos = (page: Page) =>
  page.evaluate(() => [...document.images].filter(({ src }) => src.includes('/my-photos/')).length);

async function openPhotos(page: Page) {
  await page.goto('/screens/SelectPhotoAlbum?book=80');
  await page.getByTestId('LocalPhotosScreen').tap();
  await expect(page.getByTestId('local_image_0').first()).toBeVisible();
}

test('the next customer on the same phone finds nothing of the last one, in either tab', async ({
  page,
  context,
  world,
}, info) => {
  await world.start('two-customers');
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await logIn(page, 'anna@example.com', 'holiday7');

  // Anna looks at her photos elsewhere and adds some here, and has a favourite of which the shop has not heard.
  await page.goto('/screens/SelectPhotoAlbum?book=80');
  await answerPopup(page.getByTestId('GooglePhotosScreen'), 'Allow');
  await expect(page.getByTestId('local_image_0')).toBeVisible();
  await openPhotos(page);
  const folder = info.outputPath('Holiday');
  mkdirSync(folder, { recursive: true });
  const picture = sharp({ create: { width: 900, height: 600, channels: 3, background: '#808' } });
  await picture.jpeg().toFile(join(folder, 'beach.jpg'));
  // Waiting begins before the tap, since the event could otherwise pass before anybody listens.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Add a folder', exact: true }).tap();
  await (await chooser).setFiles(folder);
  await expect.poll(() => ownPhotos(page)).toBeGreaterThan(0);

  await page.goto('/');
  const add = '/api/v1/favourites/add';
  // The heart shows as set although the shop answers 503, so this mark exists on the phone alone
  // until it can be sent.
  await world.disturb({ path: add, fail: 503 });
  await search(page);
  const field = page.getByRole('textbox', { name: 'Search products and designs' });
  await field.pressSequentially('zebra');
  await field.press('Enter');
  await heart(page).tap();
  await expect(heart(page)).toBeChecked();

  // In the second tab her address lies open, below the form that changes it.
  const second = await context.newPage();
  await second.goto('/screens/AddressBook');
  await second.getByRole('button', { name: /Grote Markt/ }).tap();
  await second.getByText('Edit Address').tap();
  await expect(shown(second, 'address.addressLine1')).toHaveValue('Grote Markt 12');

  // A browser lets the pages behind others wait.
  await page.bringToFront();
  await page.goto('/');
  const anna = 'Peeters|Grote Markt|anna@example|google-photos/pictures';
  // From here the shop answers again, so that the logout can still deliver the favourite.
  await world.calm();
  // Proves that the pattern finds Anna's traces while she is logged in. Without this, the zero
  // after the logout could come from a wrong pattern.
  expect(await countKept(page, anna)).toBeGreaterThan(0);
  await logOut(page);
  // The last attempt must have succeeded by the time the logout is done, for afterwards the phone
  // no longer knows the favourite.
  expect((await world.asked(add)).at(-1)).toMatchObject({ status: 200 });
  await expect(shown(second, 'address.addressLine1')).toBeHidden();
  for (const tab of [page, second]) {
    await expect(tab.locator('body')).not.toContainText(new RegExp(anna));
  }
  // Clearing the storage may take a little longer than the screen, hence the polling.
  await expect.poll(() => countKept(page, anna)).toBe(0);

  await logIn(page, 'ben@example.com', 'holiday8');
  // Nobody logs in here: the login made in the first tab has to hold in this one too.
  await second.getByTestId('MyAccountTab').tap();
  await expect(shown(second, 'my_account.userName')).toContainText('Ben Novak');
  await expect(page.getByTestId('numberInbasket')).toBeHidden();
  await page.getByTestId('my_account.address_book').tap();
  await expect(page.getByText('You have no addresses saved')).toBeVisible();
  await second.bringToFront();
  await search(second);
  // The search has to be open first, or its old words would be missing for the wrong reason.
  await expect(second.getByRole('textbox')).toBeVisible();
  await expect(second.getByText('zebra')).toBeHidden();
  await openPhotos(second);
  expect(await ownPhotos(second)).toBe(0);

  // Anna has lost nothing.
  await page.bringToFront();
  await page.goto('/');
  // This time it is Ben who logs out.
  await logOut(page);
  await logIn(page, 'anna@example.com', 'holiday7');
  // Her basket and photos come back with the login, though nothing of them was left to see in
  // between.
  await expect(page.getByTestId('numberInbasket')).toHaveText('2');
  await openPhotos(page);
  await expect.poll(() => ownPhotos(page)).toBeGreaterThan(0);
});
