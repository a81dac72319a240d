/*
 * Reports a product view, with its price, to the analytics services. The marketing event goes out
 * at once if there is a public design id; the others wait for the category's name. A failed lookup
 * is swallowed and doesn't stop the general event.
 */
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import {
  DefaultListName,
  prepareBookEcommerceProperties,
} from '../../services/analytics/ecommerce';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import {
  appsFlyerEvents,
  appsFlyerTrackEvent,
} from '../../services/attribution/appsFlyerTrackEvent';
import { getCategory } from '../../services/catalogue/categories';
import { favouriteAnalyticsProductId } from '../../services/favourites/triggerFavourite';
import { trackProductView } from '../../services/marketing/marketing';

interface Viewed {
  productId: number;
  title: string;
  categoryId: number | undefined;
  encPublicDesignId?: string;
  price: number;
  currency: string;
}

/** Reports that somebody saw a product with its price. */
export async function trackPricedView(viewed: Viewed) {
  const { productId, title, categoryId, encPublicDesignId, price, currency } = viewed;
  if (encPublicDesignId) {
    const sku = favouriteAnalyticsProductId(encPublicDesignId);
    trackProductView({ sku, categoryId }, false);
  }
  // A rejected lookup and a missing category both leave dbName undefined, which the general event
  // sends as an empty category.
  const dbName = (await getCategory(categoryId).catch(() => null))?.dbName;
  trackAnalyticsEvent(
    AnalyticsEvent.VIEW_CONTENT,
    prepareBookEcommerceProperties(
      { id: productId, name: title, category: dbName ?? '', list: DefaultListName },
      0,
      price,
      currency,
    ),
    [AnalyticsProvider.FIREBASE],
  );
  // The attribution event needs both a design id and a category name, as it sends the name as its
  // content type.
  if (!encPublicDesignId || dbName === undefined) return;
  appsFlyerTrackEvent(appsFlyerEvents.CONTENT_VIEW, {
    af_price: price,
    af_content_id: '',
    af_content_type: dbName,
    af_currency: currency,
    af_quantity: '1',
  });
}
