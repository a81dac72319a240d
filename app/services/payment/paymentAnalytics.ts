/*
 * Sends the analytics events on the way to a payment, and loads the basket together with the raw
 * text that such events are built from. `trackCheckoutStep` loads it afresh on each call;
 * `payOnce` uses the same loader and keeps the text with the payment for the later report.
 */
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../analytics/AnalyticsProvider';
import { ecommerceParseCheckoutData } from '../analytics/ecommerce';
import {
  FacebookAnalyticsEvent,
  FacebookEventParameter,
  logFacebookEvents,
} from '../analytics/logFacebookEvents';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { cartGetRequest } from '../cart/cartRequest';

export const trackPaymentAttempt = (status: 'not-valid' | 'error' | 'success') =>
  trackAnalyticsEvent(AnalyticsEvent.PAYMENT_ATTEMPT, { status });

export const trackAddPaymentInfo = (success: boolean) =>
  logFacebookEvents([FacebookAnalyticsEvent.ADD_PAYMENT_INFO], {
    [FacebookEventParameter.SUCCESS]: success,
  });

/** Loads the basket with the data that analytics events need. */
export const cartGetWithAnalytics = () => cartGetRequest({ includeAnalytics: true });

/** Step 1 begins the checkout; the card form is step 2. */
export async function trackCheckoutStep(step: number): Promise<void> {
  const { analyticsData } = await cartGetWithAnalytics();
  if (!analyticsData) return;
  // The text may not be valid JSON. Then the step goes unreported and the caller hears nothing,
  // whereas a rejected request above still reaches the caller.
  try {
    const checkout = ecommerceParseCheckoutData(JSON.parse(analyticsData), step);
    const event = step === 1 ? AnalyticsEvent.BEGIN_CHECKOUT : AnalyticsEvent.CHECKOUT_PROGRESS;
    trackAnalyticsEvent(event, checkout, [AnalyticsProvider.FIREBASE]);
  } catch {}
}
