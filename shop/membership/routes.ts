import { findCustomer } from '../accounts/customers.ts';
import type { Customer, Route, ShopRequest } from '../types.ts';

/** The shop sells no membership: the app hides the offer when the feature is off. */
const status = {
  isSubscribed: false,
  canSubscribe: false,
  isBmPlusFeatureEnabled: false,
  isBmPlusSubscription: true,
  status: '',
};

function membershipCart({ db, customer }: ShopRequest) {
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
      isBmPlusFeatureEnabled: false,
      isPlusSubscriptionVisible: false,
      customerDetails: {
        firstName: findCustomer(db, customerId)?.firstName ?? '',
        hasPreviousAppPurchase: ordered > 0,
      },
    },
  };
}

const customer = { method: 'POST', access: 'customer' } as const;

export const routes: Route[] = [
  { ...customer, path: '/api/customer/bm-plus/v2/status', handle: () => ({ data: status }) },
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
