import type { AnalyticsParams } from '../../platform/analytics/types';
import { logFacebookEvents, toFacebookEventName } from './logFacebookEvents';
import { logFirebaseEvent } from './logFirebaseEvent';

export enum AnalyticsProvider {
  FIREBASE = 0,
  FACEBOOK = 1,
}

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
