/*
 * Resizes, scales and removes single frames, answering with a page instead of altering the one it
 * got. Callers count frames within their type; layoutFrameIndexOfType turns that count into an
 * index of layout.frames, while frameImageMap and frameTextMap are read by the caller's count.
 * Mixing up the two would change the wrong frame. What belongs to a frame goes with it: scaling
 * takes the photo's position or the font size along, and removal takes the placement and its
 * image.
 */
import type { FrameType, LayoutFrame, PageRecord } from '../record/DesignStructure';
import { layoutFrameIndexOfType } from '../record/frames';
import { scalePosition } from '../record/geometry';
import { replaceAt, withFields } from '../record/records';
import { updatePageFrameImage, updatePageLayoutFrame } from './pageUpdates';
import { replaceInSavedLayouts } from './savedLayouts';

type Box = Partial<Pick<LayoutFrame, 'left' | 'top' | 'width' | 'height'>>;

const updateText = (
  page: PageRecord,
  textFrameIndex: number,
  change: Partial<PageRecord['frameTextMap'][number]>,
) => {
  const text = page.frameTextMap[textFrameIndex];
  if (!text) return page;
  const frameTextMap = replaceAt(page.frameTextMap, textFrameIndex, withFields(text, change));
  return withFields(page, { frameTextMap });
};

/** A text whose width was set by hand keeps it, and no longer grows with its words. */
export function resizeTextFrame(page: PageRecord, textFrameIndex: number, box: Box) {
  const resized = updatePageLayoutFrame(page, layoutFrameIndexOfType(page, textFrameIndex), box);
  // A box that only moves the frame or changes its height leaves fixedWidth as it was.
  return box.width ? updateText(resized, textFrameIndex, { fixedWidth: true }) : resized;
}

/** About its centre, to whole millimetres. */
export function scaleLayoutFrame(
  page: PageRecord,
  frameIndex: number,
  factor: number,
  type: FrameType,
) {
  const at = layoutFrameIndexOfType(page, frameIndex, type);
  const frame = page.layout?.frames[at];
  if (!frame) return page;
  // Sizes are rounded before the place is worked out, so that the centre stays exactly where it
  // was: 30 wide at 100, times 1.5, becomes 45 at 92.5. Left and top may thus be fractions.
  const width = Math.round(frame.width * factor);
  const height = Math.round(frame.height * factor);
  const left = frame.left - (width - frame.width) / 2;
  const top = frame.top - (height - frame.height) / 2;
  return updatePageLayoutFrame(page, at, { left, top, width, height });
}

export function scaleTextFrame(page: PageRecord, textFrameIndex: number, factor: number) {
  const { fontSize = 0 } = page.frameTextMap[textFrameIndex] ?? {};
  // The font size stays a whole number of at least 1, so that scaling down cannot make a text
  // vanish.
  return updateText(scaleLayoutFrame(page, textFrameIndex, factor, 'text'), textFrameIndex, {
    fontSize: Math.max(1, Math.round(fontSize * factor)),
  });
}

export const resizeImageFrame = (page: PageRecord, frameIndex: number, box: Box) =>
  updatePageLayoutFrame(page, layoutFrameIndexOfType(page, frameIndex, 'image'), box);

/** What is cut off of the photo stays cut off. */
export function scaleImageFrame(page: PageRecord, frameIndex: number, factor: number) {
  const position = page.frameImageMap[frameIndex]?.position;
  const scaled = scaleLayoutFrame(page, frameIndex, factor, 'image');
  return updatePageFrameImage(scaled, frameIndex, {
    position: position && scalePosition(position, factor),
  });
}

/** Takes a photo or a clip-art off the page with its frame. */
export function removeImageFrameFromPage(page: PageRecord, frameIndex: number): PageRecord {
  const at = layoutFrameIndexOfType(page, frameIndex, 'image');
  const placement = page.frameImageMap[frameIndex];
  if (!page.layout || at < 0 || !placement) return page;
  // An empty frame has no image to remove. No index equals infinity or lies above it, so the
  // images and the other placements stay as they are.
  const removed = placement.imageIdx ?? Number.POSITIVE_INFINITY;
  // Without image 1, a placement on 2 has to name 1, while one on 0 stays. The frame is taken out
  // by its index among all frames, the placement by its index among images.
  return replaceInSavedLayouts(
    {
      ...page,
      images: page.images.filter((_image, index) => index !== removed),
      frameImageMap: page.frameImageMap
        .filter((_, index) => index !== frameIndex)
        .map(({ imageIdx, ...other }) => ({
          ...other,
          imageIdx: imageIdx != null && imageIdx > removed ? imageIdx - 1 : imageIdx,
        })),
      layout: { ...page.layout, frames: page.layout.frames.filter((_, index) => index !== at) },
    },
    page.images[removed],
  );
}
