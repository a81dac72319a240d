/*
 * Checks the home screen in three ways: scrolling with and without a network, a promotion that
 * puts its voucher on the cart, and the layout with letters at double size. The tests are
 * independent, as the page is loaded and the intro skipped before each one.
 */
import { expect, test } from './world';

const tile = (index: number) => `create.rows.${index}`;

test.use({ locale: 'en-GB' });

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
});

test('the home screen scrolls from the promotions to the last product, offline too', async ({
  page,
  context,
}) => {
  await expect(page.getByTestId('home.promotions').getByText('photo books').first()).toBeVisible();
  await expect(page).toHaveTitle('Home – Brightmoor');
  await expect(page.getByTestId(tile(0))).toContainText('-40%Photo books');
  const last = page.getByRole('button', { name: 'Foam prints' });
  await last.scrollIntoViewIfNeeded();
  await expect(last).toBeInViewport();
  const picture = last.locator('img');
  // A picture has a natural width of 0 until it has loaded, and keeps it if loading fails, so this
  // proves more than visibility would.
  await expect
    .poll(() => picture.evaluate((img: HTMLImageElement) => img.naturalWidth))
    .not.toBe(0);

  await context.setOffline(true);
  await expect(page.getByText('No Internet Connection')).toBeVisible();
  await page.getByTestId(tile(0)).scrollIntoViewIfNeeded();
  await expect(page.getByTestId(tile(0)).locator('img')).toBeVisible();

  await context.setOffline(false);
  await expect(page.getByText('Successfully connected')).toBeVisible();
  // Nothing here dismisses the notice, so it has to go by itself.
  await expect(page.getByText('Successfully connected')).toBeHidden();
  await expect(page.getByTestId(tile(0))).toBeInViewport();
});

test('a tap on a promotion puts its discount on the basket, and the slide says so', async ({
  page,
  world,
}) => {
  await page.getByRole('button', { name: '40% off photo books' }).tap();
  await expect(page.getByText('Discount added to your account').first()).toBeVisible();
  // The text on the slide could appear without the server's consent, so the recorded request must
  // show the code and status 200. Other fields are left free.
  expect(await world.asked('/api/customer/cart/v1/voucher/add')).toContainEqual(
    expect.objectContaining({ status: 200, body: expect.objectContaining({ code: 'BOOKS40' }) }),
  );
});

test('large letters cut no name, discount or tab, and pictures have their alternative texts', async ({
  page,
}) => {
  await page.addStyleTag({ content: '* { text-size-adjust: 200% !important }' });
  const first = page.getByTestId(tile(0));
  // Must come before the check for cut texts, which would find nothing to complain about on an
  // empty screen.
  await expect(first).toBeVisible();
  // Lists the texts that stick out above or below their box: in a box from 100 to 180, a text that
  // ends at 184 is reported. The sides are not compared. It is polled because the layout may still
  // be settling after the style was added.
  const cut = () =>
    page.evaluate(() => {
      const boxes = '[data-testid^="create.rows."], [data-testid="home.promotions"], [role="tab"]';
      return [...document.querySelectorAll(boxes)].flatMap((box) => {
        const place = box.getBoundingClientRect();
        return [...box.querySelectorAll('[dir="auto"]')]
          .filter((text) => {
            const { top, bottom } = text.getBoundingClientRect();
            return top < place.top || bottom > place.bottom;
          })
          .map((text) => text.textContent);
      });
    });
  await expect.poll(cut).toEqual([]);
  await expect(page.getByRole('tab', { name: 'Basket' }).getByText('Basket')).toBeInViewport({
    ratio: 1,
  });
  // An empty `alt` passes, as it is how a merely decorative picture is marked.
  await expect(page.locator('img:not([alt])')).toHaveCount(0);
});
