import type { BrowserContext, CDPSession, Page } from '@playwright/test';

/** A frame above that many milliseconds can be seen. */
export const LONG = 25;

/** One flick of a finger, until the list rests; the share of frames that took too long. */
export async function flick(page: Page, session: CDPSession) {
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
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: y === undefined ? [] : [{ x: 195, y }],
    });
  await touch('touchStart', 700);
  for (let y = 690; y > 230; y -= 46) await touch('touchMove', y);
  await touch('touchEnd');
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
