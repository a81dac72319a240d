/*
 * Turns products, designs and books into the item lists that analytics events carry, and reports
 * removals from the basket. Basket data and checkout data pass through parseEcommerceProduct, so
 * their items have the same fields; designs and books come without a brand and are given the fixed
 * one. Only trackRemoveFromCart sends anything: it builds the event, hands it to app analytics and
 * then takes the first item for attribution. The other functions just return parameters for their
 * callers to send.
 */
import type { AnalyticsParams } from '../../platform/analytics/types';
import { appsFlyerEvents, appsFlyerTrackEvent } from '../attribution/appsFlyerTrackEvent';
import { AnalyticsEvent } from './AnalyticsEvent';
import { AnalyticsProvider } from './AnalyticsProvider';
import { trackAnalyticsEvent } from './trackAnalyticsEvent';

/** A product as the shop describes it for analytics, with its answers about the basket. */
export interface EcommerceProduct {
  analyticsId: string | number;
  name: string;
  category: string;
  brand: string;
  price: number;
  quantity: number;
  designIdEncLocale?: string;
}

/**
 * Either add or remove must be there for the parser of that name; the parsers don't check it and
 * throw a TypeError otherwise.
 */
export interface CartAnalyticsData {
  ecommerce: {
    currencyCode: string;
    orderId?: string | number;
    add?: { products: EcommerceProduct[] };
    remove?: { products: EcommerceProduct[] };
  };
}

const BRAND = 'Brightmoor';
export const DefaultListName = 'Category Page';

/** Every list of products is reported under one name. */
export const listName = (_list?: unknown) => DefaultListName;

/**
 * A price of 0, null or undefined gives way to the product's own: with 0 passed and 9 in the
 * product, 9 is reported.
 */
export const parseEcommerceProduct = (
  product: EcommerceProduct,
  price?: number | null,
  initiator = 'manually',
) => ({
  item_id: product.analyticsId,
  item_name: product.name,
  item_category: product.category,
  item_brand: product.brand,
  price: price || product.price,
  quantity: product.quantity,
  payment_initiatior: initiator, // the reports know it by this spelling
});

/**
 * The products are mapped through an arrow function because map also passes the index, which
 * parseEcommerceProduct would take for the price: the second product would cost 1.
 */
const cartChange = ({ ecommerce }: CartAnalyticsData, products: EcommerceProduct[]) => ({
  currency: ecommerce.currencyCode,
  order_id: ecommerce.orderId,
  items: products.map((product) => parseEcommerceProduct(product)),
  item_list: listName(),
});

export const ecommerceParseAddToCart = (data: CartAnalyticsData) =>
  cartChange(data, data.ecommerce.add!.products);

export const ecommerceParseRemoveFromCart = (data: CartAnalyticsData) =>
  cartChange(data, data.ecommerce.remove!.products);

/** The products are the first member of what the shop sends, whatever its name. */
export const ecommerceParseCheckoutData = (
  data: Record<string, EcommerceProduct[]>,
  step: number,
) => ({
  items: (Object.values(data)[0] ?? []).map((product) => parseEcommerceProduct(product)),
  item_list: listName(),
  checkout_step: step,
});

/**
 * A design without a price is reported with price 0, and the currency goes along all the same.
 */
export const prepareDesignEcommerceProperties = (
  design: { id: string | number; name: string; familyId?: string | number },
  {
    price,
    currency,
    category,
    index,
    list,
  }: {
    price?: { pi: number } | null;
    currency: string;
    category: string;
    index: number;
    list: string;
  },
) => ({
  items: [
    {
      item_id: design.id,
      item_name: design.name,
      item_category: category,
      item_brand: BRAND,
      price: price?.pi ?? 0,
      currency,
      quantity: 1,
      family_id: design.familyId,
      index,
    },
  ],
  item_list: list,
});

/**
 * Unlike a design, a book without a price, or with price 0, is reported with neither price nor
 * currency: spreading null, undefined or 0 adds no fields.
 */
export const prepareBookEcommerceProperties = (
  book: { id: string | number; name: string; category: string; list: string },
  index: number,
  price?: number | null,
  currency?: string,
): AnalyticsParams => ({
  items: [
    {
      item_id: book.id,
      item_name: book.name,
      item_category: book.category,
      item_brand: BRAND,
      quantity: 1,
      index,
      ...(price && { price, currency }),
    },
  ],
  item_list: book.list,
});

/** Reports what was taken out of the basket; the attribution service hears of the first item only. */
export function trackRemoveFromCart(data: CartAnalyticsData) {
  // Covers the parsing as well as the sending, so that missing data never reaches the caller as an
  // error.
  try {
    const removal = ecommerceParseRemoveFromCart(data);
    trackAnalyticsEvent(AnalyticsEvent.REMOVE_FROM_CART, removal, [AnalyticsProvider.FIREBASE]);
    // With an empty product list there is no first item, and reading its price throws. By then app
    // analytics has the event with no items; attribution gets nothing.
    const item = removal.items[0]!;
    appsFlyerTrackEvent(appsFlyerEvents.REMOVE_FROM_CART, {
      af_price: item.price,
      af_content_id: item.item_id,
      af_content_type: item.item_category,
      af_currency: removal.currency,
      af_quantity: item.quantity,
    });
  } catch {
    // A removal without analytics data is still a removal.
  }
}
