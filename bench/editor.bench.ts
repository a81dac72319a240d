import type { Page } from '@playwright/test';
import { openApp } from './openApp';

const ROUNDS = 5;
const DESIGN = '/api/design/v1/get';

/** From the arrival of the design until the first page has its frames, and its texts can be read. */
async function openCalendar(page: Page) {
  await page.addInitScript(() => {
    const isThere = () => {
      const text = document.querySelector<HTMLImageElement>('[data-testid="text.input.0"] img');
      return !!text?.naturalWidth && !!document.querySelector('[data-testid="photo.input.0"]');
    };
    requestAnimationFrame(function look(time) {
      if (isThere()) Object.assign(window, { shownAt: time });
      else requestAnimationFrame(look);
    });
  });
  await page.goto('/screens/Editor?publicDesignId=calendar-lora-landscape-stone');
  await page.waitForFunction(() => 'shownAt' in window);
  return page.evaluate((path) => {
    const answers = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const design = answers.findLast(({ name }) => name.includes(path));
    if (!design) throw new Error('The design was not asked for');
    return (window as unknown as { shownAt: number }).shownAt - design.responseEnd;
  }, DESIGN);
}

/** How long a customer looks at an empty editor. */
export async function bench() {
  const app = await openApp('journeyServer');
  const times: number[] = [];
  try {
    for (let round = 0; round < ROUNDS; round++) {
      const context = await app.newCustomer();
      times.push(await openCalendar(await context.newPage()));
      await context.close();
    }
  } finally {
    await app.close();
  }
  // The machine does other work besides.
  const value = Math.min(...times);
  return [{ name: 'a wall calendar after its design arrived', value, unit: 'ms', limit: 500 }];
}
