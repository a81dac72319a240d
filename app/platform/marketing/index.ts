import { settings } from '../../settings';
import { eventSender } from '../eventSender';
import type { MarketingParams } from './types';

export type * from './types';

const send = eventSender(settings.marketingUrl);
let customer: { retailer_customer_id?: string } = {};

const report = (name: string, params: MarketingParams, canBatch: boolean) =>
  send({ name, params, ...customer }, canBatch);

/** Sends events at once, or with `canBatch` perhaps together with later ones. */
export const marketing = {
  setUserInfo(info: typeof customer) {
    customer = { ...info };
  },
  identify: (params: MarketingParams, canBatch: boolean) => report('identify', params, canBatch),
  trackEvent: report,
  trackScreenView: (screenName: string, canBatch: boolean) =>
    report('screen_view', { screen_name: screenName }, canBatch),
  trackProductView: (params: MarketingParams, canBatch: boolean) =>
    report('product_view', params, canBatch),
  trackAddToCart: (params: MarketingParams, canBatch: boolean) =>
    report('add_to_cart', params, canBatch),
};
