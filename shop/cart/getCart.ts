/*
 * Prices a customer's basket afresh for each request and shapes it into one answer. Vouchers are
 * read first, because items are listed at prices that depend on them; store credit then comes off
 * the sum of the products. The items are packed into parcels, and each parcel gets its delivery
 * from deliveryOf and its share of the credit. Totals for the basket are taken from the same items
 * and parcels, and at the end each voucher is tested for whether it lowers the price at all.
 */
import { wordOf } from '../catalogue/words.ts';
import { valuesOf } from '../configuration/values.ts';
import { countryOf } from '../countries.ts';
import { listPlusItems, storeCreditFor } from '../membership/plusItems.ts';
import { openReferenceOf } from '../payments/references.ts';
import type { Customer, ShopRequest } from '../types.ts';
import { describeVoucher, type Voucher } from '../vouchers.ts';
import { cents, listItems } from './cartItems.ts';
import { deliveryOf, vatIn } from './delivery.ts';
import { lettersOf } from './deliveryPrices.ts';
import { vouchersOfCart } from './vouchersOfCart.ts';

/**
 * The fields that basket items and their child items share, so forAnalytics can take either. An
 * item without a public design goes by its product: product 12 in locale nl becomes '12' and
 * '12-nl'.
 */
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

/** Canvases and mugs are made elsewhere, and sent from there. */
export const MADE_ELSEWHERE = [88, 91];

/** In one parcel, unless this shop sends some things on their own. */
function packItems<Item extends { productTypeId: number }>({ db }: ShopRequest, items: Item[]) {
  // An empty basket must give no parcels rather than one empty parcel, since getCart reads the
  // first item of each.
  if (!new Map(valuesOf(db, 'delivery')).get('inParcels')) return items.length > 0 ? [items] : [];
  const isElsewhere = ({ productTypeId }: Item) => MADE_ELSEWHERE.includes(productTypeId);
  // What this shop makes comes first, so its first item also gives the whole basket its orderId
  // below. Empty groups are dropped.
  return [items.filter((item) => !isElsewhere(item)), items.filter(isElsewhere)].filter(
    (parcel) => parcel.length > 0,
  );
}

/** The customer's basket, as it would be ordered now. */
export function getCart(request: ShopRequest) {
  const { db, country, locale, body } = request;
  const { customerId } = request.customer as Customer;
  const vouchers = vouchersOfCart(db, customerId);
  // Kept as a function because the voucher list below prices the same basket again with other sets
  // of vouchers.
  const itemsWith = (codes: Voucher[]) => [
    ...listItems(request, codes),
    ...listPlusItems(request, codes),
  ];
  const items = itemsWith(vouchers);
  type Item = (typeof items)[number];
  // Child items, such as a frame with its poster, count along with their parent. Quantity is not
  // multiplied in here.
  const sum = (name: 'price' | 'priceInitial' | 'discount', some: Item[] = items) =>
    cents(
      some
        .flatMap((item) => [item, ...item.childItems])
        .reduce((total, { price }) => total + price[name], 0),
    );
  // Credit is worked out on the price after vouchers. It is taken from the product total and added
  // to the discount, so initial price less discount still gives the total.
  const credit = storeCreditFor(request, sum('price'));
  const productTotal = cents(sum('price') - credit);
  const totalInitial = sum('priceInitial');
  const totalDiscount = cents(sum('discount') + credit);
  const carts = packItems(request, items).map((parcel) => {
    // A basket is no order yet: until it is, it goes by its first item.
    const { orderItemId: orderId } = parcel[0] as Item;
    // The product total is that of the whole basket, so parcels reach the sum for free delivery
    // together, while each one is charged for its own way.
    const { order, price } = deliveryOf(request, parcel, productTotal, orderId);
    const products = sum('price', parcel);
    // Credit is shared out by price: with 10 credit on a basket of 100, a parcel of 40 pays 40 -
    // 10 * 40 / 100 = 36. A parcel that costs 0 stays at 0, which also avoids dividing by zero
    // when the whole basket is free.
    const paid = products && products - (credit * products) / sum('price');
    const total = cents(paid + price.price);
    const productInitial = sum('priceInitial', parcel);
    const totals = {
      total,
      totalVat: vatIn(total, country),
      productInitial,
      productDiscount: cents(productInitial - paid),
      shippingInitial: price.priceInitial,
      shippingDiscount: price.discount,
      shippingTotal: price.price,
    };
    return { shipping: price, order: { orderId, items: parcel, totals, ...order } };
  });
  const shippingOf = (name: 'price' | 'priceInitial' | 'discount') =>
    cents(carts.reduce((all, { shipping }) => all + shipping[name], 0));
  const orderId = carts[0]?.order.orderId ?? 0;
  const total = cents(productTotal + shippingOf('price'));
  // Taken from the whole total rather than added up from the parcels.
  const totalVat = vatIn(total, country);
  const analytics = Object.fromEntries(
    carts.map(({ order }) => [
      order.orderId,
      order.items.map((item) => forAnalytics(item, locale)),
    ]),
  );
  return {
    orderId,
    encMerchantReference: openReferenceOf(db, customerId),
    currency: countryOf(country).currency,
    quantity: items.reduce((count, { quantity }) => count + quantity, 0),
    priceTotal: total,
    priceDiscount: totalDiscount,
    priceShipment: shippingOf('price'),
    priceVatTotal: totalVat,
    canProceedToCheckout: true,
    warningCode: null,
    hasFreeShippingForOptedInInNativeApp:
      body.features === 'freeShippingWhenOptIn' && lettersOf(request) === false,
    carts: carts.map(({ order }) => order),
    vouchers: vouchers.map((voucher) => {
      const described = { id: voucher.id, ...describeVoucher(voucher, locale) };
      // Of several the best counts, and only for what it is for.
      const better = vouchers.filter(
        ({ id, discount }) =>
          discount > voucher.discount || (discount === voucher.discount && id < voucher.id),
      );
      // A voucher is of use if the basket gets cheaper when it joins those ranked above it. With
      // equal discounts the lower id ranks higher, so of two alike with ids 3 and 5, number 5 is
      // tested beside 3 and shown as giving nothing extra. This lists the basket twice for each
      // voucher.
      const isOfUse =
        sum('price', itemsWith([...better, voucher])) < sum('price', itemsWith(better));
      return isOfUse
        ? described
        : { ...described, discount: 0, name: wordOf('noExtraDiscount', locale) };
    }),
    totals: {
      productInitial: totalInitial,
      productDiscount: totalDiscount,
      productTotal,
      storeCredit: credit,
      productTotalVat: vatIn(productTotal, country),
      shippingInitial: shippingOf('priceInitial'),
      shippingDiscount: shippingOf('discount'),
      shippingTotal: shippingOf('price'),
      total,
      totalInitial: cents(totalInitial + shippingOf('priceInitial')),
      totalDiscount: cents(totalDiscount + shippingOf('discount')),
      totalVat,
    },
    ...(body.includeAnalytics === true && { analyticsData: JSON.stringify(analytics) }),
  };
}

/**
 * Derived from getCart, so a field changed there changes this type too.
 */
export type Cart = ReturnType<typeof getCart>;
