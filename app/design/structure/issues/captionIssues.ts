import type { PageRecord } from '../record/DesignStructure';
import { getLayoutTextFramesCount } from '../record/frames';
import { LayoutType } from '../record/LayoutType';
import type { DesignIssueSummary } from './DesignIssue';
import { DesignIssueRank, DesignIssueType } from './DesignIssueType';

type PhotoLayoutType = LayoutType | null | undefined;

const isCaptionLost = (page: PageRecord, layoutType: PhotoLayoutType, caption?: string | null) =>
  !!caption &&
  (getLayoutTextFramesCount(page.layout) === 0 ||
    (!!layoutType && layoutType !== LayoutType.NORMAL));

const issue = (firstPageIndex: number, count: number): DesignIssueSummary => ({
  type: DesignIssueType.LAYOUT_NOT_COMPATIBLE,
  rank: DesignIssueRank.HIGH,
  firstPageIndex,
  count,
});

/** For a caption and a photo layout that the page may be about to get. */
export const checkCaptionLayoutIssue = (
  page: PageRecord,
  pageIndex: number,
  layoutType: PhotoLayoutType,
  caption?: string | null,
) =>
  page.type === 'inner' && isCaptionLost(page, layoutType, caption) ? issue(pageIndex, 1) : null;

export function checkMultipleCaptionLayoutIssue(
  pages: PageRecord[],
  layoutType: PhotoLayoutType,
  captions: (string | null | undefined)[],
) {
  const lost = pages.flatMap((page, index) =>
    page.type !== 'cover' && isCaptionLost(page, layoutType, captions[index]) ? [index] : [],
  );
  return issue(lost[0] ?? -1, lost.length);
}

/** Whether the page has a caption that its layout does not print. */
export function hasLostCaption(page: PageRecord) {
  const image = page.images[0];
  const caption = page.savedCaption || image?.caption;
  return page.type === 'inner' && isCaptionLost(page, image?.layoutType, caption);
}

/** The pages with photos that do not wear the one-photo layout with its caption. */
export const getCaptionLayoutIssuePageIndexes = (pages: PageRecord[]) =>
  pages.flatMap((page, index) =>
    page.type !== 'cover' && page.layout?.type !== LayoutType.NORMAL && page.images.length > 0
      ? [index]
      : [],
  );
