import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { AnalyticsProperty } from '../../../services/analytics/AnalyticsProperty';
import { AnalyticsProvider } from '../../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';

/** A button on the way out of the membership. The steps: account, details, reasons, done. */
export const reportCancelPlus = (step: 1 | 2 | 3 | 4, button: string) =>
  trackAnalyticsEvent(
    AnalyticsEvent.CANCEL_PLUS,
    {
      [AnalyticsProperty.BUTTON]: button,
      [AnalyticsProperty.SCREEN]: step,
      [AnalyticsProperty.VIEW]: step,
    },
    [AnalyticsProvider.FIREBASE],
  );
