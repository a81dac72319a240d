import { apiRequest } from '../api/apiRequest';
import { type EndpointKey, endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';

/** The basket waits for each of its questions. */
const LONGEST_WAIT = 20_000;

export interface CartFailure {
  error: { code?: string; message?: string };
}

/** What changes of the basket answer: none of them rejects. */
export type CartAnswer<T = object> = (T & Partial<CartFailure>) | undefined;

/** What every call about the basket sends along; a failure is a value: `{ error }`. */
export async function cartRequest<T extends object = object>(
  body: Record<string, unknown>,
  endpoint: EndpointKey,
  { includeAnalytics = false, includeShipmentMethods = false, attempts = 3 } = {},
): Promise<CartAnswer<T>> {
  const features = 'freeShippingWhenOptIn';
  const fields = { ...body, includeAnalytics, features, includeShipmentMethods };
  try {
    return await apiRequest(getFullUrl(endpoints[endpoint]), JSON.stringify(fields), {
      method: 'POST',
      resultKey: 'data',
      maxAttempts: attempts,
      checkStatus: true,
      timeout: LONGEST_WAIT,
    });
  } catch (error) {
    return { error } as T & CartFailure;
  }
}
