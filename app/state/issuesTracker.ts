/*
 * Counts the design issues of the draft being edited, by page as displayed and for the design as a
 * whole. `setDraftId` comes first: it clears what belonged to another draft and switches tracking
 * on, and without it the issue reports are ignored. Each report is turned into a full set of
 * counters that replaces the earlier one for the same page or for the whole design. The photo
 * requirements share this state but are accepted at any time.
 */
import { createAction, type UnknownAction } from '@reduxjs/toolkit';
import type {
  DesignIssue,
  DesignIssueSummary,
  ImageResolutionRequirements,
} from '../design/structure/issues/DesignIssue';
import { DesignIssueType } from '../design/structure/issues/DesignIssueType';
import { mergeChanged } from './mergeChanged';

/** How often the customer met each kind. The kinds that are not here are not counted. */
export interface IssueCounters {
  emptyPhotoFrameIssues: number;
  badPhotoResolutionIssues: number;
  placeholderTextIssues: number;
  textFrameExceedsPrintSafetyIssues: number;
  textFrameOverlapsAnotherOneIssues: number;
}

/**
 * Being partial, it also decides what is counted: a type without an entry here is skipped by both
 * counting functions. A new counter needs an entry here, a field in `IssueCounters` and a zero in
 * `NO_ISSUES`.
 */
const COUNTER_OF: Partial<Record<DesignIssueType, keyof IssueCounters>> = {
  [DesignIssueType.EMPTY_PHOTO_FRAME]: 'emptyPhotoFrameIssues',
  [DesignIssueType.BAD_PHOTO_RESOLUTION]: 'badPhotoResolutionIssues',
  [DesignIssueType.PLACEHOLDER_TEXT]: 'placeholderTextIssues',
  [DesignIssueType.TEXT_FRAME_EXCEEDS_PRINT_SAFETY_AREA]: 'textFrameExceedsPrintSafetyIssues',
  [DesignIssueType.TEXT_FRAME_OVERLAPS_ANOTHER_ONE]: 'textFrameOverlapsAnotherOneIssues',
};

/**
 * Shared as the default state and as the base of every count, so it must be copied, never changed.
 */
export const NO_ISSUES: IssueCounters = {
  emptyPhotoFrameIssues: 0,
  badPhotoResolutionIssues: 0,
  placeholderTextIssues: 0,
  textFrameExceedsPrintSafetyIssues: 0,
  textFrameOverlapsAnotherOneIssues: 0,
};

/** Follows one draft at a time. `services/design/issueReportsWatcher.ts` reports what is new. */
export interface IssuesTrackerState {
  draftId?: string | null;
  /**
   * True exactly while `draftId` is a non-empty string; `setDraftId` sets the two together.
   */
  isTracking: boolean;
  /** By page, under the key that the sender gives it. */
  displayedIssues: Record<string, IssueCounters>;
  allIssues: IssueCounters;
  /** What the shop asks of photos on the product being edited. */
  lowDpiResolution: ImageResolutionRequirements;
}

export const defaultState: IssuesTrackerState = {
  draftId: undefined,
  isTracking: false,
  displayedIssues: {},
  allIssues: NO_ISSUES,
  lowDpiResolution: {},
};

export const actions = {
  setDraftId: 'issuesTracker/SET_DRAFT_ID',
  setDisplayedIssues: 'issuesTracker/SET_DISPLAYED_ISSUES',
  setAllIssues: 'issuesTracker/SET_ALL_ISSUES',
  setLowDpiResolution: 'issuesTracker/SET_LOW_DPI_RESOLUTION',
} as const;

export const setDraftId = createAction<string | null | undefined>(actions.setDraftId);
export const setDisplayedIssues = createAction<{
  /**
   * Ends up as an object key, so 3 and '3' mean the same page.
   */
  pageIndex: string | number;
  pageIssues: DesignIssue[];
}>(actions.setDisplayedIssues);
export const setAllIssues = createAction<{ allIssues: DesignIssueSummary[] }>(actions.setAllIssues);
export const setLowDpiResolution = createAction<ImageResolutionRequirements>(
  actions.setLowDpiResolution,
);

function countIssues(issues: DesignIssue[]) {
  // The copy keeps the increments below out of the shared `NO_ISSUES`. Two empty photo frames and
  // one placeholder text give 2 and 1, with the other counters at 0.
  const counters = { ...NO_ISSUES };
  for (const { type } of issues) {
    const counter = COUNTER_OF[type];
    if (counter) counters[counter]++;
  }
  return counters;
}

/**
 * The counts arrive already summed and are taken over, not added up: if a type came twice, the
 * last count would win. Types that are missing stay at 0.
 */
const countSummaries = (summaries: DesignIssueSummary[]): IssueCounters => ({
  ...NO_ISSUES,
  ...Object.fromEntries(
    summaries.flatMap(({ type, count }) => (COUNTER_OF[type] ? [[COUNTER_OF[type], count]] : [])),
  ),
});

export function issuesTrackerReducer(
  state = defaultState,
  action: UnknownAction,
): IssuesTrackerState {
  if (setDraftId.match(action)) {
    const draftId = action.payload;
    // Undefined, null and an empty string all count as having no draft, so going from one to
    // another changes nothing.
    const isSame = draftId ? draftId === state.draftId : !state.draftId;
    // Another draft starts from the defaults, and that drops `lowDpiResolution` too. Requirements
    // for the new draft have to be sent after its id.
    return isSame ? state : { ...defaultState, draftId, isTracking: !!draftId };
  }
  // Stands before the tracking check so that the requirements are stored even when there is no
  // draft.
  if (setLowDpiResolution.match(action)) {
    return mergeChanged(state, { lowDpiResolution: action.payload });
  }
  // From here on, reports that arrive without a draft are dropped, such as a late one after the
  // editor has closed.
  if (!state.isTracking) return state;
  if (setDisplayedIssues.match(action)) {
    const { pageIndex, pageIssues } = action.payload;
    // Replaces the counters of this page and leaves the other pages alone. A page whose issues are
    // gone stays in the record with zeros.
    const displayedIssues = { ...state.displayedIssues, [pageIndex]: countIssues(pageIssues) };
    return mergeChanged(state, { displayedIssues });
  }
  if (setAllIssues.match(action)) {
    return mergeChanged(state, { allIssues: countSummaries(action.payload.allIssues) });
  }
  return state;
}

export const lowDpiResolutionSelector = (state: { issuesTracker: IssuesTrackerState }) =>
  state.issuesTracker.lowDpiResolution;
