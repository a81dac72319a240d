/*
 * Runs the local shop's route handlers inside the test's process on a fresh in-memory SQLite
 * database. A request is split into country, locale and path, matched in the route table, checked
 * for a login where the route demands one, and handled. The result, or a refusal by ShopError,
 * becomes a status with JSON. Requests to one opened shop share its database, which the caller
 * gets too and can fill or inspect.
 */
import { DatabaseSync } from 'node:sqlite';
import { findSession } from '../../../shop/accounts/sessions';
import { placeOf } from '../../../shop/countries';
import { designTables } from '../../../shop/designs/designs';
import { routes } from '../../../shop/designs/routes';
import { createRouteTable } from '../../../shop/server/createRouteTable';
import { ShopError, type ShopRequest, type Topic } from '../../../shop/types';

const ORIGIN = 'http://localhost';

type Headers = Record<string, string>;

interface Asked {
  method: string;
  url: string;
  body?: string;
  headers?: Headers;
}

interface Told {
  status: number;
  // Tests look into answers of every form.
  // biome-ignore lint/suspicious/noExplicitAny: see above
  json: any;
}

/** For tests: the local shop's own code, asked without a network. */
export function openShopInMemory(
  topics: Topic[] = [{ routes, tables: designTables }],
  asker = { customerId: 1, roleId: 1 },
) {
  const db = new DatabaseSync(':memory:');
  db.exec(topics.map(({ tables = '' }) => tables).join(''));
  const table = createRouteTable(topics.flatMap((topic) => topic.routes));

  /** Who asks is told by the headers, where a test has logins of its own. */
  function findCustomer(headers: Headers | undefined) {
    const token = headers?.authorization?.replace('Bearer ', '');
    // Without headers the request comes from asker. With headers, even an empty record, the
    // session behind the bearer token decides and asker plays no part.
    return headers ? findSession(db, 'access', token) : asker;
  }

  /** Addresses may begin with a country and a language. Without, it is the British shop. */
  async function ask({ method, url, body = '', headers }: Asked): Promise<Told> {
    const { pathname, searchParams } = new URL(url, ORIGIN);
    // For example, /api/x is read as /gb/api/x.
    const { path, country, locale } = placeOf(
      pathname.startsWith('/api/') ? `/gb${pathname}` : pathname,
      null,
    );
    const found = table.find(method, path);
    if (!found) return { status: 404, json: { error: { code: 'UNKNOWN_PATH', message: path } } };
    const request = {
      method,
      path,
      params: found.params,
      query: searchParams,
      headers: headers ?? {},
      db,
      body: body.startsWith('{') ? JSON.parse(body) : {},
      country,
      locale,
      origin: ORIGIN,
      customer: findCustomer(headers),
    } as unknown as ShopRequest;
    try {
      if (found.route.access === 'customer' && !request.customer) {
        throw new ShopError('NOT_LOGGED_IN', 'Error! Customer is not logged in', 401);
      }
      const result = await found.route.handle(request);
      // A lost answer rejects as a fetch without network does; it is no ShopError, so the catch
      // below passes it on.
      if ('isLost' in result && result.isLost) throw new TypeError('Network request failed');
      const json = 'json' in result ? result.json : 'data' in result ? { data: result.data } : {};
      // The round trip through text drops undefined fields and turns dates into strings, as
      // sending would.
      return { status: 200, json: JSON.parse(JSON.stringify(json)) };
    } catch (refusal) {
      // Other errors are not answers of the shop, and have to fail the test.
      if (!(refusal instanceof ShopError)) throw refusal;
      const { code, message, details, status } = refusal;
      return { status, json: { error: { code, message, details } } };
    }
  }

  /** The answer's JSON. */
  const answer = async (method: string, url: string, body?: string) =>
    (await ask({ method, url, body })).json;

  return { db, ask, answer };
}
