/*
 * Sends two analytics reports about a book order and changes no state. One passes on a photo count
 * as it is given. The other reads cart and product type from the state handed to it and tells two
 * services of one choice: cover and quantity go to the first, the discounted price to the second.
 */
import { PhotobookProductTypeId } from '../../../products/photobookFormats';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { AnalyticsProperty } from '../../../services/analytics/AnalyticsProperty';
import {
  FacebookAnalyticsEvent,
  FacebookEventParameter,
  logFacebookEvents,
} from '../../../services/analytics/logFacebookEvents';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { productTypeIdSelector } from '../../../state/designStructureSelectors';
import type { RootState } from '../../../state/types';

export const trackOrderBook = (photosCount: number) =>
  trackAnalyticsEvent(AnalyticsEvent.ORDER_BOOK, { [AnalyticsProperty.IMAGES_COUNT]: photosCount });

export function trackCoverAndQuantitySelected(state: RootState, quantity: number) {
  const { totals, currency } = state.cart;
  const isHardcover = productTypeIdSelector(state) === PhotobookProductTypeId.HARDCOVER;
  // Totals that are missing count as 0, so the sum is never NaN for want of them.
  const value = (totals?.productInitial ?? 0) - (totals?.productDiscount ?? 0);
  trackAnalyticsEvent(AnalyticsEvent.COVER_AND_QTY_SELECTED, {
    [AnalyticsProperty.COVER]: isHardcover ? 'hard' : 'soft',
    [AnalyticsProperty.QUANTITY]: quantity,
  });
  // Rounded to two decimals, as a subtraction leaves residue: 0.3 - 0.1 gives 0.19999999999999998
  // and is sent as 0.2.
  logFacebookEvents([FacebookAnalyticsEvent.FB_COVER_AND_QTY_SELECTED], {
    [FacebookEventParameter.VALUE_TO_SUM]: Math.round(value * 100) / 100,
    [FacebookEventParameter.CONTENT_TYPE]: 'product',
    [FacebookEventParameter.CURRENCY]: currency,
  });
}
