/*
 * Measures how smoothly the home screen scrolls under touch. Each round opens a new customer's
 * page, skips the intro and waits for the screen to settle; scroll then records frame times in the
 * page while the browser makes the gestures. bestOf ends the rounds once the share is at most 1%.
 */
import type { Page } from '@playwright/test';
import { bestOf } from './bestOf';
import { openApp } from './openApp';

const ROUNDS = 6;
const LONG = 25;

/** In the page: when each was drawn. */
declare const frames: number[];

/** Flicks through the whole home screen and back; the share of frames that took too long. */
async function scroll(page: Page) {
  const session = await page.context().newCDPSession(page);
  await page.evaluate(() => {
    const frames: number[] = [];
    Object.assign(window, { frames });
    requestAnimationFrame(function next(time) {
      frames.push(time);
      requestAnimationFrame(next);
    });
  });
  for (const yDistance of [-700, -700, -700, 700, 700, 700]) {
    // A gesture covers 595 pixels, from 760 up to 165 or from 130 down to 725, which keeps the
    // finger inside the 844 pixels of the screen.
    await session.send('Input.synthesizeScrollGesture', {
      x: 195,
      y: yDistance < 0 ? 760 : 130,
      yDistance: yDistance * 0.85,
      speed: 1600,
      gestureSourceType: 'touch',
      preventFling: false,
    });
  }
  const times = await page.evaluate(() => frames);
  // After slice, index points at the frame before: times 0, 16 and 50 give lengths 16 and 34, so
  // 50% are too long.
  const lengths = times.slice(1).map((time, index) => time - times[index]!);
  return (100 * lengths.filter((length) => length > LONG).length) / lengths.length;
}

export async function bench() {
  const app = await openApp();
  const limit = 1;
  try {
    const value = await bestOf(ROUNDS, limit, async () => {
      const context = await app.newCustomer();
      const page = await context.newPage();
      await page.goto('/');
      await page.getByTestId('intro.skip').tap();
      await page.getByTestId('create.rows.3').waitFor();
      await page.waitForTimeout(3000);
      const share = await scroll(page);
      await context.close();
      return share;
    });
    return [{ name: `home screen: frames over ${LONG} ms`, value, unit: '%', limit }];
  } finally {
    await app.close();
  }
}
