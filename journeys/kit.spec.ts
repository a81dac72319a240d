/*
 * Tries the dialogs, picker, toast, sheet and photo strip of the `/kit` page, which writes the
 * outcome of an action into one answer element. The first test is declared once per entry of
 * `ways`, by touch and by keyboard; the others look at focus, history and finger movements. It
 * takes `test` straight from Playwright and not from `./world`, so no `world` is at hand here. The
 * raw gestures come from `touch` and `pickUp`, which work on coordinates, so an element must have
 * come to rest before its box is measured.
 */
import { expect, type Locator, type Page, test } from '@playwright/test';
import { pickUp, touch } from './hand';

/**
 * Narrow enough that a page and a dialog both fit, so a button can be sought inside one dialog.
 */
type Within = Pick<Page | Locator, 'getByRole'>;

/**
 * `exact` is needed because names match by part otherwise, and "Alert" would also find "Alert with
 * text".
 */
const button = (within: Within, name: string) => within.getByRole('button', { name, exact: true });

/** A tap with a finger, or the keys that do the same. */
const ways: Record<string, (within: Within, name: string) => Promise<void>> = {
  touch: (within, name) => button(within, name).tap(),
  // `press` puts the focus on the button first, so this tests the key and not the way to the
  // button.
  keyboard: (within, name) => button(within, name).press('Enter'),
};

const answer = (page: Page) => page.getByTestId('kit-answer');

test.beforeEach(async ({ page }) => {
  await page.goto('/kit');
  await expect(page.getByRole('heading', { name: 'UI kit' })).toBeVisible();
});

for (const [way, press] of Object.entries(ways)) {
  test(`alerts, a modal, a picker, a toast and a pop-up, answered by ${way}`, async ({ page }) => {
    await press(page, 'Alert');
    await press(page.getByRole('dialog', { name: 'Remove this frame?' }), 'Remove');
    await expect(answer(page)).toHaveText('Alert: removed');
    // A dialog on its way out would still match the bare `getByRole('dialog')` of the next step,
    // so it must be gone first.
    await expect(page.getByRole('dialog')).toHaveCount(0);

    await press(page, 'Alert with text');
    await page.getByPlaceholder('Your code').fill('SUMMER25');
    await press(page.getByRole('dialog'), 'Apply');
    await expect(answer(page)).toHaveText('Alert: code SUMMER25');

    await press(page, 'Modal');
    await press(page.getByRole('dialog'), 'Show them');
    await expect(answer(page)).toHaveText('Modal: answered');
    await expect(page.getByRole('dialog')).toHaveCount(0);

    await press(page, 'Picker');
    if (way === 'touch') await page.getByRole('option', { name: 'Germany' }).tap();
    else {
      // Two rows down from the option chosen at the start lies Germany, the same one that the
      // finger taps directly.
      await page.getByRole('listbox').press('ArrowDown');
      await page.getByRole('listbox').press('ArrowDown');
    }
    await press(page.getByRole('dialog'), 'Confirm');
    await expect(answer(page)).toHaveText('Picker: DE');
    await expect(page.getByRole('dialog')).toHaveCount(0);

    await press(page, 'Toast');
    const toast = page.getByRole('status').filter({ hasText: 'added to your favourites' });
    await press(toast, 'Undo');
    await expect(answer(page)).toHaveText('Toast: undone');
    // The toast is still there after "Undo", and its closing is reported as an outcome of its own.
    await press(toast, 'Close');
    await expect(answer(page)).toHaveText('Toast: hidden');
    await expect(toast).toHaveCount(0);

    await press(page, 'Pop-up');
    const popUp = page.getByRole('dialog', { name: 'Plus is on sale' });
    await press(popUp, 'Close');
    await expect(popUp).toHaveCount(0);
  });
}

test('a dialog keeps the focus, and Escape or a tap beside it leaves', async ({ page }) => {
  await button(page, 'Alert').press('Enter');
  const dialog = page.getByRole('dialog');
  for (let tab = 0; tab < 4; tab++) {
    await page.keyboard.press('Tab');
    // If the focus slipped out to the page behind, nothing inside the dialog would match.
    await expect(dialog.locator(':focus')).toHaveCount(1);
  }
  await page.keyboard.press('Escape');
  await expect(answer(page)).toHaveText('Alert: kept');
  await expect(button(page, 'Alert')).toBeFocused();
  // And it can be found again.
  await page.keyboard.press('Tab');
  await page.keyboard.press('Shift+Tab');
  await expect(button(page, 'Alert')).toBeFocused();

  await button(page, 'Alert with text').press('Enter');
  await expect(dialog.getByRole('textbox')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(button(page, 'Alert with text')).toBeFocused();

  // The clock must be installed before it can be paused, and it only goes forward, hence the
  // second added to the present time. While it stands still, the second tap comes no later than
  // the first for the page, however slow the test runs.
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 1000);
  await button(page, 'Modal').tap();
  await expect(dialog).toBeVisible();
  // The second tap of a double tap comes at once, and isn't meant for the dialog.
  await page.touchscreen.tap(195, 60);
  await page.clock.resume();
  await dialog.getByText('Three pages still have no photo.').tap();
  await expect(button(dialog, 'Show them')).toBeVisible();
  // The same point as before, but with the clock running it counts as a tap beside the dialog and
  // closes it.
  await page.touchscreen.tap(195, 60);
  await expect(answer(page)).toHaveText('Modal: closed');
  await expect(dialog).toHaveCount(0);
});

test('"back" leaves what is open above the page, and not the page', async ({ page }) => {
  for (const name of ['Modal', 'Picker', 'Actions', 'Options']) {
    await button(page, name).tap();
    await expect(page.getByRole('dialog')).toBeVisible();
    // Each dialog has to use up one step of the history. If it took none, this would leave the
    // page and the heading below would be missing.
    await page.goBack();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  }
  await expect(page.getByRole('heading', { name: 'UI kit' })).toBeVisible();
});

test('what is typed while a list slides away stays in its field', async ({ page }) => {
  // The page gets a field of its own for this test, 200 by 40 pixels in the top corner, above the
  // rest. The tap at 100, 20 hits its middle.
  await page.evaluate(() => {
    const field = document.createElement('input');
    field.style.cssText = 'position: absolute; top: 0; width: 200px; height: 40px; z-index: 1';
    document.getElementById('root')!.append(field);
  });
  await button(page, 'Picker').tap();
  await button(page, 'Confirm').tap();
  // A tap by coordinates doesn't wait for things to come to rest, as a locator's tap would, so it
  // falls while the list is still leaving.
  await page.touchscreen.tap(100, 20);
  // Ten characters 50 ms apart take about half a second, so a focus that is handed back late would
  // lose some of them.
  await page.keyboard.type('Our summer', { delay: 50 });
  await expect(page.locator('input')).toHaveValue('Our summer');
});

test('a sheet follows the finger at its grip, and its list still scrolls', async ({ page }) => {
  await button(page, 'Options').tap();
  const sheet = page.getByRole('dialog', { name: 'Size' });
  const title = sheet.getByRole('heading', { name: 'Size' });
  // Open, and past the second of two taps.
  await title.tap({ trial: true });
  const { x, y } = (await title.boundingBox())!;

  // A sideways drag of 240 pixels below the title has to scroll the list and leave the sheet open.
  let finger = await touch(page, { x: 300, y: y + 70 });
  await finger.moveTo({ x: 60, y: y + 70 });
  await finger.lift();
  await expect(button(sheet, '30x40')).toBeInViewport();

  finger = await touch(page, { x, y });
  await finger.moveTo({ x, y: y + 20 });
  // The pause takes the speed out of the movement, so that 20 pixels count as a short drag and not
  // as a flick. The sheet stays; the 120 pixels further down close it.
  await page.waitForTimeout(100);
  await finger.lift();
  await expect(sheet).toBeVisible();

  finger = await touch(page, { x, y });
  await finger.moveTo({ x, y: y + 120 });
  await finger.lift();
  await expect(sheet).toHaveCount(0);
  await expect(answer(page)).toHaveText('Options: A4');
});

test('a finger turns the wheel, and so does the mouse', async ({ page }) => {
  await button(page, 'Picker').tap();
  const wheel = page.getByRole('listbox');
  const chosen = wheel.getByRole('option', { selected: true });
  await expect(chosen).toHaveText('Sweden');
  // A trial tap does all the waiting of a real one without tapping, so the wheel has stopped
  // moving when its box is measured.
  await button(page, 'Confirm').tap({ trial: true });
  const { x, y, height } = (await wheel.boundingBox())!;
  const middle = { x: x + 100, y: y + height / 2 };

  const finger = await touch(page, middle);
  // A row is 44 pixels high, so 88 turn the wheel by two, from Sweden to Germany. The mouse then
  // adds one more row, to France.
  await finger.moveTo({ ...middle, y: middle.y - 88 });
  await page.waitForTimeout(100);
  await finger.lift();
  await expect(chosen).toHaveText('Germany');

  await page.mouse.move(middle.x, middle.y);
  await page.mouse.wheel(0, 44);
  await expect(chosen).toHaveText('France');
  await button(page, 'Confirm').tap();
  await expect(answer(page)).toHaveText('Picker: FR');
});

test('a strip of photos scrolls, and a drop finds its target after scrolling', async ({ page }) => {
  const strip = page.getByTestId('kit-photos');
  const pages = page.getByTestId('kit-pages');
  await pages.scrollIntoViewIfNeeded();
  const first = (await page.getByText('Photo 3', { exact: true }).boundingBox())!;
  const start = { x: first.x + 10, y: first.y + 5 };

  let finger = await touch(page, start);
  await finger.moveTo({ ...start, x: start.x - 120 });
  await page.waitForTimeout(100);
  await finger.lift();
  await expect.poll(() => strip.evaluate(({ scrollLeft }) => scrollLeft)).toBeGreaterThan(80);

  const target = (await page.getByText('Page 2', { exact: true }).boundingBox())!;
  // The same point now lies over another photo, since the strip has scrolled. That is why the last
  // check names the page and leaves the photo open.
  finger = await pickUp(page, start);
  await finger.moveTo(target);
  // The row moves by two pages of 88 pixels under a resting finger, so Page 4 lies where Page 2
  // was measured. A target remembered from before the scrolling would give the wrong page.
  await pages.evaluate((row) => row.scrollBy(2 * 88, 0));
  await finger.lift();
  await expect(page.getByTestId('kit-drop')).toHaveText(/ on Page 4$/);
});
