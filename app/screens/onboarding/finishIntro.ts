import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { update } from '../../state/global';
import type { AppThunk } from '../../state/types';

type Step =
  | { button: 'next' | 'back' | 'skip' | 'start_now' | 'sign_in' }
  | { view: number }
  | { screen: number };

export const trackIntro = (step: Step) =>
  trackAnalyticsEvent(AnalyticsEvent.ONBOARDING_INTRO, step, [AnalyticsProvider.FIREBASE]);

/** The shop opens in the intro's place. */
export const finishIntro = (): AppThunk => (dispatch) => {
  dispatch(update({ name: 'seenIntro', value: true }));
  trackAnalyticsEvent(AnalyticsEvent.ONBOARDING_FINISHED);
};
