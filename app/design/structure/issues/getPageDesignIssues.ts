/*
 * Lists the issues of one page together with the frames they belong to. It asks the same checks as
 * the count for the whole design, but remembers nothing, so each call goes through the frames
 * again. A text frame yields one issue at most, a photo frame as many as apply, and those of the
 * texts come first.
 */
import type { UploadStatusPayload } from '../../../state/backgroundUpload';
import type { PageRecord } from '../record/DesignStructure';
import { getImageFrames, getTextFrames } from '../record/frames';
import { createFrameIssue, type FrameIssueType } from './createFrameIssue';
import type { DesignIssue, ImageResolutionRequirements } from './DesignIssue';
import { DesignIssueType } from './DesignIssueType';
import {
  isBadPhotoResolution,
  isImageUploadFailedOnPage,
  isPhotoFrameEmpty,
  isPlaceholderTextFrame,
  isTextFrameOutsidePrintSafetyArea,
  type ProductTypeId,
} from './frameIssues';
import { hasLowDpiPhoto } from './isImageLowDPI';
import { isLowDPIWarningEnabled } from './isLowDPIWarningEnabled';

/**
 * What the markers on a page show. Sample texts and empty frames are postponed issues: nobody is
 * told of them while still at work.
 */
export function getPageDesignIssues(
  page: PageRecord,
  showPostponedIssues: boolean,
  uploadState?: Pick<UploadStatusPayload, 'tasks'> | null,
  productTypeId?: ProductTypeId,
  hideTextPrintFrameIssues = false,
  requirements?: ImageResolutionRequirements,
): DesignIssue[] {
  const texts = getTextFrames(page).flatMap((frame, index) => {
    let type: FrameIssueType | undefined;
    // The place outweighs the sample text. With the first check hidden, a sample text beyond the
    // line can still be marked as a sample.
    if (!hideTextPrintFrameIssues && isTextFrameOutsidePrintSafetyArea(page, index)) {
      type = DesignIssueType.TEXT_FRAME_EXCEEDS_PRINT_SAFETY_AREA;
    } else if (showPostponedIssues && isPlaceholderTextFrame(page, index)) {
      type = DesignIssueType.PLACEHOLDER_TEXT;
    }
    // Compared with undefined because a numeric enum member may be 0, which a plain truth test
    // would drop.
    return type === undefined ? [] : [createFrameIssue(page, type, 'text', index, frame)];
  });

  const warnsOfLowDpi = !!productTypeId && isLowDPIWarningEnabled(productTypeId);
  const tasks = uploadState?.tasks;
  const photos = getImageFrames(page).flatMap((frame, index) => {
    // The kinds do not exclude each other: a small photo whose upload failed gets two markers on
    // the same frame.
    const types: FrameIssueType[] = [];
    if (showPostponedIssues && isPhotoFrameEmpty(page, index)) {
      types.push(DesignIssueType.EMPTY_PHOTO_FRAME);
    }
    if (isBadPhotoResolution(page, index, productTypeId)) {
      types.push(DesignIssueType.BAD_PHOTO_RESOLUTION);
    }
    if (isImageUploadFailedOnPage(page, index, tasks)) types.push(DesignIssueType.UPLOAD_FAILED);
    if (warnsOfLowDpi && hasLowDpiPhoto(page, index, requirements)) {
      types.push(DesignIssueType.LOW_DPI_IMAGE);
    }
    return types.map((type) => createFrameIssue(page, type, 'image', index, frame));
  });
  return [...texts, ...photos];
}
