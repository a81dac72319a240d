import { findProduct } from '../catalogue/products.ts';
import { badField, optionalInteger, requiredText } from '../server/input.ts';
import { type Customer, type Route, ShopError, type ShopRequest } from '../types.ts';
import { listOrders, orderTables } from './orders.ts';
import { savingsOf } from './savings.ts';
import { thankYou } from './thankYou.ts';

export const tables = orderTables;

const customerIdOf = ({ customer }: ShopRequest) => (customer as Customer).customerId;

type OrderedItem = ReturnType<typeof listOrders>[number]['items'][number];

/** Pictures were addressed as the basket's caller reached the shop. */
const hereOf = (origin: string, address = '') =>
  address && origin + address.replace(/^[a-z]+:\/\/[^/]+/, '');

function describeItem(item: OrderedItem, origin: string) {
  const { price, productId, thumbnailUrl, description } = item;
  const picture = hereOf(origin, thumbnailUrl);
  const { childItems: _, ...fields } = item;
  return {
    ...fields,
    productTypeName: item.name,
    paperFormatId: findProduct(productId)?.paperFormatId,
    paperSizeFormatted: description,
    itemPrice: { price: price.price, priceInitial: price.priceInitial },
    totalPrice: price.price,
    totalpages: 'designTotalpages' in item ? item.designTotalpages : 0,
    thumbnailUrl: picture,
    previewUrl: picture,
    previewEditorMedium: [picture],
    warnings: [],
    canReorder: item.customerDesignId !== null,
  };
}

function getOrders(request: ShopRequest) {
  const { db, body, origin } = request;
  const type = optionalInteger(body, 'type') ?? 0;
  if (type > 1) throw badField('type', 'must be 0 or 1');
  const offset = optionalInteger(body, 'offset') ?? 0;
  const limit = Math.min(optionalInteger(body, 'limit', 1) ?? 10, 100);
  const found = listOrders(db, customerIdOf(request), { offset, limit: limit + 1 });
  return {
    data: {
      orders: found.slice(0, limit).map(({ items, totals, ...order }) => ({
        orderId: order.orderId,
        productionStatus: order.productionStatus,
        orderDate: new Date(order.placedAt * 1000).toISOString().slice(0, 19).replace('T', ' '),
        currencyId: order.currencyId,
        totalPrice: totals.total,
        shipmentAddress: order.shipmentAddress,
        items: items.map((item) => describeItem(item, origin)),
      })),
      pagination: { offset, limit, hasNext: found.length > limit },
    },
  };
}

/** The orders that were paid together. */
function paidWith(request: ShopRequest, field: string) {
  const reference = requiredText(request.body, field, 100);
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
  paidWith(request, 'encMerchantReference');
  return { data: thankYou(request) };
}

const getSavings = (request: ShopRequest) => ({
  data: savingsOf(request, paidWith(request, 'merchantReference')),
});

const customer = { method: 'POST', access: 'customer' } as const;

export const routes: Route[] = [
  { ...customer, path: '/api/customer/order/v1/list', handle: getOrders },
  { ...customer, path: '/api/customer/cart/v1/post-purchase/campaign', handle: getCampaign },
  { ...customer, path: '/api/customer/order/v2/bmplus-savings', handle: getSavings },
];
