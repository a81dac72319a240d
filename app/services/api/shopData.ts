import type { ApiParams } from './ApiAnswer';
import { apiRequest } from './apiRequest';
import { type EndpointKey, endpoints } from './endpoints';
import { getFullUrl } from './getFullUrl';

/** The `data` with which the shop answers a GET. */
export const getShopData = <T>(
  endpoint: EndpointKey,
  query: ApiParams = {},
  maxAttempts?: number,
) => apiRequest<T>(getFullUrl(endpoints[endpoint]), query, { resultKey: 'data', maxAttempts });

/**
 * The `data` with which the shop answers a POST with a JSON body: a record, or its text. Where an answer
 * without `data` would pass for a good one, `checkStatus` tells them apart.
 */
export const postShopData = <T>(
  endpoint: EndpointKey,
  body: object | string,
  maxAttempts?: number,
  signal?: AbortSignal,
  checkStatus?: boolean,
) =>
  apiRequest<T>(
    getFullUrl(endpoints[endpoint]),
    typeof body === 'string' ? body : JSON.stringify(body),
    { method: 'POST', resultKey: 'data', maxAttempts, signal, checkStatus },
  );
