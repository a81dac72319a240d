/*
 * Asks for one page of the customer's orders, by default the first ten.
 */
import { postShopData } from '../api/shopData';
import type { OrderSummaryRecord } from './orderRecords';

const ALL_ORDERS = 0;

export const orderListRequest = (offset = 0, limit = 10) =>
  postShopData<{ orders: OrderSummaryRecord[]; pagination?: { hasNext: boolean } }>('orderList', {
    type: ALL_ORDERS,
    offset,
    limit,
  });
