/*
 * Checks the last order dates through the shipment prices of a running shop, with the day set by a
 * switch.
 */
import { openTestShop } from '../testing/openTestShop';

let shop: Awaited<ReturnType<typeof openTestShop>>;
beforeAll(async () => {
  shop = await openTestShop();
});
afterAll(() => shop.close());

/**
 * Each call overwrites the switch before asking, so calls must be awaited one by one.
 */
const statusOn = async (today: string, country = 'de') => {
  const value = { enabled: true, countries: ['DE'], today };
  const setting = { list: 'configuration', key: 'LAST_ORDER_DATE', value };
  await shop.ask('/testing/values', setting);
  const body = { categoryId: 801, productIds: [2201] };
  const { data } = await shop.ask(`/${country}/api/shipment-price/v2/list-detailed`, body);
  return data.products[0].lastOrderDateStatus;
};

// The days lie on the borders: 16 is the last for normal delivery, 17 needs express, 21 is past
// the 20th. France is not in the switch's countries and gets null.
test('an order arrives before Christmas, only by express, or not at all', async () => {
  expect(await statusOn('2026-12-16')).toBe(1);
  expect(await statusOn('2026-12-17')).toBe(2);
  expect(await statusOn('2026-12-21')).toBe(0);
  expect(await statusOn('2026-12-21', 'fr')).toBe(null);
});
