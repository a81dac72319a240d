/*
 * Runs the watcher in a small store that holds just the issues tracker, and compares the names of
 * the analytics events that each action sets off. The state carries over from step to step, so the
 * order of the expectations matters.
 */
import { configureStore, createListenerMiddleware } from '@reduxjs/toolkit';
import { DesignIssueType } from '../../design/structure/issues/DesignIssueType';
import {
  issuesTrackerReducer,
  setAllIssues,
  setDisplayedIssues,
  setDraftId,
  setLowDpiResolution,
} from '../../state/issuesTracker';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { issueReportsWatcher } from './issueReportsWatcher';

jest.mock('../analytics/trackAnalyticsEvent', () => ({ trackAnalyticsEvent: jest.fn() }));

test('each issue is reported once, when it is new', () => {
  const listeners = createListenerMiddleware();
  const store = configureStore({
    reducer: { issuesTracker: issuesTrackerReducer },
    // Ahead of the default middleware, as Redux Toolkit advises for listeners.
    middleware: (defaults) => defaults().prepend(listeners.middleware),
  });
  issueReportsWatcher(listeners.startListening as never);
  const { EMPTY_PHOTO_FRAME, PLACEHOLDER_TEXT, UPLOAD_FAILED } = DesignIssueType;
  const show = (...types: DesignIssueType[]) =>
    setDisplayedIssues({ pageIndex: 'p', pageIssues: types.map((type) => ({ type })) as never });
  const summary = (type: DesignIssueType, count: number) =>
    setAllIssues({ allIssues: [{ type, count, firstPageIndex: 0 }] });
  // Forgets earlier calls first, so the answer covers this action alone. The effects don't wait
  // for anything, so their calls are recorded when the dispatch returns.
  const reported = (action: Parameters<typeof store.dispatch>[0]) => {
    jest.mocked(trackAnalyticsEvent).mockClear();
    store.dispatch(action);
    return jest.mocked(trackAnalyticsEvent).mock.calls.map(([name]) => name);
  };

  const emptyFrame = 'issue_displayed_empty_photo_frame';
  // Without a draft nothing is counted yet.
  expect(reported(show(EMPTY_PHOTO_FRAME))).toEqual([]);
  expect(reported(setDraftId('a'))).toEqual(['start_tracking_issues']);
  // Two empty frames give two events and the placeholder one; a failed upload has no event.
  const both = show(EMPTY_PHOTO_FRAME, PLACEHOLDER_TEXT, EMPTY_PHOTO_FRAME, UPLOAD_FAILED);
  expect(reported(both)).toEqual([emptyFrame, emptyFrame, 'issue_displayed_placeholder']);
  expect(reported(both)).toEqual([]);
  expect(reported(show(EMPTY_PHOTO_FRAME))).toEqual([]);
  // The count had fallen to 1, so the second empty frame is new again.
  expect(reported(show(EMPTY_PHOTO_FRAME, EMPTY_PHOTO_FRAME))).toEqual([emptyFrame]);
  expect(reported(summary(EMPTY_PHOTO_FRAME, 1))).toHaveLength(1);
  expect(reported(summary(EMPTY_PHOTO_FRAME, 3))).toHaveLength(2);
  expect(reported(setDraftId('a'))).toEqual([]);

  // Gives the change of draft something to clear.
  store.dispatch(setLowDpiResolution({ dpi: { min: 150 } }));
  expect(reported(setDraftId('b'))).toEqual(['stop_tracking_issues', 'start_tracking_issues']);
  expect(store.getState().issuesTracker).toMatchObject({
    displayedIssues: {},
    lowDpiResolution: {},
  });
  expect(reported(setDraftId(null))).toEqual(['stop_tracking_issues']);
  expect(reported(setDraftId(undefined))).toEqual([]);
});
