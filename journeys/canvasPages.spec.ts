import { expectAsPrinted } from './placement';
import { expect, test } from './world';

/** One page of each kind of product: what a page is made of differs between them. */
const PAGES: [design: string, page: number][] = [
  ['wedding-wreath-portrait-sage', 0],
  ['birth-arch-portrait-honey', 0],
  ['thanks-photo-portrait-stone', 0],
  ['calendar-lora-portrait-stone', 1],
  ['planner-stone', 1],
  ['poster-gallery-125-stone', 0],
  ['notebook-coast-98-navy', 0],
  ['photobook-hard-20x20', 0],
  ['photobook-layflat-20x20', 1],
  ['canvas-premium-20x20', 0],
  ['frame-natural-20x20', 0],
  ['phone-case-compact-slim-8x15', 0],
];

for (const [design, index] of PAGES) {
  test(`page ${index + 1} of ${design} looks as the shop draws it`, async ({ page }) => {
    await page.goto(`/canvas?design=${design}&filled&page=${index}`);
    await expectAsPrinted(page.locator('#designEditorPage'), design, index);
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
/** Milliseconds until the next page lies still. */
const GLIDE = 500;

for (const [design, index] of PREVIEWED) {
  test(`the preview shows ${design} as the shop draws it`, async ({ page }) => {
    const screen = /^(calendar|planner)/.test(design) ? 'CalendarPreview' : 'CardPreview';
    await page.goto(`/screens/${screen}?design=${design}&filled=true`);
    const pages = page.locator('#previewPage');
    await expect(pages.first()).toBeVisible();
    for (let at = 0; at < index; at++) {
      await page.locator('#pagesContainer > [tabindex]').press('ArrowRight');
      await page.waitForTimeout(GLIDE);
    }
    await expectAsPrinted(pages.nth(index), design, index);
  });
}
