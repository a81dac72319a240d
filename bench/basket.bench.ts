/*
 * Measures the time from a click on the basket tab until names and prices stand there. Each round
 * has a fresh customer and a world of its own, and bestOf makes one value of the rounds.
 */
import { bestOf } from './bestOf';
import { openApp } from './openApp';

const ROUNDS = 10;

/** 30 designs in the basket: what they are called and cost stands there without asking the shop. */
export async function bench() {
  const app = await openApp('journeyServer');
  const limit = 300;
  try {
    let round = 0;
    const value = await bestOf(ROUNDS, limit, async () => {
      const context = await app.newCustomer();
      const page = await context.newPage();
      const data = { name: `basket-${round++}`, from: 'guest-with-30-designs' };
      await context.request.post('/testing/worlds', { data });
      await page.goto('/');
      await page.getByTestId('intro.skip').tap();
      await page.getByText('30', { exact: true }).waitFor();
      await page.waitForTimeout(3000);
      // Only now, after the start has settled, are the answers made late; a basket that waited for
      // one would show it in the time.
      const late = { path: '/api/*', late: 5000, times: 100 };
      await context.request.post('/testing/switches', { data: late });
      // The clock runs inside the page, so the way between the bench and the browser isn't
      // counted.
      const time = await page.evaluate(async () => {
        const find = (id: string) => document.querySelector(`[data-testid^="${id}"]`);
        const start = performance.now();
        (find('BasketTab') as HTMLElement).click();
        const isThere = () =>
          [0, 1, 2].every((index) => find(`basket.item.${index}.price`)?.textContent) &&
          find('basket.item.0.title')?.textContent;
        while (!isThere()) await new Promise(requestAnimationFrame);
        // What was drawn is seen with the next frame.
        await new Promise(requestAnimationFrame);
        return performance.now() - start;
      });
      // Otherwise pages of earlier rounds would run alongside the later ones.
      await context.close();
      return time;
    });
    return [{ name: 'basket of 30 designs: names and prices stand', value, unit: 'ms', limit }];
  } finally {
    await app.close();
  }
}
