import { DatabaseSync } from 'node:sqlite';
import { designTables } from '../../../../../shop/designs/designs';
import { routes } from '../../../../../shop/designs/routes';
import { createRouteTable } from '../../../../../shop/server/createRouteTable';
import { ShopError, type ShopRequest } from '../../../../../shop/types';

/** For tests: the local shop's own code for designs, asked without a network. */
export function openShopInMemory(customerId = 1) {
  const db = new DatabaseSync(':memory:');
  db.exec(designTables);
  const table = createRouteTable(routes);

  async function answer(method: string, path: string, body: Record<string, unknown>) {
    const found = table.find(method, path);
    if (!found) return { error: { code: 'UNKNOWN_PATH', message: path } };
    const request = {
      ...{ method, path, params: found.params, body, db, origin: 'http://localhost' },
      ...{ query: new URLSearchParams(), headers: {}, country: 'gb', locale: 'en-GB' },
      customer: { customerId, roleId: 1 },
    } as unknown as ShopRequest;
    try {
      return (await found.route.handle(request)) as { data: unknown };
    } catch (refusal) {
      if (!(refusal instanceof ShopError)) throw refusal;
      const { code, message, details } = refusal;
      return { error: { code, message, details } };
    }
  }

  return { db, answer };
}
