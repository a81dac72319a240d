import type { DatabaseSync } from 'node:sqlite';
import { listAddresses } from '../accounts/addresses.ts';
import type { Cart } from '../cart/getCart.ts';
import { settleMembership } from '../membership/settleMembership.ts';
import type { Customer, ShopRequest } from '../types.ts';

/** An order keeps the number that its part of the basket had, and what it was when it was paid. */
export const orderTables = `
  CREATE TABLE IF NOT EXISTS orders (
    orderId INTEGER PRIMARY KEY,
    customerId INTEGER NOT NULL,
    encMerchantReference TEXT NOT NULL,
    productionStatus TEXT NOT NULL,
    placedAt INTEGER NOT NULL DEFAULT (unixepoch()),
    details TEXT NOT NULL
  );
  CREATE INDEX IF NOT EXISTS ordersOfCustomer ON orders (customerId, orderId);
`;

type PaidCart = Cart['carts'][number] & {
  currencyId: string;
  paymentMethod: string;
  /** As it was then. */
  shipmentAddress?: ReturnType<typeof listAddresses>[number];
};

interface OrderRow {
  orderId: number;
  encMerchantReference: string;
  productionStatus: string;
  placedAt: number;
  details: string;
}

/** Makes orders of a basket that was paid, and leaves an empty one. Runs within a transaction. */
export function placeOrders(
  request: ShopRequest,
  cart: Cart,
  { reference, paymentMethod }: { reference: string; paymentMethod: string },
): void {
  const { db } = request;
  const { customerId } = request.customer as Customer;
  const addOrder = db.prepare(
    `INSERT INTO orders (orderId, customerId, encMerchantReference, productionStatus, details)
     VALUES (?, ?, ?, 'order_placed', ?)`,
  );
  const keepDesign = db.prepare(
    'UPDATE customerDesigns SET orderId = ? WHERE customerDesignId = ? AND customerId = ?',
  );
  // What was put into the basket meanwhile belongs to the next order.
  const removeItem = db.prepare('DELETE FROM cartItems WHERE orderItemId = ?');
  const addresses = listAddresses(db, customerId);
  for (const order of cart.carts) {
    const details: PaidCart = {
      ...order,
      currencyId: cart.currency,
      paymentMethod,
      shipmentAddress: addresses.find(
        ({ shipmentAddressId }) => shipmentAddressId === order.shippingAddressId,
      ),
    };
    addOrder.run(order.orderId, customerId, reference, JSON.stringify(details));
    for (const { orderItemId, customerDesignId } of order.items) {
      if (customerDesignId) keepDesign.run(order.orderId, customerDesignId, customerId);
      removeItem.run(orderItemId);
    }
  }
  db.prepare('DELETE FROM cartVouchers WHERE customerId = ?').run(customerId);
  db.prepare('DELETE FROM cartDeliveries WHERE customerId = ?').run(customerId);
  db.prepare('DELETE FROM cartParcels WHERE customerId = ?').run(customerId);
  db.prepare(
    'UPDATE merchantReferences SET isPaid = 1, locked = NULL WHERE encMerchantReference = ?',
  ).run(reference);
  settleMembership(request, cart);
}

/** The customer's orders, newest first. */
export const listOrders = (
  db: DatabaseSync,
  customerId: number,
  { offset, limit }: { offset: number; limit: number },
) =>
  (
    db
      .prepare('SELECT * FROM orders WHERE customerId = ? ORDER BY orderId DESC LIMIT ? OFFSET ?')
      .all(customerId, limit, offset) as unknown as OrderRow[]
  ).map(({ details, ...order }) => ({ ...order, ...(JSON.parse(details) as PaidCart) }));
