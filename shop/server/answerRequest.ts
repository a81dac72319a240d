/*
 * Carries one HTTP request from its raw address to a finished answer. The address is read and its
 * host checked first, since the preflight answer, the web app and the routes all build on it. What
 * the web app doesn't serve goes to a world, whose troubles can delay, replace or cut the answer.
 * A handler returns its answer or throws, and both end in the same encoded form, which is noted
 * for the tests before it is sent. Errors outside the handler's part get an answer of that form
 * too, but no note.
 */
import { randomUUID } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { setTimeout as pause } from 'node:timers/promises';
import { findSession } from '../accounts/sessions.ts';
import { type Place, placeOf } from '../countries.ts';
import { type ShopAnswer, ShopError, type ShopRequest } from '../types.ts';
import { allowOwnPages, isOwnHost } from './allowOwnPages.ts';
import { cookieOf } from './cookies.ts';
import type { FoundRoute, RouteTable } from './createRouteTable.ts';
import type { createWebApp } from './createWebApp.ts';
import { parseBody, readRawBody } from './readBody.ts';
import { type Answer, sendBytes } from './sendBytes.ts';
import { takeTrouble } from './takeTrouble.ts';
import { logRequest, MAIN_WORLD, type World, type Worlds } from './worlds.ts';

export interface Shop {
  worlds: Worlds;
  routes: RouteTable;
  webApp: ReturnType<typeof createWebApp>;
  /** Requests may name a world of their own, and are kept for the tests to look at. */
  testing: boolean;
}

/**
 * `path` comes out of placeOf, which is given the decoded pathname, so it can differ from
 * `url.pathname`.
 */
interface Address extends Place {
  url: URL;
}

/** After an answer without a word, browsers send the request again by themselves. */
function breakOff({ socket }: IncomingMessage, response: ServerResponse) {
  // The length promises two bytes that never follow, so the client sees an answer fail that had
  // already begun. destroySoon lets the headers out before it closes the socket.
  response.writeHead(200, { 'Content-Type': 'application/json', 'Content-Length': 2 });
  response.flushHeaders();
  socket.destroySoon();
}

/** Paths that are never a screen of the app, whatever the caller says it takes. */
const SHOP_PATH = /^\/(api|do|outside|s|testing)\//;

function readAddress({ url = '/', headers, socket }: IncomingMessage): Address {
  try {
    const parsed = new URL(url, `http://${headers.host ?? `localhost:${socket.localPort}`}`);
    // Throws on a malformed escape such as `%E0%A4%A`, which thereby ends in the same 400 as an
    // unusable host.
    const path = decodeURIComponent(parsed.pathname);
    return { url: parsed, ...placeOf(path, parsed.searchParams.get('locale')) };
  } catch {
    throw new ShopError('BAD_REQUEST', 'This is no address', 400);
  }
}

function findWorld({ worlds, testing }: Shop, headers: ShopRequest['headers'], path: string) {
  // Whoever makes a world may still carry the name of one that is gone.
  const isOwn = testing && path !== '/testing/worlds';
  // The header goes before the cookie. An empty header leads to MAIN_WORLD without a look at the
  // cookie, as `??` only passes over a missing one.
  const name = (isOwn && (headers['x-world'] ?? cookieOf(headers, 'world'))) || MAIN_WORLD;
  const world = worlds.get(name);
  if (!world) throw new ShopError('UNKNOWN_WORLD', `There is no world "${name}"`, 400);
  return world;
}

async function readRequest(
  message: IncomingMessage,
  { url, path, country, locale }: Address,
  { route, params }: FoundRoute,
  { db, folder, name }: World,
): Promise<ShopRequest> {
  const { method = 'GET' } = message;
  const headers = message.headers as ShopRequest['headers'];
  const hasBody = method !== 'GET' && method !== 'HEAD';
  // The limit belongs to the route, so the body can't be read before a route is found.
  const rawBody = hasBody ? await readRawBody(message, route.maxBodyBytes) : Buffer.alloc(0);
  return {
    method,
    path,
    params,
    query: url.searchParams,
    headers,
    body: parseBody(rawBody, headers['content-type']),
    rawBody,
    country,
    locale,
    origin: url.origin,
    ownAddress: `http://127.0.0.1:${message.socket.localPort}`,
    customer: findSession(db, 'access', headers.authorization?.replace(/^Bearer /, '')),
    db,
    world: name,
    folder,
  };
}

function unknownPath(routes: RouteTable, method: string, path: string): ShopError {
  const methods = routes.methodsOf(path);
  // A PUT to a path that only has a GET route gets 405 with "takes GET, not PUT"; 404 is left for
  // paths that no method fits.
  return methods.length > 0
    ? new ShopError('WRONG_METHOD', `${path} takes ${methods.join(', ')}, not ${method}`, 405)
    : new ShopError('UNKNOWN_PATH', `This shop has no ${method} ${path}`, 404);
}

function refusalOf(error: unknown, requestId: string, what: string): ShopAnswer {
  let refusal = error;
  // Only a ShopError may speak to the client in its own words. Anything else is printed here and
  // replaced by a general 500, and the shared requestId ties the two together.
  if (!(refusal instanceof ShopError)) {
    console.error(`Request ${requestId} (${what}) failed:`, error);
    refusal = new ShopError('INTERNAL_SERVER_ERROR', 'Something went wrong in the shop', 500);
  }
  const { code, message, details, status } = refusal as ShopError;
  return { json: { error: { code, message, details, trace: '' }, requestId }, status };
}

function encodeAnswer(answer: ShopAnswer, requestId: string): Answer {
  // The answer is spread last, so its own status and headers replace these defaults.
  if ('bytes' in answer) return { status: 200, headers: {}, ...answer };
  const isData = 'data' in answer;
  return {
    status: (!isData && answer.status) || 200,
    type: 'application/json; charset=utf-8',
    bytes: Buffer.from(JSON.stringify(isData ? { data: answer.data, requestId } : answer.json)),
    headers: { 'Cache-Control': 'no-store', ...answer.headers },
  };
}

const withoutPasswords = (body: ShopRequest['body']) =>
  Object.fromEntries(
    Object.entries(body).map(([name, value]) => [name, /password/i.test(name) ? '…' : value]),
  );

export async function answerRequest(
  shop: Shop,
  message: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  const requestId = randomUUID();
  const { method = 'GET' } = message;
  const { 'content-type': type = '' } = message.headers;
  // Just the method for now, as readAddress can throw before the path is known.
  let what = method;
  try {
    const address = readAddress(message);
    const { path, locale, url } = address;
    what = `${method} ${path}`;
    if (!isOwnHost(url.hostname, message)) {
      throw new ShopError('UNKNOWN_HOST', `This shop is not ${url.hostname}`, 421);
    }
    // Must follow the host check, because it takes this hostname for the shop's own. The headers
    // it sets stay on the response for whichever answer comes later, refusals included.
    if (allowOwnPages(message, response, url.hostname)) return;

    const found = shop.routes.find(method, path);
    // The web app gives index.html to any caller that accepts HTML, so without SHOP_PATH a
    // mistyped API path would get a page instead of a JSON 404.
    if (!found && !SHOP_PATH.test(path) && (await shop.webApp(message, response, path))) return;

    const world = findWorld(shop, message.headers as ShopRequest['headers'], path);
    const isControl = path.startsWith('/testing/');
    // Foreign pages may send forms and plain text without asking first.
    if (isControl && method === 'POST' && !/^application\/json\b/.test(type)) {
      throw new ShopError('JSON_ONLY', 'This takes JSON only', 415);
    }
    // Control requests pass by the troubles, so a trouble can't hold up or fail the calls that
    // steer the tests.
    const trouble = isControl ? undefined : takeTrouble(world, path);
    if (trouble?.late === 'calm') {
      // Looks every 50 ms until this very object has left the list or the client has gone. A copy
      // in the list would not count.
      while (world.troubles.includes(trouble) && !response.destroyed) await pause(50);
    } else if (trouble?.late) await pause(trouble.late);
    // 'cut' ends the connection before the handler runs; 'lost', further down, lets the handler do
    // its work and only then drops the answer.
    if (trouble?.fail === 'cut') {
      message.socket.destroy();
      return;
    }

    // Stays undefined if no route fits or the body can't be read; the note for the tests then has
    // an empty body and 0 bytes.
    let request: ShopRequest | undefined;
    let answer: ShopAnswer;
    try {
      if (!found) throw unknownPath(shop.routes, method, path);
      request = await readRequest(message, address, found, world);
      if (typeof trouble?.fail === 'number') {
        answer = { json: {}, status: trouble.fail };
      } else if (trouble?.refuse) {
        const { code, message, details } = trouble.refuse;
        // Goes out with status 200, so the client can tell the refusal only by `error` in the
        // JSON.
        throw new ShopError(code, message, 200, details);
      } else if (found.route.access === 'customer' && !request.customer) {
        throw new ShopError('NOT_LOGGED_IN', 'Error! Customer is not logged in', 401);
      } else {
        answer = await found.route.handle(request);
      }
    } catch (error) {
      answer = refusalOf(error, requestId, what);
    }

    // Outside the inner try: an answer that JSON.stringify can't take, such as one with a BigInt,
    // gets its 500 from the outer catch.
    const encoded = encodeAnswer(answer, requestId);
    if (shop.testing && !isControl) {
      logRequest(world, {
        method,
        path,
        locale,
        query: Object.fromEntries(url.searchParams),
        body: withoutPasswords(request?.body ?? {}),
        customerId: request?.customer?.customerId,
        status: encoded.status,
        at: Date.now(),
        bytes: request?.rawBody.length ?? 0,
      });
    }
    const isLost = trouble?.fail === 'lost' || ('isLost' in answer && answer.isLost);
    if (isLost) breakOff(message, response);
    else await sendBytes(message, response, encoded);
  } catch (error) {
    // Once headers are out no second answer can follow, so the connection is dropped to show that
    // this one is incomplete.
    if (response.headersSent) response.destroy();
    else {
      await sendBytes(
        message,
        response,
        encodeAnswer(refusalOf(error, requestId, what), requestId),
      );
    }
  }
}
