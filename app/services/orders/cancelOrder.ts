import type { OrderDetailsRecord } from './orderRecords';
import { cancelOrderRequest, cancelReasonListRequest, orderDetailsRequest } from './orderRequests';

/** What customers can say. Without a reason no order is cancelled: it fails when there is none. */
export async function fetchCancelReasons(): Promise<string[]> {
  const { items = [] } = await cancelReasonListRequest();
  const reasons = items.filter(({ key }) => key).map(({ value }) => value);
  if (reasons.length === 0) throw new Error('The shop named no reasons');
  return reasons;
}

const CANCELLED = ['pending_refund', 'order_refunded', 'order_cancelled_refunded', 'canceled'];

export const isCancelled = ({ productionStatus }: OrderDetailsRecord) =>
  CANCELLED.includes(productionStatus);

/** Nothing is made of it, so that nobody must wait for a parcel. */
export const isGivenUp = (order: OrderDetailsRecord) =>
  isCancelled(order) || order.productionStatus === 'payment_interrupted';

/** The order as it is afterwards. It may be too late; or only the answer got lost on its way. */
export async function cancelOrder(
  order: OrderDetailsRecord,
  reason: string,
): Promise<OrderDetailsRecord> {
  const answer = await cancelOrderRequest(order.orderId, reason).catch(() => undefined);
  if (answer?.status) {
    return {
      ...order,
      productionStatus: 'pending_refund',
      canCancel: false,
      canEditAddress: false,
      isTracked: false,
      trackingUrls: [],
    };
  }
  return { ...order, ...(await orderDetailsRequest(order.orderId)) };
}
