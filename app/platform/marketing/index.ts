import { settings } from '../../settings';
import { eventSender } from '../eventSender';
import type { Marketing } from './types';

export type * from './types';

const send = eventSender(settings.marketingUrl);
let customer: { retailer_customer_id?: string } = {};

const report = (name: string, params: object, canBatch: boolean) =>
  send({ name, params, ...customer }, canBatch);

export const marketing = {
  setUserInfo(info) {
    customer = { ...info };
  },
  identify: (params, canBatch) => report('identify', params, canBatch),
  trackEvent: report,
  trackScreenView: (screenName, canBatch) =>
    report('screen_view', { screen_name: screenName }, canBatch),
  trackProductView: (params, canBatch) => report('product_view', params, canBatch),
  trackAddToCart: (params, canBatch) => report('add_to_cart', params, canBatch),
} satisfies Marketing;
