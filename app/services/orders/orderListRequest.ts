import { postShopData } from '../api/shopData';

export const ORDER_LIST_TYPE_ALL = 0;
export const ORDER_LIST_TYPE_REGULAR = 1;

/** An order as the customer's list of orders has it. */
export interface OrderSummary {
  orderId: number;
  productionStatus: string;
  [field: string]: unknown;
}

export const orderListRequest = (type = ORDER_LIST_TYPE_ALL, offset = 0, limit = 10) =>
  postShopData<{ orders: OrderSummary[]; pagination?: { hasNext: boolean } }>('orderList', {
    type,
    offset,
    limit,
  });
