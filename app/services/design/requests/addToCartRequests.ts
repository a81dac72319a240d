/*
 * Puts a stored design or a plain product into the basket. Both functions return the promise of
 * postShopData as it is, so failures are the caller's to handle; only the product request names
 * the client's platform and version.
 */
import { device } from '../../../platform/device';
import { getClientPlatform } from '../../api/ClientPlatform';
import { postShopData } from '../../api/shopData';

export const addDesignToCartRequest = (customerDesignId: number, quantity: number) =>
  postShopData<unknown>('cartDesignAdd', { quantity, customerDesignId, includeAnalytics: true });

/** A product without a design; it may belong to another item of the basket. */
export const addProductToCartRequest = (
  quantity: number,
  productId: number,
  categoryId: number | undefined,
  bundleOwnerOrderItemId?: number,
) =>
  postShopData<unknown>('productAdd', {
    quantity,
    productId,
    categoryId,
    clientPlatform: getClientPlatform(),
    clientVersion: device.readableVersion,
    ...(bundleOwnerOrderItemId && { bundleOwnerOrderItemId }),
  });
