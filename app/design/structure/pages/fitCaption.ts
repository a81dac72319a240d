import { DEFAULT_PRINT_SAFETY_MARGIN } from '../../../products/paperFormats';
import type { PageFormat, PageRecord, Size } from '../record/DesignStructure';
import { getCaptionTextFrameIndex, getImageFrames, getTextFrames } from '../record/frames';
import { replaceAt, withFields } from '../record/records';
import { resizeText } from './adaptText';

/** Millimetres between photos and their caption. */
const GAP = 2;
const LEAST_HEIGHT = 10;
/** In points. */
const SMALLEST = 10;

/** Where something of this height begins, so that the printer cuts nothing off it. */
export function keepOnPage(top: number, height: number, format: PageFormat) {
  const { bleed = 0, visible_height } = format;
  const margin = format.printSafetyMargin ?? DEFAULT_PRINT_SAFETY_MARGIN;
  return Math.max(bleed + margin, Math.min(top, visible_height + bleed - margin - height));
}

/**
 * Returns the room for the caption below the photos of an ordinary book's page; undefined for other texts,
 * and where photos reach down to the page's edge.
 */
export function getCaptionRoom(page: PageRecord, textFrameIndex: number) {
  const frame = getTextFrames(page)[textFrameIndex];
  const isCaption = textFrameIndex === getCaptionTextFrameIndex(page);
  if (page.type !== 'inner' || page.groups || !frame || !isCaption) return undefined;
  const photosEnd = Math.max(...getImageFrames(page).map(({ top, height }) => top + height));
  const top = Math.max(frame.top, photosEnd + GAP);
  const height = keepOnPage(Number.MAX_VALUE, 0, page.format) - top;
  return height >= LEAST_HEIGHT ? { top, width: frame.width, height } : undefined;
}

/** Makes a caption smaller where it needs more room than there is; without any room, it stays as it is. */
export function fitCaption(
  page: PageRecord,
  textFrameIndex = getCaptionTextFrameIndex(page),
  room: Size | undefined = getCaptionRoom(page, textFrameIndex),
): PageRecord {
  const text = page.frameTextMap[textFrameIndex];
  if (!text || !room) return page;
  const fitted = resizeText(text, room, SMALLEST);
  return withFields(page, { frameTextMap: replaceAt(page.frameTextMap, textFrameIndex, fitted) });
}
