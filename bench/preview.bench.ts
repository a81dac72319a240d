import { repeats } from './bestOf';
import { flick, LONG, openPlainPage, TO_NEXT_PAGE } from './flick';
import { openApp } from './openApp';

const ROUNDS = repeats(8);
/** In each round, so that each comes into view for the first time. */
const PAGES = 3;
const PREVIEWS = {
  'a card': '/screens/CardPreview?design=wedding-wreath-portrait-sage&filled=true',
  'a wall calendar': '/screens/CalendarPreview?design=calendar-lora-portrait-stone&filled=true',
};

/** How smoothly the next page of a finished design follows the finger. */
export async function bench() {
  const app = await openApp('journeyServer');
  try {
    const context = await app.newCustomer();
    const plain = await openPlainPage(context);
    const page = await context.newPage();
    const session = await context.newCDPSession(page);
    const measure = async (flickOnce: () => Promise<number>) => {
      let sum = 0;
      for (let at = 0; at < PAGES; at++) sum += await flickOnce();
      return sum / PAGES;
    };
    const measured = [];
    for (const [name, address] of Object.entries(PREVIEWS)) {
      let [value, limit] = [100, 100];
      // The best round counts: the machine does other work besides.
      for (let round = 0; round < ROUNDS && (round < 2 || value > limit); round++) {
        await plain.page.bringToFront();
        limit = Math.min(limit, 1 + (await measure(() => flick(plain.page, plain.session))));
        await page.bringToFront();
        await page.goto(address);
        await page.locator('#previewPage').nth(1).waitFor();
        // Who has made a card looks at it first.
        await page.waitForTimeout(3000);
        value = Math.min(value, await measure(() => flick(page, session, TO_NEXT_PAGE)));
      }
      const what = `${name}, page by page: frames over ${LONG} ms`;
      measured.push({ name: what, value, unit: '%', limit });
    }
    return measured;
  } finally {
    await app.close();
  }
}
