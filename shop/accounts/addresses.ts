/*
 * Keeps each customer's address book and offers the routes to list, add, change and remove
 * entries. What comes in is first cut down to the known fields by `readAddress` and then judged by
 * `findMistakes`; only after that is it stored, as one JSON text per address. Every statement that
 * reads or changes a stored address also asks for the customer's id, so an id from somebody else's
 * book finds nothing.
 */
import type { DatabaseSync } from 'node:sqlite';
import { requiredInteger } from '../server/input.ts';
import { rowsOf } from '../server/rowsOf.ts';
import { transaction } from '../server/transaction.ts';
import { textOf } from '../texts.ts';
import { type Customer, type Route, ShopError, type ShopRequest } from '../types.ts';
import { findMistakes, readAddress, type ShipmentAddress } from './checkAddress.ts';
import { GUEST_ROLE } from './customers.ts';

/**
 * `AUTOINCREMENT` never gives out the id of a removed address again, so an old id cannot come to
 * mean a newer address. The fields are one JSON text, so a new field needs no change to the table.
 */
export const addressTables = `
  CREATE TABLE IF NOT EXISTS shipmentAddresses (
    shipmentAddressId INTEGER PRIMARY KEY AUTOINCREMENT,
    customerId INTEGER NOT NULL REFERENCES customers ON DELETE CASCADE,
    fields TEXT NOT NULL
  );
`;

interface Row {
  shipmentAddressId: number;
  fields: string;
}

/** The oldest one is where parcels go unless the customer says otherwise. */
export const listAddresses = (db: DatabaseSync, customerId: number) =>
  rowsOf<Row>(
    db,
    'SELECT * FROM shipmentAddresses WHERE customerId = ? ORDER BY shipmentAddressId',
    customerId,
  ).map(({ shipmentAddressId, fields }, index) => ({
    shipmentAddressId,
    isDefault: index === 0,
    ...(JSON.parse(fields) as ShipmentAddress),
  }));

/**
 * Tidies the fields but does not look for mistakes: whoever calls this directly must bring an
 * address that is already right. Missing fields are stored as empty texts, and a missing zone as
 * null.
 */
export function addAddress(
  db: DatabaseSync,
  customerId: number,
  address: Partial<ShipmentAddress>,
): number {
  const { lastInsertRowid } = db
    .prepare('INSERT INTO shipmentAddresses (customerId, fields) VALUES (?, ?)')
    .run(customerId, JSON.stringify(readAddress(address)));
  return Number(lastInsertRowid);
}

/**
 * The same answer for an id that does not exist and for one that is another customer's, so it does
 * not give away which.
 */
const notFound = () => new ShopError('ADDRESS_NOT_FOUND', 'This customer has no such address');

/**
 * Guests have a customer id as well and get past the route's access rule, so they are turned away
 * here.
 */
function customerIdOf({ customer }: ShopRequest) {
  const { customerId, roleId } = customer as Customer;
  if (roleId === GUEST_ROLE) {
    throw new ShopError('USER_IS_A_GUEST', 'Only customers with an account have addresses');
  }
  return customerId;
}

/** An address that nothing is wrong with; else the error names each wrong field. */
function checkedAddress({ body, locale }: ShopRequest) {
  const address = readAddress(body);
  const mistakes = findMistakes(address);
  if (mistakes.length === 0) return address;
  // Goes out with status 200, so callers must look at the error and not at the status. A text that
  // is missing in the language is replaced by its key.
  throw new ShopError(
    'VALIDATION_ERROR',
    'The address is not complete',
    200,
    mistakes.map(([reference, key]) => ({ reference, message: textOf(key, locale) ?? key })),
  );
}

function add(request: ShopRequest) {
  const customerId = customerIdOf(request);
  const address = checkedAddress(request);
  // Answers with the address as it was stored, trimmed and shortened, which may differ from what
  // was sent.
  return { data: { shipmentAddressId: addAddress(request.db, customerId, address), ...address } };
}

function update(request: ShopRequest) {
  const customerId = customerIdOf(request);
  const address = checkedAddress(request);
  const shipmentAddressId = requiredInteger(request.body, 'shipmentAddressId', 1);
  const { changes } = request.db
    .prepare(
      'UPDATE shipmentAddresses SET fields = ? WHERE shipmentAddressId = ? AND customerId = ?',
    )
    .run(JSON.stringify(address), shipmentAddressId, customerId);
  // SQLite counts the rows it matched, so saving an unchanged address still gives 1; 0 means no
  // such address for this customer.
  if (changes === 0) throw notFound();
  return { data: { shipmentAddressId, ...address } };
}

function remove(request: ShopRequest) {
  const customerId = customerIdOf(request);
  const shipmentAddressId = requiredInteger(request.body, 'shipmentAddressId', 1);
  // The address and the deliveries that point to it change together, so no basket is left with the
  // id of an address that is gone.
  transaction(request.db, () => {
    const { changes } = request.db
      .prepare('DELETE FROM shipmentAddresses WHERE shipmentAddressId = ? AND customerId = ?')
      .run(shipmentAddressId, customerId);
    if (changes === 0) throw notFound();
    // A column name cannot be bound with `?`, so it is put into the statement itself; it comes
    // from this fixed list and never from the request.
    for (const column of ['shippingAddressId', 'billingAddressId']) {
      request.db
        .prepare(
          `UPDATE cartDeliveries SET ${column} = NULL WHERE ${column} = ? AND customerId = ?`,
        )
        .run(shipmentAddressId, customerId);
    }
  });
  return { data: {} };
}

const customer = { method: 'POST', access: 'customer' } as const;

export const addressRoutes: Route[] = [
  {
    ...customer,
    path: '/api/customer/shipment-address/v1/list',
    // Does without `customerIdOf`, so a guest gets a list here and not an error.
    handle: (request) => ({
      data: { addresses: listAddresses(request.db, (request.customer as Customer).customerId) },
    }),
  },
  { ...customer, path: '/api/customer/shipment-address/v1/add', handle: add },
  { ...customer, path: '/api/customer/shipment-address/v1/update', handle: update },
  { ...customer, path: '/api/customer/shipment-address/v1/remove', handle: remove },
];
