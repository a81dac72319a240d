/*
 * Compares pages as the app draws them with what the shop draws for the same design and page
 * number. It opens a screen by its address, brings the wanted page into view, lets it come to rest
 * and hands it to expectAsPrinted. The tables of designs become one test per entry, so a failure
 * names its design.
 */
import { atRest } from './hand';
import { expectAsPrinted } from './placement';
import { expect, test } from './world';

/** One product of each kind: what a page is made of differs between them. */
const EDITED = ['wedding-wreath-portrait-sage', 'birth-arch-portrait-honey', 'frame-natural-20x20'];

for (const design of EDITED) {
  test(`the editor shows ${design} as the shop draws it`, async ({ page }) => {
    await page.goto(`/screens/Editor?design=${design}&filled=true`);
    await expectAsPrinted(page.locator('#designEditorPage').first(), design, 0);
  });
}

/** Products that are looked at page by page. */
const PREVIEWED: [design: string, page: number][] = [
  ['wedding-arch-portrait-sage', 1],
  ['thanks-photo-landscape-stone', 0],
  ['notebook-coast-97-navy', 0],
  ['colouring-102-clay', 0],
  ['poster-gallery-125-stone', 0],
  ['calendar-lora-portrait-stone', 2],
  ['planner-stone', 1],
];

for (const [design, index] of PREVIEWED) {
  test(`the preview shows ${design} as the shop draws it`, async ({ page }) => {
    // Calendars and planners have a preview screen of their own; the other designs in the table,
    // the notebook among them, go through CardPreview.
    const screen = /^(calendar|planner)/.test(design) ? 'CalendarPreview' : 'CardPreview';
    await page.goto(`/screens/${screen}?design=${design}&filled=true`);
    const pages = page.locator('#previewPage');
    await expect(pages.first()).toBeVisible();
    // The index counts from 0, so page 2 takes two presses and page 0 none. Each press waits until
    // its page has arrived, or the next could be lost in the turning.
    for (let at = 0; at < index; at++) {
      await page.locator('#pagesContainer [tabindex]').first().press('ArrowRight');
      await expect(pages.nth(at + 1)).toBeInViewport();
    }
    // A function is passed, not a box, so that the position can be read afresh.
    await atRest(() => pages.nth(index).boundingBox());
    await expectAsPrinted(pages.nth(index), design, index);
  });
}

test('the preview hangs a birth poster as the shop draws it', async ({ page }) => {
  await page.goto('/screens/BirthPosterPreview?design=birth-poster-2-30-sage');
  await expectAsPrinted(page.locator('#previewPage'), 'birth-poster-2-30-sage', 0);
});

test('a mug shows on each of its sides what the shop prints there', async ({ page, world }) => {
  // Else the shop's own pictures are shown.
  await world.set('configuration', 'NEW_CUSTOMER_MUG_PREVIEW', false);
  await page.goto(
    '/screens/ReviewMug?design=photo-mug-mug11-wrap-around-20x9&filled=true&fromBasket=true',
  );
  // The three sides are three sheets of the same design, all compared with page 0. What differs is
  // the window, through which only a part of the sheet is seen.
  for (const [place, side] of ['HandleLeft', 'Middle', 'HandleRight'].entries()) {
    const window = page.getByTestId(`mug_side.${side}`);
    await expect(window).toBeInViewport({ ratio: 0.9 });
    const sheet = page.locator('#designEditorPage').nth(place);
    await atRest(() => sheet.boundingBox());
    await expectAsPrinted(sheet, 'photo-mug-mug11-wrap-around-20x9', 0, window);
    await page.locator('div[tabindex="0"]:has(#designEditorPage)').last().press('ArrowRight');
  }
});
