import { useEffect, useRef } from 'react';
import { getPageDesignIssues } from '../../design/structure/issues/getPageDesignIssues';
import type { DesignStructure, PageRecord } from '../../design/structure/record/DesignStructure';
import { useLatest } from '../../helpers/useLatest';
import {
  designIssuesSelector,
  draftIdSelector,
  productTypeIdSelector,
} from '../../state/designStructureSelectors';
import { useSelector, useStore } from '../../state/hooks';
import { setAllIssues, setDisplayedIssues, setDraftId } from '../../state/issuesTracker';

interface DesignIssueTrackerProps {
  displayedPage?: PageRecord | null;
  showPostponedIssues: boolean;
  /** All its pages are on display. */
  designStructure?: Pick<DesignStructure, 'pages'>;
}

/** Draws nothing. Keeps count of the issues that customers make, and of those that they are shown. */
export function DesignIssueTracker({
  displayedPage,
  showPostponedIssues,
  designStructure,
}: DesignIssueTrackerProps) {
  const { dispatch, getState } = useStore();
  const draftId = useSelector(draftIdSelector);
  const allIssues = useSelector(designIssuesSelector);
  const pages = designStructure?.pages;

  const report = useRef((page: PageRecord, showsPostponed: boolean) => {
    const state = getState();
    const pageIssues = getPageDesignIssues(
      page,
      showsPostponed,
      state.backgroundUpload,
      productTypeIdSelector(state) ?? undefined,
    );
    // By its own id a page keeps its count when it moves.
    dispatch(setDisplayedIssues({ pageIndex: page.uuid, pageIssues }));
  }).current;

  const isFirst = useRef(true);
  // biome-ignore lint/correctness/useExhaustiveDependencies: what uploads change arrives as issues
  useEffect(() => {
    // The first pages are told once there is a draft to count for.
    if (!isFirst.current) for (const page of pages ?? []) report(page, true);
    isFirst.current = false;
  }, [pages, allIssues, draftId, report]);
  useEffect(() => void dispatch(setDraftId(draftId)), [draftId, dispatch]);
  useEffect(() => void dispatch(setAllIssues({ allIssues })), [allIssues, dispatch]);

  const latestPostponed = useLatest(showPostponedIssues);
  useEffect(() => {
    if (displayedPage) report(displayedPage, latestPostponed.current);
  }, [displayedPage, report]);
  return null;
}
