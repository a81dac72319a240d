/*
 * Drives the photo gallery loader with a fake shop that answers by sku and page, while a mocked
 * setting, on by default, allows the loading. The gallery holds one sku at a time, so several
 * tests keep answers back, move on to another sku and then let the old answers arrive.
 */
import { mediaContentImages } from '../../state/pixlee';
import { getRealtimeConfigValue } from '../configuration/getRealtimeConfigValue';
import { openFakeShop } from '../testing/openFakeShop';
import { fetchPixleeContent, getSkuFromCategoryId } from './pixlee';

jest.mock('../configuration/getRealtimeConfigValue');
beforeEach(() => jest.mocked(getRealtimeConfigValue).mockResolvedValue(true));
afterEach(() => jest.restoreAllMocks());

type Answer = Parameters<typeof openFakeShop>[0];

function openGallery(answer: (sku: string, page: number) => ReturnType<Answer>) {
  const shop = openFakeShop(({ url }) => {
    const { searchParams } = new URL(url);
    return answer(searchParams.get('sku')!, Number(searchParams.get('page')));
  });
  return {
    ...shop,
    load: (sku: string) => shop.store.dispatch(fetchPixleeContent(sku)),
    gallery: () => shop.store.getState().pixlee,
    pictures: () => mediaContentImages(shop.store.getState()),
  };
}

/**
 * The answer names the page after the one asked for, and its single photo is called after sku and
 * page, so a picture shows which request brought it.
 */
const page = (sku: string, number: number, next: boolean) => ({
  status: 200,
  page: number + 1,
  next,
  data: [{ big_url: `${sku}-${number}` }],
});

test('photos come page by page until there are no more, for one product at a time', async () => {
  const sku = getSkuFromCategoryId(629, 12);
  expect(sku).toBe('{category629family12');
  const shop = openGallery((asked, number) => page(asked, number, number < 2));
  // The second call is turned away while the first runs, so there is one photo. Of the two calls
  // further down, the first brings page 2, which announces no more, and the last sends nothing.
  await Promise.all([shop.load(sku), shop.load(sku)]);
  expect(shop.pictures()).toEqual([`${sku}-1`]);
  await shop.load(sku);
  await shop.load(sku);
  expect(shop.pictures()).toEqual([`${sku}-1`, `${sku}-2`]);
  expect(shop.asked).toHaveLength(2);
  expect(shop.asked[0]?.headers).toEqual({});

  await shop.load('other');
  expect(shop.pictures()).toEqual(['other-1']);
  // With the setting off, a load for a new sku leaves the gallery as it was and does not even
  // empty it.
  jest.mocked(getRealtimeConfigValue).mockResolvedValue(false);
  await shop.load('third');
  expect(shop.gallery().sku).toBe('other');
});

test('what arrives for the product before is dropped, be it photos or a failure', async () => {
  let release = (_: ReturnType<Answer>) => {};
  const shop = openGallery((sku, number) =>
    sku === 'slow'
      ? new Promise((resolve) => {
          release = resolve as typeof release;
        })
      : page(sku, number, true),
  );
  // A page and a failure are tried in turn. In the second round the gallery already shows 'now',
  // but the call for 'slow' takes it away, so 'now' is loaded again from its first page.
  for (const late of [page('slow', 1, false), { status: 500, error: 'down' }]) {
    const slow = shop.load('slow');
    await shop.load('now');
    // Comes only after 'now' has loaded; until the request for 'slow' reaches the fake, `release`
    // is an empty placeholder.
    release(late);
    await slow;
    expect(shop.gallery()).toMatchObject({ sku: 'now', hasNext: true, isLoading: false });
    expect(shop.pictures()).toEqual(['now-1']);
  }
});

test('whoever comes back to a product while its photos are on their way sees them once', async () => {
  const releases: (() => void)[] = [];
  const shop = openGallery((sku, number) =>
    sku === 'slow'
      ? new Promise((resolve) => {
          releases.push(() => resolve(page('slow', number, true)));
        })
      : page(sku, number, true),
  );
  const first = shop.load('slow');
  await shop.load('other');
  const second = shop.load('slow');
  // One turn of the timers lets the second request for 'slow' reach the fake. Both resolvers must
  // be there before the loop, or the load without one would never settle.
  await new Promise((resolve) => setTimeout(resolve));
  expect(releases).toHaveLength(2);
  for (const release of releases) release();
  await Promise.all([first, second]);
  // Both requests asked for page 1 and both were answered, yet the photo is held only once.
  expect(shop.pictures()).toEqual(['slow-1']);
});

test('after a failure the next call begins anew', async () => {
  const shop = openGallery(() => ({ status: 500, error: 'down' }));
  await shop.load('sku');
  // With the sku emptied and the page back at 1, a further call for the same product starts as if
  // it were a new one.
  expect(shop.gallery()).toMatchObject({ sku: '', currentPage: 1, isLoading: false });
});
