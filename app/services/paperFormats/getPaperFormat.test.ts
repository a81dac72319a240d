/*
 * Runs the paper format lookups against a fake shop, the real cache and the store, under a frozen
 * clock. The first test covers lookup by product and by type, and what lands in the store; the
 * second moves the clock past the cache's day to see what is left without the shop.
 */
import { invalidateExpiredCache } from '../../helpers/expiringCache';
import { DAY, HOUR } from '../../helpers/timeUnits';
import { keyStore } from '../../platform/keyStore';
import { PaperFormatProductType } from '../../products/paperFormats';
import { selectPaperFormat } from '../../state/paperFormats';
import { openShopWith } from '../testing/openShopWith';
import { getMugPaperFormats, getPaperFormat } from './getPaperFormat';

const NOW = 1_800_000_000_000;
const { MUGS } = PaperFormatProductType;
const items = [
  { productId: 30, productTypeId: 92, paperFormatId: 2, name: 'wrap' },
  { productId: 4, productTypeId: 91, paperFormatId: 1, name: 'first' },
  { productId: 11, productTypeId: 91, paperFormatId: 1, name: 'second' },
];

// Entries age by this clock, so a test can outlive one by setting the time.
beforeEach(() => jest.useFakeTimers({ now: NOW }));
afterEach(async () => {
  jest.useRealTimers();
  jest.restoreAllMocks();
  // Formats left in storage would answer the next test's request.
  await keyStore.removeMany(await keyStore.keys());
});

test('formats are asked for once a day and found by product, else by product type', async () => {
  const shop = openShopWith({ paperFormat: () => ({ items }) });
  expect((await getPaperFormat(30, MUGS))?.name).toBe('wrap');
  expect((await getPaperFormat('999', MUGS, 91))?.name).toBe('first');
  expect(await getPaperFormat(999, MUGS)).toBeUndefined();
  expect(shop.asked('paperFormat').map(({ query }) => query)).toEqual([{ productType: '3' }]);

  const { formats } = shop.store.getState().paperFormats;
  // Listed as 30, 4, 11 above: integer-like keys are walked in ascending order, which is why type
  // 91 gives product 4.
  expect(Object.keys(formats)).toEqual(['4', '11', '30']);
  await getMugPaperFormats();
  // Compared by identity: reading again must not replace the object in the store.
  expect(shop.store.getState().paperFormats.formats).toBe(formats);

  shop.store.dispatch(selectPaperFormat({ productTypeId: 91, paperFormatId: 1 }));
  expect(shop.store.getState().paperFormats.selectedFormat?.name).toBe('first');
  shop.store.dispatch(selectPaperFormat({ productTypeId: 91, paperFormatId: 9 }));
  expect(shop.store.getState().paperFormats.selectedFormat).toBeUndefined();
});

test('without the shop the last formats serve, and none are an error', async () => {
  let isOnline = true;
  openShopWith({
    paperFormat: () => {
      if (!isOnline) throw new TypeError('Network request failed');
      return { items };
    },
  });
  await getMugPaperFormats();
  isOnline = false;
  jest.setSystemTime(NOW + DAY + HOUR);
  // Not awaited yet: whatever waits on a timer inside moves on only when the next line runs the
  // fake ones.
  const offline = getPaperFormat(4, MUGS);
  await jest.runAllTimersAsync();
  expect((await offline)?.name).toBe('first');

  await invalidateExpiredCache();
  // The expectation is attached before the timers run, so the rejection already has a handler when
  // it comes.
  const never = expect(getPaperFormat(4, MUGS)).rejects.toThrow();
  await jest.runAllTimersAsync();
  await never;
});
