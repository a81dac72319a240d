import type { BrowserContext } from '@playwright/test';
import { repeats } from './bestOf';
import { openApp } from './openApp';
import { openFolder } from './openFolder';

const ROUNDS = repeats(3);
const MEGABYTE = 1_000_000;
/** A cheap phone, next to the machine that measures. */
const SLOWNESS = 4;
const SLOW_ROUNDS = 10;

/** Opens the page and tells when a part of its first screen was drawn, and what was loaded. */
async function start(context: BrowserContext, testId: string, slowness = 1, address = '/') {
  const page = await context.newPage();
  const devTools = await context.newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: slowness });
  await page.addInitScript((id) => {
    const look = () => {
      if (document.querySelector(`[data-testid="${id}"]`)) performance.mark('first screen');
      else requestAnimationFrame(look);
    };
    look();
  }, testId);
  await page.goto(address);
  await page.getByTestId(testId).waitFor();
  // What comes right after the first screen belongs to the start, too.
  await page.waitForTimeout(slowness > 1 ? 500 : 2000);
  const result = await page.evaluate(() => ({
    time: performance.getEntriesByName('first screen')[0]!.startTime,
    script: (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ initiatorType, name }) => initiatorType === 'script' || name.endsWith('.js'))
      .reduce((sum, { decodedBodySize }) => sum + decodedBodySize, 0),
  }));
  return { page, ...result };
}

/** A newcomer's start, and the next one of the same customer. */
async function startTwice(context: BrowserContext, slowness?: number) {
  const intro = await start(context, 'intro.skip', slowness);
  await intro.page.getByTestId('intro.skip').tap();
  await intro.page.getByTestId('create.rows.0').waitFor();
  // That the intro was seen must be stored by the time the page closes.
  await intro.page.waitForTimeout(500);
  await intro.page.close();
  return { intro, home: await start(context, 'create.rows.0', slowness) };
}

/**
 * How much longer a start takes on a slow phone than that of a bare app on the same packages: one tab,
 * and in it something with the test id "inc". `BARE_APP` names the folder of its web build.
 */
async function besideBareApp(app: Awaited<ReturnType<typeof openApp>>, folder: string) {
  const bareApp = await openFolder(folder);
  const times = { bare: [] as number[], intro: [] as number[], home: [] as number[] };
  try {
    for (let round = 0; round < SLOW_ROUNDS; round++) {
      const empty = await app.newCustomer();
      times.bare.push((await start(empty, 'inc', SLOWNESS, bareApp.address)).time);
      await empty.close();
      const context = await app.newCustomer();
      const { intro, home } = await startTwice(context, SLOWNESS);
      times.intro.push(intro.time);
      times.home.push(home.time);
      await context.close();
    }
  } finally {
    bareApp.close();
  }
  const [bare, intro, home] = Object.values(times).map((each) => Math.min(...each));
  const unit = `× the bare app's ${bare!.toFixed(0)} ms`;
  return [
    { name: 'slow phone, to the intro', value: intro! / bare!, unit, limit: 1.3 },
    { name: 'slow phone, to the home screen', value: home! / bare!, unit, limit: 1.5 },
  ];
}

/** What a start costs newcomers and returning customers. The machine does other work besides. */
export async function bench() {
  const app = await openApp();
  const starts: Awaited<ReturnType<typeof startTwice>>[] = [];
  try {
    for (let round = 0; round < ROUNDS; round++) {
      const context = await app.newCustomer();
      starts.push(await startTwice(context));
      await context.close();
    }
    const { BARE_APP } = process.env;
    const best = (screen: 'intro' | 'home', what: 'time' | 'script') =>
      Math.min(...starts.map((each) => each[screen][what]));
    // One run in five loads the crash reporter 3 s later, to send its timings.
    const script = Math.max(best('intro', 'script'), best('home', 'script')) / MEGABYTE;
    return [
      { name: 'first start to the intro', value: best('intro', 'time'), unit: 'ms', limit: 1000 },
      { name: 'start to the home screen', value: best('home', 'time'), unit: 'ms', limit: 1000 },
      { name: 'script of a start', value: script, unit: 'MB', limit: 3 },
      ...(BARE_APP ? await besideBareApp(app, BARE_APP) : []),
    ];
  } finally {
    await app.close();
  }
}
