/*
 * Collects the design issues of a page and draws a `DesignIssueMarker` for each. The page and the
 * switches come as props, the failed uploads and the required resolution from the store, and
 * `getPageDesignIssues` weighs them together at each drawing.
 */
import { memo } from 'react';
import type { DesignIssue } from '../design/structure/issues/DesignIssue';
import { getPageDesignIssues } from '../design/structure/issues/getPageDesignIssues';
import type { PageRecord } from '../design/structure/record/DesignStructure';
import { useSelector } from '../state/hooks';
import { lowDpiResolutionSelector } from '../state/issuesTracker';
import { failedUploadsSelector } from '../state/uploadSelectors';
import { DesignIssueMarker } from './DesignIssueMarker';

interface Props {
  pageData: PageRecord;
  /** Pixels per millimetre. */
  scale: number;
  /** Marks sample texts and empty frames too. */
  showPostponedIssues: boolean;
  productTypeId?: number;
  hideTextPrintFrameIssues?: boolean;
  /**
   * Without it the markers get no handler either and let touches through to the page.
   */
  onIconPress?: (issue: DesignIssue, position: { x: number; y: number }) => void;
}

/** Lies over a page and marks what would print badly. */
export const DesignIssueMarkers = memo(
  ({
    pageData,
    scale,
    showPostponedIssues,
    productTypeId,
    hideTextPrintFrameIssues,
    onIconPress,
  }: Props) => {
    // `memo` skips a redraw while the props are the same objects, so a page has to be replaced,
    // not changed in place. These two selectors still redraw it when their values change.
    const failedUploads = useSelector(failedUploadsSelector);
    const requirements = useSelector(lowDpiResolutionSelector);
    // The key joins frame type, index and issue type, so two issues of one frame stay apart.
    return getPageDesignIssues(
      pageData,
      showPostponedIssues,
      failedUploads,
      productTypeId,
      hideTextPrintFrameIssues,
      requirements,
    ).map((issue) => (
      <DesignIssueMarker
        key={`${issue.frameType} ${issue.frameIndex} ${issue.type}`}
        type={issue.type}
        frameData={issue.frameData}
        alignment={issue.alignment}
        description={issue.description}
        scale={scale}
        onPress={onIconPress && ((position) => onIconPress(issue, position))}
      />
    ));
  },
);
