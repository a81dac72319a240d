import type { EndpointKey } from '../api/endpoints';
import { postShopData } from '../api/shopData';

/** What every call about the basket sends along; a failure is a value: `{ error }`. */
export const cartRequest = <T>(
  body: Record<string, unknown>,
  endpoint: EndpointKey,
  { includeAnalytics = false, includeShipmentMethods = false, attempts = 3 } = {},
): Promise<T | { error: unknown } | undefined> =>
  postShopData<T>(
    endpoint,
    { ...body, includeAnalytics, features: 'freeShippingWhenOptIn', includeShipmentMethods },
    attempts,
  ).catch((error) => ({ error }));
