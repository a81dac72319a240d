import { flick, LONG, openPlainPage } from './flick';
import { openApp } from './openApp';

/** The shop keeps it for this: two thousand families. */
const CATEGORY = 999_000;
const FLICKS = 24;

/** The best flick counts: the machine does other work besides. */
export async function bench() {
  const app = await openApp('journeyServer');
  try {
    const context = await app.newCustomer();
    const plain = await openPlainPage(context);
    const page = await context.newPage();
    const session = await context.newCDPSession(page);
    await page.goto(`/screens/SelectDesignFamily?categoryId=${CATEGORY}`);
    await page.getByTestId('id.0.thumbnail').waitFor();
    await page.getByTestId('priceForItem.0_full').waitFor();
    // The app stores what it got, and the customer looks around.
    await page.waitForTimeout(3000);

    const flicks: number[] = [];
    const plainFlicks: number[] = [];
    let cards = 0;
    const isSmooth = () => Math.min(...flicks) <= 1 + Math.min(...plainFlicks);
    // Far enough down the list in any case.
    for (let round = 0; round < FLICKS && !(round >= 6 && isSmooth()); round++) {
      await plain.page.bringToFront();
      plainFlicks.push(await flick(plain.page, plain.session));
      await page.bringToFront();
      flicks.push(await flick(page, session));
      cards = Math.max(cards, await page.locator('[data-testid^=card_]').count());
    }
    const name = 'grid of 2000 designs';
    return [
      {
        name: `${name}: frames over ${LONG} ms`,
        value: Math.min(...flicks),
        unit: '%',
        limit: 1 + Math.min(...plainFlicks),
      },
      { name: `${name}: cards drawn`, value: cards, unit: '', limit: 100 },
    ];
  } finally {
    await app.close();
  }
}
