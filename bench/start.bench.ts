import type { BrowserContext } from '@playwright/test';
import { openApp } from './openApp';

const ROUNDS = 3;
const MEGABYTE = 1_000_000;

/** Opens the page and tells when a part of its first screen was drawn, and what was loaded. */
async function start(context: BrowserContext, testId: string) {
  const page = await context.newPage();
  await page.addInitScript((id) => {
    const look = () => {
      if (document.querySelector(`[data-testid="${id}"]`)) performance.mark('first screen');
      else requestAnimationFrame(look);
    };
    look();
  }, testId);
  await page.goto('/');
  await page.getByTestId(testId).waitFor();
  // What comes right after the first screen belongs to the start, too.
  await page.waitForTimeout(2000);
  const result = await page.evaluate(() => ({
    time: performance.getEntriesByName('first screen')[0]!.startTime,
    script: (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ initiatorType, name }) => initiatorType === 'script' || name.endsWith('.js'))
      .reduce((sum, { decodedBodySize }) => sum + decodedBodySize, 0),
  }));
  return { page, ...result };
}

/** What a start costs newcomers and returning customers. The machine does other work besides. */
export async function bench() {
  const app = await openApp();
  const intro: number[] = [];
  const home: number[] = [];
  const script = { intro: [] as number[], home: [] as number[] };
  try {
    for (let round = 0; round < ROUNDS; round++) {
      const context = await app.newCustomer();
      const first = await start(context, 'intro.skip');
      await first.page.getByTestId('intro.skip').tap();
      await first.page.getByTestId('create.rows.0').waitFor();
      // That the intro was seen must be stored by the time the page closes.
      await first.page.waitForTimeout(500);
      await first.page.close();
      const second = await start(context, 'create.rows.0');
      intro.push(first.time);
      home.push(second.time);
      script.intro.push(first.script);
      script.home.push(second.script);
      await context.close();
    }
  } finally {
    await app.close();
  }
  // One run in five loads the crash reporter 3 s later, to send its timings.
  const scriptSize = Math.max(Math.min(...script.intro), Math.min(...script.home));
  return [
    { name: 'first start to the intro', value: Math.min(...intro), unit: 'ms', limit: 1000 },
    { name: 'start to the home screen', value: Math.min(...home), unit: 'ms', limit: 1000 },
    { name: 'script of a start', value: scriptSize / MEGABYTE, unit: 'MB', limit: 3 },
  ];
}
