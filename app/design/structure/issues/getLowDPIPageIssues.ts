/*
 * Makes the markers for photos with fewer dots an inch than required, for one page or several.
 * Image frames pass through `hasLowDpiPhoto`, which leaves out empty ones, and the result keeps
 * the order of pages and frames.
 */
import type { PageRecord } from '../record/DesignStructure';
import { getImageFrames } from '../record/frames';
import { createFrameIssue } from './createFrameIssue';
import type { ImageResolutionRequirements } from './DesignIssue';
import { DesignIssueType } from './DesignIssueType';
import { hasLowDpiPhoto } from './isImageLowDPI';

/**
 * The index has to belong to an existing image frame, since the lookup is not checked.
 */
export const createLowDPIIssue = (page: PageRecord, imageFrameIndex: number) =>
  createFrameIssue(
    page,
    DesignIssueType.LOW_DPI_IMAGE,
    'image',
    imageFrameIndex,
    getImageFrames(page)[imageFrameIndex]!,
  );

/** Whether the product warns of such photos at all is for the caller to ask. */
export const getLowDPIPageIssues = (page: PageRecord, requirements: ImageResolutionRequirements) =>
  getImageFrames(page).flatMap((_frame, index) =>
    hasLowDpiPhoto(page, index, requirements) ? [createLowDPIIssue(page, index)] : [],
  );

export const getTotalLowDPIPageIssues = (
  pages: PageRecord[],
  requirements: ImageResolutionRequirements,
) => pages.flatMap((page) => getLowDPIPageIssues(page, requirements));
