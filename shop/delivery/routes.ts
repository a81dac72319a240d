import { findProduct } from '../catalogue/products.ts';
import { type Route, ShopError, type ShopRequest } from '../types.ts';
import { lastOrderDates } from './lastOrderDates.ts';

function getLastOrderDates(request: ShopRequest) {
  if (!findProduct(Number(request.query.get('productId')))) {
    throw new ShopError('PRODUCT_NOT_FOUND', 'The shop has no such product');
  }
  return { data: { dates: lastOrderDates(request) } };
}

export const routes: Route[] = [
  { method: 'GET', path: '/api/logistics/lastOrderDate/v1/product', handle: getLastOrderDates },
];
