/*
 * Finds the route for a method and a path. Paths without parameters sit in a map and are tried
 * first; the others are compared piece by piece in the order they were given, so the first pattern
 * that fits wins. Both lookups share one exact search, and only `find` lets HEAD fall back to GET.
 */
import type { Route } from '../types.ts';

export interface FoundRoute {
  route: Route;
  params: Record<string, string>;
}

export interface RouteTable {
  find(method: string, path: string): FoundRoute | undefined;
  /** Methods that the path answers to; empty for a path that the shop doesn't know. */
  methodsOf(path: string): string[];
}

const hasParams = (path: string) => path.includes('/:') || path.endsWith('/*');

function matchParams(pattern: string[], pieces: string[]): Record<string, string> | undefined {
  const isOpen = pattern.at(-1) === '*';
  if (isOpen ? pieces.length < pattern.length : pieces.length !== pattern.length) return undefined;
  const params: Record<string, string> = {};
  for (const [at, wanted] of pattern.entries()) {
    if (wanted === '*') return { ...params, '*': pieces.slice(at).join('/') };
    const piece = pieces[at] as string;
    if (wanted.startsWith(':')) params[wanted.slice(1)] = piece;
    else if (wanted !== piece) return undefined;
  }
  return params;
}

/** Paths come decoded. A GET route answers HEAD too. */
export function createRouteTable(routes: Route[]): RouteTable {
  const plain = new Map<string, Route>();
  for (const route of routes) {
    if (hasParams(route.path)) continue;
    const key = `${route.method} ${route.path}`;
    // Without this, the later route would silently replace the earlier one in the map.
    if (plain.has(key)) throw new Error(`Two routes answer ${key}`);
    plain.set(key, route);
  }
  const withParams = routes
    .filter(({ path }) => hasParams(path))
    .map((route) => ({ route, pattern: route.path.split('/') }));

  const findExactly = (method: string, path: string): FoundRoute | undefined => {
    const route = plain.get(`${method} ${path}`);
    if (route) return { route, params: {} };
    const pieces = path.split('/');
    for (const candidate of withParams) {
      if (candidate.route.method !== method) continue;
      const params = matchParams(candidate.pattern, pieces);
      if (params) return { route: candidate.route, params };
    }
    return undefined;
  };

  return {
    find: (method, path) =>
      findExactly(method, path) ?? (method === 'HEAD' ? findExactly('GET', path) : undefined),
    methodsOf: (path) =>
      ['GET', 'POST', 'HEAD', 'PUT', 'DELETE'].filter((method) => findExactly(method, path)),
  };
}
