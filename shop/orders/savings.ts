import { isSentFree, standardPriceOf } from '../cart/delivery.ts';
import { convert } from '../catalogue/products.ts';
import { isActive, isPlus, membershipOf, saleIn } from '../membership/memberships.ts';
import { say } from '../membership/words.ts';
import type { Customer, ShopRequest } from '../types.ts';
import type { listOrders } from './orders.ts';

/** Of an average member, in euros. */
const USUAL_ORDERS = 7;

/** What a membership saved on an order, or would have. Nothing where none is sold. */
export function savingsOf(request: ShopRequest, orders: ReturnType<typeof listOrders>) {
  const { db, country, locale } = request;
  if (!saleIn(db).isSold) return null;
  const membership = membershipOf(db, (request.customer as Customer).customerId);
  const items = orders.flatMap((order) => order.items);
  const sent = items.filter((item) => !isPlus(item));
  const hasBmPlusItem = sent.length < items.length;
  const bmPlusMember = isActive(membership) && !hasBmPlusItem;
  const isSaved = bmPlusMember || hasBmPlusItem;
  const paid = sent
    .flatMap((item) => [item, ...item.childItems])
    .reduce((sum, { price }) => sum + price.price, 0);
  // A membership alone is not sent, and large orders and gifts are delivered free to everybody.
  const delivery = isSentFree(paid, country) ? 0 : standardPriceOf(sent, country);
  if (!delivery && !hasBmPlusItem) return null;
  const earlier = isActive(membership) ? convert(membership.savings, country) : 0;
  return {
    bmPlusMember,
    hasBmPlusItem,
    bmPlusSavings: delivery,
    totalBmPlusSavings: isSaved ? earlier + delivery : delivery * USUAL_ORDERS,
    savingsHeader: say(isSaved ? 'saved' : 'couldSave', locale),
    savingsSubHeader: say('neverPayDelivery', locale),
    txtSavingsToday: say('onThisOrder', locale),
    txtSavingsTotal: say('inAYear', locale),
    ...(hasBmPlusItem && { newMemberSuccessMsg: say('beginsToday', locale) }),
  };
}
