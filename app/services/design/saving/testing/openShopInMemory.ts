/*
 * Runs the shop's route handlers against a fresh SQLite database in memory, so that a test can ask
 * them directly and look into `db` as well. Each request is matched by method and path, handled as
 * one fixed British customer, and answered with the data or an error.
 */
import { DatabaseSync } from 'node:sqlite';
import { designTables } from '../../../../../shop/designs/designs';
import { routes } from '../../../../../shop/designs/routes';
import { createRouteTable } from '../../../../../shop/server/createRouteTable';
import { ShopError, type ShopRequest, type Topic } from '../../../../../shop/types';

const ORIGIN = 'http://localhost';

/** For tests: the local shop's own code, asked without a network. */
export function openShopInMemory(topics: Topic[] = [{ routes, tables: designTables }]) {
  const db = new DatabaseSync(':memory:');
  db.exec(topics.map(({ tables = '' }) => tables).join(''));
  const table = createRouteTable(topics.flatMap((topic) => topic.routes));

  /** The answer's JSON. Addresses may begin with a country and a language. */
  async function answer(method: string, address: string, text = '') {
    const { pathname, searchParams } = new URL(address, ORIGIN);
    // Drops what stands before the first `/api/`: `/gb/en/api/designs` is looked up as
    // `/api/designs`.
    const path = pathname.replace(/^.*?(?=\/api\/)/, '');
    const found = table.find(method, path);
    if (!found) return { error: { code: 'UNKNOWN_PATH', message: path } };
    const request = {
      ...{ method, path, params: found.params, query: searchParams, headers: {}, db },
      ...{ body: text.startsWith('{') ? JSON.parse(text) : {}, country: 'gb', locale: 'en-GB' },
      ...{ origin: ORIGIN, customer: { customerId: 1, roleId: 1 } },
    } as unknown as ShopRequest;
    try {
      const result = await found.route.handle(request);
      // The round trip through JSON gives what a network would: undefined fields vanish and dates
      // become strings.
      return JSON.parse(JSON.stringify('data' in result ? { data: result.data } : {}));
    } catch (refusal) {
      // Only the shop's own refusals become answers; other errors are thrown on and fail the test.
      if (!(refusal instanceof ShopError)) throw refusal;
      const { code, message, details } = refusal;
      return { error: { code, message, details } };
    }
  }

  return { db, answer };
}
