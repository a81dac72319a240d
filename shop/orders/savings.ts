import { isSentFree, lettersOf, standardPriceOf } from '../cart/deliveryPrices.ts';
import type { Cart } from '../cart/getCart.ts';
import { convert } from '../catalogue/products.ts';
import { isWithinLimits } from '../membership/limits.ts';
import { DAY, isActive, isPlus, membershipOf, saleIn } from '../membership/memberships.ts';
import { say } from '../membership/words.ts';
import type { Customer, ShopRequest } from '../types.ts';
import type { Order } from './orders.ts';

/** Of an average member, in euros. */
const USUAL_ORDERS = 7;

type Delivery = Pick<Cart['carts'][number], 'items' | 'totals'>;

export const sumOf = (items: Delivery['items']): number =>
  items
    .flatMap((item) => [item, ...item.childItems])
    .reduce((sum, { price }) => sum + price.price, 0);

/** What the products cost, without a membership that was bought with them. */
export const productTotalOf = (deliveries: Delivery[]): number =>
  sumOf(deliveries.flatMap(({ items }) => items).filter((item) => !isPlus(item)));

/**
 * What the membership saved on these deliveries or, for customers without one, would have saved. It
 * pays for standard delivery where that isn't free for everyone.
 */
export function savedOnDelivery(
  request: ShopRequest,
  deliveries: Delivery[],
  isMember: boolean,
): number {
  const { country } = request;
  if (isSentFree(productTotalOf(deliveries), country) || lettersOf(request)) return 0;
  const savings = deliveries.map(({ items, totals }) => {
    const sent = items.filter((item) => !isPlus(item));
    const price = standardPriceOf(sent, country);
    // Express costs more, and members whose free deliveries are used up pay the full price.
    const isStandard = totals.shippingTotal === (isMember ? 0 : price);
    return isStandard && sent.length > 0 && isWithinLimits(sent) ? price : 0;
  });
  return savings.reduce((sum, saving) => sum + saving, 0);
}

/** What a membership saved on an order, or would have. Nothing where none is sold. */
export function savingsOf(request: ShopRequest, orders: Order[]) {
  const { db, country, locale } = request;
  if (!saleIn(db).isSold) return null;
  const membership = membershipOf(db, (request.customer as Customer).customerId);
  const hasBmPlusItem = orders.some(({ items }) => items.some(isPlus));
  const isMember = isActive(membership);
  const delivery = savedOnDelivery(request, orders, isMember);
  if (!delivery && !hasBmPlusItem) return null;
  // They joined with this order, or earlier that day. An order's time is stored in seconds.
  const isNew =
    hasBmPlusItem &&
    isMember &&
    orders.every(({ placedAt }) => placedAt * 1000 - membership.joinedAt < DAY);
  return {
    bmPlusMember: isMember && !hasBmPlusItem,
    hasBmPlusItem,
    bmPlusSavings: delivery,
    totalBmPlusSavings: isMember ? convert(membership.savings, country) : delivery * USUAL_ORDERS,
    savingsHeader: say(isMember ? 'saved' : 'couldSave', locale),
    savingsSubHeader: say('freeStandardDelivery', locale),
    txtSavingsToday: say('onThisOrder', locale),
    txtSavingsTotal: say('inAYear', locale),
    ...(isNew && { newMemberSuccessMsg: say('beginsToday', locale) }),
  };
}
