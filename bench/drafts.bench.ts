import { measureFlicks } from './flick';
import { openApp } from './openApp';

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
    const page = await context.newPage();
    const design = 'design=wedding-arch-portrait-sage&filled=true';
    await page.goto(`/screens/Drafts?${design}&drafts=${ON_PHONE}`);
    await page.getByTestId('draft_item_0').waitFor();
    // The next pages come, and the app stores what it got.
    await page.waitForTimeout(5000);

    const name = 'list of 500 drafts';
    let cards = 0;
    const frames = await measureFlicks(page, name, {
      least: 6,
      afterEach: async () => {
        cards = Math.max(cards, await page.locator('[data-testid^=draft_item_]').count());
      },
    });
    const drawn = `${name}: designs and buttons drawn`;
    return [frames, { name: drawn, value: cards, unit: '', limit: 60 }];
  } finally {
    await app.close();
  }
}
