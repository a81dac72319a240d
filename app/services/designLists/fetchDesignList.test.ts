/*
 * Tests the paged lists of saved designs against a fake shop: loading, clearing, refreshing,
 * removing, and what happens when an answer comes too late. `openShop` gives each test a fresh
 * store and shop, and the tests compare the ids in the list with the offsets the shop was asked
 * for. The loading of preview pictures is tested here, too.
 */
import { keyStore } from '../../platform/keyStore';
import { pictures } from '../../platform/pictures';
import { DesignListType } from '../../products/DesignListType';
import * as library from '../../state/library';
import { openShopWith } from '../testing/openShopWith';
import { fetchDesignList, refreshDrafts, removeDrafts } from './fetchDesignList';
import { prefetchImageUrl } from './prefetchImageUrl';

// Pages are kept in the key store between fetches, so one test's answers would otherwise serve the
// next one.
afterEach(async () => {
  jest.restoreAllMocks();
  await keyStore.removeMany(await keyStore.keys());
});

const { ALL, DRAFTS, ORDERED } = DesignListType;

/**
 * Without an answer of its own, the shop gives one design per page, with the id `offset + 1`:
 * offset 0 gives 1 and says more follows, offset 20 gives 21 and ends the list.
 */
function openShop(customerDesignList?: (offset: number) => unknown) {
  const shop = openShopWith({
    customerDesignList: ({ json }) => {
      const offset = Number(json.offset);
      const page = {
        items: [{ customerDesignId: offset + 1 }],
        pagination: { hasNext: offset < 20 },
      };
      return customerDesignList ? customerDesignList(offset) : page;
    },
  });
  // Resolves with what the callback hears, not with the result of the dispatch, which comes before
  // the page does.
  const fetch = (isClear = false, status = DRAFTS) =>
    new Promise<boolean>((resolve) => {
      shop.store.dispatch(fetchDesignList(isClear, false, { status }, resolve));
    });
  const list = (kind = DRAFTS) => shop.store.getState().library[kind];
  const ids = (kind = DRAFTS) => list(kind).items.map(({ customerDesignId }) => customerDesignId);
  const offsets = () => shop.asked('customerDesignList').map(({ json }) => json.offset);
  return { ...shop, fetch, list, ids, offsets };
}

test('page follows page, and a cleared list begins anew at the shop', async () => {
  const shop = openShop();
  expect([await shop.fetch(), await shop.fetch()]).toEqual([true, true]);
  expect(shop.ids()).toEqual([1, 21]);
  // The offset moves by the page size, not by the number of designs received: two pages of 20 make
  // 40, though just two designs came.
  expect(shop.list().pagination).toEqual({ offset: 40, hasNext: false });
  expect(shop.asked('customerDesignList')[0]?.json).toEqual({ offset: 0, type: 3, limit: 20 });

  await shop.fetch(true);
  expect(shop.ids()).toEqual([1]);
  expect(shop.list()).toMatchObject({ syncing: false, pagination: { offset: 20, hasNext: true } });
  await shop.fetch();
  // Kept pages would not go on where the new first one ends.
  expect(shop.offsets()).toEqual([0, 20, 0, 20]);
});

test('a list is fetched once at a time; who comes second hears at once', async () => {
  const shop = openShop();
  // Not awaited on purpose. The list is marked as syncing before the dispatch returns, so the
  // second call finds it busy; the ordered list has a mark of its own and loads alongside.
  const first = shop.fetch(false, ALL);
  expect(await shop.fetch(false, ALL)).toBe(false);
  expect(await Promise.all([first, shop.fetch(false, ORDERED)])).toEqual([true, true]);
  expect(shop.ids(ALL)).toEqual([1]);
  expect(shop.offsets()).toEqual([0, 0]);
});

test('a failure leaves the list as it was', async () => {
  const shop = openShop((offset) => {
    if (offset === 0) return { items: [{ customerDesignId: 1 }], pagination: { hasNext: true } };
    // An answer without designs counts as a failed fetch, so the offset stays at 20 and the same
    // page can be asked for again.
    return {};
  });
  await shop.fetch();
  expect(await shop.fetch()).toBe(false);
  expect(shop.list()).toMatchObject({ syncing: false, pagination: { offset: 20, hasNext: true } });
  expect(shop.ids()).toEqual([1]);
});

test('a page that arrives after a logout is neither shown nor kept', async () => {
  const shop = openShop(() => {
    // Clears the list while the shop is still answering, as a logout would. The late page must
    // also leave the key store, because cache keys don't name the customer.
    shop.store.dispatch(library.clear(DRAFTS));
    return { items: [{ customerDesignId: 1 }], pagination: { hasNext: false } };
  });
  expect(await shop.fetch()).toBe(false);
  expect(shop.ids()).toEqual([]);
  expect(await keyStore.keys()).toEqual([]);
});

test('a removed design leaves every list', async () => {
  const shop = openShop();
  await Promise.all([shop.fetch(), shop.fetch(false, ALL)]);
  await shop.fetch();
  // The null is skipped, as a design that was never saved has no id.
  shop.store.dispatch(removeDrafts([1, null]));
  expect([shop.ids(), shop.ids(ALL)]).toEqual([[21], []]);
  const before = shop.store.getState();
  shop.store.dispatch(removeDrafts([]));
  // `toBe` compares the state object itself: with no ids, nothing may be dispatched at all.
  expect(shop.store.getState()).toBe(before);
});

test('a preview is loaded once, from where its address leads', async () => {
  openShopWith({});
  // The first load fails and later ones succeed. So the second address is tried, while the third,
  // which differs just in `dummy`, counts as loaded already.
  const prefetch = jest.spyOn(pictures, 'prefetch').mockResolvedValueOnce(false);
  prefetch.mockResolvedValue(true);
  const load = (url: string) => new Promise<void>((done) => prefetchImageUrl(url, done));
  await load('https://shop.example/a?x=1&dummy=1');
  await load('https://shop.example/a?x=1&dummy=2');
  await load('https://shop.example/a?x=1&dummy=3');
  await load('https://shop.example/b');
  expect(prefetch.mock.calls.map(([url]) => url)).toEqual([
    'https://shop.example/a?x=1&dummy=1',
    'https://shop.example/a?x=1&dummy=2',
    'https://shop.example/b',
  ]);
});

test('a list on display is brought up to date without losing what was loaded further down', async () => {
  /** The shop's designs, the newest first, with the time of their last change. */
  let designs = Array.from({ length: 50 }, (_, index) => [index + 1, 1000 - index]);
  // Reads `designs` at each request, so giving it a new value changes what the shop answers from
  // then on.
  const shop = openShop((offset) => ({
    items: designs
      .slice(offset, offset + 20)
      .map(([customerDesignId, updatedAt]) => ({ customerDesignId, updatedAt })),
    pagination: { hasNext: designs.length > offset + 20 },
  }));
  await shop.fetch();
  await shop.fetch();
  // Kept to check below that an unchanged design stays the same object in the list after a
  // refresh.
  const [second] = shop.list().items.slice(1);
  const change = async (next: typeof designs) => {
    designs = next;
    expect(await shop.store.dispatch(refreshDrafts())).toBe(true);
    return shop.ids();
  };

  // A new one, a changed one, and one that another phone removed.
  const rest = designs.filter(([id]) => id !== 5 && id !== 30);
  const expected = [51, 30, ...rest.map(([id]) => id)];
  // The first 40 were loaded. Two of them, 5 and 30, drop out of their places, and 51 and 30 come
  // in at the top, which makes 40 again: 20 from the new first page, which ends at 19, and 20 kept
  // from before.
  expect(await change([[51, 1002], [30, 1001], ...rest])).toEqual(expected.slice(0, 40));
  expect(shop.list().items).toContain(second);
  shop.store.dispatch(removeDrafts([2]));
  designs = designs.filter(([id]) => id !== 2);
  // Without design 2 all later ones move up by one. Going on at offset 40 would skip one, and the
  // full list of 49 would not come out.
  await shop.fetch();
  expect(shop.ids()).toEqual(expected.filter((id) => id !== 2));
  expect(shop.list().pagination.hasNext).toBe(false);

  // So many new ones that what lies between them and the old ones is not known.
  const many = Array.from({ length: 30 }, (_, index) => [100 + index, 2000 - index]);
  // The 20 designs of the new first page are all unknown, so the older ones can't be joined on
  // without a gap and are dropped.
  expect(await change([...many, ...designs])).toEqual(many.slice(0, 20).map(([id]) => id));
  await shop.fetch();
  // The next page closes the gap: the ten remaining new designs, then 51 as the first old one.
  expect(shop.ids().slice(20, 31)).toEqual([...many.slice(20).map(([id]) => id), 51]);
  expect(await change([])).toEqual([]);
});

test('a design that is removed while its page is on the way stays away', async () => {
  const shop = openShop(() => {
    // Removed after the request began but before its answer arrives, so the answer still contains
    // 7 and has to be filtered.
    shop.store.dispatch(removeDrafts([7]));
    return { items: [{ customerDesignId: 7 }, { customerDesignId: 8 }], pagination: {} };
  });
  await shop.fetch();
  expect(shop.ids()).toEqual([8]);
});
