/*
 * Sends events to the social network with the parameters in the types it expects.
 * logFacebookEvents names the customer first, converts the parameters by the table parameterTypes,
 * takes the value to sum out of them and logs every given name with the same result. It sends
 * names as they come; a caller with one of our names passes it through toFacebookEventName first.
 */
import type { AnalyticsParams } from '../../platform/analytics/types';
import { social } from '../../platform/social';
import { currentUser } from '../login/currentUser';
import { AnalyticsEvent } from './AnalyticsEvent';

export const FacebookAnalyticsEvent = {
  APP_LAUNCHED: 'fb_mobile_activate_app',
  ADD_PAYMENT_INFO: 'fb_mobile_add_payment_info',
  FB_COVER_AND_QTY_SELECTED: 'fb_mobile_add_to_cart',
  FB_BEGIN_CHECKOUT: 'fb_mobile_initiated_checkout',
  FB_ECOMMERCE_PURCHASE: 'fb_mobile_purchase',
  FB_CONTENT_VIEW: 'fb_mobile_content_view',
  FB_APP_EXPERIENCE_FEEDBACK: 'fb_mobile_feedback',
} as const;

export const FacebookEventParameter = {
  LOG_TIME: '_logTime',
  VALUE_TO_SUM: '_valueToSum',
  CONTENT_ID: 'fb_content_id',
  CONTENT: 'fb_content',
  CONTENT_TYPE: 'fb_content_type',
  CURRENCY: 'fb_currency',
  DESCRIPTION: 'fb_description',
  LEVEL: 'fb_level',
  RATING_VALUE: 'fb_max_rating_value',
  NUM_ITEMS: 'fb_num_items',
  PAYMENT_INFO_AVALIABLE: 'fb_payment_info_available',
  REGISTRATION_METHOD: 'fb_registration_method',
  SEARCH_STRING: 'fb_search_string',
  SUCCESS: 'fb_success',
} as const;

/**
 * Cuts towards zero: '3.9' gives 3 and -3.9 gives -3. Text that is no number gives NaN.
 */
const toInteger = (value: unknown) => Math.trunc(Number(value));

/** The network drops a parameter of its own that comes in another type. */
const parameterTypes: Record<string, (value: unknown) => string | number | boolean> = {
  [FacebookEventParameter.LOG_TIME]: toInteger,
  [FacebookEventParameter.VALUE_TO_SUM]: Number,
  [FacebookEventParameter.CONTENT_ID]: String,
  [FacebookEventParameter.CONTENT]: String,
  [FacebookEventParameter.CONTENT_TYPE]: String,
  [FacebookEventParameter.CURRENCY]: String,
  [FacebookEventParameter.DESCRIPTION]: String,
  [FacebookEventParameter.LEVEL]: String,
  [FacebookEventParameter.RATING_VALUE]: toInteger,
  [FacebookEventParameter.NUM_ITEMS]: toInteger,
  [FacebookEventParameter.PAYMENT_INFO_AVALIABLE]: Boolean,
  [FacebookEventParameter.REGISTRATION_METHOD]: String,
  [FacebookEventParameter.SEARCH_STRING]: String,
  [FacebookEventParameter.SUCCESS]: Boolean,
};

/** An event that the network knows goes out under its name, every other under ours. */
export const toFacebookEventName = (name: string) =>
  name === AnalyticsEvent.APP_LAUNCHED ? FacebookAnalyticsEvent.APP_LAUNCHED : name;

export function logFacebookEvents(names: readonly string[], params: AnalyticsParams = {}) {
  social.setUserId(String(currentUser().customerId ?? -1));
  // Builds a new object, so the deletion below leaves the caller's parameters alone. null and
  // undefined pass unconverted, as String would make the text "null" of them. Keys that are not in
  // the table keep their value.
  const sent = Object.fromEntries(
    Object.entries(params).map(([key, value]) => [
      key,
      value == null ? value : (parameterTypes[key]?.(value) ?? value),
    ]),
  );
  // A missing value gives NaN, which becomes 0 here, so the network gets a number in any case.
  const valueToSum = Number(sent[FacebookEventParameter.VALUE_TO_SUM]) || 0;
  // The sum travels as an argument of its own, so it isn't sent twice; a 0 stays among the
  // parameters.
  if (valueToSum) delete sent[FacebookEventParameter.VALUE_TO_SUM];
  for (const name of names) social.logEvent(name, valueToSum, sent);
}
