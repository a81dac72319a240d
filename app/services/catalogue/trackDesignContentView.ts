/*
 * Sends two reports of a seen design from one price lookup. Firebase gets every view, with
 * whatever price was found. AppsFlyer gets a view only when there is a price, since its event
 * carries the amount.
 */
import type { CatalogueDesign } from '../../products/CatalogueDesign';
import { AnalyticsProvider } from '../analytics/AnalyticsProvider';
import { DefaultListName, prepareDesignEcommerceProperties } from '../analytics/ecommerce';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { appsFlyerEvents, appsFlyerTrackEvent } from '../attribution/appsFlyerTrackEvent';
import { getEndPrice, type PricesBundle } from './cataloguePrices';

/** Reports that the customer saw a design, in a list or on its page. */
export function trackDesignContentView(
  event: string,
  design: CatalogueDesign,
  prices: PricesBundle | null | undefined,
  currency: string,
  index: number,
  categoryName?: string | null,
) {
  // All three extra fields may be absent, hence the fallbacks below: `designId` stands in for
  // `id`, and an empty text for the name.
  const { id, name, familyId, designId, designIdEncrypted } = design as CatalogueDesign & {
    id?: number;
    name?: string;
    familyId?: number;
  };
  const category = categoryName ?? '';
  const price = getEndPrice(prices, design.productId, {
    spotFinishId: design.spotFinishId,
    trimId: design.trimId,
    bindingProductId: design.posterBindingProductId as number | undefined,
  });
  const properties = prepareDesignEcommerceProperties(
    { id: id ?? designId, name: name ?? '', familyId },
    { price, currency, category, index, list: DefaultListName },
  );
  trackAnalyticsEvent(event, properties, [AnalyticsProvider.FIREBASE]);
  // The Firebase report has already gone out here, so a design without a price still counts there.
  if (!price) return;
  appsFlyerTrackEvent(appsFlyerEvents.CONTENT_VIEW, {
    af_price: price.p,
    af_content_id: designIdEncrypted ?? String(id ?? designId),
    af_content_type: category,
    af_currency: currency,
    af_quantity: '1',
  });
}
