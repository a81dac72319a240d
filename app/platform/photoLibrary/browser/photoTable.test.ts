/*
 * Runs the photo table against an in-memory IndexedDB. The tests share one database and depend on
 * their order: the first five photos stay in it, and a lent one joins them halfway. Later tests
 * therefore read the guests' albums at their beginning and compare with that.
 */
import 'fake-indexeddb/auto';
import {
  finishFiling,
  giveGuestPhotos,
  readAlbums,
  readPhotos,
  removePhotos,
  replacePhotos,
  storePhoto,
} from './photoTable';

const uris = async (...query: Parameters<typeof readPhotos>) =>
  (await readPhotos(...query)).map(({ uri }) => uri);

const add = (uri: string, timestamp: number, album?: string, owner?: number) =>
  storePhoto({ uri, width: 40, height: 30, timestamp, album, owner }, {});

beforeAll(async () => {
  // The fake database copies stored values with structuredClone, which some test environments
  // lack. JSON is enough here, as no pictures are stored.
  globalThis.structuredClone ??= (value: unknown) => JSON.parse(JSON.stringify(value));
  for (const [uri, timestamp] of Object.entries({ a: 10, b: 20, c: 20, d: 20, e: 30 })) {
    await add(uri, timestamp, uri < 'c' ? 'Oslo' : undefined);
  }
});

test('pages follow each other without a gap, also between photos of one second', async () => {
  const all = ['e', 'b', 'c', 'd', 'a'];
  // Offset 2 begins between b and c, both of second 20, where the address decides the order.
  // Offset 6 is past the end and gives an empty page.
  const pages = await Promise.all([0, 2, 4, 6].map((offset) => uris({ offset, batchCount: 2 })));
  expect(pages).toEqual([['e', 'b'], ['c', 'd'], ['a'], []]);
  expect(await uris({ offset: 1, batchCount: 3, newestFirst: false })).toEqual(['d', 'c', 'b']);
  expect(await uris({})).toEqual(all);
  expect(await uris({ newestFirst: false })).toEqual(all.toReversed());
});

test('the time limits of a query belong to it', async () => {
  // Limits are milliseconds, but photos have whole seconds: this covers 20 to 29. Below, 20_001 is
  // rounded up to 21, which leaves out second 20.
  expect(await uris({ startDate: 20_000, endDate: 29_999 })).toEqual(['b', 'c', 'd']);
  expect(await uris({ startDate: 20_001, offset: 0, batchCount: 5 })).toEqual(['e']);
});

test('a photo that is added again stays in its albums', async () => {
  await add('a', 10, 'Bergen');
  const albums = await readAlbums();
  expect(albums.map(({ title, assetCount }) => [title, assetCount])).toEqual([
    ['Bergen', 1],
    ['Camera', 5],
    ['Oslo', 2],
  ]);
  expect(albums[1]?.previewAsset.timestamp).toBe(30);
});

test('photos lent by the shop are replaced, those of the person stay', async () => {
  const lent = (uri: string) => ({ uri, width: 4, height: 3, timestamp: 1 });
  await replacePhotos('/lent/', [lent('/lent/1'), lent('/lent/2')]);
  // The new photo takes over the albums of the old ones, so guests see it too, although customer 9
  // is named.
  await replacePhotos('/lent/', [lent('/lent/3')], 9);
  expect(await uris({}, 9)).toEqual(['/lent/3']);
  expect(await uris({ endDate: 5000 })).toEqual(['/lent/3']);
  expect(await uris({ startDate: 5000 })).toHaveLength(5);
});

const seenBy = async (owner?: number) =>
  (await readAlbums(owner)).map(({ title, assetCount }) => [title, assetCount]);

test('each customer finds their own photos, also one that two of them have', async () => {
  const mine = '/mine/';
  const guests = await seenBy();
  await add('/mine/both', 7, 'Rome');
  await add('/mine/anna', 7);
  await giveGuestPhotos(mine, 1);
  const annas = [
    ['Camera', 2],
    ['Rome', 1],
  ];
  expect([await seenBy(1), await seenBy(2), await seenBy()]).toEqual([annas, [], guests]);

  // Adds the second customer's albums to those the photo already has. The removal below takes away
  // only these, so the photo stays.
  await add('/mine/both', 7, 'Roma', 2);
  expect(await uris({}, 2)).toEqual(['/mine/both']);
  await removePhotos(mine, 2); // the second one's account is deleted
  expect([await seenBy(1), await seenBy(2), await seenBy()]).toEqual([annas, [], guests]);
});

test('a page that is closed right after a login leaves the guest’s photos to nobody else', async () => {
  const guests = await seenBy();
  await add('/yours/1', 7);
  const { transaction } = IDBDatabase.prototype;
  let writes = 0;
  // Lets the first write pass, which notes the heir, and fails the second, which would move the
  // photos.
  IDBDatabase.prototype.transaction = function (...given) {
    if (given[1] === 'readwrite' && ++writes > 1) throw new Error('The page is closed');
    return transaction.apply(this, given);
  };
  await expect(giveGuestPhotos('/yours/', 3)).rejects.toThrow('closed');
  // Finishing writes too, so the real method must be back before it.
  IDBDatabase.prototype.transaction = transaction;
  // The next page, after the customer has logged out.
  await finishFiling('/yours/');
  expect(await seenBy()).toEqual(guests);
  expect(await seenBy(3)).toEqual([['Camera', 1]]);
});
