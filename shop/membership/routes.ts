import { findCustomer } from '../accounts/customers.ts';
import { vouchersOfCart } from '../cart/vouchersOfCart.ts';
import { findProduct } from '../catalogue/products.ts';
import { valuesOf } from '../configuration/values.ts';
import { requiredInteger } from '../server/input.ts';
import { type Customer, type Route, ShopError, type ShopRequest } from '../types.ts';
import { findVoucher, type Voucher } from '../vouchers.ts';

/** The shop sells no membership unless a world says so: see `shop/configuration/values.ts`. */
const membershipIn = ({ db }: ShopRequest) =>
  Object.fromEntries(valuesOf(db, 'membership')) as Record<
    'isSold' | 'isMember' | 'isOffered',
    boolean
  >;

function getStatus(request: ShopRequest) {
  const { isSold, isMember } = membershipIn(request);
  return {
    data: {
      isSubscribed: isMember,
      canSubscribe: isSold && !isMember,
      isBmPlusFeatureEnabled: isSold,
      isBmPlusSubscription: true,
      status: isMember ? 'active' : '',
    },
  };
}

/** What members save with a code of their own, which the app puts into their basket. */
function getHigherDiscount(request: ShopRequest) {
  if (!findProduct(requiredInteger(request.body, 'productId'))) {
    throw new ShopError('PRODUCT_NOT_FOUND', 'The shop has no such product');
  }
  const { isSold, isMember } = membershipIn(request);
  const { code, discount } = findVoucher('PLUS35') as Voucher;
  const { customerId } = request.customer as Customer;
  return {
    data: {
      isHigherDiscountEnabled: isSold,
      isHigherDiscountApplied: vouchersOfCart(request.db, customerId).some(
        (voucher) => voucher.code === code,
      ),
      campaign: isSold ? { code, value: discount } : null,
      isBmPlusMember: isMember,
      isBmPlusInCart: false,
    },
  };
}

function getOffer(request: ShopRequest) {
  const { isSold, isMember, isOffered } = membershipIn(request);
  return { data: { displayUpsellPopup: isSold && !isMember && isOffered } };
}

function membershipCart(request: ShopRequest) {
  const { db, customer } = request;
  const { isSold } = membershipIn(request);
  const { customerId } = customer as Customer;
  const { ordered } = db
    .prepare(
      `SELECT count(*) AS ordered FROM customerDesigns
       WHERE customerId = ? AND orderId IS NOT NULL`,
    )
    .get(customerId) as { ordered: number };
  return {
    data: {
      isBmPlusInCart: false,
      isBmPlusFeatureEnabled: isSold,
      isPlusSubscriptionVisible: isSold,
      customerDetails: {
        firstName: findCustomer(db, customerId)?.firstName ?? '',
        hasPreviousAppPurchase: ordered > 0,
      },
    },
  };
}

const customer = { method: 'POST', access: 'customer' } as const;

export const routes: Route[] = [
  { ...customer, path: '/api/customer/bm-plus/v2/status', handle: getStatus },
  { ...customer, path: '/api/bm-plus/v1/higher-discount', handle: getHigherDiscount },
  { ...customer, path: '/api/bm-plus/v1/prebasket-upsell/get', handle: getOffer },
  {
    ...customer,
    path: '/api/customer/cart/v1/details',
    handle: () => ({ data: { isVisible: false } }),
  },
  { ...customer, path: '/api/bm-plus/v1/cart/get', handle: membershipCart },
  {
    ...customer,
    path: '/api/customer/cart/v1/bm-plus/limits',
    handle: () => ({ data: { details: [], items: [] } }),
  },
];
