/*
 * Goes through ordering, login and product pages with keys, and checks where the focus lands after
 * each change. `reach` moves the focus by key until `focusedName` matches a pattern, and `press`
 * adds the key that activates what was found. The three `add…` functions build on these and fill
 * one basket, so the order test runs them one after the other before it checks out. Focus carries
 * over from step to step, and a search begins wherever the last one ended.
 */
import type { Page } from '@playwright/test';
import { logIn } from './logIn';
import { watchFlights } from './watchFlights';
import { closeProposals, expect, test } from './world';

test.use({ locale: 'en-GB' });

/** More than the longest screen has. */
const STOPS = 60;

/** As a screen reader says it of what has the focus. */
const focusedName = (page: Page) =>
  page.evaluate(() => {
    const element = document.activeElement as HTMLElement;
    // An empty name stands for no focus at all. An `aria-label` wins over the text, as it does in
    // a screen reader. Private-use characters, with which icon fonts draw their pictures, are
    // dropped, so that an icon before a label doesn't spoil a pattern like /^Done/.
    return element === document.body
      ? ''
      : (element.ariaLabel ?? element.textContent.replace(/\p{Co}/gu, ''));
  });

/** Goes from stop to stop until one has that name. */
async function reach(page: Page, name: RegExp, key = 'Tab') {
  const passed: string[] = [];
  await expect(async () => {
    // Emptied for each attempt, so that the error tells of the last round and not of screens that
    // have gone since.
    passed.length = 0;
    for (let stop = 0; stop < STOPS; stop++) {
      // The name is tested before the key is pressed, so nothing is pressed if the focus is
      // already there. After 60 stops the attempt fails, and `toPass` tries again from the current
      // stop, which gives a slow screen time to appear.
      const reached = await focusedName(page);
      if (name.test(reached)) return;
      passed.push(reached);
      await page.keyboard.press(key);
    }
    throw new Error(`No way to ${name}, but to ${[...new Set(passed)].join(' | ')}`);
  }).toPass({ timeout: 20_000 });
}

async function press(page: Page, name: RegExp, key = 'Enter') {
  // `key` is the one that activates; the way there is by Tab in any case.
  await reach(page, name);
  await page.keyboard.press(key);
}

async function addCard(page: Page) {
  await page.goto(
    '/screens/Editor?design=wedding-arch-portrait-sage&filled=true&skipGetStarted=true',
  );
  await expect(page).toHaveTitle('Personalise – Brightmoor');
  await press(page, /^12 . 06 . 2027/);
  await press(page, /^Font size 12/);
  // Reached but not pressed, because the arrow keys change the value in place: three steps from 12
  // make 15.
  await reach(page, /^Font size$/);
  for (let point = 0; point < 3; point++) await page.keyboard.press('ArrowRight');
  await expect(page.getByRole('button', { name: 'Font size 15' })).toBeVisible();
  await press(page, /^Edit$/);
  const input = page.getByTestId('card_editor.edit_text_modal.text_input');
  await expect(input).toBeFocused();
  // Selects the old text, so that the typing replaces it instead of adding to it.
  await page.keyboard.press('ControlOrMeta+a');
  await page.keyboard.type('In June');
  await press(page, /^Done/);
  // Back where it was left.
  await expect.poll(() => focusedName(page)).toBe('Edit');
  await press(page, /^Done/);
  // The focus returns to the text on the card, which by now goes by its new words.
  await expect.poll(() => focusedName(page)).toBe('In June');
  await press(page, /^Add text/);
  await expect(input).toBeFocused();
  await page.keyboard.type('With love');
  await press(page, /^Done/);
  await expect.poll(() => focusedName(page)).toBe('With love');
  await press(page, /^Done/);
  await press(page, /^Photo 1/);
  await press(page, /^Cancel/);
  await expect.poll(() => focusedName(page)).toBe('Photo 1');
  await press(page, /^Foil/, 'Space');
  await press(page, /^Gold foil/, 'Space');
  await expect(page.getByRole('radio', { name: 'Gold foil' })).toBeChecked();
  await press(page, /^Done/);
  await press(page, /^Next/);
  await press(page, /^Lined envelope/, 'Space');
  await press(page, /^Next/);
  await expect(page.getByRole('button', { name: 'Lined envelope' })).toBeVisible();
}

async function addBook(page: Page) {
  const pictureOf = (place: number) =>
    page.getByTestId(`photobook.page.${place}`).locator('img').first().getAttribute('src');
  await page.goto('/screens/ViewPhotobook?book=80&photos=30');
  await press(page, /^Close/);
  await reach(page, /^Move page 1$/);
  // The places run one ahead of the names: the picture of page 1 is read at place 2, and after two
  // moves, as page 3, it is expected at place 4.
  const first = await pictureOf(2);
  await page.keyboard.press('ArrowRight');
  // The focus goes along with the page.
  await expect.poll(() => focusedName(page)).toBe('Move page 2');
  await page.keyboard.press('ArrowDown');
  await expect.poll(() => focusedName(page)).toBe('Move page 3');
  await expect.poll(() => pictureOf(4)).toBe(first);
  // Going backwards passes the stops before the moved page instead of those of the pages after it.
  await reach(page, /^Add to basket/i, 'Shift+Tab');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('button', { name: /^View:/ })).toHaveCount(4);
}

async function addPoster(page: Page) {
  await page.goto('/screens/ViewDesignFamily?family=art-lake-84-125&categoryId=2941');
  await press(page, /^Frames/);
  await press(page, /^Frame: Black/, 'Space');
  await press(page, /^Confirm/);
  await press(page, /^Add to basket/i);
  await expect(page.getByRole('button', { name: /^Frame: Black/ })).toBeVisible();
}

test('a card, a book whose pages change places and a framed poster are ordered by keyboard alone', async ({
  page,
  world,
}) => {
  // Every sheet is closed by key, too.
  await page.removeLocatorHandler(closeProposals(page));
  await world.start('ready-to-order');
  const flights = await watchFlights(page);
  await logIn(page);
  await addCard(page);
  await addBook(page);
  await addPoster(page);

  await press(page, /^Checkout/);
  // Without this wait, the search for "Close" could start among the basket's controls before the
  // dialog has opened.
  await page.getByRole('dialog', { name: 'Before you go' }).waitFor();
  await press(page, /^Close/);
  await press(page, /^Standard/, 'Space');
  await expect(page.getByTestId('common.place_order_enabled')).toBeVisible();
  await press(page, /^Place order/);
  await expect(page.getByText('Thank you!')).toBeVisible();
  await expect(page).toHaveTitle('Thank you! – Brightmoor');
  await expect.poll(() => focusedName(page)).toBe('Thank you!');
  // Exactly one charge: a key press that ordered twice would show here and not on the screen.
  expect(await world.asked('/api/payment/credit-card/v2/charge-stored-card')).toHaveLength(1);
  // The list was made before the login, so whatever is put in it on the way fails the test here.
  expect(flights).toEqual([]);
});

test('whoever typed a wrong password goes on where they were, and Enter in the last field opens an account', async ({
  page,
  world,
}) => {
  await world.start('customer');
  await page.goto('/screens/Login');
  await page.getByTestId('login.enter_email').fill('anna@example.com');
  // Enter leads from the address to the password. The next text is typed to whatever has the
  // focus, so it would end up in the wrong field otherwise.
  await page.keyboard.press('Enter');
  await page.keyboard.type('wrong');
  await page.keyboard.press('Enter');
  await expect(page.getByTestId('login.form_error')).toBeVisible();
  await expect(page.getByTestId('login.enter_password')).toBeFocused();
  // Begun before the press, or a quick answer would be missed. The error of the first attempt is
  // still on the screen, so its visibility alone wouldn't prove that a second refusal came.
  const refusal = page.waitForResponse(/\/login$/);
  await press(page, /^Log in$/i);
  await refusal;
  await expect(page.getByTestId('login.form_error')).toBeVisible();
  // This time the form was sent from the button, so the focus stays there and doesn't jump to the
  // password.
  await expect.poll(() => focusedName(page)).toMatch(/^Log in$/i);

  await press(page, /^Create/);
  await page.getByTestId('create_account.first_name').focus();
  // Enter goes on to the next field, and in the fifth it sends the form. The last two texts
  // differ, so the first attempt must be refused at the repeated password.
  for (const text of ['Bo', 'Claes', 'bo@example.com', 'holiday8', 'holiday9']) {
    await page.keyboard.type(text);
    await page.keyboard.press('Enter');
  }
  const last = page.getByTestId('create_account.repeat_password');
  await expect(last).toHaveAttribute('aria-invalid', 'true');
  await expect(last).toBeFocused();
  await last.fill('holiday8');
  await page.keyboard.press('Enter');
  await expect(page.getByTestId('create_account.repeat_password')).toBeHidden();
});

test('a product opened by keyboard begins above its options', async ({ page }) => {
  await page.goto('/screens/SelectDesignFamily?categoryId=621');
  await page.getByTestId('id.0.thumbnail').focus();
  await page.keyboard.press('Enter');
  const start = page.getByRole('region', { name: 'Wedding' });
  await expect(start).toBeFocused();
  await expect(start.getByRole('button', { name: /^Format/ })).toBeVisible();
  // The focus was on the region itself, so the next stop is the Back button and no option has been
  // skipped.
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Back' })).toBeFocused();
});
