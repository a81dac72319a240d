import { getShopData, postShopData } from '../api/shopData';
import type { CancelReason, OrderDetailsRecord, TrackingCode } from './orderRecords';

type Id = number | string;

export const orderDetailsRequest = (customerOrderId: Id) =>
  postShopData<Partial<OrderDetailsRecord> | undefined>(
    'orderDetails',
    { customerOrderId },
    undefined,
    undefined,
    true,
  );

export const cancelReasonListRequest = () =>
  getShopData<{ items?: CancelReason[] }>('cancelReasonList');

/** The reason goes as the customer read it. The status of the answer tells whether it worked. */
export const cancelOrderRequest = (customerOrderId: Id, cancelReason: string) =>
  postShopData<{ status?: boolean }>('cancelOrder', { customerOrderId, cancelReason });

export const getTrackingUrls = (body: { customerOrderId: Id }) =>
  postShopData<{ isTracked?: boolean; trackingUrls?: TrackingCode[] }>('trackingUrls', body);
