/*
 * Checks the issue list, the reporting of a choice and the tracker against a real store from
 * openShopWith. The modal tests pass hand-made summaries and look for the English texts on the
 * screen. The tracker test renders the same component again with other pages and compares what the
 * store has collected.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import type { DesignIssueSummary } from '../../design/structure/issues/DesignIssue';
import { DesignIssueType as Type } from '../../design/structure/issues/DesignIssueType';
import { makeBook } from '../../design/structure/testing/makeBook';
import * as analytics from '../../services/analytics/trackAnalyticsEvent';
import { openShopWith } from '../../services/testing/openShopWith';
import * as designStructure from '../../state/designStructure';
import { DesignIssuesModal } from './DesignIssuesModal';
import { DesignIssueTracker } from './DesignIssueTracker';

// Gives trackAnalyticsEvent its real implementation back, so that the spy of one test doesn't
// reach the next.
afterEach(() => jest.restoreAllMocks());

/**
 * The first page is derived from the count, so that summaries with different counts point to
 * different pages: counts 1, 2 and 3 give pages 3, 2 and 1.
 */
const issue = (type: Type, count = 1, more = {}): DesignIssueSummary => ({
  type,
  count,
  firstPageIndex: 4 - count,
  ...more,
});

// Each row holds the end of the test's name, the summaries and the texts that must be on the
// screen.
test.each<[string, DesignIssueSummary[], string[]]>([
  ['counts', [issue(Type.PLACEHOLDER_TEXT, 3)], ['3 issues found', 'Sample text not changed (3)']],
  ['one', [issue(Type.UPLOAD_FAILED)], ['1 issue found', 'Failed photo upload']],
  [
    'words that say the number',
    [issue(Type.EMPTY_PHOTO_FRAME, 2)],
    ['Image frame is empty - 2. Please return to the editor to add photos.'],
  ],
  [
    'missing pages',
    [issue(Type.FOUR_PAGES_MULTIPLE, 1, { photobookEmptyPages: 1, photbookPagesCount: 31 })],
    [
      'Books are printed in sets of 4 pages. Your book now has 31 pages. You can add 1 more page with photos free of charge.',
    ],
  ],
])('the list tells %s', (_name, issues, texts) => {
  const { store } = openShopWith({});
  render(
    <Provider store={store}>
      <DesignIssuesModal visible designIssues={issues} onRequestClose={() => {}} />
    </Provider>,
  );
  // getByText throws unless exactly one element matches, so a text that shows twice fails here,
  // too.
  for (const text of texts) expect(screen.getByText(text)).toBeTruthy();
});

test('a choice is reported by kinds, and leads to the first issue of the list', () => {
  const report = jest.spyOn(analytics, 'trackAnalyticsEvent').mockImplementation(() => {});
  const { store } = openShopWith({});
  const onFix = jest.fn();
  // The first summary starts on page 3, the second on 1 and the third on 2. A modal that picked
  // the lowest page instead of the first entry would hand over 1.
  const issues = [
    issue(Type.LAYOUT_NOT_COMPATIBLE),
    issue(Type.EMPTY_PHOTO_FRAME, 3),
    issue(Type.EMPTY_PHOTO_FRAME, 2),
  ];
  render(
    <Provider store={store}>
      <DesignIssuesModal
        visible
        designIssues={issues}
        onRequestClose={() => {}}
        onFixButtonPress={onFix}
      />
    </Provider>,
  );
  fireEvent.click(screen.getByText('Fix'));
  expect(onFix).toHaveBeenCalledWith(3);
  // Two summaries of empty frames make a count of 2, although their own counts add up to 5. The
  // layout issue has no event, so this is the only call.
  expect(report.mock.calls).toEqual([['fix_issue_empty_photo_frame', { count: 2 }]]);
});

test('a page is counted under its own id, once it is on display', () => {
  const { store } = openShopWith({});
  const design = { ...makeBook([1, 1]), draftId: 'draft-1' };
  store.dispatch(designStructure.setData(design));
  // No designStructure is passed, so only the effect for the displayed page can report a count.
  const show = (index: number) => (
    <Provider store={store}>
      <DesignIssueTracker showPostponedIssues displayedPage={design.pages[index]} />
    </Provider>
  );
  const { rerender } = render(show(2));
  const seen = () => store.getState().issuesTracker.displayedIssues;
  expect(Object.keys(seen())).toEqual([design.pages[2]!.uuid]);
  // The same page object leaves the tracker's effect alone. The collected counts must then be the
  // identical object, not merely an equal one.
  const before = seen();
  rerender(show(2));
  expect(seen()).toBe(before);
  rerender(show(3));
  // The page shown before keeps its entry when another one is added.
  expect(Object.keys(seen())).toEqual([design.pages[2]!.uuid, design.pages[3]!.uuid]);
});
