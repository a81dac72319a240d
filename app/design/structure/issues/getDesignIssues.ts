/*
 * Counts what is wrong across a whole design and gives one summary for each kind of issue. The two
 * entry points, for a product in general and for photobooks, choose the rules and leave the work
 * to `summarise`, which adds up the counts of the single pages, filters them by kind and sorts
 * them. Page counts are kept by page record and by rules, so a page has to be replaced and not
 * altered in place. Failed uploads change while the page stays the same, and are therefore looked
 * up on each call.
 */
import { isPhotobookTypeId } from '../../../products/productTypePredicates';
import type { UploadStatusPayload } from '../../../state/backgroundUpload';
import { countShownPages } from '../../formats/shortKey/calendarPages';
import type { DesignStructure, PageRecord } from '../record/DesignStructure';
import { getImageFrames, getTextFramesCount } from '../record/frames';
import { hasLostCaption } from './captionIssues';
import type { DesignIssueSummary, ImageResolutionRequirements } from './DesignIssue';
import { DesignIssueRank, DesignIssueType } from './DesignIssueType';
import {
  getFrameImage,
  hasUploadFailed,
  isBadPhotoResolution,
  isImageUploadFailedOnPage,
  isPhotoFrameEmpty,
  isPlaceholderTextFrame,
  isTextFrameOutsidePrintSafetyArea,
  type ProductTypeId,
} from './frameIssues';
import { hasLowDpiPhoto } from './isImageLowDPI';
import { isLowDPIWarningEnabled } from './isLowDPIWarningEnabled';

type Pages = (PageRecord | null | undefined)[];
type Kinds = readonly DesignIssueType[] | null;
/** How often each kind occurs on a page. */
type Counts = Map<DesignIssueType, number>;

interface Rules {
  productTypeId?: ProductTypeId;
  /** In books, also a place that is locked waits for a photo, unless the template has a picture there. */
  isBook: boolean;
  checksCaptions: boolean;
  /** Absent while the product has no warning about its photos' resolution. */
  requirements?: ImageResolutionRequirements;
}

const FOUR = 4;

/**
 * A kind without an entry, such as `LOW_DPI_IMAGE`, gets a summary without `rank` and sorts behind
 * a high one that starts on the same page.
 */
const RANKS: Partial<Record<DesignIssueType, DesignIssueRank>> = {
  [DesignIssueType.PLACEHOLDER_TEXT]: DesignIssueRank.MEDIUM,
  [DesignIssueType.TEXT_FRAME_EXCEEDS_PRINT_SAFETY_AREA]: DesignIssueRank.HIGH,
  [DesignIssueType.EMPTY_PHOTO_FRAME]: DesignIssueRank.HIGH,
  [DesignIssueType.BAD_PHOTO_RESOLUTION]: DesignIssueRank.HIGH,
  [DesignIssueType.UPLOAD_FAILED]: DesignIssueRank.HIGH,
  [DesignIssueType.LAYOUT_NOT_COMPATIBLE]: DesignIssueRank.HIGH,
};

/**
 * Whatever this reads from the rules has to be part of `rulesKey` in `summarise` too, or counts
 * made under other rules would be handed out. Kinds that do not occur have no entry in the result.
 */
function countPageIssues(page: PageRecord, rules: Rules): Counts {
  const { productTypeId, isBook, checksCaptions, requirements } = rules;
  const counts: Counts = new Map();
  const countIf = (isFound: boolean, kind: DesignIssueType) => {
    if (isFound) counts.set(kind, (counts.get(kind) ?? 0) + 1);
  };
  // Only numbers are gathered, so the direction does not matter. A sample text beyond the safety
  // line counts under both kinds, unlike on the page itself, where one marker is shown for it.
  for (let index = getTextFramesCount(page) - 1; index >= 0; index--) {
    countIf(isPlaceholderTextFrame(page, index), DesignIssueType.PLACEHOLDER_TEXT);
    countIf(
      isTextFrameOutsidePrintSafetyArea(page, index),
      DesignIssueType.TEXT_FRAME_EXCEEDS_PRINT_SAFETY_AREA,
    );
  }
  const frames = getImageFrames(page);
  frames.forEach((frame, index) => {
    countIf(
      !!requirements && hasLowDpiPhoto(page, index, requirements),
      DesignIssueType.LOW_DPI_IMAGE,
    );
    countIf(
      isPhotoFrameEmpty(page, index) &&
        (!frame.personalizationLocked || (isBook && !getFrameImage(page, index)?.uri)),
      DesignIssueType.EMPTY_PHOTO_FRAME,
    );
    countIf(isBadPhotoResolution(page, index, productTypeId), DesignIssueType.BAD_PHOTO_RESOLUTION);
  });
  // This adds at most one for the page, and a page without image frames has no caption to lose.
  countIf(
    checksCaptions && frames.length > 0 && hasLostCaption(page),
    DesignIssueType.LAYOUT_NOT_COMPATIBLE,
  );
  return counts;
}

/** A page that did not change is the same record, and is not looked through again. */
const remembered = new WeakMap<PageRecord, Map<string, Counts>>();

/**
 * The counts are shared between calls, so the caller may read but not change them. They disappear
 * together with their page, because the outer map holds its keys weakly.
 */
function pageIssues(page: PageRecord, rules: Rules, rulesKey: string) {
  let known = remembered.get(page);
  if (!known) {
    known = new Map();
    remembered.set(page, known);
  }
  let counts = known.get(rulesKey);
  if (!counts) {
    counts = countPageIssues(page, rules);
    known.set(rulesKey, counts);
  }
  return counts;
}

const isHigh = ({ rank }: DesignIssueSummary) => (rank === DesignIssueRank.HIGH ? 1 : 0);

/**
 * Pages are walked from the front, so the entry that a kind gets at its first occurrence already
 * holds the right `firstPageIndex`, and later pages only raise its `count`.
 */
function summarise(
  pages: Pages,
  kinds: Kinds,
  rules: Rules,
  uploadState?: Pick<UploadStatusPayload, 'tasks'> | null,
): DesignIssueSummary[] {
  const summaries = new Map<DesignIssueType, DesignIssueSummary>();
  const record = (type: DesignIssueType, firstPageIndex: number, count: number) => {
    // An empty list of kinds filters nothing, just as null does.
    if (kinds?.length && !kinds.includes(type)) return;
    const known = summaries.get(type);
    if (known) known.count += count;
    else {
      const rank = RANKS[type];
      summaries.set(type, { type, ...(rank !== undefined && { rank }), firstPageIndex, count });
    }
  };
  const tasks = uploadState?.tasks ?? {};
  // Asked once for all tasks, so that without a failure no page has to be searched for its
  // uploads.
  const hasFailedUploads = Object.values(tasks).some(hasUploadFailed);
  // For product 136 with a minimum of 150 this reads "136 false false 150". Of the requirements
  // only the minimum is included, as nothing else in them affects the counts.
  const rulesKey = `${rules.productTypeId} ${rules.isBook} ${rules.checksCaptions} ${rules.requirements?.dpi?.min}`;

  const shown = countShownPages(pages.length, rules.productTypeId);
  pages.forEach((page, pageIndex) => {
    if (!page) return;
    // Pages beyond those that the product shows are not examined, but a failed upload on them is
    // still recorded below.
    if (pageIndex < shown) {
      for (const [type, count] of pageIssues(page, rules, rulesKey)) record(type, pageIndex, count);
    }
    if (!hasFailedUploads) return;
    const failed = getImageFrames(page).filter((_frame, index) =>
      isImageUploadFailedOnPage(page, index, tasks),
    ).length;
    if (failed > 0) record(DesignIssueType.UPLOAD_FAILED, pageIndex, failed);
  });
  // Within a page the high rank goes first, and the number of the kind settles what is left, so
  // the order does not depend on which issue was found first.
  return [...summaries.values()].sort(
    (a, b) => a.firstPageIndex - b.firstPageIndex || isHigh(b) - isHigh(a) || a.type - b.type,
  );
}

/**
 * What would print badly or not at all: one entry a kind, in the order of the pages. Without the shop's
 * `requirements` nobody is warned that a photo is too small.
 */
export function getDesignIssues(
  pages: Pages,
  kinds: Kinds = null,
  uploadState?: Pick<UploadStatusPayload, 'tasks'> | null,
  productTypeId?: ProductTypeId,
  requirements?: ImageResolutionRequirements,
) {
  // The switch is read on each call. Once it is off, the requirements drop out of the rules key as
  // well, so counts made while it was on are not used again.
  const warnsOfLowDpi = !!productTypeId && isLowDPIWarningEnabled(productTypeId);
  const rules = {
    productTypeId,
    isBook: isPhotobookTypeId(productTypeId),
    checksCaptions: isPhotobookTypeId(productTypeId),
    requirements: warnsOfLowDpi ? requirements : undefined,
  };
  return summarise(pages, kinds, rules, uploadState);
}

/** The inner pages that have a layout. */
export const getInnerPages = (pages?: Pages | null) =>
  (pages ?? []).filter(
    (page): page is PageRecord =>
      page?.type === 'inner' && (Object.keys(page.groups ?? {}).length > 0 || !!page.layout?.name),
  );

/**
 * Works without a product id, and so without the low resolution warning. The entries about the
 * whole book are added after the sorting and stay at the end, whatever their page.
 */
export function getPhotobookDesignIssues(
  design: DesignStructure,
  kinds: Kinds = null,
  uploadState?: Pick<UploadStatusPayload, 'tasks'> | null,
): DesignIssueSummary[] {
  const pageKinds =
    kinds && design.showCaption ? [...kinds, DesignIssueType.LAYOUT_NOT_COMPATIBLE] : kinds;
  const issues = summarise(
    design.pages,
    pageKinds,
    { isBook: true, checksCaptions: true },
    uploadState,
  );

  const count = getInnerPages(design.pages).length;
  // With 27 pages 3 are left over: the incomplete group starts at index 24, counted among the
  // inner pages that have a layout, and 1 page is missing.
  const surplus = count % FOUR;
  if (surplus && (!kinds || kinds.includes(DesignIssueType.FOUR_PAGES_MULTIPLE))) {
    issues.push({
      type: DesignIssueType.FOUR_PAGES_MULTIPLE,
      rank: DesignIssueRank.MEDIUM,
      firstPageIndex: count - surplus,
      count: 1,
      photobookEmptyPages: FOUR - surplus,
      photbookPagesCount: count,
    });
  }
  // Added whatever `kinds` asks for.
  if (design.notReviewedCroppedAreas) {
    issues.push({
      type: DesignIssueType.REVIEW_CROPPED_AREAS,
      rank: DesignIssueRank.HIGH,
      firstPageIndex: 0,
      count: 1,
    });
  }
  return issues;
}

/**
 * Adds up occurrences and not kinds: three empty frames and one sample text make 4.
 */
export const getCount = (issues: readonly DesignIssueSummary[]) =>
  issues.reduce((sum, { count }) => sum + count, 0);
