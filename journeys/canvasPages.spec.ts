import { findShift, readGrey } from './placement';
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
/** Pixels. */
const NEAR = 2;
const PARTS = 3;

for (const [design, index] of PAGES) {
  test(`page ${index + 1} of ${design} looks as the shop draws it`, async ({ page }) => {
    const preview = page.request.get(`/do/${design}/preview_page_spot_1-p${index + 1}-en-XX?w=700`);
    await page.goto(`/canvas?design=${design}&filled&page=${index}`);
    const sheet = page.locator('#designEditorPage');
    await expect(sheet).toBeVisible();
    const pictures = sheet.locator('img');
    await expect(pictures.first()).toBeVisible();
    // Texts are drawn at once and then replaced by their pictures.
    await page.waitForLoadState('networkidle');
    await page.evaluate(() =>
      Promise.all([...document.images].map((image) => image.decode().catch(() => {}))),
    );

    const clip = (await sheet.boundingBox())!;
    const [width, height] = [Math.round(clip.width), Math.round(clip.height)];
    const drawn = await readGrey(await page.screenshot({ clip }), width, height);
    const expected = await readGrey(await (await preview).body(), width, height);
    const part = { width: width / PARTS, height: height / PARTS };
    const shifts = Array.from({ length: PARTS * PARTS }, (_, at) => {
      const x = (at % PARTS) * part.width;
      return findShift(drawn, expected, { ...part, x, y: Math.floor(at / PARTS) * part.height });
    }).filter((shift) => shift !== undefined);
    expect(shifts.length).toBeGreaterThan(2);
    for (const { dx, dy } of shifts) {
      expect(Math.max(Math.abs(dx), Math.abs(dy))).toBeLessThanOrEqual(NEAR);
    }
  });
}
