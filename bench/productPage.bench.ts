/*
 * Times the way from a tapped design card to its product page, for two grids of cards. For each
 * grid it opens the list once, then goes to and fro: one card is opened, the time taken, and the
 * browser goes back for the next card. `bestOf` repeats that and gives the reported value.
 */
import type { Page } from '@playwright/test';
import { bestOf } from './bestOf';
import { openApp } from './openApp';

const OPENINGS = 6;

interface Grid {
  address: string;
  /** Test id of the card at this place. */
  card: (index: number) => string;
}

const GRIDS: Record<string, Grid> = {
  'studio card': {
    address: '/screens/SelectStudioAbstractDesignFamily?categoryId=2950',
    card: (index) => `studio_design.${index}`,
  },
  'wedding card': {
    address: '/screens/SelectDesignFamily?categoryId=621',
    card: (index) => `id.${index}.thumbnail`,
  },
};

/** Taps a card and waits, in the page itself, until the product has a picture and a price. */
const openCard = (page: Page, testId: string) =>
  page.evaluate(async (id) => {
    const card = document.querySelector(`[data-testid="${id}"]`) as HTMLElement;
    const start = performance.now();
    card.click();
    // A price alone isn't enough: one picture must have loaded as well. `complete` is also true of
    // a picture that failed, but then `naturalWidth` is 0.
    const isThere = () => {
      const price = document.querySelector(
        '[data-testid="view_design_family.price"], [data-testid^="view_design_family.subtotal"]',
      );
      const place = document.querySelector('[data-testid="view_design_family.pictures"]');
      const pictures = [...(place?.querySelectorAll('img') ?? [])];
      return price && pictures.some(({ complete, naturalWidth }) => complete && naturalWidth > 0);
    };
    // Looks once a frame, so the time is no finer than that.
    while (!isThere()) await new Promise(requestAnimationFrame);
    return performance.now() - start;
  }, testId);

export async function bench() {
  const app = await openApp('journeyServer');
  try {
    const context = await app.newCustomer();
    const rows = [];
    for (const [name, { address, card }] of Object.entries(GRIDS)) {
      const page = await context.newPage();
      await page.goto(address);
      await page.getByTestId(card(0)).waitFor();
      // Prices come with the grid.
      await page.waitForTimeout(2000);
      // Moves on with each opening, so that no card is opened twice on this page and nothing kept
      // from an earlier visit shortens the time.
      let index = 0;
      const openNext = async () => {
        const time = await openCard(page, card(index));
        await page.waitForTimeout(1500);
        await page.goBack();
        index++;
        await page.getByTestId(card(index)).waitFor();
        return time;
      };
      // The first one loads the script.
      await openNext();
      rows.push({
        name: `${name} to its page with picture and price`,
        value: await bestOf(OPENINGS, 500, openNext),
        unit: 'ms',
        limit: 500,
      });
      await page.close();
    }
    return rows;
  } finally {
    await app.close();
  }
}
