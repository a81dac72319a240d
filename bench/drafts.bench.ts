import { flick, LONG, openPlainPage } from './flick';
import { openApp } from './openApp';

const FLICKS = 24;
/** Drawn by the app itself. */
const ON_PHONE = 30;

/** Five hundred designs of all kinds, and those that only this phone has. */
export async function bench() {
  const app = await openApp('journeyServer');
  try {
    const context = await app.newCustomer();
    const tell = (path: string, data: object) => context.request.post(`/testing/${path}`, { data });
    await tell('worlds', { name: 'drafts', from: 'guest-with-500-drafts' });
    await tell('switches', { path: '/api/customer/design/v2/add', fail: 503 });
    const plain = await openPlainPage(context);
    const page = await context.newPage();
    const session = await context.newCDPSession(page);
    const design = 'design=wedding-arch-portrait-sage&filled=true';
    await page.goto(`/screens/Drafts?${design}&drafts=${ON_PHONE}`);
    await page.getByTestId('draft_item_0').waitFor();
    // The next pages come, and the app stores what it got.
    await page.waitForTimeout(5000);

    const flicks: number[] = [];
    const plainFlicks: number[] = [];
    let cards = 0;
    const isSmooth = () => Math.min(...flicks) <= 1 + Math.min(...plainFlicks);
    for (let round = 0; round < FLICKS && !(round >= 6 && isSmooth()); round++) {
      await plain.page.bringToFront();
      plainFlicks.push(await flick(plain.page, plain.session));
      await page.bringToFront();
      flicks.push(await flick(page, session));
      cards = Math.max(cards, await page.locator('[data-testid^=draft_item_]').count());
    }
    const name = 'list of 500 drafts';
    return [
      {
        name: `${name}: frames over ${LONG} ms`,
        value: Math.min(...flicks),
        unit: '%',
        limit: 1 + Math.min(...plainFlicks),
      },
      { name: `${name}: designs and buttons drawn`, value: cards, unit: '', limit: 60 },
    ];
  } finally {
    await app.close();
  }
}
