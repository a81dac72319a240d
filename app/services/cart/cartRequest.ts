import { withoutNulls } from '../../helpers/withoutNulls';
import { type CartState, emptyCart, flattenCartItems } from '../../state/cart';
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

/** Names of the fields that contain numbers: amounts, and IDs that aren't encrypted. */
const NUMBERS =
  /^(id|quantity|discount|(?!enc)\w*Id|(price|product|shipping|total)(Initial|Discount|Total|Vat)*)$/;

/** A shop may send a number as a text. */
const readNumber = (field: string, value: unknown) =>
  typeof value === 'string' && NUMBERS.test(field) && /^-?\d+(\.\d+)?$/.test(value)
    ? Number(value)
    : value;

/** `analyticsData`: the products of each order, by its id, as JSON. */
export type Basket = Partial<CartState> & Partial<CartFailure> & { analyticsData?: string };

/** Asks for the basket, whole: what the shop leaves out is empty. Without a total, it `isOutdated`. */
export async function cartGetRequest(
  options: Parameters<typeof cartRequest>[2] = {},
): Promise<Basket> {
  const answer = await cartRequest({}, 'cartGet', { attempts: 2, ...options });
  if (answer?.error) return answer;
  const basket: Basket = JSON.parse(JSON.stringify(withoutNulls(answer ?? {})), readNumber);
  for (const order of basket.carts ?? []) {
    order.items ??= [];
    for (const item of order.items) item.quantity ??= 1;
  }
  const isEmpty = flattenCartItems(basket).length === 0;
  const isOutdated = !isEmpty && !Number.isFinite(basket.totals?.total);
  return { ...emptyCart, ...basket, isOutdated };
}
