import type { Page } from '@playwright/test';
import { atRest } from './hand';
import { expect, test } from './world';

test.use({ locale: 'en-GB' });

const REMOVE = '/api/customer/design/v1/remove';

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();
const press = (page: Page, name: string) => button(page, name).tap();

/** The second tap comes while the sheet is going. */
const pressTwice = (page: Page, name: string) =>
  button(page, name).evaluate(async (one: HTMLElement) => {
    one.click();
    await new Promise((resolve) => setTimeout(resolve, 80));
    one.click();
  });

async function openDrafts(page: Page) {
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await page.getByTestId('DraftsTab').tap();
  await expect(page.getByTestId('draft_item_0')).toBeVisible();
}

/** Tiles are named after what they show; only those in view are there. */
const tile = (page: Page, name: string) =>
  page.getByRole('button', { name: new RegExp(`^${name}`) });

async function reach(page: Page, name: string) {
  await expect(async () => {
    if (!(await tile(page, name).count())) {
      await page.mouse.move(200, 400);
      await page.mouse.wheel(0, 300);
    }
    await tile(page, name).first().scrollIntoViewIfNeeded({ timeout: 1000 });
  }).toPass();
  return tile(page, name).first();
}

async function offerActions(page: Page, name: string) {
  await reach(page, name);
  await page
    .getByRole('button', { name: new RegExp(`^More options: ${name}`) })
    .first()
    .tap();
}

/** A text on the page that is edited; the list below it shows the same. */
const written = (page: Page, text: string) => page.getByTestId('editor.page').getByLabel(text);

async function write(page: Page, text: string) {
  await page.getByTestId('editor.add_text').tap();
  await page.getByTestId('card_editor.edit_text_modal.text_input').fill(text);
  await page.getByTestId('card_editor.edit_text_modal_apply').tap();
  await page.getByTestId('card_editor.edit_text_apply').tap();
  await expect(written(page, text)).toBeVisible();
}

const placeOf = (page: Page) => page.getByTestId('drafts.list').evaluate((list) => list.scrollTop);

test('what was begun on another phone is changed, ordered from the list, and deleted when the shop agrees', async ({
  page,
  world,
}) => {
  await world.start('guest-with-drafts');
  await openDrafts(page);

  await reach(page, 'Golden hour');
  const place = await atRest(() => placeOf(page));
  expect(place).toBeGreaterThan(500);
  await tile(page, 'Golden hour').tap();
  await write(page, 'Merci');
  await press(page, 'Back');
  await expect(page.getByTestId('drafts.list')).toBeVisible();
  await expect.poll(() => placeOf(page)).toBe(place);
  // Drawn here, until the shop has a picture of it.
  const changed = page.getByTestId(/^draft_item_\d+$/).filter({ hasText: 'Golden hour' });
  await expect(
    changed.locator('img[src*="Merci"], img[src*="/s/designs/"]').first(),
  ).toBeAttached();

  await offerActions(page, 'Golden hour');
  await pressTwice(page, 'Order');
  await expect(page.getByTestId('basket.item.0.title')).toHaveText('Golden hour');
  await expect(page.getByTestId('basket.item.0.quantity')).toContainText('10 Items');

  // A photo of too few points: the customer has to agree.
  await page.getByTestId('DraftsTab').tap();
  await expect(page.getByTestId('draft_item_0')).toBeVisible();
  await offerActions(page, 'Photo poster');
  await press(page, 'Order');
  await pressTwice(page, 'Ignore');
  await page.getByRole('checkbox').tap();
  await press(page, 'Add to basket');
  await expect(page.getByTestId('numberInbasket')).toHaveText('2');

  await page.getByTestId('DraftsTab').tap();
  await world.disturb({ path: REMOVE, refuse: 'TRY_LATER' });
  await offerActions(page, 'Crayons out');
  await press(page, 'Delete');
  await expect(page.getByText('Your design could not be deleted')).toBeVisible();
  await press(page, 'OK');
  await expect(tile(page, 'Crayons out')).toBeVisible();
  await world.calm();
  await offerActions(page, 'Crayons out');
  await press(page, 'Delete');
  await expect(tile(page, 'Crayons out')).toHaveCount(0);
  await page.getByTestId('HomeTab').tap();
  const refreshed = page.waitForResponse(/design\/v1\/list/);
  await page.getByTestId('DraftsTab').tap();
  await refreshed;
  await expect(page.getByTestId('draft_item_0')).toBeVisible();
  await expect(tile(page, 'Crayons out')).toHaveCount(0);
  await expect(tile(page, 'Golden hour')).toHaveCount(0);
});

test('what only this phone has is opened, changed and deleted without a connection, and saved with the next one', async ({
  context,
  page,
  world,
}) => {
  // A shop that says no has no design: after a mere failure, it might.
  const ADD = '/api/customer/design/v2/add';
  await world.disturb({ path: ADD, refuse: 'TRY_LATER' });
  await world.disturb({ path: '/api/customer/design/v1/list', refuse: 'TRY_LATER' });
  await page.goto('/screens/Editor?design=thanks-photo-landscape-stone&filled=true&drafts=2');
  await write(page, 'Just us');
  await press(page, 'Back');
  await page.getByTestId('DraftsTab').tap();
  const tiles = page.getByTestId(/^draft_item_\d+$/);
  await expect(tiles).toHaveCount(3);

  await context.setOffline(true);
  await tiles.first().tap();
  await expect(written(page, 'Just us')).toBeVisible();
  await write(page, 'and the sea');
  await press(page, 'Back');
  await expect(page.getByText('No Internet Connection').last()).toBeVisible();
  await page.getByTestId('draft_item_1.more').tap();
  await expect(button(page, 'Edit')).toBeVisible();
  await expect(button(page, 'Order')).toHaveCount(0);
  await press(page, 'Delete');
  await expect(tiles).toHaveCount(2);

  await world.calm();
  const refused = (await world.asked(ADD)).length;
  await context.setOffline(false);
  const kept = async () => (await world.asked(ADD)).slice(refused);
  await expect.poll(async () => (await kept()).length).toBe(2);
  expect(JSON.stringify(await kept())).toContain('and the sea');
  // Each is listed once, whoever has it.
  await page.goto('/screens/Drafts');
  await expect(tile(page, 'Golden hour')).toHaveCount(2);
  await expect(tiles).toHaveCount(2);
});
