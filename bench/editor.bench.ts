import type { Page } from '@playwright/test';
import { bestOf } from './bestOf';
import { openApp } from './openApp';

const ROUNDS = 5;
const DESIGN = '/api/design/v1/get';

// In the page.
declare const shownAt: number;
declare const seen: { openedIn?: number };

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
    return shownAt - design.responseEnd;
  }, DESIGN);
}

/** From the end of the tap until the tray's layouts are drawn, for the first time on this page. */
async function openTray(page: Page) {
  await page.goto('/screens/Editor?publicDesignId=canvas-slim-60x40&skipGetStarted=true');
  const tab = page.getByRole('tab', { name: 'Layouts' });
  await tab.waitFor();
  await page.waitForLoadState('networkidle');
  await page.evaluate(() => {
    const seen: { openedIn?: number } = {};
    Object.assign(window, { seen });
    document.addEventListener(
      'touchend',
      ({ timeStamp }) => {
        requestAnimationFrame(function look() {
          if (!document.querySelector('[data-testid^="editor_tray_layout"]')) {
            requestAnimationFrame(look);
            return;
          }
          // The frame in which it stands is on the screen when the next one begins.
          requestAnimationFrame(() => {
            seen.openedIn = performance.now() - timeStamp;
          });
        });
      },
      { capture: true, once: true },
    );
  });
  await tab.tap();
  const time = await page.waitForFunction(() => seen.openedIn);
  return (await time.jsonValue()) as number;
}

/** How long a customer looks at an empty editor, and waits for a tray. */
export async function bench() {
  const app = await openApp('journeyServer');
  const row = async (name: string, limit: number, measure: (page: Page) => Promise<number>) => {
    const value = await bestOf(ROUNDS, limit, async () => {
      const context = await app.newCustomer();
      const time = await measure(await context.newPage());
      await context.close();
      return time;
    });
    return { name, value, unit: 'ms', limit };
  };
  try {
    return [
      await row('a wall calendar after its design arrived', 500, openCalendar),
      await row('a tray after the tap', 100, openTray),
    ];
  } finally {
    await app.close();
  }
}
