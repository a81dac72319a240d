import type { CartState } from '../../state/cart';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../analytics/AnalyticsProvider';
import { ecommerceParseCheckoutData } from '../analytics/ecommerce';
import {
  FacebookAnalyticsEvent,
  FacebookEventParameter,
  logFacebookEvents,
} from '../analytics/logFacebookEvents';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { postShopData } from '../api/shopData';

export const trackPaymentAttempt = (status: 'not-valid' | 'error' | 'success') =>
  trackAnalyticsEvent(AnalyticsEvent.PAYMENT_ATTEMPT, { status });

export const trackAddPaymentInfo = (success: boolean) =>
  logFacebookEvents([FacebookAnalyticsEvent.ADD_PAYMENT_INFO], {
    [FacebookEventParameter.SUCCESS]: success,
  });

/** `analyticsData`: the products of each order, by its id, as JSON. */
export type CartWithAnalytics = Partial<CartState> & { analyticsData?: string };

/** The basket as the reports know it; an empty record when the shop doesn't say. */
export async function cartGetWithAnalytics(): Promise<CartWithAnalytics> {
  const body = { includeAnalytics: true, includeShipmentMethods: false };
  return (await postShopData<CartWithAnalytics>('cartGet', body).catch(() => null)) ?? {};
}

/** Step 1 begins the checkout; the card form is step 2. */
export async function trackCheckoutStep(step: number): Promise<void> {
  const { analyticsData } = await cartGetWithAnalytics();
  if (!analyticsData) return;
  try {
    const checkout = ecommerceParseCheckoutData(JSON.parse(analyticsData), step);
    const event = step === 1 ? AnalyticsEvent.BEGIN_CHECKOUT : AnalyticsEvent.CHECKOUT_PROGRESS;
    trackAnalyticsEvent(event, checkout, [AnalyticsProvider.FIREBASE]);
  } catch {}
}
