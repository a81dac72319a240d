/*
 * Looks up one frame of a page and converts it with the page's bleed.
 */
import { frameWithoutBleed } from '../../design/structure/issues/createFrameIssue';
import type { LayoutFrame, PageRecord } from '../../design/structure/record/DesignStructure';
import { getImageFrames, getTextFrames } from '../../design/structure/record/frames';

/** The frame as it lies on the visible page, or null. */
export function getFrameDataFromPageData(
  pageData: PageRecord,
  type: 'text' | 'image',
  index: number,
): LayoutFrame | null {
  // The index counts within the frames of the given type, not within all frames; one out of range
  // gives null.
  const frame = (type === 'text' ? getTextFrames : getImageFrames)(pageData)[index];
  return frame ? frameWithoutBleed(frame, pageData.format.bleed) : null;
}
