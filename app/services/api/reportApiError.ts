import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import type { ApiError, ApiParams } from './ApiAnswer';
import { AUTH_ENDPOINT_KEYS, belongsToEndpoint } from './belongsToEndpoint';
import type { EndpointKey } from './endpoints';

/** What these are given names people, their addresses, cards or tokens. */
const PRIVATE_ENDPOINT_KEYS = [
  ...AUTH_ENDPOINT_KEYS,
  'paymentCreditCardAdd',
  'paymentCreditCardRemove',
  'paymentCreditCardList',
  'paymentCreditCardChargeStoredCard',
  'paymentCreditCardCharge',
  'createPaymentSession',
  'shipmentAddressAdd',
  'shipmentAddressUpdate',
  'cartAddressUpdate',
  'calendarEventsUpdateList',
  'getDeepLink',
] as const satisfies EndpointKey[];

interface FailedRequest {
  url: string;
  error: ApiError;
  requestId?: string;
  startedAt: number;
  params?: ApiParams;
}

/** Reports a refused request to analytics, without anything that tells who the customer is. */
export function reportApiError({ url, error, requestId, startedAt, params }: FailedRequest) {
  const { host, pathname } = new URL(url);
  trackAnalyticsEvent(AnalyticsEvent.API_ERROR, {
    error: {
      ...error,
      details: JSON.stringify(error.details),
      trace: JSON.stringify(error.trace),
    },
    time: Date.now() - startedAt,
    requestId,
    ...(params !== undefined && { dataParams: reportableParams(url, params) }),
    domain: host,
    url: pathname,
  });
}

const reportableParams = (url: string, params: ApiParams) =>
  JSON.stringify(params).length < 300 && !belongsToEndpoint(url, PRIVATE_ENDPOINT_KEYS)
    ? params
    : {};
