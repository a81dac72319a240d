/*
 * Tries three outside photo services from one plain page, which shows how many photos are loaded
 * and how the last action ended. A service asks in a window of its own, and answer presses the
 * button and replies there. Where a test uses press instead, no window is answered, so the action
 * has to get along without the customer. Between the steps the network is cut or a login is ended,
 * and the photos that are already loaded have to stay.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './world';

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();

/** Presses what makes a service ask, and gives it that answer. */
async function answer(page: Page, button: string, choice: string) {
  // The wait for the window and the press start together; waiting only after the press could miss
  // a window that opens at once.
  const [popup] = await Promise.all([page.waitForEvent('popup'), press(page, button)]);
  await popup.getByRole('link', { name: choice }).click();
}

const count = (page: Page) => page.getByTestId('count');
const note = (page: Page) => page.getByTestId('note');

test.beforeEach(async ({ page }) => {
  await page.goto('/photo-sources');
});

test('the cloud library: asked once, read page by page, signed in again without a word', async ({
  page,
  world,
}) => {
  await answer(page, 'Google Photos', 'Cancel');
  await expect(note(page)).toHaveText('Failed: Google sign in cancelled!');
  await answer(page, 'Google Photos', 'Sign in without showing photos');
  await expect(note(page)).toHaveText('Failed: Permission not granted');
  await answer(page, 'Google Photos', 'Allow');

  await press(page, /^All photos/);
  // Every hundredth is a film. A design takes 200 photos, so the first load has three pages.
  await expect(count(page)).toHaveText('297 photos');
  await expect(page.getByRole('button', { name: 'fireworks-2026' }).locator('img')).toBeVisible();

  await page.context().setOffline(true);
  await press(page, 'More');
  await expect(note(page)).toHaveText('Failed: Network request failed');
  await page.context().setOffline(false);
  // The failed load has neither taken photos away nor added any.
  await expect(count(page)).toHaveText('297 photos');
  await world.expireTokens('google');
  await press(page, 'More');
  // 30 more than before, although the token had run out: the login was renewed without a window.
  await expect(count(page)).toHaveText('327 photos');

  // An answer late for an album that was left must not show up in the next.
  await world.disturb({ path: '/outside/google-photos/*', late: 1500, times: 1 });
  await press(page, /^Norway/);
  await press(page, /^New York/);
  await expect(count(page)).toHaveText('22 photos');
  // Longer than the 1500 ms by which the answer for Norway is held back. Without this pause the
  // count would be checked before that answer could do harm.
  await page.waitForTimeout(2000);
  await expect(count(page)).toHaveText('22 photos');

  // Refused for good, the library asks the customer; until then nothing that is there goes.
  await world.expireTokens('google');
  // Above, only the first token had run out and the login could be renewed. With this one gone
  // too, that way is closed.
  await world.expireTokens('google-refresh');
  await press(page, 'Refresh');
  await expect(note(page)).toHaveText('Done');
  await expect(count(page)).toHaveText('22 photos');
  await answer(page, 'Google Photos', 'Allow');
  await press(page, /^Norway/);
  await expect(count(page)).toHaveText('55 photos');
});

test('the social network: refused, allowed, away, and asked again when the login is over', async ({
  page,
  world,
}) => {
  await answer(page, 'Facebook', 'Cancel');
  await expect(note(page)).toHaveText('Failed: Facebook sign in cancelled!');
  await answer(page, 'Facebook', 'Continue as Anna');
  await press(page, /^Timeline/);
  await expect(count(page)).toHaveText('200 photos');

  await page.context().setOffline(true);
  await press(page, 'More');
  await expect(note(page)).toHaveText('Failed: Network request failed');
  await page.context().setOffline(false);
  await expect(count(page)).toHaveText('200 photos');
  // The same press as the one that failed now goes on from where the list stood: 200 photos and
  // 130 more.
  await press(page, 'More');
  await expect(count(page)).toHaveText('330 photos');
  await press(page, 'fireworks-2026');
  await expect(note(page)).toContainText('"city":"New York","country":"United States"');

  await world.expireTokens('facebook');
  await press(page, 'Facebook');
  // The end of the login is told first. Only the press after that opens the window again.
  await expect(note(page)).toContainText('Session has expired');
  await answer(page, 'Facebook', 'Continue as Anna');
  await expect(note(page)).toHaveText('Done');
});

test('the photo network: a login page that is left, refused, allowed and over', async ({
  page,
  world,
}) => {
  await answer(page, 'Instagram', 'Not now');
  await expect(note(page)).toHaveText('Failed: Instagram sent no code');
  const [popup] = await Promise.all([page.waitForEvent('popup'), press(page, 'Instagram')]);
  // The window is closed without an answer, which must not leave anything waiting on the page.
  await popup.close();
  await expect(page.getByRole('link', { name: 'Log in with Instagram' })).toHaveCount(0);

  await answer(page, 'Instagram', 'Allow');
  // Ten posts: two with three photos each, one film.
  await expect(count(page)).toHaveText('13 photos');
  await page.context().setOffline(true);
  await press(page, 'More');
  // Without a network this service ends with "Done" and not with a failure as the other two do,
  // and the count stays the same.
  await expect(note(page)).toHaveText('Done');
  await expect(count(page)).toHaveText('13 photos');
  await page.context().setOffline(false);
  await press(page, 'More');
  await expect(count(page)).toHaveText('28 photos');

  await world.expireTokens('instagram');
  await press(page, 'More');
  await expect(note(page)).toHaveText('Done');
  await expect(count(page)).toHaveText('28 photos');
  await answer(page, 'Instagram', 'Allow');
  // Back from 28 to 13: after a new login the list starts again with its first load.
  await expect(count(page)).toHaveText('13 photos');
});
