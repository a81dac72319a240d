/*
 * Checks the studio's requests and its default voucher against a fake shop, whose `asked` tells
 * which requests arrived. Cached answers outlast a single test, so the key store is emptied after
 * each one, and the clock and mocks are put back.
 */
import { HOUR } from '../../helpers/timeUnits';
import { keyStore } from '../../platform/keyStore';
import * as contentfulCreate from '../../state/contentfulCreate';
import { openShopWith } from '../testing/openShopWith';
import { abstractProductPageGet, readyToHangRequest, studioGetPageRequest } from './studioRequests';
import { doDefaultVoucherCode } from './studioVoucher';

afterEach(async () => {
  jest.useRealTimers();
  jest.restoreAllMocks();
  await keyStore.removeMany(await keyStore.keys());
});

test('the studio page is kept for an hour, a failure is not', async () => {
  // With a clock that moves only when told to, the age of a kept answer is exact.
  jest.useFakeTimers({ now: 1_800_000_000_000 });
  let isDown = true;
  const shop = openShopWith({
    studioGet: () => {
      if (isDown) throw new TypeError('Network request failed');
      return { title: 'Studio' };
    },
  });
  const failed = studioGetPageRequest();
  // The failing request is awaited only after the timers have run, because any pause inside it
  // would never end on a stopped clock.
  await jest.runAllTimersAsync();
  expect(await failed).toBeUndefined();
  expect(await keyStore.keys()).toEqual([]);

  isDown = false;
  // Counting starts from here, so the test doesn't depend on how often the failed request was
  // tried.
  const asked = shop.asked('studioGet').length;
  await studioGetPageRequest();
  expect(await studioGetPageRequest()).toEqual({ title: 'Studio' });
  // Two calls but one more request: the second was answered from what was kept.
  expect(shop.asked('studioGet')).toHaveLength(asked + 1);
  // The answer is now exactly one HOUR old, which already counts as too old.
  jest.setSystemTime(Date.now() + HOUR);
  await studioGetPageRequest();
  expect(shop.asked('studioGet')).toHaveLength(asked + 2);
});

test('the ids of products can’t change the question, and no design means no question', async () => {
  const shop = openShopWith({
    readyToHang: () => ({ mountable: true }),
    abstractProductPage: () => ({}),
  });
  // Put into the address as it stands, the first id would add a parameter of its own and the "#"
  // would cut off the rest. Both must arrive whole.
  expect(await readyToHangRequest(true, 'a&bundledProductUid=x', 'b#c')).toEqual({
    mountable: true,
  });
  expect(shop.asked('readyToHang')[0]?.query).toEqual({
    productUid: 'a&bundledProductUid=x',
    bundledProductUid: 'b#c',
  });
  expect([await abstractProductPageGet(0, 'id'), await abstractProductPageGet(5, '')]).toEqual([
    null,
    null,
  ]);
  // A category id may also be text: '5' passes because it is compared as a number. It is the only
  // one of the three calls that reaches the shop.
  await abstractProductPageGet('5', 'id');
  expect(shop.asked('abstractProductPage')).toHaveLength(1);
});

test('the last voucher of the studio selection goes on the basket', async () => {
  const shop = openShopWith({ cartVoucherAdd: () => ({}) });
  const tile = (name: string, code: string) => ({ name, voucher: { discount: 20, code } });
  const codes = () => shop.asked('cartVoucherAdd').map(({ json }) => json.code);
  // This name contains the studio selection but doesn't start with it, so its code is not used.
  shop.store.dispatch(
    contentfulCreate.setData({ rows: [{ items: [tile('Our Studio Selection', 'NO')] }] }),
  );
  await shop.store.dispatch(doDefaultVoucherCode());
  expect(codes()).toEqual([]);
  // Case doesn't matter, so three tiles match by name. The last of them has an empty code and
  // drops out, which leaves 'LAST' behind 'FIRST'.
  const rows = [
    { items: [tile('Studio Selection Posters', 'FIRST'), { name: 'Mugs' }] },
    { items: [tile('STUDIO SELECTION', 'LAST'), tile('Studio Selection Canvas', '')] },
  ];
  shop.store.dispatch(contentfulCreate.setData({ rows }));
  await shop.store.dispatch(doDefaultVoucherCode());
  expect(codes()).toEqual(['LAST']);
});
