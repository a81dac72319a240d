/*
 * Connects the web addresses for orders to their handlers: listing, details, tracking, cancelling,
 * the offers after a purchase, the receipt and the parcel page. The handlers for customers take
 * the customer from the request and look only among that customer's orders, through wantedOrder
 * for a single order and paidWith for those that share a payment reference. What they find is
 * passed on to the describing modules, and bad input ends in a thrown error instead of an answer.
 */
import { returnCredit } from '../membership/settleMembership.ts';
import { badField, optionalInteger, requiredInteger, requiredText } from '../server/input.ts';
import { transaction } from '../server/transaction.ts';
import { customerIdOf, type Route, ShopError, type ShopRequest } from '../types.ts';
import { describeOrder, summarizeOrder, trackingOf } from './describeOrder.ts';
import { canCancel, listOrders, orderOf, orderTables, setStatus } from './orders.ts';
import { showParcel, showReceipt } from './receipt.ts';
import { savingsOf } from './savings.ts';
import { thankYou } from './thankYou.ts';
import { type OrderWord, sayOfOrder } from './words.ts';

export const tables = orderTables;

/**
 * The order is looked up by customer and number together, so a number alone is not enough to reach
 * it.
 */
const wantedOrder = (request: ShopRequest) =>
  orderOf(request.db, customerIdOf(request), requiredInteger(request.body, 'customerOrderId', 1));

function getOrders(request: ShopRequest) {
  const { db, body } = request;
  const type = optionalInteger(body, 'type') ?? 0;
  if (type > 1) throw badField('type', 'must be 0 or 1');
  const offset = optionalInteger(body, 'offset') ?? 0;
  const limit = Math.min(optionalInteger(body, 'limit', 1) ?? 10, 100);
  // One order more than asked for is fetched, only to learn whether another page follows. With a
  // limit of 10, 11 found orders give 10 in the answer and hasNext true; exactly 10 give false.
  const found = listOrders(db, customerIdOf(request), { offset, limit: limit + 1 });
  return {
    data: {
      orders: found.slice(0, limit).map((order) => summarizeOrder(request, order)),
      pagination: { offset, limit, hasNext: found.length > limit },
    },
  };
}

const REASONS: OrderWord[] = [
  'changedMind',
  'mistake',
  'wrongAddress',
  'orderedTwice',
  'tooLate',
  'otherReason',
];

/** The web shop's list begins with a line that is no reason. */
const listReasons = ({ locale }: ShopRequest) => ({
  data: {
    items: [
      { key: '', value: '–' },
      ...REASONS.map((key) => ({ key, value: sayOfOrder(key, locale) })),
    ],
  },
});

/** Says whether it worked: nothing that is being made can be cancelled. */
function cancelOrder(request: ShopRequest) {
  const order = wantedOrder(request);
  // Read before the order's state is considered, so a request without a reason fails even where
  // the order could no longer be cancelled.
  const reason = requiredText(request.body, 'cancelReason', 200);
  const status = canCancel(order);
  if (status) {
    // The new status and the returned credit belong together: if the second step throws, the first
    // must not remain.
    transaction(request.db, () => {
      setStatus(request.db, order, 'pending_refund', reason);
      returnCredit(request, order);
    });
  }
  return { data: { status } };
}

/** The orders that were paid together. */
function paidWith(request: ShopRequest, field: string) {
  const reference = requiredText(request.body, field, 100);
  // The filter runs after the fetch, so a capped list could miss orders of the same payment.
  const orders = listOrders(request.db, customerIdOf(request), { offset: 0, limit: -1 }).filter(
    ({ encMerchantReference }) => encMerchantReference === reference,
  );
  if (orders.length === 0) {
    throw new ShopError('ORDER_NOT_FOUND', 'This customer has no such order');
  }
  return orders;
}

/** What a customer who just ordered is told, and offered. */
function getCampaign(request: ShopRequest) {
  // Called only for its error: the campaign itself doesn't depend on the orders, but a customer
  // without such an order gets none.
  paidWith(request, 'encMerchantReference');
  return { data: thankYou(request) };
}

const getSavings = (request: ShopRequest) => ({
  data: savingsOf(request, paidWith(request, 'merchantReference')),
});

const customer = { method: 'POST', access: 'customer' } as const;

export const routes: Route[] = [
  { ...customer, path: '/api/customer/order/v1/list', handle: getOrders },
  {
    ...customer,
    path: '/api/customer/order/v1/details',
    handle: (request) => ({ data: describeOrder(request, wantedOrder(request)) }),
  },
  {
    ...customer,
    path: '/api/customer/order/v1/tracking-urls',
    handle: (request) => ({ data: trackingOf(request, wantedOrder(request)) }),
  },
  { method: 'GET', path: '/api/customer/order/v1/cancel-reason/list', handle: listReasons },
  { ...customer, path: '/api/customer/order/v1/cancel', handle: cancelOrder },
  { ...customer, path: '/api/customer/cart/v1/post-purchase/campaign', handle: getCampaign },
  { ...customer, path: '/api/customer/order/v2/bmplus-savings', handle: getSavings },
  { method: 'GET', path: '/account/receipt', handle: showReceipt },
  { method: 'GET', path: '/outside/parcels/:code', handle: showParcel },
];
