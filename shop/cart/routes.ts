import { countryOf } from '../countries.ts';
import { requiredInteger, requiredText } from '../server/input.ts';
import { textOf } from '../texts.ts';
import { type Customer, type Route, ShopError, type ShopRequest } from '../types.ts';
import { describeVoucher, findVoucher } from '../vouchers.ts';
import { vouchersOfCart } from './vouchersOfCart.ts';

export const tables = `
  CREATE TABLE IF NOT EXISTS cartItems (
    orderItemId INTEGER PRIMARY KEY AUTOINCREMENT,
    customerId INTEGER NOT NULL,
    parentItemId INTEGER REFERENCES cartItems ON DELETE CASCADE,
    customerDesignId INTEGER REFERENCES customerDesigns ON DELETE CASCADE,
    encPublicDesignId TEXT,
    productId INTEGER NOT NULL,
    categoryId INTEGER,
    quantity INTEGER NOT NULL
  );
  CREATE TABLE IF NOT EXISTS cartVouchers (
    voucherId INTEGER PRIMARY KEY AUTOINCREMENT,
    customerId INTEGER NOT NULL,
    code TEXT NOT NULL,
    UNIQUE (customerId, code)
  );
`;

const customerIdOf = (request: ShopRequest) => (request.customer as Customer).customerId;

function getCart(request: ShopRequest) {
  const { db, country, locale } = request;
  const vouchers = vouchersOfCart(db, customerIdOf(request));
  return {
    data: {
      currency: countryOf(country).currency,
      quantity: 0,
      carts: [],
      vouchers: vouchers.map((voucher) => ({
        id: voucher.id,
        ...describeVoucher(voucher, locale),
      })),
    },
  };
}

function addVoucher(request: ShopRequest) {
  const { body, db, locale } = request;
  const voucher = findVoucher(requiredText(body, 'code', 100));
  if (!voucher) {
    throw new ShopError('VOUCHER_NOT_FOUND', textOf('code_not_valid', locale) ?? '');
  }
  db.prepare('INSERT OR IGNORE INTO cartVouchers (customerId, code) VALUES (?, ?)').run(
    customerIdOf(request),
    voucher.code,
  );
  const { code, expirationDate } = describeVoucher(voucher, locale);
  return { data: { status: 'applied', appVoucher: { code, expirationDate } } };
}

function removeVoucher(request: ShopRequest) {
  const voucherId = requiredInteger(request.body, 'voucherId');
  const { changes } = request.db
    .prepare('DELETE FROM cartVouchers WHERE voucherId = ? AND customerId = ?')
    .run(voucherId, customerIdOf(request));
  if (changes === 0) throw new ShopError('VOUCHER_NOT_FOUND', 'This voucher is not in the basket');
  return { data: {} };
}

const customer = { method: 'POST', access: 'customer' } as const;

export const routes: Route[] = [
  { ...customer, path: '/api/customer/cart/v1/get', handle: getCart },
  { ...customer, path: '/api/customer/cart/v1/voucher/add', handle: addVoucher },
  { ...customer, path: '/api/customer/cart/v1/voucher/remove', handle: removeVoucher },
];
