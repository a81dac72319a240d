/*
 * Walks through the outside services over HTTP as an app would: open the asking page, follow one
 * of its answers, trade it for a token and read with that. The tests share one shop, opened before
 * the first and closed after the last. Ending a kind of token therefore holds for the tests that
 * follow too, and each test begins with a login of its own.
 */
import { createHash } from 'node:crypto';
import { openTestShop } from '../testing/openTestShop';

let shop: Awaited<ReturnType<typeof openTestShop>>;
beforeAll(async () => {
  shop = await openTestShop();
});
afterAll(() => shop.close());

const BACK = 'https://app.example/signed-in';

/**
 * Opens an asking page and gives the answer behind each of its links, in the order of the page.
 * Callers take them apart by position, so the order of the buttons matters.
 */
async function choices(path: string, fields: Record<string, string> = {}) {
  // The ampersand in the state shows whether it is encoded on the way back: unencoded, it would
  // arrive as "s" alone.
  const query = new URLSearchParams({ redirect_uri: BACK, state: 's&1', ...fields });
  const page = await (await fetch(`${shop.address()}/outside/${path}?${query}`)).text();
  return [...page.matchAll(/href="([^"]+)"/g)].map(([, href]) => {
    // Undoes the escaping of HTML, as a browser would before it follows the link.
    const url = new URL(href!.replaceAll('&#38;', '&'));
    expect(url.href.startsWith(BACK)).toBe(true);
    // Some services answer behind the #, others in the query. An empty fragment falls through to
    // the query.
    const answer = new URLSearchParams(url.hash.slice(1) || url.search);
    expect(answer.get('state')).toBe('s&1');
    return Object.fromEntries(answer);
  });
}

// Tests look into answers of every form; a wrong path fails the test that takes it.
// biome-ignore lint/suspicious/noExplicitAny: see above
type Json = any;

const ask = async (url: string, init?: RequestInit): Promise<Json> =>
  (await fetch(url, init)).json();

/**
 * Services that read their token from the address are called without the last argument.
 */
const get = (path: string, token = '') =>
  ask(`${shop.address()}/outside/${path}`, { headers: { Authorization: `Bearer ${token}` } });

const post = (path: string, body: object, token = '') =>
  ask(`${shop.address()}/outside/${path}`, {
    method: 'POST',
    headers: { Authorization: `Bearer ${token}`, 'Content-Type': 'application/json' },
    body: JSON.stringify(body),
  });

const expire = (kind: string) => shop.ask('/testing/tokens/expire', { kind });

test('the cloud library is seen by whom the customer allowed it, until the login ends', async () => {
  const scope = 'openid https://www.googleapis.com/auth/photoslibrary.readonly';
  const code_challenge = createHash('sha256').update('secret').digest('base64url');
  const [allow, withoutPhotos, cancel] = await choices('google/authorise', {
    scope,
    code_challenge,
  });
  expect(cancel?.error).toBe('access_denied');
  const exchange = (code = '', code_verifier = 'secret') =>
    post('google/token', { grant_type: 'authorization_code', code, code_verifier });
  // A wrong verifier is refused but does not use up the code, which is exchanged rightly further
  // down.
  expect(await exchange(allow?.code, 'guess')).toEqual({ error: 'invalid_grant' });
  // This login works but lacks the photo scope, hence 403 and not 401.
  const blind = await exchange(withoutPhotos?.code);
  expect((await get('google-photos/v1/albums', blind.access_token)).error.code).toBe(403);

  const { access_token, refresh_token } = await exchange(allow?.code);
  const { albums } = await get('google-photos/v1/albums', access_token);
  // Undefined on the first round, so JSON leaves it out and the list starts at its beginning.
  let pageToken: string | undefined;
  const ids: string[] = [];
  do {
    const body = { albumId: albums[0].id, pageSize: 30, pageToken };
    const page = await post('google-photos/v1/mediaItems:search', body, access_token);
    ids.push(...page.mediaItems.map(({ id }: { id: string }) => id));
    pageToken = page.nextPageToken;
  } while (pageToken);
  // The count fits although full pages end in a film: it replaces a photo and has an id of its own
  // on each page, so no id repeats and none is lacking.
  expect(new Set(ids).size).toBe(Number(albums[0].mediaItemsCount));

  // Ends the access tokens alone. The refresh token is of another kind and must still bring a new
  // one.
  await expire('google');
  const refused = await get('google-photos/v1/albums', access_token);
  expect(refused.error.status).toBe('UNAUTHENTICATED');
  const renewed = await post('google/token', { grant_type: 'refresh_token', refresh_token });
  // One item per page, because a longer full page could end in a film, which has no address to
  // fetch.
  const { mediaItems } = await get('google-photos/v1/mediaItems?pageSize=1', renewed.access_token);
  const picture = `${mediaItems[0].baseUrl}=w200-h200`;
  expect((await fetch(picture)).headers.get('content-type')).toBe('image/jpeg');
  // The address carries the start of its hour, which now lies before the ending.
  await expire('google-pictures');
  expect((await fetch(picture)).status).toBe(403);
});

test('the social network gives albums and photos to a login that may see them', async () => {
  const [allow, withoutPhotos] = await choices('facebook/dialog', { scope: 'email,user_photos' });
  expect(withoutPhotos?.granted_scopes).toBe('email');
  const graph = (path: string, fields: string) =>
    get(`facebook/v17.0/${path}?fields=${fields}&access_token=${allow?.access_token}`);
  const { albums } = await graph('me', 'albums{id}');
  const wall = albums.data.find(({ type }: { type: string }) => type === 'wall');
  // Skips 300 and asks for up to 200, so the wall must hold between 300 and 500 photos for this to
  // be the last page.
  const { photos } = await graph(wall.id, 'type,photos.limit(200).offset(300){id}');
  expect(photos.data).toHaveLength(wall.photo_count - 300);
  expect(photos.paging.next).toBeUndefined();
  await expire('facebook');
  expect((await graph('me', 'albums{id}')).error.type).toBe('OAuthException');
});

test('the photo network turns a code into a login for two months', async () => {
  const [allow] = await choices('instagram/oauth/authorize/');
  // Sent as a form, since that is how the service looks for the code. No content type is set by
  // hand, because fetch must add the boundary itself.
  const body = new FormData();
  body.append('client_id', 'brightmoor');
  body.append('code', allow?.code ?? '');
  const url = `${shop.address()}/outside/instagram/oauth/access_token`;
  const short = await ask(url, { method: 'POST', body });
  // The token is put right behind the path, so each path has to end in "?" or "&".
  const graph = (path: string, token: string) =>
    get(`instagram/graph/${path}access_token=${token}`);
  // The token for an hour does not open the posts yet.
  expect((await graph('me/media?', short.access_token)).meta.error_type).toBeDefined();
  const { access_token } = await graph('access_token?', short.access_token);
  const { data, paging } = await graph('me/media?limit=10&', access_token);
  expect(data).toHaveLength(10);
  // Asked without anything added, which shows that the next address brings its own token.
  expect((await ask(paging.next)).data[0].id).toBe('post-11');
  // Among the first ten posts the fourth and the eighth are carousels; this finds the fourth.
  const carousel = data.find(({ media_type }: Json) => media_type === 'CAROUSEL_ALBUM');
  expect((await graph(`${carousel.id}/children?`, access_token)).data).toHaveLength(3);
});

test('a page that asks runs nothing that its address brings', async () => {
  // Encoded, so that the quotes and brackets reach the page as part of the address.
  const open = (back: string) =>
    fetch(`${shop.address()}/outside/google/authorise?redirect_uri=${encodeURIComponent(back)}`);
  expect((await open('javascript:alert(1)')).status).toBe(400);
  expect(await (await open('https://a.example/"><script>')).text()).not.toContain('<script>');
});
