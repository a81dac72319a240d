import type { Locator, Page } from '@playwright/test';
import { touch } from '../journeys/hand';
import { logIn } from '../journeys/logIn';
import { repeats } from './bestOf';
import { openApp } from './openApp';

/** What is tapped, and what the screen behind it shows as soon as it is drawn. */
interface Step {
  tap: string;
  opens?: string;
  /** Its way leads by the shop. The time until the answer is none of the screen's. */
  asksFirst?: boolean;
}

const button = (name: string) => `role=button[name=/${name}/]`;
const id = (testId: string) => `[data-testid="${testId}"]`;

/** A mug, from home to the thanks for the order. */
const ROAD: Step[] = [
  { tap: button('Mugs'), opens: 'Mugs' },
  {
    tap: button('Mug with a picture all around'),
    opens: 'Start designing',
    asksFirst: true,
  },
  { tap: button('Start designing') },
  { tap: button('Confirm'), opens: 'editor.header.preview', asksFirst: true },
  { tap: id('photo.input.0'), opens: 'LocalPhotosScreen' },
  { tap: id('LocalPhotosScreen'), opens: 'local_image_0', asksFirst: true },
  { tap: id('local_image_0') },
  { tap: id('editor.header.preview'), opens: 'mugPreview.nextButton' },
  { tap: id('mugPreview.nextButton'), opens: 'Basket' },
  { tap: id('basket.order_now_enabled'), opens: 'Review order' },
  { tap: id('before_you_go.close') },
  { tap: id('common.place_order_enabled') },
];

/** The machine does other things, too: of several customers, the best one counts for each tap. */
const CUSTOMERS = repeats(5);

interface Road {
  tapped: number;
  answers: Map<number, number>;
}

/** In the page. */
declare const road: Road;

/** In the page: when the last tap was, and how long the screen took to answer each. */
function watch() {
  const road: Road = { tapped: 0, answers: new Map() };
  // Home alone fills the 250 places that there are otherwise, and later answers would be missed.
  performance.setResourceTimingBufferSize(10_000);
  addEventListener('pointerup', ({ timeStamp }) => (road.tapped = timeStamp), true);
  new PerformanceObserver((list) => {
    for (const { interactionId, duration } of list.getEntries() as (PerformanceEntry & {
      interactionId: number;
    })[])
      if (interactionId)
        road.answers.set(interactionId, Math.max(road.answers.get(interactionId) ?? 0, duration));
  }).observe({ type: 'event', buffered: true, durationThreshold: 16 } as PerformanceObserverInit);
  Object.assign(window, { road });
}

/** In the page, begun before the tap: how long the next screen takes to stand, and all of it. */
async function time({ opens, asksFirst = false }: Step) {
  const inFront = (marks: string) =>
    [...document.querySelectorAll<HTMLElement>(marks)].filter(
      (each) => each.checkVisibility() && !each.closest('[inert], [aria-hidden="true"]'),
    );
  const heads = () => inFront('[data-testid="common.Back"], [role="heading"]');
  const before = { tapped: road.tapped, heads: new Set(heads()) };
  const isOpen = () => heads().some((head) => !before.heads.has(head));
  const isWhole = () =>
    inFront('[data-testid], [role="heading"], [role="button"]').some(
      (each) => each.dataset.testid === opens || each.textContent === opens,
    );
  const start = performance.now();
  /** The first frame that shows it, after the tap or the shop's last word before it. */
  async function until(isThere: () => boolean) {
    while (road.tapped === before.tapped || !isThere()) {
      await new Promise(requestAnimationFrame);
      if (performance.now() > start + 20_000) throw new Error(`${opens} never opened`);
    }
    const now = performance.now();
    const answers = (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(
        ({ initiatorType, name, startTime }) =>
          startTime > road.tapped &&
          initiatorType === 'fetch' &&
          !/analytics|marketing|attribution/.test(name),
      )
      .map(({ responseEnd }) => responseEnd)
      .filter((end) => end < now);
    return now - Math.max(road.tapped, ...(asksFirst ? answers : []));
  }
  return { frame: await until(isOpen), whole: await until(isWhole) };
}

/** In milliseconds. */
interface Times {
  answer: number;
  frame: number;
  whole: number;
}

/** Milliseconds that a finger stays on the screen. */
const TOUCH = 80;

/** As a finger does it: what the app does at its touch is done when it leaves. */
async function tap(page: Page, target: Locator) {
  // A list that scrolls has another last photo then.
  const place = (await target.elementHandle())!;
  await place.tap({ trial: true });
  const { x, y, width, height } = (await place.boundingBox())!;
  const finger = await touch(page, { x: x + width / 2, y: y + height / 2 });
  await page.waitForTimeout(TOUCH);
  await finger.lift();
}

/** The whole road once: one row a tap. */
async function go(page: Page) {
  const rows: Times[] = [];
  for (const step of ROAD) {
    const target = page.locator(step.tap).last();
    await target.waitFor();
    // Customers look before they tap.
    await page.waitForTimeout(600);
    await page.evaluate(() => road.answers.clear());
    const opened = step.opens ? page.evaluate(time, step) : { frame: 0, whole: 0 };
    await tap(page, target);
    const { frame, whole } = await opened;
    // The browser tells of a tap a little after it was answered.
    await page.waitForTimeout(300);
    const answers = await page.evaluate(() => [...road.answers.values()]);
    rows.push({ answer: Math.max(0, ...answers), frame, whole });
  }
  await page.getByTestId('confirmation').waitFor();
  return rows;
}

export async function bench() {
  const app = await openApp('journeyServer');

  async function order(slowness: number, customer: number) {
    const context = await app.newCustomer();
    const data = { name: `road-${slowness}-${customer}`, from: 'ready-to-order' };
    await context.request.post('/testing/worlds', { data });
    const page = await context.newPage();
    await page.addInitScript(watch);
    await logIn(page);
    await page.goto('/');
    await page.getByTestId('intro.skip').tap();
    await page.getByTestId('create.rows.0').waitFor();
    await page.waitForTimeout(4000);
    const session = await context.newCDPSession(page);
    await session.send('Emulation.setCPUThrottlingRate', { rate: slowness });
    const rows = await go(page);
    await context.close();
    return rows;
  }

  try {
    const measured = [];
    for (const [slowness, answer, frame, whole] of [
      [1, 100, 60, 150],
      [4, 200, 200, 500],
    ] as const) {
      const limits: Times = { answer, frame, whole };
      const isFast = (row: Times) =>
        row.answer <= answer && row.frame <= frame && row.whole <= whole;
      let best: Times[] = ROAD.map(() => ({ answer: Infinity, frame: Infinity, whole: Infinity }));
      for (let customer = 0; customer < CUSTOMERS && !best.every(isFast); customer++) {
        const rows = await order(slowness, customer);
        best = best.map((old, step) => ({
          answer: Math.min(old.answer, rows[step]!.answer),
          frame: Math.min(old.frame, rows[step]!.frame),
          whole: Math.min(old.whole, rows[step]!.whole),
        }));
      }
      const names = {
        answer: 'a tap is answered',
        frame: 'a screen opens for the first time',
        whole: 'and stands with its content',
      };
      for (const what of ['answer', 'frame', 'whole'] as const) {
        measured.push({
          name: names[what] + (slowness > 1 ? `, ${slowness} times slower` : ''),
          value: Math.max(...best.map((row) => row[what])),
          unit: 'ms',
          limit: limits[what],
        });
      }
    }
    return measured;
  } finally {
    await app.close();
  }
}
