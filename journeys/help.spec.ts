/*
 * One long journey through the help: a customer retries an FAQ page that failed to load, logs in
 * to reach the live chat, shops on while the chat waits in a bubble, and logs out. The steps share
 * one page and one `world`, so each begins on the screen where the one before it ended. Help pages
 * and chat are read through the iframe, the app's own controls on the page around it.
 */
import type { Page } from '@playwright/test';
import { atRest } from './hand';
import { expect, test } from './world';

test.use({ locale: 'en-GB' });

/**
 * Playwright refuses to act on a locator that matches several elements, so hidden twins of a
 * control are filtered out here and in `row`.
 */
const shown = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true });
const row = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true });

test('a customer finds answers, and chats with an agent while shopping goes on', async ({
  page,
  world,
}) => {
  // A frame locator is resolved again at each use, so it can be made before an iframe exists and
  // serves both the help pages and the chat.
  const inPage = page.frameLocator('iframe');
  await world.start('customer');
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await page.getByTestId('MyAccountTab').tap();

  // Without the shop's menu there is help all the same, and a page that doesn't come can be asked again.
  await world.disturb({ path: '/api/content/app/v1/menu/get', fail: 500, times: 2 });
  // Has to be set before the FAQ row is tapped, as that loads the page, and lifted by `calm`
  // before the retry, which would fail as well otherwise.
  await world.disturb({ path: '/outside/help-centre/*', fail: 'cut', times: 99 });
  await row(page, 'Customer Service').tap();
  await row(page, 'FAQ').tap();
  await expect(page.getByTestId('web_page.empty_text')).toBeVisible();
  await world.calm();
  await page.getByTestId('web_page.empty_button').tap();

  // Back leads through the pages, and then out of the screen.
  await inPage.getByRole('link', { name: 'Are my photos good enough?' }).tap();
  await expect(inPage.getByText('came through a messenger')).toBeVisible();
  await shown(page, 'common.Back').tap();
  await expect(inPage.getByRole('heading')).toHaveText('How can we help?');
  // The app's button took the first step back and the browser takes this one, so both must go
  // through the same history.
  await page.goBack();
  await expect(page.getByText('Hi there')).toBeVisible();
  await shown(page, 'common.Back').tap();

  // The agent must know who asks.
  await row(page, 'Customer Service').tap();
  await row(page, 'Live chat').tap();
  await shown(page, 'login.enter_email').fill('anna@example.com');
  await shown(page, 'login.enter_password').fill('holiday7');
  await shown(page, 'home.login').tap();
  await expect(inPage.getByText('Hi Anna! I’m Maya')).toBeVisible();
  await inPage.getByRole('button', { name: 'Where is my order?' }).tap();
  await expect(inPage.getByText('One moment, please')).toBeVisible();

  // The browser's way back leaves the chat, and then leads through the shop.
  await page.goBack();
  await expect(page.getByTestId('live_chat.bubble')).toBeVisible();
  await expect(page.getByText('Hi Anna')).toBeVisible();
  await page.goBack();
  await page.getByTestId('HomeTab').tap();
  await expect(page.getByText('You have new messages form Maya')).toBeVisible();

  const bubble = page.getByTestId('live_chat.bubble');
  const before = (await atRest(() => bubble.boundingBox()))!;
  await page.mouse.move(before.x + 25, before.y + 25);
  await page.mouse.down();
  // Held at 25, 25 from its corner and released at -100, -200, the bubble travels 125 to the left
  // and 225 up. The checks below ask for 80 and 180, which leaves 45 pixels of play both ways.
  await page.mouse.move(before.x - 100, before.y - 200, { steps: 20 });
  await page.mouse.up();
  const after = (await atRest(() => bubble.boundingBox()))!;
  expect(after.x).toBeLessThan(before.x - 80);
  expect(after.y).toBeLessThan(before.y - 180);

  await bubble.tap();
  await expect(inPage.getByText('the number of the parcel')).toBeInViewport();
  await inPage.getByRole('textbox').fill('It is broken');
  await inPage.getByRole('button', { name: 'Send' }).tap();
  await expect(inPage.getByText('Which order is it about?')).toBeVisible();
  await page.getByTestId('live_chat.back').tap();

  // A logout takes the chat along.
  await page.getByTestId('MyAccountTab').tap();
  await row(page, /Anna Peeters/).tap();
  await shown(page, 'home.logout').tap();
  await expect(row(page, 'Sign In / Sign Up')).toBeVisible();
  await expect(bubble).toBeHidden();
  // Hiding the chat would not be enough: the frame itself has to be gone from the page.
  await expect(page.locator('iframe')).toHaveCount(0);
});
