/*
 * Sends analytics events when a customer ignores or fixes the listed issues. It walks a fixed
 * table of types and, for each row that matches at least one summary, sends the event for that
 * choice with the number of matches. Summaries of types that aren't in the table send nothing.
 */
import type { DesignIssueSummary } from '../../design/structure/issues/DesignIssue';
import { DesignIssueType } from '../../design/structure/issues/DesignIssueType';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProperty } from '../../services/analytics/AnalyticsProperty';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';

/**
 * A list of pairs rather than a record, because one type may stand in it twice: a bad photo
 * resolution sends two events, in the order of the rows.
 */
const EVENTS: [type: DesignIssueType, events: { ignore: string; fix: string }][] = [
  [
    DesignIssueType.BAD_PHOTO_RESOLUTION,
    { ignore: AnalyticsEvent.LOW_RESOLUTION_IGNORE, fix: AnalyticsEvent.LOW_RESOLUTION_FIX },
  ],
  [
    DesignIssueType.BAD_PHOTO_RESOLUTION,
    {
      ignore: AnalyticsEvent.IGNORE_ISSUE_BAD_PHOTO_RESOLUTION,
      fix: AnalyticsEvent.FIX_ISSUE_BAD_PHOTO_RESOLUTION,
    },
  ],
  [
    DesignIssueType.EMPTY_PHOTO_FRAME,
    {
      ignore: AnalyticsEvent.IGNORE_ISSUE_EMPTY_PHOTO_FRAME,
      fix: AnalyticsEvent.FIX_ISSUE_EMPTY_PHOTO_FRAME,
    },
  ],
  [
    DesignIssueType.PLACEHOLDER_TEXT,
    {
      ignore: AnalyticsEvent.IGNORE_ISSUE_PLACEHOLDER,
      fix: AnalyticsEvent.FIX_ISSUE_PLACEHOLDER,
    },
  ],
  [
    DesignIssueType.TEXT_FRAME_EXCEEDS_PRINT_SAFETY_AREA,
    {
      ignore: AnalyticsEvent.IGNORE_ISSUE_TEXT_FRAME_EXCEEDS_PRINT_SAFETY_AREA,
      fix: AnalyticsEvent.FIX_ISSUE_TEXT_FRAME_EXCEEDS_PRINT_SAFETY_AREA,
    },
  ],
  [
    DesignIssueType.TEXT_FRAME_OVERLAPS_ANOTHER_ONE,
    {
      ignore: AnalyticsEvent.IGNORE_ISSUE_TEXT_FRAME_OVERLAPS_ANOTHER_ONE,
      fix: AnalyticsEvent.FIX_ISSUE_TEXT_FRAME_OVERLAPS_ANOTHER_ONE,
    },
  ],
];

/** What customers do about the issues that they are told of. */
export function reportIssueChoice(choice: 'ignore' | 'fix', issues: DesignIssueSummary[]) {
  for (const [wanted, events] of EVENTS) {
    // Counts summaries, not the occurrences inside them: two summaries with counts of 3 and 2 give
    // 2. At 0 no event is sent.
    const count = issues.filter(({ type }) => type === wanted).length;
    if (count > 0) trackAnalyticsEvent(events[choice], { [AnalyticsProperty.COUNT]: count });
  }
}
