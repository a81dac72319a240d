/*
 * Reports a paid cart to Firebase, Facebook, AppsFlyer and the marketing service. The category
 * lookups are awaited first; once `begin` agrees, the events go out in one run without a pause: a
 * purchase for the whole cart, one for each order with its products, then the AppsFlyer records
 * and the Facebook event. Only the question whether this was the first purchase needs another
 * request, and the caller doesn't wait for it.
 */
import { Platform } from 'react-native';
import { analytics } from '../../platform/analytics';
import { type CartState, flattenCartItems } from '../../state/cart';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../analytics/AnalyticsProvider';
import { type EcommerceProduct, listName, parseEcommerceProduct } from '../analytics/ecommerce';
import {
  FacebookAnalyticsEvent,
  FacebookEventParameter,
  logFacebookEvents,
} from '../analytics/logFacebookEvents';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { appsFlyerEvents, appsFlyerTrackEvent } from '../attribution/appsFlyerTrackEvent';
import { getCategory } from '../catalogue/categories';
import { trackEvent } from '../marketing/marketing';
import { orderListRequest } from '../orders/orderListRequest';
import { getProductTierName } from './getProductTierName';

/** The products of each order, by its id. */
export type OrdersAnalytics = Record<string, EcommerceProduct[]>;

const { FIREBASE, FACEBOOK } = AnalyticsProvider;
const INITIATOR = 'manually';

/**
 * A total that is absent counts as 0, which keeps undefined out of the subtraction of the VAT.
 */
const sumOf = (order: CartState['carts'][number], name: string) =>
  (order.totals as Record<string, number> | undefined)?.[name] ?? 0;

async function reportFirstPurchase(record: Record<string, unknown>) {
  const { orders } = await orderListRequest(0, 2);
  // A single order in the answer means that this purchase was the first. With none, or with two,
  // nothing is sent.
  if (orders.length !== 1) return;
  // The amount travels as `af_price` here, so that this event doesn't carry `af_revenue` a second
  // time beside PURCHASE.
  const { af_revenue, ...others } = record;
  appsFlyerTrackEvent(appsFlyerEvents.FIRST_PURCHASE, { ...others, af_price: af_revenue });
}

/**
 * Tells every service of a paid order. What has to be looked up for it comes first: then `begin` says
 * whether it is still to be told, and all is told at once.
 */
export async function reportPurchase(
  cart: CartState,
  ordersAnalytics: OrdersAnalytics,
  begin: () => boolean,
): Promise<void> {
  const items = flattenCartItems(cart);
  // A category that can't be looked up becomes null instead of stopping the report, and keeps its
  // place: `af_content_type` then has an empty entry there, still in step with the other lists.
  const categories = await Promise.all(
    items.map(({ categoryId }) => getCategory(categoryId).catch(() => null)),
  );
  // Asked only after the wait, during which the answer may have changed. No await may come between
  // this line and the events below.
  if (!begin()) return;

  const { currency, coupon, encMerchantReference, totals } = cart;
  const purchase = {
    transaction_id: encMerchantReference,
    currency,
    value: totals.total,
    tax: cart.priceVatTotal,
    shipping: cart.priceShipment,
    payment_initiator: INITIATOR,
    ...(coupon && { coupon }),
  };
  trackAnalyticsEvent(AnalyticsEvent.ECOMMERCE_PURCHASE, purchase, [FACEBOOK]);
  trackEvent('purchased_item', purchase, false);

  const vouchers = cart.vouchers.map(({ code }) => code).join(',');
  for (const order of cart.carts) {
    // An order without known products is still reported, with an empty item list.
    const products = ordersAnalytics[order.orderId] ?? [];
    const vat = sumOf(order, 'totalVat');
    analytics.logEvent('screen_view', { screen_name: 'ReviewOrder', screen_class: 'ReviewOrder' });
    trackAnalyticsEvent(
      AnalyticsEvent.ECOMMERCE_PURCHASE,
      {
        value: sumOf(order, 'total') - vat,
        tax: vat,
        shipping: sumOf(order, 'shippingTotal'),
        currency: currency || 'NOK',
        item_list: listName(),
        transaction_id: order.orderId || encMerchantReference,
        items: products.map((product, index) => {
          // Products and order items are paired by position, so both lists need the same order. A
          // price of 300 for 3 pieces gives 100 each; without a price or a quantity, the unit
          // price is null.
          const { price, quantity } = order.items[index] ?? {};
          const unitPrice = price && quantity ? price.price / quantity : null;
          return parseEcommerceProduct(product, unitPrice, INITIATOR);
        }),
        affiliation: Platform.OS === 'android' ? 'Google Store' : 'App Store',
        payment_initiator: INITIATOR,
        ...(vouchers && { coupon: vouchers }),
      },
      [FIREBASE],
    );
  }

  // Products for 500 with 100 of VAT in them give 400; shipping isn't part of it.
  const netRevenue = (totals.productTotal ?? 0) - (totals.productTotalVat ?? 0);
  const orderId = String(cart.carts[0]?.orderId ?? '');
  const net = {
    af_revenue: netRevenue,
    af_content_id: items.flatMap(({ customerDesignId }) => customerDesignId || []).join(','),
    af_content_type: categories.map((category) => category?.dbName ?? '').join(','),
    af_currency: currency,
    af_quantity: items.map(({ quantity }) => quantity).join(','),
    af_order_id: orderId,
    af_receipt_id: orderId,
    voucher_code: vouchers,
    product_tier: items
      .map(({ productTypeId }) => getProductTierName(productTypeId) ?? '')
      .join(','),
  };
  // The later `af_revenue` replaces the one from `net`: this record has the full total as its
  // revenue and the net amount in a field of its own, while `net` itself stays as it was.
  const record = { ...net, af_revenue: totals.total, af_product_revenue_net: netRevenue };
  appsFlyerTrackEvent(appsFlyerEvents.PURCHASE, record);
  appsFlyerTrackEvent(appsFlyerEvents.PURCHASE_NET, net);
  // Not awaited, and a failed order request is dropped, so it can't make the whole report reject.
  reportFirstPurchase(record).catch(() => {});

  logFacebookEvents([FacebookAnalyticsEvent.FB_ECOMMERCE_PURCHASE], {
    [FacebookEventParameter.CONTENT_TYPE]: 'product',
    [FacebookEventParameter.CONTENT_ID]: items
      .map(({ encPublicDesignId }) => encPublicDesignId)
      .join(','),
    [FacebookEventParameter.NUM_ITEMS]: items.length,
    [FacebookEventParameter.CURRENCY]: currency,
  });
}
