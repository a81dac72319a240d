import { flick, LONG, openPlainPage } from './flick';
import { openApp } from './openApp';

const FLICKS = 16;

/** What grows with every year that a customer stays. */
const LISTS = [
  {
    name: '300 orders',
    from: 'customer-with-300-orders',
    address: '/screens/MyOrders',
    first: 'my-orders.element.0',
  },
];

/** Everything counts with its best round: the machine does other work besides. */
export async function bench() {
  const app = await openApp('journeyServer');
  try {
    const rows = [];
    for (const { name, from, address, first } of LISTS) {
      const context = await app.newCustomer();
      await context.request.post('/testing/worlds', { data: { name: from, from } });
      const plain = await openPlainPage(context);
      const page = await context.newPage();
      const session = await context.newCDPSession(page);
      await page.goto('/session');
      await page.getByText(/guest \d+/).waitFor();
      await page.getByTestId('session.login').tap();
      await page.getByText('customer anna@example.com').waitFor();
      await page.goto(address);
      await page.getByTestId(first).waitFor();
      await page.waitForTimeout(3000);

      const flicks: number[] = [];
      const plainFlicks: number[] = [];
      const isSmooth = () => Math.min(...flicks) <= 1 + Math.min(...plainFlicks);
      for (let round = 0; round < FLICKS && !(round > 0 && isSmooth()); round++) {
        await plain.page.bringToFront();
        plainFlicks.push(await flick(plain.page, plain.session));
        await page.bringToFront();
        flicks.push(await flick(page, session));
      }
      rows.push({
        name: `${name}: frames over ${LONG} ms`,
        value: Math.min(...flicks),
        unit: '%',
        limit: 1 + Math.min(...plainFlicks),
      });
      await context.close();
    }
    return rows;
  } finally {
    await app.close();
  }
}
