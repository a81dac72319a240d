/*
 * Keeps a list of favourite products for each signed-in customer, one row per customer and sku.
 * Adding checks the sku against the shop's entries and then writes the row; listing looks each sku
 * up again, so names, pictures and other product data come from the current entry and not from the
 * table.
 */
import { findEntry } from '../search/entries.ts';
import { listEntry } from '../search/listEntry.ts';
import { requiredText } from '../server/input.ts';
import { customerIdOf, type Route, ShopError, type ShopRequest } from '../types.ts';

export const tables = `
  CREATE TABLE IF NOT EXISTS favourites (
    favouriteId INTEGER PRIMARY KEY AUTOINCREMENT,
    customerId INTEGER NOT NULL,
    sku TEXT NOT NULL,
    UNIQUE (customerId, sku)
  );
`;

function listFavourites(request: ShopRequest) {
  const rows = request.db
    .prepare('SELECT favouriteId, sku FROM favourites WHERE customerId = ? ORDER BY favouriteId')
    .all(customerIdOf(request)) as { favouriteId: number; sku: string }[];
  const favourites = rows.flatMap(({ favouriteId, sku }) => {
    const entry = findEntry(sku);
    // A sku that no longer has an entry is left out of the answer, but its row stays and shows
    // again if the entry returns.
    if (!entry) return [];
    const { image, ...product } = listEntry(entry, request);
    return [
      { favouriteId, sku, product: { ...product, previewUrl: image, encryptedDesignId: sku } },
    ];
  });
  return { data: { favourites } };
}

function addFavourite(request: ShopRequest) {
  const sku = requiredText(request.body, 'sku', 100);
  if (!findEntry(sku)) {
    throw new ShopError('PRODUCT_NOT_FOUND', `The shop has no product ${sku}`);
  }
  // With the UNIQUE pair, adding a favourite twice keeps the first row, its favouriteId and so its
  // place in the list.
  request.db
    .prepare('INSERT OR IGNORE INTO favourites (customerId, sku) VALUES (?, ?)')
    .run(customerIdOf(request), sku);
  return { data: {} };
}

function deleteFavourite(request: ShopRequest) {
  // The sku isn't looked up here, so a favourite without an entry can still be removed, and
  // removing an absent one succeeds as well.
  request.db
    .prepare('DELETE FROM favourites WHERE customerId = ? AND sku = ?')
    .run(customerIdOf(request), requiredText(request.body, 'sku', 100));
  return { data: {} };
}

const customer = { method: 'POST', access: 'customer' } as const;

export const routes: Route[] = [
  { ...customer, path: '/api/v1/favourites/list', handle: listFavourites },
  { ...customer, path: '/api/v1/favourites/add', handle: addFavourite },
  { ...customer, path: '/api/v1/favourites/delete', handle: deleteFavourite },
];
