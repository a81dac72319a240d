import { isDeepStrictEqual } from 'node:util';
import { expect, type Locator, type Page } from '@playwright/test';

export interface Point {
  x: number;
  y: number;
}

export interface Hand {
  /** Slides on, each finger to its point. */
  moveTo(...points: Point[]): Promise<void>;
  lift(): Promise<void>;
}

const STEPS = 10;
const FRAME = 16;

/** The points in between, so that a gesture is seen as one. */
const stepsBetween = (from: Point[], to: Point[]) =>
  Array.from({ length: STEPS }, (_, step) =>
    to.map((point, index) => {
      const start = from[index] ?? point;
      const share = (step + 1) / STEPS;
      return {
        x: start.x + (point.x - start.x) * share,
        y: start.y + (point.y - start.y) * share,
      };
    }),
  );

/** Puts fingers on the screen. */
export async function touch(page: Page, ...fingers: Point[]): Promise<Hand> {
  const screen = await page.context().newCDPSession(page);
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', points: Point[]) =>
    screen.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: points.map((point, id) => ({ ...point, id })),
    });
  let at = fingers;
  await send('touchStart', at);
  return {
    async moveTo(...points) {
      for (const step of stepsBetween(at, points)) {
        await send('touchMove', step);
        await page.waitForTimeout(FRAME);
      }
      at = points;
    },
    async lift() {
      await send('touchEnd', []);
      await screen.detach();
    },
  };
}

/** Presses the mouse's button. */
export async function press(page: Page, start: Point): Promise<Hand> {
  let at = [start];
  await page.mouse.move(start.x, start.y);
  await page.mouse.down();
  return {
    async moveTo(...points) {
      for (const [step] of stepsBetween(at, points)) {
        await page.mouse.move(step!.x, step!.y);
        await page.waitForTimeout(FRAME);
      }
      at = points;
    },
    lift: () => page.mouse.up(),
  };
}

/** Rests on something until it comes along. */
export async function pickUp(page: Page, place: Point) {
  const finger = await touch(page, place);
  await expect(page.getByTestId('drag.copy')).toBeVisible();
  return finger;
}

/** What is seen once it stands still, as people wait for it before they go on. */
export async function atRest<T>(look: () => Promise<T>): Promise<T> {
  let seen = await look();
  await expect
    .poll(
      async () => {
        const before = seen;
        seen = await look();
        return isDeepStrictEqual(seen, before);
      },
      { intervals: [100] },
    )
    .toBe(true);
  return seen;
}

/** The middle of something, once it stands still. */
export async function centreOf(target: Locator): Promise<Point> {
  await expect(target).toBeVisible();
  const { x, y, width, height } = (await atRest(() => target.boundingBox()))!;
  return { x: x + width / 2, y: y + height / 2 };
}

/** The notice of a removal bounces in, and stays for those who are at it. */
export async function undo(page: Page) {
  const button = page.getByRole('button', { name: 'Undo' });
  await button.focus();
  await atRest(() => button.boundingBox());
  await button.tap();
}
