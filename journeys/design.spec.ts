/*
 * Checks that the last typed words survive and reach the shop as one design: when the page is
 * closed or reloaded, when the customer logs out, and when an answer is late. The page is driven
 * by its button names and one text field; what it kept is read with `readKept`, and what the shop
 * was asked comes from `world`. Loops make one test for each way of closing and for each state of
 * the network.
 */
import type { Page } from '@playwright/test';
import { expect, readKept, test } from './world';

const ADD = '/api/customer/design/v2/add';
const UPDATE = '/api/customer/design/v2/update';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/**
 * Exact, as a plain match for `Text 1` would also find a `Text 10`.
 */
const firstText = (page: Page) => page.getByLabel('Text 1', { exact: true });

/** As who closes the tab while the last letter is hardly written. */
const closings: Record<string, (page: Page) => Promise<Page>> = {
  'closed at once': async (page) => {
    const context = page.context();
    await page.close();
    // The new page belongs to the same context, so it finds what the browser stored for the site.
    return context.newPage();
  },
  'loaded again at once': async (page) => {
    await page.reload();
    return page;
  },
};

for (const [how, close] of Object.entries(closings)) {
  test(`a design is there with its last change when the page was ${how}`, async ({ page }) => {
    await page.goto('/design');
    await button(page, 'Photo book').tap();
    await firstText(page).fill('Our summer');
    // The first words must be kept before the next are typed. What is tested is then only the last
    // change, which gets no such wait before the page closes.
    await expect.poll(() => readKept(page)).toContain('Our summer');
    await firstText(page).fill('Our summer by the sea');
    const after = await close(page);

    await after.goto('/design');
    const draft = after.getByRole('listitem', { name: 'Our summer by the sea' });
    // `button` is typed for a page but only calls `getByRole`, which a locator has too. The cast
    // lets it search within this one list item.
    await button(draft as never, 'Open').tap();
    await expect(firstText(after)).toHaveValue('Our summer by the sea');
    await expect(after.getByRole('listitem')).toHaveCount(1);
  });
}

for (const hasNetwork of [true, false]) {
  const how = hasNetwork ? 'with' : 'without';
  test(`who logs out right after typing, ${how} a network, finds the words at the next login`, async ({
    page,
    world,
  }) => {
    await world.start('customer');
    await page.goto('/design');
    const account = page.getByTestId('account');
    await button(page, 'Log in').tap();
    await expect(account).toHaveText('anna@example.com');
    await button(page, 'Card').tap();
    await firstText(page).fill('Come and dance');
    await button(page, 'Save').tap();
    // Waits for the finished save, so the words typed next change a design the shop already has.
    await expect(page.getByTestId('design.state')).toContainText(/in the shop: \d+, saved/);

    await page.context().setOffline(!hasNetwork);
    await firstText(page).fill('Come and dance with us');
    await button(page, 'Log out').tap();
    await expect(account).toHaveText('guest', { timeout: 15_000 });
    await expect(page.getByText('No design is open.')).toBeVisible();
    await expect(page.getByRole('listitem')).toHaveCount(0);
    await page.context().setOffline(false);
    await page.reload();
    // Shows that the page has been drawn again; without it, the empty list below would be true of
    // a blank page.
    await expect(button(page, 'Card')).toBeVisible();
    await expect(page.getByRole('listitem')).toHaveCount(0);

    await button(page, 'Log in').tap();
    await expect(account).toHaveText('anna@example.com');
    await expect
      .poll(async () => JSON.stringify((await world.asked(UPDATE)).at(-1)?.body.structure))
      .toContain('Come and dance with us');
    // Pressed only after an update with the last words was seen, since the shop's newest design
    // could hold the older ones before that.
    await button(page, 'Newest of the shop').tap();
    await expect(firstText(page)).toHaveValue('Come and dance with us');
  });
}

test('a design reaches the shop once, however late and lost the answers are', async ({
  page,
  world,
}) => {
  await page.goto('/design');
  // Only the first add is held, until `world.calm()`.
  await world.disturb({ path: ADD, late: 'calm', times: 1 });
  const adding = page.waitForRequest(`**${ADD}`);
  await button(page, 'Card').tap();
  await firstText(page).fill('Come and dance');
  await button(page, 'Save').tap();
  // The add must be on its way before the text changes, so that the second save falls while the
  // first has no answer. It has to go out as an update, not as a second add.
  await adding;
  await firstText(page).fill('Come and dance with us');
  await button(page, 'Save').tap();
  await world.calm();
  await expect(page.getByTestId('design.state')).toContainText(/in the shop: \d+, saved/);

  const saves = await world.asked('/api/customer/design/v2/update');
  expect(await world.asked(ADD)).toHaveLength(1);
  expect(JSON.stringify(saves.at(-1)?.body.structure)).toContain('Come and dance with us');
});
