import { expectAsPrinted } from './placement';
import { expect, test } from './world';

/** One product of each kind: what a page is made of differs between them. */
const EDITED = [
  'wedding-wreath-portrait-sage',
  'birth-arch-portrait-honey',
  'canvas-premium-20x20',
  'frame-natural-20x20',
];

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
