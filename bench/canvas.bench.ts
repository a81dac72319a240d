import type { CDPSession, Page } from '@playwright/test';
import { repeats } from './bestOf';
import { openApp } from './openApp';

const ROUNDS = repeats(8);
const MOVES = 120;
const FRAME = 16;
const LONG = 20;

const scriptTime = async (session: CDPSession) => {
  const { metrics } = await session.send('Performance.getMetrics');
  return 1000 * metrics.find(({ name }) => name === 'ScriptDuration')!.value;
};

/** A photo that keeps its frame comes along after a short press. */
const PRESS = 400;

/**
 * Drags the first photo in circles, as a finger's events come. Each round is one lap. What follows the
 * finger is its frame, or a copy of the photo.
 */
async function drag(page: Page, limit: number, isCopied: boolean) {
  const session = await page.context().newCDPSession(page);
  // Counted in the thread's own time, whatever else the machine does.
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  const photo = page.getByTestId('photo.input.0').first();
  const box = (await photo.boundingBox())!;
  const start = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  const send = (type: 'touchStart' | 'touchMove', points: { x: number; y: number }[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: points });
  await send('touchStart', [start]);
  if (isCopied) await page.waitForTimeout(PRESS);

  let script = Number.POSITIVE_INFINITY;
  let longFrames = Number.POSITIVE_INFINITY;
  // The machine does other work besides: the best lap counts.
  for (let round = 0; round < ROUNDS && (script > limit || longFrames > 1); round++) {
    const before = await scriptTime(session);
    const frames = page.evaluate(async (time) => {
      const times: number[] = [];
      const end = performance.now() + time;
      while (performance.now() < end) times.push(await new Promise(requestAnimationFrame));
      return times;
    }, MOVES * FRAME);
    for (let move = 0; move < MOVES; move++) {
      const angle = (move / MOVES) * 2 * Math.PI;
      const x = start.x + 110 - 90 * Math.cos(angle);
      await send('touchMove', [{ x, y: start.y + 160 + 130 * Math.sin(angle) }]);
      await page.waitForTimeout(FRAME);
    }
    script = Math.min(script, ((await scriptTime(session)) - before) / MOVES);
    const times = await frames;
    const long = times.filter((time, index) => index > 0 && time - times[index - 1]! > LONG);
    longFrames = Math.min(longFrames, (100 * long.length) / times.length);
  }
  await send('touchMove', [{ x: start.x + 200, y: start.y }]);
  await page.waitForTimeout(10 * FRAME);
  const follower = isCopied ? page.getByTestId('drag.copy') : photo;
  if ((await follower.boundingBox())!.x - box.x < 100)
    throw new Error('The photo did not follow the finger');
  return { script, longFrames };
}

/** What it costs to drag one photo among many on a shirt, and over the page of a long book. */
export async function bench() {
  const app = await openApp('journeyServer');
  const results = [];
  try {
    for (const [name, path, limit] of [
      ['one of 30 photos', 'Editor?photoCount=30', 1],
      ['one of 200 photos', 'Editor?photoCount=200', 1.5],
      ['a photo of a long book', 'PhotobookEditor?book=80&photos=200&pageMode=INNER', 1],
    ] as const) {
      const context = await app.newCustomer();
      const page = await context.newPage();
      await page.goto(`/screens/${path}`);
      await page.getByTestId('photo.input.0').first().waitFor();
      await page.waitForLoadState('networkidle');
      const { script, longFrames } = await drag(page, limit, path.startsWith('Photobook'));
      await context.close();
      results.push(
        { name: `dragging ${name}: script for a move`, value: script, unit: 'ms', limit },
        {
          name: `dragging ${name}: frames over ${LONG} ms`,
          value: longFrames,
          unit: '%',
          limit: 1,
        },
      );
    }
  } finally {
    await app.close();
  }
  return results;
}
