/*
 * Compares the issue counters before and after an action and sends an analytics event for what was
 * added. The reducer does the counting; nothing is remembered here, so an action that leaves the
 * counters alone reports nothing. Displayed issues are compared page by page, created ones for the
 * whole design. Redux Toolkit gives out the original state only while the effect runs
 * synchronously, so it must be read before any await.
 */
import {
  type IssueCounters,
  NO_ISSUES,
  setAllIssues,
  setDisplayedIssues,
  setDraftId,
} from '../../state/issuesTracker';
import type { StartAppListening } from '../../state/listeners';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';

/**
 * A counter added to `IssueCounters` doesn't compile until both tables name an event for it.
 */
type Events = Record<keyof IssueCounters, string>;

const CREATED: Events = {
  emptyPhotoFrameIssues: AnalyticsEvent.ISSUE_CREATED_EMPTY_PHOTO_FRAME,
  badPhotoResolutionIssues: AnalyticsEvent.ISSUE_CREATED_BAD_PHOTO_RESOLUTION,
  placeholderTextIssues: AnalyticsEvent.ISSUE_CREATED_PLACEHOLDER,
  textFrameExceedsPrintSafetyIssues:
    AnalyticsEvent.ISSUE_CREATED_TEXT_FRAME_EXCEEDS_PRINT_SAFETY_AREA,
  textFrameOverlapsAnotherOneIssues: AnalyticsEvent.ISSUE_CREATED_TEXT_FRAME_OVERLAPS_ANOTHER_ONE,
};
const DISPLAYED: Events = {
  emptyPhotoFrameIssues: AnalyticsEvent.ISSUE_DISPLAYED_EMPTY_PHOTO_FRAME,
  badPhotoResolutionIssues: AnalyticsEvent.ISSUE_DISPLAYED_BAD_PHOTO_RESOLUTION,
  placeholderTextIssues: AnalyticsEvent.ISSUE_DISPLAYED_PLACEHOLDER,
  textFrameExceedsPrintSafetyIssues:
    AnalyticsEvent.ISSUE_DISPLAYED_TEXT_FRAME_EXCEEDS_PRINT_SAFETY_AREA,
  textFrameOverlapsAnotherOneIssues: AnalyticsEvent.ISSUE_DISPLAYED_TEXT_FRAME_OVERLAPS_ANOTHER_ONE,
};

/** One event for each issue more than before. */
function reportIncrease(events: Events, before = NO_ISSUES, after = NO_ISSUES) {
  for (const counter of Object.keys(events) as (keyof IssueCounters)[]) {
    // From 1 to 3 the loop runs twice; from 2 to 1 not at all, so solved issues are silent.
    for (let count = before[counter]; count < after[counter]; count++) {
      trackAnalyticsEvent(events[counter], {}, [AnalyticsProvider.FIREBASE]);
    }
  }
}

/** Reports how often customers meet what is wrong with their designs. */
export function issueReportsWatcher(startListening: StartAppListening) {
  startListening({
    actionCreator: setDraftId,
    effect: (_action, api) => {
      const before = api.getOriginalState().issuesTracker;
      const after = api.getState().issuesTracker;
      // The same object means that the reducer changed nothing, as when the same draft is set
      // again.
      if (before === after) return;
      // From one draft to another both events go out, the stop first. A missing id on either side
      // leaves out its event.
      if (before.draftId) trackAnalyticsEvent(AnalyticsEvent.STOP_TRACKING_ISSUES);
      if (after.draftId) trackAnalyticsEvent(AnalyticsEvent.START_TRACKING_ISSUES);
    },
  });
  startListening({
    actionCreator: setDisplayedIssues,
    effect: ({ payload: { pageIndex } }, api) => {
      // A page not shown before has no entry, and `reportIncrease` then starts from `NO_ISSUES`.
      const before = api.getOriginalState().issuesTracker.displayedIssues[pageIndex];
      const after = api.getState().issuesTracker.displayedIssues[pageIndex];
      reportIncrease(DISPLAYED, before, after);
    },
  });
  startListening({
    actionCreator: setAllIssues,
    effect: (_action, api) => {
      const before = api.getOriginalState().issuesTracker.allIssues;
      reportIncrease(CREATED, before, api.getState().issuesTracker.allIssues);
    },
  });
}
