/*
 * Plays one journey for two kinds of design, a card and a photo book, which differ only in the
 * object of functions that the test is given. A first text is written on one page, which is then
 * closed, and a second browser context opens the draft until that text has arrived. Then both
 * devices write to the same draft at the same time and leave it. In the end each device has to
 * list two drafts, both with the first text and each with one of the later two.
 */
import type { Page } from '@playwright/test';
import { logIn } from './logIn';
import { expect, test } from './world';

test.use({ locale: 'en-GB' });

/**
 * Of several visible buttons with exactly this name the last in document order is tapped; without
 * `last()` Playwright refuses to act on more than one match.
 */
const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).last().tap();

const card = {
  startsWith: 'customer-with-designs',
  // Nothing to make: the starting state has to bring a draft whose tile matches below.
  async make(_page: Page) {},
  tile: /^Golden hour/,
  canWrite: (page: Page) => page.getByTestId('editor.add_text'),
  written: (page: Page, text: string) => page.getByTestId('editor.page').getByLabel(text),
  async write(page: Page, text: string) {
    await page.getByTestId('editor.add_text').tap();
    await page.getByTestId('card_editor.edit_text_modal.text_input').fill(text);
    await page.getByTestId('card_editor.edit_text_modal_apply').tap();
    await page.getByTestId('card_editor.edit_text_apply').tap();
  },
  leave: (page: Page) => press(page, 'Back'),
};

const book: typeof card = {
  startsWith: 'customer',
  async make(page) {
    // The wait begins before the page is opened, since an answer that came before the listening
    // would be missed.
    const added = page.waitForResponse(/customer\/design\/v\d\/add/);
    await page.goto('/screens/ViewPhotobook?book=80&photos=80');
    await press(page, 'Close');
    await added;
  },
  tile: /^Our year/,
  canWrite: (page) => page.getByRole('button', { name: 'Page 1', exact: true }),
  written: (page, text) => page.getByTestId('photobook.grid').getByLabel(text),
  /** Below the first photo that has no words yet. */
  async write(page, text) {
    // The first text goes to page 1 and both later ones to page 2, so that the two devices change
    // the same page.
    await press(page, text === 'See you in June' ? 'Page 1' : 'Page 2');
    await press(page, 'Edit text');
    // These keys go to whatever has the focus, so the text field must have it by now.
    await page.keyboard.type(text);
    await page.getByTestId('card_editor.edit_text_modal_apply').tap();
    await press(page, 'Back');
  },
  async leave(page) {
    await page.getByTestId('view_book.exit').tap();
    await press(page, 'Exit');
  },
};

for (const [name, kind] of Object.entries({ 'a card': card, 'a book of eighty photos': book })) {
  const { written } = kind;
  const tiles = (page: Page) => page.getByRole('button', { name: kind.tile });
  async function open(page: Page, at = 0) {
    await page.goto('/screens/Drafts');
    await tiles(page).nth(at).tap();
    await expect(kind.canWrite(page)).toBeVisible();
  }
  async function write(page: Page, text: string) {
    await kind.write(page, text);
    await expect(written(page, text)).toBeVisible();
  }

  test(`${name} is found on the next phone as it was left, and twice where two phones changed it at once`, async ({
    browser,
    context,
    page: phone,
    world,
  }) => {
    await world.start(kind.startsWith);
    await logIn(phone);
    await kind.make(phone);
    const closed = await context.newPage();
    await open(closed);
    await write(closed, 'See you in June');
    // The page is closed without `leave`, so whatever was written has to be kept within this
    // second.
    await closed.waitForTimeout(1000);
    await closed.close();

    const other = await browser.newContext({
      baseURL: new URL(phone.url()).origin,
      viewport: { width: 390, height: 844 },
      hasTouch: true,
      locale: 'en-GB',
    });
    // The new context shares no storage with the first, only these cookies.
    await other.addCookies(await context.cookies());
    const tablet = await other.newPage();
    // What a device explains when a book is opened there for the first time.
    const hint = tablet.getByText(/^Move the photos/);
    await tablet.addLocatorHandler(hint, () => press(tablet, 'Close'));
    await logIn(tablet);
    await phone.goto('/screens/Drafts');
    // The draft is opened anew at each attempt until it comes with the text.
    await expect(async () => {
      await open(tablet);
      await expect(written(tablet, 'See you in June')).toBeVisible({ timeout: 10_000 });
    }).toPass();

    await open(phone);
    await Promise.all([write(phone, 'Love, Anna'), write(tablet, 'Love, Ben')]);
    for (const device of [phone, tablet]) await kind.leave(device);
    for (const device of [phone, tablet]) {
      await expect(async () => {
        await device.goto('/screens/Drafts');
        await expect(tiles(device)).toHaveCount(2, { timeout: 10_000 });
      }).toPass();
      const found = [];
      for (const at of [0, 1]) {
        await open(device, at);
        await expect(written(device, 'See you in June')).toBeVisible();
        const [anna, ben] = ['Love, Anna', 'Love, Ben'].map((text) => written(device, text));
        // A draft with both texts fails here too, as two matches break Playwright's strict mode.
        await expect(anna!.or(ben!)).toBeVisible();
        found.push((await anna!.count()) > 0 ? 'Anna' : 'Ben');
      }
      // Sorted, because either draft may come first; twice 'Anna' would mean that Ben's change was
      // lost.
      expect(found.sort()).toEqual(['Anna', 'Ben']);
    }
    await other.close();
  });
}
