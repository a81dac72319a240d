/*
 * Gathers the routes of the outside services and adds the smaller ones itself: a product gallery,
 * remote settings, a realtime tree and the collecting of reports. Settings and tree are read from
 * the stored values at each request, so a change shows at the next one. Reports of the four
 * collecting routes go through one function into one table, which is cut to its newest rows on
 * each write.
 */
import { createHash } from 'node:crypto';
import { setValue, valuesOf } from '../configuration/values.ts';
import { saleTextAt } from '../membership/saleTextAt.ts';
import { photoAddress } from '../pictures/addresses.ts';
import { PHOTOS } from '../pictures/photos.ts';
import { optionalText, requiredList, requiredText } from '../server/input.ts';
import { transaction } from '../server/transaction.ts';
import type { Route, ShopRequest } from '../types.ts';
import { botCheckRoutes } from './botCheck.ts';
import { facebookRoutes } from './facebook.ts';
import { geocodingRoutes } from './geocoding.ts';
import { googleRoutes } from './google.ts';
import { instagramRoutes } from './instagram.ts';

/** Stand-ins for services that other companies run for the shop. */
export const tables = `
  CREATE TABLE IF NOT EXISTS outsideReports (
    reportId INTEGER PRIMARY KEY AUTOINCREMENT,
    service TEXT NOT NULL,
    report TEXT NOT NULL,
    at INTEGER NOT NULL
  );
`;

/**
 * Counts for all services together, so many reports of one push out the older ones of the others.
 */
const REPORTS_KEPT = 10_000;

function keepReports({ db }: ShopRequest, service: string, reports: unknown[]) {
  const add = db.prepare('INSERT INTO outsideReports (service, report, at) VALUES (?, ?, ?)');
  // Adding and cutting go together, so a failure leaves no half of the list behind. Ids only rise:
  // with 12345 as the highest, rows up to 2345 go.
  transaction(db, () => {
    for (const report of reports) add.run(service, JSON.stringify(report), Date.now());
    db.prepare(
      'DELETE FROM outsideReports WHERE reportId <= (SELECT max(reportId) FROM outsideReports) - ?',
    ).run(REPORTS_KEPT);
  });
  return { json: {} };
}

/** The value at a path of the database's tree: a leaf, a branch as a record, or null. */
function realtimeValue({ db, origin }: ShopRequest, path: string): unknown {
  // Values are stored flat under their full paths, and the branch is put together here. For the
  // path "a", the keys "a/b/c" and "a/d" become { b: { c: …}, d: … }.
  const branch: Record<string, unknown> = {};
  for (const [key, value] of valuesOf(db, 'realtime')) {
    if (key === path) return value;
    // The slash matters: without it "sale" would also take in the keys of "sales".
    if (!key.startsWith(`${path}/`)) continue;
    const pieces = key.slice(path.length + 1).split('/');
    const last = pieces.pop() as string;
    let place = branch;
    for (const piece of pieces) {
      place[piece] ??= {};
      place = place[piece] as Record<string, unknown>;
    }
    place[last] = value;
  }
  // Stored values go first; saleTextAt is asked just when nothing is stored at the path or below
  // it.
  return Object.keys(branch).length > 0 ? branch : saleTextAt(path, origin);
}

const FIRST_GALLERY_PAGE = 1;

/** Photos that customers shared of a product: each product has others, in an order of its own. */
function listGallery({ query, origin }: ShopRequest) {
  const sku = query.get('sku');
  if (!sku || !query.get('api_key')) {
    // The 401 stands in the body alone; no status is set for the answer itself.
    return { json: { status: 401, error: 'A request needs sku and api_key', data: [] } };
  }
  const page = Math.max(FIRST_GALLERY_PAGE, Number(query.get('page')) || FIRST_GALLERY_PAGE);
  // Zero or no number gives 30, a negative size gives 1 and 500 gives 100.
  const size = Math.min(100, Math.max(1, Number(query.get('per_page')) || 30));
  // The hash serves as a shuffle that comes out the same each time. A random order would repeat or
  // skip photos between pages, and without the sku all products would show the same ones.
  const rankOf = (id: string) =>
    createHash('md5')
      .update(sku + id)
      .digest('hex');
  // Half of the photos belong to a product; with an odd number, slice rounds the half down.
  const shared = PHOTOS.map(({ id }) => ({ id, rank: rankOf(id) }))
    .sort((a, b) => a.rank.localeCompare(b.rank))
    .slice(0, PHOTOS.length / 2);
  const first = (page - FIRST_GALLERY_PAGE) * size;
  const data = shared
    .slice(first, first + size)
    .map(({ id }) => ({ id, big_url: photoAddress(origin, id, 1080) }));
  // `page` is the one to ask for next.
  return { json: { status: 200, page: page + 1, next: first + size < shared.length, data } };
}

export const routes: Route[] = [
  ...googleRoutes,
  ...facebookRoutes,
  ...instagramRoutes,
  ...geocodingRoutes,
  ...botCheckRoutes,
  {
    method: 'GET',
    path: '/outside/customer-gallery/api/v2/albums/from_sku',
    handle: listGallery,
  },
  {
    method: 'GET',
    path: '/outside/remote-config',
    handle: ({ db }) => ({ json: { values: Object.fromEntries(valuesOf(db, 'remote')) } }),
  },
  {
    method: 'GET',
    path: '/outside/realtime/*',
    // Clients may add .json to a path, but the stored keys are compared without it.
    handle: (request) => ({
      json: realtimeValue(request, (request.params['*'] as string).replace(/\.json$/, '')),
    }),
  },
  {
    // The only branch into which apps may write.
    method: 'PUT',
    path: '/outside/realtime/welcome_discount_usage/*',
    handle: ({ db, params, rawBody }) => {
      // The branch is written into the key here, and .json is taken off as in reading, so that a
      // GET of the same path finds the value.
      const key = `welcome_discount_usage/${params['*']?.replace(/\.json$/, '')}`;
      // Read from the raw body, as the value may be a bare number or true instead of an object.
      // Broken JSON throws before anything is stored.
      const value = JSON.parse(rawBody.toString());
      setValue(db, 'realtime', key, value);
      return { json: value };
    },
  },
  {
    method: 'POST',
    path: '/outside/analytics',
    handle: (request) =>
      keepReports(request, 'analytics', requiredList(request.body, 'events', 1000)),
  },
  {
    method: 'POST',
    path: '/outside/marketing',
    handle: (request) =>
      keepReports(request, 'marketing', requiredList(request.body, 'events', 1000)),
  },
  {
    method: 'POST',
    path: '/outside/attribution',
    handle: (request) =>
      keepReports(request, 'attribution', requiredList(request.body, 'events', 1000)),
  },
  {
    method: 'POST',
    path: '/outside/crash-reports',
    handle: (request) => {
      // Everything but clientInfo is kept. If nothing else was sent, the report is held to the
      // rule that a message is required.
      const { clientInfo: _, ...report } = request.body;
      if (Object.keys(report).length === 0) requiredText(report, 'message');
      optionalText(report, 'message', 20_000);
      return keepReports(request, 'crash', [report]);
    },
  },
];
