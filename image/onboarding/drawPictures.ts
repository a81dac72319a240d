/**
 * Draws the pictures of the intro from the pages in `scenes/`: `npx node image/onboarding/drawPictures.ts`.
 * The photos in them are the local shop's.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { chromium } from '@playwright/test';
import sharp from 'sharp';
import { findChromium } from '../../scripts/findChromium.ts';

const here = import.meta.dirname;
const photos = join(here, '../../shop/pictures/photos');
const typeface = join(
  here,
  '../../node_modules/@expo-google-fonts/figtree/700Bold/Figtree_700Bold.ttf',
);

const browser = await chromium.launch({ executablePath: findChromium() });
/**
 * Pictures come out at 1140 by 1140 pixels, three for each CSS pixel.
 */
const page = await browser.newPage({
  viewport: { width: 380, height: 380 },
  deviceScaleFactor: 3,
});
// Has to be in place before a scene is opened. Whatever folder a scene names before `photos/`,
// only the file name counts, and the photo is read from the shop's folder.
await page.route('**/photos/*', (route) =>
  route.fulfill({ path: join(photos, basename(route.request().url())) }),
);
for (const file of readdirSync(join(here, 'scenes'))) {
  if (!file.endsWith('.html')) continue;
  await page.goto(`file://${join(here, 'scenes', file)}`);
  const font = readFileSync(typeface).toString('base64');
  // Added anew for each scene, because opening a page discards the styles of the one before.
  await page.addStyleTag({
    content: `@font-face { font-family: Figtree; font-weight: 700; src: url(data:font/ttf;base64,${font}) }`,
  });
  // Otherwise the screenshot could show the text in a fallback typeface.
  await page.evaluate(() => document.fonts.ready);
  // Keeps the page's background transparent, which WebP then stores as alpha.
  const picture = await page.screenshot({ omitBackground: true });
  await sharp(picture)
    .webp({ quality: 82, alphaQuality: 90, effort: 6 })
    .toFile(join(here, file.replace('.html', '.webp')));
}
await browser.close();
