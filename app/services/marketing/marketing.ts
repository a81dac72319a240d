import { marketing } from '../../platform/marketing';
import type { MarketingParams } from '../../platform/marketing/types';
import type { Customer } from '../../state/user';

// With `canBatch` the service may send a call later, together with others.

export const setUserInfo = (info: { retailer_customer_id?: string }) => marketing.setUserInfo(info);

export const identify = (params: MarketingParams, canBatch = true) =>
  marketing.identify(params, canBatch);

export const trackEvent = (name: string, params: MarketingParams, canBatch = true) =>
  marketing.trackEvent(name, params, canBatch);

export const trackScreenView = (screenName: string, canBatch = true) =>
  marketing.trackScreenView(screenName, canBatch);

export const trackProductView = (params: MarketingParams, canBatch = true) =>
  marketing.trackProductView(params, canBatch);

export const trackAddToCart = (params: MarketingParams, canBatch = true) =>
  marketing.trackAddToCart(params, canBatch);

export function identifyMarketingCustomer({ customerId }: Partial<Customer>) {
  setUserInfo({ retailer_customer_id: customerId ? String(customerId) : undefined });
  identify({}, false);
}
