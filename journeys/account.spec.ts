/*
 * Takes one customer through login, a change of country, logout, a new account and its deletion,
 * and looks in a second tab at what the first one changed. Both tabs belong to one browser
 * context, so they share the login and what the app keeps in storage. The steps build on each
 * other: the basket turns from pounds to euros, and the new account is made in the Dutch app that
 * the first customer left behind.
 */
import type { Page } from '@playwright/test';
import { expect, readKept, test } from './world';

test.use({ locale: 'en-GB' });

const CART = '/api/customer/cart/v1/get';

const shown = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true });
/**
 * Chains the taps, so that one begins when the one before it has resolved. A failed tap skips
 * those after it and rejects the whole chain.
 */
const tap = (page: Page, ...ids: string[]) =>
  ids.reduce((before, id) => before.then(() => shown(page, id).tap()), Promise.resolve());

async function fill(page: Page, values: Record<string, string>) {
  for (const [id, value] of Object.entries(values)) await shown(page, id).fill(value);
}

/** What is to be paid, after all discounts. */
const total = (page: Page) => page.getByTestId(/^cart\.totals\.productTotal_/).last();

test('a customer takes the shop to Belgium in two tabs and logs out; the next one deletes their account', async ({
  page,
  world,
}) => {
  await world.start('ready-to-order');
  await page.goto('/');
  await tap(page, 'intro.skip', 'MyAccountTab', 'my_account.sign_in_sign_up');
  await fill(page, {
    'login.enter_email': 'anna@example.com',
    'login.enter_password': 'holiday7',
  });
  await tap(page, 'home.login');
  await expect(shown(page, 'my_account.userName')).toContainText('Anna Peeters');

  const second = await page.context().newPage();
  await second.goto('/');
  await tap(second, 'BasketTab');
  await expect(total(second)).toContainText('£');
  // A browser lets the pages behind others wait.
  await page.bringToFront();

  // The British shop is still adding up when its customer has left.
  await world.disturb({ path: CART, late: 'calm', times: 1 });
  // The wait is set up before the taps that cause the request, and awaited much later. Begun after
  // them, it could miss a request already sent.
  const british = page.waitForRequest((request) => request.url().includes(`/gb${CART}`));
  await tap(page, 'BasketTab', 'MyAccountTab', 'my_account.country_and_language');
  await expect(page.getByTestId('country_and_language.language')).toHaveCount(0);
  await tap(page, 'selectCountryAndLanguage', 'select.BE');
  await expect(page.getByText('Choisir le pays')).toBeVisible();
  await tap(page, 'common.Back', 'country_and_language.language');
  // The label is French when tapped and Dutch afterwards, so finding it checked under its new name
  // proves that the language has changed.
  await page.getByRole('radio', { name: 'Néerlandais' }).tap();
  await expect(page.getByRole('radio', { name: 'Nederlands' })).toBeChecked();
  await expect(page.getByTestId('BasketTab')).toContainText('Winkelwagen');
  await tap(page, 'common.Back', 'common.Back', 'HomeTab');
  await expect(page.getByText('Fotoboeken', { exact: true })).toBeVisible();
  await second.bringToFront();
  await tap(second, 'BasketTab');
  // The second tab was not reloaded since the switch, so it must have learned of the new country
  // by itself.
  for (const each of [page, second])
    await expect(each.getByTestId('numberInbasket')).toHaveText('2');
  await expect(total(second)).toContainText('€');
  await page.bringToFront();
  await tap(page, 'BasketTab');
  await world.calm();
  // Or the app has given it up by now.
  await (await british).response();
  // This comes after the British answer is dealt with: had it overwritten the Belgian basket,
  // pounds would be back here.
  await expect(total(page)).toContainText('€');

  await tap(page, 'MyAccountTab', 'my_account.userName', 'home.logout');
  await expect(shown(page, 'my_account.sign_in_sign_up')).toBeVisible();
  for (const each of [page, second])
    await expect(each.getByTestId('numberInbasket')).toHaveCount(0);

  await tap(page, 'my_account.sign_in_sign_up', 'login.create_account');
  await fill(page, {
    'create_account.first_name': 'Bo',
    'create_account.last_name': 'Claes',
    'create_account.email': 'bo@example.com',
    'create_account.password': 'holiday8',
    'create_account.repeat_password': 'holiday8',
  });
  await tap(page, 'create_account.sign_up');
  await expect(shown(page, 'my_account.userName')).toContainText('Bo Claes');
  await tap(page, 'my_account.userName', 'delete_account');
  // The button that asks has the same name as the one that does it.
  await page.getByRole('dialog').getByRole('button', { name: 'Account verwijderen' }).tap();
  await expect(shown(page, 'my_account.sign_in_sign_up')).toBeVisible();
  // Polled, as storage may be written a moment after the screen changes. The pattern covers both
  // customers, so the earlier logout is checked here as well.
  await expect.poll(() => readKept(page)).not.toMatch(/bo@|Claes|anna@|Peeters/);

  await tap(page, 'my_account.sign_in_sign_up');
  await fill(page, { 'login.enter_email': 'bo@example.com', 'login.enter_password': 'holiday8' });
  await tap(page, 'home.login');
  await expect(page.getByTestId('login.form_error')).toBeVisible();
});
