/*
 * Plays the part of Facebook's login and photo interface, with the picture library as its content.
 * The dialog hands out a token that carries the granted scopes; withLogin reads it back on later
 * calls and tells the handlers whether photos may be seen. Albums and photos then lead to picture
 * addresses under the same origin, which the last route answers by drawing the item at the size in
 * its path.
 */
import type { Route, ShopAnswer, ShopRequest } from '../types.ts';
import { askCustomer } from './askCustomer.ts';
import { ALBUMS, drawItem, LIBRARY, type LibraryAlbum, type LibraryItem } from './library.ts';
import { makeToken, readToken } from './tokens.ts';

const TWO_MONTHS = 60 * 24 * 3600;
const PHOTOS = 'user_photos';
/** However many are asked for. */
const MOST_PHOTOS = 100;

const GRAPH = '/outside/facebook/v17.0';
const PICTURES = '/outside/facebook/pictures';

/**
 * The timeline repeats the whole library, so a photo can be in several albums under the same id.
 * The empty profile album has no cover.
 */
const albums: readonly (LibraryAlbum & { type: string })[] = [
  ...ALBUMS.map((album) => ({ ...album, type: 'normal' })),
  { id: 'timeline', title: 'Timeline photos', type: 'wall', items: LIBRARY },
  { id: 'profile', title: 'Profile pictures', type: 'profile', items: [] },
];

const refuse = (code: number, type: string, message: string): ShopAnswer => ({
  json: { error: { message, type, code, fbtrace_id: 'Local' } },
  status: 400,
});

function ask(request: ShopRequest) {
  const scopes = (request.query.get('scope') ?? '').split(',');
  // Runs while the page is built, so each allowing choice already holds its own token before the
  // customer picks one.
  const allow = (granted: string[]) => ({
    access_token: makeToken('facebook', TWO_MONTHS, granted),
    expires_in: String(TWO_MONTHS),
    granted_scopes: granted.join(','),
  });
  // Without this scope, the choice to go on without photos would grant the same as the first, so
  // it is left out.
  const wantsPhotos = scopes.includes(PHOTOS);
  return askCustomer(request, {
    service: 'Facebook',
    color: '#1877f2',
    inFragment: true,
    wantsPhotos,
    choices: [
      { label: 'Continue as Anna', answer: allow(scopes) },
      ...(wantsPhotos
        ? [
            {
              label: 'Continue without showing photos',
              answer: allow(scopes.filter((scope) => scope !== PHOTOS)),
            },
          ]
        : []),
      { label: 'Cancel', answer: { error: 'access_denied', error_reason: 'user_denied' } },
    ],
  });
}

/**
 * Wraps a handler so that it runs only with a readable token, and learns from its scopes whether
 * photos were granted.
 */
const withLogin =
  (handle: (request: ShopRequest, maySeePhotos: boolean) => ShopAnswer): Route['handle'] =>
  (request) => {
    const token = readToken(request.db, 'facebook', request.query.get('access_token'));
    return token
      ? handle(request, token.scopes.includes(PHOTOS))
      : refuse(190, 'OAuthException', 'Error validating access token: Session has expired.');
  };

/** "p320x320" is a picture that fits into such a square. */
const SIZES = [130, 320, 600, 960];

const pictureOf = ({ origin }: ShopRequest, { id }: LibraryItem, size: number) =>
  `${origin}${PICTURES}/p${size}x${size}/${id}.jpg`;

function toPhoto(item: LibraryItem, request: ShopRequest) {
  const { photo, taken, id } = item;
  const { width, height, place, country, latitude, longitude } = photo;
  const longest = Math.max(width, height);
  // The longest side becomes the given size and the other follows: 4000 × 3000 at 320 gives 320 ×
  // 240. The first entry keeps the full measures.
  const images = [longest, ...SIZES].map((size) => ({
    source: pictureOf(request, item, size),
    width: Math.round((width * size) / longest),
    height: Math.round((height * size) / longest),
  }));
  return {
    id,
    images,
    created_time: `${taken}+0000`,
    name: photo.title,
    place: { name: place, location: { city: place, country, latitude, longitude } },
  };
}

function getAlbum(request: ShopRequest, maySeePhotos: boolean): ShopAnswer {
  const { params, query, origin } = request;
  const album = albums.find(({ id }) => id === params.album);
  const asked = /photos\.limit\((\d+)\)\.offset\((\d+)\)/.exec(query.get('fields') ?? '');
  // An album that may not be seen is refused just like one that doesn't exist.
  if (!album || !maySeePhotos) {
    return refuse(100, 'GraphMethodException', `Object '${params.album}' does not exist`);
  }
  if (!asked) return { json: { id: album.id, type: album.type } };
  const offset = Number(asked[2]);
  // With offset 20 and 500 asked for, the end is 120; slice copes with an end beyond the album.
  const end = offset + Math.min(Number(asked[1]), MOST_PHOTOS);
  const data = album.items.slice(offset, end).map((item) => toPhoto(item, request));
  const next = end < album.items.length && `${origin}${GRAPH}/${album.id}/photos?offset=${end}`;
  return {
    json: {
      id: album.id,
      type: album.type,
      ...(data.length > 0 && { photos: { data, paging: next ? { next } : {} } }),
    },
  };
}

/**
 * Without the photo permission only the id is sent, with no albums at all.
 */
const getAlbums = (request: ShopRequest, maySeePhotos: boolean): ShopAnswer => ({
  json: {
    id: '10158',
    ...(maySeePhotos && {
      albums: {
        data: albums.map(({ id, title, type, items: [cover, ...others] }) => ({
          id,
          name: title,
          type,
          photo_count: cover ? others.length + 1 : 0,
          ...(cover && { picture: { data: { url: pictureOf(request, cover, 320) } } }),
        })),
      },
    }),
  },
});

export const facebookRoutes: Route[] = [
  { method: 'GET', path: '/outside/facebook/dialog', handle: ask },
  { method: 'GET', path: `${GRAPH}/me`, handle: withLogin(getAlbums) },
  { method: 'GET', path: `${GRAPH}/:album`, handle: withLogin(getAlbum) },
  {
    method: 'GET',
    path: `${PICTURES}/:size/:file`,
    handle: ({ params }) => {
      // "p320x320" gives 320. A size that doesn't match gives NaN, which becomes undefined, as 0
      // does.
      const size = Number(/^p(\d+)x\d+$/.exec(params.size ?? '')?.[1]) || undefined;
      return drawItem(params.file?.replace(/\.jpg$/, ''), size, size);
    },
  },
];
