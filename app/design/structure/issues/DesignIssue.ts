import type { LayoutFrame } from '../record/DesignStructure';
import type { DesignIssueRank, DesignIssueType } from './DesignIssueType';

/** All issues of one kind in a design. */
export interface DesignIssueSummary {
  type: DesignIssueType;
  rank?: DesignIssueRank;
  /** The first page with such an issue. For `FOUR_PAGES_MULTIPLE` it counts inner pages alone. */
  firstPageIndex: number;
  count: number;
  /** Of `FOUR_PAGES_MULTIPLE`: pages missing to the next multiple of four. */
  photobookEmptyPages?: number;
  /** Of `FOUR_PAGES_MULTIPLE`: the inner pages. */
  photbookPagesCount?: number;
}

/** One issue of one frame, with what a marker needs to stand there. */
export interface DesignIssue {
  type: DesignIssueType;
  /** Among the page's text frames, or among its image frames. */
  frameIndex: number;
  frameType: 'text' | 'image';
  /** From the corner of the trimmed page. */
  frameData: LayoutFrame;
  description: string;
  /** Where in the frame the marker sits: 0 left or top, 1 right or bottom. */
  alignment: { x: number; y: number };
}

/** What the shop asks of the photos on a product; an empty record until it has answered. */
export interface ImageResolutionRequirements {
  dpi?: { min?: number; [field: string]: unknown };
  [field: string]: unknown;
}
