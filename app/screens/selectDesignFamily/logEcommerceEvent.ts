/*
 * Reports one event about a design in a list to Firebase, with its price, currency, category and
 * position. The design's identity and its place in the list are gathered separately, then merged
 * into the event's properties.
 */
import type { CatalogueDesign } from '../../products/CatalogueDesign';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import {
  DefaultListName,
  prepareDesignEcommerceProperties,
} from '../../services/analytics/ecommerce';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import type { PricesBundle } from '../../services/catalogue/cataloguePrices';
import { priceOfDesign } from './components/CategoryDesignCell';

interface Listed {
  index: number;
  prices: PricesBundle | null;
  currency: string;
  /** As the reports call it. */
  category: string | null;
}

export function logEcommerceEvent(
  event: string,
  design: CatalogueDesign,
  { index, prices, currency, category }: Listed,
) {
  // These fields may be absent: designId then stands in for id, an empty string for the name, and
  // familyId stays undefined.
  const { id, name, familyId } = design as { id?: number; name?: string; familyId?: number };
  const listed = {
    price: priceOfDesign(prices, design),
    currency,
    category: category ?? '',
    index,
    list: DefaultListName,
  };
  const properties = prepareDesignEcommerceProperties(
    { id: id ?? design.designId, name: name ?? '', familyId },
    listed,
  );
  trackAnalyticsEvent(event, properties, [AnalyticsProvider.FIREBASE]);
}
