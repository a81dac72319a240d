/*
 * Tells the attribution service that a checkout has begun, with the basket's product total and
 * comma-joined lists drawn from its items and their categories.
 */
import { type CartState, flattenCartItems } from '../../state/cart';
import { appsFlyerEvents, appsFlyerTrackEvent } from '../attribution/appsFlyerTrackEvent';
import { getCategory } from '../catalogue/categories';

export async function reportInitiatedCheckout(cart: CartState): Promise<void> {
  const items = flattenCartItems(cart);
  // A category that can't be fetched becomes null, so one failure doesn't lose the whole report.
  const categories = await Promise.all(
    items.map(({ categoryId }) => getCategory(categoryId).catch(() => null)),
  );
  // Promise.all keeps the order of items, so the same index finds an item's category.
  const found = items.filter((_item, index) => categories[index]);
  appsFlyerTrackEvent(appsFlyerEvents.INITIATED_CHECKOUT, {
    af_price: cart.totals.productTotal,
    af_content_id: items.map(({ customerDesignId }) => customerDesignId).join(','),
    af_content_type: categories.flatMap((category) => category?.dbName ?? []).join(','),
    af_currency: cart.currency,
    af_quantity: found.map(({ quantity }) => quantity).join(','),
  });
}
