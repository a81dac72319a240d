/*
 * Plays a first visit in the browser, from the bare address through the intro to the home tab, and
 * checks what the visitor sees and where the focus is. Each test starts on its own page and shares
 * nothing with the others but the locale. The first one also reads from `world` what the server
 * was asked, before and after a reload. The last two break the connection by routes or by going
 * offline, and wait to see something fail before they mend it.
 */
import type { Route } from '@playwright/test';
import { expect, test } from './world';

const ADD_VOUCHER = '/api/customer/cart/v1/voucher/add';
const REGISTER_GUEST = '/api/auth/v1/register-guest';

test.use({ locale: 'fr-BE' });

test('a newcomer in Belgium gets the Belgian shop in French, the intro once, and stays the same guest', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Imprimez vos souvenirs' })).toBeVisible();
  for (const slide of [1, 2]) {
    await page.getByTestId('intro.next').tap();
    await expect(page.getByTestId('intro.back'), `after slide ${slide}`).toBeVisible();
  }
  await page.getByTestId('intro.start_now').tap();
  await expect(page.getByTestId('HomeTab')).toContainText('Accueil');

  // The registration below is read once, without polling, so the test first waits until the cart
  // has been asked for.
  await expect.poll(() => world.asked('/api/customer/cart/v1/get')).not.toEqual([]);
  const [registration, ...more] = await world.asked(REGISTER_GUEST);
  expect(registration).toMatchObject({ status: 200, locale: 'fr-BE' });
  expect(more).toEqual([]);
  // The studio's own discount is a newcomer's from the first start on.
  await expect
    .poll(async () => (await world.asked(ADD_VOUCHER)).map(({ status }) => status))
    .toEqual([200]);
  const [before] = await world.asked('/api/customer/cart/v1/get');

  await page.reload();
  await expect(page.getByTestId('HomeTab')).toContainText('Accueil');
  await expect
    .poll(async () => (await world.asked('/api/customer/cart/v1/get')).at(-1))
    .toMatchObject({ customerId: before?.customerId });
  // The log covers both loads, so a single entry means that the reload registered nobody.
  expect(await world.asked(REGISTER_GUEST)).toHaveLength(1);
});

test('the intro is left by its last slide, reached with the keyboard, or by skipping; so is a screen', async ({
  page,
}) => {
  let sendScript = () => {};
  const scriptSent = new Promise<void>((resolve) => {
    sendScript = resolve;
  });
  // Holds the screen's script back until `sendScript` is called, so that the card is pressed while
  // the script is still under way.
  await page.route('**/SelectCategory-*', async (route) => {
    await scriptSent;
    await route.continue();
  });
  await page.goto('/');
  await page.getByTestId('intro.skip').focus();
  await page.keyboard.press('Tab');
  await page.keyboard.press('ArrowRight');
  await page.keyboard.press('ArrowRight');
  await expect(page.getByTestId('intro.start_now')).toBeVisible();
  await page.keyboard.press('ArrowLeft');
  await expect(page.getByTestId('intro.next')).toBeVisible();
  await page.getByTestId('intro.skip').tap();
  await expect(page.getByTestId('HomeTab')).toBeVisible();

  const cards = page.getByTestId('create.rows.1');
  await page.keyboard.press('Tab');
  await cards.press('Enter');
  const back = page.getByRole('button', { name: 'Retour' });
  // What it is comes first, by ear, however late the screen's script is.
  setTimeout(sendScript, 5000);
  await expect(page.getByRole('heading')).toBeFocused();
  // One step back from the heading is the button, so the heading comes right after it in the tab
  // order.
  await page.keyboard.press('Shift+Tab');
  await expect(back).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(cards).toBeFocused();
});

test('gaps in the connection during the first visit leave no trace once they are over', async ({
  page,
  context,
}) => {
  const breakOff = (route: Route) => route.abort();
  const scriptFailed = () => page.waitForEvent('requestfailed', (it) => it.url().endsWith('.js'));

  await page.route('**/*.ttf', breakOff);
  await page.route('**/*.js', breakOff);
  // The wait begins before the page is opened, as a failure that came earlier would go unheard.
  const appFailed = scriptFailed();
  await page.goto('/');
  await appFailed;
  await page.unroute('**/*.js');
  await page.getByTestId('intro.skip').tap();
  const iconFont = () =>
    page.evaluate(() => [...document.fonts].find(({ family }) => /icons/.test(family))?.status);
  await expect.poll(iconFont).toBe('loaded');

  // The next gap comes while the screens are loaded ahead.
  const screenFailed = scriptFailed();
  await context.setOffline(true);
  const missing = (await screenFailed).url();
  // Both waits are set up before the connection returns: for the script that failed, and for
  // another screen's, which shows that loading ahead went on.
  const loaded = Promise.all([missing, /\/OpenChat-/].map((url) => page.waitForResponse(url)));
  await context.setOffline(false);
  await loaded;
  // Offline again, the screens below can come only from what was loaded before.
  await context.setOffline(true);
  await page.getByTestId('MyAccountTab').tap();
  await page.getByTestId('my_account.country_and_language').tap();
  await expect(page.getByRole('heading', { name: 'Pays et langue' })).toBeVisible();
});

test('the app starts once an outage of the server is over', async ({ page }) => {
  const fail = (route: Route) => route.fulfill({ status: 502, body: 'Bad gateway' });
  await page.route('**/*.js', fail);
  await page.goto('/');
  // Set after the page has loaded, this makes a reload fail too, not just the scripts.
  await page.route('/', fail);
  // A 502 is still a response. The same address answered a second time proves a retry during the
  // outage.
  const retried = (await page.waitForResponse(/\.js$/)).url();
  await page.waitForResponse(retried);
  await page.unrouteAll();
  await expect(page.getByTestId('intro.skip')).toBeVisible();
});
