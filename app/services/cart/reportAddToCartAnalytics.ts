/*
 * Builds one payload from the cart data and sends it whole to Firebase, then sends AppsFlyer a
 * flat event taken from the same payload, so that both tell the same price and currency.
 */
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../analytics/AnalyticsProvider';
import { type CartAnalyticsData, ecommerceParseAddToCart } from '../analytics/ecommerce';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { appsFlyerEvents, appsFlyerTrackEvent } from '../attribution/appsFlyerTrackEvent';

/** Reports what was put into the basket; the attribution service hears of the first item only. */
export function reportAddToCartAnalytics(data: CartAnalyticsData) {
  const added = ecommerceParseAddToCart(data);
  trackAnalyticsEvent(AnalyticsEvent.ADD_TO_CART, added, [AnalyticsProvider.FIREBASE]);
  // With no items, item is undefined: the event still goes out, with price, id, type and quantity
  // undefined.
  const [item] = added.items;
  appsFlyerTrackEvent(appsFlyerEvents.ADD_TO_CART, {
    af_price: item?.price,
    af_content_id: item?.item_id,
    af_content_type: item?.item_category,
    af_currency: added.currency,
    af_quantity: item?.quantity,
  });
}
