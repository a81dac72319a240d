/*
 * Builds the record from which a marker is placed on a frame, with its translated description and
 * its position relative to the trimmed page.
 */
import { tr } from '../../../localisation/tr';
import type { LayoutFrame, PageRecord } from '../record/DesignStructure';
import type { DesignIssue } from './DesignIssue';
import { DesignIssueType } from './DesignIssueType';

const CENTRE = { x: 0.5, y: 0.5 };
const TOP_LEFT = { x: 0, y: 0 };

/**
 * The keys also define `FrameIssueType`, so a kind added here needs a text under
 * `card_preview.design_issues_modal`.
 */
const DESCRIPTIONS = {
  [DesignIssueType.PLACEHOLDER_TEXT]: 'placeholder_text',
  [DesignIssueType.TEXT_FRAME_EXCEEDS_PRINT_SAFETY_AREA]: 'text_frame_exceeds_print_safety_area',
  [DesignIssueType.EMPTY_PHOTO_FRAME]: 'empty_photo_frame',
  [DesignIssueType.BAD_PHOTO_RESOLUTION]: 'bad_photo_resolution',
  [DesignIssueType.UPLOAD_FAILED]: 'image_upload_failed',
  [DesignIssueType.LOW_DPI_IMAGE]: 'low_dpi_image',
} as const;

/** The kinds that one can point at in a frame. */
export type FrameIssueType = keyof typeof DESCRIPTIONS;

/**
 * Returns a moved copy, size unchanged: with a bleed of 3, a left of 10 becomes 7.
 */
export const frameWithoutBleed = <F extends { left: number; top: number }>(
  frame: F,
  bleed = 0,
): F => ({ ...frame, left: frame.left - bleed, top: frame.top - bleed });

/**
 * `frameIndex` must count among frames of `frameType` alone, not among all frames of the layout.
 */
export const createFrameIssue = (
  page: PageRecord,
  type: FrameIssueType,
  frameType: DesignIssue['frameType'],
  frameIndex: number,
  frame: LayoutFrame,
): DesignIssue => ({
  type,
  frameIndex,
  frameType,
  frameData: frameWithoutBleed(frame, page.format.bleed),
  description: tr(`card_preview.design_issues_modal.${DESCRIPTIONS[type]}`),
  alignment: type === DesignIssueType.BAD_PHOTO_RESOLUTION ? TOP_LEFT : CENTRE,
});
