/*
 * Plays Instagram's login and its list of posts, made from the photos of the library. A code from
 * the asking page buys a token for an hour, that one buys a token for two months, and just the
 * latter opens the posts. Posts are built once on loading, so their ids and order stay the same
 * between requests, which paging relies on.
 */
import type { Route, ShopAnswer, ShopRequest } from '../types.ts';
import { askCustomer } from './askCustomer.ts';
import { drawItem, LIBRARY, type LibraryItem } from './library.ts';
import { makeToken, readToken } from './tokens.ts';

const HOUR = 3600;
const TWO_MONTHS = 60 * 24 * HOUR;
const SIDE = 1080;

const GRAPH = '/outside/instagram/graph';
const PICTURES = '/outside/instagram/pictures';

interface Post {
  id: string;
  type: 'IMAGE' | 'CAROUSEL_ALBUM' | 'VIDEO';
  items: readonly LibraryItem[];
}

/** Every fourth post shows three photos, every seventh is a film. */
const POSTS: readonly Post[] = LIBRARY.slice(0, 48).map((item, at) => {
  // The carousel is tested first, so position 19, which fits both rules, becomes one.
  const type = at % 4 === 3 ? 'CAROUSEL_ALBUM' : at % 7 === 5 ? 'VIDEO' : 'IMAGE';
  // Carousels take their photos from behind the 48 that head the posts, three places apart so that
  // no two share any: position 3 gets items 57 to 59.
  const first = 48 + at * 3;
  const items = type === 'CAROUSEL_ALBUM' ? LIBRARY.slice(first, first + 3) : [item];
  return { id: `post-${at + 1}`, type, items };
});

/**
 * Errors of the graph stand under meta, while exchangeCode gives its error without that layer.
 */
const refuse = (error_type: string, error_message: string): ShopAnswer => ({
  json: { meta: { code: 400, error_type, error_message } },
  status: 400,
});

const ask = (request: ShopRequest) =>
  askCustomer(request, {
    service: 'Instagram',
    color: '#c13584',
    choices: [
      { label: 'Allow', answer: { code: makeToken('instagram-code', HOUR) } },
      {
        label: 'Not now',
        answer: { error: 'access_denied', error_reason: 'user_denied' },
      },
    ],
  });

function exchangeCode({ rawBody, db }: ShopRequest): ShopAnswer {
  // The form arrives as multipart text, so the code is read from the raw body: what follows the
  // blank line after its name, up to the line's end. Without such a field the code is undefined
  // and gets refused.
  const [, code] = /name="code"\r\n\r\n([^\r]*)/.exec(rawBody.toString()) ?? [];
  if (!readToken(db, 'instagram-code', code)) {
    return {
      json: { error_type: 'OAuthException', code: 400, error_message: 'Invalid code' },
      status: 400,
    };
  }
  return { json: { access_token: makeToken('instagram-short', HOUR), user_id: 17841405 } };
}

/** Gives a token for two months in exchange for another. */
const exchangeToken =
  (kind: string): Route['handle'] =>
  ({ query, db }) =>
    readToken(db, kind, query.get('access_token'))
      ? {
          json: {
            access_token: makeToken('instagram', TWO_MONTHS),
            token_type: 'bearer',
            expires_in: TWO_MONTHS,
          },
        }
      : refuse('OAuthAccessTokenException', 'The access token is no longer good');

/**
 * Takes the token from the query, not from a header. The kind must be "instagram", so the token
 * for an hour is refused until it has been exchanged.
 */
const withLogin =
  (handle: (request: ShopRequest) => ShopAnswer): Route['handle'] =>
  (request) =>
    readToken(request.db, 'instagram', request.query.get('access_token'))
      ? handle(request)
      : refuse('OAuthAccessTokenException', 'The access token is no longer good');

const toMedia = (id: string, type: string, item: LibraryItem, { origin }: ShopRequest) => ({
  id,
  media_type: type,
  media_url: `${origin}${PICTURES}/${item.id}.jpg`,
  permalink: `${origin}${PICTURES}/${item.id}.jpg`,
  timestamp: `${item.taken}+0000`,
  username: 'anna.jansen',
});

function getMedia(request: ShopRequest): ShopAnswer {
  const { query, origin } = request;
  const limit = Math.min(100, Number(query.get('limit')) || 25);
  // The cursor is simply the position of the first post wanted.
  const first = Number(query.get('after')) || 0;
  const data = POSTS.slice(first, first + limit).map(({ id, type, items }) =>
    toMedia(id, type, items[0] as LibraryItem, request),
  );
  // Copies the whole query, access_token and limit included, so that the next address works as it
  // stands. After a first page of 10 it says after=10, which starts at post-11.
  const next = new URLSearchParams(query);
  next.set('after', String(first + limit));
  const hasMore = first + limit < POSTS.length;
  return {
    json: { data, paging: hasMore ? { next: `${origin}${GRAPH}/me/media?${next}` } : {} },
  };
}

/**
 * Children are numbered from one within their post, as in post-4-1. A post that is no carousel has
 * a single child.
 */
function getChildren(request: ShopRequest): ShopAnswer {
  const post = POSTS.find(({ id }) => id === request.params.post);
  if (!post) return refuse('APINotFoundError', 'There is no such post');
  return {
    json: {
      data: post.items.map((item, at) => toMedia(`${post.id}-${at + 1}`, 'IMAGE', item, request)),
    },
  };
}

export const instagramRoutes: Route[] = [
  { method: 'GET', path: '/outside/instagram/oauth/authorize/', handle: ask },
  { method: 'POST', path: '/outside/instagram/oauth/access_token', handle: exchangeCode },
  { method: 'GET', path: `${GRAPH}/access_token`, handle: exchangeToken('instagram-short') },
  { method: 'GET', path: `${GRAPH}/refresh_access_token`, handle: exchangeToken('instagram') },
  { method: 'GET', path: `${GRAPH}/me/media`, handle: withLogin(getMedia) },
  { method: 'GET', path: `${GRAPH}/:post/children`, handle: withLogin(getChildren) },
  {
    method: 'GET',
    path: `${PICTURES}/:file`,
    // Ids in the library have no ending, so the .jpg of the address must go before the search.
    // SIDE is a limit for both sides: the photo keeps its proportions and is not enlarged.
    handle: ({ params }) => drawItem(params.file?.replace(/\.jpg$/, ''), SIDE, SIDE),
  },
];
