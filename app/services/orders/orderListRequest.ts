import { postShopData } from '../api/shopData';
import type { OrderSummaryRecord } from './orderRecords';

export const ORDER_LIST_TYPE_ALL = 0;

export const orderListRequest = (type = ORDER_LIST_TYPE_ALL, offset = 0, limit = 10) =>
  postShopData<{ orders: OrderSummaryRecord[]; pagination?: { hasNext: boolean } }>('orderList', {
    type,
    offset,
    limit,
  });
