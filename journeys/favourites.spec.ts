import type { Page } from '@playwright/test';
import { atRest, touch } from './hand';
import { logIn } from './logIn';
import { expect, test } from './world';

const ORDERS = '/api/customer/order/v1/list';
const PRICES = '/api/product/v2/price/list';

test.use({ locale: 'en-GB' });

const list = (page: Page) => page.getByTestId('my-orders.list');
const scroll = (page: Page, by: number) =>
  list(page).evaluate((element, distance) => element.scrollBy(0, distance), by);

/** Each order with its place in the list, as they come by under the finger. */
async function readOrders(page: Page) {
  const found = new Map<string, string>();
  const cards = page.getByTestId(/^my-orders\.element\.\d+\.id$/);
  await expect(async () => {
    const shown = await cards.evaluateAll((ids) =>
      ids.map(({ dataset, textContent }) => [dataset.testid!, textContent!] as const),
    );
    for (const [place, order] of shown) found.set(place, order);
    await scroll(page, 700);
    expect(found.has('my-orders.element.22.id')).toBe(true);
  }).toPass({ intervals: [100] });
  return [...found.values()];
}

test('Anna goes through her old orders, and then orders what she had marked', async ({
  page,
  world,
}) => {
  const { orderIds } = await world.start('customer-with-orders');
  await logIn(page);
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();

  // The first page does not come by itself.
  await world.disturb({ path: ORDERS, fail: 500 });
  await page.getByTestId('MyAccountTab').tap();
  await page.getByText('My Orders').tap();
  const retry = page.getByRole('button', { name: 'Try again' });
  await retry.waitFor();
  await world.calm();
  await world.disturb({ path: ORDERS, late: 'calm', every: 2, times: 1 });
  const asksFrom = (offset: number) =>
    page.waitForRequest(
      (request) => request.url().endsWith(ORDERS) && request.postDataJSON().offset === offset,
    );
  const second = asksFrom(10);
  await retry.tap();

  // The second one is still on its way when she pulls the list down.
  await expect(page.getByTestId('my-orders.element.0')).toBeVisible();
  await scroll(page, 900);
  const late = (await second).response();
  await scroll(page, -900);
  const again = asksFrom(0);
  const finger = await touch(page, { x: 195, y: 200 });
  await finger.moveTo({ x: 195, y: 400 });
  await finger.lift();
  await again;
  await world.calm();
  await late;
  // What was read before it came would be gone with it.
  await expect(page.getByRole('progressbar').filter({ visible: true })).toHaveCount(0);
  const orders = await readOrders(page);
  expect(orders).toEqual(orderIds.map((id: number) => `Order #${id}`));

  // Back from an order, she is where she was.
  await scroll(page, -2500);
  const card = page.getByTestId('my-orders.element.14');
  await card.scrollIntoViewIfNeeded();
  const place = await atRest(() => card.boundingBox());
  await card.tap({ position: { x: 20, y: 20 } });
  await page.getByTestId('order-details.status').waitFor();
  await page.getByRole('button', { name: 'Back' }).tap();
  await expect(card).toBeInViewport();
  expect(await atRest(() => card.boundingBox())).toEqual(place);
  await page.getByRole('button', { name: 'Back' }).tap();

  await page.getByTestId('my_account.favorites').tap();
  await page.getByRole('button', { name: 'Get inspired now' }).tap();
  await page.getByTestId('search_bar').tap();
  await page.getByRole('textbox', { name: 'Search products and designs' }).fill('art');
  await page.keyboard.press('Enter');
  const heart = (name: string) =>
    page.getByRole('checkbox', { name: `Favourites: ${name}` }).filter({ visible: true });
  for (const name of ['Still water', 'Ergs']) {
    await heart(name).first().tap();
    await expect(heart(name).first()).toBeChecked();
  }

  // The prices come only after one of them is gone.
  await world.disturb({ path: PRICES, late: 'calm' });
  await page.goto('/');
  await page.getByTestId('MyAccountTab').tap();
  await page.getByTestId('my_account.favorites').tap();
  const tiles = page.getByTestId(/^favorite\.\d+$/);
  await expect(tiles).toHaveCount(2);
  await heart('Ergs').tap();
  await expect(tiles).toHaveCount(1);
  await world.calm();
  await expect(tiles).toHaveText(/Still water.*From: £/);

  await tiles.tap();
  await page.getByTestId('view_design_family.add_to_basket').tap();
  await expect(page.getByTestId('numberInbasket')).toHaveText('1');
});
