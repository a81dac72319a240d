/*
 * Measures a photo book of 200 pages: how long one takes to make from as many photos, and how the
 * screen that shows one bears a new layout, flicks and a dragged page. The making runs in this
 * process without a browser; the rest happens on one page of the app, whose address asks for a
 * book of its own. The layout is changed first, then come the flicks, then three drags. The drags
 * read a counter of the DevTools session, which has to be enabled before them.
 */
import type { CDPSession, Page } from '@playwright/test';
import { bookFormat, makePhoto } from '../app/design/structure/testing/makeBook';
import { openEmptyDesign } from '../app/design/structure/testing/openEmptyDesign';
import type { PaperFormatRecord } from '../app/products/paperFormats';
import { createPhotobookFromPhotos } from '../app/services/design/loading/createPhotobookFromPhotos';
import { measureFlicks } from './flick';
import { openApp } from './openApp';

const MOVES = 60;
const FRAME = 16;
const MIDDLE = 450;

/**
 * The counter adds up seconds, so a cost is the difference of two readings. It is missing until
 * `Performance.enable` has been sent.
 */
const scriptTime = async (session: CDPSession) => {
  const { metrics } = await session.send('Performance.getMetrics');
  return 1000 * metrics.find(({ name }) => name === 'ScriptDuration')!.value;
};

/**
 * Takes a page by its handle, and answers what that costs: for each move, and for each frame while the
 * grid scrolls at its edge.
 */
async function dragPage(page: Page, session: CDPSession) {
  const grid = page.getByTestId('photobook.grid');
  // Wherever the flicks have ended, there is more to come.
  await grid.evaluate((view) => {
    view.scrollTop = 6000;
  });
  await page.waitForTimeout(1000);
  const handles = page.locator('#holder');
  // Handles that aren't visible have no box, and those outside the band from 100 to 600 are passed
  // over.
  const boxes = await Promise.all((await handles.all()).map((handle) => handle.boundingBox()));
  const start = boxes.find((box) => box && box.y > 100 && box.y < 600)!;
  const at = { x: start.x + start.width / 2, y: start.y + start.height / 2 };
  const send = (
    type: 'touchStart' | 'touchMove' | 'touchEnd',
    points: { x: number; y: number }[],
  ) => session.send('Input.dispatchTouchEvent', { type, touchPoints: points });

  /** Circles about that height. */
  const circle = async (middle: number, reach: number) => {
    const [before, start] = [await scriptTime(session), performance.now()];
    for (let move = 0; move < MOVES; move++) {
      // One full turn: x swings between 315 and 75, and y by `reach` to both sides of `middle`.
      // Move 0 is at (315, middle), move 15 at (195, middle + reach).
      const angle = (move / MOVES) * 2 * Math.PI;
      const x = 195 + 120 * Math.cos(angle);
      await send('touchMove', [{ x, y: middle + reach * Math.sin(angle) }]);
      await page.waitForTimeout(FRAME);
    }
    // Frames are reckoned from the time that went by, not counted: if the 60 moves take 1200 ms,
    // that makes 75.
    const frames = (performance.now() - start) / FRAME;
    const script = (await scriptTime(session)) - before;
    return { aMove: script / MOVES, aFrame: script / frames };
  };
  await send('touchStart', [at]);
  await page.waitForTimeout(50);
  // This result is dropped, so that what the start of the drag costs doesn't count as a move.
  await circle(MIDDLE, 20);
  const { aMove } = await circle(MIDDLE, 200);
  const top = await grid.evaluate(({ scrollTop }) => scrollTop);
  // Between 780 and 820, where the grid is expected to scroll by itself. If it stayed put,
  // `aFrame` would tell nothing, hence the comparison with `top`.
  const { aFrame } = await circle(800, 20);
  if ((await grid.evaluate(({ scrollTop }) => scrollTop)) === top) {
    throw new Error('The grid did not scroll under the dragged page');
  }
  await send('touchMove', [{ x: 5, y: MIDDLE }]);
  await send('touchEnd', []);
  return { aMove, aFrame };
}

/** In the page. */
declare const changed: Set<Element>;

/** How many pages are drawn anew when one of them gets another layout. */
async function changePage(page: Page) {
  await page.evaluate(() => {
    const changed = new Set<Element>();
    // `evaluate` keeps no local variables from one call to the next, so the set goes on `window`
    // for the call that reads its size.
    Object.assign(window, { changed });
    for (const sheet of document.querySelectorAll('[data-testid^="photobook.page."]')) {
      // The observers share one set, so a page counts once however often it changes. Pages that
      // mount later aren't watched.
      new MutationObserver(() => changed.add(sheet)).observe(sheet, {
        subtree: true,
        childList: true,
        attributes: true,
      });
    }
  });
  await page.getByRole('button', { name: 'Next layout' }).first().tap();
  await page.waitForTimeout(1000);
  return page.evaluate(() => changed.size);
}

const PHOTOS = 200;

/** From the chosen photos to the pages of a new book. */
async function makeBook() {
  const photos = Array.from({ length: PHOTOS }, (_, index) => makePhoto(index));
  const { formatObject } = bookFormat;
  const size = { visibleWidth: 200, visibleHeight: 200, bleed: 3 };
  const format = {
    ...size,
    coverPage: size,
    innerPage: size,
    name: 'Medium',
    productId: 7,
    productTypeId: 80,
    paperFormatId: formatObject.paper_format_id,
  } as PaperFormatRecord;
  const start = performance.now();
  const { pages } = await createPhotobookFromPhotos(photos, format, { coverTitle: 'Our year' });
  const time = performance.now() - start;
  if (pages.length !== PHOTOS + 4) throw new Error(`The book has ${pages.length} pages`);
  return time;
}

/** The largest book: two hundred pages of three photos each. */
export async function bench() {
  openEmptyDesign();
  const made = await makeBook();
  const app = await openApp('journeyServer');
  try {
    const context = await app.newCustomer();
    const page = await context.newPage();
    const session = await context.newCDPSession(page);
    // 600 photos at three a page make the 200 pages.
    await page.goto('/screens/ViewPhotobook?book=80&photos=600&photosPerPage=3');
    await page.getByRole('button', { name: 'Close' }).tap();
    await page.getByTestId('photobook.page.2').waitFor();
    await page.waitForTimeout(3000);
    const changed = await changePage(page);

    const what = 'a book of 200 pages';
    const frames = await measureFlicks(page, what, { least: 12 });
    // The processor's time, which other work on the machine doesn't lengthen.
    await session.send('Performance.enable', { timeDomain: 'threadTicks' });
    const moves: number[] = [];
    const scrolled: number[] = [];
    for (let round = 0; round < 3; round++) {
      const { aMove, aFrame } = await dragPage(page, session);
      moves.push(aMove);
      scrolled.push(aFrame);
    }

    // The lowest value counts: of 1.4, 0.9 and 1.1 the row gets 0.9.
    const row = (name: string, values: number[], unit: string, limit: number) => ({
      name: `${what}: ${name}`,
      value: Math.min(...values),
      unit,
      limit,
    });
    return [
      frames,
      row('made of as many photos', [made], 'ms', 1000),
      row('pages drawn after one changed', [changed], '', 1),
      row('script for a move of a page', moves, 'ms', 1),
      row('script for a frame while a page scrolls it', scrolled, 'ms', 2),
    ];
  } finally {
    await app.close();
  }
}
