/*
 * Measures flicks through the order list of a customer with 300 orders, and closes the app even
 * when a step fails.
 */
import { logIn } from '../journeys/logIn';
import { measureFlicks } from './flick';
import { openApp } from './openApp';

/** What grows with every year that a customer stays. */
export async function bench() {
  const app = await openApp('journeyServer');
  try {
    const context = await app.newCustomer();
    const from = 'customer-with-300-orders';
    await context.request.post('/testing/worlds', { data: { name: from, from } });
    const page = await context.newPage();
    await logIn(page);
    await page.goto('/screens/MyOrders');
    await page.getByTestId('my-orders.element.0').waitFor();
    // Lets the list settle, so that work left over from loading doesn't count as part of the
    // flicks.
    await page.waitForTimeout(3000);
    return [await measureFlicks(page, '300 orders')];
  } finally {
    await app.close();
  }
}
