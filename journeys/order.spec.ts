/*
 * Takes a filled basket through the checkout up to the thanks, and through what can come between:
 * a lost answer, a photo that can't be uploaded, a step back in the middle of paying. Each test
 * puts the shop into a known state with world.start, logs in, and only then opens the app.
 * world.disturb holds back or spoils the requests to a path until world.calm, and world.asked
 * gives the requests that were made. So the tests compare what the customer sees with what the
 * shop was asked to do.
 */
import type { Page } from '@playwright/test';
import { logIn } from './logIn';
import { expect, openDelivery, test } from './world';

test.use({ locale: 'en-GB' });

const UPLOAD = '/api/customer/gallery/v1/upload';
const CHARGE = '/api/payment/credit-card/v2/charge-stored-card';

async function openShop(page: Page) {
  await page.goto('/');
  // Playwright starts each test in a fresh browser context, which remembers no earlier visit, so
  // the intro is in front each time.
  await page.getByTestId('intro.skip').tap();
}

/** From the basket, which is in front. */
async function openOrder(page: Page) {
  await page.getByTestId('basket.order_now_enabled').tap();
  // Waiting here lets the callers work on the review at once, without looking for it themselves.
  await expect(page.getByTestId('review_order.deliveries')).toBeVisible();
}

/** As the shop tells them to whoever logs in. */
async function ordersOf(page: Page) {
  // These requests go out beside the app, so the answer is what the shop holds and not what the
  // app believes. What is asked for is wrapped in `data`.
  const ask = async (path: string, data: object, token = '') => {
    const headers = { Authorization: `Bearer ${token}` };
    return (await (await page.request.post(path, { data, headers })).json()).data;
  };
  const anna = { email: 'anna@example.com', password: 'holiday7' };
  const { accessToken } = await ask('/api/auth/v1/login', anna);
  return (await ask('/api/customer/order/v1/list', {}, accessToken.token)).orders;
}

const placeOrder = (page: Page) => page.getByTestId('common.place_order_enabled').tap();

test('two taps from the basket: Anna pays with her card, and finds an empty basket after the thanks', async ({
  page,
  world,
}) => {
  await world.start('ready-to-order');
  await logIn(page);
  await openShop(page);
  await page.getByTestId('BasketTab').tap();
  await openOrder(page);
  await expect(page.getByTestId('order_details.payment_method')).toContainText('1111');
  const pay = page.getByTestId('common.place_order_enabled');
  await expect(pay).toBeVisible();
  // Read before the payment, because the review gives way to the thanks afterwards.
  const total = await page.getByTestId('cart.totals.total_discounted').innerText();
  // Two presses in quick succession must still lead to one charge, which is counted below.
  await pay.dblclick();

  await expect(page.getByText('Thank you!')).toBeVisible();
  // Four days from now, with the weekday taken in UTC so that the zone of the machine doesn't
  // matter: an order on a Monday has to show "Delivery 1/1:Fri".
  const arrival = new Date(Date.now() + 4 * 24 * 60 * 60 * 1000);
  const weekday = arrival.toLocaleDateString('en-GB', { weekday: 'short', timeZone: 'UTC' });
  await expect(page.getByTestId('confirmation.delivery.0')).toContainText(
    `Delivery 1/1:${weekday}`,
  );
  await expect(page.getByText('Your next idea for less')).toBeVisible();
  // The first charge is set apart from the others, and the others must be none. If there was no
  // charge at all, the amount below becomes "£NaN" and the test fails there.
  const [charge, ...more] = await world.asked(CHARGE);
  expect(more).toEqual([]);
  // The amount gets two decimals to match the screen: 12.5 becomes "£12.50".
  expect(`£${Number(charge?.body.amount).toFixed(2)}`).toBe(total);

  await page.getByTestId('confirmation.close').tap();
  await expect(page.getByTestId('home.promotions')).toBeVisible();
  await page.getByTestId('BasketTab').tap();
  await expect(page.getByText('Your basket is empty')).toBeVisible();
});

test('the answer to a charge gets lost: the shop is asked, and Anna is thanked for one order', async ({
  page,
  world,
}) => {
  await world.start('ready-to-order');
  await logIn(page);
  await openShop(page);
  await page.getByTestId('BasketTab').tap();
  await openOrder(page);
  await page.getByTestId('order_details.payment_method').tap();
  await page.getByText('0028').tap();
  await page.getByTestId('common.next_enabled').tap();
  await expect(page.getByTestId('order_details.payment_method')).toContainText('0028');

  // Nobody can say for a while whether she has paid.
  await world.disturb({ path: '/api/customer/cart/v1/unlock', fail: 'cut' });
  // Both paths are cut before the order is placed, so that the first request to either already
  // fails.
  await world.disturb({ path: '/api/customer/order/v1/list', fail: 'cut' });
  await placeOrder(page);
  await expect(page.getByText('Temporary connection issue')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).tap();
  // As long as the outcome is unknown, the app may speak of the connection but not of a failed
  // payment, because the charge may have gone through.
  await expect(page.getByText('Payment failed')).toHaveCount(0);

  await world.calm();
  // The shop must answer again before the page is loaded anew. The thanks then come without a
  // second press on the order button.
  await page.reload();
  await expect(page.getByText('Thank you!')).toBeVisible();
  // The screen alone couldn't show a doubled order, so the shop's own list is counted.
  expect(await ordersOf(page)).toHaveLength(1);
  // Whoever was still reading reads on.
  await page.reload();
  await expect(page.getByText('Thank you!')).toBeVisible();
  await openDelivery(page);
  await expect(page.getByTestId('order-details.status')).toHaveText('To be printed');
  await page.getByRole('button', { name: 'Back' }).tap();
  await expect(page.getByText('Your basket is empty')).toBeVisible();
  // Once she has left the thanks, a reload must not bring them back.
  await page.reload();
  await expect(page.getByText('Your basket is empty')).toBeVisible();
});

/** A mug with a photo that is still on its way to the shop. */
async function buyMug(page: Page) {
  await openShop(page);
  await page.getByText('Mugs', { exact: true }).first().tap();
  for (const name of ['Mug with a picture all around', 'Start designing', 'Confirm']) {
    // Each press leads to the button named next, so the order of the names matters. A name given
    // as a string also matches inside longer ones; last() takes the latest match in the document.
    await page.getByRole('button', { name }).last().tap();
  }
  await page.getByTestId('photo.input.0').tap();
  await page.getByTestId('LocalPhotosScreen').tap();
  await page.getByTestId('local_image_0').first().tap();
  await expect(page.getByTestId('photo.input.0').locator('img')).toBeVisible();
  await page.getByTestId('editor.header.preview').tap();
  await page.getByTestId('mugPreview.nextButton').tap();
  await expect(page.getByTestId('basket.item.0.title')).toBeVisible();
}

test('the order waits for a photo that is on its way, and leads to its design when it can’t be uploaded', async ({
  page,
  world,
}) => {
  await world.start('ready-to-order');
  await logIn(page);
  // Set before the photo is chosen, so that its upload meets it: the answer is held until
  // world.calm, and is then a refusal.
  await world.disturb({ path: UPLOAD, late: 'calm', refuse: 'NOT_A_PICTURE' });
  await buyMug(page);
  await openOrder(page);
  await expect(page.getByRole('progressbar', { name: /Uploading/ })).toContainText('1');
  await expect(page.getByTestId('common.place_order_disabled')).toBeVisible();
  await world.calm();
  await expect(page.getByText('Failed photo upload')).toBeVisible();
  await page.getByTestId('card_preview.design_issues_modal.fix').tap();
  await expect(page.getByTestId('editor.header.preview')).toBeVisible();
  await expect(page.getByText('Failed photo upload')).toBeHidden();
});

test('who goes back before the charge is not charged; until the charge is answered, nobody can', async ({
  page,
  world,
}) => {
  await world.start('ready-to-order');
  await logIn(page);
  await openShop(page);
  await page.getByTestId('BasketTab').tap();
  await openOrder(page);
  const lock = '/api/customer/cart/v1/lock';
  await world.disturb({ path: lock, late: 'calm' });
  // Listening begins before the tap, as the request could otherwise be gone before anyone waits
  // for it. The stars stand for whatever host comes before the path.
  const locking = page.waitForRequest(`**${lock}`);
  await placeOrder(page);
  await locking;
  // The lock has been asked for but not answered, so this is a step back from an order that has
  // begun but not reached its charge.
  await page.goBack();
  await expect(page.getByTestId('basket.order_now_enabled')).toBeVisible();
  await world.calm();
  // The shop is told that nobody pays any more.
  await expect.poll(() => world.asked('/api/customer/cart/v1/unlock')).toHaveLength(1);
  // Looked at only after the unlock, which ends the abandoned attempt. Before that, an empty list
  // would prove little.
  expect(await world.asked(CHARGE)).toEqual([]);

  await page.getByTestId('basket.order_now_enabled').tap();
  await world.disturb({ path: CHARGE, late: 'calm' });
  const charging = page.waitForRequest(`**${CHARGE}`);
  await placeOrder(page);
  await charging;
  // Now the charge is under way, and the same step back must leave the review in front, with its
  // button disabled.
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Back' })).toBeDisabled();
  await expect(page.getByTestId('review_order.deliveries')).toBeVisible();
  await world.calm();
  await expect(page.getByText('Thank you!')).toBeVisible();
});
