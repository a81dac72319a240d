import { measureFlicks } from './flick';
import { openApp } from './openApp';

/** The shop keeps it for this: two thousand families. */
const CATEGORY = 999_000;

export async function bench() {
  const app = await openApp('journeyServer');
  try {
    const context = await app.newCustomer();
    const page = await context.newPage();
    await page.goto(`/screens/SelectDesignFamily?categoryId=${CATEGORY}`);
    await page.getByTestId('id.0.thumbnail').waitFor();
    await page.getByTestId('priceForItem.0_full').waitFor();
    // The app stores what it got, and the customer looks around.
    await page.waitForTimeout(3000);

    const name = 'grid of 2000 designs';
    let cards = 0;
    const frames = await measureFlicks(page, name, {
      least: 6,
      afterEach: async () => {
        cards = Math.max(cards, await page.locator('[data-testid^=card_]').count());
      },
    });
    return [frames, { name: `${name}: cards drawn`, value: cards, unit: '', limit: 100 }];
  } finally {
    await app.close();
  }
}
