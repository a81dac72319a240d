/*
 * Computes new page records for a frame that is changed, scaled or removed, leaving the given page
 * as it was. A frame is named by its kind and its index within that kind, and the same index finds
 * its content in frameTextMap or frameImageMap, so frames and content must keep the same order.
 */
import type { FrameChange } from '../../canvas/frames/FrameEvents';
import { updatePageLayoutFrame } from '../../design/structure/pages/pageUpdates';
import type { LayoutFrame, PageRecord } from '../../design/structure/record/DesignStructure';
import { getImageFrames, getTextFrames } from '../../design/structure/record/frames';
import { replaceAt, withFields } from '../../design/structure/record/records';

export type FrameKind = 'image' | 'text';

const getFrames = (page: PageRecord, kind: FrameKind) =>
  (kind === 'text' ? getTextFrames : getImageFrames)(page);

export const changeFrame = (
  page: PageRecord,
  kind: FrameKind,
  index: number,
  change: FrameChange,
) =>
  updatePageLayoutFrame(
    page,
    page.layout?.frames.indexOf(getFrames(page, kind)[index] as LayoutFrame),
    change,
  );

/** Scales a frame about its centre, and what it shows with it. */
export function scaleFrame(page: PageRecord, kind: FrameKind, index: number, factor: number) {
  // With no frame at the index the same page object comes back unchanged.
  const frame = getFrames(page, kind)[index];
  if (!frame) return page;
  const [width, height] = [frame.width * factor, frame.height * factor];
  // Half of the difference in size goes to each side. A frame at left 20 with width 100 and factor
  // 1.5 becomes 150 wide at left -5, and its centre stays at 70.
  const scaled = changeFrame(page, kind, index, {
    left: frame.left + (frame.width - width) / 2,
    top: frame.top + (frame.height - height) / 2,
    width,
    height,
  });
  if (kind === 'text') {
    const text = page.frameTextMap[index]!;
    // A text without a size of its own counts as 0 and stays 0; a size of 12 with factor 1.5
    // becomes 18.
    const fontSize = (text.fontSize ?? 0) * factor;
    return {
      ...scaled,
      frameTextMap: replaceAt(page.frameTextMap, index, withFields(text, { fontSize })),
    };
  }
  const placement = page.frameImageMap[index]!;
  // Offsets and size grow by one factor, so the frame still shows the same part of the photo.
  // Without a position there is nothing to scale, and the empty value is kept.
  const { position } = placement;
  return {
    ...scaled,
    frameImageMap: replaceAt(page.frameImageMap, index, {
      ...placement,
      position: position && {
        ...position,
        left: position.left * factor,
        top: position.top * factor,
        width: position.width * factor,
        height: position.height * factor,
      },
    }),
  };
}

export function removeFrame(page: PageRecord, kind: FrameKind, index: number): PageRecord {
  // Frame and content must go together: when text 1 of three is removed, text 2 becomes text 1 in
  // both lists. The frame is found by identity, which leaves the frames of the other kind alone.
  const frame = getFrames(page, kind)[index];
  const list = kind === 'text' ? 'frameTextMap' : 'frameImageMap';
  return {
    ...page,
    layout: page.layout && {
      ...page.layout,
      frames: page.layout.frames.filter((each) => each !== frame),
    },
    [list]: page[list].filter((_entry, at) => at !== index),
  };
}
