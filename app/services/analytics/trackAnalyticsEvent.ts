import type { AnalyticsParams } from '../../platform/analytics/types';
import { AnalyticsProvider } from './AnalyticsProvider';
import { logFacebookEvents, toFacebookEventName } from './logFacebookEvents';
import { logFirebaseEvent } from './logFirebaseEvent';

/** Reports an event, one of `AnalyticsEvent` or a name of the caller's own, to both services. */
export function trackAnalyticsEvent(
  name: string,
  params: AnalyticsParams = {},
  providers: readonly AnalyticsProvider[] = [
    AnalyticsProvider.FIREBASE,
    AnalyticsProvider.FACEBOOK,
  ],
) {
  for (const provider of providers) {
    if (provider === AnalyticsProvider.FIREBASE) logFirebaseEvent(name, params);
    if (provider === AnalyticsProvider.FACEBOOK) {
      logFacebookEvents([toFacebookEventName(name)], params);
    }
  }
}
