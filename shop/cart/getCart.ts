import { countryOf } from '../countries.ts';
import { listPlusItems, storeCreditFor } from '../membership/plusItems.ts';
import { openReferenceOf } from '../payments/references.ts';
import type { Customer, ShopRequest } from '../types.ts';
import { describeVoucher } from '../vouchers.ts';
import { listItems } from './cartItems.ts';
import { deliveryOf, vatIn } from './delivery.ts';
import { vouchersOfCart } from './vouchersOfCart.ts';

const cents = (amount: number) => Math.round(amount * 100) / 100;

interface Sold {
  encPublicDesignId: string | null;
  productId: number;
  name: string;
  categoryId: number | null;
  price: { price: number };
  quantity: number;
}

/** An item as the reports know it. */
export const forAnalytics = (
  { encPublicDesignId, productId, name, categoryId, price, quantity }: Sold,
  locale: string,
) => ({
  analyticsId: encPublicDesignId ?? String(productId),
  name,
  category: String(categoryId),
  brand: 'Brightmoor',
  price: price.price,
  quantity,
  designIdEncLocale: `${encPublicDesignId ?? productId}-${locale}`,
});

/** The customer's basket, as it would be ordered now. */
export function getCart(request: ShopRequest) {
  const { db, country, locale, body } = request;
  const { customerId } = request.customer as Customer;
  const vouchers = vouchersOfCart(db, customerId);
  const items = [...listItems(request, vouchers), ...listPlusItems(request, vouchers)];
  const everything = items.flatMap((item) => [item, ...item.childItems]);
  const sum = (name: 'price' | 'priceInitial' | 'discount') =>
    cents(everything.reduce((total, { price }) => total + price[name], 0));
  const credit = storeCreditFor(request, sum('price'));
  const productTotal = cents(sum('price') - credit);
  const totalInitial = sum('priceInitial');
  const totalDiscount = cents(sum('discount') + credit);
  // A basket is no order yet: until it is, it goes by its first item.
  const orderId = items[0]?.orderItemId ?? 0;
  const delivery = deliveryOf(request, items, productTotal);
  const total = cents(productTotal + delivery.price.price);
  const totalVat = vatIn(total, country);
  const totals = { total, totalVat, shippingTotal: delivery.price.price };
  const analytics = { [orderId]: items.map((item) => forAnalytics(item, locale)) };
  return {
    orderId,
    encMerchantReference: openReferenceOf(db, customerId),
    currency: countryOf(country).currency,
    quantity: items.reduce((count, { quantity }) => count + quantity, 0),
    priceTotal: total,
    priceDiscount: totalDiscount,
    priceShipment: delivery.price.price,
    priceVatTotal: totalVat,
    canProceedToCheckout: true,
    warningCode: null,
    carts: items.length > 0 ? [{ orderId, items, totals, ...delivery.order }] : [],
    vouchers: vouchers.map((voucher) => ({ id: voucher.id, ...describeVoucher(voucher, locale) })),
    totals: {
      productInitial: totalInitial,
      productDiscount: totalDiscount,
      productTotal,
      storeCredit: credit,
      productTotalVat: vatIn(productTotal, country),
      shippingInitial: delivery.price.priceInitial,
      shippingDiscount: delivery.price.discount,
      shippingTotal: delivery.price.price,
      total,
      totalInitial: cents(totalInitial + delivery.price.priceInitial),
      totalDiscount: cents(totalDiscount + delivery.price.discount),
      totalVat,
    },
    ...(body.includeAnalytics === true && { analyticsData: JSON.stringify(analytics) }),
  };
}

export type Cart = ReturnType<typeof getCart>;
