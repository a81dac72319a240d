import { DEFAULT_PRINT_SAFETY_MARGIN } from '../../../products/paperFormats';
import { createTextFrame } from '../../layouts/createTextFrame';
import type { PageFormat, PageRecord, Size, TextFrameSettings } from '../record/DesignStructure';
import { getTextFrames, layoutFrameIndexOfType } from '../record/frames';
import { replaceAt, withFields } from '../record/records';
import { DEFAULT_COVER_MARGIN_FRAME_TEXT } from '../record/textDefaults';
import { getCaptionRoom, keepOnPage } from './fitCaption';
import { getNewTextFrameSettings } from './getNewTextFrameSettings';
import { updatePageLayoutFrame } from './pageUpdates';

/** Across the cover of a book that lies flat, as far as it is safe from the cut. */
export function getTitlePlace({ visible_width, bleed = 0, printSafetyMargin = 0 }: PageFormat) {
  const left = Math.max(DEFAULT_COVER_MARGIN_FRAME_TEXT, Math.ceil(bleed + printSafetyMargin));
  return { left, width: visible_width - 2 * left };
}

/** Adds a text to a page, on top of everything. */
export function addTextFrameAction(
  page: PageRecord,
  isCover: boolean,
  fontSize?: number,
  color?: string,
) {
  const settings = getNewTextFrameSettings(page, isCover, fontSize, color);
  if (!settings) return { newPage: page, newTextFrameIndex: -1 };
  const { format } = page;
  const margin = DEFAULT_COVER_MARGIN_FRAME_TEXT;
  let width = isCover ? format.visible_width - 2 * margin : undefined;
  let left = isCover ? DEFAULT_PRINT_SAFETY_MARGIN : undefined;
  const mediaBox = page.groups?.mediabox?.find(({ name }) => name === 'Media Box');
  // A book's cover is printed with its spine and its back, and measured from its own corner.
  if (mediaBox && mediaBox.width > format.visible_width) {
    ({ left, width } = getTitlePlace(format));
  } else if (mediaBox) {
    left = mediaBox.x + margin;
    width = mediaBox.width - 2 * margin;
  }
  const frame = createTextFrame(page, isCover, width, 10, left);
  const newPage: PageRecord = {
    ...page,
    frameTextMap: [...page.frameTextMap, settings],
    layout: { ...page.layout, frames: [...(page.layout?.frames ?? []), frame] },
  };
  return { newPage, newTextFrameIndex: page.frameTextMap.length };
}

/** What a text keeps from the edges of its page. */
export const getTextFrameFitMargin = ({ format }: Pick<PageRecord, 'format'>) =>
  format.visible_width === 140 && format.visible_height === 140 ? 10 : 20;

/** How a text that is smaller than its frame, or larger, shares the difference between two edges of it. */
const share = (alignment: string | undefined, near: string, far: string, difference: number) => {
  if (alignment === near) return 0;
  return alignment === far ? difference : difference / 2;
};

/** What a text leaves free at each side of its frame; below zero where it reaches over the edge. */
export function getSpaceAround(
  text: Size,
  frame: Size,
  { horizontalAlignment, verticalAlignment, fixedWidth }: TextFrameSettings,
) {
  const across = fixedWidth ? 0 : frame.width - text.width;
  const down = frame.height - text.height;
  const left = share(horizontalAlignment, 'left', 'right', across);
  const top = share(verticalAlignment, 'top', 'bottom', down);
  return { left, top, right: across - left, bottom: down - top };
}

/** Lets a text's frame hug the text as it was measured on the screen. */
export function fitTextFrameToContent(
  page: PageRecord,
  textFrameIndex: number,
  measuredSize: Size | null | undefined,
  scale: number,
  fitIntoPage = false,
  forceFixedWidth = false,
): PageRecord {
  const frame = getTextFrames(page)[textFrameIndex];
  const text = page?.frameTextMap?.[textFrameIndex];
  const isMeasured = measuredSize && measuredSize.width > 1 && measuredSize.height > 1;
  if (!isMeasured || !frame || !text?.content) return page;

  const settings = forceFixedWidth ? withFields(text, { fixedWidth: true }) : text;
  const size = { width: measuredSize.width / scale, height: measuredSize.height / scale };
  const around = getSpaceAround(size, frame, settings);
  const { height } = size;
  const width = frame.width - around.left - around.right;
  let left = frame.left + around.left;
  let top = frame.top + around.top;
  const captionRoom = forceFixedWidth ? getCaptionRoom(page, textFrameIndex) : undefined;
  if (captionRoom) {
    top = keepOnPage(captionRoom.top, height, page.format);
  } else if (fitIntoPage) {
    const margin = getTextFrameFitMargin(page);
    const { visible_width: pageWidth, visible_height: pageHeight } = page.format;
    left = Math.min(Math.max(left, margin), pageWidth - margin - width);
    top = Math.min(Math.max(top, margin), pageHeight - margin - height);
  } else if (
    (page.type === 'cover' || forceFixedWidth) &&
    height > frame.height &&
    keepOnPage(frame.top, frame.height, page.format) === frame.top
  ) {
    // In books, the words that were typed last don't push the first ones off the page.
    // Below a photo they grow away from it.
    top = keepOnPage(page.type === 'cover' ? top : frame.top, height, page.format);
  }
  const frameIndex = layoutFrameIndexOfType(page, textFrameIndex);
  const fitted = updatePageLayoutFrame(page, frameIndex, { width, height, left, top });
  const frameTextMap = replaceAt(page.frameTextMap, textFrameIndex, settings);
  return withFields(fitted, { frameTextMap });
}
