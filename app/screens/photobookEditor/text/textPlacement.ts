import { isTextFrameOutsidePrintSafetyArea } from '../../../design/structure/issues/frameIssues';
import type { LayoutFrame, PageRecord } from '../../../design/structure/record/DesignStructure';
import { getTextFrames } from '../../../design/structure/record/frames';

/** Millimetres above and below a text in which another one may lie. */
const ROOM = 0.5;

const edgesOf = ({ left, top, width, height }: LayoutFrame) => ({
  left,
  right: left + width,
  top: top + ROOM,
  bottom: top + height - ROOM,
});

const isBetween = (place: number, start: number, end: number) => start <= place && place <= end;

/** Whether another text begins or ends in this one. Two that are as the layout brought them don't count. */
export function isTextFrameOverlapping(page: PageRecord | undefined, textFrameIndex: number) {
  const frames = getTextFrames(page);
  const own = frames[textFrameIndex];
  if (!page || !own) return false;
  const isDefault = (index: number) => page.frameTextMap[index]?.defaultSettings;
  const { left, right, top, bottom } = edgesOf(own);
  return frames.some((frame, index) => {
    if (index === textFrameIndex || (isDefault(index) && isDefault(textFrameIndex))) return false;
    const other = edgesOf(frame);
    return (
      [other.top, other.bottom].some((edge) => isBetween(edge, top, bottom)) &&
      [other.left, other.right].some((edge) => isBetween(edge, left, right))
    );
  });
}

export const isTextPlacementValid = (page: PageRecord | undefined, textFrameIndex: number) =>
  !isTextFrameOutsidePrintSafetyArea(page, textFrameIndex) &&
  !isTextFrameOverlapping(page, textFrameIndex);
