/*
 * Checks how the albums of two online sources are loaded page by page when answers come late, fail
 * or are asked for twice. The requests are replaced by questions that stay open until the test
 * answers them, so each test decides the order in which answers arrive. It then compares the state
 * of the source in the store, and what the load resolved to, with the photos it gave. Each test
 * gets a new store and a new set of questions.
 */
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { cacheRemoveByPrefix } from '../../helpers/expiringCache';
import { http } from '../../platform/http';
import { social } from '../../platform/social';
import * as facebookPhotos from '../../state/facebookPhotos';
import * as facebookSubscription from '../../state/facebookSubscription';
import * as googlePhotos from '../../state/googlePhotos';
import { EMPTY_NEXT_TOKEN } from '../../state/googlePhotos';
import { setUserData } from '../../state/googlePhotosSubscription';
import type { PhotoAlbum } from '../../state/PhotoAlbum';
import { openFakeShop } from '../testing/openFakeShop';
import { loadFacebookAlbumItems } from './facebook/loadFacebookAlbumItems';
import { loadGooglePhotosItems } from './google/loadGooglePhotosItems';
import { signInGooglePhotos } from './google/signInGooglePhotos';

// Replaced so that no real login is started; the test of a login that has run out says what it
// returns.
jest.mock('./google/signInGooglePhotos', () => ({ signInGooglePhotos: jest.fn() }));

type Store = ReturnType<typeof openFakeShop>['store'];

const album = (localIdentifier: string, assetCount = 0): PhotoAlbum => ({
  localIdentifier,
  title: localIdentifier,
  assetCount,
  type: null,
  previewAsset: null,
});
/** By which the shop's copy of a photo is known, too. */
const ids = (photos: SourcePhoto[]) => photos.map(({ spi }) => spi);

/** Answers that come when the test says so, by what was asked. */
function hold<T>() {
  // The open questions by their text. Asking the same one again while it is open replaces its
  // entry, so the earlier promise would never settle and a test awaiting it would hang: this is
  // how a doubled request shows up.
  const answers = new Map<string, { give: (answer: T) => void; fail: (error: Error) => void }>();
  const ask = (what: string) =>
    new Promise<T>((give, fail) => {
      answers.set(what, { give, fail });
    });
  const next = async (what: string) => {
    // The code under test may take several turns before it asks, so this waits on timers, which
    // let its promises go on, until the question is there.
    while (!answers.has(what)) await new Promise((go) => setTimeout(go));
    const answer = answers.get(what)!;
    // Removed once it is taken, so that the same question can be awaited a second time, and an
    // empty map means that nothing is left unanswered.
    answers.delete(what);
    return answer;
  };
  return { answers, ask, next };
}

beforeEach(() => cacheRemoveByPrefix(''));

describe('the cloud library', () => {
  interface Page {
    items?: string[];
    next?: string;
    error?: { status: string };
  }

  let store: Store;
  let pages: ReturnType<typeof hold<Page>>;
  const now = () => store.getState().googlePhotos;
  const load = (isFirstPage: boolean, forceRefresh?: boolean) =>
    store.dispatch(loadGooglePhotosItems(isFirstPage)({ forceRefresh }));

  beforeEach(() => {
    ({ store } = openFakeShop(() => ({})));
    pages = hold();
    // A question reads as album id, slash and page token. For 'Auto Backup' nothing stands before
    // the slash, so its pages are '/', '/2' and so on, while the others are 'left/' or 'new/'.
    jest.mocked(http.request).mockImplementation(async (_url, init) => {
      const { albumId, pageToken = '' } = JSON.parse(String(init?.body));
      const { items, next: nextPageToken, error } = await pages.ask(`${albumId}/${pageToken}`);
      // The id gives the file name: 'a0' becomes 'a0.JPG', but 'film' becomes 'film.mp4', the one
      // item that is a video.
      const mediaItems = items?.map((id) => ({
        id,
        filename: `${id.replace('film', 'film.mp4')}.JPG`.replace('.mp4.JPG', '.mp4'),
        baseUrl: id,
        mediaMetadata: { creationTime: '2019-07-14T23:30:00Z', width: '4000', height: '3000' },
      }));
      // Fields that are undefined vanish from the text, so a last page carries no `nextPageToken`
      // at all.
      const text = JSON.stringify({ mediaItems, nextPageToken, error });
      return { text: async () => text } as Response;
    });
    store.dispatch(setUserData({ userId: 'anna', token: 'old' }));
    store.dispatch(googlePhotos.setCurrentAlbum(album('Auto Backup')));
  });

  // The first load goes on by itself after 150 photos, gains nothing from the page that holds just
  // the film, and stops at 300 although a page 4 is named.
  test('a first load fills the selection, later ones bring a page each', async () => {
    const many = Array.from({ length: 150 }, (_, at) => `a${at}`);
    const first = load(true);
    (await pages.next('/')).give({ items: many, next: '2' });
    (await pages.next('/2')).give({ items: ['film'], next: '3' });
    (await pages.next('/3')).give({ items: many.map((id) => `b${id}`), next: '4' });
    expect(await first).toHaveLength(300);
    // The clock time in `creationTime` is taken as local time in spite of its Z, so the expected
    // seconds are built from local parts, where month 6 is July. The thumbnail keeps the ratio:
    // 4000 by 3000 becomes 200 by 150.
    expect(now().currentAlbumItems[0]).toMatchObject({
      timestamp: new Date(2019, 6, 14, 23, 30).getTime() / 1000,
      thumbnail: { width: 200, height: 150 },
      image: { uri: 'a0=w1024-h1024', originalUri: 'a0=d', width: 4000 },
    });

    // The list calls for more again and again while it is at its end.
    const next = [load(false), load(false)];
    // Answered once for both loads, which share the one request and end with the same 301 photos.
    (await pages.next('/4')).give({ items: ['last'] });
    expect((await Promise.all(next)).map((photos) => photos.length)).toEqual([301, 301]);
    expect(now().nextPageToken).toBe(EMPTY_NEXT_TOKEN);
    // After the last page a further load asks nothing, which the empty map of questions proves.
    await load(false);
    expect(pages.answers.size).toBe(0);
  });

  // The answer for the album that was left arrives before the one for the new album. It must bring
  // neither its photos nor its 'old page' token into the state, and in the first round the
  // abandoned load itself resolves to the photos of the new album.
  test('what comes late for an album that was left is dropped, and so is its failure', async () => {
    for (const end of ['give', 'fail'] as const) {
      store.dispatch(googlePhotos.setCurrentAlbum(album('left')));
      const left = load(true, true);
      const late = await pages.next('left/');
      store.dispatch(googlePhotos.setCurrentAlbum(album('new')));
      const current = load(true, true);
      const wanted = await pages.next('new/');
      if (end === 'give') late.give({ items: ['old'], next: 'old page' });
      else late.fail(new Error('offline'));
      wanted.give({ items: [end] });
      expect(ids(await current)).toEqual([end]);
      if (end === 'give') expect(ids(await left)).toEqual([end]);
      expect(now()).toMatchObject({ nextPageToken: EMPTY_NEXT_TOKEN });
      expect(ids(now().currentAlbumItems)).toEqual([end]);
    }
  });

  // The album is the same before and after, so comparing albums would not reveal the late page. It
  // was asked for with a token of the list that the refresh has replaced, and adding it would mix
  // the two.
  test('an old next page is not written over a refreshed album', async () => {
    store.dispatch(googlePhotos.setData({ currentAlbumItems: [{ spi: 'a' }], nextPageToken: '2' }));
    const next = load(false);
    const late = await pages.next('/2');
    const refresh = load(true, true);
    (await pages.next('/')).give({ items: ['fresh'] });
    await refresh;
    late.give({ items: ['old'] });
    await next;
    expect(ids(now().currentAlbumItems)).toEqual(['fresh']);
  });

  test('a login that has run out is renewed; a refusal takes nothing away', async () => {
    store.dispatch(googlePhotos.setData({ currentAlbumItems: [{ spi: 'a' }], nextPageToken: '2' }));
    // The renewed login succeeds once, after which the same page, '/2', is asked for again and its
    // photo joins the list.
    jest.mocked(signInGooglePhotos).mockResolvedValueOnce({} as never);
    const next = load(false);
    (await pages.next('/2')).give({ error: { status: 'UNAUTHENTICATED' } });
    (await pages.next('/2')).give({ items: ['b'], next: '3' });
    await next;
    // With `UNAVAILABLE`, neither a next page nor a forced refresh rejects: both resolve to the
    // photos that are there, and the token stays at 3, so loading can go on from the same place.
    for (const isFirstPage of [false, true]) {
      const refused = load(isFirstPage, true);
      const asked = await pages.next(isFirstPage ? '/' : '/3');
      asked.give({ error: { status: 'UNAVAILABLE' } });
      expect(ids(await refused)).toEqual(['a', 'b']);
      expect(now().nextPageToken).toBe('3');
    }
  });
});

describe('the social network', () => {
  let store: Store;
  let answers: ReturnType<typeof hold<number>>;
  const now = () => store.getState().facebookPhotos;
  const load = (isFirstPage: boolean) => store.dispatch(loadFacebookAlbumItems(isFirstPage)());

  beforeEach(() => {
    ({ store } = openFakeShop(() => ({})));
    answers = hold();
    jest.spyOn(social, 'getCurrentToken').mockResolvedValue({
      accessToken: 'secret',
      permissions: ['user_photos'],
    });
    // The range is read out of the requested fields, so a question reads '/wall 0+200': path,
    // offset and limit. The test answers with the number of photos that came.
    jest.spyOn(social, 'requestGraph').mockImplementation(async (path, { parameters }) => {
      const [, limit, offset] = /limit\((\d+)\).offset\((\d+)\)/.exec(parameters.fields!)!;
      const came = await answers.ask(`${path} ${offset}+${limit}`);
      const source = (size: string, width: number, height: number) => ({
        source: `${path}/${offset}/${size}`,
        width,
        height,
      });
      // The ids go on counting from the offset, which lets a test see gaps and doubles. 'p480x480'
      // is as wide as 'full' and only less high, so width alone can't tell which of them is the
      // largest.
      const data = Array.from({ length: came }, (_, at) => ({
        id: `${path.slice(1)}-${Number(offset) + at}`,
        images: [
          source('full', 720, 540),
          source('p130x130', 130, 87),
          source('p480x480', 720, 480),
        ],
      }));
      // Names a next page every time, even after an empty answer, so the end of an album has to be
      // seen from the photos that came.
      return { photos: { data, paging: { next: 'more' } } } as never;
    });
    store.dispatch(facebookSubscription.setToken('secret'));
  });

  // Of 200 photos wanted 180 come, so the missing 20 are asked for from offset 180 on. The next
  // page brings 50, the request for the remaining 150 brings none, and with that the album is at
  // its end: a further load asks nothing.
  test('an album comes in pages; one that is not full is completed', async () => {
    store.dispatch(facebookPhotos.setCurrentAlbum(album('wall', 250)));
    const first = load(true);
    (await answers.next('/wall 0+200')).give(180);
    (await answers.next('/wall 180+20')).give(20);
    expect(await first).toHaveLength(200);
    expect(now().currentAlbumItems[0]).toMatchObject({
      thumbnail: { width: 130 },
      preview: { uri: '/wall/0/p480x480' },
      image: { uri: '/wall/0/full', width: 720, height: 540 },
    });
    const next = [load(false), load(false)];
    (await answers.next('/wall 200+200')).give(50);
    (await answers.next('/wall 250+150')).give(0);
    await Promise.all(next);
    expect(ids(now().currentAlbumItems).at(-1)).toBe('wall-249');
    await load(false);
    expect(answers.answers.size).toBe(0);
  });

  // The load of the album that was left goes on to complete its page, from offset 1 on, but its
  // photo never reaches the list of the new album. Here a failure does reject, and the load after
  // it starts again at offset 0.
  test('a late answer leaves the next album alone; a failure can be tried again', async () => {
    store.dispatch(facebookPhotos.setCurrentAlbum(album('left', 1)));
    const left = load(true);
    const late = await answers.next('/left 0+200');
    store.dispatch(facebookPhotos.setCurrentAlbum(album('new', 1)));
    const current = load(true);
    late.give(1);
    (await answers.next('/left 1+199')).give(0);
    const failing = await answers.next('/new 0+200');
    expect(now().currentAlbumItems).toEqual([]);
    failing.fail(new Error('offline'));
    await expect(current).rejects.toThrow('offline');
    await left;
    const again = load(true);
    (await answers.next('/new 0+200')).give(1);
    (await answers.next('/new 1+199')).give(0);
    expect(ids(await again)).toEqual(['new-0']);
  });
});
