/*
 * Checks what the app does when its login runs out, the shop doesn't answer, or its scripts are
 * gone from the server. The world ends tokens, causes failures and keeps a log of requests with
 * their statuses, from which the first and third tests read their outcome. Tokens are ended while
 * the browser shows an empty page, so that the next visit meets them already expired.
 */
import { logIn } from './logIn';
import { expect, test } from './world';

const REFRESH = '/api/auth/v1/refresh-token';
const CART = '/api/customer/cart/v1/get';

test('an expired login is refreshed once, however many requests it stops', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await expect.poll(() => world.asked(CART)).not.toEqual([]);
  // A page that still asks something would begin the refresh, and be gone before its answer.
  await page.goto('about:blank');
  await world.expireTokens();
  // Requests before this point are cut off by slice(asked): with 2 so far, the polling below looks
  // at the third and later ones.
  const asked = (await world.asked(CART)).length;

  await page.goto('/');
  await expect(page.getByTestId('HomeTab')).toBeVisible();
  await expect
    .poll(async () => (await world.asked(CART)).slice(asked).map(({ status }) => status))
    .toContain(200);
  // An array pattern with one entry also demands the length 1, so a second refresh fails here. The
  // line below demands that no second guest takes the place of the first.
  expect(await world.asked(REFRESH)).toMatchObject([{ status: 200 }]);
  expect(await world.asked('/api/auth/v1/register-guest')).toHaveLength(1);
});

test('a customer whose login has ended for good is told, logs in again and finds the basket', async ({
  page,
  world,
}) => {
  await world.start('ready-to-order');
  await logIn(page);
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await expect(page.getByTestId('numberInbasket')).toHaveText('2');
  await page.goto('about:blank');
  // With both kinds ended no refresh can save the login, and the customer has to log in.
  for (const kind of ['access', 'refresh']) await world.expireTokens(kind);

  await page.goto('/');
  await page.getByRole('button', { name: 'Log in', exact: true }).tap();
  await page.getByTestId('login.enter_email').fill('anna@example.com');
  await page.getByTestId('login.enter_password').fill('holiday7');
  await page.getByTestId('home.login').tap();
  await expect(page.getByTestId('numberInbasket')).toHaveText('2');
});

test('the app starts while the shop is away, and finds it again by itself', async ({
  page,
  world,
}) => {
  await world.disturb({ path: '/api/*', fail: 503 });
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await expect(page.getByTestId('HomeTab')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Christmas cards', exact: true })).toBeVisible();

  await world.calm();
  // No reload and no tap helps the app here, so it gets 40 seconds for its own next attempt.
  await expect
    .poll(async () => (await world.asked(CART)).some(({ status }) => status === 200), {
      timeout: 40_000,
    })
    .toBe(true);
  expect(await world.asked('/api/auth/v1/register-guest')).toContainEqual(
    expect.objectContaining({ status: 200 }),
  );
});

test('a page that was opened before a new version takes a payment, or says that it must be reloaded', async ({
  page,
  world,
}) => {
  await world.start('ready-to-order');
  await logIn(page);
  async function selectPaymentMethod() {
    await page.getByTestId('BasketTab').tap();
    await page.getByTestId('basket.order_now_enabled').tap();
    await page.getByTestId('order_details.payment_method').tap();
    await page.getByText('Use another payment method').tap();
    await page.getByRole('button', { name: 'OK' }).tap();
    await page.getByTestId('common.place_order_enabled').tap();
  }

  // The server has the new version's scripts alone.
  const leaveNone = () => page.route('**/_expo/**', (route) => route.fulfill({ status: 404 }));
  // Only this one script is missing at first, so the app runs up to the payment and fails there.
  await page.route('**/PaymentSheet-*', (route) => route.fulfill({ status: 404 }));
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await selectPaymentMethod();
  await expect(page.getByText('Something went wrong')).toBeVisible();
  await page.unrouteAll();

  const loaded = page.waitForResponse(/\/PaymentSheet-/);
  await page.getByRole('button', { name: 'Try again' }).tap();
  await loaded;
  // From here on no script can be fetched, so this has to wait for the response above: the payment
  // must now work with what the page already has.
  await leaveNone();
  await selectPaymentMethod();
  await expect(page.getByLabel('Card number')).toBeVisible();
});
