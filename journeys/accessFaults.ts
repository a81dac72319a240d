import { AxeBuilder } from '@axe-core/playwright';
import type { Page } from '@playwright/test';
import { isCode } from '../phone/isCode.ts';

/**
 * The shop's own colours that have less contrast than they should, as text or behind it. They are
 * the brand's, or those of another company's sign; whatever else is hard to read is a fault.
 */
const FIXED_COLOURS = [
  '#fc5f5d',
  '#ec344d',
  '#ffb359',
  '#65b0ea',
  '#5991da',
  '#2aaf63',
  '#1373c9',
  '#017e87',
  '#7db0de',
  '#828282',
  '#898989',
  '#8a8a8a',
  '#939393',
  '#999999',
  '#c2c2c2',
  '#ec695f',
  '#4285f4',
  '#1877f2',
];

interface Contrast {
  fgColor: string;
  bgColor: string;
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
  const faults = violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ id, nodes }) =>
      nodes
        .filter(({ any }) => {
          const { fgColor, bgColor } = (any[0]?.data ?? {}) as Partial<Contrast>;
          return !FIXED_COLOURS.some((colour) => colour === fgColor || colour === bgColor);
        })
        .map(
          ({ html }) => `${id}: ${html.replace(/ (class|style|dir)="[^"]*"/g, '').slice(0, 200)}`,
        ),
    );
  return [...faults, ...(await codesHeard(page))];
}
