import { apiRequest } from '../api/apiRequest';
import { type EndpointKey, endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';

/** What every call about the basket sends along; a failure is a value: `{ error }`. */
export async function cartRequest<T>(
  body: Record<string, unknown>,
  endpoint: EndpointKey,
  { includeAnalytics = false, includeShipmentMethods = false, attempts = 3 } = {},
): Promise<T | { error: unknown } | undefined> {
  const params = JSON.stringify({
    ...body,
    includeAnalytics,
    features: 'freeShippingWhenOptIn',
    includeShipmentMethods,
  });
  try {
    return await apiRequest<T>(
      getFullUrl(endpoints[endpoint]),
      params,
      'POST',
      'data',
      true,
      attempts,
    );
  } catch (error) {
    return { error };
  }
}
