import type { BrowserContext, CDPSession, Page } from '@playwright/test';
import { repeats } from './bestOf';

/** A frame above that many milliseconds can be seen. */
export const LONG = 25;

interface Path {
  x: number;
  y: number;
  /** Between two reports of the finger. */
  dx: number;
  dy: number;
}
const UP: Path = { x: 195, y: 700, dx: 0, dy: -46 };
export const TO_NEXT_PAGE: Path = { x: 350, y: 400, dx: -30, dy: 0 };
const REPORTS = 10;

/** One flick of a finger, until all rests; the share of frames that took too long. */
export async function flick(page: Page, session: CDPSession, { x, y, dx, dy } = UP) {
  const frames = page.evaluate(
    () =>
      new Promise<number[]>((resolve) => {
        const times: number[] = [];
        requestAnimationFrame(function next(time) {
          times.push(time);
          if (time - times[0]! < 1200) requestAnimationFrame(next);
          else resolve(times);
        });
      }),
  );
  const touch = (type: 'touchStart' | 'touchMove', at: number) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: [{ x: x + at * dx, y: y + at * dy }],
    });
  await touch('touchStart', 0);
  for (let at = 1; at <= REPORTS; at++) await touch('touchMove', at);
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  const times = await frames;
  const lengths = times.slice(1).map((time, index) => time - times[index]!);
  return (100 * lengths.filter((length) => length > LONG).length) / lengths.length;
}

/** A page that does nothing but scroll: on a busy machine even that has long frames. */
export async function openPlainPage(context: BrowserContext) {
  const page = await context.newPage();
  await page.setContent(
    `<meta name="viewport" content="width=device-width"><div style="height:780px;overflow:auto">${'<p style="height:97px;background:#8ac">Photos</p>'.repeat(300)}</div>`,
  );
  return { page, session: await context.newCDPSession(page) };
}

interface Flicks {
  /** At least so many, to get far enough down the list. */
  least?: number;
  most?: number;
  afterEach?: () => Promise<void>;
}

/**
 * How smoothly the page in front follows a finger. The best flick counts, beside the best one of a page
 * that does nothing else: the machine does other work besides.
 */
export async function measureFlicks(
  page: Page,
  name: string,
  { least = 1, most = 24, afterEach = async () => {} }: Flicks = {},
) {
  const session = await page.context().newCDPSession(page);
  const plain = await openPlainPage(page.context());
  let [value, limit] = [100, 100];
  for (let round = 0; round < repeats(most) && (round < least || value > limit); round++) {
    await plain.page.bringToFront();
    limit = Math.min(limit, 1 + (await flick(plain.page, plain.session)));
    await page.bringToFront();
    value = Math.min(value, await flick(page, session));
    await afterEach();
  }
  await plain.page.close();
  return { name: `${name}: frames over ${LONG} ms`, value, unit: '%', limit };
}
