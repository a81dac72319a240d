import { valuesOf } from '../configuration/values.ts';
import { optionalText, requiredList, requiredText } from '../server/input.ts';
import type { Route, ShopRequest } from '../types.ts';

/** Stand-ins for services that other companies run for the shop. */
export const tables = `
  CREATE TABLE IF NOT EXISTS outsideReports (
    reportId INTEGER PRIMARY KEY AUTOINCREMENT,
    service TEXT NOT NULL,
    report TEXT NOT NULL,
    at INTEGER NOT NULL
  );
`;

function keepReports({ db }: ShopRequest, service: string, reports: unknown[]) {
  const add = db.prepare('INSERT INTO outsideReports (service, report, at) VALUES (?, ?, ?)');
  for (const report of reports) add.run(service, JSON.stringify(report), Date.now());
  return { json: {} };
}

/** The value at a path of the database's tree: a leaf, a branch as a record, or null. */
function realtimeValue({ db }: ShopRequest, path: string): unknown {
  const branch: Record<string, unknown> = {};
  for (const [key, value] of valuesOf(db, 'realtime')) {
    if (key === path) return value;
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
  return Object.keys(branch).length > 0 ? branch : null;
}

export const routes: Route[] = [
  {
    method: 'GET',
    path: '/outside/remote-config',
    handle: ({ db }) => ({ json: { values: Object.fromEntries(valuesOf(db, 'remote')) } }),
  },
  {
    method: 'GET',
    path: '/outside/realtime/*',
    handle: (request) => ({
      json: realtimeValue(request, (request.params['*'] as string).replace(/\.json$/, '')),
    }),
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
      const { clientInfo: _, ...report } = request.body;
      if (Object.keys(report).length === 0) requiredText(report, 'message');
      optionalText(report, 'message', 20_000);
      return keepReports(request, 'crash', [report]);
    },
  },
];
