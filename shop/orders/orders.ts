import type { DatabaseSync } from 'node:sqlite';
import { listAddresses } from '../accounts/addresses.ts';
import type { Cart } from '../cart/getCart.ts';
import { getPublicDesign } from '../catalogue/getPublicDesign.ts';
import { addDesign, PAGES } from '../designs/designs.ts';
import { isPlus } from '../membership/memberships.ts';
import { settleMembership } from '../membership/settleMembership.ts';
import { rowsOf } from '../server/rowsOf.ts';
import { type Customer, ShopError, type ShopRequest } from '../types.ts';

/** An order keeps the number that its part of the basket had, and what it was when it was paid. */
export const orderTables = `
  CREATE TABLE IF NOT EXISTS orders (
    orderId INTEGER PRIMARY KEY,
    customerId INTEGER NOT NULL,
    encMerchantReference TEXT NOT NULL,
    productionStatus TEXT NOT NULL,
    placedAt INTEGER NOT NULL DEFAULT (unixepoch()),
    changedAt INTEGER,
    cancelReason TEXT,
    details TEXT NOT NULL
  );
  CREATE INDEX IF NOT EXISTS ordersOfCustomer ON orders (customerId, orderId);
`;

type Address = ReturnType<typeof listAddresses>[number];

type PaidCart = Cart['carts'][number] & {
  /** Whose shop sold it: "be". */
  country: string;
  currencyId: string;
  paymentMethod: string;
  /** As they were then. */
  shipmentAddress?: Address;
  billingAddress?: Address;
};

interface OrderRow {
  orderId: number;
  encMerchantReference: string;
  productionStatus: string;
  placedAt: number;
  /** When somebody gave it its status; unset as long as it goes its usual way. */
  changedAt: number | null;
  details: string;
}

const HOUR = 3600;

/** What becomes of an order by itself, and after how many hours. */
const COURSE: [status: string, hours: number][] = [
  ['order_placed', 0],
  ['in_production', 2],
  ['order_printed', 24],
  ['order_dispatched', 48],
];
const REFUND_HOURS = 72;

function statusOf({ productionStatus, placedAt, changedAt }: OrderRow): string {
  const now = Date.now() / 1000;
  const since = (time: number) => (now - time) / HOUR;
  if (productionStatus === 'pending_refund' && changedAt && since(changedAt) >= REFUND_HOURS) {
    return 'order_refunded';
  }
  const reached = COURSE.findIndex(([status]) => status === productionStatus);
  if (reached < 0) return productionStatus;
  const byTime = COURSE.findLastIndex(([, hours]) => since(placedAt) >= hours);
  return COURSE[Math.max(reached, byTime)]?.[0] as string;
}

const readOrder = ({ details, ...order }: OrderRow) => ({
  ...order,
  productionStatus: statusOf({ ...order, details }),
  ...(JSON.parse(details) as PaidCart),
});

export type Order = ReturnType<typeof readOrder>;

/** Art that is sold as it is, and opened in no editor. */
const ART_POSTER = 84;

/** An art print that was ordered becomes a design of the customer's own: it can be ordered again. */
function keepArt(request: ShopRequest, item: PaidCart['items'][number]): number | null {
  const { encPublicDesignId, productId, categoryId, customerDesignId, productTypeId } = item;
  const art = productTypeId === ART_POSTER && getPublicDesign(encPublicDesignId ?? '', request);
  if (!art || !encPublicDesignId || customerDesignId) return customerDesignId;
  return addDesign(request.db, (request.customer as Customer).customerId, {
    format: PAGES,
    encPublicDesignId,
    productTypeId,
    isComplete: true,
    structure: art.structure,
    details: { productId, categoryId, extraParams: { isPublicNonPersonalized: true } },
  }).customerDesignId;
}

/** Makes orders of a basket that was paid, and leaves an empty one. Runs within a transaction. */
export function placeOrders(
  request: ShopRequest,
  cart: Cart,
  { reference, paymentMethod }: { reference: string; paymentMethod: string },
): void {
  const { db, country } = request;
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
  const addressOf = (id?: number | null) =>
    addresses.find(({ shipmentAddressId }) => shipmentAddressId === id);
  for (const order of cart.carts) {
    const items = order.items.map((item) => ({
      ...item,
      customerDesignId: keepArt(request, item),
    }));
    const details: PaidCart = {
      ...order,
      items: items as PaidCart['items'],
      country,
      currencyId: cart.currency,
      paymentMethod,
      shipmentAddress: addressOf(order.shippingAddressId),
      billingAddress: addressOf(order.billingAddressId),
    };
    addOrder.run(order.orderId, customerId, reference, JSON.stringify(details));
    for (const { orderItemId, customerDesignId } of items) {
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
  rowsOf<OrderRow>(
    db,
    'SELECT * FROM orders WHERE customerId = ? ORDER BY orderId DESC LIMIT ? OFFSET ?',
    customerId,
    limit,
    offset,
  ).map(readOrder);

/** A customer's own order, if there is one with this number. */
export function findOrder(db: DatabaseSync, customerId: number, id: number): Order | undefined {
  const row = db
    .prepare('SELECT * FROM orders WHERE orderId = ? AND customerId = ?')
    .get(id, customerId) as OrderRow | undefined;
  return row && readOrder(row);
}

export function orderOf(db: DatabaseSync, customerId: number, id: number): Order {
  const order = findOrder(db, customerId, id);
  if (!order) throw new ShopError('ORDER_NOT_FOUND', 'This customer has no such order');
  return order;
}

/** Neither paid back nor given up. */
export const isUnderWay = ({ productionStatus }: Order) =>
  COURSE.some(([status]) => status === productionStatus);

/** Nothing was made of it yet. */
export const canCancel = ({ productionStatus }: Order) => productionStatus === 'order_placed';

/** A membership alone is neither printed nor sent. */
export const hasProducts = ({ items }: Order) => !items.every(isPlus);

export const canMove = (order: Order) =>
  hasProducts(order) && ['order_placed', 'in_production'].includes(order.productionStatus);

export function setStatus(
  db: DatabaseSync,
  { orderId }: Pick<Order, 'orderId'>,
  status: string,
  cancelReason: string | null = null,
): void {
  db.prepare(
    `UPDATE orders SET productionStatus = ?, changedAt = unixepoch(),
       cancelReason = coalesce(?, cancelReason) WHERE orderId = ?`,
  ).run(status, cancelReason, orderId);
}

/** Sends an order to another address of the customer's. */
export function moveOrder(db: DatabaseSync, { orderId }: Order, address: Address): void {
  db.prepare(
    "UPDATE orders SET details = json_set(details, '$.shipmentAddress', json(?)) WHERE orderId = ?",
  ).run(JSON.stringify(address), orderId);
}
