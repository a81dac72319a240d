/*
 * Requests delivery prices from the shop and picks the one for a given quantity. Answers are kept
 * for an hour per request. A failed request is reported to analytics and becomes undefined, so
 * callers can't tell it from a shop that names no price.
 */
import { HOUR } from '../../helpers/timeUnits';
import { getLocale } from '../../localisation/locale';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { cachedAnswer } from '../api/cachedAnswer';
import { postShopData } from '../api/shopData';

export interface ShipmentPriceRequest {
  categoryId?: number | string;
  shipmentCountryId?: string | null;
  features?: string;
  productIds?: number[];
  showNextPrice?: boolean;
  [field: string]: unknown;
}

export interface ShipmentPriceList {
  products?: {
    prices?: { q: number; p: number; [field: string]: unknown }[];
    lastOrderDateStatus?: unknown;
    [field: string]: unknown;
  }[];
  [field: string]: unknown;
}

/** What delivery costs and how long it takes; nothing where the shop doesn't say. */
export async function getShipmentPriceList(request: ShipmentPriceRequest) {
  // forgetPrices clears these entries by the prefix 'getShipmentPriceList', so the key has to go
  // on starting with it.
  const key = `getShipmentPriceListV2-detailed-${JSON.stringify(request)}`;
  try {
    // Without `await` here a rejected request would leave the function past the catch below.
    return await cachedAnswer(key, HOUR, () =>
      postShopData<ShipmentPriceList>('categoryShipmentPriceList', request),
    );
  } catch (failure) {
    const { message } = (failure ?? {}) as { message?: string };
    trackAnalyticsEvent(AnalyticsEvent.SHIPMENT_PRICE_LIST_ERROR, {
      exception: message ?? String(failure),
      categoryId: request.categoryId,
      shipmentCountryId: request.shipmentCountryId,
      locale: getLocale(),
    });
    return undefined;
  }
}

interface Shipment {
  categoryId: number | string;
  shipmentCountryId: string | null | undefined;
  productId: number;
  quantity?: number;
}

export async function getShipmentPrice({
  categoryId,
  shipmentCountryId,
  productId,
  quantity = 1,
}: Shipment) {
  const list = await getShipmentPriceList({
    categoryId,
    shipmentCountryId,
    features: 'freeShippingWhenOptIn',
    productIds: [productId],
    showNextPrice: false,
  });
  // Only a row for exactly this quantity counts; there is no default to fall back on. A price of 0
  // still gives an object, since the row is tested and not its price.
  const row = list?.products?.[0]?.prices?.find(({ q }) => q === quantity);
  return row && { shipmentPriceWithDiscount: row.p };
}
