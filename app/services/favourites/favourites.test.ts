/*
 * Runs the favourites thunks against a real store and a fake shop, and checks both the phone's
 * list and what the shop was asked. A test logs a customer in or stays a guest, puts marks into
 * the store, dispatches a thunk and, where requests go on in the background, waits for them before
 * it looks at the shop's side. `from` and `favouriteId` show which copy of a mark survived a
 * merge. Requests under way are held in module-level maps that outlive a single test.
 */
import { delay } from '../../helpers/delay';
import { cartSetData } from '../../state/cart';
import type { FavouriteProduct } from '../../state/favouritesList';
import { setFavouritesData } from '../../state/favouritesList';
import type { endpoints } from '../api/endpoints';
import { appsFlyerTrackEvent } from '../attribution/appsFlyerTrackEvent';
import { pass, settle } from '../testing/fakeTime';
import { openFakeShop } from '../testing/openFakeShop';
import { openShopWith } from '../testing/openShopWith';
import { bringFavouritesBack, putFavouritesAway } from './keepFavourites';
import { refreshFavourites } from './refreshFavourites';
import { sendFavourites } from './sendFavourites';
import { favouriteAnalyticsProductId, triggerFavourite } from './triggerFavourite';

// The real event names stay, because `triggerFavourite` looks up `appsFlyerEvents` in this module;
// the call that reports is replaced so that its arguments can be checked.
jest.mock('../attribution/appsFlyerTrackEvent', () => ({
  ...jest.requireActual('../attribution/appsFlyerTrackEvent'),
  appsFlyerTrackEvent: jest.fn(),
}));

afterEach(() => jest.restoreAllMocks());

/**
 * `from` plays no part in the merge and tells the phone's copy from the shop's. Without a
 * `favouriteId` the key is left out, which makes the mark one that the shop has not got yet.
 * Product 7 and category 318 match the price and category answers in `openShop`.
 */
const product = (sku: string, favouriteId?: number, from = 'phone'): FavouriteProduct => ({
  sku,
  from,
  productId: 7,
  productTypeId: 54,
  categoryId: 318,
  ...(favouriteId !== undefined && { favouriteId }),
});
/**
 * The id stands beside the product, not in it, so a merged mark has an id only if
 * `refreshFavourites` copies it over.
 */
const onServer = (sku: string, favouriteId?: number) => ({
  sku,
  favouriteId,
  product: product(sku, undefined, 'server'),
});

/**
 * `favouriteList` may be a function with side effects: it runs while the request is open, which
 * lets a test change the list in the middle of a refresh.
 */
function openShop(favouriteList: () => unknown = () => ({ favourites: [] })) {
  const shop = openShopWith({
    favouriteList,
    favouriteAdd: () => ({}),
    favouriteDelete: () => ({}),
    categoryList: () => ({ categories: [{ categoryId: 318, dbName: 'posters' }] }),
    productPriceList: () => ({ products: [{ productId: 7, prices: [{ q: 1, p: 12 }] }] }),
  });
  // Reads the state anew at each call, since a dispatch replaces the list.
  const list = () => shop.store.getState().favouritesList;
  const skus = (key: keyof typeof endpoints) => shop.asked(key).map(({ json }) => json.sku);
  return { ...shop, list, skus };
}

const summary = ({ products }: { products: FavouriteProduct[] }) =>
  products.map(({ sku, favouriteId, from }) => [sku, favouriteId, from]);

// One mark for each case of the merge: `own` is on both sides but has no id here, `gone` was
// removed elsewhere, `known` is in step, `unsent` is new here, and `new-a` and `new-b` are new
// from the shop.
test('the phone’s favourites and the shop’s become one list', async () => {
  const shop = openShop(() => ({
    favourites: [onServer('known', 1), onServer('new-a'), onServer('new-b', 3), onServer('own', 4)],
  }));
  shop.login({ customerId: 1, roleId: 2 });
  const products = [product('own'), product('gone', 9), product('known', 1), product('unsent')];
  shop.store.dispatch(setFavouritesData({ products }));
  await shop.store.dispatch(refreshFavourites());
  // `own` takes the shop's copy and id 4, while `known` keeps the phone's copy. `gone` has id 9
  // but is not in the answer, so it drops out. The shop's new marks follow in reverse order, and
  // `new-a`, which came without an id, gets -1 so that it counts as known to the shop.
  expect(summary(shop.list())).toEqual([
    ['own', 4, 'server'],
    ['known', 1, 'phone'],
    ['unsent', undefined, 'phone'],
    ['new-b', 3, 'server'],
    ['new-a', -1, 'server'],
  ]);
  // The merge does not wait for the marks it sends, so the add request is looked for after
  // everything has settled.
  await settle();
  expect(shop.skus('favouriteAdd')).toEqual(['unsent']);
  expect(shop.list().isLoading).toBe(false);
});

test('what the customer taps while the shop answers is kept', async () => {
  // Both changes happen after the refresh has noted its `before` list and before it reads the
  // answer. `removed` is still in that answer but was in `before`, so it is not added again;
  // `added` is read from the current list and stays.
  const shop = openShop(() => {
    shop.store.dispatch(triggerFavourite(product('removed', 1)));
    shop.store.dispatch(
      setFavouritesData({ products: [...shop.list().products, product('added')] }),
    );
    return { favourites: [onServer('removed', 1)] };
  });
  shop.login({ customerId: 1, roleId: 2 });
  shop.store.dispatch(setFavouritesData({ products: [product('removed', 1)] }));
  await shop.store.dispatch(refreshFavourites());
  expect(summary(shop.list())).toEqual([['added', undefined, 'phone']]);
  await settle();
  expect(shop.skus('favouriteDelete')).toEqual(['removed']);
});

test('without an answer the list stays and is no longer loading', async () => {
  // The request may make up to three attempts; fake timers run through any waiting between them at
  // once.
  jest.useFakeTimers();
  const shop = openShop(() => {
    throw new TypeError('Network request failed');
  });
  shop.login({ customerId: 1, roleId: 2 });
  shop.store.dispatch(setFavouritesData({ products: [product('own')] }));
  const refreshed = shop.store.dispatch(refreshFavourites());
  await jest.runAllTimersAsync();
  await refreshed;
  jest.useRealTimers();
  expect(shop.list()).toEqual({ isLoading: false, products: [product('own')] });
});

// Without a login `refreshFavourites` returns before it asks the shop, and taking the mark off
// skips `removeFavourite`. The report goes out all the same, with the price and category name from
// the fake catalogue and the plain product id, as there is no `encryptedDesignId`.
test('a guest’s mark stays on the phone, and is reported', async () => {
  const shop = openShop();
  shop.store.dispatch(cartSetData({ currency: 'NOK' }));
  expect(shop.store.dispatch(triggerFavourite(product('a')))).toBe(true);
  await settle();
  expect(appsFlyerTrackEvent).toHaveBeenCalledWith('af_add_to_wishlist', {
    af_price: 12,
    af_content_id: '7',
    af_content_type: 'posters',
    af_currency: 'NOK',
  });
  expect(shop.store.dispatch(triggerFavourite(product('a')))).toBe(false);
  expect(shop.list().products).toEqual([]);
  expect([...shop.asked('favouriteList'), ...shop.asked('favouriteDelete')]).toEqual([]);
  expect(favouriteAnalyticsProductId('12_3')).toBe('enGB123');
});

test('marks that the shop could not take off come back to their places, and the customer is told', async () => {
  jest.useFakeTimers();
  // Every request fails here, so both removals run out of attempts and put their marks back.
  const { store, login } = openFakeShop(() => ({ status: 500, text: '{}' }));
  login({ customerId: 1, roleId: 2 });
  const products = ['a', 'b', 'c'].map((sku) => product(sku, 1));
  store.dispatch(setFavouritesData({ products }));
  // The tapped products carry no id, unlike the stored ones. The check against `products` further
  // down therefore also shows that the stored objects come back, not the tapped ones.
  for (const sku of ['a', 'b']) store.dispatch(triggerFavourite(product(sku)));
  expect(store.getState().favouritesList.products).toEqual([products[2]]);
  await jest.advanceTimersByTimeAsync(10_000);
  // `a` is put before the first of `b` and `c` that is still listed, and `b` before `c`. From
  // `[c]` this gives `[a, c]` and then `[a, b, c]`, and the other order of failures ends the same.
  expect(store.getState().favouritesList.products).toEqual(products);
  expect(store.getState().globalTemporary.toastParams).toMatchObject({ type: 'error' });

  // Nor does a shop that stumbles empty the list.
  store.dispatch(refreshFavourites());
  await jest.advanceTimersByTimeAsync(10_000);
  jest.useRealTimers();
  expect(store.getState().favouritesList.products).toEqual(products);
});

// The delete stays open until `remove` is called, so the shop's answer still lists `b` while its
// SKU is in `removals`. The merge has to leave it out.
test('a list that was written before a mark came off does not bring it back', async () => {
  let remove = () => {};
  const shop = openShopWith({
    favouriteList: () => ({ favourites: [onServer('a', 1), onServer('b', 2)] }),
    favouriteDelete: () =>
      new Promise<void>((resolve) => {
        remove = resolve;
      }),
  });
  shop.login({ customerId: 1, roleId: 2 });
  shop.store.dispatch(setFavouritesData({ products: [product('a', 1), product('b', 2)] }));
  shop.store.dispatch(triggerFavourite(product('b')));
  await shop.store.dispatch(refreshFavourites());
  const skus = shop.store.getState().favouritesList.products.map(({ sku }) => sku);
  expect(skus).toEqual(['a']);
  // Lets the delete end, so that `b` does not stay in `removals` and in the queue for later tests.
  remove();
  await settle();
});

test('a heart that is tapped again and again ends at the shop as it ended here', async () => {
  jest.useFakeTimers();
  // The shop's own list, changed 5 ms after a request arrives.
  const marks = new Set(['a']);
  const answer = async (change: () => unknown) => {
    await delay(5);
    change();
    return {};
  };
  const shop = openShopWith({
    favouriteList: () => ({ favourites: [...marks].map((sku) => onServer(sku, 1)) }),
    favouriteAdd: () => answer(() => marks.add('a')),
    favouriteDelete: () => answer(() => marks.delete('a')),
  });
  shop.login({ customerId: 1, roleId: 2 });
  shop.store.dispatch(setFavouritesData({ products: [product('a', 1)] }));
  // The taps come 1 ms apart, so the second and third fall while the first delete is still open.
  // `inTurn` makes the later requests for this SKU wait; overlapping ones could leave the mark in
  // the wrong state.
  for (const isMarked of [false, true, false]) {
    expect(shop.store.dispatch(triggerFavourite(product('a')))).toBe(isMarked);
    await pass(1);
  }
  await pass(1000);
  jest.useRealTimers();
  expect([...marks]).toEqual([]);
});

test('what could not be sent before a logout is sent after that customer’s next login', async () => {
  let isAway = true;
  const shop = openShopWith({
    favouriteAdd() {
      if (isAway) throw { code: 'INTERNAL_SERVER_ERROR' };
      return {};
    },
  });
  const { dispatch, getState } = shop.store;
  // The order matters: first try to send, then store what is still unsent, then empty the list.
  // Emptied earlier, it would leave nothing to store.
  const leave = async () => {
    await dispatch(sendFavourites());
    await dispatch(putFavouritesAway({}));
    dispatch(setFavouritesData({ products: [] }));
  };
  const comeBack = async (customerId: number) => {
    shop.login({ customerId, roleId: 2 });
    await dispatch(bringFavouritesBack());
    return getState().favouritesList.products.map(({ sku }) => sku);
  };
  expect(await comeBack(1)).toEqual([]);
  dispatch(setFavouritesData({ products: [product('mug')] }));
  await leave();
  // The stored marks are kept under the customer's id, so customer 2 does not see the mug. Their
  // own logout has nothing unsent and leaves customer 1's entry alone.
  expect(await comeBack(2)).toEqual([]);
  await leave();
  expect(await comeBack(1)).toEqual(['mug']);

  // Now the add succeeds and the mark gets id -1, so it is not stored again, and the entry from
  // before was removed when it was brought back.
  isAway = false;
  await leave();
  expect(await comeBack(1)).toEqual([]); // the shop has it
});
