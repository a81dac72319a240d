/*
 * Runs the loading of Instagram photos and the exchange of tokens against a mocked `http.request`
 * and the store of a fake shop. `openInstagram` queues the replies; each request takes the next
 * one and records its address, so replies must stand in the order in which the code asks: a page
 * first, then its carousel. The key store outlasts a test and is emptied before each, as a page
 * kept by one would otherwise spare the next a request and shift its queue.
 */
import { http } from '../../../platform/http';
import { keyStore } from '../../../platform/keyStore';
import * as instagramSubscription from '../../../state/instagramSubscription';
import { getInstagramToken } from '../../../state/instagramSubscription';
import { openFakeShop } from '../../testing/openFakeShop';
import { exchangeInstagramCode, refreshInstagramToken } from './instagramTokens';
import { loadInstagramPhotos } from './loadInstagramPhotos';

interface Reply {
  ok?: boolean;
  json: unknown;
}

/** Answers in turn; undefined is no answer. */
function openInstagram(...replies: (Reply | undefined)[]) {
  const { store } = openFakeShop(() => ({}));
  const asked: string[] = [];
  jest.mocked(http.request).mockImplementation(async (url) => {
    asked.push(String(url));
    const reply = replies.shift();
    // A queue that has run out fails like an explicit undefined, so one request too many looks
    // like being offline. The tests therefore check `asked` as well.
    if (!reply) throw new TypeError('Network request failed');
    return { ok: reply.ok ?? true, json: async () => reply.json } as Response;
  });
  // Must come before the first load, which takes the token for its address from the store. The 5
  // is what a failed renewal has to leave in place.
  store.dispatch(instagramSubscription.setToken({ accessToken: 'geheim', expiresTimestamp: 5 }));
  const load = (reset: boolean, forceRefresh?: boolean) =>
    store.dispatch(loadInstagramPhotos({ reset })({ forceRefresh }));
  return { store, asked, load, now: () => store.getState().instagramPhotos };
}

const media = (id: string, media_type = 'IMAGE') => ({
  id,
  media_type,
  media_url: `https://pictures.example/${id}`,
  timestamp: '2026-07-14T23:30:00+0200',
});
const NEXT = 'https://graph.example/me/media?access_token=geheim&limit=10&after=x';
/**
 * Four posts that make four photos: a, then b1 and b3 out of the carousel, then c. The videos film
 * and b2 are dropped.
 */
const firstPage = {
  json: {
    data: [media('a'), media('b', 'CAROUSEL_ALBUM'), media('film', 'VIDEO'), media('c')],
    paging: { next: NEXT },
  },
};
const carousel = { json: { data: [media('b1'), media('b2', 'VIDEO'), media('b3')] } };

beforeEach(async () => keyStore.removeMany(await keyStore.keys()));

test('posts become photos in their order, page by page', async () => {
  const lost = undefined;
  const lastPage = { json: { data: [media('d', 'CAROUSEL_ALBUM'), media('e')], paging: {} } };
  const { load, now, asked } = openInstagram(firstPage, carousel, lastPage, lost);
  const first = load(true);
  // Asked meanwhile, it brings nothing of its own, but the photos are there when it answers.
  expect(await load(true)).toEqual([]);
  expect(now().photos).toHaveLength(4);
  expect(await first).toHaveLength(4);
  // 23:30 at +0200 is 21:30 UTC. Date.UTC counts months from 0, so 6 is July, and the division
  // turns milliseconds into the seconds a photo carries.
  expect(now().photos[0]).toMatchObject({
    timestamp: Date.UTC(2026, 6, 14, 21, 30) / 1000,
    image: { uri: 'https://pictures.example/a', width: 1024 },
  });
  await load(false);
  expect(asked[2]).toBe(NEXT);
  // A carousel that can't be opened costs its own photos only.
  expect(now().photos.map(({ spi }) => spi)).toEqual(['a', 'b1', 'b3', 'c', 'e']);
  // The last page named no next one, so the load ends before any request and the count stays at
  // four.
  expect(await load(false)).toEqual([]);
  expect(asked).toHaveLength(4);
});

test('a page is kept for an hour, without the token', async () => {
  // The first load takes two replies, the second only a carousel because its page is kept, and the
  // forced one a page and a carousel again.
  const { load, now, asked } = openInstagram(firstPage, carousel, carousel, firstPage, carousel);
  await load(true);
  const kept = await keyStore.getMany(await keyStore.keys());
  expect([...(await keyStore.keys()), ...kept].join()).not.toContain('geheim');
  await load(true);
  expect(asked[2]).toContain('/b/children');
  // The token is left out of what is kept, yet the next address has to come back complete with it.
  expect(now().nextUrl).toBe(NEXT);
  await load(true, true);
  expect(asked[3]).toContain('/me/media');
});

test('a refused login is forgotten, the photos stay, and no refusal is kept', async () => {
  const refused = { ok: false, json: { meta: { error_type: 'OAuthAccessTokenException' } } };
  const broken = { ok: false, json: { meta: { error_type: 'APIError' } } };
  // The three loads after the first ask for the same next page. If a refusal were kept, a later
  // one would not reach `http.request` and the count would stay below five.
  const { store, load, now, asked } = openInstagram(firstPage, carousel, broken, broken, refused);
  await load(true);
  // The token expected after each load: an APIError leaves it alone twice, and only the
  // OAuthAccessTokenException removes it.
  for (const token of ['geheim', 'geheim', undefined]) {
    expect(await load(false)).toEqual([]);
    expect(getInstagramToken(store.getState())).toBe(token);
    expect(now()).toMatchObject({ loading: false, nextUrl: NEXT });
    expect(now().photos).toHaveLength(4);
  }
  expect(asked).toHaveLength(5);
});

test('only an answer with a token is a login', async () => {
  const error = { ok: false, json: { error: { type: 'OAuthException' } } };
  const renewed = { json: { access_token: 'new', expires_in: 60 } };
  // One refusal is for the code, the next for the first renewal; undefined is the offline one, and
  // the last renewal succeeds.
  const { store } = openInstagram(error, error, undefined, renewed);
  await expect(exchangeInstagramCode('code')).rejects.toThrow();
  const refresh = () => store.dispatch(refreshInstagramToken('geheim'));
  for (const _ of ['refused', 'offline']) {
    await expect(refresh()).rejects.toThrow();
    expect(store.getState().instagramSubscription).toEqual({
      token: 'geheim',
      expiresTimestamp: 5,
    });
  }
  const { accessToken, expiresTimestamp } = await refresh();
  expect(accessToken).toBe('new');
  // 60 seconds become 60,000 milliseconds; a precision of -3 allows for less than 500 ms between
  // the two readings of the clock.
  expect(expiresTimestamp - Date.now()).toBeCloseTo(60_000, -3);
  expect(getInstagramToken(store.getState())).toBe('new');
});
