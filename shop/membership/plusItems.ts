/*
 * Prices the yearly membership and handles it as a line of the basket. Whether it is paid once or
 * as a subscription is read from the sale settings, which pick the product, the euro price and the
 * vouchers that apply. Adding writes a row to cartItems, and listing finds that row again and
 * prices it afresh with the vouchers given. Store credit is worked out here too, from the
 * membership the customer already holds.
 */
import { formatMoney } from '../catalogue/formatMoney.ts';
import { convert } from '../catalogue/products.ts';
import { type Customer, ShopError, type ShopRequest } from '../types.ts';
import { MEMBERSHIP, type Voucher } from '../vouchers.ts';
import {
  canBuyPlus,
  findPlusItem,
  isActive,
  membershipOf,
  PLUS_PRODUCTS,
  saleIn,
} from './memberships.ts';
import { say } from './words.ts';

/** In euros, for a year. */
const PRICE = { once: 19.95, subscription: 24.95 };

type Asker = Pick<ShopRequest, 'db' | 'country' | 'locale'>;

/** What the membership costs here, before and after what is taken off just now. */
export function plusPrice({ db, country }: Asker, vouchers: Voucher[] = []) {
  const { isPaidOnce, discount } = saleIn(db);
  const kind = isPaidOnce ? 'once' : 'subscription';
  // Discounts are percentages and don't add up; the highest wins. A sale of 20 with a matching
  // voucher of 50 takes off 50.
  const best = Math.max(
    discount,
    ...vouchers
      .filter(({ productTypeIds }) => productTypeIds?.includes(MEMBERSHIP[kind]))
      .map((voucher) => voucher.discount),
  );
  const priceInitial = convert(PRICE[kind], country);
  const price = convert(PRICE[kind] * (1 - best / 100), country);
  // The discount returned is an amount of money, not a percentage. Rounding to two decimals clears
  // the remainders that subtracting floating-point numbers can leave.
  return { price, priceInitial, discount: Math.round((priceInitial - price) * 100) / 100 };
}

/** Once is enough: whoever asks again has it already. */
export function addPlusItem({ db, customer }: ShopRequest): void {
  const { customerId } = customer as Customer;
  // This comes before canBuyPlus, so a repeated request succeeds quietly even if the sale has
  // closed in the meantime.
  if (findPlusItem(db, customerId)) return;
  if (!canBuyPlus(db, customerId)) {
    throw new ShopError('MEMBERSHIP_NOT_AVAILABLE', 'This customer can buy no membership now');
  }
  const productId = PLUS_PRODUCTS[saleIn(db).isPaidOnce ? 'once' : 'subscription'];
  db.prepare('INSERT INTO cartItems (customerId, productId, quantity) VALUES (?, ?, 1)').run(
    customerId,
    productId,
  );
}

/** The membership as a line of the basket, beside the products. */
export function listPlusItems(request: ShopRequest, vouchers: Voucher[]) {
  const { db, customer, locale, origin } = request;
  const item = findPlusItem(db, (customer as Customer).customerId);
  if (!item) return [];
  const kind = item.productId === PLUS_PRODUCTS.once ? 'once' : 'subscription';
  return [
    {
      orderItemId: item.orderItemId,
      productId: item.productId,
      productUid: 'bm_plus',
      productTypeId: MEMBERSHIP[kind],
      customerDesignId: null,
      encPublicDesignId: null,
      categoryId: null,
      name: say('plus', locale),
      description: say('oneYear', locale),
      thumbnailUrl: `${origin}/membership/picture.png`,
      quantity: 1,
      price: plusPrice(request, vouchers),
      inStock: true,
      childItems: [],
    },
  ];
}

/**
 * No vouchers are passed, so only the sale's own discount counts.
 */
export const formattedPlusPrice = (request: Asker) =>
  formatMoney(plusPrice(request).price, request);

/** How much of a basket's price the member's store credit pays. */
export function storeCreditFor({ db, country, customer }: ShopRequest, total: number): number {
  const membership = membershipOf(db, (customer as Customer).customerId);
  // The credit is held in euros and converted first, then capped at the total: where amounts stay
  // in euros, a credit of 10 pays 6 of a basket of 6. Nothing is deducted from the membership
  // here.
  return isActive(membership) ? Math.min(total, convert(membership.credit, country)) : 0;
}
