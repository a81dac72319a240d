/*
 * Checks that a logout holds even when its request gets lost or the page closes at once. The pages
 * of a test share one browser context, so cookies and stored photos outlive each page, and a new
 * page stands for the app being opened again. The first test follows the token of the lost logout
 * until the server refuses it; the second follows a large store of photos from one customer to a
 * stranger and back.
 */
import type { BrowserContext, Page } from '@playwright/test';
import { expect, readKept, test } from './world';

test.use({ locale: 'en-GB' });

const LOGOUT = '/api/auth/v1/logout';
const shown = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true });

async function open(context: BrowserContext) {
  const page = await context.newPage();
  await page.goto('/');
  const skip = page.getByTestId('intro.skip');
  // `isVisible` answers at once without waiting, so the page must first show either the intro or
  // the home tab. Otherwise an intro that comes late would stay in the way.
  await expect(skip.or(page.getByTestId('HomeTab'))).toBeVisible();
  if (await skip.isVisible()) await skip.tap();
  return page;
}

async function logIn(page: Page, email: string, password: string) {
  await page.getByTestId('MyAccountTab').tap();
  await shown(page, 'my_account.sign_in_sign_up').tap();
  await shown(page, 'login.enter_email').fill(email);
  await shown(page, 'login.enter_password').fill(password);
  await shown(page, 'home.login').tap();
  await expect(shown(page, 'my_account.userName')).toContainText(email);
}

/**
 * Does not wait for the logout to be done, because both tests want to interrupt it.
 */
async function tapLogOut(page: Page) {
  await page.getByTestId('MyAccountTab').tap();
  await shown(page, 'my_account.userName').tap();
  await shown(page, 'home.logout').tap();
}

/** By it the shop knows the browser's login. */
const readToken = async (context: BrowserContext) =>
  (await context.cookies()).find(({ name }) => name === 'RTC')?.value ?? '';

test('a login whose logout gets lost ends with the first request that arrives, before anybody else has one', async ({
  context,
  world,
}) => {
  await world.start('two-customers');
  let page = await open(context);
  await logIn(page, 'anna@example.com', 'holiday7');
  const token = await readToken(context);
  // `readToken` answers an empty text when there is no cookie, and the checks below need a real
  // token.
  expect(token).not.toBe('');

  // Set on the context, so the page opened later cannot deliver the logout either. The server
  // still takes the login for valid while the app already shows a guest.
  await context.route(`**${LOGOUT}`, (route) => route.abort());
  await tapLogOut(page);
  await expect(shown(page, 'my_account.sign_in_sign_up')).toBeVisible();
  await page.close();
  page = await open(context);
  await page.getByTestId('MyAccountTab').tap();
  await expect(shown(page, 'my_account.sign_in_sign_up')).toBeVisible();
  // Gathers what a script could read: the cookies open to it and the addresses of the page's
  // requests.
  const readable = await page.evaluate(() =>
    [document.cookie, ...performance.getEntries().map(({ name }) => name)].join(' '),
  );
  expect(readable + (await readKept(page))).not.toContain(token);
  const registered = (await world.asked('/api/auth/v1/register-guest')).length;
  expect(registered).toBe(1); // the first guest, before Anna

  const asked: string[] = [];
  // Listening begins before the way is free again, so that no request can slip past the order
  // checked below.
  page.on('request', (request) => asked.push(new URL(request.url()).pathname));
  await context.unroute(`**${LOGOUT}`);
  await logIn(page, 'ben@example.com', 'holiday8');
  const logins = asked.filter((path) => path.includes('/api/auth/'));
  // The logout owed for Anna has to go ahead of Ben's login, and just once.
  expect(logins[0]).toContain(LOGOUT);
  expect(logins.filter((path) => path.endsWith(LOGOUT))).toHaveLength(1);
  // The empty cookie header keeps the browser's present login out of it, so the old token alone is
  // judged.
  const renewal = await context.request.post('/api/auth/v1/refresh-token', {
    headers: { Authorization: `Bearer ${token}`, Cookie: '' },
    data: {},
  });
  expect(renewal.status()).toBe(401);
});

/** So many as a customer has after years, filed as the app did before each had a shelf. */
const addPhotos = (page: Page, count: number) =>
  page.evaluate(async (total) => {
    // Opened without a version, the database comes as the app has made it. The albums must have
    // been opened before, or the two stores might not exist.
    const opening = indexedDB.open('brightmoor-photos');
    await new Promise((resolve) => {
      opening.onsuccess = resolve;
    });
    // One transaction takes all photos. It closes by itself when left idle, so nothing slow may be
    // awaited before the last `put`.
    const writing = opening.result.transaction(['photos', 'pictures'], 'readwrite');
    const picture = await new Promise<Blob>((resolve) => {
      resolve(new Blob(['<svg xmlns="http://www.w3.org/2000/svg"/>'], { type: 'image/svg+xml' }));
    });
    for (let index = 0; index < total; index++) {
      // The index in hexadecimal, filled up to 32 digits, keeps the addresses apart: 255 ends in
      // `0ff`. The last part is also the key of the picture below.
      const uri = `${location.origin}/my-photos/${index.toString(16).padStart(32, '0')}`;
      const timestamp = 1_700_000_000 + index;
      writing.objectStore('photos').put({
        uri,
        width: 900,
        height: 600,
        timestamp,
        places: [
          ['Camera', -timestamp, uri],
          ['Holiday', -timestamp, uri],
        ],
      });
      writing.objectStore('pictures').put(picture, uri.split('/').at(-1));
    }
    // The caller closes the page next, so the writing must be finished by then.
    await new Promise((resolve) => {
      writing.oncomplete = resolve;
    });
    opening.result.close();
  }, count);

/** The shop's own, for everybody. */
const LENT = '30 photos';

async function openAlbums(page: Page) {
  await page.goto('/screens/SelectPhotoAlbum?book=80');
  await page.getByTestId('LocalPhotosScreen').tap();
  await expect(page.getByTestId('local_image_0').first()).toBeVisible();
}

test('who logs out and closes the page at once leaves no photo to the next person, and finds all again', async ({
  context,
  world,
}) => {
  await world.start('two-customers');
  let page = await open(context);
  await logIn(page, 'anna@example.com', 'holiday7');
  await openAlbums(page);
  await addPhotos(page, 2000);
  await page.close();
  page = await open(context);
  // No wait stands between the tap and the closing: clearing away 2000 photos may well be cut
  // short here.
  await tapLogOut(page);
  await page.close();

  page = await open(context);
  await page.getByTestId('MyAccountTab').tap();
  await expect(shown(page, 'my_account.sign_in_sign_up')).toBeVisible();
  await openAlbums(page);
  // Waiting for the shop's 30 first makes sure that the list is there before Anna's pictures are
  // counted as none.
  await expect(page.getByText(LENT, { exact: true })).toBeVisible();
  expect(
    await page.evaluate(
      () => [...document.images].filter(({ src }) => /my-photos/.test(src)).length,
    ),
  ).toBe(0);

  await page.goto('/');
  await logIn(page, 'anna@example.com', 'holiday7');
  await openAlbums(page);
  // Anna's 2000 and the shop's 30.
  await expect(page.getByText('2030 photos', { exact: true })).toBeVisible();
});
