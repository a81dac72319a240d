import { delay } from '../../helpers/delay';
import { http } from '../../platform/http';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { checkState, confirmConnection } from '../connectivity/networkDetector';
import { watchShop } from '../connectivity/watchShop';
import { untilCustomerLeaves } from '../login/currentUser';
import { letLogoutGoFirst } from '../login/loginTurn';
import { refusedLogin } from '../login/refusedLogin';
import type { ApiAnswer, ApiParams } from './ApiAnswer';
import { isCustomersOwn } from './belongsToEndpoint';
import { checkResponse } from './checkResponse';
import { clientInfo } from './clientInfo';
import { endpoints } from './endpoints';
import { getFullUrl } from './getFullUrl';
import { reportApiError } from './reportApiError';
import { requestOptions, setRequestHeaders } from './requestOptions';

const RETRY_AFTER = 1000;

const encodeFields = (fields: Exclude<ApiParams, string>) =>
  Object.entries(fields)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`)
    .join('&');

function withQuery(url: string, params: ApiParams, extraQuery?: string) {
  const query =
    typeof params === 'string'
      ? params
      : [encodeFields(params), extraQuery].filter(Boolean).join('&');
  return query ? `${url}${url.includes('?') ? '&' : '?'}${query}` : url;
}

/** Designs are megabytes long: what the app tells about itself is put in front, and nothing read. */
async function jsonBody(text: string) {
  const info = `{"clientInfo":${JSON.stringify(await clientInfo())}`;
  const fields = text.trim();
  // Callers without parameters send an empty text.
  if (!fields.startsWith('{') || /^\{\s*\}$/.test(fields)) return `${info}}`;
  return `${info},${fields.slice(1)}`;
}

const valueAt = (answer: unknown, path: string) =>
  path
    .split('.')
    .reduce<unknown>((value, key) => (value as Record<string, unknown> | null)?.[key], answer);

/** The shop's error record. A status or a plain text makes one, too, where it can't pass for an answer. */
function findError({ error, errorMessage, httpStatus = 0 }: ApiAnswer, checkStatus: boolean) {
  if (typeof error === 'object' && (error?.code || error?.message)) return error;
  const message = typeof error === 'string' ? error : errorMessage;
  const isRefused = httpStatus >= 500 || (checkStatus && Boolean(httpStatus || message));
  return isRefused ? { ...(httpStatus && { code: `HTTP_${httpStatus}` }), message } : undefined;
}

interface RequestSettings {
  method?: string;
  /** The part of the answer to resolve with: a path such as "data.events", or "allData". */
  resultKey?: string;
  /** Renews a login that the shop no longer takes. */
  checkAuth?: boolean;
  maxAttempts?: number;
  /** Joins the query of a GET as it stands. */
  extraQuery?: string;
  withHeaders?: boolean;
  /** Fails on HTTP status 4xx and on a plain error text, too. Status 5xx and error records always fail. */
  checkStatus?: boolean;
  /** Without an answer after so many milliseconds there is none. */
  timeout?: number;
  signal?: AbortSignal;
}

/**
 * Every call of the shop's API. Resolves with one part of the answer and fails with the shop's error.
 *
 * Parameters as text are a JSON body for a POST, which then also tells about this device, and a
 * ready query for a GET; as a record they are form fields or query fields.
 */
export async function apiRequest<T = unknown>(
  url: string,
  params: ApiParams = {},
  {
    method = 'GET',
    resultKey = 'payload',
    checkAuth = true,
    maxAttempts = 2,
    extraQuery,
    withHeaders = true,
    checkStatus = false,
    timeout,
    signal,
  }: RequestSettings = {},
): Promise<T> {
  const options = requestOptions(method);
  if (timeout) options.timeout = timeout;
  let fullUrl = url;
  if (method !== 'POST') {
    fullUrl = withQuery(url, params, extraQuery);
  } else if (typeof params === 'string') {
    options.body = await jsonBody(params);
  } else {
    options.headers['Content-Type'] = 'application/x-www-form-urlencoded';
    options.body = encodeFields(params);
  }

  // Neither a late answer nor another attempt may reach the next customer.
  const isOwn = isCustomersOwn(url);
  const checkCustomer = isOwn ? untilCustomerLeaves() : () => {};

  async function send() {
    if (isOwn) refusedLogin.check();
    await letLogoutGoFirst();
    if (!withHeaders) {
      const { signal: end } = options;
      return checkResponse(await http.request(fullUrl, { signal: end }), checkAuth, fullUrl);
    }
    await setRequestHeaders(options, fullUrl);
    checkCustomer();
    const response = await http.request(fullUrl, options);
    const answer = await checkResponse(response, checkAuth, fullUrl, options, checkCustomer);
    checkCustomer();
    return answer;
  }

  for (let attempt = 1; ; attempt++) {
    const startedAt = Date.now();
    const watch = watchShop(signal);
    options.signal = watch.signal;
    let answer: ApiAnswer;
    try {
      answer = await send();
    } catch (failure) {
      if (signal?.aborted || (isOwn && refusedLogin.isNow())) throw failure;
      checkCustomer();
      if (watch.isSilent()) throw new TypeError('Network request failed', { cause: failure });
      const isOnline = await new Promise<boolean>((resolve) => checkState(resolve));
      if (!isOnline || attempt >= maxAttempts) throw failure;
      await delay(RETRY_AFTER * attempt);
      continue;
    } finally {
      watch.stop();
    }
    confirmConnection();
    if (fullUrl === getFullUrl(endpoints.searchV3)) {
      trackAnalyticsEvent(
        AnalyticsEvent.SEARCH_RESULT_PAGE,
        { search_time: Date.now() - startedAt },
        [AnalyticsProvider.FIREBASE],
      );
    }
    const error = findError(answer, checkStatus);
    if (!error) return (resultKey === 'allData' ? answer : valueAt(answer, resultKey)) as T;
    if (attempt >= maxAttempts) {
      reportApiError({ url, error, requestId: answer.requestId, startedAt, params });
      throw error;
    }
    await delay(RETRY_AFTER * attempt);
  }
}
