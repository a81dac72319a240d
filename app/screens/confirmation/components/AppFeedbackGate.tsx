/*
 * Decides whether the feedback questions are put on this visit, and turns their answers into
 * analytics events and stored state. AppFeedbackPrompt does the asking; its second callback can
 * only follow a yes to the first question. A no to the first question disables the flow, as does a
 * yes to the second, while a no to the second only notes the time if none is stored yet.
 */
import { useState } from 'react';
import { DAY } from '../../../helpers/timeUnits';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import {
  FacebookAnalyticsEvent,
  FacebookEventParameter,
  logFacebookEvents,
} from '../../../services/analytics/logFacebookEvents';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import {
  type AppExperienceFeedbackFlowState,
  disable,
  updateLastShownAt,
} from '../../../state/appExperienceFeedbackFlow';
import { useStore } from '../../../state/hooks';
import { AppFeedbackPrompt, type Feedback } from './AppFeedbackPrompt';

const POSTPONED_FOR = 7 * DAY;

/**
 * Without a lastShownAt the questions are due at once; with one, from exactly seven days after it,
 * since the comparison includes equality.
 */
const isDue = ({ isEnabled, lastShownAt }: AppExperienceFeedbackFlowState) =>
  isEnabled && (!lastShownAt || Date.now() - lastShownAt >= POSTPONED_FOR);

function trackAppExperienceFeedback(value: Feedback) {
  trackAnalyticsEvent(AnalyticsEvent.APP_EXPERIENCE_FEEDBACK, { value });
  logFacebookEvents([FacebookAnalyticsEvent.FB_APP_EXPERIENCE_FEEDBACK], {
    [FacebookEventParameter.VALUE_TO_SUM]: value,
  });
}

const trackPositiveExperienceFeedback = (value: Feedback) =>
  trackAnalyticsEvent(AnalyticsEvent.FEEDBACK_POSITIVE_EXPERIENCE, { value });

/** Asks at most until there is an answer; whoever puts it off is asked once more, a week later. */
export function AppFeedbackGate() {
  const { dispatch, getState } = useStore();
  // The answers change it, and must not end the questions.
  const [isAsked] = useState(() => isDue(getState().appExperienceFeedbackFlow));
  if (!isAsked) return null;
  return (
    <AppFeedbackPrompt
      onFirstDialogDismiss={(value) => {
        trackAppExperienceFeedback(value);
        if (value === 0) dispatch(disable());
      }}
      onPositiveFeedbackDialogDismiss={(value) => {
        trackPositiveExperienceFeedback(value);
        // Read at the press and not at the render, so the choice rests on the current state: the
        // first no here stores a time, a later no finds it and disables.
        const { lastShownAt } = getState().appExperienceFeedbackFlow;
        dispatch(value === 1 || lastShownAt ? disable() : updateLastShownAt());
      }}
    />
  );
}
