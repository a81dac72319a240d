import type { Page } from '@playwright/test';
import { openApp } from './openApp';

const OPENINGS = 6;

/** Taps a card and waits, in the page itself, until the product has a picture and a price. */
const openCard = (page: Page, index: number) =>
  page.evaluate(async (index) => {
    const card = document.querySelector(`[data-testid="studio_design.${index}"]`) as HTMLElement;
    const start = performance.now();
    card.click();
    const isThere = () => {
      const price = document.querySelector('[data-testid="view_design_family.price"]');
      const place = document.querySelector('[data-testid="view_design_family.pictures"]');
      const pictures = [...(place?.querySelectorAll('img') ?? [])];
      return price && pictures.some(({ complete, naturalWidth }) => complete && naturalWidth > 0);
    };
    while (!isThere()) await new Promise(requestAnimationFrame);
    return performance.now() - start;
  }, index);

/** The best opening counts: the machine does other work besides. The first one loads the script. */
export async function bench() {
  const app = await openApp('journeyServer');
  try {
    const context = await app.newCustomer();
    const page = await context.newPage();
    await page.goto('/screens/SelectStudioAbstractDesignFamily?categoryId=2950');
    await page.getByTestId('studio_design.0').waitFor();
    const times: number[] = [];
    for (let index = 0; index < OPENINGS; index++) {
      times.push(await openCard(page, index));
      await page.waitForTimeout(1500);
      await page.goBack();
      await page.getByTestId(`studio_design.${index + 1}`).waitFor();
    }
    return [
      {
        name: 'studio card to its page with picture and price',
        value: Math.min(...times.slice(1)),
        unit: 'ms',
        limit: 500,
      },
    ];
  } finally {
    await app.close();
  }
}
