import type { Page } from '@playwright/test';
import { openApp } from './openApp';

/** What is tapped, and what the screen behind it shows without waiting for the shop. */
interface Step {
  tap: string;
  opens?: string;
}

const button = (name: string) => `role=button[name=/${name}/]`;
const id = (testId: string) => `[data-testid="${testId}"]`;

/** A mug, from home to the thanks for the order. */
const ROAD: Step[] = [
  { tap: button('Mugs'), opens: 'Mugs' },
  { tap: button('Mug with a picture all around'), opens: 'Start designing' },
  { tap: button('Start designing') },
  { tap: button('Confirm'), opens: 'editor.header.preview' },
  { tap: id('photo.input.0'), opens: 'LocalPhotosScreen' },
  { tap: id('LocalPhotosScreen'), opens: 'local_image_0' },
  { tap: id('local_image_0') },
  { tap: id('editor.header.preview'), opens: 'mugPreview.nextButton' },
  { tap: id('mugPreview.nextButton'), opens: 'Basket' },
  // The phone learns of the customer's address only now.
  { tap: id('basket.order_now_enabled'), opens: 'address.addressLine1' },
  { tap: button('Back') },
  { tap: id('basket.order_now_enabled'), opens: 'Review order' },
  { tap: id('before_you_go.close') },
  { tap: id('common.place_order_enabled') },
];

/** In the page: how long after the last tap something stands on the screen. */
function watch() {
  const state = { tapped: 0, answers: new Map<number, number>() };
  addEventListener('pointerup', ({ timeStamp }) => (state.tapped = timeStamp), true);
  new PerformanceObserver((list) => {
    for (const { interactionId, duration } of list.getEntries() as (PerformanceEntry & {
      interactionId: number;
    })[])
      if (interactionId)
        state.answers.set(interactionId, Math.max(state.answers.get(interactionId) ?? 0, duration));
  }).observe({ type: 'event', buffered: true, durationThreshold: 16 } as PerformanceObserverInit);
  Object.assign(window, { road: state });
}

async function go(page: Page) {
  const openings: Record<string, number> = {};
  for (const { tap, opens } of ROAD) {
    const target = page.locator(tap).last();
    await target.waitFor();
    // Customers look before they tap.
    await page.waitForTimeout(1000);
    const opened =
      opens &&
      page.evaluate(async (name) => {
        const isThere = () =>
          [...document.querySelectorAll('[data-testid], [role="heading"], [role="button"]')].some(
            (each) =>
              (each.getAttribute('data-testid') === name || each.textContent === name) &&
              (each as HTMLElement).checkVisibility(),
          );
        const { road } = window as unknown as { road: { tapped: number } };
        const before = road.tapped;
        const start = performance.now();
        while (road.tapped === before || !isThere()) {
          await new Promise(requestAnimationFrame);
          if (performance.now() > start + 20_000) throw new Error(`${name} never opened`);
        }
        return performance.now() - road.tapped;
      }, opens);
    await target.tap();
    if (opens) openings[opens] = (await opened) as number;
  }
  await page.getByTestId('confirmation').waitFor();
  const answers = await page.evaluate(() => [
    ...(window as unknown as { road: { answers: Map<number, number> } }).road.answers.values(),
  ]);
  return { openings, answers };
}

export async function bench() {
  const app = await openApp('journeyServer');
  try {
    const rows = [];
    for (const [slowness, answerLimit, openLimit] of [
      [1, 100, 60],
      [4, 200, 200],
    ] as const) {
      const context = await app.newCustomer();
      const data = { name: `road-${slowness}`, from: 'ready-to-order' };
      await context.request.post('/testing/worlds', { data });
      const page = await context.newPage();
      await page.addInitScript(watch);
      await page.goto('/session');
      await page.getByText(/guest \d+/).waitFor();
      await page.getByTestId('session.login').tap();
      await page.getByText('customer anna@example.com').waitFor();
      await page.goto('/');
      await page.getByTestId('intro.skip').tap();
      await page.getByTestId('create.rows.0').waitFor();
      await page.waitForTimeout(4000);
      await page.evaluate(() =>
        (window as unknown as { road: { answers: Map<number, number> } }).road.answers.clear(),
      );
      const session = await context.newCDPSession(page);
      await session.send('Emulation.setCPUThrottlingRate', { rate: slowness });
      const { openings, answers } = await go(page);
      await context.close();
      const name = slowness > 1 ? `, ${slowness} times slower` : '';
      rows.push(
        {
          name: `a tap is answered${name}`,
          value: Math.max(...answers),
          unit: 'ms',
          limit: answerLimit,
        },
        {
          name: `a screen opens for the first time${name}`,
          value: Math.max(...Object.values(openings)),
          unit: 'ms',
          limit: openLimit,
        },
      );
    }
    return rows;
  } finally {
    await app.close();
  }
}
