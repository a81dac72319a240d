/*
 * Declares the tables of the basket and the customer routes that read and change it. The handlers
 * that add something check the request, write inside a transaction and then let answerAdded list
 * the basket again to report the new line. Removing items and changing quantities share
 * changeItem, which runs a single statement and treats no changed row as an item that is not
 * there. Choices of delivery and the full basket are handled by the imported functions.
 */
import { findDesign as findPublicDesign } from '../catalogue/designs/designs.ts';
import { getPublicSpreadDesign } from '../catalogue/getPublicDesign.ts';
import { familyOf } from '../catalogue/listings.ts';
import type { Stationery } from '../catalogue/stationery.ts';
import { countryOf } from '../countries.ts';
import { addDesign, copyDesign, findDesign, SPREADS } from '../designs/designs.ts';
import { hasPlus } from '../membership/memberships.ts';
import { optionalInteger, requiredInteger, requiredText } from '../server/input.ts';
import { transaction } from '../server/transaction.ts';
import { textOf } from '../texts.ts';
import { customerIdOf, type Route, ShopError, type ShopRequest } from '../types.ts';
import { describeVoucher, findVoucher } from '../vouchers.ts';
import {
  addDesignItem,
  addProductItem,
  listItems,
  readFinishes,
  setStationery,
} from './cartItems.ts';
import { chooseAddresses, chooseShippingMethod } from './delivery.ts';
import { forAnalytics, getCart } from './getCart.ts';
import { vouchersOfCart } from './vouchersOfCart.ts';

/**
 * A part points to its main item through parentItemId and is deleted along with it. cartParcels is
 * keyed by the id of a parcel's first item but has no foreign key, so its row outlives that item;
 * AUTOINCREMENT keeps the id from being given to a later item, which would otherwise inherit the
 * old choice. The unique pair in cartVouchers is what addVoucher relies on to ignore a repeated
 * code.
 */
export const tables = `
  CREATE TABLE IF NOT EXISTS cartItems (
    orderItemId INTEGER PRIMARY KEY AUTOINCREMENT,
    customerId INTEGER NOT NULL,
    parentItemId INTEGER REFERENCES cartItems ON DELETE CASCADE,
    customerDesignId INTEGER REFERENCES customerDesigns ON DELETE CASCADE,
    encPublicDesignId TEXT,
    productId INTEGER NOT NULL,
    categoryId INTEGER,
    quantity INTEGER NOT NULL,
    optionValue INTEGER
  );
  CREATE TABLE IF NOT EXISTS cartDeliveries (
    customerId INTEGER PRIMARY KEY,
    shippingAddressId INTEGER,
    billingAddressId INTEGER,
    shippingMethodId INTEGER
  );
  CREATE TABLE IF NOT EXISTS cartParcels (
    orderId INTEGER PRIMARY KEY,
    customerId INTEGER NOT NULL,
    shippingMethodId INTEGER NOT NULL
  );
  CREATE TABLE IF NOT EXISTS cartVouchers (
    voucherId INTEGER PRIMARY KEY AUTOINCREMENT,
    customerId INTEGER NOT NULL,
    code TEXT NOT NULL,
    UNIQUE (customerId, code)
  );
`;

const MOST_COPIES = 10_000;
/**
 * Product types, not product ids; saveOwnCopy makes an own design for these alone.
 */
const WALLPAPERS = [176, 177];

/** The item with all that hangs below it; a design of the customer's own is copied along. */
function duplicateItem(request: ShopRequest) {
  const { db, body } = request;
  const customerId = customerIdOf(request);
  const wanted = requiredInteger(body, 'orderItemId');
  // The row is picked by its id without looking at the customer, so the caller must have checked
  // the owner first. Parent and design are passed in because they differ from the source row; the
  // other columns are copied by the statement itself.
  const copy = (id: number, customerDesignId: number | null, parentItemId: number | null) =>
    Number(
      db
        .prepare(
          `INSERT INTO cartItems (customerId, parentItemId, customerDesignId, encPublicDesignId,
             productId, categoryId, quantity, optionValue)
           SELECT customerId, ?, ?, encPublicDesignId, productId, categoryId, quantity, optionValue
           FROM cartItems WHERE orderItemId = ?`,
        )
        .run(parentItemId, customerDesignId, id).lastInsertRowid,
    );
  // The copied design, the item and its parts are written together, so a failure halfway leaves no
  // item without its parts.
  const orderItemId = transaction(db, () => {
    // A part cannot be duplicated on its own: its id finds nothing here and ends in
    // ITEM_NOT_FOUND.
    const item = db
      .prepare(
        `SELECT customerDesignId FROM cartItems
         WHERE orderItemId = ? AND customerId = ? AND parentItemId IS NULL`,
      )
      .get(wanted, customerId) as { customerDesignId: number | null } | undefined;
    if (!item) throw new ShopError('ITEM_NOT_FOUND', 'This item is not in the basket');
    const own = item.customerDesignId;
    // Without an own design the null is passed on and no design is copied; a public design stays
    // linked through the copied encPublicDesignId.
    const added = copy(wanted, own && copyDesign(db, findDesign(db, customerId, own)), null);
    // Parts are copied in their original order and hung below the new item. This goes one level
    // deep, and a part gets no own design.
    const parts = db
      .prepare('SELECT orderItemId FROM cartItems WHERE parentItemId = ? ORDER BY orderItemId')
      .all(wanted) as { orderItemId: number }[];
    for (const part of parts) copy(part.orderItemId, null, added);
    return added;
  });
  return answerAdded(request, orderItemId);
}

/**
 * Makes a handler for one kind of stationery. The field is given apart from the kind because the
 * names can differ, as with 'envelopes' and 'envelope'. Both numbers are read before the
 * transaction opens.
 */
const changeStationery = (kind: Stationery, field: string) => (request: ShopRequest) => {
  const orderItemId = requiredInteger(request.body, 'orderItemId');
  const value = requiredInteger(request.body, field);
  transaction(request.db, () =>
    setStationery(request, customerIdOf(request), orderItemId, kind, value),
  );
  return { data: {} };
};

/**
 * A request without a quantity means one copy, for adding as well as for changing an item.
 */
function readQuantity({ body }: ShopRequest): number {
  const quantity = optionalInteger(body, 'quantity', 1) ?? 1;
  if (quantity > MOST_COPIES) {
    throw new ShopError('TOO_MANY_COPIES', `There can be at most ${MOST_COPIES} copies`);
  }
  return quantity;
}

/** What analytics wants to know of the item that was just added. */
function answerAdded(request: ShopRequest, orderItemId: number) {
  // Call this after the write is done: the basket is listed again so that the new line is reported
  // at its price with the present vouchers.
  const items = listItems(request, vouchersOfCart(request.db, customerIdOf(request)));
  // Child items are searched too, because a product can be added as part of another item and is
  // then not found at the top level.
  const products = items
    .flatMap((item) => [item, ...item.childItems])
    .filter((item) => item.orderItemId === orderItemId)
    .map((item) => forAnalytics(item, request.locale));
  const currencyCode = countryOf(request.country).currency;
  const ecommerce = { currencyCode, orderId: orderItemId, add: { products } };
  return { data: { orderItemId, analyticsData: JSON.stringify({ ecommerce }) } };
}

function addCustomerDesign(request: ShopRequest) {
  const quantity = readQuantity(request);
  const customerId = customerIdOf(request);
  const { customerDesignId, encPublicDesignId, details } = findDesign(
    request.db,
    customerId,
    request.body.customerDesignId,
  );
  // An own design keeps its finishes in its stored details, as JSON text; addPublicDesign reads
  // them from the request instead.
  const finishes = readFinishes(JSON.parse(details));
  const item = { customerDesignId, encPublicDesignId, quantity, ...finishes };
  const add = () => addDesignItem(request, customerId, item);
  return answerAdded(request, transaction(request.db, add));
}

/** What is fitted to the customer's wall becomes a design of the customer's own. */
function saveOwnCopy(request: ShopRequest, encPublicDesignId: string): number | undefined {
  const design = getPublicSpreadDesign(encPublicDesignId, request);
  // For anything but wallpaper there is no own design, and the item refers to the public one
  // alone.
  if (!design || !WALLPAPERS.includes(design.productTypeId)) return undefined;
  const { designStructure, productTypeId, productId } = design;
  return addDesign(request.db, customerIdOf(request), {
    format: SPREADS,
    encPublicDesignId,
    productTypeId,
    isComplete: true,
    structure: designStructure,
    details: { productId, categoryId: request.body.categoryId },
  }).customerDesignId;
}

/** The same design on another product, such as a shirt of another size. */
function variantFor(id: string, productId: number | undefined): string {
  const design = findPublicDesign(id);
  // An unknown design gives its id back unchanged, as does a missing product or the one the design
  // is already on. An error is raised here just for a product that the family lacks.
  if (!design || !productId || design.product.productId === productId) return id;
  const variant = familyOf(design).find(({ product }) => product.productId === productId);
  if (!variant) throw new ShopError('PRODUCT_NOT_FOUND', `${id} is not made as ${productId}`);
  return variant.id;
}

function addPublicDesign(request: ShopRequest) {
  const { body, db } = request;
  const wanted = requiredText(body, 'encPublicDesignId', 100);
  const encPublicDesignId = variantFor(wanted, optionalInteger(body, 'productId'));
  const item = { encPublicDesignId, quantity: readQuantity(request), ...readFinishes(body) };
  // The own copy is made in the same transaction as the item, so if adding the item fails no
  // unused design is left behind.
  const orderItemId = transaction(db, () => {
    const customerDesignId = saveOwnCopy(request, encPublicDesignId);
    return addDesignItem(request, customerIdOf(request), { ...item, customerDesignId });
  });
  return answerAdded(request, orderItemId);
}

function addProduct(request: ShopRequest) {
  // With an ownerId the product is added to an item that is in the basket already, such as a frame
  // to a poster.
  const item = {
    productId: requiredInteger(request.body, 'productId'),
    quantity: readQuantity(request),
    ownerId: optionalInteger(request.body, 'bundleOwnerOrderItemId'),
  };
  const add = () => addProductItem(request, customerIdOf(request), item);
  return answerAdded(request, transaction(request.db, add));
}

/**
 * The sql is put into the statement as text, so it must be a constant from the routes below;
 * values go through placeholders. They are bound first because their question marks come before
 * those of the WHERE clause.
 */
function changeItem(request: ShopRequest, sql: string, ...values: number[]) {
  const orderItemId = requiredInteger(request.body, 'orderItemId');
  // Matches an item together with its parts, so setting a poster to 3 sets its frame to 3 as well.
  // For a main item parentItemId is NULL, which makes the IN test true for its own id alone.
  const { changes } = request.db
    .prepare(`${sql} WHERE ? IN (orderItemId, parentItemId) AND customerId = ?`)
    .run(...values, orderItemId, customerIdOf(request));
  if (changes === 0) throw new ShopError('ITEM_NOT_FOUND', 'This item is not in the basket');
  return { data: {} };
}

function addVoucher(request: ShopRequest) {
  const { body, db, locale } = request;
  const voucher = findVoucher(requiredText(body, 'code', 100));
  if (!voucher) throw new ShopError('VOUCHER_NOT_FOUND', textOf('code_not_valid', locale) ?? '');
  // Tested again in vouchersOfCart at each reading, since a membership can end after the code was
  // added.
  if (voucher.isForMembers && !hasPlus(db, customerIdOf(request))) {
    throw new ShopError('VOUCHER_FOR_MEMBERS', textOf('code_not_valid', locale) ?? '');
  }
  // Adding a code twice succeeds without a second row, so the answer is 'applied' both times.
  db.prepare('INSERT OR IGNORE INTO cartVouchers (customerId, code) VALUES (?, ?)').run(
    customerIdOf(request),
    voucher.code,
  );
  const { code, expirationDate } = describeVoucher(voucher, locale);
  return { data: { status: 'applied', appVoucher: { code, expirationDate } } };
}

function removeVoucher(request: ShopRequest) {
  // This is the id of the row in the basket, as getCart lists it, not the code of the voucher.
  const voucherId = requiredInteger(request.body, 'voucherId');
  const { changes } = request.db
    .prepare('DELETE FROM cartVouchers WHERE voucherId = ? AND customerId = ?')
    .run(voucherId, customerIdOf(request));
  if (changes === 0) throw new ShopError('VOUCHER_NOT_FOUND', 'This voucher is not in the basket');
  return { data: {} };
}

/**
 * Spread into each route below. The const assertion keeps both values as literals instead of
 * widening them to string.
 */
const customer = { method: 'POST', access: 'customer' } as const;

export const routes: Route[] = [
  {
    ...customer,
    path: '/api/customer/cart/v1/get',
    handle: (request) => ({ data: getCart(request) }),
  },
  { ...customer, path: '/api/customer/cart/v1/design/add', handle: addCustomerDesign },
  { ...customer, path: '/api/customer/cart/v1/public-design/add', handle: addPublicDesign },
  { ...customer, path: '/api/customer/cart/v1/product/add', handle: addProduct },
  {
    ...customer,
    path: '/api/customer/cart/v1/item/remove',
    // The parts match the same condition, so they go with their item.
    handle: (request) => changeItem(request, 'DELETE FROM cartItems'),
  },
  {
    ...customer,
    path: '/api/customer/cart/v1/item/quantity/update',
    // The quantity is read before changeItem runs, so a bad quantity is reported before an unknown
    // item.
    handle: (request) =>
      changeItem(request, 'UPDATE cartItems SET quantity = ?', readQuantity(request)),
  },
  { ...customer, path: '/api/customer/cart/v1/item/duplicate', handle: duplicateItem },
  {
    ...customer,
    path: '/api/customer/cart/v1/item/envelope/update',
    handle: changeStationery('envelopes', 'envelope'),
  },
  {
    ...customer,
    path: '/api/customer/cart/v1/item/substrate/update',
    handle: changeStationery('substrate', 'substrate'),
  },
  { ...customer, path: '/api/customer/cart/v1/address/update', handle: chooseAddresses },
  {
    ...customer,
    path: '/api/customer/cart/v1/shipping-method/update',
    handle: chooseShippingMethod,
  },
  { ...customer, path: '/api/customer/cart/v1/voucher/add', handle: addVoucher },
  { ...customer, path: '/api/customer/cart/v1/voucher/remove', handle: removeVoucher },
];
