/*
 * Checks what `reportPurchase` hands to the three reporting services for a basket of two orders.
 * The services are replaced by spies and the shop by a fake one, whose list of orders decides
 * whether this is a first purchase. All expected figures derive from `cart` and `product`, so a
 * change to either has to be followed through the expectations.
 */
import { analytics } from '../../platform/analytics';
import { attribution } from '../../platform/attribution';
import { social } from '../../platform/social';
import * as basket from '../../state/cart';
import { settle } from '../testing/fakeTime';
import { openShopWith } from '../testing/openShopWith';
import { reportPurchase } from './reportPurchase';

afterEach(() => jest.restoreAllMocks());

/**
 * `more` is spread last, so it replaces the defaults.
 */
const item = (orderItemId: number, more: object) => ({
  orderItemId,
  quantity: 1,
  categoryId: 3,
  encPublicDesignId: `design-${orderItemId}`,
  productTypeId: 5,
  price: { price: 8, priceInitial: 8 },
  ...more,
});

const cart: basket.CartState = {
  ...basket.defaultState,
  encMerchantReference: 'ref',
  currency: 'GBP',
  priceVatTotal: 5,
  priceShipment: 4,
  vouchers: [
    { id: 1, code: 'HELLO15' },
    { id: 2, code: 'PLUS' },
  ],
  carts: [
    {
      orderId: 11,
      items: [item(1, { customerDesignId: 71, quantity: 4 }), item(2, { productTypeId: 91 })],
      totals: { total: 20, totalVat: 3, shippingTotal: 2 },
    },
    { orderId: 12, items: [item(3, { categoryId: 4 })], totals: { total: 10, totalVat: 2 } },
  ],
  totals: { total: 30, productTotal: 26, productTotalVat: 4 },
};
const product = {
  analyticsId: 'a',
  name: 'Card',
  category: '3',
  brand: 'B',
  price: 9,
  quantity: 4,
};

test.each([
  [1, ['af_purchase', 'af_purchase_net', 'af_first_purchase']],
  [2, ['af_purchase', 'af_purchase_net']],
])(
  'a purchase is reported whole, and each of its orders; with %i orders so far',
  async (count, names) => {
    // Only category 3 is known here, while the third item is of category 4. That is why the
    // expected `af_content_type` ends with an empty entry.
    const shop = openShopWith({
      categoryList: () => ({ categories: [{ categoryId: 3, dbName: 'Cards' }] }),
      orderList: () => ({ orders: Array(count).fill({}) }),
    });
    shop.login({ customerId: 1, roleId: 2 });
    const toAnalytics = jest.spyOn(analytics, 'logEvent').mockReturnValue();
    const toSocial = jest.spyOn(social, 'logEvent').mockReturnValue();
    const toAttribution = jest.spyOn(attribution, 'logEvent').mockReturnValue();

    // With a callback that answers false nothing may go out. The exact lists below would also show
    // a purchase reported by both calls.
    await reportPurchase(cart, { 11: [product] }, () => false);
    expect(toSocial).not.toHaveBeenCalled();
    await reportPurchase(cart, { 11: [product] }, () => true);
    await settle();

    const purchases = toAnalytics.mock.calls.filter(([name]) => name === 'ecommerce_purchase');
    // One event for each order, with the tax taken off: 20 - 3 = 17 and 10 - 2 = 8. Order 12 has
    // no `shippingTotal`, which counts as 0, and no products under its ID, which gives an empty
    // list. The item's price is 8 for four pieces, so 2 each, not the 9 of `product`.
    expect(purchases.map(([, params]) => params)).toMatchObject([
      {
        transaction_id: 11,
        value: 17,
        tax: 3,
        shipping: 2,
        coupon: 'HELLO15,PLUS',
        items: [{ item_id: 'a', price: 2, quantity: 4 }],
      },
      { transaction_id: 12, value: 8, tax: 2, shipping: 0, items: [] },
    ]);
    expect(toSocial.mock.calls.map(([name]) => name)).toEqual([
      'ecommerce_purchase',
      'fb_mobile_purchase',
    ]);
    // Here the basket is one purchase, under its own reference and with its full total of 30.
    expect(toSocial.mock.calls[0]![2]).toMatchObject({ transaction_id: 'ref', value: 30, tax: 5 });
    expect(toAttribution.mock.calls.map(([name]) => name)).toEqual(names);
    // The net revenue is 26 - 4 = 22, from the product totals. Quantities and tiers have one entry
    // per item across both orders, but only the first item has a `customerDesignId`, and only the
    // first order's ID is sent.
    expect(toAttribution.mock.calls[0]![1]).toEqual({
      af_revenue: 30,
      af_product_revenue_net: 22,
      af_currency: 'GBP',
      af_quantity: '4,1,1',
      af_content_id: '71',
      af_content_type: 'Cards,Cards,',
      voucher_code: 'HELLO15,PLUS',
      af_order_id: '11',
      af_receipt_id: '11',
      product_tier: 'card,mug,card',
    });
  },
);
