import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { BasketAccountPlusMode } from '../../state/BasketAccountPlusMode';

/** Somebody in the basket or the review wants to know more of the membership. */
export function trackLearnMore(mode?: BasketAccountPlusMode) {
  trackAnalyticsEvent(AnalyticsEvent.PLUS_BASKET_LEARN_MORE);
  if (mode === BasketAccountPlusMode.basket) {
    trackAnalyticsEvent(AnalyticsEvent.PLUS_BASKET_GET_FREE_DELIVERY);
  } else if (mode === BasketAccountPlusMode.review) {
    trackAnalyticsEvent(AnalyticsEvent.PLUS_CHECKOUT_PLUS_LEARN_MORE);
  }
}
