/*
 * Plays Google's login and its photo library for the shop. The customer's choice on the asking
 * page brings the app a code, the code buys an access and a refresh token, and the access token
 * opens the library's lists. Those lists hand out picture addresses that carry their own time and
 * are drawn without a token. No login is stored: the tokens hold their own scopes and times, and
 * the database keeps just the moments at which a kind of token was ended.
 */
import { createHash } from 'node:crypto';
import { requiredText } from '../server/input.ts';
import type { Route, ShopAnswer, ShopRequest } from '../types.ts';
import { askCustomer } from './askCustomer.ts';
import {
  ALBUMS,
  drawItem,
  findItem,
  LIBRARY,
  type LibraryAlbum,
  type LibraryItem,
  SHARED_ALBUM,
} from './library.ts';
import { endOf, endTokens, makeToken, readToken } from './tokens.ts';

const HOUR = 3600;
const YEAR = 365 * 24 * HOUR;
const PHOTOS_SCOPE = 'https://www.googleapis.com/auth/photoslibrary.readonly';
const ACCOUNT = '104729183650021847562';

/** As Google's interfaces refuse: the status tells why. */
const refuse = (code: number, status: string, message: string): ShopAnswer => ({
  json: { error: { code, status, message } },
  status: code,
});

/**
 * Makes the code for each button while the page is being built, so its 60 seconds run from then
 * and not from the click. The two codes differ in their scopes alone, which giveTokens later
 * copies into the tokens.
 */
function ask(request: ShopRequest) {
  const scopes = (request.query.get('scope') ?? '').split(' ');
  const challenge = request.query.get('code_challenge') ?? undefined;
  const codeFor = (allowed: string[]) => ({
    code: makeToken('google-code', 60, allowed, challenge),
  });
  const wantsPhotos = scopes.includes(PHOTOS_SCOPE);
  const withoutPhotos = scopes.filter((scope) => scope !== PHOTOS_SCOPE);
  return askCustomer(request, {
    service: 'Google',
    color: '#1a73e8',
    wantsPhotos,
    choices: [
      { label: wantsPhotos ? 'Allow' : 'Continue as Anna', answer: codeFor(scopes) },
      ...(wantsPhotos
        ? [{ label: 'Sign in without showing photos', answer: codeFor(withoutPhotos) }]
        : []),
      { label: 'Cancel', answer: { error: 'access_denied' } },
    ],
  });
}

/**
 * Trades a code or a refresh token for an access token with the same scopes. A renewal brings no
 * new refresh token: the app keeps the one it has, whose year runs on from the first login.
 */
function giveTokens({ body, db }: ShopRequest): ShopAnswer {
  const isRenewal = body.grant_type === 'refresh_token';
  const given = isRenewal
    ? readToken(db, 'google-refresh', body.refresh_token)
    : readToken(db, 'google-code', body.code);
  // The challenge was the SHA-256 of the verifier in base64url, so the same sum must come out
  // here. Refresh tokens carry no challenge, and for them this answer goes unused.
  const answer = createHash('sha256').update(String(body.code_verifier)).digest('base64url');
  if (!given || (given.challenge && given.challenge !== answer)) {
    return { json: { error: 'invalid_grant' }, status: 400 };
  }
  const { scopes } = given;
  const identity = Buffer.from(JSON.stringify({ sub: ACCOUNT })).toString('base64url');
  return {
    json: {
      access_token: makeToken('google', HOUR, scopes),
      id_token: `e30.${identity}.`,
      expires_in: HOUR,
      scope: scopes.join(' '),
      token_type: 'Bearer',
      ...(!isRenewal && { refresh_token: makeToken('google-refresh', YEAR, scopes) }),
    },
  };
}

/** Asks for a login that has allowed to see photos. */
const withLibrary =
  (handle: (request: ShopRequest) => ShopAnswer): Route['handle'] =>
  (request) => {
    // Without the header this is undefined, which readToken turns into no token, hence 401. A good
    // token without the photo scope gets 403 instead, so an app can tell an ended login from a
    // missing permission.
    const bearer = request.headers.authorization?.replace(/^Bearer /, '');
    const token = readToken(request.db, 'google', bearer);
    if (!token) return refuse(401, 'UNAUTHENTICATED', 'Request had invalid credentials');
    if (token.scopes.includes(PHOTOS_SCOPE)) return handle(request);
    return refuse(403, 'PERMISSION_DENIED', 'Request had insufficient authentication scopes');
  };

const PICTURES = '/outside/google-photos/pictures';

/** Addresses of pictures end after one to two hours, and when a journey ends them. */
function baseUrlOf({ id }: LibraryItem, { origin, db }: ShopRequest) {
  // Rounding down to the hour keeps an address the same for that hour. At 14:40 it carries 14:00,
  // and getPicture takes it until 16:00. If the pictures were ended at 14:20, it carries 14:20
  // instead, or the new address would be refused at once.
  const hour = HOUR * 1000;
  const since = Math.max(Math.floor(Date.now() / hour) * hour, endOf(db, 'google-pictures'));
  return `${origin}${PICTURES}/${id}~${since.toString(36)}`;
}

function toMediaItem(item: LibraryItem, request: ShopRequest) {
  const { id, photo, taken } = item;
  return {
    id,
    filename: `${id}.jpg`,
    mimeType: 'image/jpeg',
    baseUrl: baseUrlOf(item, request),
    mediaMetadata: {
      creationTime: `${taken}Z`,
      width: String(photo.width),
      height: String(photo.height),
    },
  };
}

/**
 * An empty album has no cover, and JSON then leaves that field out.
 */
const toAlbum = ({ id, title, items }: LibraryAlbum, request: ShopRequest) => ({
  id,
  title,
  mediaItemsCount: String(items.length),
  coverPhotoBaseUrl: items[0] && baseUrlOf(items[0], request),
});

/** A film between the photos of each month, as phones upload them too. */
const film = (at: number) => ({
  id: `film-${at}`,
  filename: `film-${at}.mp4`,
  mimeType: 'video/mp4',
  baseUrl: '',
  mediaMetadata: { creationTime: '2020-01-01T00:00:00Z', width: '1920', height: '1080' },
});

/**
 * Cuts one page out of the items, for the library as for an album. A page token is the position of
 * its first item: with size 30, "page-30" gives items 30 to 59 and then "page-60".
 */
function giveItems(
  items: readonly LibraryItem[],
  size: number,
  token: string | undefined,
  request: ShopRequest,
): ShopAnswer {
  // A token of another form becomes NaN, which the negated comparison below refuses as well.
  const first = token ? Number(/^page-(\d+)$/.exec(token)?.[1] ?? Number.NaN) : 0;
  if (!(first >= 0)) return refuse(400, 'INVALID_ARGUMENT', 'Invalid page token');
  const next = first + size;
  const photos = items.slice(first, next).map((item) => toMediaItem(item, request));
  // The film takes the place of the last photo on a full page, so the page keeps its size. Its id
  // comes from the next position and so differs from page to page. A page of one item is spared,
  // or it would hold nothing but a film.
  if (photos.length === size && size > 1) photos[size - 1] = film(next);
  return {
    json: {
      ...(photos.length > 0 && { mediaItems: photos }),
      ...(next < items.length && { nextPageToken: `page-${next}` }),
    },
  };
}

/**
 * Lists an album, or the whole library when no albumId is given. Sizes outside 1 to 100 are
 * refused here, while the plain list of mediaItems cuts them to 100.
 */
function search(request: ShopRequest): ShopAnswer {
  const { albumId, pageSize = 25, pageToken } = request.body;
  const size = Number(pageSize);
  if (!(size > 0 && size <= 100)) return refuse(400, 'INVALID_ARGUMENT', 'Invalid page size');
  const album = [...ALBUMS, SHARED_ALBUM].find(({ id }) => id === albumId);
  if (albumId && !album) return refuse(400, 'INVALID_ARGUMENT', 'Invalid album id');
  return giveItems(album?.items ?? LIBRARY, size, pageToken as string | undefined, request);
}

function getBatch(request: ShopRequest): ShopAnswer {
  const ids = request.query.getAll('mediaItemIds');
  // A set drops repeated ids, so a smaller set means that one came twice.
  if (ids.length === 0 || ids.length > 50 || new Set(ids).size < ids.length) {
    return refuse(400, 'INVALID_ARGUMENT', 'Must contain between 1 and 50 different ids');
  }
  // An unknown id spoils just its own entry: the others still get their photos, in the order of
  // the request.
  const mediaItemResults = ids.map((id) => {
    const item = findItem(id);
    return item
      ? { mediaItem: toMediaItem(item, request) }
      : { status: { code: 3, message: 'Invalid media item ID.' } };
  });
  return { json: { mediaItemResults } };
}

/** "beach-2026~kx3f=w1024-h1024", or "=d" for the whole photo. */
const PICTURE = /^([a-z0-9-]+)~([a-z0-9]+)=(?:d|w(\d+)-h(\d+))$/;

/**
 * Needs no login, since the address itself tells from when it counts.
 */
function getPicture({ params, db }: ShopRequest) {
  const [, id, since, width, height] = PICTURE.exec(params.picture ?? '') ?? [];
  const from = Number.parseInt(since ?? '', 36);
  // Written as a negation so that an address that does not fit the pattern, whose time is NaN,
  // counts as over. The second comparison must allow equality, because baseUrlOf may use the very
  // moment of the ending.
  const isOver = !(from + 2 * HOUR * 1000 > Date.now() && from >= endOf(db, 'google-pictures'));
  if (isOver) return refuse(403, 'PERMISSION_DENIED', 'This address is no longer good');
  // With "=d" both sizes stay undefined, and the photo is drawn without a limit.
  return drawItem(id, width ? Number(width) : undefined, height ? Number(height) : undefined);
}

const V1 = '/outside/google-photos/v1';

export const googleRoutes: Route[] = [
  { method: 'GET', path: '/outside/google/authorise', handle: ask },
  { method: 'POST', path: '/outside/google/token', handle: giveTokens },
  {
    method: 'POST',
    path: '/outside/google/revoke',
    handle: ({ body, db }) => {
      requiredText(body, 'token', 5000);
      // Ends all tokens of both kinds given so far, not just the one sent. Access tokens alone
      // would not do, as a refresh token could fetch a new one.
      for (const kind of ['google', 'google-refresh']) endTokens(db, kind);
      return { json: {} };
    },
  },
  { method: 'GET', path: `${V1}/mediaItems:batchGet`, handle: withLibrary(getBatch) },
  { method: 'POST', path: `${V1}/mediaItems:search`, handle: withLibrary(search) },
  {
    method: 'GET',
    path: `${V1}/mediaItems`,
    handle: withLibrary((request) => {
      // A missing size, zero or a text that is no number gives 25.
      const size = Math.min(100, Number(request.query.get('pageSize')) || 25);
      return giveItems(LIBRARY, size, request.query.get('pageToken') ?? undefined, request);
    }),
  },
  {
    method: 'GET',
    path: `${V1}/mediaItems/:id`,
    handle: withLibrary((request) => {
      const item = findItem(request.params.id);
      if (!item) return refuse(400, 'INVALID_ARGUMENT', 'Invalid media item ID.');
      return { json: toMediaItem(item, request) };
    }),
  },
  {
    method: 'GET',
    path: `${V1}/albums`,
    handle: withLibrary((request) => ({
      json: { albums: ALBUMS.map((album) => toAlbum(album, request)) },
    })),
  },
  {
    method: 'GET',
    path: `${V1}/sharedAlbums`,
    handle: withLibrary((request) => ({
      json: { sharedAlbums: [toAlbum(SHARED_ALBUM, request)] },
    })),
  },
  { method: 'GET', path: `${PICTURES}/:picture`, handle: getPicture },
];
