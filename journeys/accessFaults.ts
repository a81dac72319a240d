import { AxeBuilder } from '@axe-core/playwright';
import type { Page } from '@playwright/test';
import { isCode } from '../phone/isCode.ts';

/** Colours of the brand that stay below the needed contrast, as text or behind it, and why. */
const EXEMPT: Record<string, string> = {
  '#8a8a8a': 'The tab bar has no room for larger names, and each tab has an icon.',
  '#898989': 'Labels have to fit inside their fields.',
  '#ec344d': 'Reduced prices in tiles have to fit beside the usual ones.',
  '#828282': 'Artists and usual prices in the tiles of the studio.',
  '#1373c9': 'Sale tags have to fit into the tiles on home.',
  '#5991da': 'The hint in the book editor would cover the caption it points at.',
  '#7db0de': 'The heading of a product line is white on its colour; it is as large as it can be.',
  '#ec695f': '“Edit Cover” has to fit beside its icon.',
  '#939393': '“Hide used photos” has to fit above the photos of the editor.',
};

interface Contrast {
  fgColor: string;
  bgColor: string;
  contrastRatio: number;
  /** "14pt (18.7px)" */
  fontSize: string;
}

/** From 18.66 px on, bold text needs less contrast. axe doesn't know a bold typeface by its name. */
async function isReadable(page: Page, selector: string, contrast: Contrast) {
  const { fgColor, bgColor, contrastRatio, fontSize } = contrast;
  if (fgColor in EXEMPT || bgColor in EXEMPT) return true;
  const { isBold, isFading } = await page.evaluate((found) => {
    const text = document.querySelector(found);
    const fading = document.getAnimations().map(({ effect }) => (effect as KeyframeEffect).target);
    return {
      isBold: !!text && /Bold/.test(getComputedStyle(text).fontFamily),
      isFading: !text || fading.some((each) => each?.contains(text)),
    };
  }, selector);
  const isLarge = isBold && Number(/([\d.]+)px/.exec(fontSize)?.[1]) > 18.66;
  return isFading || (isLarge && contrastRatio >= 3);
}

/** What a screen reader would say of the shown page that is no word of any language. */
export async function codesHeard(page: Page) {
  const heard = (await page.locator('body').ariaSnapshot()).split('\n');
  // Lines that begin with a slash aren't said, such as where a link leads.
  return heard
    .filter((line) => !/^\s*- \//.test(line) && isCode(line))
    .map((line) => `no words: ${line.trim()}`);
}

/** What keeps people from using the shown page by ear, by keyboard or with weak eyes. */
export async function accessFaults(page: Page, { atRest = true } = {}) {
  const { violations } = await new AxeBuilder({ page })
    // Without a page of its own for the results.
    .setLegacyMode()
    // What still fades in has colours of neither list.
    .disableRules(atRest ? [] : ['color-contrast'])
    .analyze();
  const faults: string[] = [];
  for (const { id, impact, nodes } of violations) {
    if (impact !== 'serious' && impact !== 'critical') continue;
    for (const { any, html, target } of nodes) {
      const isContrast = id === 'color-contrast';
      if (isContrast && (await isReadable(page, String(target[0]), any[0]?.data))) continue;
      faults.push(`${id}: ${html.replace(/ (class|style|dir)="[^"]*"/g, '').slice(0, 200)}`);
    }
  }
  const small = await page
    .locator('input:not([type="checkbox"], [type="radio"], [type="range"]), textarea')
    .evaluateAll((fields) =>
      fields
        .filter((field) => Number.parseFloat(getComputedStyle(field).fontSize) < 16)
        .map(({ ariaLabel }) => `Safari zooms in on this field: ${ariaLabel}`),
    );
  return [...faults, ...small, ...(await codesHeard(page))];
}
