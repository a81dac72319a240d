/*
 * Measures the photo picker with 20,000 photos in the browser's database: its opening, its
 * scrolling, the cells it draws and the cost of a tap. One page serves for everything, so the
 * order in bench matters: the library is filled before the openings, the last opening leaves the
 * picker on screen for the flicks, and the taps come after all photos that fit are selected.
 */
import type { CDPSession, Page } from '@playwright/test';
import { bestOf } from './bestOf';
import { measureFlicks } from './flick';
import { openApp } from './openApp';

const PHOTOS = 20_000;
const OPENINGS = 4;
const OPENING_LIMIT = 500;
const TAPS = 10;

/** As if the customer had added them: one an hour, the newest today. */
const fillLibrary = (page: Page) =>
  page.evaluate(async (count) => {
    // Fetched before the transaction begins, because IndexedDB ends a transaction that is left
    // idle during an await.
    const samples: { file: string; width: number; height: number }[] = (
      await (await fetch('/s/photos')).json()
    ).data.photos;
    const database = await new Promise<IDBDatabase>((resolve) => {
      // Opens the database without a version or an upgrade step, so the photos store must exist
      // already.
      const opening = indexedDB.open('brightmoor-photos');
      opening.onsuccess = () => resolve(opening.result);
    });
    const transaction = database.transaction('photos', 'readwrite');
    const now = Math.floor(Date.now() / 1000);
    for (let index = 0; index < count; index++) {
      // The sample files repeat, while each photo gets a uri of its own.
      const { file, width, height } = samples[index % samples.length]!;
      const uri = `${location.origin}/bench/${index}.jpg`;
      // In seconds: photo 0 is from now, photo 24 from a day ago.
      const timestamp = now - 3600 * index;
      const thumbnail = {
        uri: `${location.origin}/s/photos/${file}?w=360`,
        width: 360,
        height: 240,
      };
      // With the sign turned, ascending order puts the newest first.
      const places = [['Camera', -timestamp, uri]];
      transaction.objectStore('photos').put({ uri, width, height, timestamp, thumbnail, places });
    }
    // The puts are only requested so far; closing and going on has to wait until they are written.
    await new Promise((resolve) => {
      transaction.oncomplete = resolve;
    });
    database.close();
  }, PHOTOS);

async function openChooser(page: Page) {
  await page.goto('/screens/SelectPhotoAlbum?book=80&photos=1');
  await page.getByTestId('album.0').waitFor();
  // A customer looks before tapping, and the app uses the time to get ready.
  await page.waitForTimeout(2000);
}

/** From the tap on "My photos" until the first photo is there to be seen. */
async function openPicker(page: Page): Promise<number> {
  // Not awaited here, so that the listener and the look at each frame are set up before the tap.
  // Awaiting it would wait for a click that never comes.
  const shown = page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        let start = 0;
        const begin = () => {
          start = performance.now();
        };
        // Capturing on the window starts the clock before the handlers of the elements inside run.
        addEventListener('click', begin, { capture: true, once: true });
        requestAnimationFrame(function look() {
          const picture = document.querySelector<HTMLImageElement>(
            '[data-testid=local_image_0] img',
          );
          // An image that failed to load is complete too, but has no width.
          if (picture?.complete && picture.naturalWidth > 0) resolve(performance.now() - start);
          else requestAnimationFrame(look);
        });
      }),
  );
  await page.getByTestId('LocalPhotosScreen').tap();
  return shown;
}

const countCells = (page: Page) => page.locator('[data-testid^=local_image_]').count();

/** What the page works for a tap, its drawing included. */
async function tap(page: Page, session: CDPSession) {
  // TaskDuration is a running total in seconds, so a tap's share is the difference in milliseconds
  // divided by the ten taps. The caller must have enabled the Performance domain on this session.
  const worked = async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    return 1000 * metrics.find(({ name }) => name === 'TaskDuration')!.value;
  };
  const before = await worked();
  await page.evaluate(async (taps) => {
    const cells = document.querySelectorAll<HTMLElement>('[data-testid^=local_image_]');
    // Takes the middle one of the drawn cells: of 60, the one at index 30.
    const cell = cells[Math.floor(cells.length / 2)]!;
    for (let index = 0; index < taps; index++) {
      cell.click();
      // Gives the page time to draw between clicks; idle waiting is no task and adds nothing to
      // the total.
      await new Promise((resolve) => setTimeout(resolve, 50));
    }
  }, TAPS);
  return ((await worked()) - before) / TAPS;
}

/** Everything counts with its best round: the machine does other work besides. */
export async function bench() {
  const app = await openApp('journeyServer');
  try {
    const context = await app.newCustomer();
    const page = await context.newPage();
    const session = await context.newCDPSession(page);
    await openChooser(page);
    await fillLibrary(page);

    const opening = await bestOf(OPENINGS, OPENING_LIMIT, async () => {
      // Loads the page anew, so that each round opens the picker from the start.
      await openChooser(page);
      return openPicker(page);
    });

    const what = `photo picker, ${PHOTOS} photos`;
    const frames = await measureFlicks(page, what);
    const list = page.getByTestId('localPhotos');
    // More than can be chosen.
    for (let height = 0; height < 50_000; ) {
      // Jumps to the end again and again, as the list may grow when its end is reached, until it
      // is at least 50,000 pixels high.
      height = await list.evaluate((element) => {
        element.scrollTop = element.scrollHeight;
        return element.scrollHeight;
      });
      await page.waitForTimeout(500);
    }
    // Counted at the far end, where a list that kept all its cells would show far more than 100.
    const cells = await countCells(page);

    await page.getByRole('button', { name: 'Select all' }).tap();
    // The book has one already.
    await page.getByText('Add 799 photos').waitFor();
    // Goes back near the top, then waits for the cells there to be drawn before tap looks for
    // them.
    await list.evaluate((element) => {
      element.scrollTop = 2000;
    });
    await page.waitForTimeout(1000);
    // The processor's time, which other work on the machine doesn't lengthen.
    await session.send('Performance.enable', { timeDomain: 'threadTicks' });
    const taps: number[] = [];
    // Each entry is already the mean of ten taps; row takes the lowest of the four.
    for (let round = 0; round < 4; round++) taps.push(await tap(page, session));

    const row = (name: string, values: number[], unit: string, limit: number) => ({
      name: `${what}: ${name}`,
      value: Math.min(...values),
      unit,
      limit,
    });
    return [
      row('first photo shown', [opening], 'ms', OPENING_LIMIT),
      frames,
      row('photos drawn after a long way', [cells], '', 100),
      row('a tap with 800 selected', taps, 'ms', 16),
    ];
  } finally {
    await app.close();
  }
}
