import { memo } from 'react';
import type { DesignIssue } from '../design/structure/issues/DesignIssue';
import { getPageDesignIssues } from '../design/structure/issues/getPageDesignIssues';
import type { PageRecord } from '../design/structure/record/DesignStructure';
import type { UploadStatusPayload } from '../state/backgroundUpload';
import { useSelector } from '../state/hooks';
import { lowDpiResolutionSelector } from '../state/issuesTracker';
import { DesignIssueMarker } from './DesignIssueMarker';

interface Props {
  pageData: PageRecord;
  /** Pixels per millimetre. */
  scale: number;
  /** Marks sample texts and empty frames too. */
  showPostponedIssues: boolean;
  uploadState?: UploadStatusPayload;
  productTypeId?: number;
  hideTextPrintFrameIssues?: boolean;
  onIconPress?: (issue: DesignIssue, position: { x: number; y: number }) => void;
}

/** Lies over a page and marks what would print badly. */
export const DesignIssueMarkers = memo(
  ({
    pageData,
    scale,
    showPostponedIssues,
    uploadState,
    productTypeId,
    hideTextPrintFrameIssues,
    onIconPress,
  }: Props) => {
    // The markers are drawn again when the shop has told how sharp photos must be.
    useSelector(lowDpiResolutionSelector);
    return getPageDesignIssues(
      pageData,
      showPostponedIssues,
      uploadState,
      productTypeId,
      hideTextPrintFrameIssues,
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
