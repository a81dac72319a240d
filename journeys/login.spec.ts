/*
 * Takes a customer through registration, login, password reset and sign-in by Google or Facebook,
 * each test in a world that it starts in a named state before the first page opens. What a guest
 * has made or chosen must survive the login, and what a customer leaves behind must not show to
 * the next. The helpers find the visible fields by test id, while second browser contexts play
 * other phones that share the first one's world. The steps build on one another, so each waits for
 * the screen or the saved state that the next one needs.
 */
import type { Page } from '@playwright/test';
import { answerPopup } from './answerPopup';
import { expect, readKept, test } from './world';

test.use({ locale: 'en-GB' });

/**
 * Playwright refuses to tap a locator that matches several elements, so hidden matches are left
 * out before anything acts on it.
 */
const button = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });
const field = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true });
const inBasket = (page: Page) => page.getByTestId('numberInbasket');

/**
 * Needs a browser that still shows the intro and a basket with something in it, for the button to
 * the order is looked for in its enabled form. It returns once the email field is visible, so that
 * callers can go straight on with the form.
 */
async function openLogin(page: Page) {
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await page.getByTestId('BasketTab').tap();
  await page.getByTestId('basket.order_now_enabled').tap();
  await expect(field(page, 'login.enter_email')).toBeVisible();
}

/**
 * Joins the form's name to each key, so that `login` and `enter_email` give `login.enter_email`,
 * and fills in the order of the object. A value replaces what stood in the field.
 */
async function fill(page: Page, form: string, values: Record<string, string>) {
  for (const [name, value] of Object.entries(values)) {
    await field(page, `${form}.${name}`).fill(value);
  }
}

/** The design that was changed last on whatever device, as the workbench of designs opens it. */
async function expectNewestDesign(page: Page, text: string) {
  await page.goto('/design');
  // The page has to know its customer before the button is tapped, or the newest design could be
  // looked for as somebody else.
  await expect(page.getByTestId('account')).toHaveText('anna@example.com');
  await button(page, 'Newest of the shop').tap();
  await expect(page.getByLabel('Text 1', { exact: true })).toHaveValue(text);
}

test('a guest registers at the checkout, keeps basket and design, and finds both on other devices', async ({
  page,
  world,
  browser,
}) => {
  await world.start('guest-with-basket');
  await page.goto('/design');
  await button(page, 'Card').tap();
  await page.getByLabel('Text 1', { exact: true }).fill('Come and dance');
  await button(page, 'Save').tap();
  // Leaving the page before the shop has answered with a number could lose the design that is
  // looked for at the end.
  await expect(page.getByTestId('design.state')).toContainText(/in the shop: \d+, saved/);

  await openLogin(page);
  await field(page, 'login.create_account').tap();
  await fill(page, 'create_account', {
    first_name: 'Anna',
    last_name: 'Jansen',
    email: 'anna@example',
    password: 'holidays',
    repeat_password: 'holiday7',
  });
  // The email has no ending, the password is weak and its repetition differs: all three complaints
  // must come from one tap. No request may go out, as the count of two below shows.
  await field(page, 'create_account.sign_up').tap();
  await expect(page.getByText('Please, enter a valid email format')).toBeVisible();
  await expect(page.getByText(/^Password is too weak/)).toBeVisible();
  await expect(page.getByText('The passwords do not match')).toBeVisible();
  // The names are still in the form from the first round, so what was wrong is all that needs new
  // values.
  await fill(page, 'create_account', { email: 'anna@example.com', password: 'holiday7' });
  await field(page, 'create_account.repeat_password').fill('holiday7');
  // As after a long look at the form: the first check of the robots is too old.
  await world.disturb({
    path: '/api/auth/v2/register',
    refuse: { code: 'INVALID_RECAPTCHA_TOKEN', message: '' },
    times: 1,
  });
  // One tap has to be enough: the first request is refused, and the app must ask again by itself.
  await field(page, 'create_account.sign_up').tap();
  await expect(field(page, 'create_account.sign_up')).toHaveCount(0);
  // On to the order: a new customer has no address yet.
  await expect(page.getByTestId(/^address\./).first()).toBeVisible();
  const registered = await world.asked('/api/auth/v2/register');
  expect(registered).toHaveLength(2);
  // Repeating the request with the refused token would not do, so the second must carry a new one.
  expect(registered[0]?.body.token).not.toBe(registered[1]?.body.token);
  await page.goto('/');
  await expect(inBasket(page)).toHaveText('6');
  await expectNewestDesign(page, 'Come and dance');

  // Another phone, on which the customer has forgotten the password.
  const [cookie] = (await page.context().cookies()).filter(({ name }) => name === 'world');
  expect(cookie).toBeDefined();
  // Of the first phone's cookies this one gets the one named `world` and no other. It thus meets
  // the same shop, but has to log in by itself. The origin comes from the open page, so that
  // relative paths lead to the same server.
  const other = await browser.newContext({
    baseURL: new URL(page.url()).origin,
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: 'en-GB',
  });
  await other.addCookies([cookie!]);
  const second = await other.newPage();
  await second.goto('/screens/Login');
  await field(second, 'login.enter_email').fill('anna@example.com');
  // Registration was done with holiday7, so this password is wrong.
  await field(second, 'login.enter_password').fill('holiday8');
  await field(second, 'home.login').tap();
  await expect(second.getByTestId('login.form_error')).toHaveText(
    'Wrong email and password combination',
  );
  await field(second, 'login.forgot_password').tap();
  await field(second, 'forgot_password.email_address').fill('anna@example.com');
  await field(second, 'forgot_password.reset').tap();
  await expect(field(second, 'change_password.code_value')).toBeVisible();
  // The request goes through the second context and so carries its `world` cookie. The last letter
  // is the one just sent.
  const letters = await (await other.request.get('/testing/letters')).json();
  // Takes the first six digits in a row. Without any, the code is empty and the reset below cannot
  // succeed.
  const [code = ''] = /\d{6}/.exec(letters.data.letters.at(-1)) ?? [];
  await fill(second, 'change_password', {
    code_value: code,
    password_value: 'holiday9',
    repeat_password: 'holiday9',
  });
  await field(second, 'change_password.reset').tap();
  // Nobody types the new password into the login: the reset itself must log the customer in, as
  // the basket and the design then prove.
  await expect(field(second, 'HomeTab')).toBeVisible();
  await expect(inBasket(second)).toHaveText('6');
  await expectNewestDesign(second, 'Come and dance');
  await other.close();
});

test('a login at the checkout leads to the order, unless the account’s basket had forgotten products', async ({
  page,
  world,
  browser,
}) => {
  await world.start('customer');
  /** A guest with this design in the basket logs in on the way to the order. */
  async function checkOut(phone: Page, design: string) {
    await phone.goto(`/screens/Basket?basket=${design}`);
    await field(phone, 'basket.order_now_enabled').tap();
    await fill(phone, 'login', { enter_email: 'anna@example.com', enter_password: 'holiday7' });
    await field(phone, 'home.login').tap();
  }
  // Nothing waits in the account's basket yet, so the login leads straight to the order.
  await checkOut(page, 'art-lake-84-125');
  await expect(page.getByTestId('review_order.content')).toBeVisible();

  // The entries after the spread win over the project's own, so this context starts with a copy of
  // the cookies and storage that the first one has by now.
  const other = await browser.newContext({
    ...test.info().project.use,
    baseURL: new URL(page.url()).origin,
    storageState: await page.context().storageState(),
  });
  const second = await other.newPage();
  await checkOut(second, 'mug-simple-20x9');
  // The account still holds the design from the first page. The login therefore stops at the
  // basket, to let the customer see both, and a second tap leads on to the order.
  await expect(field(second, 'basket.item.1.title')).toHaveText('Photo mug');
  await field(second, 'basket.order_now_enabled').tap();
  await expect(second.getByTestId('review_order.content')).toBeVisible();
  await other.close();
});

test('Google and Facebook vouch for a customer, and the next on the phone finds nothing of hers', async ({
  page,
  world,
}) => {
  const { customerDesignIds } = await world.start('customer-with-designs');
  // The second round runs in the browser that the first has logged out of, so its empty email
  // field shows that nothing was left there.
  for (const id of ['login.sign_in_with_google', 'login.sign_in_with_fb']) {
    await page.goto('/screens/Login');
    await expect(field(page, 'login.enter_email')).toHaveValue('');
    // Cancelling comes first, to prove that the same button still works afterwards.
    await answerPopup(field(page, id), 'Cancel');
    await expect(page.getByTestId('login.form_error')).toHaveText('Login was cancelled');
    await answerPopup(field(page, id), 'Continue as Anna');
    await expect(field(page, 'HomeTab')).toBeVisible();
    await page.goto('/design');
    await expect(page.getByTestId('account')).toHaveText('anna@example.com');
    await button(page, 'Newest of the shop').tap();
    await expect(page.getByTestId('design.state')).toContainText(
      `in the shop: ${customerDesignIds.at(-1)}`,
    );
    await button(page, 'Log out').tap();
    await expect(page.getByTestId('account')).toHaveText('guest', { timeout: 15_000 });
    await expect(page.getByText('No design is open.')).toBeVisible();
    await expect(page.getByRole('listitem')).toHaveCount(0);
  }
  // Read after both rounds, so it covers what either way of signing in may have left.
  expect(await readKept(page)).not.toMatch(/anna@|Jansen|Peeters/);
});

test('an e-mail that is taken leads back to the login, and from the intro into the shop', async ({
  page,
  world,
}) => {
  await world.start('customer-with-designs');
  await page.goto('/');
  for (const step of ['next', 'next', 'sign_in']) await page.getByTestId(`intro.${step}`).tap();
  await field(page, 'login.create_account').tap();
  await fill(page, 'create_account', {
    first_name: 'Anna',
    last_name: 'Jansen',
    email: 'anna@example.com',
    password: 'holiday7',
    repeat_password: 'holiday7',
  });
  await field(page, 'create_account.sign_up').tap();
  // The address belongs to the customer with whom this world starts, so the form must point to the
  // login instead of making a second account.
  await expect(page.getByText('There is an account with this email already')).toBeVisible();
  await page.getByRole('link', { name: 'Sign In' }).first().tap();
  await fill(page, 'login', { enter_email: 'anna@example.com', enter_password: 'holiday7' });
  await field(page, 'home.login').tap();
  await expect(page.getByTestId('HomeTab')).toBeVisible();

  // Who this is stands there in the clear, but neither the password nor a token.
  await expect.poll(() => readKept(page)).toContain('anna@example.com');
  const reports = await Promise.all(
    ['analytics', 'marketing', 'attribution', 'crash-reports'].map((service) =>
      world.asked(`/outside/${service}`),
    ),
  );
  // Without a single report the search below would find nothing and prove nothing.
  expect(reports.flat().length).toBeGreaterThan(0);
  // The second half of the pattern wants a text as the value: `accessToken":"abc` is caught,
  // `accessToken":null` is not.
  expect(JSON.stringify(reports) + (await readKept(page))).not.toMatch(/holiday7|accessToken":"/);
});
